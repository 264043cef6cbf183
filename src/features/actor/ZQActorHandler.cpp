// Actors come into sight and leave it.
#include "actor/ZQActorHandler.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQActorPartner.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQActorPlayer.h"
#include "actor/ZQSimpleActorManager.h"
#include "arena/ZQArena.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "protocol/common_define.h"
#include "protocol/gameworld_protocol.h"
#include "skill/ActorBuff.h"
#include "ui/uimessageboxconfirm.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {

// The bit of a monster's status that marks a dead one.
constexpr int kMonsterDead = 1;

// Shared by all five kinds of newcomers. It runs right after add(), or once the table id is set,
// and before the fighter's values.
void place(ZQActor& actor, const SnapShotCharacterData& character) {
  actor.setName(character.name());
  actor.syncPos({character.posx(), character.posy()});
}

// The maximum comes before the HP, which it cuts.
void fillFighter(ZQActor& actor, const SnapShotFighterData& fighter) {
  actor.setAttr(ECharAttr::CharAttr_AttackSpeed, fighter.attackspeed());
  actor.setLevel(fighter.level());
  // With an old maximum of 300, a fighter coming in with 500 of 800 HP would be cut to 300 if this
  // came later.
  actor.setHPMax(fighter.hpmax());
  // One that is there already has a host object that would stay dead.
  if (actor.isDead() && fighter.hp() > 0) actor.relive();
  // Comes after the revival, which clears the dead state but sets no HP.
  actor.setHP(fighter.hp());
  actor.setFactionID(fighter.factionid());
}

}  // namespace

// Actor has to be the class that addActor() makes for this type, since the cast below isn't
// checked. The result can be null, and each caller gives up on that.
template <class Actor>
Actor* ZQActorHandler::add(const SnapShotCharacterData& character, int type, bool dead) {
  const std::int64_t id = character.id().value();
  // The id may so far have stood for a simple actor; that one goes before the full one is made.
  ZQSimpleActorManager::Instance().removeActor(id);
  // Calls off a waiting removal. Otherwise update() would later take away a character that has
  // just come back into sight.
  _dicDelayRemoveNpc.erase(id);
  return static_cast<Actor*>(ZQActorManager::Instance().addActor(
      id, type, dead ? EActorState::EActorState_Dead : EActorState::EActorState_Normal));
}

void ZQActorHandler::reset() {
  // Drops the two waiting notices only. Ids that wait for removal are kept.
  _strOfflineExp.reset();
  bMaxExp = false;
}

void ZQActorHandler::update() {
  ZQActorManager& actors = ZQActorManager::Instance();
  const double range = ZQConfig::Instance().fRemoveNpcDist;
  std::erase_if(_dicDelayRemoveNpc, [&](std::int64_t id) {
    // An id whose actor is already gone counts as finished: it leaves the set along with those too
    // far off.
    const ZQActor* npc = actors.findActorByID(id);
    // Squares are compared to spare the root. With a range of 20 the limit is 400, and a character
    // at exactly 20 stays.
    if (npc && (npc->getPos() - ZQActorMain::Instance().getPos()).lengthSqr() <= range * range) return false;
    actors.removeActor(id);
    return true;
  });
}

void ZQActorHandler::onMapChangeStart() {
  // The set is swapped for an empty one before the loop, so a removal can't disturb the set being
  // walked. Distance no longer matters once the map changes.
  for (const std::int64_t id : std::exchange(_dicDelayRemoveNpc, {}))
    ZQActorManager::Instance().removeActor(id);
  // Has onLoadingFinish() called when the loading screen is done, which is where a waiting tip is
  // shown.
  ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, _loadingFinish);
}

void ZQActorHandler::onLoadingFinish() {
  if (!bMaxExp) return;
  // Cleared before the box opens, so one setting of the flag gives one tip.
  bMaxExp = false;
  uimessageboxconfirm::Instance().show(gameText("uimaxexp_tips"));
}

void ZQActorHandler::onEnterSightNtfG2C(const EnterSightNtfG2C& msg) {
  // Owners before what follows them.
  for (const SnapShotPlayerData& player : msg.playerinfo()) onPlayerEnter(player);
  for (const SnapShotMonsterData& monster : msg.monsterinfo()) onMonsterEnter(monster);
  for (const SnapShotNpcData& npc : msg.npcinfo()) onNpcEnter(npc);
  for (const SnapShotPetData& pet : msg.petinfo()) onPetEnter(pet);
  for (const SnapShotPartnerData& partner : msg.partnerinfo()) onPartnerEnter(partner);
  // The manor and the movable objects keep their own records and don't pass through add().
  ZQManor::Instance().onManorEnterSight(msg.manorinfo());
  for (const SnapShotMoveObjData& object : msg.moveobj())
    ZQVoxelManager::Instance().onMoveableEnterSight(object);
}

