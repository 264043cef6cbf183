// The league's red packets: sums of lock gold in shares, which one member gives out and the others pick.
#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/league_protocol_fwd.h"

namespace zq {

struct RedPacket {
  int index = 0, csvid = 0;
  std::int64_t ownerid = 0;
  std::string ownername;
  int state = 0;  // bits of ERedPackageState

  bool isOwn() const;
};

class ZQRedPacket final : public Singleton<ZQRedPacket> {
 public:
  void reset();
  void initRPCondition();
  bool checkRPCondition() const { return _bShowMyRedPacketRP; }
  void setMsgMyRedPacketRP(bool on) { _bShowMyRedPacketRP = on; }

  // The window opens with the answer.
  void reqRedPacketList();
  void reqPacketInfo(int index);
  void reqSendPacket(int index);
  // The oldest of those that wait on the pick button.
  void reqPickUp();
  void reqPickUpByLook(int index);
  void flushShowRedPacketToHistory() { _listReceiveShowPackets.clear(); }

  void onLeagueGetRedPacketListAckM2C(const LeagueGetRedPacketListAckM2C& msg);
  void onLeagueGetRedPacketInfoAckM2C(const LeagueGetRedPacketInfoAckM2C& msg);
  void onSendRedPacketReqM2C(const SendRedPacketReqM2C& msg);
  void onLeagueGetSendRedPacketNtfM2C(const LeagueGetSendRedPacketNtfM2C& msg);
  void onPickupRedPacketAckM2C(const PickupRedPacketAckM2C& msg);
  void onPickupRedPacketEndNtfM2C(const PickupRedPacketEndNtfM2C& msg);

  // The player's own, then those that he can pick, the empty ones last.
  std::vector<RedPacket> listAllPackets;

 private:
  void _sort();

  std::deque<int> _listReceiveShowPackets;  // by index
  bool _bShowMyRedPacketRP = false;
};

}  // namespace zq
