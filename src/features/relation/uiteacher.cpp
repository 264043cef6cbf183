/*
 * Runs a window of four pages over the data held by ZQTeacher. showPage switches the groups and
 * sends the page's request; the refresh methods redraw from ZQTeacher and do nothing while the
 * window is hidden. On the Info page the choice is either the master (_masterChosen) or a student
 * id, never both, and chosen() turns it into the entry that the task lists, title and count are
 * drawn from. The choice is kept as an id rather than a pointer, so it survives a reload of the
 * students.
 */
#include "relation/uiteacher.h"

#include "core/ZQGameString.h"
#include "login/ZQGameSetting.h"
#include "network/protocol.enums.h"
#include "relation/TeacherRows.h"
#include "relation/ZQCsvTeacherstagereward.h"
#include "relation/ZQTeacher.h"
#include "relation/relation.enums.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kBaishi = EApplyRelationType::eApplyRelationType_Baishi,
              kShoutu = EApplyRelationType::eApplyRelationType_Shoutu;

ZQTeacher& teacher() { return ZQTeacher::Instance(); }

}  // namespace

void uiteacher::hide() {
  if (IsShow()) SetShow(false);
}

void uiteacher::onInit() {
  // One filler serves all four lists, as they show the tasks of whoever is chosen when the row is
  // drawn. The index is checked against the present tasks, because a list may still have the count
  // of an earlier choice.
  for (const UIObject& list : {_uilist_studing_s, _uilist_out_s, _uilist_studing_t, _uilist_out_t})
    onFillRow(list, [this](const UIObject& row, int index) {
      const auto tasks = curListTaskInfo();
      if (index >= 0 && index < std::ssize(tasks)) setTeacherTaskByID(row, tasks[index], _masterChosen);
    });
}

void uiteacher::onShow() {
  showPage(Info);
  refreshWantStudent();
}

// The next opening starts without a preset student, unless a new one is set in the meantime.
void uiteacher::onHide() { teacher().curReportStudentId.reset(); }

void uiteacher::choosePage(const UIObject& toggle, Page page) {
  // Reacts only to a toggle going on, and not for the page already shown, so no request is sent
  // twice.
  if (toggle->GetToggleOn() && page != _page) showPage(page);
}

void uiteacher::showPage(Page page) {
  // Stored before the toggle is switched below: should that call ontoggle_ handlers, choosePage
  // finds the page unchanged and stops.
  _page = page;
  // Both arrays follow the order of the Page enum, which indexes them: SearchStudent is 2 and
  // picks the third toggle and group.
  const std::array toggles = {_toggle_info, _toggle_search_teacher, _toggle_search_student,
                              _toggle_apply_info};
  const std::array groups = {_group_master_info, _group_search_teacher, _group_search_student,
                             _group_apply_info};
  toggles[page]->SetToggleOn(true);
  for (int other = Info; other <= ApplyInfo; ++other) groups[other]->SetActive(other == page);
  switch (page) {
    case Info:
      // Info begins with nobody chosen. Forgetting _presetChosen as well lets refreshMasterInfo
      // choose the reporting student again, and showTasks clears the old tasks before the request
      // goes out.
      _masterChosen = false;
      _iChoseStudentId.reset();
      _presetChosen.reset();
      showTasks();
      return teacher().reqShiTuInfo();
    case SearchTeacher:
      return teacher().reqShiTuPlayerList(kBaishi);
    case SearchStudent:
      return teacher().reqShiTuPlayerList(kShoutu);
    case ApplyInfo:
      return teacher().reqApplyList();
  }
}

void uiteacher::refreshMasterInfo() {
  if (!IsShow()) return;
  const auto& master = teacher().MasterInfo;
  const auto& students = teacher().dicStudentInfo;
  const auto preset = teacher().curReportStudentId;
  // Takes effect once for a given preset: afterwards _presetChosen equals it, so a later refresh
  // keeps what the player chose himself. While the student is not yet in the map, the preset stays
  // pending.
  if (preset && preset != _presetChosen && students && students->contains(*preset)) {
    _masterChosen = false;
    _iChoseStudentId = _presetChosen = preset;
  }

  const UIObject masterRow = _group_left_info->FindChild("group_teacher");
  _group_left_info->FindChild("group_no_teacher")->SetActive(!master);
  masterRow->SetActive(master.has_value());
  if (master) {
    setPlayerInfoByInfo(masterRow, *master, ECheckFriendType::Teacher);
    const UIObject toggle = masterRow->FindChild("toggle_chosen");
    toggle->SetToggleOn(_masterChosen);
    onToggleOn(toggle, [this] { onToggleMaster(); });
  }

  _group_left_info->FindChild("group_no_student")->SetActive(!students);
  _group_left_info->FindChild("scrollview_student")->SetActive(students.has_value());
  _uilist_student->RemoveAllListItem();
  if (students)
    for (const auto& [id, student] : *students) {
      const UIObject row = _uilist_student->AddListItem(), toggle = row->FindChild("toggle_chosen");
      setPlayerInfoByInfo(row, student, ECheckFriendType::Student);
      toggle->SetToggleOn(id == _iChoseStudentId);
      // Holds a copy of the id, not the entry, which chosen() looks up anew whenever it is needed.
      onToggleOn(toggle, [this, id = id] { onToggleStudent(id); });
    }
  showTasks();
}

