/*
 * Lists the enabled partners with their experience bars and sends requests to feed them. A
 * partner's progress is a single number, its level plus the filled share of the bar, and each
 * row's slider stores the last one it was given. refreshPartner animates from that stored number
 * to the present one, and setProgress turns each step back into a level and a bar. Both ways of
 * feeding ask hungryPartner first, and neither changes the partner here: the bar moves once the
 * roster has new data and a refresh follows.
 */
#include "partner/uipartnerlevelup.h"

#include "actor/ZQActorMain.h"
#include "common/sortByKey.h"
#include "core/ZQCommon.h"
#include "item/ZQCsvItem.h"
#include "network/ZQDrovNetwork.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvLevel.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerItemExp.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnermain.h"
#include "protocol/item_define.h"
#include "protocol/partner_protocol.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The dialog's controls for the items are numbered 1 to 3, so further rows of the table are left
// out.
constexpr std::size_t kExpItems = 3;
constexpr double kBarSeconds = 1;
// Animations' keys are shared by all dialogs: "plv", and the partner's id.
constexpr std::int64_t kBarKeys = std::int64_t{0x706c76} << 32;

ZQPartnerManager& roster() { return ZQPartnerManager::Instance(); }
int playerLevel() { return ZQActorMain::Instance().getLevel(); }
int stockOf(int itemID) { return std::max(0, ZQPartnerItemManager::Instance().getItemNum(itemID)); }
const ZQCsvLevel* levelRow(int level) { return ZQCsvLevelManager::Instance().getDataByPlayerLevel(level); }

// Fewer when the table is shorter. The table's order is also the order in which onbutton_yellow
// uses the items up.
std::span<const ZQCsvPartnerItemExp* const> expItems() {
  const auto& rows = ZQCsvPartnerItemExpManager::Instance().getDatas();
  return std::span(rows).first(std::min(rows.size(), kExpItems));
}

// Level 12 with 30 of 120 points gives 12.25. A level without a row, or one that asks for no
// points, gives the bare level, which also avoids a division by zero.
double progressOf(const ZQPartnerData& partner) {
  const ZQCsvLevel* row = levelRow(partner.getLevel());
  if (!row || row->iPartnerExp <= 0) return partner.getLevel();
  return partner.getLevel() + std::clamp(static_cast<double>(partner.getExp()) / row->iPartnerExp, 0.0, 1.0);
}

void drawBar(const UIObject& item, int level, int exp) {
  const ZQCsvLevel* row = levelRow(level);
  // The row is null just in cases that count as full, so the uses of row below are all guarded by
  // this flag.
  const bool full = !row || level >= playerLevel();
  item->FindChild("text_level")->SetPureText(ZQCommon::getLevelFormat(level));
  item->FindChild("group_expfull")->SetActive(full);
  const UIObject slider = item->FindChild("slider_exp");
  slider->SetActive(!full);
  if (!full) showShare(slider, exp, row->iPartnerExp);
  item->FindChild("text_exp")->SetPureText(full ? "" : formatText("%d/%d", exp, row->iPartnerExp));
}

// Begins with minus the points already gained in the present level, then adds the full need of
// each level below the player's. Level 10 with 30 points, a player at 12 and needs of 100 and 120
// make -30 + 100 + 120 = 190. The sum ends early at a level without a row.
std::int64_t expToPlayer(const ZQPartnerData& partner) {
  std::int64_t need = -std::int64_t{partner.getExp()};
  for (int level = partner.getLevel(); level < playerLevel() && levelRow(level); ++level)
    need += levelRow(level)->iPartnerExp;
  return need;
}

ItemData portion(int itemID, std::int64_t count) {
  ItemData item;
  item.set_guid(UInt64::zero);
  item.set_itemid(itemID);
  item.set_itemnum(static_cast<int>(count));
  return item;
}

}  // namespace

