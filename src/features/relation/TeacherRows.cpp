/*
 * Fills list rows for teachers and students: related players, their tasks, and candidates. The
 * rows of players share showWithPopup, which draws the player and the title and ties the row's
 * button_more to uicheckfriend. Ids are stored on the candidate rows and the task toggles, so that
 * a row can be traced back to its data.
 */
#include "relation/TeacherRows.h"

#include "common/Text.h"
#include "core/ZQGameString.h"
#include "fashion/showTitleImage.h"
#include "network/protocol.enums.h"
#include "relation/ZQCsvTeachertask.h"
#include "relation/relation.enums.h"
#include "relation/uicheckfriend.h"
#include "ui/PlayerHead.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

void showWithPopup(const UIObject& row, const PlayerCard& player, int title, bool online, int place) {
  showPlayer(row, player, online);
  showTitleImage(row->FindChild("image_honorarytitle"), title);
  // The card is copied into the handler, which may run long after the caller's data has gone.
  onClick(row->FindChild("button_more"), [player, place] { uicheckfriend::Instance().show(place, player); });
}

}  // namespace

void setPlayerInfoByInfo(const UIObject& row, const ShiTuRelation& entry, int place) {
  showWithPopup(row, entry.card, entry.honortitle, entry.online, place);
  row->FindChild("text_online")->SetPureText(gameText(entry.online ? "player_online" : "player_offline"));
  // Other relations leave text_out untouched. Of the two that pass, a player who is still
  // eRelationStudent has it hidden, and one with eRelationPrentice alone has it shown.
  if (!entry.has(ERelationType::eRelationStudent | ERelationType::eRelationPrentice)) return;
  const UIObject graduated = row->FindChild("text_out");
  graduated->SetActive(!entry.has(ERelationType::eRelationStudent));
  graduated->SetPureText(gameText("uiteacher_student_out"));
}

void setTeacherTaskByID(const UIObject& row, const StudentTask& task, bool ofApprentice) {
  const auto* csv = ZQCsvTeachertaskManager::Instance().getDataByID(task.achievementid);
  // A task without a table row makes all three false, so its progress and both marks are hidden
  // and its texts are cleared. That also keeps the use of csv under going from meeting a null.
  const bool going = csv && task.status == EAchievementStatus::EAchievementStatus_Going,
             reached = csv && task.status == EAchievementStatus::EAchievementStatus_Achieve,
             done = csv && task.status == EAchievementStatus::EAchievementStatus_GetAward;
  const UIObject progress = row->FindChild("text_title_num");
  progress->SetActive(going);
  if (going) progress->SetPureText(formatText("%d/%d", task.currentvalue, csv->iTargetValue));
  row->FindChild("text_title_report")->SetActive(reached);
  row->FindChild("text_title_finish")->SetActive(done);
  const char* color = reached ? "fd8f23" : done ? "21dd56" : "";
  row->FindChild("text_title_1")->SetText(csv ? UIManager::getColorString(csv->strDes, color) : "");
  // The same task pays differently by side: iRenown is shown when ofApprentice is set, iExp
  // otherwise.
  row->FindChild("text_title_3")
      ->SetText(
          csv ? UIManager::getColorString(std::to_string(ofApprentice ? csv->iRenown : csv->iExp), color)
              : "");
  const UIObject toggle = row->FindChild("toggle_chosen");
  toggle->SetUserDataNumber(task.achievementid);
  // Switched off on each fill, so that a choice made for the row's earlier content doesn't carry
  // over to this task.
  toggle->SetToggleOn(false);
}

void setApplyItemByInfo(const UIObject& row, const ShiTuCandidate& candidate, const std::string& actionLabel,
                        const std::string& info, std::function<void()> action, std::function<void()> refuse) {
  row->SetUserDataUInt64(candidate.card.id);
  // A candidate is drawn as online in every case.
  showWithPopup(row, candidate.card, candidate.honortitle, true, ECheckFriendType::ApplyTeacherList);
  row->FindChild("text_sociaty")->SetPureText(defuse(candidate.leaguename));
  row->FindChild("text_apply")->SetPureText(actionLabel);
  row->FindChild("text_info")->SetText(info);
  onClick(row->FindChild("button_remind"), std::move(action));
  // An empty refuse skips the lookup as well, so a row without that button can be passed.
  if (refuse) onClick(row->FindChild("button_refuse"), std::move(refuse));
}

}  // namespace zq
