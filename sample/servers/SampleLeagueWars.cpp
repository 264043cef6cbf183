// Both league wars, which always run and which the player's league always wins.
#include "common/Timer.h"
#include "league/ZQCsvLeaguewar.h"
#include "network/protocol.enums.h"
#include "protocol/war_protocol.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

constexpr int kFightMap = 2051, kSectionMap = 2052;
constexpr const char* kEnemy = "Iron Cranes";

// Holds what has to survive between requests: the advised section, the section last entered, and
// whether the current fight has been decided. The handlers only change maps; the fighting itself
// starts from onEnterMap().
class SampleLeagueWars final : public SampleFeature, public Singleton<SampleLeagueWars> {
  void serve() override {
    serveFight();
    serveSections();
  }

  void serveFight() {
    on([](const LeagueFightReqC2M&) {
      LeagueFightAckM2C ack;
      ack.set_enlistnum(11);
      ack.set_enliststate(LeagueFightEnlistState::LeagueFightEnlist_Now);
      ack.mutable_first().set_name("Salt Traders");
      ack.mutable_first().set_faction(EFactionID::EFaction_PlayerB);
      ack.mutable_first().set_win(FightResultState::FightResult_Draw);
      send(ack);
    });
    on([](const LeagueFightEnlistReqC2M&) {
      send(LeagueFightEnlistAckG2C());
      send(LeagueFightFlyToMapNtfG2C(), 2);
    });
    on([](const LeagueFightAllInReqC2M&) { send(LeagueFightAllInAckM2C()); });
    on([](const LeagueFightFlyToMapReqC2M&) { SampleWorld::Instance().changeMap(kFightMap); });
    on([](const LeagueFightExitReqC2G&) {
      SampleWorld::Instance().changeMap(SampleWorld::kTown);
      send(LeagueFightAwardNtfM2C());
    });
  }

  void serveSections() {
    on([this](const LeagueWarSetionInfoReqC2M&) {
      LeagueWarSetionInfoAckM2C ack;
      ack.set_state(ELeagueWarState::eLeagueWarState_Prepare);
      ack.set_section_id(_advice);
      ack.set_lefttime(600);
      send(ack);
    });
    on([this](const LeagueWarEditSetionReqC2M& req) {
      LeagueWarEditSetionAckM2C ack;
      // Stores the advice and echoes it in one step; the info request above reports it from then
      // on.
      ack.set_section_id(_advice = req.section_id());
      send(ack);
    });
    on([](const LeagueWarFightInfoReqC2M& req) {
      LeagueWarFightInfoAckM2C ack;
      ack.set_section_id(req.section_id());
      ack.set_first_name(kEnemy);
      send(ack);
    });
    on([this](const LeagueWarEnterReqC2M& req) {
      LeagueWarEnterAckM2C ack;
      // Has to be set before the map changes, because onEnterMap() picks the monster by it.
      ack.set_section_id(_section = req.section_id());
      send(ack);
      SampleWorld::Instance().changeMap(kSectionMap);
    });
  }

  void onEnterMap(int map) override {
    // Stopped on each map change, so a fight that was left early can't announce its victory
    // somewhere else.
    _fightTimer.stop();
    // Only leaving the fight map clears the flag. Entering it again straight away, as after a
    // reconnect, does not replay a decided fight, whereas a trip to town and back starts a new
    // one.
    if (map != kFightMap)
      _fightOver = false;
    else if (!_fightOver)
      playFight();
    const auto* section = ZQCsvLeaguewarManager::Instance().getDataByUIID(_section);
    // A section without a row gets no report. One with a row must name at least one monster, since
    // front() needs a list that isn't empty.
    if (map != kSectionMap || !section) return;
    LeagueWarDamageNtfG2C ntf;
    LeagueWarFightInfo boss = ntf.add_info();
    boss.set_monster_id(section->listIMonsterID.front());
    boss.set_name1(kEnemy);
    boss.set_damage1(Int64(800));
    send(ntf);
  }

  // The client is shown a clock of 1200 seconds, but the resources arrive after 4 and the victory
  // after 7.
  void playFight() {
    LeagueFightTimeNtfG2C start;
    start.set_sec_time(1200);
    start.set_enemy_name(kEnemy);
    start.set_enemy_faction(EFactionID::EFaction_PlayerB);
    send(start);
    LeagueFightResourceNtfG2C resources;
    resources.set_resourcea(150);
    send(resources, 4);
    _fightTimer.once(7, [this] { endFight(); });
  }

  // Returning before _fightOver is set is what keeps the fight open: the next entry to the map
  // finds it undecided and plays it from the start.
  void endFight() {
    // Who is away fights on when he is back.
    if (!HeadlessServer::Instance().isConnected()) return;
    _fightOver = true;
    LeagueFightEndNtfG2C end;
    end.set_win(FightResultState::FightResult_Win);
    // The first entry is spelled out as a pair to give the list its element type; the second is
    // converted to it.
    for (const auto& [name, score] : {std::pair<std::string, int>{"Rook", 20}, {role().name, 45}}) {
      LeagueFightPlayerInfo player = end.add_info();
      player.set_name(name);
      player.set_score(score);
    }
    send(end);
  }

  int _advice = 1, _section = 0;
  Timer _fightTimer;
  bool _fightOver = false;
};

// Nothing refers to this constant. Its initializer, run at program start, is what enters the
// feature.
const SampleFeature::Entry entry = SampleFeature::enter<SampleLeagueWars>("league wars");

}  // namespace
}  // namespace zq
