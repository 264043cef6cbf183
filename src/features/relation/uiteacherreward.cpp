/*
 * Shows the rewards of an apprenticeship on two pages. showPage switches between them: the stages
 * are built from the table by refreshStages, while the graduation rewards come from ZQConfig as a
 * pair, apprentice first and master second. Whether a stage can be claimed is judged from
 * ZQTeacher's MasterInfo.
 */
#include "relation/uiteacherreward.h"

#include "common/Text.h"
#include "core/ZQConfig.h"
#include "network/protocol.enums.h"
#include "relation/ZQCsvTeacherstagereward.h"
#include "relation/ZQTeacher.h"
#include "relation/relation.enums.h"
#include "trade/uishop.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQTeacher& teacher() { return ZQTeacher::Instance(); }

// A stage is passed only once the page has moved beyond it: at page 3, stages 1 and 2 are passed
// and 3 is not. Without a master none is.
bool hasPassed(int stage) { return teacher().MasterInfo && teacher().MasterInfo->studentachievepage > stage; }

// "item:count"
void showReward(const UIObject& cell, const std::string& reward) {
  const auto parts = split(reward, ":");
  // A text without a colon leaves the cell as it was; a part that is no number counts as 0.
  if (parts.size() >= 2) fillItemCell(cell, toInteger(parts[0]).value_or(0), toInteger(parts[1]).value_or(0));
}

void showGraduation(const std::vector<std::string>& rewards, const UIObject& apprentice,
                    const UIObject& master) {
  if (rewards.size() < 2) return;
  showReward(apprentice, rewards[0]);
  showReward(master, rewards[1]);
}

}  // namespace

void uiteacherreward::choosePage(const UIObject& toggle, bool stages) {
  if (toggle->GetToggleOn() && stages != _stages) showPage(stages);
}

void uiteacherreward::showPage(bool stages) {
  // Set before the toggles, so that a handler they might call finds the page unchanged in
  // choosePage.
  _stages = stages;
  _toggle_stage_reward->SetToggleOn(stages);
  _toggle_out_reward->SetToggleOn(!stages);
  _group_stage_reward->SetActive(stages);
  _group_out_reward->SetActive(!stages);
  if (stages) return refreshStages();
  const ZQConfig& config = ZQConfig::Instance();
  showGraduation(config.listTeacherRewardNormal, _group_student_normal_item, _group_teacher_normal_item);
  showGraduation(config.listTeacherRewardPerfect, _group_student_perfect_item, _group_teacher_perfect_item);
}

void uiteacherreward::refreshStages() {
  if (!IsShow()) return;
  _uilist_stage_reward->RemoveAllListItem();
  int position = 0;
  for (const auto* stage : ZQCsvTeacherstagerewardManager::Instance().getDatas()) {
    // Counted before the filter, so skipped rows take a number too and the first row is 1.
    ++position;
    if (stage->iType != ZQTeacherRewardType::InTeacher) continue;
    const UIObject row = _uilist_stage_reward->AddListItem(), button = row->FindChild("button_reward");
    row->FindChild("text_condition")->SetText(gameText("uiteacher_reward_title", stage->strStageName));
    fillItemCells(row->FindChild("uilist_item"), stage->listIItem, stage->listINum);
    button->SetImageGray(!hasPassed(position));
    button->SetActive(!teacher().isStageRewardTaken(position));
    onClick(button, [button, id = stage->iId] {
      // Asked again at the click, as the master's data may have changed since the button was
      // drawn.
      if (!hasPassed(id)) return notify("uiteacher_reward_cannot_getreward");
      // Hidden before the request, so a second tap can't ask for the same reward again.
      button->SetActive(false);
      teacher().reqFetchShituTaskStageAwd(id);
    });
  }
}

void uiteacherreward::onbutton_renown_shop(const UIObject&) {
  uishop::Instance().show(EShopType::EShopType_Tower);
}

}  // namespace zq
