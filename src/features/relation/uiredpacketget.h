// One red packet: how much of it is gone, and to whom.
#pragma once

#include "network/Record.h"
#include "relation/uiredpacketgetauto.h"

namespace zq {

class RedPacketInfo;

class uiredpacketget final : public uiredpacketgetauto<uiredpacketget> {
 public:
  void show(const RedPacketInfo& info);
  void refresh();
  void onShow() override { refresh(); }

 private:
  Record _info;
};

}  // namespace zq
