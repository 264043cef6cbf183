// A task that the player has taken, as the server last described it. Times are the server's.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace zq {

class ZQTaskData;

class AcceptedTask {
 public:
  int getTaskID() const { return _nTaskID; }
  void setTaskID(int id) { _nTaskID = id; }
  // Null for a task without a file.
  const ZQTaskData* getData() const { return _data; }
  void setData(const ZQTaskData* data) { _data = data; }
  int getTaskState() const { return _nTaskState; }  // of ETaskState
  void setTaskState(int state) { _nTaskState = state; }

  // ---- progress: kills and items so far, and the turn of a task that repeats
  int getNeedMonster() const { return _nNeedMonster; }
  void setNeedMonster(int count) { _nNeedMonster = count; }
  int getNeedItem() const { return _nNeedItem; }
  void setNeedItem(int count) { _nNeedItem = count; }
  int getLoopNum() const { return _nLoopNum; }
  void setLoopNum(int loop) { _nLoopNum = loop; }
  int getMaxLoopNum() const { return _nMaxLoopNum; }
  void setMaxLoopNum(int loops) { _nMaxLoopNum = loops; }

  // When it was taken, or first could be handed in.
  double getStateChangeTime() const { return _fStateChangeTime; }
  void setStateChangeTime(double time) { _fStateChangeTime = time; }
  double getUpdateTime() const { return _fUpdateTime; }
  void setUpdateTime(double time) { _fUpdateTime = time; }
  // The seconds that it had run at its last update, and those that it has run by a given time.
  int getUsedTime() const { return _nUsedTime; }
  void setUsedTime(int seconds) { _nUsedTime = seconds; }
  double getElapsedTime(double now) const { return _nUsedTime + now - _fUpdateTime; }

  bool isManorCleanTask() const { return needmanorid.value_or(0) != 0 && manorownerid.value_or(0) != 0; }
  bool isManorDefendTask() const { return !needmanorid && manorownerid.value_or(0) != 0; }

  std::optional<int> needmanorid;  // a courtyard
  std::optional<std::string> needmanorownername;
  std::optional<std::int64_t> manorownerid;

 private:
  int _nTaskID = 0, _nTaskState = 0, _nUsedTime = 0;
  int _nNeedMonster = 0, _nNeedItem = 0, _nLoopNum = 0, _nMaxLoopNum = 0;
  double _fStateChangeTime = 0, _fUpdateTime = 0;
  const ZQTaskData* _data = nullptr;
};

}  // namespace zq
