/*
 * Lists the dungeons of a chapter, marks the next one and starts the chosen one. Both ways in go
 * through open, which copies the chapter's rows and shows the dialog; refresh then builds the list
 * and picks an entry, and refreshDetail fills the lower part and sets the dungeon that the start
 * button uses. A start can first ask about an activity that it would interrupt, then tryStart goes
 * through the conditions.
 */
#include "ectype/uiectypebattleenter.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "core/core.enums.h"
#include "csvtable/Columns.h"
#include "ectype/EntryChecks.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypeChapter.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "ectype/uiectypebattlemain.h"
#include "manor/ZQManor.h"
#include "ui/Amounts.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

const ZQCsvEctypeBaseInfo* dungeonAt(const ZQCsvEctypechapterui& place) {
  return ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(place.iEnterID);
}

}  // namespace

void uiectypebattleenter::show(int chapter, int mode) {
  if (!open(chapter, mode)) print("uiectypebattleenter error chapterid");
}

void uiectypebattleenter::showEctypeID(int enter) {
  const auto* place = ZQCsvEctypechapteruiManager::Instance().getDataByEnterID(enter);
  if (!place || !open(place->iChapterID, place->iMode)) print("uiectypebattleenter error ectypeid");
}

bool uiectypebattleenter::open(int chapter, int mode) {
  const auto* list = ZQActorEctype::Instance().getEctypeList(chapter, mode);
  // An unknown chapter or mode leaves the dialog and its former list untouched.
  if (!list) return false;
  _listEctype = *list;
  showOrRedraw();
  return true;
}

void uiectypebattleenter::refresh() {
  if (!IsShow() || _listEctype.empty()) return;
  const ZQActorEctype& records = ZQActorEctype::Instance();
  // Stays at the first entry if the loop finds no current one, as in a finished chapter.
  _nNowIndex = 1;
  // Here expected is one more than the finished entries so far. With 1 and 2 finished it is 3, so
  // a locked third entry still counts as current, while a locked fourth doesn't.
  int position = 0, expected = 1;
  for (const ZQCsvEctypechapterui* place : _listEctype) {
    ++position;
    const bool locked = records.isLocked(place->iEnterID);
    const bool finished = !locked && records.isFinish(place->iEnterID);
    // The one behind the finished ones is next, even if the player's level still locks it.
    const bool current = locked ? position == expected : !finished;
    expected += finished;
    // Should several entries be current, the last one is selected.
    if (current) _nNowIndex = position;

    const UIObject item = _uilist_levels->TryAddListItem();
    item->FindChild("text_ectypecount1")->SetPureText(std::to_string(place->iChapterID));
    item->FindChild("text_ectypecount2")->SetPureText(std::to_string(place->iSectionID));
    // Only the current entry shows its dungeon's name; the others get an empty text.
    const ZQCsvEctypeBaseInfo* named = current ? dungeonAt(*place) : nullptr;
    item->FindChild("text_ectypename")->SetText(named ? named->strEctypeName : "");
    const UIObject head = item->FindChild("image_level");
    head->SetUIImage(place->strMonsterHead);
    head->SetImageGray(locked && !current);
    item->FindChild("group_now")->SetActive(current);
    item->FindChild("group_lock")->SetActive(locked && !current);
    item->FindChild("group_finish")->SetActive(finished);
    // The position is copied for the handler. A click moves the selection but leaves the marks for
    // current, locked and finished as they are.
    onClick(item->FindChild("button_select"), [this, position] {
      _nNowIndex = position;
      refreshDetail();
    });
  }
  _uilist_levels->EndTryAddListItem();
  _uilist_levels->SetListReposition(true);
  _text_title->SetText(_listEctype.front()->strChapterUIName);
  refreshDetail();
}

void uiectypebattleenter::refreshDetail() {
  const ZQCsvEctypechapterui* place = entryOf(_listEctype, _nNowIndex);
  if (!place || !IsShow()) return;
  // List items count from 0 but _nNowIndex from 1, so the selection 3 marks item 2.
  for (int i = 0; i < std::ssize(_listEctype); ++i)
    _uilist_levels->GetListItemByIndex(i)->FindChild("image_now")->SetActive(i + 1 == _nNowIndex);

  const ZQActorMain& main = ZQActorMain::Instance();
  _text_poweradvice->SetText(
      redIf(main.getFightPower() < place->iPowerAdvice, std::to_string(place->iPowerAdvice)));
  _text_mypoweradvice->SetPureText(std::to_string(main.getFightPower()));
  // Kept for the start button. It is null if the table has no such dungeon, and the needed level
  // then shows as 0.
  _csvEctypeChosen = dungeonAt(*place);
  const int level = _csvEctypeChosen ? _csvEctypeChosen->iEnterLevel : 0;
  _text_needlevel->SetText(redIf(main.getLevel() < level, gameText("uiectypebattleenter_needlevel", level)));
  if (const auto* chapter = ZQCsvEctypeChapterManager::Instance().getDataByUniqueID(place->iEnterID))
    fillItemCells(_uilist_rewards, chapter->listIEnterItemShow, chapter->listIEnterItemShowNum);
  else
    fillItemCells(_uilist_rewards, {});
  const ZQActorEctype& records = ZQActorEctype::Instance();
  _button_start->SetActive(!records.isLocked(place->iEnterID) && !records.isFinish(place->iEnterID));
  _image_team->SetActive(place->iMode == uiectypebattlemain::Hard);
}

void uiectypebattleenter::onbutton_start(const UIObject&) {
  // The dungeon is copied now because the question may be answered after another entry has been
  // selected; the start is then still for the one that was asked about.
  const auto start = [chosen = _csvEctypeChosen] { tryStart(chosen); };
  if (ZQManor::Instance().isDrinking())
    ask(gameText("uihouse_leave_drinkingwarn"), start);
  else if (ZQActivity::Instance().isExptransmiting())
    ask(gameText("uicheckfriend_exptransmit_stop"), start);
  else
    tryStart();
}

bool uiectypebattleenter::tryStart(const ZQCsvEctypeBaseInfo* dungeon) {
  const auto* place =
      dungeon ? ZQCsvEctypechapteruiManager::Instance().getDataByEnterID(dungeon->iUniqueID) : nullptr;
  // Nothing chosen, or a dungeon without a place in a chapter, ends here without a message.
  if (!place) return false;
  // An id of 0 or less means that no other dungeon has to be finished first.
  if (place->iPreConditionEctypeID > 0 && !ZQActorEctype::Instance().isFinish(place->iPreConditionEctypeID)) {
    notify("uiectypebattleenter_pre_notfinish");
    return false;
  }
  if (!meetsEntryNeeds(*dungeon)) return false;
  // Only a map of the green PK type lets the player in from it.
  if (ZQSceneManager::Instance().getPKType() != EPKType::Green) {
    notify("uiectypebattleenter_unsafemap");
    return false;
  }
  // The conditions are all met by now; what remains is the advice, which may lead to one more
  // question and so to false.
  return startAsAdvised(*place);
}

}  // namespace zq
