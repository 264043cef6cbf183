// Drinking for experience, and calling team mates into the house for it.
#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "manor/ZQManor.h"
#include "manor/uidrink.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/manor_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/shared.enums.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"
#include "task/uitaskarea.h"
#include "team/ZQTeam.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessageboxcountdown.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kSpotReach = 5, kDrinkAgainSeconds = 10;

// Each axis is checked on its own, so the reach is a square and its edge is out: with the spot at
// 100, 100, a player at 104, 104 is there and one at 105, 100 is not. Without a config, or on
// another map, the answer is no.
bool isAtSharedSpot() {
  const ZQCsvConfig* config = ZQCommon::getSharedConfig();
  if (!config || config->iDrinkMapId != ZQSceneManager::Instance().iCurMapID) return false;
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  return std::abs(pos.fX - config->iDrinkMapPosX) < kSpotReach &&
         std::abs(pos.fY - config->iDrinkMapPosY) < kSpotReach;
}

const ZQItem* bestOwnedDrink() {
  const ZQItem* best = nullptr;
  // No break on a hit: the last drink in the list that the bag holds wins, so the order of
  // getDrinkItems decides which one is best. With none in the bag the result stays null.
  for (const int drink : ZQItemManager::Instance().getDrinkItems(ZQActorMain::Instance().getLevel()))
    if (ZQPackageMain::Instance().getItemNumber(drink) > 0) best = ZQItemManager::Instance().getItem(drink);
  return best;
}

}  // namespace

bool ZQManor::isDrinking() const {
  // Drinking has no flag of its own here. It is read from the skill being sung, and an id of 0 or
  // less, or one without a row, counts as not drinking.
  const int skill = ZQActorMain::Instance().getActorSkill().getSingSkillID();
  const auto* row = skill > 0 ? ZQCsvSkillManager::Instance().getDataBySkillID(skill) : nullptr;
  return row && row->iSkillType == ESkillType::Drink;
}

bool ZQManor::isInDrinkArea() const {
  // This overrides the places below, the player's own house included. Another player's house
  // counts only while its owner is in the team.
  if (_bDefendMap) return false;
  return isAtSharedSpot() || isInMyHouse() ||
         (isInHouse() && ZQTeam::Instance().isPlayerInTeam(_iCurHouseOwnerID));
}

void ZQManor::updateDrinkButton() const {
  // Worked out afresh and not stored, so a change to one of these conditions shows only after
  // another call.
  uitaskarea::Instance().showDrinkButton(iDrinkLeftTime > 0 && isInDrinkArea() &&
                                         ZQGameModule::Instance().isUnlock(ZQGameModuleID::Drink) &&
                                         ZQActivity::Instance().canJoin(DrinkActivityID));
}

void ZQManor::reqDrink(int itemId) {
  ManorDrinkReqC2G req;
  req.set_drinkid(itemId);
  send(req);
}

// The drink itself comes as a skill that is sung.
void ZQManor::onManorDrinkAckG2C(const ManorDrinkAckG2C& msg) { manorRefused(msg.result()); }

void ZQManor::reqDrinkExpAdd() { send(ManorDrinkExpAddReqC2G()); }

void ZQManor::onManorDrinkExpAddAckG2C(const ManorDrinkExpAddAckG2C& msg) { uidrink::Instance().show(msg); }

void ZQManor::onDrinkLeftTimeNtfG2C(const DrinkLeftTimeNtfG2C& msg) {
  iDrinkLeftTime = msg.time();
  uitaskarea::Instance().refreshDrinkTime();
  iCurDrinkSkillCount = 0;
}

void ZQManor::onManorDrinkEndNtfG2C(const ManorDrinkEndNtfG2C& msg) {
  // Goes by the time in this message, not by iDrinkLeftTime, which onDrinkLeftTimeNtfG2C sets from
  // a message of its own.
  const ZQItem* drink = msg.leftdrinktime() > 0 ? bestOwnedDrink() : nullptr;
  if (!drink || !drink->isDrinkItem()) return;
  // The answer may come seconds later, so the lambda takes a copy of the id and not the item
  // pointer.
  const auto onAnswer = [this, itemId = drink->itemCsv->iItemID](int answer) {
    if (answer == UIConstants::Answer_OK) reqDrink(itemId);
  };
  uimessageboxcountdown::Instance().showContent(
      gameText("manor_drinkagaintitle"), gameText("manor_drinkagain", drink->itemCsv->strName),
      kDrinkAgainSeconds, onAnswer, true, [this] { return isInDrinkArea(); });
}

bool ZQManor::reqCallTeamMember() { return send(ManorCallTeamReqC2G()); }

void ZQManor::onManorCallTeamAckG2C(const ManorCallTeamAckG2C& msg) { manorRefused(msg.result()); }

void ZQManor::onManorCallTeamateNtfG2C(const ManorCallTeamateNtfG2C& msg) {
  // The message is copied into the callback, since the reference may be gone when the player
  // answers.
  ask(gameText("manor_callteammember", defuse(msg.ownername())), [this, msg] {
    if (msg.has_ownerid()) reqAgreeCall(msg.ownerid().value(), msg.refmap());
  });
}

void ZQManor::reqAgreeCall(std::int64_t owner, int map) {
  ManorAgreeCallReqC2G req;
  req.set_ownerid(Int64(owner));
  req.set_refmap(map);
  send(req);
}

}  // namespace zq
