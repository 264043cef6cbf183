/*
 * Keeps the player's portrait current in two ways. Changes of health, mana, level, VIP level and
 * fight power come as events, and onEvent redraws just the part concerned, while a timer that runs
 * from onShow to onHide drives the twinkling of buffs and the pet's wait. Events that come while
 * it is hidden are dropped, so onShow draws the parts anew. _listBuffIcons mirrors the buff items
 * on the screen, and refreshBuffList rebuilds both together.
 */
#include "mainscreen/uimainrole.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "item/uidrug.h"
#include "item/uipackage.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetmain.h"
#include "skill/ActorBuff.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvStatus.h"
#include "skill/showBuffIcon.h"
#include "skill/uibufflist.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.01;
constexpr double kTwinkleTime = 2;  // the last seconds of a buff
constexpr double kTwinklesPerSecond = 2;

// Callers must expect null: refreshPet then hides the pet's group, and a press on the pet's head
// does nothing.
const ZQPetData* lastBattlePet() {
  ZQPetManager& pets = ZQPetManager::Instance();
  return pets.getPetByDBID(pets.getLastBattleDBID());
}

bool isFighting(const ZQPetData& pet) { return pet.clientPetData.position() == EPetPosition::ePetPos_Battle; }

// The text is rounded down, so 99.6 reads as 99, while the bar takes the exact share. A maximum of
// 0 gives an empty bar instead of a division by zero.
void showBar(const UIObject& bar, const UIObject& text, double value, double most) {
  bar->SetSliderValue(most > 0 ? value / most : 0);
  text->SetPureText(numberText(std::floor(value)));
}

}  // namespace

void uimainrole::onInit() {
  for (const int event :
       {ZQEventConstants::ActorSetHP, ZQEventConstants::ActorSetMP, ZQEventConstants::ActorSetAttr,
        ZQEventConstants::ActorSetVIPLevel, ZQEventConstants::MainLevelUp, ZQEventConstants::MainFightPower})
    ZQEventManager::Instance().addEventListener(event, _onEvent);
}

void uimainrole::onShow() {
  refreshHP();
  refreshMP();
  refreshVIP();
  refreshLevel();
  refreshFightPower();
  _image_pro->SetUIImage(ZQCommon::getActorProfessionIcon(player().getProfession()));
  _button_myself_head->SetUIImage(ZQCommon::getPlayerHeadIcon(player().getProfession(), player().getSex()));
  _group_vip->SetActive(!ZQGameClient::Instance().getPaidHidden());
  _timer.repeat(kUpdateInterval, [this] { update(); });
  refreshPet();
  refreshBuffList();
}

void uimainrole::onEvent(const ZQEvent& event) {
  const int id = event.eEventConstants;
  // The two Main events are taken as the player's own without a look at their actor. The others
  // may concern another actor, or carry none, and are then dropped.
  const bool own = id == ZQEventConstants::MainLevelUp || id == ZQEventConstants::MainFightPower ||
                   (event.actor && event.actor->isMain());
  if (!own || !IsShow()) return;
  switch (id) {
    case ZQEventConstants::ActorSetHP:
      return refreshHP();
    case ZQEventConstants::ActorSetMP:
      return refreshMP();
    case ZQEventConstants::ActorSetAttr:
      if (event.attrType == ECharAttr::CharAttr_MaxHP) refreshHP();
      if (event.attrType == ECharAttr::CharAttr_MaxMP) refreshMP();
      return;
    case ZQEventConstants::ActorSetVIPLevel:
      return refreshVIP();
    case ZQEventConstants::MainLevelUp:
      return refreshLevel();
    case ZQEventConstants::MainFightPower:
      return refreshFightPower();
  }
}

void uimainrole::refreshHP() { showBar(_slider_hpbar, _text_hp, player().getHP(), player().getHPMax()); }
void uimainrole::refreshMP() { showBar(_slider_mpbar, _text_mp, player().getMP(), player().getMPMax()); }
void uimainrole::refreshLevel() { _text_level->SetPureText(std::to_string(player().getLevel())); }
void uimainrole::refreshVIP() { _text_vip->SetPureText(std::to_string(player().getVIPLevel())); }
void uimainrole::refreshFightPower() {
  _text_fightpower->SetPureText(std::to_string(player().getFightPower()));
}

