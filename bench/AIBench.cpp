// A whole frame of a client-run dungeon: monsters that all fight, four partners, twice as many bullets as
// monsters and a hundred burning cells. With 100 monsters it must stay below 0.5 ms, with 200 below 2.5 times
// that, and "allocations" at 0.
#include <benchmark/benchmark.h>

#include <chrono>

#include "Bench.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPartner.h"
#include "ai/ZQBulletManager.h"
#include "core/Random.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessBullets.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "skill/ZQCsvSkill.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr int kDen = 3, kWolf = 312, kToad = 313;
constexpr int kSpit = 20011, kSpitBullet = 2, kLastBreath = 20099;
// The value fits a 32-bit int, whose limit is 2,147,483,647; one more digit would overflow it.
constexpr int kHP = 2000000000;  // nobody dies
// At kFrame, a thirtieth of a second, these frames are 120 seconds of game time. They run before
// the counting starts, so lists and pools that grow to their working size don't show up in
// "allocations".
constexpr int kWarmFrames = 3600;
constexpr ZQVector2 kMiddle{20, 16};

// Sets up the fight in its constructor and then advances it in two halves, so that a caller can
// measure updateLogic() without the host's tickHost(). Each frame needs both, the host first.
class Brawl {
 public:
  explicit Brawl(int monsters) {
    _client.wait(4);
    ZQActorManager::Instance().createActorMain(1);
    ZQSceneManager::Instance().changeMap(kDen);
    _client.wait(5);
    // Read after the waits, because updateLogic() goes on from this moment: the client's update
    // takes an absolute time, not a step.
    _time = ZQGameClient::Instance().getTime();

    ZQActorMain& main = ZQActorMain::Instance();
    main.syncPos(kMiddle);
    main.setFixedAttr(ECharAttr::CharAttr_MaxHP, kHP);
    main.setHP(kHP);
    for (int id = 101; id <= 104; ++id) {
      ZQActor& partner = *ZQPartnerManager::Instance().addOfflinePartner(id);
      toughen(partner);
      // Without a roster's attributes it would strike once in 100 seconds.
      partner.setAttr(ECharAttr::CharAttr_AttackSpeed, 100);
    }
    for (int i = 0; i < monsters; ++i) {
      // Spreads the monsters around the player by angle, at nine distances from 3 to 11. Of 100
      // monsters, number 10 stands at distance 3 + 10 % 9 = 4, turned by a tenth of a circle.
      const ZQVector2 pos = kMiddle + ZQVector2{3.0 + i % 9, 0}.rotate(2 * ZQConstants::Pi * i / monsters);
      ZQActor& monster =
          *ZQEctypeManager::Instance().addLevelMonster(i % 2 ? kWolf : kToad, 1, 0, pos.fX, pos.fY);
      toughen(monster);
      monster.getActorAI()->addAggro(main, 10);
      // The list holds plain pointers and owns nothing. They stay usable because the huge HP keeps
      // the monsters from dying during the run.
      _monsters.push_back(&monster);
    }
  }

  void tickHost() { HeadlessHost::Instance().tick(kFrame); }

  // The bullets and cells that have ended are replaced.
  void updateLogic() {
    ZQBulletManager& bullets = ZQBulletManager::Instance();
    const ZQCsvSkillManager& skills = ZQCsvSkillManager::Instance();
    const auto& flying = HeadlessBullets::Instance().all;
    // Tops the bullets up to two for each monster, 200 for 100 monsters. `flying` is a reference
    // to the host's own list, so its size grows with each bullet added; with a copy the loop would
    // never end.
    while (flying.size() < 2 * _monsters.size())
      bullets.addBullet(kSpitBullet, 1, anyMonster(), nullptr, *skills.getDataBySkillID(kSpit), &anyMonster(),
                        {});
    // The manager's count includes the burning cells, which the host's list of bullets lacks.
    // Equal numbers therefore mean that no cell is left and a new set is due; 300 against 200
    // means that 100 still burn.
    if (bullets.getBulletCount() == std::ssize(flying)) {
      const ZQCsvSkill& breath = *skills.getDataBySkillID(kLastBreath);
      bullets.addGridList(breath.iGridListID, 1, ZQActorMain::Instance(), nullptr, breath, nullptr, {});
    }
    // Time moves on by exactly one frame however long the real one took, so the fight doesn't
    // depend on the machine's speed.
    ZQGameClient::Instance().update(_time += kFrame);
  }

  double fighting() const {
    return static_cast<double>(
        std::ranges::count(_monsters, EAIStateType::DoSkill,
                           [](const ZQActor* monster) { return monster->getActorAI()->getAIState(); }));
  }

 private:
  // The maximum goes up first, so the HP set next is never above it.
  static void toughen(ZQActor& actor) {
    actor.setHPMax(kHP);
    actor.setHP(kHP);
  }
  // Needs at least one monster. The upper bound is the last index, 99 for 100 monsters.
  ZQActor& anyMonster() { return *_monsters[randomInt(0, static_cast<int>(_monsters.size()) - 1)]; }

  BenchClient _client;
  std::vector<ZQActor*> _monsters;
  double _time = 0;
};

void BM_ClientRunFight(benchmark::State& state) {
  Brawl brawl(static_cast<int>(state.range(0)));
  for (int frame = 0; frame < kWarmFrames; ++frame) {
    brawl.tickHost();
    brawl.updateLogic();
  }
  std::int64_t allocated = 0;
  for (auto _ : state) {
    brawl.tickHost();
    const std::int64_t before = allocations;
    const auto start = std::chrono::steady_clock::now();
    brawl.updateLogic();
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    // A sum over all measured frames, not an average, so even a single allocation in 1800 frames
    // shows.
    allocated += allocations - before;
  }
  state.counters["allocations"] = static_cast<double>(allocated);
  state.counters["fighting"] = brawl.fighting();
  state.counters["bullets"] = ZQBulletManager::Instance().getBulletCount();
}
// The fixed count makes both sizes cover the same 60 seconds of game time after the warm-up.
BENCHMARK(BM_ClientRunFight)
    ->Arg(100)
    ->Arg(200)
    ->Iterations(1800)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