void uipartnerlevelup::onShow() {
  uipartnermain::Instance().refresh();
  _nChosenPartnerID = uipartneradvance::Instance().iPartnerid;
  // Bars still running from an earlier showing would otherwise go on drawing over the new rows.
  UIManager::Instance().stopAnimeProgressByFunc(_onProgress);
  // With the rows go the ids and progress stored on them, so fillPartner draws the bars at once
  // instead of running them from old values.
  _uilist_partner->RemoveAllListItem();
  refresh();
}

void uipartnerlevelup::refresh() {
  if (!IsShow()) return;
  refreshItem();
  int slot = 0;
  for (const ZQCsvPartnerItemExp* row : expItems()) {
    const std::string digit = std::to_string(++slot);
    const auto* item = ZQCsvItemManager::Instance().getDataByItemID(row->iItemID);
    GetUIObject("text_itemname" + digit)->SetPureText(item ? item->strName : "");
    GetUIObject("text_expvalue" + digit)->SetPureText(formatText("+%d", row->iEXP));
    GetUIObject("button_cost" + digit)->SetUserDataNumber(row->iItemID);
  }

  // Setting toggles while the rows are filled can report changes that the player didn't make.
  // onToggleChosen ignores them as long as this is set.
  _bRefresh = true;
  // Partners without a table row stay out, since fillPartner reads getCsv() unchecked. itemOf uses
  // a partner's place in this list as the index of its row, so both must have the same order.
  _listPartner.clear();
  for (const ZQPartnerData* partner : roster().getEnablePartnerList())
    if (partner->getCsv()) _listPartner.push_back(partner->getPartnerID());
  sort();
  UIManager::Instance().quickSetListCount(_uilist_partner, static_cast<int>(_listPartner.size()));
  int index = 0;
  for (const ZQPartnerData* partner : roster().getPartners(_listPartner))
    fillPartner(_uilist_partner->GetListItemByIndex(index++), *partner);
  _bRefresh = false;
  _uilist_partner->SetListReposition(true);
}

// False sorts before true, hence the negated tests: first the advance dialog's partner, then those
// in battle, then the rest, by id within each group. With 7 in the dialog and 3 in battle, 1, 3, 7
// becomes 7, 3, 1.
void uipartnerlevelup::sort() {
  sortByKey(_listPartner, [](int id) {
    return std::tuple(id != uipartneradvance::Instance().iPartnerid, !roster().isInBattle(id), id);
  });
}

void uipartnerlevelup::fillPartner(const UIObject& item, const ZQPartnerData& partner) {
  const int id = partner.getPartnerID();
  // Has to be read before the next line stores the new id. It tells a row that already shows this
  // partner from one taken over from another, whose stored progress means nothing here.
  const bool sameRow = numberOf(item) == id;
  item->SetUserDataNumber(id);
  item->FindChild("image_head")->SetUIImage(partner.getCsv()->strHead);
  item->FindChild("image_quality")->SetUIImage(ZQCommon::getPartnerHeadBgIcon(partner.getQuality()));
  item->FindChild("image_team")->SetActive(roster().isInBattle(id));
  item->FindChild("text_partnername")->SetPureText(partner.getCsv()->strPartnerName);
  setChoice(item->FindChild("toggle_chosenpartner"), id == _nChosenPartnerID, id,
            [this](const UIObject& toggle) { onToggleChosen(toggle); });
  // A bar that runs runs on.
  if (sameRow) return refreshPartner(id);
  drawBar(item, partner.getLevel(), partner.getExp());
  item->FindChild("slider_exp")->SetUserDataNumber(progressOf(partner));
}

void uipartnerlevelup::refreshItem() {
  if (!IsShow()) return;
  int slot = 0;
  for (const ZQCsvPartnerItemExp* row : expItems())
    fillItemCell(GetUIObject(formatText("group_itemcost%d", ++slot)), row->iItemID, stockOf(row->iItemID));
}

UIObject uipartnerlevelup::itemOf(int partnerID) const {
  const auto at = std::ranges::find(_listPartner, partnerID);
  if (at == _listPartner.end()) return {};
  return _uilist_partner->GetListItemByIndex(static_cast<int>(at - _listPartner.begin()));
}

