/*
 * Fills the controls of a task's card, found by name in a list's item or in a whole dialog. The
 * constructor decides which of the two, child looks there, and the other methods reach their
 * controls through it. showTask draws the title and rewards alone; time, rate and specialities are
 * separate calls with values from the caller.
 */
#include "partner/TaskCard.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "partner/ZQCsvPartnerSpeciality.h"
#include "partner/ZQCsvPartnerTask.h"
#include "ui/UIManager.h"
#include "ui/uibase.h"

namespace zq {
namespace {
constexpr int kRarities = 3;
}

// Exactly one source is set by the constructors, and a null _dialog means the list's item.
UIObject TaskCard::child(const std::string& name) const {
  return _dialog ? _dialog->GetUIObject(name) : _item->FindChild(name);
}

UIObject TaskCard::place(int place) const { return child(formatText("group_partner%d", place)); }

void TaskCard::showReward(int reward, int itemID, const std::string& count) const {
  const UIObject cell = child(formatText("group_reward%d", reward));
  // An id of 0 or less hides the cell, so a task with a single reward leaves the second one out.
  cell->SetActive(itemID > 0);
  if (itemID > 0) UIManager::Instance().quickSetItemByItemID(cell, itemID, {.countText = count});
}

void TaskCard::showTitle(const std::string& name, int rare) const {
  child("text_taskname")->SetPureText(name);
  // Only the mark of the given rarity is lit. A value outside 1 to 3 lights none.
  for (int mark = 1; mark <= kRarities; ++mark)
    child(formatText("group_rare%d", mark))->SetActive(mark == rare);
}

void TaskCard::showTask(const ZQCsvPartnerTask& task) const {
  showTitle(task.strName, task.iRare);
  // The list holds an item and its count in turn: reward 1 reads entries 1 and 2, reward 2 reads
  // entries 3 and 4.
  for (int reward = 1; reward <= kRewards; ++reward)
    showReward(reward, entryOf(task.listIRewardPara, 2 * reward - 1),
               std::to_string(entryOf(task.listIRewardPara, 2 * reward)));
}

void TaskCard::showTime(double seconds) const {
  const auto time = ZQCommon::getTimeDetail(seconds);
  child("text_tasktime")->SetPureText(gameText("uipartnertask_time", time.hours, time.minutes));
}

void TaskCard::showRate(double rate) const {
  // The rate is a share of 1, so 0.75 reaches the text as 75.
  child("text_taskrate")->SetPureText(gameText("uipartnertask_rate", rate * 100));
}

void TaskCard::showSpecialities(const std::vector<int>& specs, const std::vector<int>& lacking) const {
  const UIObject list = child("uilist_speciality");
  for (const int spec : specs) {
    const auto* row = ZQCsvPartnerSpecialityManager::Instance().getDataByID(spec);
    if (!row) continue;
    const UIObject icon = list->TryAddListItem()->FindChild("image_speciality");
    icon->SetUIImage(row->strIcon);
    icon->SetImageGray(std::ranges::count(lacking, spec) > 0);
  }
  list->EndTryAddListItem();
}

}  // namespace zq
