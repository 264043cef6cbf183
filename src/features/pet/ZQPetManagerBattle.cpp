// The pet that fights beside the player.
#include <algorithm>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"
#include "ectype/uitower.h"
#include "mainscreen/uimainrole.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetSkill.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetmain.h"
#include "protocol/pet_protocol.h"
#include "skill/ActorPassiveSkill.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The battle pet shows on three screens, so each change of its state redraws all of them together.
void showBattlePet() {
  uipetmain::Instance().refresh();
  uimainrole::Instance().refreshPet();
  uitower::Instance().refreshEnter();
}

// The AI takes the first one that is ready, so the normal attack comes last.
void giveSkills(ZQActorPet& actor, const ClientPetData& record) {
  // The two lists run in parallel: entry i of levels belongs to entry i of ids, so each push needs
  // its partner. An open socket with skill 31 at level 2 and another with a passive skill give
  // {31, normal attack} and {2, 1}.
  std::vector<int> ids, levels;
  for (const PetSkillInfo& socket : record.skillinfo()) {
    if (socket.socketstate() != EPetSocketState::ePetSocket_Open || socket.skillid() <= 0) continue;
    const auto* skill = ZQCsvPetSkillManager::Instance().getDataByID(socket.skillid());
    // Passive skills stay out of this list; createOfflinePet() starts them through
    // getActorPassiveSkill().
    if (!skill || skill->bIsPassive) continue;
    ids.push_back(socket.skillid());
    levels.push_back(socket.skilllevel());
  }
  ids.push_back(actor.getDataCsv()->iNormalSkill);
  levels.push_back(1);
  actor.setSkills(std::move(ids), std::move(levels));
}

}  // namespace

std::int64_t ZQPetManager::getBattlePetActorID() const {
  // getOfflinePet() is non-null only while _offlinePet holds a value, so the dereference is valid.
  // Here the server's actor ID is ignored.
  if (isSingleMode()) return getOfflinePet() ? *_offlinePet : 0;
  if (_battlePetActorID) return *_battlePetActorID;
  // The roster tells which pet fights, but not its actor.
  return _battlePetDBID ? findOwnPetInSight() : 0;
}

const ZQActor* ZQPetManager::getActorOf(const UInt64& dbid) const {
  // An empty optional equals no dbid, so without a fighting pet the answer is null. The mode picks
  // the same pet here as in getBattlePetActorID(); change both together.
  const auto& fighting = isSingleMode() ? _offlinePetDBID : _battlePetDBID;
  return fighting == dbid ? findActor(getBattlePetActorID()) : nullptr;
}

std::int64_t ZQPetManager::findOwnPetInSight() const {
  const auto isOwn = [player = ZQActorMain::Instance().getID()](const ZQActor* actor) {
    return actor && actor->isPet() && actor->getOwnerID() == player;
  };
  // The last hit is checked again on each call, because that actor may have gone since. Only when
  // it fails are all actors walked.
  if (isOwn(findPetActor(_nPetInSight))) return _nPetInSight;
  // Cleared first, so that a search without a hit returns 0 instead of the old ID.
  _nPetInSight = 0;
  ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
    if (isOwn(&actor)) _nPetInSight = actor.getID();
  });
  return _nPetInSight;
}

double ZQPetManager::getPetDeadProgress() {
  // A death time of 0 means that no pet is waiting.
  if (_fPetDeadTime == 0) return 0;
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  if (!shared || shared->fPetReviveTime <= 0) return 0;
  const double elapsed = playTime() - _fPetDeadTime;
  // With a revive time of 60, 15 seconds after the death give 1 - 15 / 60 = 0.75. After 90 seconds
  // the sum is -0.5, which is raised to 0.
  const double progress = std::max(0.0, 1 - elapsed / shared->fPetReviveTime);
  // Clearing the time here makes getPetDeadTime() agree that the wait is over.
  if (progress == 0) _fPetDeadTime = 0;
  return progress;
}