void ZQActorHandler::onPlayerEnter(const SnapShotPlayerData& data) {
  const SnapShotFighterData fighter = data.fighterdata();
  const SnapShotCharacterData character = fighter.characterdata();
  ZQActor* there = findActor(character.id());
  // A player who is already here is cleaned up before being filled again. An actor of another kind
  // with the same id is left alone at this point.
  if (there && there->isPlayer()) {
    // The host object stays, and would go on with these.
    if (there->isDead() && fighter.hp() > 0) there->relive();
    if (there->isHugged() || there->isHugging()) there->stopHug();
    // Buffs from before would otherwise last into the new sight, as this message sets none.
    there->getActorBuff().removeAllBuffs();
    there->reset();
  }
  // Dead from the start if the HP is 0 or less. Pets and partners go by the same rule, monsters by
  // a status bit.
  auto* player = add<ZQActorPlayer>(character, EActorType::Player, fighter.hp() <= 0);
  if (!player) return;
  place(*player, character);
  player->setMoveSpeed(fighter.movespeed());
  fillFighter(*player, fighter);
  player->setProfession(data.profession());
  player->setSex(data.sex());
  player->setStarMaster(data.partsstarmaster());
  player->setHeadFrame(data.headframe());
  player->setHeadExpression(data.headexpression());
  // Needs both the time and a star level. It puts the effect in step with what others see instead
  // of starting it now.
  if (data.has_effecttimestamp() && data.partsstarmaster())
    player->joinStarEffect(data.effecttimestamp().toNumber());
  player->setLeagueTitle(data.titleinfo());
  player->setHonorID(data.honor().honorid());
  player->setHonorWeaponEffectID(data.honor().honorequipid());
  player->refreshProperty(data.has_avatar());
  player->setFashionByPlayerAvatar(data.avatar());
  player->setSpouseName(data.spousename());
  player->setStatusTitleID(data.statustitle());
  // Fields that the message leaves out aren't touched, here and for the PvP faction below.
  if (data.has_interactstatus()) player->setInteract(data.interactstatus(), data.interpartner().value());
  if (data.has_pvpfaction()) player->setPvpFaction(data.pvpfaction());
  // Comes last, so the arena finds the player with its values filled in.
  ZQArena::Instance().onActorEnter(*player);
}

void ZQActorHandler::onMonsterEnter(const SnapShotMonsterData& data) {
  const SnapShotFighterData fighter = data.fighterdata();
  const SnapShotCharacterData character = fighter.characterdata();
  // The HP isn't asked here, only the lowest bit: status 5 is dead, status 4 isn't.
  auto* monster = add<ZQActorMonster>(character, EActorType::Monster, data.status() & kMonsterDead);
  if (!monster) return;
  // Whose it is decides whether it can be selected, and its speed: both are told to the host below.
  monster->setExclusiveType(data.exclusivetype());
  monster->setExclusiveID(data.exclusiveid().value());
  monster->setCsvID(data.monsterid());
  monster->setBornPos({character.posx(), character.posy()});
  place(*monster, character);
  monster->setOwnerID(data.masterid().value());
  monster->setMoveSpeed(fighter.movespeed());
  fillFighter(*monster, fighter);
  monster->setNeedBorn(data.isborn() > 0);
  monster->refreshProperty();
  monster->setAvatarData(data.avatar());
  monster->setStrengthenType(data.mutationtype());
  monster->setDir(data.dir(), true);
  monster->setPvpFaction(data.pvpfaction());
  // A monster comes in out of combat; the first hurt event pushed to it sets this to true.
  monster->setFightingStatus(false);
}

void ZQActorHandler::onNpcEnter(const SnapShotNpcData& data) {
  // An NPC is no fighter: it gets no level, HP or speed, and add() takes it as alive.
  auto* npc = add<ZQActorNpc>(data.characterdata(), EActorType::Npc);
  if (!npc) return;
  npc->setCsvID(data.npcid());
  place(*npc, data.characterdata());
  npc->setDir(data.dir());
  npc->refreshProperty();
}

void ZQActorHandler::onPetEnter(const SnapShotPetData& data) {
  const SnapShotFighterData fighter = data.fighterdata();
  auto* pet = add<ZQActorPet>(fighter.characterdata(), EActorType::Pet, fighter.hp() <= 0);
  if (!pet) return;
  pet->setCsvID(data.petid());
  place(*pet, fighter.characterdata());
  // The owner is set before the speed here, the other way round than for a partner.
  pet->setOwnerID(data.masterid().value());
  pet->setMoveSpeed(fighter.movespeed());
  fillFighter(*pet, fighter);
  pet->refreshProperty();
  pet->setPvpFaction(data.pvpfaction());
  pet->setQuality(data.quality());
  pet->setStrengthLvl(data.strengthlvl());
  pet->setStarNum(data.starnum());
  pet->setSeniority(data.seniority());
  ZQArena::Instance().onActorEnter(*pet);
}

void ZQActorHandler::onPartnerEnter(const SnapShotPartnerData& data) {
  const SnapShotFighterData fighter = data.fighterdata();
  auto* partner = add<ZQActorPartner>(fighter.characterdata(), EActorType::Partner, fighter.hp() <= 0);
  if (!partner) return;
  partner->setCsvID(data.partnerid());
  place(*partner, fighter.characterdata());
  // Before its owner: a partner keeps a speed of its own.
  partner->setMoveSpeed(fighter.movespeed());
  fillFighter(*partner, fighter);
  partner->setOwnerID(data.masterid().value());
  partner->setStarNum(data.starnum());
  partner->refreshProperty();
  ZQArena::Instance().onActorEnter(*partner);
}

void ZQActorHandler::onExitSightNtfG2C(const ExitSightNtfG2C& msg) {
  for (const Int64& id : msg.charid()) {
    // The player never leaves its own sight.
    if (id.value() == ZQActorMain::Instance().getID()) continue;
    // The id may belong to either manager, so both are told.
    ZQActorManager::Instance().removeActor(id.value());
    ZQSimpleActorManager::Instance().removeActor(id.value());
  }
  ZQManor::Instance().onExitSightNtfG2C(msg);
  // These characters stay in view for now. update() removes them once the player is far enough
  // away, and a map change removes them at once.
  for (const Int64& id : msg.taskchangeworldnpc())
    if (id.value() != ZQActorMain::Instance().getID()) _dicDelayRemoveNpc.insert(id.value());
}

}  // namespace zq
