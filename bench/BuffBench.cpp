// Whole frames with 300 walking monsters. Five buffs on each may at most double the frame, twice the targets
// of a cast may add at most 2.5 times as much, and nothing is allocated.
#include "Crowd.h"
#include "core/ZQConfig.h"
#include "skill/ActorBuff.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCsvStatus.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

constexpr int kMonsters = 300;
constexpr int kWolf = 301, kWhirlwind = 1030;
constexpr int kStatuses[] = {503, 504, 507, 509, 922};
constexpr int kSlow = 503;
constexpr int kEndless = 2000000000;  // HP and milliseconds: nobody dies and no buff ends

struct Pack : Crowd {
  Pack(bool single, int buffs) {
    ZQConfig::Instance().bIsOffline = single;
    ZQActorManager& actors = ZQActorManager::Instance();
    ZQActorMain& main = ZQActorMain::Instance();
    main.initAttrs();
    main.syncPos({25, 2});
    for (const int status : kStatuses)
      const_cast<ZQCsvStatus*>(ZQCsvStatusManager::Instance().getDataByStatusID(status))->iInterTime =
          kEndless;
    for (int i = 0; i < kMonsters; ++i) {
      ZQActor& monster = *actors.addActor(kFirstID + i, EActorType::Monster);
      monster.setCsvID(kWolf);
      monster.syncPos({1.0 + i % 50, 1.0 + i / 50});
      monster.refreshProperty();
      monster.setMoveSpeed(100);
      monster.setHPMax(kEndless);
      monster.setHP(kEndless);
      for (const int status : std::span(kStatuses).first(buffs)) {
        ActorBuffData& buff = *monster.getActorBuff().addBuff(status, 1, &main, single);
        buff.setDuration(kEndless);
        buff.start();
      }
    }
    main.setSelectActorID(kFirstID);
    client.wait(2);
  }
};

void BM_FrameWithBuffs(benchmark::State& state) {
  Pack pack(state.range(0), static_cast<int>(state.range(1)));
  pack.run(state, [](int) {});
}
BENCHMARK(BM_FrameWithBuffs)
    ->ArgNames({"single", "buffs"})
    ->ArgsProduct({{0, 1}, {0, 5}})
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

// The player casts an area skill that slows, offline and in every frame; with 0 targets nothing is cast.
void BM_FrameWithAreaCast(benchmark::State& state) {
  Pack pack(true, 5);
  auto& row = const_cast<ZQCsvSkill&>(*ZQCsvSkillManager::Instance().getDataBySkillID(kWhirlwind));
  row.iMPUse = row.iCD = 0;
  row.bTurnFace = false;
  row.iTargetBuffID = kSlow;
  row.iTargetBuffRandRate = 100;
  // One blow at all of them first: a monster's list of enemies is made once, like a pool.
  row.listFAOERange = {100};
  row.iAOETargetNum = kMonsters;
  ZQSkillManager::Instance().doSkill(1, kWhirlwind, 1);
  row.listFAOERange = {10};
  row.iAOETargetNum = static_cast<int>(state.range(0));

  const FormulaSkill::Formula& real = *FormulaSkill::find("skillFormula_Longjuanliefengjian");
  std::int64_t hits = 0, casts = 0;
  const FormulaSkill::Formula counted = [&](auto&&... arguments) {
    ++hits;
    real(arguments...);
  };
  ZQSkillManager::Instance().setFormula(row.iFormula, &counted);
  pack.run(state, [&](int) {
    if (row.iAOETargetNum > 0) casts += ZQSkillManager::Instance().doSkill(1, kWhirlwind, 1);
  });
  state.counters["hits"] = casts > 0 ? static_cast<double>(hits) / casts : 0;
}
BENCHMARK(BM_FrameWithAreaCast)
    ->ArgName("targets")
    ->Arg(0)
    ->Arg(20)
    ->Arg(40)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
