// A large league whose members come and go while its window is open.
#include "Crowd.h"
#include "league/ZQLeague.h"
#include "league/uileaguemain.h"
#include "protocol/league_protocol.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kMembers = 200, kNotices = 100;

// Each notice moves a member in a list that is sorted by who can transmit.
void BM_LeagueMemberNotices(benchmark::State& state) {
  Crowd crowd;
  ZQActorMain::Instance().setLevel(50);
  ZQActorMain::Instance().setFactionID(EFactionID::EFaction_PlayerA);
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  ZQLeague& league = ZQLeague::Instance();
  LeagueMemberAckG2C ack;
  for (int id = 1; id <= kMembers; ++id) {
    LeagueMemberData member = ack.add_members();
    member.set_playerid(Int64(id));
    member.set_name("A name too long for a short string");
    member.set_level(20 + id % 60);
    member.set_offertotal(id * 37 % 1000);
    member.set_online(1);
  }
  league.onLeagueMemberAckG2C(ack);
  uileaguemain::Instance().show(uileaguemain::Member);
  if (!crowd.client.run("tap uileaguemain button_order_transmit"))
    return state.SkipWithError("no member page");

  std::vector<LeagueMemberChangeNtfG2C> notices(kNotices);
  for (int i = 0; i < kNotices; ++i) {
    LeagueMemberData change = notices[i].add_changemembers();
    change.set_playerid(Int64(2 + i / 2 * 3));
    change.set_online(i % 2);
  }
  for (auto _ : state)
    for (const LeagueMemberChangeNtfG2C& notice : notices) league.onLeagueMemberChangeNtfG2C(notice);
  state.counters["can transmit"] = static_cast<double>(std::ranges::count_if(
      league.listLeagueMembers, [&](const league::Member& member) { return league.canTransmit(member); }));
}
BENCHMARK(BM_LeagueMemberNotices)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace zq
