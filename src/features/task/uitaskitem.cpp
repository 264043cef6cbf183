/*
 * Hands one stack from the bag to a task. Where several kinds would do, or the item is equipment,
 * a list opens with the first stack chosen; otherwise the first stack found goes out without a
 * window. The task is stored before the list is filled, and the choice is kept as the stack's guid
 * until the button sends it.
 */
#include "task/uitaskitem.h"

#include "actor/ZQActorMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"

namespace zq {

void uitaskitem::show(int id) {
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(id);
  if (!task) return;
  _task = task;
  const ZQTaskDataFulfil& fulfil = task->getFulfil();
  const ZQItem* first = ZQItemManager::Instance().getItem(fulfil.getPackItemID());
  // Only ids above 0 count: a list of 101, 0, 0 is one kind.
  const auto kinds = std::ranges::count_if(fulfil.getPackItemIDList(), [](int item) { return item > 0; });
  if (kinds > 1 || (first && first->isEquip())) return showOrRedraw();

  // With no such stack in the bag nothing is sent, and the window still closes.
  if (const ItemData stack = ZQPackageMain::Instance().getItemByItemID(fulfil.getPackItemID()))
    ZQTask::Instance().reqFulfilTask(id, {stack.guid()});
  SetShow(false);
}

void uitaskitem::onShow() {
  _selected.reset();
  if (!_task) return;
  for (const int item : _task->getFulfil().getPackItemIDList()) {
    for (const ItemData& stack : ZQPackageMain::Instance().getItemsByItemID(item)) {
      if (stack.itemnum() <= 0) continue;
      const UIObject cell = _uilist_item->TryAddListItem();
      fillItemCell(cell, item, stack.itemnum());
      const UIObject toggle = cell->FindChild("toggle_chosen");
      toggle->SetUserDataNumber(item);
      // The guid is copied into the callback, which runs after the loop's stack is gone.
      onToggleOn(toggle, [this, guid = stack.guid()] { _selected = guid; });
      if (!_selected) _selected = stack.guid();
      toggle->SetToggleOn(_selected == stack.guid());
    }
  }
  _uilist_item->EndTryAddListItem();
}

void uitaskitem::onbutton_turnover(const UIObject&) {
  // The stack may have left the bag since it was chosen, so it is looked up again. A choice exists
  // only if onShow found a task, which is why the task isn't tested here.
  if (_selected && ZQPackageMain::Instance().getItemByOnlyId(*_selected))
    ZQTask::Instance().reqFulfilTask(_task->getID(), {*_selected});
  SetShow(false);
}

void uitaskitem::onbutton_buyother(const UIObject&) {
  if (_task) ZQActorMain::Instance().findPathCsv(_task->getFulfil().getPackItemID(), EDstCharType::Item);
  SetShow(false);
}

}  // namespace zq