void ZQPetManager::reqSetBattle(const std::optional<UInt64>& dbid) {
  if (!dbid || refuseTraining(*dbid)) return;
  _fPetDeadTime = 0;
  SetBattleReqC2G req;
  req.set_dbid(*dbid);
  send(req);
}

void ZQPetManager::reqCallBack() { send(CallBackReqC2G()); }

void ZQPetManager::onSetBattleAckG2C(const SetBattleAckG2C& msg) {
  if (msg.result() != EPetSetBattleResult::ePetSetBattle_Success)
    return notifyResult("EPetSetBattleResult_", msg.result());
  // An answer for a pet that is not in the roster changes nothing.
  ZQPetData* pet = findPet(msg.dbid());
  if (!pet) return;
  pet->setPosition(EPetPosition::ePetPos_Battle);
  _battlePetDBID = _lastBattleDBID = msg.dbid();
  _battlePetActorID = msg.charid().value();
  _fPetDeadTime = 0;
  refreshRPBattlePet();
  showBattlePet();
  // The actor may not be in sight when the answer comes, hence the test. Its ID is kept above
  // either way.
  if (ZQActorPet* actor = findPetActor(*_battlePetActorID)) actor->onActorPetState(EActorPetState::SetBattle);
}

void ZQPetManager::onCallBackAckG2C(const CallBackAckG2C& msg) {
  // _battlePetDBID tells which pet was called back, so this lookup must come before the reset
  // below.
  ZQPetData* pet = findPet(_battlePetDBID);
  if (!pet) return;
  const bool dead = msg.result() == EPetCallBackReason::ePetCallBack_PetDead;
  pet->setPosition(EPetPosition::ePetPos_Default);
  // Only a death starts the wait. _lastBattleDBID is left alone, so the pet can still be found
  // afterwards.
  if (dead) _fPetDeadTime = playTime();
  _battlePetDBID.reset();
  _battlePetActorID.reset();
  showBattlePet();
  if (dead || msg.result() == EPetCallBackReason::ePetCallBack_HaveRest)
    notifyResult("EPetCallBackReason_", msg.result());
}

void ZQPetManager::createOfflinePet() {
  const ZQPetData* pet = getPetByDBID(_battlePetDBID);
  if (!pet) return;
  // A copy, because the pointer into the roster is valid only until the next message.
  const ClientPetData record = pet->clientPetData;
  ZQActorPet* actor = ZQActorManager::Instance().addPet(record.petid());
  if (!actor) return;
  for (const PetAttrData& attr : record.attrdata()) actor->setAttr(attr.attrtype(), attr.attrvalue());
  actor->setName(record.name());
  actor->setHP(record.hp());
  actor->setHPMax(actor->getHPMax());
  const ZQActorMain& player = ZQActorMain::Instance();
  actor->setOwnerID(player.getID());
  actor->setFactionID(player.getFactionID());
  actor->setMoveSpeed(player.getMoveSpeed());
  actor->setQuality(record.quality());
  actor->setSeniority(record.seniority());
  actor->setStarNum(record.star());
  // These two belong together: the actor ID finds the actor, and the dbid lets getActorOf() match
  // it to a roster pet after _battlePetDBID has changed.
  _offlinePet = actor->getID();
  _offlinePetDBID = _battlePetDBID;
  giveSkills(*actor, record);
  actor->getActorPassiveSkill().start();
}

void ZQPetManager::removeOfflinePet() {
  // The ID is emptied before the actor goes, so a second call does nothing and getOfflinePet() is
  // already null during the removal.
  if (const auto id = std::exchange(_offlinePet, std::nullopt)) ZQActorManager::Instance().removeActor(*id);
}

ZQActorPet* ZQPetManager::getOfflinePet() const { return _offlinePet ? findPetActor(*_offlinePet) : nullptr; }

}  // namespace zq
