// A story over the whole screen: timed lines that pile up in five areas, with pictures and a voice. What it
// was opened for happens when it hides, also when it is skipped.
#pragma once

#include <optional>
#include <vector>

#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "task/uitaskfullscreendialogauto.h"

namespace zq {

struct ZQCsvTaskfullscreendialog;

class uitaskfullscreendialog final : public uitaskfullscreendialogauto<uitaskfullscreendialog> {
 public:
  // A story without lines doesn't show, and nothing follows it.
  void show(int story) { open(story, 0, std::nullopt); }
  // The task is handed in after it.
  void showByTask(int story, int task) { open(story, task, std::nullopt); }
  // One of the stack is used after it.
  void showByItem(int story, const UInt64& item) { open(story, 0, item); }

  bool IsPersist() const override { return true; }
  bool IsCover() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  using Line = ZQCsvTaskfullscreendialog;
  void open(int story, int task, const std::optional<UInt64>& item);
  std::array<UIObject, 5> textAreas() const;
  void update();
  void play(const Line& line);
  bool isOver() const { return _listPlayedIndex.size() == _listDialogCsv.size(); }
  void onbutton_continue(const UIObject&) override;
  void onbutton_skip(const UIObject&) override { SetShow(false); }

  int _nTaskID = 0;
  std::optional<UInt64> _n64ItemOnlyID;
  std::vector<const Line*> _listDialogCsv;
  std::vector<int> _listPlayedIndex;
  const Line* _playingCsv = nullptr;
  double _fStartTime = 0;
  std::optional<double> _fEndTime;  // when the last line came
  std::optional<int> _nSoundID;
  Timer _updateTimer;
};

}  // namespace zq
