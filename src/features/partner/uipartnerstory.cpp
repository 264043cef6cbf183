/*
 * Lists the partner stories with their pictures, locks and progress. onInit() gives the list its
 * row filler and asks the manager for the stories; refresh() copies the story IDs into _listStory
 * and sets the row count, and onLoopSetData() fills a row by looking up the ID at its index. A
 * story's button opens its sub-stories.
 */
#include "partner/uipartnerstory.h"

#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnerstoryattr.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

// The task's type picks the text key, so type 2 reads "TaskType_2"; an unknown task gives an empty
// title.
std::string taskTitle(int taskId) {
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(taskId);
  if (!task) return {};
  return gameText("TaskFormat_Name", gameText(formatText("TaskType_%d", task->getType())),
                  task->getDialog().getName());
}

}  // namespace

void uipartnerstory::onInit() {
  onFillRow(_uilist_chapter, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
  ZQPartnerStoryManager::Instance().init();
  ZQPartnerStoryManager::Instance().reqPartnerStory();
}

void uipartnerstory::onShow() {
  uipartnermain::Instance().refresh();
  refresh();
}

void uipartnerstory::refresh() {
  if (!IsShow()) return;
  _listStory.clear();
  // A row knows only its index, so this vector decides which story stands where and must be
  // rebuilt before the count is set.
  for (const auto& [id, story] : ZQPartnerStoryManager::Instance().dicStory) _listStory.push_back(id);
  _uilist_chapter->SetListLoopModeCount(static_cast<int>(_listStory.size()));
}

void uipartnerstory::onLoopSetData(const UIObject& item, int index) {
  // Rows count from 0 but entryOf() from 1, so row 0 takes the first ID.
  const ZQPartnerStoryData* story =
      ZQPartnerStoryManager::Instance().getStoryByID(entryOf(_listStory, index + 1));
  if (!story) return;
  const ZQCsvPartnerStory& row = *story->getCsv();
  const bool locked = story->isLocked();
  const UIObject picture = item->FindChild("image_story");
  picture->SetUIImage(row.strPicture);
  picture->SetImageGray(locked);
  item->FindChild("group_unlock")->SetActive(locked);
  // Written in both cases, so that a row filled again for an unlocked story loses its old reason.
  item->FindChild("text_unlockreason")->SetPureText(locked ? taskTitle(row.iTaskUnlock) : "");
  item->FindChild("text_storyname")->SetPureText(row.strChapter);
  item->FindChild("text_storysubname")->SetPureText(row.strPoem);
  item->FindChild("image_redpoint")->SetActive(story->getIsShowRedpoint());
  const int unlocked = story->getStoryProgress(), all = story->getStoryMaxProgress();
  showShare(item->FindChild("slider_progress"), unlocked, all);
  item->FindChild("text_progress")->SetPureText(formatText("%d/%d", unlocked, all));
  const UIObject button = item->FindChild("button_story");
  button->SetActive(!locked);
  bindButton(button, story->iStoryID, onButtonStory);
}

void uipartnerstory::onButtonStory(int story) { uipartnerstoryattr::Instance().show(story); }

}  // namespace zq
