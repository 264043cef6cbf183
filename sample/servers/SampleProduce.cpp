/*
 * Lets the role raise living skills for money and souls, and turn energy into items. A client's
 * request ends in raise or produce, which check everything, then spend, and return whether it
 * worked; the answer is sent after that. In this file energy and souls change only through
 * changeEnergy and changeSouls, which also send the new total, so the notice of a cost goes out
 * before the answer.
 */
#include "sample/servers/SampleProduce.h"

#include "core/ZQConstants.h"
#include "item/ZQCsvLivingLevelup.h"
#include "item/ZQCsvOutputBase.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/livingskill_protocol.h"
#include "sample/servers/SampleItems.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleProduce>("produce");

constexpr int kMost = 1'000'000;
int codeOf(bool done) { return done ? ELivingSkillResult::eLivingSkill_Success : 1; }

}  // namespace

void SampleProduce::serve() {
  on([this](const LivingSkillInfoReqC2G&) {
    LivingSkillInfoAckG2C ack;
    ack.set_activityvalue(energy);
    for (const auto& [id, level] : levels) {
      LivingSkillData skill = ack.add_livingskilllist();
      skill.set_livingskillid(id);
      skill.set_livingskilllevel(level);
    }
    send(ack);
  });
  on([this](const LevelUpLivingSkillReqC2G& req) {
    LevelUpLivingSkillAckG2C ack;
    ack.set_result(codeOf(raise(req.livingskillid())));
    ack.set_livingskillid(req.livingskillid());
    // Read after raise, so a success shows the new level and a refusal the old one, 0 for a skill
    // never raised.
    ack.set_level(levels[req.livingskillid()]);
    send(ack);
  });
  on([this](const DoLivingSkillReqC2G& req) {
    DoLivingSkillAckG2C ack;
    ack.set_result(codeOf(produce(req.outputid())));
    send(ack);
  });
}

void SampleProduce::addLines(Terminal& terminal) {
  terminal.add("energy AMOUNT", "the role's activity energy; its souls come with give 17",
               [this](int amount) {
                 if (amount < 0) return refuse("that is no amount");
                 // changeEnergy takes a difference: from 30, a wanted 100 is a change of 70.
                 changeEnergy(amount - energy);
                 return true;
               });
}

void SampleProduce::onEnterWorld() {
  // A change of 0 alters nothing, but sends the client the totals it starts with.
  changeEnergy(0);
  changeSouls(0);
}

bool SampleProduce::onGive(int item, std::int64_t count, int) {
  if (item != ZQConstants::SoulValueItemID) return false;
  // Cut to what still fits under kMost, before the cast to int: at 999,990 souls a gift of 50 adds
  // 10.
  changeSouls(static_cast<int>(std::min<std::int64_t>(count, kMost - souls)));
  return true;
}

bool SampleProduce::raise(int skill) {
  const auto* step =
      ZQCsvLivingLevelupManager::Instance().getDataBySkillID_SkillLevel(skill, levels[skill] + 1);
  // pay stands last, so no money is asked for when there is no next step or the souls are too few.
  if (!step || souls < step->iContriCost ||
      !role().pay({{ZQConstants::MoneyItemID, Int64(step->n64MoneyCost).value()}}))
    return false;
  changeSouls(-step->iContriCost);
  ++levels[skill];
  return true;
}

bool SampleProduce::produce(int id) {
  const ZQCsvOutputBase* output = ZQCsvOutputBaseManager::Instance().getDataByOutputID(id);
  if (!output || levels[output->iSkillID] < output->iUnlockLevel || energy < output->iNeedVital ||
      !SampleItems::Instance().hasRoomFor(output->iOutputItemID))
    return false;
  changeEnergy(-output->iNeedVital);
  role().give(output->iOutputItemID, 1);
  return true;
}

void SampleProduce::changeEnergy(int change) {
  RefreshActivityEnergyAckG2C ack;
  ack.set_activityvalue(energy += change);
  ack.set_offset(change);
  send(ack);
}

void SampleProduce::changeSouls(int change) {
  VirtualCoinNtfG2C ntf;
  VirtualCoinData coin = ntf.add_vals();
  coin.set_index(eVirtualItemType::eVirtualItem_VirtualCoinSoul);
  coin.set_value(souls += change);
  send(ntf);
}

}  // namespace zq
