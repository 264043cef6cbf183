/*
 * Shows the four chapters of one mode with their progress and leads on to the entry dialog. The
 * mode comes from the dungeon that show is given or finds, or from a toggle, and refresh redraws
 * all slots for it. The progress itself is read from ZQActorEctype, which onInit prepares.
 */
#include "ectype/uiectypebattlemain.h"

#include "common/Format.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "ectype/uiectypebattleenter.h"

namespace zq {
namespace {

const ZQCsvEctypechapterui* nextToPlay() {
  const ZQActorEctype& records = ZQActorEctype::Instance();
  // The first row in table order whose precondition is finished and which isn't finished itself.
  for (const ZQCsvEctypechapterui* row : ZQCsvEctypechapteruiManager::Instance().getDatas())
    if (records.isFinish(row->iPreConditionEctypeID) && !records.isFinish(row->iEnterID)) return row;
  return nullptr;
}

}  // namespace

void uiectypebattlemain::onInit() { ZQActorEctype::Instance().init(); }

void uiectypebattlemain::show(std::optional<int> enter) {
  const ZQCsvEctypechapterui* row =
      enter.value_or(0) ? ZQCsvEctypechapteruiManager::Instance().getDataByEnterID(*enter) : nextToPlay();
  if (!row) return;
  // Set before the dialog shows, since onShow picks the toggle by it. The entry dialog comes last
  // so that it lies on top.
  _nCurMode = row->iMode;
  showOrRedraw();
  uiectypebattleenter::Instance().showEctypeID(row->iEnterID);
}

void uiectypebattlemain::onShow() {
  // A mode that isn't open yet falls back to Normal, so a hidden toggle is never the one switched
  // on here.
  if (!ZQActorEctype::Instance().getModeOpen(_nCurMode)) _nCurMode = Normal;
  if (_nCurMode == Hard)
    _toggle_hard->SetToggleOn(true);
  else if (_nCurMode == Challenge)
    _toggle_challenge->SetToggleOn(true);
  else
    _toggle_normal->SetToggleOn(true);
  refresh();
}

void uiectypebattlemain::refresh() {
  if (!IsShow()) return;
  const ZQActorEctype& records = ZQActorEctype::Instance();
  _toggle_hard->SetActive(records.getModeOpen(Hard));
  _toggle_challenge->SetActive(records.getModeOpen(Challenge));

  // Gathers the numbered widgets by chapter, so the order of the rows must be that of the
  // chapters.
  const struct {
    UIObject button, name, background, progress, now, finish, lock;
  } slots[] = {
      {_button_enter1, _text_chapter1, _image_textbg1, _text_progressnow1, _group_now1, _group_finish1,
       _group_lock1},
      {_button_enter2, _text_chapter2, _image_textbg2, _text_progressnow2, _group_now2, _group_finish2,
       _group_lock2},
      {_button_enter3, _text_chapter3, _image_textbg3, _text_progressnow3, _group_now3, _group_finish3,
       _group_lock3},
      {_button_enter4, _text_chapter4, _image_textbg4, _text_progressnow4, _group_now4, _group_finish4,
       _group_lock4},
  };
  const int current = records.getChapterCurFlag(_nCurMode);
  int chapter = 0;
  for (const auto& slot : slots) {
    ++chapter;
    if (const auto* list = records.getEctypeList(chapter, _nCurMode))
      slot.name->SetText(list->front()->strChapterUIName);
    const bool open = records.getChapterOpen(chapter, _nCurMode);
    // An open chapter is either the current one or counts as finished. With chapter 3 current and
    // 4 not open, 1 and 2 show as finished, 3 as now and 4 as locked.
    slot.now->SetActive(open && chapter == current);
    slot.finish->SetActive(open && chapter != current);
    slot.lock->SetActive(!open);
    slot.background->SetImageGray(!open);
    slot.button->SetImageGray(!open);
    // Grey is only the look; this is what keeps a closed chapter from being entered.
    slot.button->SetEnabled(open);
    const auto [finished, all] = records.getChapterFinishCount(chapter, _nCurMode);
    // Finished before total: 5 of 12 dungeons read "5/12".
    slot.progress->SetPureText(formatText("%d/%d", finished, all));
  }
}

void uiectypebattlemain::openChapter(int chapter) const {
  uiectypebattleenter::Instance().show(chapter, _nCurMode);
}

void uiectypebattlemain::chooseMode(const UIObject& toggle, int mode) {
  // A toggle that is off is ignored, so in a change from Normal to Hard only Hard sets the mode.
  if (!toggle->GetToggleOn()) return;
  _nCurMode = mode;
  refresh();
}

}  // namespace zq
