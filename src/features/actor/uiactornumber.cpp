/*
 * Pops up hit numbers, misses, heals and status words over actors and takes their items back once
 * the animation has run out. addPopupNumberHurt and showFightingStatus decide whether anything is
 * worth showing, and both end in addPopupNumber, which takes an item from the pool of its kind,
 * fills it, ties it to the actor and hands it to animate. A timer runs update, which returns
 * finished items to their pools. Normal hits are also remembered by actor in _lastNormal, so that
 * a new one can push the previous one aside.
 */
#include "actor/uiactornumber.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.05;
// Horizontal and vertical distance added up: 4 across and 3 down make 7, which pushes; 6 and 5
// make 11, which does not.
constexpr double kCrowded = 10;  // numbers nearer than this push each other

// Too long to be made anew for every hit without allocating.
const std::string kOffset = "animation_offset", kRise = "anim_normalhit_01", kPushed = "anim_normalhit_02";

struct Kind {
  int kind;
  const char* design;
  // Serves twice: onInit hands it to the pool at the start, and gc trims the pool with the same
  // figure.
  std::size_t ready;
};
// onInit sets up only the pools listed here, so a kind needs a row before addPopupNumber is given
// it; the range check there does not look at this table.
constexpr Kind kKinds[] = {{EFlytextType::NormalHurtFromRole, "template_normal_role", 30},
                           {EFlytextType::NormalHurtFromPartner, "template_normal_partner", 30},
                           {EFlytextType::NormalHurtFromPet, "template_normal_pet", 30},
                           {EFlytextType::NormalHurtFromOthers, "template_normal_others", 30},
                           {EFlytextType::CriticalHurtFromRole, "template_critical_role", 5},
                           {EFlytextType::CriticalHurtFromPartner, "template_critical_partner", 2},
                           {EFlytextType::CriticalHurtFromPet, "template_critical_pet", 2},
                           {EFlytextType::CriticalHurtFromOthers, "template_critical_others", 5},
                           {EFlytextType::Miss, "template_miss", 2},
                           {EFlytextType::HealHP, "template_heal", 2},
                           {EFlytextType::Lucky, "template_lucky", 1},
                           {EFlytextType::CriticalLucky, "template_criticallucky", 1},
                           {EFlytextType::FightingStatusRole, "template_fightingstatus_role", 1},
                           {EFlytextType::FightingStatusOthers, "template_fightingstatus_others", 1},
                           {EFlytextType::Exp, "template_exp", 1},
                           {EFlytextType::Dizzy, "template_dizzy", 1},
                           {EFlytextType::Silence, "template_silence", 1},
                           {EFlytextType::Frozen, "template_frozen", 1},
                           {EFlytextType::KnockDown, "template_knockdown", 1}};

// Tests a range, so the enum must keep the normal kinds side by side, with no other kind between
// them.
bool isNormal(int kind) {
  return kind >= EFlytextType::NormalHurtFromRole && kind <= EFlytextType::NormalHurtFromOthers;
}
bool isFightingStatus(int kind) {
  return kind == EFlytextType::FightingStatusRole || kind == EFlytextType::FightingStatusOthers;
}

}  // namespace

void uiactornumber::onInit() {
  for (const Kind& kind : kKinds)
    _pools[kind.kind].init(isNormal(kind.kind)           ? _multilist_normal
                           : isFightingStatus(kind.kind) ? _multilist_fightingstatus
                                                         : _multilist_critial,
                           kind.ready, kind.design);
  _numbers.clear();
  _lastNormal.clear();
  bForbidAddPopup = false;
  _updateTimer.repeat(kUpdateInterval, [this] { update(); });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::GC, _gc);
}

// The timer's callback holds this object, so it has to stop here.
void uiactornumber::onDestroy() {
  _updateTimer.stop();
  _gc.remove();
}

// Shows nothing if popups are forbidden, the kind is out of range, the dialog is not loaded or the
// actor is not found. The range check must come before the kind is used as an index into _pools.
void uiactornumber::addPopupNumber(int flyText, const std::string& text, std::int64_t actor) {
  if (bForbidAddPopup || flyText <= EFlytextType::None || flyText >= EFlytextType::Max || !IsLoaded() ||
      !findActor(actor))
    return;
  const UIObject item = _pools[flyText].take();
  if (flyText == EFlytextType::Miss) {
    const bool mine = actor == ZQActorMain::Instance().getID();
    item->FindChild("image_role")->SetActive(mine);
    item->FindChild("image_other")->SetActive(!mine);
  } else if (flyText != EFlytextType::Lucky) {
    item->FindChild("text_value")->SetPureText(text);
  }
  item->SetActive(true);
  item->SetTraceActor(actor, UIConstants::TraceType_ActorHitPos);
  // Comes last because animate compares the item's position with that of the actor's previous
  // number and starts the animation that update waits for.
  animate(_numbers.emplace_back(Number{flyText, actor, item, item->FindChild(kOffset)}));
}

