// The league's red packets: the player's own in one list, the other members' in another.
#pragma once

#include <vector>

#include "relation/ZQRedPacket.h"
#include "relation/uiredpacketmainauto.h"

namespace zq {

class uiredpacketmain final : public uiredpacketmainauto<uiredpacketmain> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onInit() override;
  void onLoopSetDataMine(const UIEvent& event);
  void onLoopSetDataLeague(const UIEvent& event);

  std::vector<RedPacket> _listMine, _listLeagues;
};

}  // namespace zq
