// A frame of a client-run fight against 30 threats, without partners and with three, stays well below 0.25
// ms. Finding their places allocates nothing ("forPlaces"); "allocations" are the pings' and the badge
// cycle's. Rebuilding the hub's list costs by the roster, not by the size of the star table.
#include <benchmark/benchmark.h>

#include <chrono>

#include "Bench.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "common/Format.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnermylist.h"
#include "sample/servers/SampleGame.h"
#include "sample/servers/SamplePartners.h"
#include "support/GameTables.h"

namespace zq {
namespace {

constexpr int kFirstPartner = 101, kWolf = 312, kThreats = 30, kRoster = 100;
constexpr int kHP = 2000000000;  // nobody dies
constexpr int kWarmFrames = 1800;

void toughen(ZQActor& actor) {
  actor.setHPMax(kHP);
  actor.setHP(kHP);
}

void PartnersFightFrame(benchmark::State& state) {
  BenchClient client;
  SampleGame::Instance().addLines(client);
  const char* team = state.range(0) > 0 ? "partnerteam 101 102 103" : "wait 0";
  for (const char* line : {"login 40", "partner 101 40 4", team, "map 3", "wait 5"})
    if (!client.run(line)) return state.SkipWithError(line);
  ZQPartnerManager& partners = ZQPartnerManager::Instance();
  if (std::ssize(partners.getOfflinePartner()) != state.range(0))
    return state.SkipWithError("the partners haven't come along");

  ZQActorMain& main = ZQActorMain::Instance();
  main.syncPos({20, 16});
  main.setFixedAttr(ECharAttr::CharAttr_MaxHP, kHP);
  main.setHP(kHP);
  partners.transportPartner();
  for (const std::int64_t id : partners.getOfflinePartner())
    toughen(*ZQActorManager::Instance().findActorByID(id));
  for (int i = 0; i < kThreats; ++i) {
    const ZQVector2 pos =
        main.getPos() + ZQVector2{3.0 + i % 5, 0}.rotate(2 * ZQConstants::Pi * i / kThreats);
    ZQActor& wolf = *ZQEctypeManager::Instance().addLevelMonster(kWolf, 1, 0, pos.fX, pos.fY);
    toughen(wolf);
    wolf.getActorAI()->addAggro(main, 10);
  }
  client.wait(kWarmFrames * kFrame);

  double time = ZQGameClient::Instance().getTime();
  std::int64_t allocated = 0, forPlaces = 0;
  for (auto _ : state) {
    HeadlessHost::Instance().tick(kFrame);
    const std::int64_t before = allocations;
    const auto start = std::chrono::steady_clock::now();
    ZQGameClient::Instance().update(time += kFrame);
    // As if each asked for its place in every frame.
    const std::int64_t updated = allocations;
    for (const std::int64_t id : partners.getOfflinePartner())
      benchmark::DoNotOptimize(partners.getFormatPos(id));
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    allocated += updated - before;
    forPlaces += allocations - updated;
  }
  state.counters["allocations"] = static_cast<double>(allocated);
  state.counters["forPlaces"] = static_cast<double>(forPlaces);
  const ZQActor* target = partners.getThreatTarget();
  state.counters["damage"] = target ? kHP - target->getHP() : 0;
}
BENCHMARK(PartnersFightFrame)
    ->Arg(0)
    ->Arg(3)
    ->Iterations(1800)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

std::string gameWithStars(int stars) {
  std::string partners =
      "iPartnerID,strPartnerName,iPartnerType,iPartnerProfession,iStar,iIntelligence,iPartnerElement\n";
  std::string rows = "iStarLevel,iProfessional,iAddStarCost,iQuality\n";
  for (int id = kFirstPartner; id < kFirstPartner + kRoster; ++id) {
    partners += formatText("%d,Partner %d,1,%d,1,1,1\n", id, id, id % 4 + 1);
    for (int star = 1; star <= stars; ++star) rows += formatText("%d,%d,10,2\n", star, id);
  }
  for (int profession = 1; profession <= 4; ++profession)
    for (int star = 1; star <= stars; ++star) rows += formatText("%d,%d,0,2\n", star, profession);
  return packTablesOverSample("partner-bench",
                              {{"partner/partner", partners}, {"partner/partnerstar", rows}});
}

// The argument is the number of stars that each of the hundred can reach.
void PartnerListRebuild(benchmark::State& state) {
  BenchClient client(gameWithStars(static_cast<int>(state.range(0))));
  SampleGame::Instance().logIn(client, {.level = 60});
  SamplePartners& server = SamplePartners::Instance();
  for (int i = 0; i < kRoster; ++i) server.add(kFirstPartner + i, 1 + i * 7 % 60, 1 + i % 5);
  server.battle = {kFirstPartner, kFirstPartner + 50, kFirstPartner + 99};
  server.sendRoster();
  uipartnermain::Instance().show();
  client.wait(1);
  uipartnermylist& list = uipartnermylist::Instance();
  for (auto _ : state) list.refreshList();
  state.counters["owned"] = static_cast<double>(list.listPartnerExisted.size());
}
BENCHMARK(PartnerListRebuild)->Arg(5)->Arg(50)->Iterations(2000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