void uiactornumber::animate(Number& number) {
  if (isNormal(number.kind)) {
    const auto last = _lastNormal.find(number.actor);
    if (last != _lastNormal.end()) {
      // Only the newest normal number of the actor is compared. It is then replaced by the new
      // one, pushed or not.
      const UIObject& old = last->second.item;
      if (std::abs(old->GetPosX() - number.item->GetPosX()) +
              std::abs(old->GetPosY() - number.item->GetPosY()) <
          kCrowded)
        last->second.animation->PlayAnimator(kPushed);
      last->second = number;
    } else if (_spareNodes.empty()) {
      _lastNormal.emplace(number.actor, number);
    } else {
      // A map node kept by update is given a new key and value and put back, so that an actor's
      // first number need not allocate one. This branch runs only when the actor has no entry, so
      // the insert cannot meet a duplicate.
      auto& node = _spareNodes.back();
      node.key() = number.actor;
      node.mapped() = number;
      _lastNormal.insert(std::move(node));
      _spareNodes.pop_back();
    }
    return number.animation->PlayAnimator(kRise);
  }
  if (!isFightingStatus(number.kind)) return number.animation->PlayAnimator("");
  number.animation->PlayAnimator(number.kind == EFlytextType::FightingStatusRole ? "ui_uiactornumber_fighting"
                                                                                 : kPushed);
  // The actor is used without a null check because addPopupNumber has looked it up earlier in the
  // same call; any other caller would have to do so too.
  const bool fighting = findActor(number.actor)->getFightingStatus();
  number.animation->FindChild("text_off")->SetActive(!fighting);
  number.animation->FindChild("text_on")->SetActive(fighting);
}

void uiactornumber::addPopupNumberHurt(int flyText, int showFlag, int value, std::int64_t actor,
                                       std::int64_t causer) {
  switch (showFlag) {
    case EShowFlagType::NormalHurt:
    case EShowFlagType::CriticalHurt:
      // A plain or critical hit of 0 shows nothing, whereas the lucky cases below pass even a 0
      // on.
      if (value != 0) addPopupNumber(flyText, std::to_string(value), actor);
      break;
    case EShowFlagType::LuckyHurt:
    case EShowFlagType::LuckyCritical:
      addPopupNumber(flyText, std::to_string(value), actor);
      break;
    case EShowFlagType::Miss:
      addPopupNumber(flyText, "", actor);
      break;
    case EShowFlagType::HealHP:
      // Heals are shown only if the player is the one healed or the one who caused it; a heal of
      // 250 then reads "+250".
      if (const std::int64_t main = ZQActorMain::Instance().getID(); actor == main || causer == main)
        addPopupNumber(flyText, "+" + std::to_string(value), actor);
      break;
  }
}

void uiactornumber::showFightingStatus(std::int64_t actor) {
  if (actor == ZQActorMain::Instance().getID()) addPopupNumber(EFlytextType::FightingStatusRole, "", actor);
}

void uiactornumber::update() {
  // An item goes back to its pool in the same step that drops its entry from _numbers, so it is
  // not given back twice.
  std::erase_if(_numbers, [this](const Number& number) {
    if (number.animation->IsPlayingAnimator()) return false;
    _pools[number.kind].giveBack(number.item);
    const auto last = _lastNormal.find(number.actor);
    // The entry may already belong to a newer number of the same actor, which must stay, hence the
    // comparison of items. If it is this one, its node is kept for animate to use again.
    if (last != _lastNormal.end() && last->second.item == number.item)
      _spareNodes.push_back(_lastNormal.extract(last));
    return true;
  });
}

// Numbers on the screen stay in _numbers and finish as usual; update copes with their missing
// entries in _lastNormal. The next normal hit on an actor merely finds no earlier one to push.
void uiactornumber::gc() {
  _lastNormal.clear();
  _spareNodes.clear();
  for (const Kind& kind : kKinds) _pools[kind.kind].trim(kind.ready);
}

}  // namespace zq
