/*
 * Holds the reset of a player's actor, which clears the base class and then what a player has
 * beyond it: status and title ids, spouse name, threat list, fashion and avatar records. The
 * functions that set or show these consist of the NOT_BUILT macro.
 */
#include "actor/ZQActorPlayer.h"

#include "common/NotBuilt.h"
// The base goes first, so that the values set below are the ones that remain. A field added to the
// class needs its line here too, or a reused object keeps the value of the player before.
void ZQActorPlayer::reset() {
  ZQActor::reset();
  _status = _vipLevel = _weaponID = _honorID = _honorWeaponEffectID = _statusTitleID = 0;
  _spouseName.clear();
  _threatList.reset();
  _fashion.clear();
  _leagueTitle = noRecord;
  _playerAvatar = noRecord;
}
void ZQActorPlayer::update() { NOT_BUILT; }
void ZQActorPlayer::initAttrs() { NOT_BUILT; }
// The same virtual function as in ZQActorNpc, where the flag is named `force`.
void ZQActorPlayer::refreshProperty(bool keepLook) { NOT_BUILT; }
void ZQActorPlayer::setFightingStatus(bool fighting) { NOT_BUILT; }
void ZQActorPlayer::setStatusEctype(bool inDungeon) { NOT_BUILT; }
void ZQActorPlayer::setVIPLevel(int level) { NOT_BUILT; }
void ZQActorPlayer::setHonorID(int id) { NOT_BUILT; }
void ZQActorPlayer::setStatusTitleID(int id) { NOT_BUILT; }
void ZQActorPlayer::setSpouseName(const std::string& name) { NOT_BUILT; }
void ZQActorPlayer::setLeagueTitle(const LeagueTitle& title) { NOT_BUILT; }
int ZQActorPlayer::getFashionID(int part) const { NOT_BUILT; }
void ZQActorPlayer::setFashionByPlayerAvatar(const PlayerAvatar& avatar, bool force, bool fashionOnly) {
  NOT_BUILT;
}
void ZQActorPlayer::updateAvatar(bool force, bool fashionOnly) { NOT_BUILT; }
void ZQActorPlayer::equipWeaponEffect() { NOT_BUILT; }
void ZQActorPlayer::flushAvatarToActor(ZQActor& actor, int profession, int sex, const PlayerAvatar& avatar,
                                       bool force) {
  NOT_BUILT;
}
void ZQActorPlayer::flushAvatarUIActor(const UIObject& model, int honor, bool fashionOnly,
                                       bool emotion) const {
  NOT_BUILT;
}
void ZQActorPlayer::flushAvatarDataUIActor(const UIObject& model, int profession, int sex,
                                           const PlayerAvatar& avatar, int titleWeaponEffect,
                                           bool fashionOnly, bool emotion) {
  NOT_BUILT;
}
void ZQActorPlayer::setInteract(int status, std::int64_t partner) { NOT_BUILT; }
