// Who shows a full model: near actors, up to the number that the player's settings allow. Host objects change
// between light and full at a bounded rate.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "arena/ZQArena.h"
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "login/ZQGameSetting.h"
#include "network/protocol.enums.h"
#include "team/ZQTeam.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Who gets a full model first.
int lightRank(const ZQActor& actor) {
  // The order of the names is the ranking: a later name has the greater value and becomes full
  // sooner. An Npc goes before a CollectionMonster, and that before an Enemy.
  enum Rank { None, Monster, FriendFactionPlayer, TeamMember, Boss, Enemy, CollectionMonster, Npc };
  if (actor.isNpc()) return Npc;
  if (actor.isMonster()) {
    const auto& monster = static_cast<const ZQActorMonster&>(actor);
    return monster.isBoss() ? Boss : monster.isCollection() ? CollectionMonster : Monster;
  }
  if (!actor.isPlayer()) return None;
  const ZQActorMain& main = ZQActorMain::Instance();
  // The side is compared before the team, so a team mate on another pvp faction ranks as Enemy.
  if (actor.getPvpFaction() != main.getPvpFaction()) return Enemy;
  if (ZQTeam::Instance().isPlayerInTeam(actor.getID())) return TeamMember;
  return actor.getFactionID() == main.getFactionID() ? FriendFactionPlayer : TeamMember;
}

// A hit, a death or a flight that the old host object has yet to play to its end would be lost with it.
bool isBusy(const ZQActor& actor) {
  // Both update passes skip a busy actor and leave its host object alone. It can be chosen in a
  // later pass, once these have ended.
  return actor.hasEvent(EEventType::Hurt) || actor.hasEvent(EEventType::Dead) || actor.isSpecialMove() ||
         actor.getMoveType() == EMoveType::FastMove;
}

}  // namespace

bool ZQActorManager::isInSight(const ZQActor& actor) const {
  // The own role and the ids in _dicDontShieldID are in sight at any distance.
  if (actor.isMain() || _dicDontShieldID.contains(actor.getID())) return true;
  const ZQActorMain& main = ZQActorMain::Instance();
  const ZQConfig& config = ZQConfig::Instance();
  const double range = config.nMaxModelActorRange;
  // Squares are compared, which spares a root: with a range of 30, an actor 31 away gives 961 >
  // 900 and is out. One at exactly 30 is still in.
  if ((actor.getCachedPos() - main.getCachedPos()).lengthSqr() > range * range) return false;
  const double above = actor.getPosY() - main.getPosY();
  // Up and down have limits of their own. With 10 for higher and 5 for lower, an actor 8 above
  // passes, while one 8 below gives 8 > 5 and fails.
  return above <= config.nMaxModelActorHeightHigher && -above <= config.nMaxModelActorHeightLower;
}

// The first rule that fits decides, so their order matters. `visible` is how many actors the
// running pass has left unshielded before this one.
bool ZQActorManager::isShield(const ZQActor& actor, int visible) const {
  const ZQActorMain& main = ZQActorMain::Instance();
  const ZQGameSetting& setting = ZQGameSetting::Instance();
  // Settings and numbers don't touch monsters; updateShield can still shield them for distance.
  if (actor.isMain() || actor.isMonster()) return false;
  if (actor.isPet() && actor.getOwnerID() == main.getID()) return false;
  if (actor.isNpc()) {
    // Each NPC is decided here and doesn't meet the number limit below. Without a row it stays
    // shown.
    const auto* row = static_cast<const ZQActorNpc&>(actor).getDataCsv();
    return row && row->bIsActorNPC &&
           (setting.bShieldActNpc || setting.nRenderQuality == ZQGameSetting::Quality_Simple);
  }
  const std::int64_t id = actor.getID();
  if (actor.isPlayer() && _dicDontShieldID.contains(id)) return false;
  // Whoever is tied to the own role by one of these ids stays shown, even while players or the
  // faction are shielded.
  for (const std::int64_t close :
       {main.getHuggedActorID(), main.getHuggingActorID(), main.nKissActorID, main.nExpTransActorID})
    if (close == id) return false;
  // The photo screen has a limit of its own, in place of all the shields below.
  if (UIManager::Instance().getUIState() == UIConstants::UISTATE_PHOTO)
    return visible >= ZQConfig::Instance().nPhotoVisibleActors;
  if ((actor.isPlayer() && _bShieldPlayer) || (actor.isPet() && _bShieldPet)) return true;
  if (setting.bShieldFaction && actor.getFactionID() == main.getFactionID()) return true;
  // With a limit of 20, an actor that finds 19 counted is shown as the twentieth; the next finds
  // 20 and is shielded.
  return visible >= setting.nMaxVisibleActors && !ZQSceneManager::Instance().ingoreActorNum();
}

