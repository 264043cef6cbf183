/*
 * Draws the heads and health of both teams and the clock while a fight runs. Each side has a
 * bundle of widgets, and the same _showSide and _showHP fill whichever bundle they are given. On
 * each timer tick the two ID lists of ZQArena are resolved to actors; the heads are redrawn only
 * when that reports true, the health and the clock every time.
 */
#include "arena/uiarenabattle.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorPartner.h"
#include "arena/ZQArena.h"
#include "core/ZQCommon.h"
#include "partner/ZQCsvPartnerTeamUnlock.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

// The order has to follow the fields of Portraits: player, pet, partners, locks. Partners and
// locks have the same type, so exchanging them would still compile.
uiarenabattle::Portraits uiarenabattle::_myPortraits() const {
  return {_group_player,
          _group_pet,
          {_group_partnerhead1, _group_partnerhead2, _group_partnerhead3},
          {_group_none1, _group_none2, _group_none3}};
}

uiarenabattle::Portraits uiarenabattle::_enemyPortraits() const {
  return {_group_playerenemy,
          _group_petenemy,
          {_group_partnerhead1enemy, _group_partnerhead2enemy, _group_partnerhead3enemy},
          {_group_none1enemy, _group_none2enemy, _group_none3enemy}};
}

void uiarenabattle::onShow() {
  _updateTimer.repeat(1, [this] { update(); });
  // Both sides start empty, so no actor of an earlier fight is shown. The update() below makes the
  // first attempt to resolve the new ones.
  _mySide = _enemySide = {};
  _showSide(_myPortraits(), _mySide, &ZQActorMain::Instance());
  // The enemy's player is not resolved yet, and null hides the head until it is.
  _showSide(_enemyPortraits(), _enemySide, nullptr);
  update();
  if (const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap())
    _image_voidbg->SetActive(map->iUIMode == UIConstants::UIMode_ARENA);
}

void uiarenabattle::update() {
  if (!IsShow()) return;
  const ZQActor* me = &ZQActorMain::Instance();
  if (_mySide.resolve(ZQArena::Instance().listTeammateID)) _showSide(_myPortraits(), _mySide, me);
  if (_enemySide.resolve(ZQArena::Instance().listEnemyID))
    _showSide(_enemyPortraits(), _enemySide, _enemySide.player());
  showFightClock({_text1, _text2, _text4, _text5});
  _showHP(_myPortraits(), _mySide, me);
  _showHP(_enemyPortraits(), _enemySide, _enemySide.player());
}

void uiarenabattle::_showSide(const Portraits& groups, const ArenaSide& side, const ZQActor* player) {
  setGroupDataPlayer(groups.player, player);
  for (int slot = 1; slot <= kPartners; ++slot) {
    const auto* unlock = ZQCsvPartnerTeamUnlockManager::Instance().getDataByID(slot);
    // A slot is locked while its side's player is below the unlock level: with 30 required, level
    // 29 is locked and level 30 is not. A slot without a table row, or a side without a player,
    // counts as open.
    const bool locked = unlock && player && player->getLevel() < unlock->iUnlockLevel;
    // Only the main player sees the lock sign; a locked slot of the enemy is merely hidden. When
    // locked is true, player cannot be null.
    groups.locks[slot - 1]->SetActive(locked && player->isMain());
    setGroupDataPartner(groups.partners[slot - 1], locked ? nullptr : side.partner(slot));
  }
  setGroupDataPet(groups.pet, side.pet());
}

void uiarenabattle::_showHP(const Portraits& groups, const ArenaSide& side, const ZQActor* player) {
  setGroupDataHP(groups.player, player);
  for (int slot = 1; slot <= kPartners; ++slot) setGroupDataHP(groups.partners[slot - 1], side.partner(slot));
  setGroupDataHP(groups.pet, side.pet());
}

void uiarenabattle::setGroupDataPlayer(const UIObject& group, const ZQActor* actor) {
  group->SetActive(actor != nullptr);
  if (!actor) return;
  showActorHead(group->FindChild("image_head"), *actor);
  group->FindChild("text_level")->SetPureText(std::to_string(actor->getLevel()));
}

void uiarenabattle::setGroupDataPartner(const UIObject& group, const ZQActor* actor) {
  // Testing the kind as well as the pointer is what permits the cast to ZQActorPartner below.
  const bool present = actor && actor->isPartner();
  group->SetActive(present);
  if (!present) return;
  showActorHead(group->FindChild("image_head"), *actor);
  group->FindChild("image_quality")
      ->SetUIImage(ZQCommon::getPartnerHeadBgIcon(static_cast<const ZQActorPartner*>(actor)->getQuality()));
}

void uiarenabattle::setGroupDataPet(const UIObject& group, const ZQActor* actor) {
  group->SetActive(actor != nullptr);
  if (actor) showActorHead(group->FindChild("image_icon"), *actor);
}

}  // namespace zq
