// Whole frames online, with 300 walking monsters of five buffs each and the main screen up, with seven buffs
// on its portrait, while the server reports 30 casts a frame. Twice the hits may add at most 2.5 times as
// much, and nothing is allocated but for the messages themselves.
#include "Crowd.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessUI.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/skill_protocol.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace {

constexpr int kMonsters = 300, kFirstID = 100, kReplies = 30;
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
std::vector<SkillReplyAckG2C> makeReplies(int hits) {
  std::vector<SkillReplyAckG2C> replies(hits > 0 ? kMonsters : 0);
  for (int i = 0; i < std::ssize(replies); ++i) {
    replies[i].set_skillid(kWhirlwind);
    replies[i].set_attacker(Int64(kFirstID + i));
    for (int k = 1; k <= hits; ++k) {
      SkillHitData hit = replies[i].add_targetfighter();
      hit.set_targetid(Int64(kFirstID + (i + k * 31) % kMonsters));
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

}  // namespace
