/*
 * Keeps the levels of the living skills and carries requests and answers between the produce
 * screen and the server. The first answer fills the map and sets a flag; from then until reset()
 * the screen opens from what is kept. A level gained later changes its own entry. The energy
 * itself lives in ZQActivity, where the list's answer writes it and the reminder reads it.
 */
#include "item/ZQProduce.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "item/uiproduce.h"
#include "login/ZQUserConfig.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/livingskill_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

void tellRefusal(int result) { notifyResult("ELivingSkillResult", result); }

}  // namespace

// Lowering the flag makes the next opening ask the server again, so one role never sees the levels
// of another.
void ZQProduce::reset() {
  _dicLivingSkill.clear();
  _bHasReqLivingSkillInfo = false;
  addRPCondition();
}

// 0 for a skill the server hasn't listed, and for all of them before the first answer.
int ZQProduce::getLivingSkillLevel(int skill) const {
  const auto at = _dicLivingSkill.find(skill);
  return at == _dicLivingSkill.end() ? 0 : at->second;
}

int ZQProduce::getCurrency() const {
  return ZQActorMain::Instance().getVirtualCoin(eVirtualItemType::eVirtualItem_VirtualCoinSoul);
}

// Reaching the threshold is enough: with 100 configured, 100 shows the reminder and 99 doesn't.
bool ZQProduce::_isShowRedPoint() {
  return ZQActivity::Instance().nActivityEnergy >= ZQConfig::Instance().nProduceRP;
}

// With the setting off this adds nothing, but it doesn't take away a condition already there; that
// needs removeRPCondition.
void ZQProduce::addRPCondition() {
  if (!ZQUserConfig::Instance().getCheckProduce()) return;
  ZQRPManager::Instance().updateCondition(
      RPSystem::Produce, 0, {.check = [](const RPCondition&, bool) { return _isShowRedPoint(); }});
}

void ZQProduce::removeRPCondition() { ZQRPManager::Instance().removeConditions(RPSystem::Produce); }
bool ZQProduce::getRedPoint() { return ZQRPManager::Instance().checkRP(RPSystem::Produce, true); }

void ZQProduce::reqLivingSkillInfo() {
  if (_bHasReqLivingSkillInfo) return uiproduce::Instance().showOrRedraw();
  send(LivingSkillInfoReqC2G());
}

void ZQProduce::onLivingSkillInfoAckG2C(const LivingSkillInfoAckG2C& msg) {
  ZQActivity::Instance().nActivityEnergy = msg.activityvalue();
  // The message holds the full list, so skills missing from it must not linger.
  _dicLivingSkill.clear();
  for (const auto& skill : msg.livingskilllist())
    _dicLivingSkill[skill.livingskillid()] = skill.livingskilllevel();
  // Raised by the answer and not by the request, so a request that got no answer can be repeated.
  _bHasReqLivingSkillInfo = true;
  uiproduce::Instance().showAnswer();
}

void ZQProduce::reqDoLivingSkill(int output) {
  DoLivingSkillReqC2G req;
  req.set_outputid(output);
  send(req);
}

// The product and the energy left come with messages of their own.
void ZQProduce::onDoLivingSkillAckG2C(const DoLivingSkillAckG2C& msg) {
  if (msg.result() != ELivingSkillResult::eLivingSkill_Success) tellRefusal(msg.result());
}

void ZQProduce::reqLevelUpLivingSkill(int skill) {
  LevelUpLivingSkillReqC2G req;
  req.set_livingskillid(skill);
  send(req);
}

void ZQProduce::onLevelUpLivingSkillAckG2C(const LevelUpLivingSkillAckG2C& msg) {
  if (msg.result() != ELivingSkillResult::eLivingSkill_Success) return tellRefusal(msg.result());
  notify("LivingSkillLevelUpSuccess");
  // Takes the level as the server states it instead of adding one.
  _dicLivingSkill[msg.livingskillid()] = msg.level();
  uiproduce::Instance().refreshSkillInfo(msg.livingskillid());
}

}  // namespace zq