// The master's row and the list don't share a group of toggles.
void uiteacher::onToggleMaster() {
  _masterChosen = true;
  _iChoseStudentId.reset();
  for (int i = 0, count = _uilist_student->GetListItemCount(); i < count; ++i)
    _uilist_student->GetListItemByIndex(i)->FindChild("toggle_chosen")->SetToggleOn(false);
  showTasks();
}

void uiteacher::onToggleStudent(std::int64_t student) {
  _masterChosen = false;
  _iChoseStudentId = student;
  _group_left_info->FindChild("group_teacher")->FindChild("toggle_chosen")->SetToggleOn(false);
  // Only a student still under the player becomes the reporting one. _presetChosen is set along
  // with it, so the next refreshMasterInfo doesn't take this as a fresh preset.
  if (const ShiTuRelation* entry = chosen(); entry && entry->has(ERelationType::eRelationStudent))
    teacher().curReportStudentId = _presetChosen = student;
  showTasks();
}

// The pointer leads into ZQTeacher's own data, so callers fetch it for each use and don't store
// it.
ShiTuRelation* uiteacher::chosen() const {
  if (_masterChosen) return teacher().MasterInfo ? &*teacher().MasterInfo : nullptr;
  auto& students = teacher().dicStudentInfo;
  if (!_iChoseStudentId || !students) return nullptr;
  const auto at = students->find(*_iChoseStudentId);
  return at == students->end() ? nullptr : &at->second;
}

std::span<const StudentTask> uiteacher::curListTaskInfo() const {
  const ShiTuRelation* entry = chosen();
  // A view without a copy: it holds only as long as the entry and its tasks stay in place.
  return entry ? std::span(entry->studentachieves) : std::span<const StudentTask>();
}

// The relation is tested from the player's side: the chosen master must still be his teacher, or
// the chosen student his student. Otherwise the "out" groups are used.
bool uiteacher::isChosenRunning() const {
  const ShiTuRelation* entry = chosen();
  return entry &&
         entry->has(_masterChosen ? ERelationType::eRelationTeacher : ERelationType::eRelationStudent);
}

void uiteacher::showTaskList() {
  const ShiTuRelation* entry = chosen();
  const bool running = isChosenRunning();
  // Shows at most one of the four groups, and none without an entry. A chosen student who is still
  // a student has ofMaster false and whileRunning true, which only _group_studing_t matches. Lists
  // that are hidden keep their old count.
  const auto view = [&](const UIObject& group, const UIObject& list, bool ofMaster, bool whileRunning) {
    const bool shown = entry && ofMaster == _masterChosen && whileRunning == running;
    group->SetActive(shown);
    if (shown) list->SetListLoopModeCount(static_cast<int>(entry->studentachieves.size()));
  };
  view(_group_studing_s, _uilist_studing_s, true, true);
  view(_group_out_s, _uilist_out_s, true, false);
  view(_group_studing_t, _uilist_studing_t, false, true);
  view(_group_out_t, _uilist_out_t, false, false);
}

void uiteacher::showTasks() {
  showTaskList();
  const ShiTuRelation* entry = chosen();
  const bool running = isChosenRunning();
  _group_no->SetActive(!entry);
  _image_bg_target->SetActive(entry != nullptr);
  if (!entry) return;

  // The isreport flag drives these buttons only for a chosen student; with the master chosen they
  // are left untouched.
  if (!_masterChosen)
    (running ? _button_agree_report_in : _button_agree_report_out)->SetActive(entry->isreport);
  _group_text_in->SetActive(running);
  _group_text_out->SetActive(!running);
  // A stage missing from the table leaves the former title standing.
  if (const auto* stage =
          ZQCsvTeacherstagerewardManager::Instance().getDataByCsvIndex(entry->studentachievepage))
    _text_target_title->SetPureText(stage->strStageName);
  refreshTaskCompletenessAfterFinish();
}

void uiteacher::refreshTaskCompletenessAfterFinish() {
  if (!IsShow()) return;
  const auto tasks = curListTaskInfo();
  // Only tasks with the status GetAward count as finished: three of them among eight give "3/8".
  _text_target_num->SetPureText(formatText(
      "%d/%d",
      std::ranges::count(tasks, EAchievementStatus::EAchievementStatus_GetAward, &StudentTask::status),
      tasks.size()));
}

