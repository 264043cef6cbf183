// Red packets in the sample game: the role has one to give out, Linnet gives out others, and shares are
// equal.
#include "core/ZQConstants.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "relation/ZQCsvRedpacket.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

// The states are used as bits: a packet that has been picked up carries both.
constexpr int kOpen = ERedPackageState::ERedPackage_Open, kPicked = ERedPackageState::ERedPackage_HadPickUp;

// Keeps the packets of the session and moves each through its states: add creates it, giveOut
// opens it and announces it, pick pays the role's share and marks it as picked up. A packet is
// known to the client by its index, which is its place in _packets plus one.
class SampleRedPacket final : public SampleFeature, public Singleton<SampleRedPacket> {
 public:
  void serve() override {
    on([this](const LeagueGetRedPacketListReqC2M&) {
      LeagueGetRedPacketListAckM2C ack;
      for (const RedPacketInfo& packet : _packets) ack.add_list(packet.base());
      send(ack);
    });
    on([this](const SendRedPacketReqC2M& req) {
      const RedPacketInfo packet = find(req.index());
      const bool waits = packet && packet.base().state() == ERedPackageState::ERedPackage_Init;
      SendRedPacketReqM2C ack;
      ack.set_ret(waits ? ESysErrorType::ESuccess : SampleItems::kRefused);
      ack.set_index(req.index());
      send(ack);
      // Comes after the answer, so the client hears that its request was accepted before the
      // packet is announced as open.
      if (waits) giveOut(packet);
    });
    on([this](const PickupRedPacketReqC2M& req) {
      const RedPacketInfo packet = find(req.index());
      PickupRedPacketAckM2C ack;
      // Equality, not a bit test: once picked up, the state holds both bits, so a second request
      // pays nothing but still gets the packet's info below.
      if (packet.base().state() == kOpen) pick(packet);
      if (packet.base().state() & kPicked)
        ack.set_info(packet);
      else
        ack.set_ret(SampleItems::kRefused);
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("redpacket", "Linnet gives out a red packet",
                 [this] { giveOut(add(2, SampleWorld::kLinnet, "Linnet")); });
  }

  void onEnterWorld() override {
    // Only into an empty list, so entering the world again doesn't hand the role another packet.
    if (_packets.empty()) add(1, role().id, role().name);
  }

 private:
  RedPacketInfo find(int index) const {
    return index >= 1 && index <= std::ssize(_packets) ? _packets[index - 1] : noRecord;
  }

  RedPacketInfo add(int kind, std::int64_t owner, const std::string& name) {
    const ZQCsvRedpacket* row = ZQCsvRedpacketManager::Instance().getDataByRedPacketID(kind);
    RedPacketInfo packet = _packets.emplace_back();
    RedPacketBase base = packet.mutable_base();
    base.set_index(static_cast<int>(_packets.size()));
    base.set_csvid(kind);
    base.set_ownerid(Int64(owner));
    base.set_ownername(name);
    // The fallback of 1 also keeps pick from dividing by zero when the table has no such row.
    packet.set_leftnum(row ? row->iNum : 1);
    packet.set_leftcash(row ? row->iLockMoneyInclude : 1);
    return packet;
  }

  static void giveOut(RedPacketInfo packet) {
    packet.mutable_base().set_state(kOpen);
    LeagueGetSendRedPacketNtfM2C ntf;
    ntf.add_redpacks(packet.base());
    send(ntf);
  }

  static void pick(RedPacketInfo packet) {
    // Whole numbers only: 100 cash among 3 gives a share of 33 and leaves 67 for 2.
    const int share = packet.leftcash() / packet.leftnum();
    packet.set_leftcash(packet.leftcash() - share);
    packet.set_leftnum(packet.leftnum() - 1);
    packet.mutable_base().set_state(kOpen | kPicked);
    RedPacketRecord record = packet.add_record();
    record.set_playername(role().name);
    record.set_cash(share);
    role().give(ZQConstants::LockGoldItemID, share);
  }

  std::vector<RedPacketInfo> _packets;  // by index, from 1
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleRedPacket>("redpacket");

}  // namespace
}  // namespace zq
