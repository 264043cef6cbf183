// What a task is, and what goes with it: plays, plots, a screen, steps of the guide. An id of 0 is none.
#pragma once

#include <array>

#include "task/task.enums.h"

namespace zq {

class ZQStreamFile;

class ZQTaskDataBase {
 public:
  void load(ZQStreamFile& stream);

  int getID() const { return _nID; }
  int getType() const { return _iType; }  // of TaskConstant
  bool getCanBeCancel() const { return _bCanBeCancel; }
  // The first of the items that come with the task.
  int getTakenItemID() const;
  bool getTalkTask() const { return _bTalkTask; }
  bool getAutoPathFind() const { return _bAutoPathFind; }
  bool getPathFindAfterAccept() const { return _bPathFindAfterAccept; }
  bool getPathFindAfterComplete() const { return _bPathFindAfterComplete; }
  bool getRunScript() const { return _bRunScript; }
  bool getPlayCompleteEffect() const { return _bPlayCompleteEffect; }
  int getTaskPlayIDAfterTake() const { return _nTaskPlayIDAfterTake; }
  int getTaskPlayIDAfterComplete() const { return _nTaskPlayIDAfterComplete; }
  // Taken and handed in without its card.
  bool getAutoTakeTask() const { return _bAutoTakeTask; }
  int getPlotDialogIDTake() const { return _nPlotDialogIDTake; }
  int getPlotDialogIDCanFulfil() const { return _nPlotDialogIDCanFulfil; }
  int getPlotDialogIDFulfil() const { return _nPlotDialogIDFulfil; }
  int getOpenUIID() const { return _nOpenUIID; }
  int getOpenUIParam() const { return _nOpenUIParam; }
  int getNoviceHelpID() const { return _nNoviceHelpID; }
  int getNoviceHelpIDCanDone() const { return _nNoviceHelpIDCanDone; }

 private:
  int _nID = 0, _iType = 0;
  bool _bCanBeCancel = false;
  std::array<int, TaskConstant::MaxItemNum> _listTakenItemId{};
  bool _bTalkTask = false, _bAutoPathFind = false, _bPathFindAfterAccept = false;
  bool _bPathFindAfterComplete = false, _bRunScript = false, _bPlayCompleteEffect = false;
  int _nTaskPlayIDAfterTake = 0, _nTaskPlayIDAfterComplete = 0;
  bool _bAutoTakeTask = false;
  int _nPlotDialogIDTake = 0, _nPlotDialogIDCanFulfil = 0, _nPlotDialogIDFulfil = 0;
  int _nOpenUIID = 0, _nOpenUIParam = 0, _nNoviceHelpID = 0, _nNoviceHelpIDCanDone = 0;
};

}  // namespace zq
