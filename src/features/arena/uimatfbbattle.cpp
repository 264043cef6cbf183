/*
 * Shows both teams of a fight as two lists of five rows, brought up to date by a timer while the
 * window is open. Each side is refilled with names, heads and levels only when its resolve call
 * returns true, while the HP is written on every update. Both steps walk rowsOf, so a row's index
 * means the same actor in each.
 */
#include "arena/uimatfbbattle.h"

#include "actor/ZQActor.h"
#include "arena/ZQArena.h"
#include "common/Text.h"

namespace zq {
namespace {
// The order is fixed and an empty place stays in it as null, so the pet is at index 4 even when a
// partner is missing.
std::array<const ZQActor*, 5> rowsOf(const ArenaSide& side) {
  return {side.player(), side.partner(1), side.partner(2), side.partner(3), side.pet()};
}
}  // namespace

void uimatfbbattle::onShow() {
  _updateTimer.repeat(1, [this] { update(); });
  // The sides start empty and are drawn once in that state, so that _showHP finds its five rows
  // even if nothing resolves yet.
  _mySide = _enemySide = {};
  _fillSide(_uilist_member, _text_myname, _mySide);
  _fillSide(_uilist_enemy, _text_enemy, _enemySide);
  update();
}

void uimatfbbattle::update() {
  if (!IsShow()) return;
  if (_mySide.resolve(ZQArena::Instance().listTeammateID)) _fillSide(_uilist_member, _text_myname, _mySide);
  if (_enemySide.resolve(ZQArena::Instance().listEnemyID)) _fillSide(_uilist_enemy, _text_enemy, _enemySide);
  showFightClock({_text1, _text2, _text4, _text5});
  _showHP(_uilist_member, _mySide);
  _showHP(_uilist_enemy, _enemySide);
}

void uimatfbbattle::_fillSide(const UIObject& list, const UIObject& name, const ArenaSide& side) {
  name->SetPureText(side.player() ? defuse(side.player()->getName()) : "");
  for (const ZQActor* actor : rowsOf(side)) {
    const UIObject row = list->TryAddListItem();
    const UIObject head = row->FindChildEX("image_headbg/image_head"), badge = row->FindChild("image_level");
    for (const UIObject& part : {head, badge, row->FindChild("slider_hpbar")})
      part->SetActive(actor != nullptr);
    if (!actor) continue;
    showActorHead(head, *actor);
    badge->FindChild("text_level")->SetPureText(std::to_string(actor->getLevel()));
  }
  list->EndTryAddListItem();
}

void uimatfbbattle::_showHP(const UIObject& list, const ArenaSide& side) {
  int index = 0;
  for (const ZQActor* actor : rowsOf(side)) {
    const UIObject row = list->GetListItemByIndex(index++);
    row->FindChild("group_dead")->SetActive(actor && actor->getHP() <= 0);
    setGroupDataHP(row, actor);
  }
}

}  // namespace zq
