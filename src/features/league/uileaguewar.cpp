/*
 * Draws the map of war sections and lets the player look into one, enter it or, with the right to
 * do so, choose the advised one. A tap on a section goes to _onSelect, which asks the server for
 * that section, or moves the advice mark while _bEdit is set. The answer arrives in
 * refreshSectionResult and fills the panel only if it is for the section last asked for. Phase,
 * advice and time are read from the shared ZQLeagueWar2 at each redraw, and the dialog keeps only
 * its own choices.
 */
#include "league/uileaguewar.h"

#include "actor/ZQCsvMonster.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "item/ZQItemManager.h"
#include "league/ZQCsvLeaguewar.h"
#include "league/ZQLeague.h"
#include "league/ZQLeagueWar2.h"
#include "network/protocol.enums.h"
#include "protocol/war_protocol.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Ordinary sections are numbered from 1 to 16, main ones from kBase + 1 to kBase + 8. Comparing
// with kBase tells the two kinds apart.
constexpr int kSections = 16, kMainSections = 8, kBase = ZQLeagueWar2::BaseMainSectionID;
constexpr double kTick = 0.5;

ZQLeagueWar2& war() { return ZQLeagueWar2::Instance(); }
bool isPreparing() { return war().iStatus == ELeagueWarState::eLeagueWarState_Prepare; }
bool isFighting() { return war().iStatus == ELeagueWarState::eLeagueWarState_Fighting; }

// Null for a phase that isn't counted down.
const char* countdownKey() {
  switch (war().iStatus) {
    case ELeagueWarState::eLeagueWarState_Prepare:
      return "uileaguewar_preparetime";
    case ELeagueWarState::eLeagueWarState_Fighting:
      return "uileaguewar_fighting";
    case ELeagueWarState::eLeagueWarState_End:
    case ELeagueWarState::eLeagueWarState_Award:
      return "uileaguewar_auction";
    default:
      return nullptr;
  }
}

}  // namespace

void uileaguewar::onShow() {
  // Editing must end before refresh, because refreshSections does nothing while _bEdit is set.
  _setEditing(false);
  _closePanel();
  refresh();
  // The next section goes before the advised one; 0 means that there is none. Only while preparing
  // or fighting is the panel asked for without a tap.
  const int section = war().iNextSection != 0 ? war().iNextSection : war().iSection;
  if ((isPreparing() || isFighting()) && section != 0) _askFor(section);
}

void uileaguewar::refresh() {
  refreshSections();
  _showTime();
}

void uileaguewar::refreshSections() {
  // A redraw would put the advice mark back on war().iSection and so undo the pick on screen
  // before it is sent.
  if (!IsShow() || _bEdit) return;
  for (int section = 1; section <= kSections; ++section) _offerSection(section);
  for (int section = kBase + 1; section <= kBase + kMainSections; ++section) _offerSection(section);
  _button_enter->SetActive(war().canEnter(_iShownSection));
}

UIObject uileaguewar::_sectionGroup(int section) {
  if (section >= 1 && section <= kSections) return GetUIObject("group_ectype" + std::to_string(section));
  // The child's name holds the full number with kBase in it, not an index from 1 to 8.
  if (section > kBase && section <= kBase + kMainSections)
    return GetUIObject("group_main" + std::to_string(section));
  return {};
}

void uileaguewar::_offerSection(int section) {
  const auto* row = ZQCsvLeaguewarManager::Instance().getDataByUIID(section);
  // A section without a row, or above the server's level, is hidden and its children are left
  // alone.
  const bool open = row && ZQGameClient::Instance().getServerLevel() >= row->iOpenServerLv;
  const UIObject group = _sectionGroup(section);
  group->SetActive(open);
  if (!open) return;
  if (section < kBase) {
    const bool advised = section == war().iSection;
    group->FindChild("image_advice")->SetActive(advised && (isPreparing() || isFighting()));
    // Appears on the advised section only, once the fight is on and a next section is known. That
    // next section carries image_enter if it is a main one.
    group->FindChild("image_passline")->SetActive(advised && isFighting() && war().iNextSection != 0);
  } else {
    group->FindChild("image_enter")->SetActive(isFighting() && section == war().iNextSection);
  }
  onClick(group->FindChild("button_select"), [this, section] { _onSelect(section); });
}

