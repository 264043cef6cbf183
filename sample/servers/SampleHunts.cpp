// The smaller adventures: the material dungeon's loops, multiple experience, a treasure map and a race.
#include <set>

#include "core/ZQConstants.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/arena_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/player_protocol.h"
#include "sample/servers/SampleDungeons.h"
#include "sample/servers/SampleServer.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Plays the server for the small adventures: the material dungeon's loops, a clock of multiple
// experience, treasure maps and a race. A loop can be fetched once loopwon has moved _loop past
// it, and its money is paid once. The experience clock isn't ticked: left works it out from the
// last setLeft, so adding an hour and freezing both go through that pair. Maps open their dungeon
// when the bag reports a stack of them gone, and the race is a fixed result.
class SampleHunts final : public SampleFeature, public Singleton<SampleHunts> {
 public:
  void serve() override {
    on([this](const ShowMMaterialReqC2G&) { sendLoops(); });
    on([this](const MaterialGetRewardReqC2G& req) { fetch(req.loop()); });
    on([this](const MultipleExpReqC2G&) {
      MultipleExpNtfG2C ntf;
      ntf.set_left(left());
      ntf.set_notused(_hours * kHour);
      ntf.set_frozen(frozenType());
      send(ntf);
    });
    on([this](const AddMultipleExpReqC2G&) {
      AddMultipleExpAckG2C ack;
      // Read before the hour is spent: with one hour in reserve the answer must still be success.
      ack.set_ret(_hours > 0 ? ESysErrorType::ESuccess : kRefused);
      // The new hour is added to what is left: 600 seconds become 4200.
      if (_hours > 0) --_hours, setLeft(left() + kHour);
      ack.set_left(left());
      ack.set_notused(_hours * kHour);
      send(ack);
    });
    on([this](const FrozenMultipleExpReqC2G&) {
      // The remainder is settled before the switch. Frozen 1000 seconds after 3600 were set, the
      // clock stores 2600; thawed 500 later, it goes on from 2600. Switched first, freezing would
      // bring back the 3600 and thawing would charge the frozen time.
      setLeft(left());
      _frozen = !_frozen;
      FrozenMultipleExpAckG2C ack;
      ack.set_left(left());
      ack.set_frozen(frozenType());
      send(ack);
    });
    on([](const PreUseItemReqC2G& req) {
      PreUseItemAckG2C ack;
      ack.set_guid(req.guid());
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("loops", "the server shows the material dungeon's loops", [this] { sendLoops(); });
    terminal.add("loopwon", "its challenger is beaten", [this] { return winLoop(); });
    terminal.add("grounds", "the server opens the hunting grounds",
                 [] { SampleDungeons::open(SampleDungeons::Hunting); });
    terminal.add("treasuremap", "you find one", [] { giveMap(); });
    terminal.add("parkour", "a race ends", [] { endRace(); });
  }

  // A map that is used up has been dug for.
  void onBagChange(const std::vector<ItemData>& stacks, int) override {
    // A stack that goes from 2 maps to 1 opens nothing. The reason isn't looked at, so any way of
    // losing the last map of a stack counts as digging.
    for (const ItemData& stack : stacks)
      if (stack.itemid() == kTreasureMap && stack.itemnum() == 0)
        SampleDungeons::open(SampleDungeons::Treasure, 2, kSword);
  }

 private:
  static constexpr int kLoops = 6, kLoopMoney = 300, kHour = 3600, kRefused = 1;
  static constexpr int kTreasureMap = 14001, kSword = 10002, kBram = 101, kFox = 1;

  void sendLoops() const {
    MaterialInfoNtfG2C ntf;
    for (int loop = 1; loop <= kLoops; ++loop) {
      ArenaTeamData team = ntf.add_teamdata();
      ArenaPlayerInfo player = team.mutable_playerdata().mutable_playerinfo();
      // Odd loops get Rook and a pet, even ones Linnet and none. The numbers follow the loop: loop
      // 3 has level 23, profession 4 and 3 stars.
      player.set_name(loop % 2 ? "Rook" : "Linnet");
      player.set_level(20 + loop);
      player.set_profession(1 + loop % 4);
      ArenaPartnerData partner = team.add_partnerlist();
      partner.set_partnerid(kBram);
      partner.set_starnum(loop);
      if (loop % 2) team.mutable_petdata().set_petid(kFox);
      team.set_isfetched(_fetched.contains(loop));
    }
    ntf.set_currentloop(_loop);
    ntf.set_gainmoney(Int64(kLoopMoney * std::ssize(_fetched)));
    send(ntf);
  }

  void fetch(int loop) {
    // The loop must be beaten already, and only then is it marked as fetched: at _loop 3, loops 1
    // and 2 can be fetched, each once.
    const bool due = loop < _loop && _fetched.insert(loop).second;
    if (due) role().give(ZQConstants::MoneyItemID, kLoopMoney);
    MaterialGetRewardAckG2C ack;
    ack.set_result(due ? ESysErrorType::ESuccess : kRefused);
    ack.set_loop(loop);
    // Counted after the insert, so it includes this reward: the second fetch shows 600.
    ack.set_gainmoney(Int64(kLoopMoney * std::ssize(_fetched)));
    send(ack);
  }

  bool winLoop() {
    if (ZQSceneManager::Instance().getMapID() != ZQConstants::SpecialFbMapID)
      return refuse("the player isn't there");
    EctypeEndNtfG2C ntf = SampleDungeons::endNotice(true);
    FighterStatistics rival = ntf.add_playerstatisticslist(), pet = ntf.add_petstatisticslist();
    rival.set_name("Rook");
    rival.set_profession(2);
    rival.set_damage(Int64(800));
    pet.set_id(kFox);
    // The pet is tied to its master by the role's id as text, not by its name.
    pet.set_mastername(std::to_string(role().id));
    pet.set_damage(Int64(300));
    send(ntf);
    ++_loop;
    return true;
  }

  int left() const {
    // Whole seconds only, so 1.9 seconds count as 1; long after the end it stays at 0.
    return std::max(0, _left - (_frozen ? 0 : static_cast<int>(SampleServer::Instance().now() - _since)));
  }
  void setLeft(int seconds) { _left = seconds, _since = SampleServer::Instance().now(); }
  int frozenType() const {
    return _frozen ? MultipleExpFrozenType::MultipleExp_Frozen : MultipleExpFrozenType::MultipleExp_Use;
  }

  static void giveMap() {
    role().give(kTreasureMap, 1);
    TreasureMapDataNtfG2C data;
    TreasureMapInfo map = data.add_treasureinfo();
    map.set_treasureid(kTreasureMap);
    map.set_treasurevalue(2);
    send(data);
    OpenTreasureMapUsePanelNtfG2C offer;
    offer.set_treasureid(kTreasureMap);
    send(offer);
  }

  static void endRace() {
    ParkourResultNtfG2C ntf;
    ntf.set_myrank(2);
    ntf.set_mytime(75.6);
    // The first entry fixes the type of the other two. It is the role's own, so its rank and time
    // must agree with those set above.
    for (const auto& [rank, name, time] :
         {std::tuple(2, role().name, 75.6), {3, "Rook", 91}, {1, "Linnet", 68}}) {
      ParkourRankData runner = ntf.add_result();
      runner.set_rank(rank);
      runner.set_playername(name);
      runner.set_time(time);
    }
    send(ntf);
  }

  int _loop = 1;
  std::set<int> _fetched;
  int _hours = 2, _left = 0;
  double _since = 0;
  bool _frozen = false;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleHunts>("hunt");

}  // namespace
}  // namespace zq