void ZQActorManager::setShieldNpc(bool shield) {
  // This holds until updateShield next runs, which sets the flag anew for each actor it walks.
  walk([shield](ZQActor& actor, std::size_t) {
    if (actor.isNpc()) actor.setShield(shield);
  });
}

void ZQActorManager::setShieldMonster(bool shield) {
  walk([shield](ZQActor& actor, std::size_t) {
    if (actor.isMonster()) actor.setShield(shield);
  });
}

void ZQActorManager::setHiddenPlayer(bool hidden) {
  // The wish is remembered, because switchHost must hide new host objects by it. An unchanged wish
  // ends here.
  if (std::exchange(_bHiddenPlayer, hidden) == hidden) return;
  walk([hidden](ZQActor& actor, std::size_t) {
    if (actor.isPlayer() || actor.isPartner() || actor.isPet()) actor.setHidden(hidden);
  });
}

void ZQActorManager::updateShield() {
  const bool dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo != nullptr;
  int visible = 0;
  walk([&](ZQActor& actor, std::size_t) {
    // Actors walked earlier take the places under the limit first. In a dungeon distance doesn't
    // count.
    const bool shield = (!dungeon && !isInSight(actor)) || isShield(actor, visible);
    actor.setShield(shield);
    // Everyone left unshielded counts, the own role, monsters and NPCs too, though the limit
    // doesn't apply to them.
    visible += !shield;
  });
}

void ZQActorManager::updateLightActors() {
  const ZQConfig& config = ZQConfig::Instance();
  // The count must be positive before it is turned into a std::size_t below, where a negative one
  // would become huge.
  if (config.nMaxUpdateLightActorCountOnce <= 0 ||
      !_lastUpdateLightActorTime.atLeast(config.fUpdateLightActorCD))
    return;

  // By rank and id, the greatest first.
  Scratch<std::pair<int, std::int64_t>> best;
  walk([&](ZQActor& actor, std::size_t at) {
    if (!_entries[at].light || actor.isShield() || actor.isDead() || !isInSight(actor) || isBusy(actor))
      return;
    best.emplace_back(lightRank(actor), actor.getID());
  });
  const std::size_t count = std::min<std::size_t>(best.size(), config.nMaxUpdateLightActorCountOnce);
  // Only the first `count` places need an order; the rest wait for a later pass.
  std::partial_sort(best.begin(), best.begin() + count, best.end(), std::greater());
  // Switching starts after the walk, so the chosen ids are looked up again for their entries.
  for (std::size_t i = 0; i < count; ++i) switchHost(_entries[_dicActors.at(best[i].second)], false);
}

void ZQActorManager::updateFullActors() {
  const ZQConfig& config = ZQConfig::Instance();
  if (!_lastUpdateActorTime.atLeast(config.fUpdateActorCD)) return;
  // There is no ranking on the way to light: the first that qualify in walking order use up the
  // number.
  int left = config.nMaxUpdateActorCountOnce;
  walk([&](ZQActor& actor, std::size_t at) {
    if (left <= 0 || _entries[at].light || !actor.isShield() || actor.isDead() || isBusy(actor)) return;
    --left;
    switchHost(_entries[at], true);
  });
}

void ZQActorManager::switchHost(Entry& entry, bool light) {
  ZQActor& actor = *entry.actor;
  const std::int64_t id = actor.getID();
  // Asked before the host object changes, so that the new one can be sent on walking below.
  const bool walking = actor.isMoving();
  // Read from the old object, for the new one.
  actor.getCachedPos();
  actor.getCachedDir();
  entry.light = light;
  // A light object gives way before the full one comes.
  if (!light) CS_RemoveActorLight(id);
  // Towards light the order is reversed: the light object is added and taken over first, and the
  // full one is removed after that.
  actor.changeCSClass(light ? CS_AddActorLight(id, actor.getType(), EActorState::EActorState_Normal)
                            : CS_AddActor(id, actor.getType(), EActorState::EActorState_Normal));
  if (light) CS_RemoveActorOnly(id);
  actor.refreshCSClass(!light);
  if (walking) actor.walkOn();
  // The new host object has to be told of the hiding again, since setHiddenPlayer acts only when
  // the wish changes.
  if (_bHiddenPlayer && (actor.isPlayer() || actor.isPartner() || actor.isPet())) actor.setHidden(true);
  if (actor.isPlayer() || actor.isPet() || actor.isPartner()) ZQArena::Instance().onActorEnter(actor);
}

}  // namespace zq
