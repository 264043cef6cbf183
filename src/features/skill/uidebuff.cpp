#include "skill/uidebuff.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGameString.h"
#include "skill/ActorBuff.h"
#include "skill/ActorBuffData.h"
#include "skill/ZQCsvStatus.h"

namespace {

constexpr double kUpdateInterval = 0.1;
// By kind.
constexpr const char* kIcons[] = {"", "ui:icons_status2", "ui:icons_status1", "ui:icons_status3",
                                  "ui:icons_status4"};

double timeLeft(int status) {
  const ActorBuffData* buff = ZQActorMain::Instance().getActorBuff().getBuff(status);
  return buff ? buff->getDuration() : 0;
}

void showTimeLeft(const UIObject& item, double seconds) {
  item->FindChild("text_countdown")->SetPureText(formatText("%.1f", seconds > 1 ? std::ceil(seconds) : seconds));
}

}  // namespace

uidebuff::Kind uidebuff::_getShowType(const ZQCsvStatus& status) {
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

void uidebuff::show() {
  _listShowBuffs.clear();
  for (const auto* buff : ZQActorMain::Instance().getActorBuff().getShowBuffs()) {
    const Line line{_getShowType(*buff->buffCsv), buff->getCsvID(), buff->getDuration()};
    if (line.kind == None) continue;
    const auto chosen = std::ranges::find(_listShowBuffs, line.kind, &Line::kind);
    if (chosen == _listShowBuffs.end())
      _listShowBuffs.push_back(line);
    else if (line.left > chosen->left)
      *chosen = line;
  }
  std::ranges::sort(_listShowBuffs, {}, &Line::left);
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
  for (const Line& line : _listShowBuffs) {
    const double left = timeLeft(line.status);
    if (left <= 0) continue;
    any = true;
    const UIObject item = _uilist_controldebuff->TryAddListItem();
    item->SetUserDataNumber(line.status);
    item->FindChild("image_debuff")->SetUIImage(kIcons[line.kind]);
    item->FindChild("text_debuff")->SetPureText(gameText("uidebuff_showtype" + std::to_string(line.kind)));
    showTimeLeft(item, left);
  }
  any ? _uilist_controldebuff->EndTryAddListItem() : SetShow(false);
}

void uidebuff::update() {
  for (int i = 0, count = _uilist_controldebuff->GetListItemCount(); i < count; ++i) {
    const UIObject item = _uilist_controldebuff->GetListItemByIndex(i);
    const double left = timeLeft(static_cast<int>(item->GetUserDataNumber()));
    if (left <= 0) return refresh();
    showTimeLeft(item, left);
  }
}
