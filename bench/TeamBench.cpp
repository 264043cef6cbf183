// What a team adds to the busy frame.
#include "Crowd.h"
#include "core/ZQConfig.h"
#include "team/ZQTeam.h"
#include "team/uiteam.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kActors = 300, kWolf = 301, kFirstMate = 10, kMates = 3;

// 300 actors walk, and the three other players among them are hurt in every frame. In a team they are its
// members, and its window is open.
void BM_FrameInTeam(benchmark::State& state) {
  Crowd crowd;
  ZQConfig::Instance().bIsOffline = false;
  ZQActorManager& actors = ZQActorManager::Instance();
  TeamInfoSyncG2C sync;
  sync.set_teamid(7);
  sync.set_headerid(Int64(ZQActorMain::Instance().getID()));
  const auto enlist = [&](const ZQActor& actor) {
    TeamMemberData member = sync.add_members();
    member.set_playerid(Int64(actor.getID()));
    member.set_name("A name too long for a short string");
    member.set_profession(EProfessionID::EProfessionID_Swordman);
  };
  enlist(ZQActorMain::Instance());
  for (int i = 0; i < kActors; ++i) {
    const bool mate = i < kMates;
    ZQActor& actor = *actors.addActor(kFirstMate + i, mate ? EActorType::Player : EActorType::Monster);
    mate ? actor.setProfession(EProfessionID::EProfessionID_Swordman) : actor.setCsvID(kWolf);
    actor.syncPos({1.0 + i % 50, 1.0 + i / 50});
    actor.refreshProperty();
    actor.setMoveSpeed(100);
    actor.setHPMax(1000);
    if (mate) enlist(actor);
  }
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  if (state.range(0)) {
    ZQTeam::Instance().onTeamInfoSyncG2C(sync);
    ZQTeam::Instance().show();
  }
  crowd.run(state, [&](int frame) {
    for (int i = 0; i < kMates; ++i) actors.findActorByID(kFirstMate + i)->setHP(500 + frame % 500);
  });
  state.counters["window"] = uiteam::Instance().IsShow();
}
BENCHMARK(BM_FrameInTeam)->ArgName("team")->Arg(0)->Arg(1)->UseManualTime()->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