void uimainrole::refreshBuffList() {
  if (!IsShow()) return;
  _uilist_buff->IdleAllListItem();
  _listBuffIcons.clear();
  for (const auto* buff : player().getActorBuff().getShowBuffs()) {
    // The first buff without time left ends the loop, so the order that getShowBuffs gives decides
    // what appears. If such a buff were drawn, updateBuffs would rebuild the list at every tick.
    if (buff->getDuration() <= 0 || std::ssize(_listBuffIcons) == SkillConstants::MaxBuffShowCount) break;
    const ZQCsvStatus& row = *buff->buffCsv;
    const UIObject item = _uilist_buff->AddListItem();
    item->SetUserDataNumber(row.iStatusID);
    showBuffIcon(item->FindChild("image_buff"), row);
    onClick(item->FindChild("button_buff"), [this] { onbutton_buff(); });
    _listBuffIcons.push_back({row.iStatusID, item->FindChild("image_twinkle")});
    // Matches the false twinkling flag of the new entry: updateBuffs switches the overlay on only
    // when that flag flips.
    _listBuffIcons.back().twinkle->SetActive(false);
  }
}

void uimainrole::update() {
  updateBuffs();
  updatePetCD();
}

void uimainrole::updateBuffs() {
  for (BuffIcon& icon : _listBuffIcons) {
    const auto* buff = player().getActorBuff().getBuff(icon.status);
    const double left = buff ? buff->getDuration() : 0;
    // Must leave the loop here, because refreshBuffList clears the very vector that the loop
    // walks.
    if (left <= 0) return refreshBuffList();
    if (!icon.twinkling && left > kTwinkleTime) continue;
    if (!std::exchange(icon.twinkling, true)) icon.twinkle->SetActive(true);
    // The absolute sine repeats every half second: with 2 seconds left alpha is 0, at 1.75 it is
    // 1, and at 1.5 it is 0 again.
    icon.twinkle->SetAlpha(std::abs(std::sin(ZQConstants::Pi * left * kTwinklesPerSecond)));
  }
}

void uimainrole::refreshPet() {
  if (!IsShow()) return;
  const ZQPetData* pet = lastBattlePet();
  _group_pet->SetActive(pet != nullptr);
  if (pet) {
    if (pet->petCsv) _image_pet_head->SetSprite(pet->petCsv->strPetHeadIcon);
    _text_fight->SetActive(!isFighting(*pet));
    _text_petlevel->SetActive(isFighting(*pet));
    _text_petlevel->SetPureText(std::to_string(pet->clientPetData.level()));
  }
  // The wait may have ended while this was closed, and the pet hasn't been called yet.
  _slider_cd->SetActive(ZQPetManager::Instance().getPetDeadTime() > 0);
}

void uimainrole::updatePetCD() {
  // A call without a connection would be its only one.
  if (!_slider_cd->IsActive() || !ZQDrovNetwork::Instance().isHeard()) return;
  ZQPetManager& pets = ZQPetManager::Instance();
  if (const double progress = pets.getPetDeadProgress(); progress > 0)
    return _slider_cd->SetSliderValue(progress);
  // Hidden before the request goes out. A hidden bar ends this method at its first test, so one
  // wait leads to one request at most, until refreshPet shows the bar again.
  _slider_cd->SetActive(false);
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().csvWorldMap;
  // On a map without bPetRevive the wait just ends, and calling the pet is left to a press on its
  // head.
  if (map && map->bPetRevive) pets.reqSetBattle(pets.getLastBattleDBID());
}

void uimainrole::onbutton_pet_head(const UIObject&) {
  const ZQPetData* pet = lastBattlePet();
  if (!pet) return;
  if (isFighting(*pet)) return uipetmain::Instance().show();
  ZQPetManager& pets = ZQPetManager::Instance();
  if (pets.getPetDeadProgress() > 0) return notify("PetDeadCD");
  pets.reqSetBattle(pet->clientPetData.dbid());
}

void uimainrole::onbutton_myself_head(const UIObject&) { uipackage::Instance().show(); }
void uimainrole::onbutton_recovery(const UIObject&) { uidrug::Instance().show(); }
void uimainrole::onbutton_buff() { uibufflist::Instance().show(player().getID()); }

}  // namespace zq
