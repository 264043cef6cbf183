// What a task asks for, and who takes it back. An id or a count of 0 is none.
#pragma once

#include <array>
#include <cstdint>

#include "task/TaskArea.h"
#include "task/task.enums.h"

namespace zq {

class ZQTaskDataFulfil : public TaskArea {
 public:
  void load(ZQStreamFile& stream);

  int getMode() const { return _iMode; }  // eCompleteMode of TaskConstant
  int getNpcID() const { return _nNpcId; }

  // ---- what a monster drops, or a collection yields
  int getDropMonsterID() const { return _nDropMonsterId; }
  int getDropItemID() const { return _nDropItemId; }
  int getDropItemCount() const { return _nDropItemCount; }

  // ---- what is brought in the bag: any one of the list
  const auto& getPackItemIDList() const { return _listPackItemId; }
  int getPackItemID() const;
  int getPackItemCount() const { return _nPackItemCount; }
  // Of the first of them that the bag holds.
  int getCurPackItemCount() const;
  // Seconds after which the task is taken back without them; 0 for never.
  double getAutoCompleteTime() const { return _nAutoCompleteTime; }

  // ---- what is killed
  int getMonsterID() const { return _iMonsterId; }
  int getMonsterCount() const { return _nMonsterCount; }
  int getMonsterLevelMin() const { return _nMonsterLevelMin; }
  int getMonsterLevelMax() const { return _nMonsterLevelMax; }
  int getMonsterMapType() const { return _nMonsterMapType; }
  int getMonsterMapID() const { return _nMonsterMapID; }
  ZQVector2 getMonsterMapPoint() const { return {1.0 * _nMonsterMapPointX, 1.0 * _nMonsterMapPointY}; }

  int getRoleLevel() const { return _nRoleLevel; }
  int getRightNum() const { return _nRightNum; }
  const auto& getRightAnswerIndices() const { return _listRightAnswerIndices; }
  int getInteractID() const { return _nInteractID; }
  int getEctypeID() const { return _nEctypeID; }

 private:
  int _iMode = 0, _nNpcId = 0, _nDropMonsterId = 0, _nDropItemId = 0;
  std::uint8_t _nDropItemCount = 0;
  std::array<int, TaskConstant::MaxNeedItemNum> _listPackItemId{};
  std::uint8_t _nPackItemCount = 0;
  int _iMonsterId = 0, _nMonsterCount = 0, _nMonsterLevelMin = 0, _nMonsterLevelMax = 0;
  int _nMonsterMapType = 0, _nMonsterMapID = 0, _nMonsterMapPointX = 0, _nMonsterMapPointY = 0;
  int _nRoleLevel = 0;
  std::uint8_t _nRightNum = 0;
  std::array<std::uint8_t, TaskConstant::MaxTalkTaskDialogCount> _listRightAnswerIndices{};
  std::uint32_t _nAutoCompleteTime = 0;
  int _nInteractID = 0, _nEctypeID = 0;
};

}  // namespace zq
