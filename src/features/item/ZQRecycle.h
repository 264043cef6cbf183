#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQRecycle final : public Singleton<ZQRecycle> {
 public:
  void reset();

  void onRoleDecomposeDailyLimitNtfG2C(const RoleDecomposeDailyLimitNtfG2C& msg);
  void onDecomposeItemAckG2C(const DecomposeItemAckG2C& msg);
  void onDecomposeItemListAckG2C(const DecomposeItemListAckG2C& msg);
  void onGetRecycleItemListAckG2C(const GetRecycleItemListAckG2C& msg);
  void onRecycleItemChangeAckG2C(const RecycleItemChangeAckG2C& msg);
  void onOpenRecycleItemChangeAckG2C(const OpenRecycleItemChangeAckG2C& msg);
  void onRecycleChangeOnceAckG2C(const RecycleChangeOnceAckG2C& msg);
  void onRecycleGainOnceAckG2C(const RecycleGainOnceAckG2C& msg);
  void onRecycleGainAckG2C(const RecycleGainAckG2C& msg);
  void onSetAutoDecomposeItemAckG2C(const SetAutoDecomposeItemAckG2C& msg);
  bool bAutoDecompose = false;
};
