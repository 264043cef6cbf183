// What a task pays.
#pragma once

#include <array>
#include <cstdint>

#include "task/task.enums.h"

namespace zq {

// A declaration is enough here, since load takes the stream by reference.
class ZQStreamFile;

class ZQTaskDataAward {
 public:
  using List = std::array<int, TaskConstant::MaxRewardItemNum>;
  void load(ZQStreamFile& stream);

  // The sums are widened from 32 to 64 bits, so a caller can add or multiply them without wrapping
  // at 4294967295.
  std::int64_t getMoney() const { return _nMoney; }
  std::int64_t getLockGold() const { return _nBandGold; }
  std::int64_t getExp() const { return _nExp; }
  std::int64_t getSkillPoint() const { return _nSkillPoint; }
  // Ids and counts are filled by one readItems call and share an index: the count at 2 goes with
  // the id at 2.
  const List& getItemIDs() const { return _listItemIDs; }
  const List& getItemCounts() const { return _listItemCounts; }
  int getOptionalType() const { return _nOptionalType; }  // eOptionalRewardType of TaskConstant
  const List& getOptionalRewardIDs() const { return _listOptionalRewardIDs; }
  const List& getOptionalRewardCounts() const { return _listOptionalRewardCounts; }
  // The item that the tracker shows beside the task; 0 for none.
  int getShowRewardItem() const { return _nShowRewardItem; }

 private:
  std::uint32_t _nMoney = 0, _nBandGold = 0, _nExp = 0, _nSkillPoint = 0;
  List _listItemIDs{}, _listItemCounts{}, _listOptionalRewardIDs{}, _listOptionalRewardCounts{};
  int _nOptionalType = 0, _nShowRewardItem = 0;
};

}  // namespace zq
