/*
 * Runs the frame around the equipment pages: the tabs, the list of worn parts, and which page is
 * open for which part. _iCurUI and _iCurSelectPart hold the player's choice, and the pages are
 * separate dialogs that are reached through eachPage. showUI sets both, hides the other pages,
 * draws the frame and then opens the page. A tap on a row changes just the part, and refresh
 * redraws for the choice as it stands.
 */
#include "equip/uiequipmain.h"

#include "csvtable/Columns.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipchangeskill.h"
#include "equip/uiequipgem.h"
#include "equip/uiequiprandompro.h"
#include "equip/uiequipstrengthen.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// The one place that ties page numbers to dialogs, so a new page has to be added here to be opened
// and hidden with the rest. It is a template because the dialogs differ in type: _showPage needs
// showPart, while the other callers make do with uibase.
template <class Call>
void eachPage(Call call) {
  call(uiequipmain::Strengthen, uiequipstrengthen::Instance());
  call(uiequipmain::Gem, uiequipgem::Instance());
  call(uiequipmain::Recast, uiequiprandompro::Instance());
  call(uiequipmain::Transfer, uiequipchangeskill::Instance());
}

bool isWorn(int part) { return static_cast<bool>(ZQEquipMain::Instance().getWornPiece(part)); }

void fillGems(const UIObject& list, const PartInfo* info) {
  // Without part info the slot count is 0, so the null pointer is never read and the list ends up
  // empty.
  for (int slot = 1, slots = info ? ZQEquipMain::getMaxGemSlotCount() : 0; slot <= slots; ++slot) {
    const ZQItem* gem = ZQItemManager::Instance().getItem(entryOf(info->gems, slot));
    const UIObject cell = list->TryAddListItem(), icon = cell->FindChild("image_partgem");
    icon->SetActive(gem);
    if (gem) icon->SetSprite(gem->itemCsv->strIcon);
    cell->FindChild("image_nogem")->SetActive(!gem);
  }
  list->EndTryAddListItem();
}

}  // namespace

void uiequipmain::showUI(int page, std::optional<int> part) {
  // Must be set before the default part is looked for, since _hasRedPoint goes by the current
  // page.
  _iCurUI = page;
  _iCurSelectPart = part ? *part : _getDefaultPart();
  // Done before the return for None, so that closing the frame takes its pages along.
  _hidePagesBut(page);
  if (page == None) return SetShow(false);
  showOrRedraw([this] { _refreshFrame(); });
  _showPage(true);
}

// A recast page that the tooltip has opened over another page stays: each recast costs money and comes here.
void uiequipmain::refresh() {
  if (!IsShow() || _iCurUI != Recast) uiequiprandompro::Instance().refresh();
  if (!IsShow()) return;
  // One that the player has closed stays closed, but one that waited for a piece opens with it.
  const bool waited = _group_noequip->IsActive();
  // Sets the notice anew, which is why its old state is read first. If the part was empty and a
  // piece has just arrived, the old state is true and the page opens.
  _refreshFrame();
  _showPage(waited);
}

void uiequipmain::onEquipOptResult(int page, int part) {
  // An answer for a page or part that the player has left changes nothing on screen.
  if (IsShow() && page == _iCurUI && part == _iCurSelectPart) refresh();
}

void uiequipmain::onbutton_item_foralluis(const UIObject& anchor) {
  if (const ItemData worn = ZQEquipMain::Instance().getEquipInfo(_iCurSelectPart))
    UIManager::Instance().showInfo(UInt64(worn.guid()), anchor);
}

void uiequipmain::onInit() {
  // The only page that closes by itself.
  _toggle_recast->RegListener(UIConstants::EVENT_PointerClick, [this](const UIEvent&) { _reopenPage(); });
}

void uiequipmain::onHide() {
  // One may have opened later: with the piece that a lost connection's return brings.
  _hidePagesBut(None);
  ZQRPManager::Instance().updateRP(true);
}

void uiequipmain::onbutton_close(const UIObject&) {
  showUI(None);
  UIManager::Instance().onDlgClose(*this);
}

void uiequipmain::_onTogglePage(const UIObject& toggle, int page) {
  // Passes over a toggle that goes off and one for the page already open. Marking the current tab
  // in _refreshFrame therefore can't lead back into showUI.
  if (toggle->GetToggleOn() && page != _iCurUI) showUI(page, _iCurSelectPart);
}

void uiequipmain::ontoggle_chosen(const UIObject& toggle) {
  const int part = numberOf(toggle);
  // As with the tabs, the row of the current part is passed over. A tap on it is left to
  // _reopenPage.
  if (!toggle->GetToggleOn() || part == _iCurSelectPart) return;
  _iCurSelectPart = part;
  _group_noequip->SetActive(!isWorn(part));
  _showPage(true);
}

int uiequipmain::_getDefaultPart() const {
  int firstWorn = 0;
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part) {
    if (!isWorn(part)) continue;
    // The first worn part with a red point wins, otherwise the first worn one. With parts 2, 4 and
    // 5 worn and a point on 4 the result is 4, without it 2, and with nothing worn 0. On the
    // recast page red points don't steer the choice.
    if (_iCurUI != Recast && _hasRedPoint(part)) return part;
    if (firstWorn == 0) firstWorn = part;
  }
  return firstWorn;
}

bool uiequipmain::_hasRedPoint(int part) const {
  const auto holds = [&](int system) { return ZQRPManager::Instance().checkCondition(system, part, true); };
  switch (_iCurUI) {
    case Strengthen:
      return holds(RPSystem::EquipStrengthen);
    case Gem: {
      // Both, so that the page's own badge reads fresh results.
      const bool inlay = holds(RPSystem::EquipGem);
      return holds(RPSystem::EquipGemCompose) || inlay;
    }
    case Recast:
      return holds(RPSystem::EquipRecast);
  }
  return false;
}