void uileaguewar::_showTime() {
  // A phase without a countdown draws its text just once, and a timer still running would write
  // over it.
  _timer.stop();
  if (const char* key = countdownKey()) {
    const auto draw = [this, key](double left) {
      // The fraction is dropped: 125.7 seconds left read as 2 minutes and 5 seconds.
      _text_starttime->SetPureText(gameText(key, static_cast<int>(left) / 60, static_cast<int>(left) % 60));
    };
    // No action is tied to the end of the countdown; the text of the next phase comes with another
    // refresh.
    return _timer.start(war().getLeftTime(), draw, nullptr, kTick);
  }
  const ZQCommon::TimeDetail wait = ZQCommon::getTimeDetail(war().iLeftTime);
  _text_starttime->SetPureText(war().iLeftTime != 0
                                   ? gameText("uileaguewar_starttime", wait.hours, wait.minutes)
                                   : gameText("uileaguewar_starttime_end"));
}

void uileaguewar::_onSelect(int section) {
  if (war().iStatus == ELeagueWarState::eLeagueWarState_Close) return notify("uileaguewar_closed");
  if (!_bEdit) return _askFor(section);
  // Only ordinary sections can be advised. The former pick keeps its mark.
  if (section > kBase) return notify("uileaguewar_chooseerror");
  // std::exchange stores the new pick and hands back the old one, whose mark goes first. In this
  // order, a tap on the section already picked leaves it marked.
  _sectionGroup(std::exchange(_iCurSelect, section))->FindChild("image_advice")->SetActive(false);
  _sectionGroup(section)->FindChild("image_advice")->SetActive(true);
}

// ---- the section's panel

void uileaguewar::_askFor(int section) {
  // Remembered so that only the answer for the latest tap fills the panel, if the player taps
  // several sections quickly.
  _iAskedSection = section;
  war().reqSectionResult(section);
}

void uileaguewar::_closePanel() {
  // With 0 here, an answer that comes after closing matches no section and can't open the panel
  // again.
  _iAskedSection = 0;
  _group_ectypeinfo->SetActive(false);
}

void uileaguewar::refreshSectionResult(const LeagueWarFightInfoAckM2C& msg) {
  if (!IsShow() || msg.section_id() != _iAskedSection) return;
  const auto* row = ZQCsvLeaguewarManager::Instance().getDataByUIID(msg.section_id());
  // A section missing from the table closes the panel, and _iShownSection keeps its former value.
  _group_ectypeinfo->SetActive(row != nullptr);
  if (!row) return;
  _iShownSection = msg.section_id();
  _text_ectypename->SetPureText(row->strName);
  int boss = 0;
  for (const UIObject& name : {_text_boss1, _text_boss2, _text_boss3}) {
    // boss is raised before use, so the three labels take entries 1, 2 and 3. A label without a
    // monster is emptied, or it would keep the name from the section shown before.
    const auto* monster =
        ZQCsvMonsterManager::Instance().getDataByMonsterID(entryOf(row->listIMonsterID, ++boss));
    name->SetPureText(monster ? monster->strName : "");
  }
  _text_boss1own->SetPureText(defuse(msg.first_name()));
  _text_boss2own->SetPureText(defuse(msg.second_name()));
  _text_boss3own->SetPureText(defuse(msg.third_name()));
  _text_nextmainname->SetText(row->strTips);
  // Award icons that the item manager doesn't know get no cell.
  for (const int item : row->listIAwardIcons)
    if (ZQItemManager::Instance().getItem(item))
      fillItemCell(_uilist_rewards->TryAddListItem()->FindChild("group_item"), item, 1);
  _uilist_rewards->EndTryAddListItem();

  // All sections count as open during the fight, but only ordinary ones during preparation:
  // section 3 is open then, kBase + 3 is not.
  const bool open = isFighting() || (isPreparing() && _iShownSection < kBase);
  _text_openstate1->SetActive(open);
  _text_openstate2->SetActive(!open);
  _button_enter->SetActive(war().canEnter(_iShownSection));
}

void uileaguewar::onbutton_enter(const UIObject&) { war().reqEnter(_iShownSection); }

// ---- the advice

void uileaguewar::_setEditing(bool editing) {
  _bEdit = editing;
  _button_leaderadvice->SetActive(!editing);
  _button_leaderok->SetActive(editing);
}

void uileaguewar::onbutton_leaderadvice(const UIObject&) {
  if (!ZQLeague::Instance().haveRight(ELeagueRight::Member_Right_EditLeagueWarAdvice))
    return notify("uileaguewar_havenoright");
  // The choice starts at the present advice, so confirming without a tap sends the same section
  // again.
  _iCurSelect = war().iSection;
  _setEditing(true);
}

void uileaguewar::onbutton_leaderok(const UIObject&) {
  // Redraws are let through again from here. The mark stays on the pick until one of them draws
  // what war().iSection then says.
  _setEditing(false);
  war().reqEditAdvice(_iCurSelect);
}

}  // namespace zq
