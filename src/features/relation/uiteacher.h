// The Master tab of the friends' window: the player's master and apprentices with their tasks, the two
// searches, and the applications.
#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "relation/uiteacherauto.h"

namespace zq {

struct ShiTuRelation;
struct StudentTask;

class uiteacher final : public uiteacherauto<uiteacher> {
 public:
  void show() { SetShow(true); }
  void hide();
  void onShow() override;
  void onHide() override;

  void refreshMasterInfo();
  void refreshSearchMaster();
  void refreshSearchStudent();
  void refreshApplyInfo();
  void refreshAddTeacherById(std::int64_t player) { markApplied(_uilist_search_teacher, player); }
  void refreshAddStudentById(std::int64_t player) { markApplied(_uilist_search_student, player); }
  void refreshStudentTaskByData(const StudentTask& task);
  void refreshTaskCompletenessAfterFinish();
  void refreshWantStudent();

 private:
  enum Page { Info, SearchTeacher, SearchStudent, ApplyInfo };
  void onInit() override;
  void ontoggle_info(const UIObject& toggle) override { choosePage(toggle, Info); }
  void ontoggle_search_teacher(const UIObject& toggle) override { choosePage(toggle, SearchTeacher); }
  void ontoggle_search_student(const UIObject& toggle) override { choosePage(toggle, SearchStudent); }
  void ontoggle_apply_info(const UIObject& toggle) override { choosePage(toggle, ApplyInfo); }
  void ontoggle_want(const UIObject& toggle) override { chooseRefusal(toggle, false); }
  void ontoggle_unwant(const UIObject& toggle) override { chooseRefusal(toggle, true); }
  void onbutton_find_teacher(const UIObject&) override { showPage(SearchTeacher); }
  void onbutton_find_student(const UIObject&) override { showPage(SearchStudent); }
  void onbutton_refresh_teacher(const UIObject&) override { showPage(SearchTeacher); }
  void onbutton_refresh_student(const UIObject&) override { showPage(SearchStudent); }
  void onbutton_reward_teacher(const UIObject&) override { askForRewards(); }
  void onbutton_reward_student(const UIObject&) override { askForRewards(); }
  void onbutton_reward_apply(const UIObject&) override { askForRewards(); }
  void onbutton_report_in(const UIObject&) override;
  void onbutton_agree_report_in(const UIObject&) override;
  void onbutton_report_out(const UIObject&) override {}
  void onbutton_agree_report_out(const UIObject&) override {}
  void onbutton_refresh_apply(const UIObject&) override {}

  void choosePage(const UIObject& toggle, Page page);
  // Asks the servers for what it shows.
  void showPage(Page page);
  static void chooseRefusal(const UIObject& toggle, bool refuse);
  static void askForRewards();

  void onToggleMaster();
  void onToggleStudent(std::int64_t student);
  // Null when nobody is chosen, or he is gone.
  ShiTuRelation* chosen() const;
  std::span<const StudentTask> curListTaskInfo() const;
  bool isChosenRunning() const;
  void showTaskList();
  // The list with its header and the button for a report.
  void showTasks();
  void fillSearch(const UIObject& list, bool forMaster);
  void markApplied(const UIObject& list, std::int64_t player);

  Page _page = Info;
  bool _masterChosen = false;
  std::optional<std::int64_t> _iChoseStudentId;
  std::optional<std::int64_t> _presetChosen;  // the reporting one, who is chosen for the player only once
};

}  // namespace zq
