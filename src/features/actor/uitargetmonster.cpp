/*
 * Polls the selected actor and draws it into one of two panels, for players or for all others.
 * onUpdate lets refreshSelect choose the panel and redraw the values that changed, then rebuilds
 * the buff icons for a new target or just refreshes the special bar for the same one. `_shown` and
 * `_selectActorID` hold what is drawn at present, and both are cleared when the target goes.
 * Changes to the icons of an unchanged target come through refreshBuffList or showBuffs.
 */
#include "actor/uitargetmonster.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "relation/relation.enums.h"
#include "relation/uicheckfriend.h"
#include "skill/ActorBuff.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvStatus.h"
#include "skill/showBuffIcon.h"
#include "skill/uibufflist.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.1;

ZQActor* selected() { return findActor(ZQActorMain::Instance().getSelectActorID()); }

const ActorBuffData* specialOf(const std::vector<const ActorBuffData*>& buffs, bool monster) {
  // Searches from the back, so the last marked buff wins when there are several.
  const auto last = std::find_if(buffs.rbegin(), buffs.rend(),
                                 [](const ActorBuffData* buff) { return buff->buffCsv->bSpecialBar; });
  return monster && last != buffs.rend() ? *last : nullptr;
}

}  // namespace

void uitargetmonster::onInit() {
  _target = bind(_anchor_target);
  _player = bind(_anchor_player);
  _shown = nullptr;
  _selectActorID = 0;
  _group_specialbuff->SetActive(false);
}

uitargetmonster::Panel uitargetmonster::bind(const UIObject& root) {
  // Both panels start hidden; refreshSelect shows the one that fits the target.
  root->SetActive(false);
  onClick(root->FindChild("button_showlist"), [this] { onbutton_showlist({}); });
  return {root,
          root->FindChild("uilist_buff"),
          root->FindChild("text_name"),
          root->FindChild("text_level"),
          root->FindChild("image_head"),
          root->FindChild("slider_hpbar")};
}

void uitargetmonster::onShow() {
  _updateTimer.repeat(kUpdateInterval, [this] { onUpdate(); });
}

void uitargetmonster::onDestroy() {
  _updateTimer.stop();
  // With no panel and no id remembered, the next target counts as new and everything is drawn
  // again.
  _shown = nullptr;
  _selectActorID = 0;
}

void uitargetmonster::onUpdate() {
  const ZQActor* target = selected();
  if (!target) {
    if (!_shown) return;
    // Hides the panel once; later ticks without a target return at the check above.
    std::exchange(_shown, nullptr)->root->SetActive(false);
    _selectActorID = 0;
    return showSpecialBuff(nullptr);
  }
  refreshSelect(*target);
  // The id changes after refreshSelect, which compares it with the new target to decide on a full
  // redraw. A new target gets its whole buff list, while the same one gets just the bar, whose
  // remaining time moves on each tick.
  if (std::exchange(_selectActorID, target->getID()) != target->getID()) return refreshBuffList();
  showSpecialBuff(specialOf(target->getActorBuff().getShowBuffs(), target->isMonster()));
}

void uitargetmonster::refreshSelect(const ZQActor& target) {
  Panel& panel = target.isPlayer() ? _player : _target;
  // Another panel or actor makes the remembered name, level and health worthless, so each is drawn
  // even if it happens to be equal.
  const bool other = _shown != &panel || _selectActorID != target.getID();
  if (_shown != &panel) {
    if (_shown) _shown->root->SetActive(false);
    panel.root->SetActive(true);
    _shown = &panel;
    // showBuffs fills `_uilist_buff`, so it must point to the list of the visible panel.
    _uilist_buff = panel.buffs;
  }
  if (other && target.isPlayer())
    panel.head->SetUIImage(ZQCommon::getPlayerHeadIcon(target.getProfession(), target.getSex()));
  if (other || _name != target.getName()) {
    _name = target.getName();
    panel.name->SetPureText(target.isMonster() ? _name : defuse(_name));
  }
  if (other || _level != target.getLevel())
    panel.level->SetPureText(std::to_string(_level = target.getLevel()));
  const int most = target.getHPMax();
  // A dead actor shows an empty bar, and one without a positive maximum a full one. Otherwise 300
  // of 400 gives 0.75, and more than the maximum is capped at 1.
  const double hp = target.isDead() ? 0 : most > 0 ? std::min(1.0, 1.0 * target.getHP() / most) : 1;
  if (other || _hp != hp) panel.hpBar->SetSliderValue(_hp = hp);
}

void uitargetmonster::refreshBuffList() {
  // Does nothing until a tick has chosen a panel, since `_uilist_buff` belongs to that panel.
  const ZQActor* target = _shown && IsShow() ? selected() : nullptr;
  if (target) showBuffs(target->getActorBuff().getShowBuffs(), target->isMonster());
}

void uitargetmonster::showBuffs(const std::vector<const ActorBuffData*>& buffs, bool monster) {
  for (std::size_t i = 0; i < buffs.size() && i < std::size_t{SkillConstants::MaxBuffShowCount}; ++i) {
    const ZQCsvStatus& row = *buffs[i]->buffCsv;
    // A monster's marked buffs stay out of the icons; the last of them goes to the bar below.
    if (monster && row.bSpecialBar) continue;
    const UIObject item = _uilist_buff->TryAddListItem();
    showBuffIcon(item->FindChild("image_buff"), row);
    onClick(item->FindChild("button_buff"), [this] { onbutton_buff(); });
  }
  _uilist_buff->EndTryAddListItem();
  showSpecialBuff(specialOf(buffs, monster));
}

void uitargetmonster::showSpecialBuff(const ActorBuffData* buff) {
  _group_specialbuff->SetActive(buff != nullptr);
  if (!buff) return;
  _image_buff->SetUIImage(buff->buffCsv->strIconName);
  _text_buffname->SetPureText(buff->buffCsv->strName);
  // The whole time in seconds from a count and an interval in milliseconds: 5 times 2000 gives 10,
  // so 4 seconds left fill 0.4 of the bar. A product of zero leaves the bar empty instead of
  // dividing by it.
  const double whole = buff->buffCsv->iKeepCounts * buff->buffCsv->iInterTime * 0.001;
  _slider_time->SetSliderValue(whole > 0 ? buff->getDuration() / whole : 0);
}

void uitargetmonster::onbutton_buff() {
  uibufflist::Instance().show(ZQActorMain::Instance().getSelectActorID());
}

void uitargetmonster::onbutton_showlist(const UIObject&) {
  const ZQActor* target = selected();
  // The selection may have gone or changed since the panel was drawn, so it is looked up again at
  // the click.
  if (!target || !target->isPlayer()) return;
  uicheckfriend::Instance().show(
      ECheckFriendType::TargetMonster,
      {target->getID(), target->getName(), target->getProfession(), target->getSex(), target->getLevel(),
       target->getLeagueID(), target->getHeadFrame(), target->getHeadExpression(), target->getFactionID()});
}

}  // namespace zq
