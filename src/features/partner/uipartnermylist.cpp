/*
 * Sorts the partner table into three lists and shows them six to a page. refreshList rebuilds and
 * orders the lists, then refreshPage works out which entry belongs in each slot and fills an item
 * from the template for its list. Partners who can be summoned and those owned run on without a
 * gap, while those still gathering souls start on a page of their own. The lists outlive the
 * drawing: the advance dialog steps through the owned ones, and the actor dialog is handed one of
 * the other two.
 */
#include "partner/uipartnermylist.h"

#include "common/sortByKey.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartneractor.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerbag.h"
#include "partner/uipartnercompose.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnertask.h"
#include "partner/uipartnerteam.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "ui/Stars.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr const char *kOwned = "template_list1", *kGathering = "template_list2",
                     *kSummonable = "template_list3";

ZQPartnerManager& roster() { return ZQPartnerManager::Instance(); }

// Rounds up, so a part of a page counts as a whole one: 7 entries give (7 + 5) / 6 = 2 pages, and
// 0 entries give 5 / 6 = 0.
int pagesFor(std::size_t entries) {
  return (static_cast<int>(entries) + uipartnermylist::PAGE_COUNT - 1) / uipartnermylist::PAGE_COUNT;
}

void showSlots(const UIObject& item, const ZQPartnerData& partner) {
  using enum ZQPartnerData::Slot;
  // With the equipment module locked, every cell is hidden and its contents are left as they were.
  const bool open = ZQGameModule::Instance().isUnlock(ZQGameModuleID::Partner_Equip);
  for (int slot = 1; slot <= ZQPartnerData::kEquipSlots; ++slot) {
    const UIObject cell = item->FindChild(formatText("group_equip0%d", slot));
    cell->SetActive(open);
    if (!open) continue;
    const auto state = partner.getSlotState(slot);
    cell->FindChild("image_plus")->SetActive(state == Wearable);
    cell->FindChild("image_plus_y")->SetActive(state == LevelLow);
    // Only a worn slot is asked for its item. A closed one shows the default item from the
    // configuration, and the other states pass 0 and may show one of the two plus signs.
    const int worn = state == Worn ? partner.getSlotItem(slot) : 0;
    showItem(cell, state == Closed ? ZQConfig::Instance().nPartnerDefaultItemID : worn);
  }
}

}  // namespace

void uipartnermylist::onShow() {
  _nPageIndex = 0;
  uipartnermain::Instance().refresh();
  refreshList();
  refreshRedpoint();
}

void uipartnermylist::refreshList() {
  // While hidden, the lists keep the rows of the last refresh, and stepPartner goes on using them.
  if (!IsShow()) return;
  listPartnerActive.clear();
  listPartnerExisted.clear();
  listPartnerInSummon.clear();
  for (const ZQCsvPartner* row : ZQCsvPartnerManager::Instance().getDatas()) {
    const ZQPartnerData* partner = roster().getPartner(row->iPartnerID);
    // An enabled partner is listed even if its row isn't open; the others need bIsOpen. Without
    // partner data, or with data that can't be activated yet, the row goes to those still
    // gathering.
    if (partner && partner->getIsEnable())
      listPartnerExisted.push_back(row);
    else if (row->bIsOpen)
      (partner && partner->isCanBeActivated() ? listPartnerActive : listPartnerInSummon).push_back(row);
  }
  sortExist();
  sortInSummon();
  // The lists may have shrunk since the page was chosen. pageCount is at least 1, so the index
  // can't fall below 0.
  _nPageIndex = std::min(_nPageIndex, pageCount() - 1);
  refreshPage();
}

void uipartnermylist::sortExist() {
  // Keys are compared from left to right, lowest first. Being in battle gives 0 and so leads;
  // star, level and advancement are negated to put the highest first; the ID settles ties. A
  // partner of star 5 and level 10 thus comes before one of star 4 and level 60, unless only the
  // latter is in battle.
  sortByKey(listPartnerExisted, [](const ZQCsvPartner* row) {
    // The pointer can be followed without a test because refreshList puts only partners it has
    // found into this list.
    const ZQPartnerData& partner = *roster().getPartner(row->iPartnerID);
    const auto falling = [](std::int64_t value) { return -value; };
    return std::array<std::int64_t, 5>{!roster().isInBattle(row->iPartnerID), falling(partner.getStar()),
                                       falling(partner.getLevel()), falling(partner.getAdvanced()),
                                       row->iPartnerID};
  });
}

