// A dialogue over the whole screen, line by line: a plot, which is a chain of table rows, or the numbered
// lines of a task. It ends in options, or hands over to the task's card.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/Timer.h"
#include "task/uitaskdialogauto.h"

namespace zq {

class ZQTaskData;
struct ZQCsvPlotDialog;

class uitaskdialog final : public uitaskdialogauto<uitaskdialog> {
 public:
  // Both answer whether a dialog now waits for the player. `kind` is an eDlgType of TaskConstant.
  bool showDialog(int plot, std::optional<int> task = std::nullopt);
  bool showTaskDialog(int task, int kind, int firstLine = 1);
  // A dialogue that a change of the UI's state has hidden comes back, until it is closed.
  void autoShow();
  void close();
  // A client-run dungeon takes its dialogue with it, but for the closing words of one that was won.
  void onDungeonEnd(bool won);

  bool IsCover() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  enum class Status { STORY_DIALOG, TASK_DIALOG };
  struct Side {
    UIObject head, name, text;
  };

  bool start(Status status, std::optional<int> task);
  const ZQCsvPlotDialog* plotLine() const;
  const ZQTaskData* task() const;
  void refresh();
  Side showSide(bool right);
  void drawPlotLine();
  void drawTaskLine();
  // Plays the voice that a line names, and gives the line without its tag.
  static std::string checkLineSound(const std::string& text);

  void update();
  void advance();
  void skip();
  void onClickbutton_option(int option);
  bool finish();
  void playNpcCamera();
  void onbutton_continue(const UIObject&) override { advance(); }
  void onbutton_skip(const UIObject&) override { skip(); }

  Status _dialogStatus = Status::STORY_DIALOG;
  int _initDialogID = 0, _dialogID = 0;
  int _dialogType = 0, _linesIndex = 1;
  std::optional<int> _taskID;
  const ZQTaskData* _taskData = nullptr;  // until the dialog hides
  std::vector<std::string> _options;      // once the dialogue has come to them
  bool _bAutoOpen = false;
  bool _bDungeonWaits = false;  // for the end of the dialogue that was hidden last
  double _fLastShowTime = 0;
  Timer _updateTimer;
};

}  // namespace zq