void uipartnerlevelup::refreshPartner(int partnerID) {
  const ZQPartnerData* partner = roster().getPartner(partnerID);
  const UIObject slider = itemOf(partnerID)->FindChild("slider_exp");
  if (!IsShow() || !partner || !slider) return;
  const double from = slider->GetUserDataNumber(), to = progressOf(*partner);
  // Stored before the bar gets there, so the next call starts from this target and not from where
  // the bar stands.
  slider->SetUserDataNumber(to);
  // The key differs for each partner, which keeps their animations apart.
  UIManager::Instance().startAnimeProgressWithTime(from, to, _onProgress, kBarSeconds, partnerID,
                                                   kBarKeys + partnerID);
}

void uipartnerlevelup::setProgress(double value, std::int64_t partnerID) {
  const ZQPartnerData* partner = roster().getPartner(static_cast<int>(partnerID));
  if (!partner) return;
  const UIObject item = itemOf(partner->getPartnerID());
  // Worked back from a fraction, the end would be a point short.
  if (value == progressOf(*partner)) return drawBar(item, partner->getLevel(), partner->getExp());
  // The whole part is the level, the rest its share: 12.25 with 120 points to the level is level
  // 12 and 0.25 * 120 = 30 points.
  const auto level = static_cast<int>(value);
  const ZQCsvLevel* row = levelRow(level);
  drawBar(item, level, row ? static_cast<int>((value - level) * row->iPartnerExp) : 0);
}

void uipartnerlevelup::onToggleChosen(const UIObject& toggle) {
  if (!_bRefresh && toggle->GetToggleOn()) _nChosenPartnerID = numberOf(toggle);
}

const ZQPartnerData* uipartnerlevelup::hungryPartner() const {
  const ZQPartnerData* partner = roster().getPartner(_nChosenPartnerID);
  if (!partner || !partner->getIsEnable()) return nullptr;
  if (partner->getLevel() < playerLevel()) return partner;
  notify("uipartnerlevelup_maxlevel");
  return nullptr;
}

std::int64_t uipartnerlevelup::getItemMaxCount() {
  std::int64_t count = 0;
  for (const ZQCsvPartnerItemExp* row : expItems()) count += stockOf(row->iItemID);
  return count;
}

void uipartnerlevelup::onButtonUseExpItem(const UIObject& button) {
  const ZQPartnerData* partner = hungryPartner();
  if (!partner) return;
  if (stockOf(numberOf(button)) == 0) return notify("uipartnerlevelup_noitem");
  // The button's number is the item's id, which refresh stored on it, not its slot.
  roster().reqPartnerAddExp(partner->getPartnerID(), {portion(numberOf(button), 1)});
}

void uipartnerlevelup::onbutton_yellow(const UIObject&) {
  const ZQPartnerData* partner = hungryPartner();
  if (!partner) return;
  if (getItemMaxCount() == 0) return notify("uipartnerlevelup_noitem");
  // What the partner lacks isn't known before the last meal has been eaten.
  if (ZQDrovNetwork::Instance().awaitsAnswer<PartnerAddExpReqC2G>()) return;
  std::int64_t need = expToPlayer(*partner);
  std::vector<ItemData> meal;
  for (const ZQCsvPartnerItemExp* row : expItems()) {
    // Skips the remaining items once the need is met, and items that give nothing, by which the
    // next line would divide.
    if (need <= 0 || row->iEXP <= 0) continue;
    // Rounded up, so the last item may give more than is needed. For 190 points, items of 100 give
    // (190 + 99) / 100 = 2; with just 1 in stock, 90 points are left for the next row, where items
    // of 50 give (90 + 49) / 50 = 2.
    const auto count = std::min<std::int64_t>(stockOf(row->iItemID), (need + row->iEXP - 1) / row->iEXP);
    meal.push_back(portion(row->iItemID, count));
    need -= count * row->iEXP;
  }
  if (!meal.empty()) roster().reqPartnerAddExp(partner->getPartnerID(), meal);
}

}  // namespace zq
