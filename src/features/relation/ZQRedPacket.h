#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQRedPacket final : public Singleton<ZQRedPacket> {
 public:
  void reqRedPacketList();
  void reqPickUpByLook(int index);
  void reset();
  void initRPCondition();
  void setMsgMyRedPacketRP(bool on);

  void onLeagueGetRedPacketListAckM2C(const LeagueGetRedPacketListAckM2C& msg);
  void onLeagueGetRedPacketInfoAckM2C(const LeagueGetRedPacketInfoAckM2C& msg);
  void onSendRedPacketReqM2C(const SendRedPacketReqM2C& msg);
  void onLeagueGetSendRedPacketNtfM2C(const LeagueGetSendRedPacketNtfM2C& msg);
  void onPickupRedPacketAckM2C(const PickupRedPacketAckM2C& msg);
  void onPickupRedPacketEndNtfM2C(const PickupRedPacketEndNtfM2C& msg);
};