void uipartnermylist::sortInSummon() {
  // Highest iIntelligence first; equal ones keep the order of the table, as the sort is stable.
  std::ranges::stable_sort(listPartnerInSummon, std::greater(), &ZQCsvPartner::iIntelligence);
}

// The first two lists are added before rounding, since they share pages. Rounding each by itself
// could count a page too many: 2 and 3 entries fit on one page, not two.
int uipartnermylist::frontPages() const {
  return pagesFor(listPartnerActive.size() + listPartnerExisted.size());
}

int uipartnermylist::pageCount() const {
  // Three empty lists still make one page, so the text reads 1/1.
  return std::max(1, frontPages() + pagesFor(listPartnerInSummon.size()));
}

void uipartnermylist::turnTo(int page) {
  // The arrows pass the index before or after without checking it, so at either end the click does
  // nothing.
  if (page < 0 || page >= pageCount()) return;
  _nPageIndex = page;
  refreshPage();
}

void uipartnermylist::refreshPage() {
  if (!IsShow()) return;
  _uilist_list->IdleAllListItem();
  for (int slot = 1; slot <= PAGE_COUNT; ++slot) {
    // Positions count from 1 across all pages. With 2 summonable and 5 owned, positions 1 and 2
    // are summonable and 3 to 7 owned. Those two lists fill 2 pages, so gathering ones begin at
    // 13, the first slot of the third page, and 8 to 12 stay empty.
    const int position = _nPageIndex * PAGE_COUNT + slot;
    if (const auto* summonable = entryOf(listPartnerActive, position))
      flushListItemActive(addUnowned(kSummonable, *summonable), *summonable);
    else if (const auto* owned = entryOf(listPartnerExisted, position - std::ssize(listPartnerActive)))
      flushListItemExisted(_uilist_list->AddMultiItem(kOwned), *owned);
    else if (const auto* gathering = entryOf(listPartnerInSummon, position - frontPages() * PAGE_COUNT))
      flushListItemInSummon(addUnowned(kGathering, *gathering), *gathering);
  }
  _uilist_list->SetListReposition(true);
  _text_page->SetPureText(formatText("%d/%d", _nPageIndex + 1, pageCount()));
}

// The common part of one that isn't owned comes from its rows alone, so an item that showed it is still
// right.
UIObject uipartnermylist::addUnowned(const char* itemTemplate, const ZQCsvPartner& row) {
  const UIObject item = _uilist_list->AddMultiItem(itemTemplate);
  // The number on the item is the partner it last showed, so the common part is drawn again only
  // if that differs. The caller fills in the rest each time.
  if (numberOf(item) != row.iPartnerID) flushDefaultItem(item, row);
  return item;
}

void uipartnermylist::flushDefaultItem(const UIObject& item, const ZQCsvPartner& row) {
  // addUnowned compares this number to spare a redraw, and refreshRedpoint uses it to find the
  // partner behind an item.
  item->SetUserDataNumber(row.iPartnerID);
  const ZQPartnerData* partner = roster().getPartner(row.iPartnerID);
  showPartnerHead(item, row,
                  roster().getQuality(partner ? partner->getStar() : row.iStar, row.iPartnerProfession));
  // Talent and element come from the table row, so they need no partner data; the quality above
  // takes the row's star when there is none.
  item->FindChild("image_talent")->SetUIImage(ZQCommon::getPartnerTalent(row.iIntelligence));
  item->FindChild("image_element")->SetUIImage(ZQCommon::getPartnerElementIcon(row.iPartnerElement));
}

void uipartnermylist::flushListItemExisted(const UIObject& item, const ZQCsvPartner& row) {
  flushDefaultItem(item, row);
  const ZQPartnerData* partner = roster().getPartner(row.iPartnerID);
  if (!partner) return;
  item->FindChild("text_partnername")->SetPureText(partnerTitle(*partner));
  item->FindChild("text_level")->SetPureText(std::to_string(partner->getLevel()));
  fillStarList(item->FindChild("uilist_star"), partner->getShowStar(), partner->getShowStar(),
               ZQCommon::getPartnerStarIcon(partner->getQuality()));
  bindButton(item->FindChild("button_list"), row.iPartnerID,
             [](int id) { uipartneradvance::Instance().showByPartnerID(id); });
  showSlots(item, *partner);
  item->FindChild("image_redpoint")->SetActive(partner->getIsShowRedTip());
}

