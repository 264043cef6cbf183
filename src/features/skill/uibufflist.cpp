/*
 * Lists an actor's buffs as rows and keeps their time and stacks current. refresh rebuilds the
 * rows from the actor's buffs and from the statuses remembered in _showBuffIDs; the timer's update
 * then rewrites only the numbers. Rows hold a status ID, not a pointer to the buff, so each tick
 * looks the buff up anew.
 */
#include "skill/uibufflist.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGameString.h"
#include "core/dateText.h"
#include "skill/ActorBuff.h"
#include "skill/ActorBuffData.h"
#include "skill/ZQCsvStatus.h"
#include "skill/showBuffIcon.h"

namespace zq {
namespace {
constexpr double kUpdateInterval = 0.01;
}

void uibufflist::show(std::int64_t actor) {
  // What one actor has lost is not another's.
  if (std::exchange(_actorID, actor) != actor) _showBuffIDs.clear();
  showOrRedraw([this] { refresh(); });
}

void uibufflist::onShow() {
  _timer.repeat(kUpdateInterval, [this] { update(); });
  _showBuffIDs.clear();
  refresh();
}

void uibufflist::refresh() {
  _uilist_bufflist->IdleAllListItem();
  _rows.clear();
  const ZQActor* actor = findActor(_actorID);
  if (!actor) return;
  _image_playerbubble->SetActive(actor->isMain());
  _image_targetbubble->SetActive(!actor->isMain());

  // Every remembered status counts as gone until the actor's buffs mark it present. Those still
  // false are drawn last, from the status table.
  for (auto& [status, present] : _showBuffIDs) present = false;
  for (const auto* buff : actor->getActorBuff().getShowBuffs()) {
    _showBuffIDs[buff->getCsvID()] = true;
    addRow(*buff->buffCsv);
  }
  for (const auto& [status, present] : _showBuffIDs)
    if (const auto* row = present ? nullptr : ZQCsvStatusManager::Instance().getDataByStatusID(status))
      addRow(*row);
  update();
}

void uibufflist::addRow(const ZQCsvStatus& status) {
  const UIObject item = _uilist_bufflist->AddListItem();
  item->SetUserDataNumber(status.iStatusID);
  showBuffIcon(item->FindChild("image_bufficon"), status);
  item->FindChild("text_buffname")->SetPureText(status.strName);
  item->FindChild("text_buffdescription")->SetText(status.strShowInfo);
  _rows.push_back(
      {status.iStatusID, item->FindChild("text_buffcountdowntime"), item->FindChild("text_stacksnum")});
}

void uibufflist::update() {
  const ZQActor* actor = findActor(_actorID);
  if (!actor) return;
  // A buff that has ended shows 0 seconds and 0 stacks. The shown values start empty, so the first
  // pass writes even a 0; later, 4.9 and 4.2 seconds both give 4 and write once.
  for (Row& row : _rows) {
    const ActorBuffData* buff = actor->getActorBuff().getBuff(row.status);
    const int seconds = buff ? static_cast<int>(std::max(buff->getDuration(), 0.0)) : 0;
    const int stacks = buff ? buff->getCount() : 0;
    if (std::exchange(row.shownSeconds, seconds) != seconds) row.time->SetPureText(minutesText(seconds));
    if (std::exchange(row.shownStacks, stacks) != stacks)
      row.stacks->SetPureText(gameText("BuffStackCount", stacks));
  }
}

}  // namespace zq
