/*
 * Draws a worn piece's random lines beside the rolled result that waits for a decision, and sends
 * the requests to roll or to save. Each redraw goes through _refreshPart(), which drops locks that
 * belong to another piece and redraws the new lines only when they changed or a fly-in was forced.
 * Locks are kept as line numbers from 1; their count picks the material cost and the list goes
 * along with the roll. A press on the roll button may first lead to a help or a question instead
 * of a request.
 */
#include "equip/uiequiprandompro.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvRandomattrcost.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQRPManager.h"
#include "task/ZQNoviceManager.h"
#include "ui/Amounts.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

// Checked when a lock is switched on; a third one is switched off again with a notice.
constexpr std::size_t kMostLocks = 2;
// Multiplied by the number of new lines, it puts off the score comparison until they have come in:
// 4 lines give 1.2.
constexpr double kRevealTimePerLine = 0.3;
// The help that points at the lock of each line.
constexpr int kGuideHelp[] = {740, 742, 744, 746, 748, 750};

// These grant an ability: their text has no place for a number.
bool isSpecial(int type) {
  // Both ends belong to the range, so the special types must stay in one unbroken run of the enum.
  return type >= ECharAttr::CharAttr_SpecAttack1 && type <= ECharAttr::CharAttr_SpecDefence2;
}

// The name goes into the child and the value into the row's own text, both in the colour of the
// line's quality. The type builds both text keys: type 12 reads EquipRandomAttrName_12 and
// uiequiprandompro_attrvalue_12.
void writeLine(const UIObject& row, const std::string& nameChild, const EquipAttr& line) {
  const std::string type = std::to_string(line.attrtype()), valueKey = "uiequiprandompro_attrvalue_" + type;
  const std::string color = ZQCommon::getQulityColor(line.equipqulity());
  row->FindChild(nameChild)->SetText(
      UIManager::getColorString(gameText("EquipRandomAttrName_" + type), color));
  row->SetText(UIManager::getColorString(
      isSpecial(line.attrtype()) ? gameText(valueKey) : gameText(valueKey, line.attrvalue()), color));
}

// An item id of 0 means that the cost has no such material, and the cell is hidden. Otherwise the
// number of locks is the index into the counts: with counts 1, 2, 4 and one lock, 2 are needed. If
// the list is too short for the index, the count keeps its default.
void showMaterial(const UIObject& cell, int itemId, const std::vector<int>& countByLocks, std::size_t locks) {
  cell->SetActive(itemId != 0);
  if (itemId == 0) return;
  ItemCell show;
  if (locks < countByLocks.size()) show.needCount = countByLocks[locks];
  UIManager::Instance().quickSetItemByItemID(cell, itemId, show);
}

// Sets the variable here as well as asking for it to be saved, so the next press already finds it.
// The value must be above 0, which is what _getGuide() takes as seen.
void markGuideSeen(int help) {
  ZQActorMain& role = ZQActorMain::Instance();
  role.setPlayerVariable(EActorMainVarIndex::EquipRecastGuide, help);
  role.reqSaveVar(EActorMainVarIndex::EquipRecastGuide, help);
}

}  // namespace

// Lock numbers mean lines of one piece, so they end when the page opens or the part changes. An
// empty part differs from every number and clears them too.
void uiequiprandompro::onChoosePart(std::optional<int> part) {
  if (!IsShow() || part != _iCurSelectPart) _listLockIndex.clear();
}

void uiequiprandompro::onShow() {
  ZQActorMain::Instance().reqGetVar(EActorMainVarIndex::EquipRecastGuide);
  // Draws from what is already known before the waiting result is asked for.
  _refreshPart();
  ZQEquipMain::Instance().reqOldRecast();
}

void uiequiprandompro::refresh() {
  if (IsShow()) _refreshPart();
}

void uiequiprandompro::_refreshPart() {
  const ZQEquipMain& equipment = ZQEquipMain::Instance();
  const WornPiece& piece = equipment.getWornPiece(_iCurSelectPart);
  if (!piece) return;
  // Catches another piece put on in the same part, which onChoosePart() can't notice. Without this
  // the old lock numbers would apply to the new piece's lines.
  if (_lockedPiece != piece.record.guid()) _listLockIndex.clear();
  _lockedPiece = piece.record.guid();

  // A null cost means that this piece can't be recast. The page then shows the other group, and
  // both buttons are disabled.
  const bool possible = ZQEquipMain::getRecastCost(piece);
  _group_property->SetActive(possible);
  _group_cantrecast->SetActive(!possible);
  _button_save->SetEnabled(possible);
  _button_recast->SetEnabled(possible);
  // The force flag stays set until new lines are drawn, so the next piece that can be recast gets
  // its fly-in.
  if (!possible) return forceFlyIn();

  _refreshOldLines(piece);
  _text_powerold->SetPureText(std::to_string(ZQEquipMain::getEquipRecastScore(piece.record)));
  _text_oldscore->SetPureText(
      gameText("uiequiprandompro_recastpercent", ZQEquipMain::getEquipRecastPercent(piece.record)));
  // A redraw for some other reason, such as a changed cost, must not replay the fly-in and hide
  // the score again.
  if (const ItemData pending = equipment.getRecastEquipInfoByPart(_iCurSelectPart);
      _force || _isRecastChange(pending))
    _refreshNewLines(piece.record, pending);
  _refreshCost();
  _image_redpoint->SetActive(ZQRPManager::Instance().checkCondition(RPSystem::EquipRecast, _iCurSelectPart));
}

