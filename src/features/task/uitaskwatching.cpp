/*
 * Draws a linked task's name, guide text and type icon from the two fields that show sets before
 * it opens or redraws the window.
 */
#include "task/uitaskwatching.h"

#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/taskViews.h"

namespace zq {

void uitaskwatching::show(int id, int finishcount) {
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(id);
  if (!task) return;
  _task = task;
  _canDone = finishcount == 1;
  showOrRedraw();
}

void uitaskwatching::onShow() {
  if (!_task) return;
  _text_name->SetPureText(_task->getName());
  _text_target->SetText(_canDone ? _task->getDialog().getFulfilGuide() : _task->getDialog().getGuide());
  const char* icon = taskIcon(_task->getType(), _canDone);
  // taskIcon may give null; the image is then hidden and gets no new sprite.
  _image_tasktype->SetActive(icon != nullptr);
  if (icon) _image_tasktype->SetSprite(icon);
}

}  // namespace zq
