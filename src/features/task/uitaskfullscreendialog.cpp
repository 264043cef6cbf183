/*
 * Plays a story from table rows on a half-second timer. Opening stores the rows and whatever is to
 * follow, showing resets the run, and each tick plays the rows whose delay has passed. Once all
 * have played and a pause of one second is over, the end group appears and the timer stops. The
 * follow-up task or item waits in fields that hiding empties, so closing the window is what sets
 * it off.
 */
#include "task/uitaskfullscreendialog.h"

#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "host/Effects.h"
#include "item/ZQPackageMain.h"
#include "task/ZQCsvTaskfullscreendialog.h"
#include "task/ZQTask.h"

namespace zq {

void uitaskfullscreendialog::open(int story, int task, const std::optional<UInt64>& item) {
  auto lines = ZQCsvTaskfullscreendialogManager::Instance().getDataListByFullScreenDialogID(story);
  if (lines.empty()) return;
  // Of two lines with one number only the first plays: the story must not wait for the other.
  std::unordered_set<int> numbers;
  // With numbers 1, 2, 2 the played list would end at two entries against three rows, and isOver
  // would stay false.
  std::erase_if(lines, [&](const Line* line) { return !numbers.insert(line->iIndex).second; });
  _listDialogCsv = std::move(lines);
  _nTaskID = task;
  _n64ItemOnlyID = item;
  showOrRedraw();
}

std::array<UIObject, 5> uitaskfullscreendialog::textAreas() const {
  return {_uilist_dialog_topleft, _uilist_dialog_center, _uilist_dialog_topright, _uilist_dialog_extra_1,
          _uilist_dialog_extra_2};
}

void uitaskfullscreendialog::onShow() {
  for (const UIObject& area : textAreas()) area->RemoveAllListItem();
  _button_skip->SetActive(false);
  _group_end->SetActive(false);
  _button_continue->SetActive(true);
  _listPlayedIndex.clear();
  _playingCsv = nullptr;
  _fStartTime = playTime();
  _fEndTime.reset();
  _updateTimer.repeat(0.5, [this] { update(); });
  update();
}

void uitaskfullscreendialog::onHide() {
  _updateTimer.stop();
  // Both fields are emptied before the call, so a further hide finds nothing left to hand in or
  // use.
  if (const int task = std::exchange(_nTaskID, 0); task > 0) ZQTask::Instance().handInOnSpot(task);
  if (const auto item = std::exchange(_n64ItemOnlyID, std::nullopt))
    ZQPackageMain::Instance().doItemUseOperation(*item, 1);
}

void uitaskfullscreendialog::update() {
  constexpr double kPauseBeforeEnd = 1;
  const double now = playTime();
  for (const Line* line : _listDialogCsv) {
    // The delay counts in milliseconds from the start: 1200 is 1.2 s, so with ticks every half
    // second the row comes at about 1.5 s. A row still waiting doesn't hold back those behind it.
    if (std::ranges::count(_listPlayedIndex, line->iIndex) || line->iDelayTime * 0.001 > now - _fStartTime)
      continue;
    _playingCsv = line;
    play(*line);
    _listPlayedIndex.push_back(line->iIndex);
  }
  if (!isOver()) return;
  if (!_fEndTime) _fEndTime = now;
  if (now - *_fEndTime < kPauseBeforeEnd) return;
  _group_end->SetActive(true);
  _button_continue->SetActive(true);
  _updateTimer.stop();
}

void uitaskfullscreendialog::play(const Line& line) {
  const auto areas = textAreas();
  // Positions run from 1 to 5. A row outside them changes no picture and plays no voice, but
  // update still counts it as played, so the story can end.
  if (line.iPosition < 1 || line.iPosition > std::ssize(areas)) return;
  const UIObject& area = areas[line.iPosition - 1];
  area->AddListItem()->FindChild("text_dialog")->SetText(line.strText);
  area->SetListReposition(true);

  int place = 0;
  for (const UIObject& picture : {_image_story, _image_story_middle, _image_story_right}) {
    const bool shown = ++place == line.iPicturePos && !isNullorEmpty(line.strPicture);
    picture->SetUIImage(shown ? line.strPicture : "");
    picture->SetActive(shown);
  }
  int kind = 0;
  for (const UIObject& background : {_image_bg_1, _image_bg_2, _image_bg_3, _image_bg_4}) {
    const bool shown = ++kind == line.iBgPictureType;
    background->SetActive(shown);
    if (shown) background->SetAlpha(line.fBgAlpha / 256);
  }
  // A row without a voice lets the one before it speak on; only a new voice cuts it off.
  if (isNullorEmpty(line.strVoice)) return;
  if (_nSoundID) CS_StopSound(*_nSoundID);
  _nSoundID = CS_PlaySound(line.strVoice);
}

void uitaskfullscreendialog::onbutton_continue(const UIObject&) {
  // One button, two uses: after the last row it closes, before that it gives way to the skip
  // button, unless the current row forbids skipping.
  if (isOver()) return SetShow(false);
  if (!_playingCsv || _playingCsv->bForbidSkip) return;
  _button_continue->SetActive(false);
  _button_skip->SetActive(true);
}

}  // namespace zq