void uipartnermylist::flushListItemInSummon(const UIObject& item, const ZQCsvPartner& row) {
  const ZQPartnerData* partner = roster().getPartner(row.iPartnerID);
  const int souls = partner ? partner->getSoulNum() : 0;
  const auto* star =
      ZQCsvPartnerStarManager::Instance().getDataByStarLevel_Professional(row.iStar, row.iPartnerID);
  // Without a star row there is no cost to measure against: the bar gets 0 of 1, and the text is
  // left empty.
  showShare(item->FindChild("slider_soulstone"), star ? souls : 0, star ? star->iSummonCost : 1);
  item->FindChild("text_progress")->SetPureText(star ? formatText("%d/%d", souls, star->iSummonCost) : "");
  bindButton(item->FindChild("button_list"), row.iPartnerID, [this](int id) { onButtonActorInSummon(id); });
}

void uipartnermylist::flushListItemActive(const UIObject& item, const ZQCsvPartner& row) {
  bindButton(item->FindChild("button_summon"), row.iPartnerID, [](int id) { roster().reqPartnerActive(id); });
  bindButton(item->FindChild("button_list"), row.iPartnerID, [this](int id) { onButtonActorActive(id); });
}

void uipartnermylist::onButtonActorInSummon(int id) {
  uipartneractor::Instance().showByPartnerID(id, listPartnerInSummon);
}

void uipartnermylist::onButtonActorActive(int id) {
  uipartneractor::Instance().showByPartnerID(id, listPartnerActive);
}

void uipartnermylist::refreshRedpoint() {
  if (!IsShow()) return;
  _image_redpointtask->SetActive(ZQRPManager::Instance().checkRP(RPSystem::PartnerTask, true));
  for (int i = 0; i < _uilist_list->GetListItemCount(); ++i) {
    const UIObject item = _uilist_list->GetListItemByIndex(i);
    // Items of partners who aren't enabled are passed over, so only owned ones have their dot set
    // here.
    if (const ZQPartnerData* partner = roster().getPartner(numberOf(item)); partner && partner->getIsEnable())
      item->FindChild("image_redpoint")->SetActive(partner->getIsShowRedTip());
  }
}

const ZQCsvPartner* uipartnermylist::neighbourOf(const Rows& list, std::optional<int> partnerID, int step) {
  // An empty ID equals no row, and an empty list finds nothing, so both give null before the
  // remainder is taken.
  const auto at = std::ranges::find_if(list, [&](const auto* row) { return row->iPartnerID == partnerID; });
  // Adding the size keeps the sum from going negative when stepping back: in a list of 5, index 0
  // with step -1 gives (0 - 1 + 5) % 5 = 4. This holds for steps no lower than minus the size. A
  // lone partner is its own neighbour.
  return at == list.end() ? nullptr : list[(at - list.begin() + step + std::ssize(list)) % std::ssize(list)];
}

void uipartnermylist::stepPartner(int step) {
  uipartneradvance& details = uipartneradvance::Instance();
  // If the partner in the dialog isn't among the owned ones, the dialog stays as it is.
  if (const ZQCsvPartner* row = neighbourOf(listPartnerExisted, details.iPartnerid, step))
    details.setNewPartnerID(row->iPartnerID);
}

void uipartnermylist::onbutton_team(const UIObject&) {
  if (ZQSceneManager::Instance().csvEctypeBaseInfo) notify("uipartnerteam_inectype");
  uipartnerteam::Instance().show(EPartnerTeamType::Default);
}

void uipartnermylist::onbutton_task(const UIObject&) {
  uipartnertask::Instance().SetShow(true);
  // Hiding the hub takes this page with it, since its onHide hides every tab's dialog.
  uipartnermain::Instance().SetShow(false);
}

void uipartnermylist::onbutton_partnerbag(const UIObject&) { uipartnerbag::Instance().SetShow(true); }
void uipartnermylist::onbutton_compose(const UIObject&) { uipartnercompose::Instance().SetShow(true); }

}  // namespace zq
