/*
 * Draws the recycle list at two depths: refresh rebuilds the rows from the model, while update,
 * run by a timer each second, touches only the countdowns, the collect buttons and the red point.
 * A slot's state is the optional time left: no value for an empty slot, 0 for a finished one, more
 * while it runs. The buttons check what they can and then send a request, changing nothing in the
 * model themselves. The timer runs from onShow to onHide.
 */
#include "item/uirecycle.h"

#include "core/ZQCommon.h"
#include "item/ZQCsvRecycle.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQRecycle.h"
#include "item/uiitemdecompose.h"
#include "shared/ZQRPManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQRecycle& recycle() { return ZQRecycle::Instance(); }
const std::vector<const ZQCsvRecycle*>& projects() { return ZQCsvRecycleManager::Instance().getDatas(); }
// Slots count from 0 but their groups from 1, so slot 0 is group_reward1.
UIObject slotGroup(const UIObject& row, int slot) {
  return row->FindChild("group_reward" + std::to_string(slot + 1));
}

// The server hands out a project's slots from the first on, whichever was tapped.
void collect(int project) {
  // Slot 0 therefore answers for the whole project. An empty optional doesn't equal 0.0, so an
  // empty first slot sends no request, and neither does a running one.
  if (recycle().getTimeLeft(project, 0) == 0.0) recycle().reqRecycleGain(project);
}

void fill(int id) {
  const auto* project = ZQCsvRecycleManager::Instance().getDataByID(id);
  if (!project) return;
  if (project->iCost > recycle().nRecycleNum) return notify("uirecycle_notenough");
  recycle().reqChangeRecycleItem(project->iID);
}

void showTime(const UIObject& group, std::optional<double> left) {
  // An empty optional compares as less than any number, so an empty slot isn't running and the
  // time below is read only when there is one. No value hides both button and mask, 0 shows the
  // button, and 12.5 shows the mask with its time.
  const bool running = left > 0.0;
  group->FindChild("button_item")->SetActive(left && !running);
  const UIObject mask = group->FindChild("image_mask");
  mask->SetActive(running);
  if (running) mask->FindChild("text_num")->SetPureText(ZQCommon::getColonTimeStr(*left, true));
}

void showSlot(const UIObject& group, const ZQCsvRecycle& project, int slot) {
  const std::optional<double> left = recycle().getTimeLeft(project.iID, slot);
  const ZQItem* item = ZQItemManager::Instance().getItem(project.iItem);
  group->FindChild("image_qualitybg")->SetActive(left.has_value());
  const UIObject icon = group->FindChild("image_icon");
  icon->SetActive(left && item);
  if (item) icon->SetSprite(item->itemCsv->strIcon);
  bindButton(group->FindChild("button_item"), project.iID, collect);
  const UIObject plus = group->FindChild("button_plus");
  // The plus is seen only in an empty slot, where showTime keeps the collect button hidden.
  plus->SetActive(!left);
  bindButton(plus, project.iID, fill);
  showTime(group, left);
}

}  // namespace

void uirecycle::show() {
  recycle().reqRecycleList();
  showOrRedraw();
}

void uirecycle::onShow() {
  _updateTimer.repeat(1, [this] { update(); });
  refresh();
}

void uirecycle::onHide() {
  _updateTimer.stop();
  ZQRPManager::Instance().updateRP(true);
}

void uirecycle::refresh() {
  if (!IsShow()) return;
  _text_mathave->SetPureText(std::to_string(recycle().nRecycleNum));
  for (const ZQCsvRecycle* project : projects()) {
    const UIObject row = _uilist_recycle->TryAddListItem();
    // update reads the project id back from here to ask for the row's times.
    row->SetUserDataNumber(project->iID);
    row->FindChild("text_project")->SetPureText(project->strName);
    row->FindChild("text_description")
        ->SetText(gameText("uirecycle_description", project->iCost,
                           ZQItemManager::Instance().getItemName(project->iItem)));
    row->FindChild("image_npchead")->SetSprite(project->strHeadIcon);
    for (int slot = 0; slot < ZQRecycle::kSlots; ++slot) showSlot(slotGroup(row, slot), *project, slot);
  }
  _uilist_recycle->EndTryAddListItem();
  _image_redpoint->SetActive(recycle().getRedPoint());
}

// Icons and plus buttons are left alone, so a newly filled slot looks filled only after refresh.
void uirecycle::update() {
  bool finished = false;
  for (int i = 0, rows = _uilist_recycle->GetListItemCount(); i < rows; ++i) {
    const UIObject row = _uilist_recycle->GetListItemByIndex(i);
    const int project = numberOf(row);
    for (int slot = 0; slot < ZQRecycle::kSlots; ++slot)
      showTime(slotGroup(row, slot), recycle().getTimeLeft(project, slot));
    finished = finished || recycle().hasFinishedSlot(project);
  }
  _image_redpoint->SetActive(finished);
}

void uirecycle::onbutton_getreward(const UIObject&) {
  const auto finished = [](const ZQCsvRecycle* project) { return recycle().hasFinishedSlot(project->iID); };
  if (std::ranges::none_of(projects(), finished)) return notify("uirecycle_allcd");
  recycle().reqRecycleGainOnce();
}

void uirecycle::onbutton_auto(const UIObject&) {
  bool room = false;
  for (const ZQCsvRecycle* project : projects()) {
    // Full projects are skipped before their cost is looked at. With 50 held, a full project
    // costing 80 is no obstacle, but one with a free slot ends the whole action with a notice.
    if (std::ssize(recycle().getRecycleTimeList(project->iID)) >= ZQRecycle::kSlots) continue;
    if (project->iCost > recycle().nRecycleNum) return notify("uirecycle_notenough");
    room = true;
  }
  if (!room) return notify("uirecycle_slotfull");
  recycle().reqRecycleChangeOnce();
}

void uirecycle::onbutton_add(const UIObject&) {
  SetShow(false);
  uiitemdecompose::Instance().SetShow(true);
}

}  // namespace zq
