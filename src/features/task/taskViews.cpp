/*
 * Turns a task and its accepted state into the words, icons and reward cells the player sees.
 * taskProgressText chooses the line by state and mode: handInText when an NPC is waiting for a
 * finished task, countText while something is counted, and the plain guide otherwise. Both it and
 * isCountingDown rely on timeLeft, so they agree on when a clock runs. Nothing is stored between
 * calls.
 */
#include "task/taskViews.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "network/protocol.enums.h"
#include "task/ZQCsvNpc.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "ui/ItemCells.h"

namespace zq {
namespace {

// The task's own words win over the line with the NPC's name. Id 0 means no NPC and gives the
// guide, while an id without a row is logged and shown as an error text.
std::string handInText(const ZQTaskData& task) {
  if (!isNullorEmpty(task.getDialog().getFulfilGuide())) return task.getDialog().getFulfilGuide();
  const int npc = task.getFulfil().getNpcID();
  if (const auto* row = ZQCsvNpcManager::Instance().getDataByUniqueID(npc))
    return gameText("TaskFormat_Complete", row->strNpcName);
  if (npc == 0) return task.getDialog().getGuide();
  printError("TaskID : %d, NpcID : %d  not found", task.getID(), npc);
  return formatText("[error : ]%d, %d", task.getID(), npc);
}

std::string countText(const AcceptedTask& accepted, const ZQTaskData& task) {
  const ZQTaskDataFulfil& fulfil = task.getFulfil();
  // Scroll tasks use the monster count even at 0. Others fall back to the item count, where a
  // negative value shows as 0.
  int current = accepted.getNeedMonster() > 0 || task.getType() == TaskConstant::eTaskScroll
                    ? accepted.getNeedMonster()
                    : std::max(accepted.getNeedItem(), 0);
  // Monsters take precedence over pack items, and those over drops. With 4 pack items wanted and 3
  // held the line shows 3 of 4, and with no target at all only the guide is left.
  int target = fulfil.getDropItemCount();
  if (fulfil.getMonsterCount() > 0) {
    target = fulfil.getMonsterCount();
  } else if (fulfil.getPackItemCount() > 0) {
    target = fulfil.getPackItemCount();
    current = fulfil.getCurPackItemCount();
  }
  const std::string& guide = task.getDialog().getGuide();
  return target > 0 ? gameText("TaskFormat_Progress", guide, current, target) : guide;
}

// Empty without a limit or once the task is no longer in progress. A limit of 300 with 320 elapsed
// gives 0, not a negative time.
std::optional<double> timeLeft(const AcceptedTask& accepted) {
  const double limit = accepted.getData()->getTimeLimit();
  if (limit <= 0 || accepted.getTaskState() != ETaskState::eTaskCanNotDone) return std::nullopt;
  return std::max(0.0, limit - accepted.getElapsedTime(serverTime()));
}

}  // namespace

std::string taskLabel(const ZQTaskData& task) {
  return gameText("TaskFormat_Name", gameText("TaskType_" + std::to_string(task.getType())), task.getName());
}

std::string taskTitle(const ZQTaskData& task) {
  const AcceptedTask* accepted = ZQTask::Instance().getAcceptedTask(task.getID());
  const std::string& name = task.getName();
  // The name serves as a format only when it has a %d and the turn is above 0: "Patrol %d" on turn
  // 3 reads "Patrol 3".
  return accepted && accepted->getLoopNum() > 0 && name.find("%d") != name.npos
             ? formatText(name, accepted->getLoopNum())
             : name;
}

const char* taskIcon(int type, bool canDone) {
  switch (type) {
    case TaskConstant::eTaskTypeMain:
      return canDone ? "icon_task4" : "icon_task1";
    case TaskConstant::eTaskTypeLateral:
      return canDone ? "icon_task6" : "icon_task3";
    case TaskConstant::eTaskTypeCampaign:
    case TaskConstant::eTaskScroll:
    case TaskConstant::eTaskGuide:
    case TaskConstant::eTaskTypeTalent:
    case TaskConstant::eTaskFaction:
    case TaskConstant::eTaskGuideSpecial:
      return canDone ? "icon_task5" : "icon_task2";
  }
  return nullptr;
}

void showTaskIcon(const UIObject& image, const AcceptedTask* accepted) {
  const char* icon =
      accepted && accepted->getData()
          ? taskIcon(accepted->getData()->getType(), accepted->getTaskState() == ETaskState::eTaskCanDone)
          : nullptr;
  image->SetActive(icon != nullptr);
  if (icon) image->SetSprite(std::string("taskarea:") + icon);
}

std::string taskProgressText(const AcceptedTask& accepted) {
  // Answered before the definition is touched, so these tasks show neither a count nor a clock.
  if (accepted.isManorCleanTask()) {
    const std::string owner = accepted.needmanorownername.value_or("");
    return isNullorEmpty(owner) ? gameText("TaskFormat_Desc_Clean_NoOne")
                                : gameText("TaskFormat_Desc_Clean", defuse(owner));
  }
  if (accepted.getTaskState() == ETaskState::eTaskFailed) return gameText("TaskFormat_Fail");

  const ZQTaskData& task = *accepted.getData();
  const int mode = task.getFulfil().getMode();
  if (mode == TaskConstant::eCompleteModeNpc && accepted.getTaskState() == ETaskState::eTaskCanDone)
    return handInText(task);
  std::string text = mode == TaskConstant::eCompleteModeNpc || mode == TaskConstant::eCompleteModeAuto
                         ? countText(accepted, task)
                         : task.getDialog().getGuide();
  if (const auto left = timeLeft(accepted)) {
    // 125 seconds left are appended as (02:05).
    const ZQCommon::TimeDetail time = ZQCommon::getTimeDetail(*left);
    text += formatText("(%02d:%02d)", time.minutes, time.seconds);
  }
  return text;
}

// An empty optional compares as less than 0.0, so no clock gives false. So does one that has run
// down, as its text stays the same from then on.
bool isCountingDown(const AcceptedTask& accepted) { return timeLeft(accepted) > 0.0; }

void showTaskRewards(const ZQTaskData& task, const TaskRewardControls& controls) {
  const ZQTaskDataDialog& texts = task.getDialog();
  const ZQTaskDataAward& award = task.getAward();
  // Words from the task's dialog replace the amount, and the bare number shows only when there are
  // none.
  const auto show = [](const UIObject& label, const std::string& words, std::int64_t amount) {
    label->SetPureText(isNullorEmpty(words) ? std::to_string(amount) : words);
  };
  show(controls.exp, texts.getExp(), award.getExp());
  show(controls.skillExp, texts.getSkillExp(), award.getSkillPoint());
  show(controls.money, texts.getMoney(), award.getMoney());
  show(controls.lockGold, texts.getLockGold(), award.getLockGold());

  ZQTaskDataAward::List ids = award.getItemIDs();
  // Unknown items and those of other professions become 0 instead of being removed, because the
  // counts are matched to the ids by position.
  for (int& id : ids) {
    const ZQItem* item = ZQItemManager::Instance().getItem(id);
    if (!item || !item->fitsProfession(ZQActorMain::Instance().getProfession())) id = 0;
  }
  fillItemCells(controls.items, ids, award.getItemCounts(), {.cell = controls.cell});
}

}  // namespace zq