void uiequiprandompro::_refreshOldLines(const WornPiece& piece) {
  int lines = 0;
  for (const EquipAttr& line : piece.record.attr()) {
    const UIObject row = _uilist_oldpro->TryAddMultiItem("text_oldpro"), lock = row->FindChild("toggle_lock");
    writeLine(row, "text_oldproname", line);
    ++lines;
    // The number given to the toggle is the line's place from 1, since the counter has just been
    // raised. ontoggle_lock() reads it back and stores it in _listLockIndex.
    setChoice(lock, _isLocked(lines), lines, [this](const UIObject& toggle) { ontoggle_lock(toggle); });
  }
  // Fills up to the piece's maximum with empty rows: 4 lines of at most 6 get 2 of them.
  for (; lines < piece.item->equipCsv->iRandomAttrMax; ++lines)
    _uilist_oldpro->TryAddMultiItem("group_oldpronone");
  _uilist_oldpro->EndTryAddListItem();
}

void uiequiprandompro::_refreshNewLines(const ItemData& worn, const ItemData& pending) {
  // The score controls stay hidden until the timer calls _refreshPowerNew(), so the verdict
  // doesn't come before the lines.
  for (const UIObject& control : {_text_powernewup, _text_powernew, _text_powernewdown, _image_redpointsave})
    control->SetActive(false);
  const auto oldLines = worn.attr(), lines = pending.attr();
  // Index i is line i + 1 in the lock list. The size test comes before the old line is read,
  // because the result may have more lines than the worn piece.
  const auto wasKept = [&](int i) {
    return _isLocked(i + 1) && i < oldLines.size() && oldLines[i].attrtype() == lines[i].attrtype();
  };
  for (const bool kept : {true, false})
    for (int i = 0; i < lines.size(); ++i) {
      if (wasKept(i) != kept) continue;
      const UIObject row = _uilist_newpro->TryAddListItem();
      writeLine(row, "text_newproname", lines[i]);
      row->FindChild("image")->SetActive(kept);
    }
  _uilist_newpro->EndTryAddListItem();
  _uilist_newpro->PlayFlyIn();

  _text_recast->SetPureText(
      gameText(lines.empty() ? "uiequiprandompro_recast" : "uiequiprandompro_continuerecast"));
  if (!lines.empty()) _timer.once(lines.size() * kRevealTimePerLine, [this] { _refreshPowerNew(); });
  // Remembers what was drawn, for _isRecastChange() to compare with next time.
  _iOldSelectPart = _iCurSelectPart;
  _oldEquipRecast = pending;
  _force = false;
}

bool uiequiprandompro::_isRecastChange(const ItemData& pending) const {
  const auto before = _oldEquipRecast.attr(), now = pending.attr();
  // No lines at all count as a change, so an empty result is drawn every time. The sizes are
  // compared before the loop, which indexes both lists with one counter.
  if (_iCurSelectPart != _iOldSelectPart || now.empty() || before.size() != now.size()) return true;
  for (int i = 0; i < now.size(); ++i)
    if (before[i].attrtype() != now[i].attrtype() || before[i].attrvalue() != now[i].attrvalue()) return true;
  return false;
}

// Runs from the timer, so it fetches the result again and stops if none is left. Just one of the
// three texts shows: a worn score of 120 against a new 135 gives the one for up, together with the
// red point on saving.
void uiequiprandompro::_refreshPowerNew() {
  const ZQEquipMain& equipment = ZQEquipMain::Instance();
  const ItemData pending = equipment.getRecastEquipInfoByPart(_iCurSelectPart);
  if (!pending) return;
  const int before = ZQEquipMain::getEquipRecastScore(equipment.getEquipInfo(_iCurSelectPart));
  const int now = ZQEquipMain::getEquipRecastScore(pending);
  _image_redpointsave->SetActive(now > before);
  _text_powernewup->SetActive(now > before);
  _text_powernew->SetActive(now == before);
  _text_powernewdown->SetActive(now < before);
  for (const UIObject& text : {_text_powernewup, _text_powernew, _text_powernewdown})
    text->SetPureText(std::to_string(now));
}

