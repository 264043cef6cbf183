/*
 * Picks from the player's buffs the longest of each holding kind and counts them down. show fills
 * _dicShowBuffs, indexed by kind, and from it the sorted _listShowBuffs; refresh draws that list,
 * and update ticks the drawn lines. When no line has time left, refresh hides the dialog.
 */
#include "skill/uidebuff.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGameString.h"
#include "skill/ActorBuff.h"
#include "skill/ActorBuffData.h"
#include "skill/ZQCsvStatus.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.1;
// By kind.
constexpr const char* kIcons[] = {"", "ui:icons_status2", "ui:icons_status1", "ui:icons_status3",
                                  "ui:icons_status4"};

// A missing buff counts as one with no time left, so callers need a single test for both.
double timeLeft(int status) {
  const ActorBuffData* buff = ZQActorMain::Instance().getActorBuff().getBuff(status);
  return buff ? buff->getDuration() : 0;
}

// Above one second the time is rounded up, below it tenths show: 2.3 gives 3.0, 0.4 gives 0.4.
void showTimeLeft(const UIObject& item, double seconds) {
  item->FindChild("text_countdown")
      ->SetPureText(formatText("%.1f", seconds > 1 ? std::ceil(seconds) : seconds));
}

}  // namespace

// The first freeze, stun or knock-down in the effect list decides at once, even after a ban on
// attacks. Silence needs two bans, so a status that forbids normal attacks alone is None.
uidebuff::Kind uidebuff::kindOf(const ZQCsvStatus& status) {
  if (!status.bShowUIDebuff) return None;
  int forbidden = 0;
  for (const int effect : status.listIEffectType) {
    if (effect == EStatusEffectType::Fixed) return Frozen;
    if (effect == EStatusEffectType::Dizzy) return Dizzy;
    if (effect == EStatusEffectType::KnockDown) return KnockDown;
    if (effect == EStatusEffectType::ForbidNormalAttack || effect == EStatusEffectType::ForbidSkillAttack)
      ++forbidden;
  }
  return forbidden == 2 ? Silent : None;
}

// The place in the array is the kind. The status must be one that show has chosen; any other would
// give Kinds, which has no icon.
uidebuff::Kind uidebuff::_getShowType(int status) const {
  return static_cast<Kind>(std::ranges::find(_dicShowBuffs, std::optional(status)) - _dicShowBuffs.begin());
}

bool uidebuff::_sortByDuration(int a, int b) { return timeLeft(a) < timeLeft(b); }

void uidebuff::show() {
  _dicShowBuffs = {};
  // With stuns of 2 and 5 seconds and a frost of 3, the 5 second stun is kept and the list runs 3,
  // 5. The slot of None stays empty.
  for (const auto* buff : ZQActorMain::Instance().getActorBuff().getShowBuffs()) {
    const Kind kind = kindOf(*buff->buffCsv);
    std::optional<int>& chosen = _dicShowBuffs[kind];
    if (kind != None && (!chosen || _sortByDuration(*chosen, buff->getCsvID()))) chosen = buff->getCsvID();
  }
  _listShowBuffs.clear();
  for (const std::optional<int>& chosen : _dicShowBuffs)
    if (chosen) _listShowBuffs.push_back(*chosen);
  std::ranges::sort(_listShowBuffs, _sortByDuration);
  if (IsShow())
    refresh();
  else if (!_listShowBuffs.empty())
    SetShow(true);
}

void uidebuff::onShow() {
  _updateTimer.repeat(kUpdateInterval, [this] { update(); });
  refresh();
}

void uidebuff::refresh() {
  bool any = false;
  for (const int status : _listShowBuffs) {
    const double left = timeLeft(status);
    if (left <= 0) continue;
    any = true;
    const Kind kind = _getShowType(status);
    const UIObject item = _uilist_controldebuff->TryAddListItem();
    item->SetUserDataNumber(status);
    item->FindChild("image_debuff")->SetUIImage(kIcons[kind]);
    item->FindChild("text_debuff")->SetPureText(gameText("uidebuff_showtype" + std::to_string(kind)));
    showTimeLeft(item, left);
  }
  any ? _uilist_controldebuff->EndTryAddListItem() : SetShow(false);
}

void uidebuff::update() {
  for (int i = 0, count = _uilist_controldebuff->GetListItemCount(); i < count; ++i) {
    const UIObject item = _uilist_controldebuff->GetListItemByIndex(i);
    const double left = timeLeft(numberOf(item));
    // The redraw replaces the lines this loop walks through, so the loop must end here.
    if (left <= 0) return refresh();
    showTimeLeft(item, left);
  }
}

}  // namespace zq