void uiequipmain::_refreshFrame() {
  _group_noequip->SetActive(!isWorn(_iCurSelectPart));
  _refreshPartList();
  // The stars have no tab. One left on from the last visit could not be chosen.
  _toggle_strengthen->SetToggleOn(_iCurUI == Strengthen);
  _toggle_gem->SetToggleOn(_iCurUI == Gem);
  _toggle_recast->SetToggleOn(_iCurUI == Recast);
  _toggle_changeskill->SetToggleOn(_iCurUI == Transfer);
  const ZQGameModule& modules = ZQGameModule::Instance();
  _toggle_strengthen->SetActive(modules.isUnlock(ZQGameModuleID::Equip_Strengthen));
  _toggle_gem->SetActive(modules.isUnlock(ZQGameModuleID::Equip_Gem));
  _toggle_star->SetActive(false);
}

void uiequipmain::_refreshPartList() {
  int rows = 0;
  std::optional<int> chosenRow;
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part) {
    if (!isWorn(part)) continue;
    _fillRow(_uilist_equip->TryAddListItem(), part);
    if (part == _iCurSelectPart) chosenRow = rows;
    ++rows;
  }
  _uilist_equip->EndTryAddListItem();
  _uilist_equip->SetListReposition(true);
  // If the chosen part isn't worn, the last row is centred instead. With parts 1, 3 and 6 worn,
  // choosing 3 centres row 1 and choosing 4 centres row 2. The check on rows keeps -1 from being
  // passed for an empty list.
  if (rows > 0 && _iCurSelectPart >= ZQEquipMain::EquipStartPart)
    _uilist_equip->SetListItemInMaskCenter(chosenRow.value_or(rows - 1));
  UIManager::Instance().setListSelect(_uilist_equip, _iCurSelectPart, true);

  // Read after the rows are filled, because _hasRedPoint checks the worn parts there and these
  // badges should show its results.
  ZQRPManager& badges = ZQRPManager::Instance();
  _image_redpoint_strengthen->SetActive(badges.checkRP(RPSystem::EquipStrengthen));
  _image_redpoint_gem->SetActive(badges.checkRP(RPSystem::EquipGem) ||
                                 badges.checkRP(RPSystem::EquipGemCompose));
  _image_redpoint_recast->SetActive(badges.checkRP(RPSystem::EquipRecast));
}

void uiequipmain::_fillRow(const UIObject& row, int part) {
  const ZQEquipMain& equipment = ZQEquipMain::Instance();
  const WornPiece& piece = equipment.getWornPiece(part);
  const PartInfo* info = equipment.getPartInfo(part);
  const bool gems = _iCurUI == Gem;
  // Decides what the row shows. On the gem page it is false and the gem list appears; elsewhere a
  // part at a break-through level shows that notice in place of its score.
  const bool waits = !gems && info && ZQEquipData::isBreakThroughLevel(info->strengthen);

  std::string score;
  // The gem page leaves the score empty. The transfer page takes the score of the piece alone,
  // since its skills move between pieces and the part's own progress does not count there.
  if (!gems)
    score = std::to_string(_iCurUI == Transfer ? ZQEquipMain::getEquipScore(piece.record)
                                               : equipment.getEquipAndPartScore(piece.record));
  // The part number goes along as user data, from which ontoggle_chosen learns which row was
  // tapped.
  UIManager::Instance().quickSetItemByItemID(
      row, piece.item->itemCsv->iItemID,
      {.countText = score,
       .onClick = [this](const UIEvent& event) { ontoggle_chosen(event.control); },
       .userData = part});
  const UIObject chosen = row->FindChild("toggle_chosen");
  chosen->RegListener(UIConstants::EVENT_PointerClick, [this](const UIEvent&) { _reopenPage(); });
  // The row may have been another part's before.
  if (part != _iCurSelectPart) chosen->SetToggleOn(false);
  row->FindChild("text_name")
      ->SetPureText(piece.item->itemCsv->strName + "  +" + std::to_string(info ? info->strengthen : 0));
  row->FindChild("image_redpoint")->SetActive(_hasRedPoint(part));
  row->FindChild("uilist_star")->SetActive(false);
  row->FindChild("group_breakthrough")->SetActive(waits);
  row->FindChild("text_power")->SetActive(!gems && !waits);
  row->FindChild("text_num")->SetActive(!waits);
  const UIObject gemList = row->FindChild("uilist_partgem");
  gemList->SetActive(gems);
  if (gems) fillGems(gemList, info);
}

// With open false, a hidden page stays hidden and a visible one is redrawn. A part without a piece
// closes its page in either case.
void uiequipmain::_showPage(bool open) {
  eachPage([&](int page, auto& dialog) {
    if (page != _iCurUI) return;
    if (!isWorn(_iCurSelectPart))
      dialog.SetShow(false);
    else if (open || dialog.IsShow())
      dialog.showPart(_iCurSelectPart);
  });
}

// A touch on what is chosen already changes no toggle.
void uiequipmain::_reopenPage() {
  eachPage([this](int page, uibase& dialog) {
    // The same tap may already have opened the page through ontoggle_chosen or _onTogglePage. The
    // check on IsShow keeps it from being drawn twice.
    if (page == _iCurUI && !dialog.IsShow()) _showPage(true);
  });
}

// None stands for no page, so passing it hides them all. Pages that are already hidden are not
// told to hide again.
void uiequipmain::_hidePagesBut(int kept) {
  eachPage([&](int page, uibase& dialog) {
    if (page != kept && dialog.IsShow()) dialog.SetShow(false);
  });
}

}  // namespace zq
