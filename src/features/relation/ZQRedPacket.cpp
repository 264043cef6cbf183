#include "relation/ZQRedPacket.h"

#include "common/NotBuilt.h"

void ZQRedPacket::reset() { NOT_BUILT; }
void ZQRedPacket::initRPCondition() { NOT_BUILT; }
void ZQRedPacket::setMsgMyRedPacketRP(bool on) { NOT_BUILT; }
void ZQRedPacket::onLeagueGetRedPacketListAckM2C(const LeagueGetRedPacketListAckM2C&) { NOT_BUILT; }
void ZQRedPacket::onLeagueGetRedPacketInfoAckM2C(const LeagueGetRedPacketInfoAckM2C&) { NOT_BUILT; }
void ZQRedPacket::onSendRedPacketReqM2C(const SendRedPacketReqM2C&) { NOT_BUILT; }
void ZQRedPacket::onLeagueGetSendRedPacketNtfM2C(const LeagueGetSendRedPacketNtfM2C&) { NOT_BUILT; }
void ZQRedPacket::onPickupRedPacketAckM2C(const PickupRedPacketAckM2C&) { NOT_BUILT; }
void ZQRedPacket::onPickupRedPacketEndNtfM2C(const PickupRedPacketEndNtfM2C&) { NOT_BUILT; }
void ZQRedPacket::reqRedPacketList() { NOT_BUILT; }
void ZQRedPacket::reqPickUpByLook(int index) { NOT_BUILT; }
