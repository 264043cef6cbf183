// Another player, and what the player's own role shares with them: social state, and a look composed of the
// profession's default, fashion and weapon.
#pragma once

#include "actor/PlayerOutfit.h"
#include "actor/ZQActor.h"
#include "ai/ZQThreatList.h"
#include "host/Dialogs.h"
#include "protocol/fashion_define.h"
#include "protocol/league_define.h"

namespace zq {

class ZQActorPlayer : public ZQActor {
 public:
  void reset() override;
  int getType() const override { return EActorType::Player; }
  void update() override;
  void initAttrs() override;
  // Set when avatar data follows at once, `keepLook` saves composing the look twice.
  void refreshProperty(bool keepLook = false) override;
  void setFightingStatus(bool fighting) override;
  ZQThreatList* getThreatList() const override { return &_threatList; }
  int getLeagueID() const override { return _leaguetitle.leagueid(); }

  // Bits by EPlayerSnapShotStatus.
  int getStatus() const { return _status; }
  void setStatus(int bits) { _status = bits; }
  void setStatusEctype(bool inDungeon);
  int getVIPLevel() const { return _nVipLevel; }
  void setVIPLevel(int level);
  int getHonorID() const { return _nHonorID; }
  void setHonorID(int id);
  int getHonorWeaponEffectID() const { return _outfit.titleWeaponEffect; }
  void setHonorWeaponEffectID(int id) { _outfit.titleWeaponEffect = id; }
  int getStatusTitleID() const { return _nStatusTitleID; }
  void setStatusTitleID(int id);
  const std::string& getSpouseName() const { return _strSpouseName; }
  void setSpouseName(const std::string& name);
  void setLeagueTitle(const LeagueTitle& title);
  std::string getLeagueName() const { return _leaguetitle.leaguename(); }
  int getLeaguePosition() const { return _leaguetitle.position(); }
  int getLeagueMark() const { return _leaguetitle.sexmark(); }

  // ---- the look. Setters only store; updateAvatar shows.
  void setWeaponID(int item) { _outfit.weaponID = item; }
  // Parts are of FashionPart, colours go by dye slot.
  void setFashion(int part, int id, std::vector<int> colors = {});
  int getFashionID(int part) const;
  const PlayerAvatar& getPlayerAvatar() const { return _playerAvatar; }
  void setFashionByPlayerAvatar(const PlayerAvatar& avatar, bool force = false, bool fashionOnly = false);
  void updateAvatar(bool force = false, bool fashionOnly = false);
  void equipWeaponEffect();
  // Dresses another actor as a player.
  static void flushAvatarToActor(ZQActor& actor, int profession, int sex, const PlayerAvatar& avatar,
                                 bool force = false);
  // Dresses a model on a screen, as this player or as one known by data only.
  void flushAvatarUIActor(const UIObject& model, int honor = 0, bool fashionOnly = false,
                          bool emotion = true) const;
  static void flushAvatarDataUIActor(const UIObject& model, int profession, int sex,
                                     const PlayerAvatar& avatar, int titleWeaponEffect = 0,
                                     bool fashionOnly = false, bool emotion = true);

  // A hug with another player; `status` is of EPlayerInteractStatus.
  void setInteract(int status, std::int64_t partner);

 private:
  int _status = 0, _nVipLevel = 0, _nHonorID = 0, _nStatusTitleID = 0;
  std::string _strSpouseName;
  mutable ZQThreatList _threatList;
  PlayerOutfit _outfit;
  LeagueTitle _leaguetitle = noRecord;
  PlayerAvatar _playerAvatar = noRecord;
};

// The player's own role is one too; null for anybody else, and for nobody.
inline ZQActorPlayer* asPlayer(ZQActor* actor) {
  return actor && (actor->isPlayer() || actor->isMain()) ? static_cast<ZQActorPlayer*>(actor) : nullptr;
}
inline const ZQActorPlayer* asPlayer(const ZQActor* actor) { return asPlayer(const_cast<ZQActor*>(actor)); }

}  // namespace zq
