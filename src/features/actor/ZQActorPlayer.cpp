/*
 * Keeps a player's social state and look, and tells the rest of the game when they change. Setters
 * with an event store first, so a listener that asks the actor gets the new value. The look is
 * gathered in _outfit and shows once updateAvatar composes it with profession and sex. The static
 * functions do the same through a temporary outfit, for actors and screen models that have no
 * state here.
 */
#include "actor/ZQActorPlayer.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/uiactornumber.h"
#include "actor/uihug.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ActorSkill.h"

namespace zq {

void ZQActorPlayer::reset() {
  ZQActor::reset();
  // Written directly and not through the setters, so a reset posts no events.
  _status = _nVipLevel = _nHonorID = _nStatusTitleID = 0;
  _strSpouseName.clear();
  _threatList.reset();
  _outfit = {};
  _leaguetitle = noRecord;
  _playerAvatar = noRecord;
}

void ZQActorPlayer::update() {
  // The star effect is kept up in both modes; the actor, skill and buff updates below run in
  // single mode only.
  updateStarEffect();
  if (!isSingleMode()) return;
  ZQActor::update();
  getActorSkill().update();
  getActorBuff().update();
}

void ZQActorPlayer::initAttrs() {
  // One set of starting values for every profession. They don't come from a table row, as a
  // partner's do.
  static constexpr std::pair<int, double> kStart[] = {{ECharAttr::CharAttr_PhysicalAttack, 29},
                                                      {ECharAttr::CharAttr_MagicAttack, 29},
                                                      {ECharAttr::CharAttr_PhysicalDefence, 1},
                                                      {ECharAttr::CharAttr_MagicDefence, 1},
                                                      {ECharAttr::CharAttr_MaxHP, 999999},
                                                      {ECharAttr::CharAttr_MaxMP, 999},
                                                      {ECharAttr::CharAttr_HPRecover, 15},
                                                      {ECharAttr::CharAttr_MPRecover, 5},
                                                      {ECharAttr::CharAttr_AttackSpeed, 99},
                                                      {ECharAttr::CharAttr_MoveSpeed, 249},
                                                      {ECharAttr::CharAttr_Hit, 999},
                                                      {ECharAttr::CharAttr_Dodge, 499},
                                                      {ECharAttr::CharAttr_Crit, 1999},
                                                      {ECharAttr::CharAttr_CritResistance, 0},
                                                      {ECharAttr::CharAttr_PhysicalPenetrate, 999},
                                                      {ECharAttr::CharAttr_MagicPenetrate, 999},
                                                      {ECharAttr::CharAttr_PhysicalResistance, 999},
                                                      {ECharAttr::CharAttr_MagicResistance, 999},
                                                      {ECharAttr::CharAttr_SilencePenetrate, 0},
                                                      {ECharAttr::CharAttr_DizzyResistance, 0},
                                                      {ECharAttr::CharAttr_FrozenResistance, 0},
                                                      {ECharAttr::CharAttr_KnockdownResistance, 0}};
  for (const auto& [attribute, value] : kStart) setAttr(attribute, value);
  // These match the maxima in the list above, so the player starts full. Change them together.
  setHP(999999);
  setMP(999);
}

void ZQActorPlayer::refreshProperty(bool keepLook) {
  const ZQActorManager& actors = ZQActorManager::Instance();
  initModel(!actors.isShield(*this, actors.getActorCount()));
  // True does less here, whereas in the NPC, partner and pet classes the flag is passed on as a
  // forced change.
  if (!keepLook) updateAvatar();
}

void ZQActorPlayer::setFightingStatus(bool fighting) {
  ZQActor::setFightingStatus(fighting);
  // The display is given only the ID, so the status has to be stored before.
  uiactornumber::Instance().showFightingStatus(getID());
}

void ZQActorPlayer::setStatusEctype(bool inDungeon) {
  // The enum value is a bit position, not a mask. At position 3 the mask is 8: a status of 5
  // becomes 13 on entering and 5 again on leaving, with the other bits untouched.
  constexpr int bit = 1 << EPlayerSnapShotStatus::ePlayerSnapShotStatus_InSingleEctyp;
  _status = inDungeon ? _status | bit : _status & ~bit;
}

void ZQActorPlayer::setVIPLevel(int level) {
  _nVipLevel = level;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetVIPLevel, *this);
}