// The notice names no player: it is about the chosen apprentice, or else about the player himself.
void uiteacher::refreshStudentTaskByData(const StudentTask& task) {
  if (!IsShow()) return;
  // A chosen student who is gone gives null here and does not fall back to the master.
  ShiTuRelation* entry = _iChoseStudentId       ? chosen()
                         : teacher().MasterInfo ? &*teacher().MasterInfo
                                                : nullptr;
  if (!entry) return;
  const auto at = std::ranges::find(entry->studentachieves, task.achievementid, &StudentTask::achievementid);
  if (at == entry->studentachieves.end()) return;
  *at = task;
  // With nobody chosen the master's data is updated all the same, but there is nothing on view to
  // redraw.
  if (entry == chosen()) showTaskList();
}

void uiteacher::refreshSearchMaster() { fillSearch(_uilist_search_teacher, true); }
void uiteacher::refreshSearchStudent() { fillSearch(_uilist_search_student, false); }

void uiteacher::fillSearch(const UIObject& list, bool forMaster) {
  if (!IsShow()) return;
  list->RemoveAllListItem();
  // The click keeps a copy of the id, because candidate is a reference into ZQTeacher's list.
  for (const ShiTuCandidate& candidate : teacher().listTeacherOrStudent)
    setApplyItemByInfo(list->AddListItem(), candidate,
                       gameText(forMaster ? "uiteacher_apply_teacher" : "uiteacher_apply_student"), "",
                       [forMaster, id = candidate.card.id] {
                         forMaster ? teacher().reqAddTeacher(id) : teacher().reqAddStudent(id);
                       });
}

void uiteacher::markApplied(const UIObject& list, std::int64_t player) {
  if (!IsShow()) return;
  for (int i = 0, count = list->GetListItemCount(); i < count; ++i)
    if (const UIObject row = list->GetListItemByIndex(i);
        static_cast<std::int64_t>(row->GetUserDataUInt64()) == player)
      row->FindChild("text_apply")->SetPureText(gameText("uiteacher_already_apply"));
}

void uiteacher::refreshApplyInfo() {
  if (!IsShow()) return;
  _uilist_apply->RemoveAllListItem();
  for (const ShiTuCandidate& applicant : teacher().listApplyPlayerInfo) {
    // Applications of other kinds get no row.
    if (applicant.type != kBaishi && applicant.type != kShoutu) continue;
    const std::string key =
        applicant.type == kBaishi ? "uiteacher_answer_teacher" : "uiteacher_answer_student";
    // From here the server expects the kind as the answering player sees it; from the message box it doesn't.
    const auto answer = [id = applicant.card.id,
                         type = applicant.type == kBaishi ? kShoutu : kBaishi](bool agree) {
      // Works with the copied id and type, so it needs nothing from applicant, which is only a
      // reference into the list. An applicant of kind Baishi is answered with Shoutu, and the
      // other way round.
      teacher().delateApplyPlayerById(id);
      teacher().reqAnswerShitu(id, type, agree);
    };
    // The same callback is bound twice: true for agreeing, false for refusing.
    setApplyItemByInfo(_uilist_apply->AddListItem(), applicant, gameText(key), gameText(key + "_info"),
                       std::bind_front(answer, true), std::bind_front(answer, false));
  }
}

void uiteacher::onbutton_report_in(const UIObject&) { teacher().reqReportStudentTask(); }

void uiteacher::onbutton_agree_report_in(const UIObject&) {
  // Hidden at once, without waiting for an answer, so one report isn't agreed to twice.
  _button_agree_report_in->SetActive(false);
  // Must come before the request, which takes no argument and so cannot be told the student.
  teacher().curReportStudentId = _iChoseStudentId;
  teacher().reqAnswerReportTask();
}

void uiteacher::askForRewards() { teacher().reqShituTaskStageAwdInfo(); }

void uiteacher::refreshWantStudent() {
  if (IsShow()) (ZQGameSetting::Instance().bRefuseStudent ? _toggle_unwant : _toggle_want)->SetToggleOn(true);
}

void uiteacher::chooseRefusal(const UIObject& toggle, bool refuse) {
  ZQGameSetting& setting = ZQGameSetting::Instance();
  // Both toggles end here, also when refreshWantStudent switches one. Comparing with the stored
  // setting keeps that from sending the setting back.
  if (!toggle->GetToggleOn() || setting.bRefuseStudent == refuse) return;
  setting.setRefuseStudent(refuse);
  setting.reqSetGameSetting();
}

}  // namespace zq
