// Whole frames online, with 300 walking monsters of five buffs each and the main screen up, with seven buffs
// on its portrait, while the server reports 30 casts a frame. Twice the hits may add at most 2.5 times as
// much, and nothing is allocated but for the messages themselves.
#include "Crowd.h"
#include "actor/ZQActorHandler.h"
#include "ai/ZQBulletManager.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessServer.h"
#include "headless/HeadlessUI.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/skill_protocol.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {
namespace {

constexpr int kMonsters = 300, kFirstID = Crowd::kFirstID, kReplies = 30;
constexpr int kWolf = 301, kWhirlwind = 1030;
constexpr int kStatuses[] = {503, 504, 507, 509, 922};
constexpr int kOwnStatuses[] = {502, 503, 504, 507, 508, 509, 922};
constexpr int kEndless = 2000000000;  // HP and milliseconds: nobody dies and no buff ends

void addBuffs(const ZQActor& actor, std::span<const int> statuses) {
  StatusDataNtfG2C buffs;
  buffs.set_charid(Int64(actor.getID()));
  for (const int status : statuses) {
    StatusData data = buffs.add_statusdata();
    data.set_statusid(status);
    data.set_level(1);
    data.set_remaintime(kEndless);
  }
  ZQPlayerSkill::Instance().onStatusDataNtfG2C(buffs);
}

void addPack() {
  for (int i = 0; i < kMonsters; ++i) {
    ZQActor& monster = *ZQActorManager::Instance().addActor(kFirstID + i, EActorType::Monster);
    monster.setCsvID(kWolf);
    monster.syncPos({1.0 + i % 50, 1.0 + i / 50});
    monster.refreshProperty();
    monster.setMoveSpeed(100);
    monster.setHPMax(kEndless);
    monster.setHP(kEndless);
    addBuffs(monster, kStatuses);
  }
}

// One cast of each monster, on those that follow it.
std::vector<SkillReplyAckG2C> makeReplies(int hits, int actors = kMonsters) {
  std::vector<SkillReplyAckG2C> replies(hits > 0 ? actors : 0);
  for (int i = 0; i < std::ssize(replies); ++i) {
    replies[i].set_skillid(kWhirlwind);
    replies[i].set_attacker(Int64(kFirstID + i));
    for (int k = 1; k <= hits; ++k) {
      SkillHitData hit = replies[i].add_targetfighter();
      hit.set_targetid(Int64(kFirstID + (i + k * 31) % actors));
      hit.set_showflag(EShowFlagType::NormalHurt);
      hit.set_changehp(-5);
      hit.set_hp(kEndless - 5);
    }
  }
  return replies;
}

void BM_FrameWithReplies(benchmark::State& state) {
  Crowd crowd;
  ZQConfig::Instance().bIsOffline = false;
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  addPack();
  addBuffs(ZQActorMain::Instance(), kOwnStatuses);
  crowd.client.wait(2);

  const std::vector<SkillReplyAckG2C> replies = makeReplies(static_cast<int>(state.range(0)));
  const bool parse = state.range(1);
  std::vector<std::string> bytes;
  for (const SkillReplyAckG2C& reply : replies) bytes.push_back(*reply.serialize());
  crowd.run(state, [&](int frame) {
    for (int i = 0; i < kReplies && !replies.empty(); ++i) {
      const std::size_t which = (static_cast<std::size_t>(frame) * kReplies + i) % replies.size();
      parse ? ZQDrovNetwork::Instance().receive(SkillReplyAckG2C::kProtocol, bytes[which])
            : ZQPlayerSkill::Instance().onSkillReplyAckG2C(replies[which]);
    }
  });
  const auto icons = HeadlessUI::Instance().findVisible("uimainrole", "uilist_buff");
  state.counters["icons"] = icons ? icons->rowCount() : 0;
}
BENCHMARK(BM_FrameWithReplies)
    ->ArgNames({"hits", "parse"})
    ->Args({0, 0})
    ->ArgsProduct({{5, 10}, {0, 1}})
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

// The whole game at its busiest: players with buffs, 30 hits a frame, 50 bullets in flight, and the main
// screen with tracker, team and chat. With 300 it may cost one and a half times BM_FrameWithActors/300, with
// 1,000 four times as much as with 300.
void BM_BusyFrame(benchmark::State& state) {
  constexpr int kHits = 5, kCasts = 6, kBullets = 50, kSpit = 2, kBulletFrames = 25;
  const int actors = static_cast<int>(state.range(0));
  Crowd crowd({.level = 100});
  for (const char* line : {"task 13001", "teaminvite", "await uimessagebox", "tap uimessagebox button_ok",
                           "says Rook World Anybody in the marsh?", "map 2", "wait 5"})
    if (!crowd.client.run(line)) return state.SkipWithError(line);
  ZQActorHandler::Instance().onEnterSightNtfG2C(Crowd::players(actors, kEndless));
  crowd.client.wait(2);
  for (int i = 0; i < actors; ++i)
    addBuffs(*ZQActorManager::Instance().findActorByID(kFirstID + i), kStatuses);
  addBuffs(ZQActorMain::Instance(), kOwnStatuses);
  crowd.client.wait(2);

  const std::vector<SkillReplyAckG2C> replies = makeReplies(kHits, actors);
  BulletEnterViewNtfG2C shot;
  shot.set_csvid(kSpit);
  shot.set_posx(5);
  shot.set_posy(5);
  shot.set_targetx(1);
  shot.set_lefttime(2000);
  BulletExitViewNtfG2C gone;
  int bullets = 0;
  crowd.run(state, [&](int frame) {
    for (int i = 0; i < kCasts; ++i)
      ZQPlayerSkill::Instance().onSkillReplyAckG2C(
          replies[(static_cast<std::size_t>(frame) * kCasts + i) % replies.size()]);
    for (int i = 0; i < kBullets / kBulletFrames; ++i) {
      shot.set_id(++bullets);
      ZQBulletManager::Instance().onBulletEnterViewNtfG2C(shot);
      gone.set_id(bullets - kBullets);
      ZQBulletManager::Instance().onBulletExitViewNtfG2C(gone);
    }
  });
  state.counters["bullets"] = ZQBulletManager::Instance().getBulletCount();
  state.counters["online"] = HeadlessServer::Instance().isConnected();
  state.counters["tracker"] = uibase::find("uitaskarea")->IsShow();
}
// Five minutes of play: after ten without a touch the client is sent away.
BENCHMARK(BM_BusyFrame)
    ->Arg(300)
    ->Arg(1000)
    ->Iterations(9000)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
