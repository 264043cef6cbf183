// Decomposing items into recycle material, and the projects whose timed slots turn that into items again.
#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/common_protocol_fwd.h"
#include "protocol/item_protocol_fwd.h"

namespace zq {

// As the servers tell it to whoever enters the world.
struct ToldRecycling {
  bool bAutoDecompose = false;
  int nRecycleNum = 0;

 protected:
  std::unordered_map<int, int> _dicDailyLimitNum;
  std::unordered_map<int, std::vector<int>> _dicRecycleTimeList;
  std::unordered_map<int, double> _dicRecycleStartTime;
};

class ZQRecycle final : public Singleton<ZQRecycle>, public ToldRecycling {
 public:
  static constexpr int kSlots = 3;  // of a project

  void reset();

  // ---- decomposing
  void reqDecomposeItem(const UInt64& guid, int count);
  void reqDecomposeItemList(const std::vector<UInt64>& guids);
  void reqSetAutoDecomposeItem(bool on);
  // How many pieces of an EquipQualityType were decomposed today.
  int getDailyLimitNum(int quality) const;

  void onDecomposeItemAckG2C(const DecomposeItemAckG2C& msg);
  void onDecomposeItemListAckG2C(const DecomposeItemListAckG2C& msg);
  void onSetAutoDecomposeItemAckG2C(const SetAutoDecomposeItemAckG2C& msg);
  void onRoleDecomposeDailyLimitNtfG2C(const RoleDecomposeDailyLimitNtfG2C& msg);

  // ---- projects
  // The seconds that each taken slot had left at the start time.
  const std::vector<int>& getRecycleTimeList(int project) const;
  std::optional<double> getRecycleStartTime(int project) const;
  // The seconds left now; nothing for a free slot. Slots count from 0.
  std::optional<double> getTimeLeft(int project, int slot) const;
  bool hasFinishedSlot(int project) const;
  void initRPCondition();
  bool getRedPoint();

  void reqRecycleList();
  void reqChangeRecycleItem(int project);
  void reqRecycleChangeOnce();
  void reqRecycleGain(int project);
  void reqRecycleGainOnce();

  void onGetRecycleItemListAckG2C(const GetRecycleItemListAckG2C& msg);
  void onRecycleItemChangeAckG2C(const RecycleItemChangeAckG2C& msg);
  void onOpenRecycleItemChangeAckG2C(const OpenRecycleItemChangeAckG2C&) {}
  void onRecycleChangeOnceAckG2C(const RecycleChangeOnceAckG2C& msg);
  void onRecycleGainAckG2C(const RecycleGainAckG2C& msg);
  void onRecycleGainOnceAckG2C(const RecycleGainOnceAckG2C& msg);

 private:
  bool _isShowRedPoint() const;
  void store(const RecycleItemData& project);
};

}  // namespace zq
