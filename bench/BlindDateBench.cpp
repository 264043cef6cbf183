// What the watch of a matched date adds to a frame.
#include "Crowd.h"
#include "activity/ZQActivityBlindDate.h"
#include "protocol/activity_protocol.h"

namespace zq {
namespace {

constexpr int kLane = 2100, kPartner = 10;

// Both stand in the area.
void BM_FrameOnADate(benchmark::State& state) {
  Crowd crowd;
  ZQSceneManager::Instance().changeMap(kLane);
  crowd.client.wait(3);
  ZQActorMain::Instance().syncPos({17, 2});
  ZQActor& partner = *ZQActorManager::Instance().addActor(kPartner, EActorType::Player);
  partner.setProfession(EProfessionID::EProfessionID_Swordman);
  partner.syncPos({18, 2});
  BlindDateStatusNtfG2C ntf;
  // Both runs have the same map, the same two players and the same partner and area in the
  // message. Only the status differs, so the difference between the two figures is what the watch
  // costs.
  ntf.set_status(state.range(0) ? EBlindDateStatus::EBlindDateStatus_Matched
                                : EBlindDateStatus::EBlindDateStatus_None);
  // Has to be the ID under which the actor was added above, or the message would speak of a player
  // who isn't in sight.
  ntf.set_partnerid(Int64(kPartner));
  ntf.set_areaid(1);
  ZQActivityBlindDate::Instance().onBlindDateStatusNtfG2C(ntf);
  crowd.run(state, [](int) {});
}
BENCHMARK(BM_FrameOnADate)
    ->ArgName("matched")
    ->Arg(0)
    ->Arg(1)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