void ZQActorPlayer::setHonorID(int id) {
  _nHonorID = id;
  // An ID of 0 or less is stored without telling anyone.
  if (id > 0) ZQEventManager::Instance().onActorUpdateHornaryTitle(this);
}

void ZQActorPlayer::setStatusTitleID(int id) {
  _nStatusTitleID = id;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetStatusTitle, *this);
}

void ZQActorPlayer::setSpouseName(const std::string& name) {
  _strSpouseName = name;
  ZQEventManager::Instance().onActorUpdateSpouse(this);
}

void ZQActorPlayer::setLeagueTitle(const LeagueTitle& title) {
  _leaguetitle = title;
  ZQEventManager::Instance().onActorUpdateLeagueTitle(this);
}

void ZQActorPlayer::setFashion(int part, int id, std::vector<int> colors) {
  // Replaces the whole entry, so a call without colours drops those the part had before.
  _outfit.fashion[part] = {id, std::move(colors)};
}

int ZQActorPlayer::getFashionID(int part) const {
  // A lookup with find, because indexing the map would add an empty entry for a part that isn't
  // worn.
  const auto piece = _outfit.fashion.find(part);
  return piece == _outfit.fashion.end() ? 0 : piece->second.csvID;
}

void ZQActorPlayer::setFashionByPlayerAvatar(const PlayerAvatar& avatar, bool force, bool fashionOnly) {
  // An empty record is ignored, and the player keeps the look and the stored record from before.
  if (!avatar) return;
  _playerAvatar = avatar;
  _outfit.wear(avatar);
  updateAvatar(force, fashionOnly);
}

void ZQActorPlayer::updateAvatar(bool force, bool fashionOnly) {
  getAvatar().change(_outfit.look(getProfession(), getSex(), fashionOnly), force);
  // The effect is worked out from the same outfit, so it is renewed with each change of look.
  equipWeaponEffect();
}

void ZQActorPlayer::equipWeaponEffect() {
  // A disguise has no weapon; the end of it asks again.
  if (!getAvatar().hasDisguise()) setWeaponEffect(_outfit.weaponEffect(getProfession()));
}

void ZQActorPlayer::flushAvatarToActor(ZQActor& actor, int profession, int sex, const PlayerAvatar& avatar,
                                       bool force) {
  // The temporary outfit holds nothing but the avatar data. Only the avatar of the target is
  // touched, so it can be an actor of another type.
  PlayerOutfit outfit;
  outfit.wear(avatar);
  actor.getAvatar().change(outfit.look(profession, sex), force);
}

void ZQActorPlayer::flushAvatarUIActor(const UIObject& model, int honor, bool fashionOnly,
                                       bool emotion) const {
  _outfit.dress(model, getProfession(), getSex(), honor, fashionOnly, emotion);
}

void ZQActorPlayer::flushAvatarDataUIActor(const UIObject& model, int profession, int sex,
                                           const PlayerAvatar& avatar, int titleWeaponEffect,
                                           bool fashionOnly, bool emotion) {
  PlayerOutfit outfit;
  outfit.wear(avatar);
  // Set after wear, so that the argument has the last word on this effect.
  outfit.titleWeaponEffect = titleWeaponEffect;
  outfit.dress(model, profession, sex, 0, fashionOnly, emotion);
}

void ZQActorPlayer::setInteract(int status, std::int64_t partner) {
  if (status == EPlayerInteractStatus::EPlayerInteractStatus_Null) return stopHug();
  const bool hugged = status == EPlayerInteractStatus::EPlayerInteractStatus_Hugged;
  // Any status other than the two sides of a hug is ignored.
  if (!hugged && status != EPlayerInteractStatus::EPlayerInteractStatus_Hugging) return;
  hugged ? setHugged(partner) : setHugging(partner);
  // The other side gets the mirrored state: if this player is hugged by B, B is set as hugging
  // this player. When B isn't found, only this side is recorded.
  if (ZQActor* other = findActor(partner)) hugged ? other->setHugging(getID()) : other->setHugged(getID());
  // The hug display concerns the player's own role alone, on whichever side of the hug it is.
  if (isMain() || partner == ZQActorMain::Instance().getID()) uihug::Instance().show();
}

}  // namespace zq