void uiequiprandompro::_refreshCost() {
  const auto* cost = ZQEquipMain::getRecastCost(ZQEquipMain::Instance().getWornPiece(_iCurSelectPart));
  if (!cost) return;
  showMaterial(_group_itemcost1, cost->iCostItem, cost->listICostItemCount, _listLockIndex.size());
  showMaterial(_group_itemcost2, cost->iCostItem2, cost->listICostItem2Count, _listLockIndex.size());
  _text_money->SetPureText(std::to_string(cost->iCostMoney));
  _text_moneyhave->SetText(colorIfShort(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()),
                                        ZQEquipMain::lacksMoney(cost->iCostMoney), ShortColor::Quality));
}

bool uiequiprandompro::_isLocked(int line) const { return std::ranges::count(_listLockIndex, line) > 0; }

void uiequiprandompro::ontoggle_lock(const UIObject& toggle) {
  const int line = numberOf(toggle);
  const bool on = toggle->GetToggleOn();
  // Taking back one lock too many, below, calls this listener again.
  if (on == _isLocked(line)) return;
  if (!on) {
    std::erase(_listLockIndex, line);
  } else if (_listLockIndex.size() < kMostLocks) {
    _listLockIndex.push_back(line);
  } else {
    // The refused line was never added to the list, so the listener call that this sets off finds
    // the toggle and the list in agreement and returns.
    toggle->SetToggleOn(false);
    return notify("EquipRecast_MaxLockAttr");
  }
  // The material counts depend on the number of locks.
  _refreshCost();
}

// Once for a role: an orange line is about to be rolled away by a player who has never locked one.
std::optional<int> uiequiprandompro::_getGuide() {
  if (ZQActorMain::Instance().getPlayerVariable(EActorMainVarIndex::EquipRecastGuide) > 0)
    return std::nullopt;
  // A player with a lock set needs no help. The first help's number is stored merely as a value
  // above 0, and nothing is shown.
  if (!_listLockIndex.empty()) {
    markGuideSeen(kGuideHelp[0]);
    return std::nullopt;
  }
  const auto lines = ZQEquipMain::Instance().getEquipInfo(_iCurSelectPart).attr();
  // The loop below reads one line for each help, so a piece with fewer lines must stop here. An
  // orange third line, for example, leads to help 744.
  if (lines.size() < std::ssize(kGuideHelp)) return std::nullopt;
  for (int i = 0; i < std::ssize(kGuideHelp); ++i)
    if (lines[i].equipqulity() == EquipQualityType::EquipQuality_Orange) return kGuideHelp[i];
  return std::nullopt;
}

void uiequiprandompro::onbutton_recast(const UIObject&) {
  // The help uses up this press: no roll is sent, and the next press goes on because the guide is
  // marked as seen.
  if (const auto help = _getGuide()) {
    ZQNoviceManager::Instance().showHelp(*help);
    return markGuideSeen(*help);
  }
  ZQEquipMain& equipment = ZQEquipMain::Instance();
  const ItemData worn = equipment.getEquipInfo(_iCurSelectPart);
  if (!worn) return;
  const ItemData pending = equipment.getRecastEquipInfoByPart(_iCurSelectPart);
  // Asks only if the waiting result has both more lines and a higher score than the worn piece.
  // More lines with an equal score are rolled over without a question.
  const bool losesBetter = !worn.attr().empty() && pending.attr().size() > worn.attr().size() &&
                           ZQEquipMain::getEquipRecastScore(pending) > ZQEquipMain::getEquipRecastScore(worn);
  if (!losesBetter) return equipment.reqRecast(_iCurSelectPart, _listLockIndex);

  // Part, guid and locks are copied into the callback, since the page may show something else by
  // the time the player answers.
  uimessagebox& box = uimessagebox::Instance();
  box.showMore("", gameText("EquipRecast_WarningMore"), gameText("equiprecast_cancel"),
               gameText("equiprecast_ok"),
               [part = _iCurSelectPart, guid = UInt64(worn.guid()), locked = _listLockIndex](int result) {
                 recastCallback(result, part, guid, locked);
               });
  box.tellClose();
}

void uiequiprandompro::recastCallback(int result, int part, const UInt64& guid,
                                      const std::vector<int>& locked) {
  ZQEquipMain& equipment = ZQEquipMain::Instance();
  // The worn piece may have changed while the question stood open; the answer then no longer
  // applies to it.
  if (equipment.getEquipInfo(part).guid() != guid) return;
  // OK saves the waiting result, while Cancel goes on with the roll and its locks. Other results
  // do nothing.
  if (result == UIConstants::Answer_OK) equipment.reqRecastSave(part);
  if (result == UIConstants::Answer_Cancel) equipment.reqRecast(part, locked);
}

void uiequiprandompro::onbutton_save(const UIObject&) {
  ZQEquipMain::Instance().reqRecastSave(_iCurSelectPart);
}

}  // namespace zq
