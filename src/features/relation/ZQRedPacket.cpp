/*
 * Keeps the league's red packets and the queue of those announced but not yet asked for. The list
 * answer rebuilds listAllPackets, and later answers change single packets in it, while a notice
 * puts the index in the queue, writes a chat line and shows the pick button. Picking takes an
 * index from the queue when the request goes out, not when its answer comes. The flag for the red
 * point is set from outside and read through the condition registered by initRPCondition.
 */
#include "relation/ZQRedPacket.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "core/ZQCommon.h"
#include "league/uileaguemain.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "relation/ZQCsvRedpacket.h"
#include "relation/uiredpacketbutton.h"
#include "relation/uiredpacketget.h"
#include "relation/uiredpacketmain.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

// For the requests that carry nothing but a packet's index.
template <class Request>
void sendAboutPacket(int index) {
  Request req;
  req.set_index(index);
  send(req);
}

// Copies just the fields the message has set, so a partial message leaves the rest of the packet
// as it was. The index is not touched.
void merge(RedPacket& packet, const RedPacketBase& base) {
  if (base.has_csvid()) packet.csvid = base.csvid();
  if (base.has_state()) packet.state = base.state();
  if (base.has_ownername()) packet.ownername = base.ownername();
  if (base.has_ownerid()) packet.ownerid = base.ownerid().value();
}

void announce(const std::string& line) {
  ZQChat::Instance().addChatData(line, EChatChannel::EChatChannel_League);
}

}  // namespace

bool RedPacket::isOwn() const { return ownerid == ZQActorMain::Instance().getID(); }

void ZQRedPacket::reset() {
  listAllPackets.clear();
  _listReceiveShowPackets.clear();
  _bShowMyRedPacketRP = false;
}

void ZQRedPacket::initRPCondition() {
  ZQRPManager::Instance().updateCondition(
      RPSystem::LeagueRedPacket, 1,
      {.check = [this](const RPCondition&, bool) { return checkRPCondition(); }});
}

void ZQRedPacket::_sort() {
  // The first number is the group: own packets, open ones, others, empty ones. Own packets stay in
  // front even when empty. Someone else's packet 4 that is empty, his open packet 9 and the
  // player's own packet 12 end up as 12, 9, 4.
  std::ranges::stable_sort(listAllPackets, {}, [](const RedPacket& packet) {
    if (packet.isOwn()) return std::tuple(0, packet.state, packet.index);
    // Compared as a whole, not as a bit: a state with a further bit set falls through to the tests
    // below.
    if (packet.state == ERedPackageState::ERedPackage_Open) return std::tuple(1, 0, packet.index);
    if (packet.state & ERedPackageState::ERedPackage_Empty) return std::tuple(3, 0, packet.index);
    return std::tuple(2, packet.state, packet.index);
  });
}

void ZQRedPacket::reqRedPacketList() { send(LeagueGetRedPacketListReqC2M()); }
void ZQRedPacket::reqPacketInfo(int index) { sendAboutPacket<LeagueGetRedPacketInfoReqC2M>(index); }
void ZQRedPacket::reqSendPacket(int index) { sendAboutPacket<SendRedPacketReqC2M>(index); }

void ZQRedPacket::reqPickUp() {
  // Notices append at the back, so the front is the oldest.
  if (!_listReceiveShowPackets.empty()) reqPickUpByLook(_listReceiveShowPackets.front());
}

void ZQRedPacket::reqPickUpByLook(int index) {
  sendAboutPacket<PickupRedPacketReqC2M>(index);
  // Taken out without waiting for the answer, so the next tap asks for the next packet. An index
  // that isn't queued, as from a packet picked in the list, is requested all the same.
  if (const auto at = std::ranges::find(_listReceiveShowPackets, index); at != _listReceiveShowPackets.end())
    _listReceiveShowPackets.erase(at);
  if (_listReceiveShowPackets.empty()) uiredpacketbutton::Instance().SetShow(false);
}

void ZQRedPacket::onLeagueGetRedPacketListAckM2C(const LeagueGetRedPacketListAckM2C& msg) {
  // Receiving the list counts as having seen it, which puts out the red point.
  _bShowMyRedPacketRP = false;
  listAllPackets.clear();
  for (const RedPacketBase& base : msg.list())
    merge(listAllPackets.emplace_back(RedPacket{base.index()}), base);
  _sort();
  uiredpacketmain::Instance().showAnswer();
}

void ZQRedPacket::onLeagueGetRedPacketInfoAckM2C(const LeagueGetRedPacketInfoAckM2C& msg) {
  if (!refused(msg.ret())) uiredpacketget::Instance().show(msg.info());
}

void ZQRedPacket::onSendRedPacketReqM2C(const SendRedPacketReqM2C& msg) {
  if (refused(msg.ret())) return;
  notify("redpacket_sendsuccess");
  for (RedPacket& packet : listAllPackets)
    if (packet.index == msg.index()) packet.state = ERedPackageState::ERedPackage_Open;
  // Own packets are ordered by state among themselves, so the new state can move this one.
  _sort();
  uiredpacketmain::Instance().refresh();
  if (uileaguemain::Instance().IsShow()) uileaguemain::Instance().refresh();
}

void ZQRedPacket::onLeagueGetSendRedPacketNtfM2C(const LeagueGetSendRedPacketNtfM2C& msg) {
  for (const RedPacketBase& packet : msg.redpacks()) {
    // Queued before the table is asked: a packet without a row loses its chat line but can still
    // be picked.
    _listReceiveShowPackets.push_back(packet.index());
    if (const auto* row = ZQCsvRedpacketManager::Instance().getDataByRedPacketID(packet.csvid()))
      announce(gameText("redpacket_notice", ZQChat::plainName(packet.ownername()), row->strDescription,
                        ZQLinkManager::createRedPacket(packet.index()).richtext));
  }
  uiredpacketbutton::Instance().show();
}

void ZQRedPacket::onPickupRedPacketAckM2C(const PickupRedPacketAckM2C& msg) {
  if (refused(msg.ret()) || !msg.has_info()) return;
  uiredpacketget::Instance().show(msg.info());
  const RedPacketBase base = msg.info().base();
  const auto at = std::ranges::find(listAllPackets, base.index(), &RedPacket::index);
  // Updates a packet that is already listed; one that isn't is shown but not added.
  if (at != listAllPackets.end()) merge(*at, base);
  uiredpacketmain::Instance().refresh();
}

void ZQRedPacket::onPickupRedPacketEndNtfM2C(const PickupRedPacketEndNtfM2C& msg) {
  announce(gameText("redpacket_notice_end", ZQChat::plainName(msg.redpckowner()), msg.numbers(),
                    msg.totallockgold(), ZQCommon::getTimeStr(msg.usetime()),
                    ZQChat::plainName(msg.bestname()), msg.getlockgold()));
}

}  // namespace zq
