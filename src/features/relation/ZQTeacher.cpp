/*
 * Keeps the player's master, his apprentices, the applicants and the search results, and sends the
 * requests that change them. Most answers update this state first and then tell the windows to
 * redraw from it. Requests for a new master or apprentice note whom they were sent to, and the
 * answer handlers take that note to refresh the right entry. curReportStudentId links the relation
 * answers to reqAnswerReportTask, and iTeacherRewardState holds the stage rewards as bits.
 */
#include "relation/ZQTeacher.h"

#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "network/sendAbout.h"
#include "protocol/relation_protocol.h"
#include "relation/uiteacher.h"
#include "relation/uiteacherreward.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

StudentTask taskOf(const StudentTaskData& data) {
  return {data.achievementid(), data.status(), data.currentvalue()};
}

ShiTuRelation relationOf(const ShiTuRelationData& data) {
  // The empty braces stand for the task list, which the loop below fills; isreport becomes true
  // for exactly 1.
  ShiTuRelation entry{cardOf(data), data.honortitle(),         data.online(),
                      {},           data.studentachievepage(), data.isreport() == 1};
  entry.card.relation = data.relation();
  for (const StudentTaskData& task : data.studentachieves()) entry.studentachieves.push_back(taskOf(task));
  return entry;
}

ShiTuCandidate candidateOf(const ShiTuPlayerData& data) {
  return {cardOf(data), data.honortitle(), data.leaguename(), data.type()};
}

void remove(std::vector<ShiTuCandidate>& players, std::int64_t id) {
  std::erase_if(players, [id](const ShiTuCandidate& one) { return one.card.id == id; });
}

}  // namespace

bool ZQTeacher::isOffered() {
  return ZQGameClient::Instance().getServerLevel() >= ZQConfig::Instance().nShiTuMinServerLevel;
}

bool ZQTeacher::isStageRewardTaken(int position) const {
  // The range is checked before the shift, because shifting 64 bits by a negative number or by 64
  // and more is undefined. A state of 5, binary 101, means that positions 0 and 2 are taken.
  return position >= 0 && position < 64 && (iTeacherRewardState >> position & 1) != 0;
}

void ZQTeacher::delateApplyPlayerById(std::int64_t player) {
  // Drops the applicant locally; no request is sent from here.
  remove(listApplyPlayerInfo, player);
  uiteacher::Instance().refreshApplyInfo();
}

void ZQTeacher::reqAddTeacher(std::int64_t player) {
  // The answer is read for its result alone, so the player is noted together with the request.
  _askedTeachers.add(sendAbout<AddTeacherReqC2M>(player), player);
}

void ZQTeacher::reqAddStudent(std::int64_t player) {
  _askedStudents.add(sendAbout<AddStudentReqC2M>(player), player);
}

void ZQTeacher::reqShiTuPlayerList(int type) {
  ShiTuPlayerListReqC2M req;
  req.set_type(type);
  send(req);
}

void ZQTeacher::reqShiTuInfo() { send(ShiTuInfoReqC2G()); }
void ZQTeacher::reqReportStudentTask() { send(ReportStudentTaskReqC2G()); }
void ZQTeacher::reqApplyList() { send(ApplyListReqC2M()); }
void ZQTeacher::reqShituTaskStageAwdInfo() { send(ShituTaskStageAwdInfoReqC2G()); }

// The type is the one the asker's question came with and goes back unchanged.
void ZQTeacher::reqAnswerShitu(std::int64_t asker, int type, bool agree) {
  AnswerShituReqC2G req;
  req.set_sourceid(Int64(asker));
  req.set_type(type);
  req.set_isagree(agree);
  send(req);
}

void ZQTeacher::reqAnswerReportTask() {
  // Without an apprentice to answer for, nothing is sent.
  if (!curReportStudentId) return;
  AnswerReportTaskReqC2M req;
  req.set_studentid(Int64(*curReportStudentId));
  send(req);
}

void ZQTeacher::reqDeleteShitu(std::int64_t player, int relation) {
  DeleteShituReqC2G req;
  req.set_targetid(Int64(player));
  req.set_relation(relation);
  send(req);
}

void ZQTeacher::reqFetchShituTaskStageAwd(int stage) {
  FetchShituTaskStageAwdReqC2G req;
  req.set_stage(stage);
  send(req);
}

void ZQTeacher::onAddTeacherAckG2C(const AddTeacherAckG2C& msg) {
  // Taken before the result is looked at, so a refused request gives up its note as well and can't
  // be mistaken for the next one.
  const auto player = _askedTeachers.take();
  if (player && msg.result() == ESysErrorType::ESuccess) uiteacher::Instance().refreshAddTeacherById(*player);
}

void ZQTeacher::onAddStudentAckG2C(const AddStudentAckG2C& msg) {
  const auto player = _askedStudents.take();
  if (player && msg.result() == ESysErrorType::ESuccess) uiteacher::Instance().refreshAddStudentById(*player);
}

void ZQTeacher::onShiTuPlayerListAckM2C(const ShiTuPlayerListAckM2C& msg) {
  // Masters and apprentices found by a search share this list, so each answer replaces it whole,
  // and the type decides which page is redrawn.
  listTeacherOrStudent.clear();
  for (const ShiTuPlayerData& data : msg.list()) listTeacherOrStudent.push_back(candidateOf(data));
  if (msg.type() == EApplyRelationType::eApplyRelationType_Baishi)
    uiteacher::Instance().refreshSearchMaster();
  if (msg.type() == EApplyRelationType::eApplyRelationType_Shoutu)
    uiteacher::Instance().refreshSearchStudent();
}

void ZQTeacher::onShiTuInfoAckG2C(const ShiTuInfoAckG2C& msg) {
  // A full answer may leave out the master or the apprentices: what ends a relation is its own message.
  const bool full = msg.isrefresh() == 0;
  // Apprentices of a full answer are gathered here first and replace the old map in one go below.
  std::map<std::int64_t, ShiTuRelation> students;
  int position = 0;
  for (const ShiTuRelationData& data : msg.relations()) {
    const ShiTuRelation entry = relationOf(data);
    ++position;
    // Either bit is enough, and the master's side is tested first.
    if (entry.has(ERelationType::eRelationTeacher | ERelationType::eRelationMaster)) {
      MasterInfo = entry;
    } else if (entry.has(ERelationType::eRelationStudent | ERelationType::eRelationPrentice)) {
      // A partial answer goes straight into the existing map, and its apprentices are passed over
      // while there is none yet.
      if (full)
        students.insert_or_assign(entry.card.id, entry);
      else if (dicStudentInfo)
        dicStudentInfo->insert_or_assign(entry.card.id, entry);
      // The position counts every relation in the message. An apprentice in first place is chosen,
      // but with the master first and the apprentice second nobody is; a choice already made
      // stays.
      if (position == 1 && !curReportStudentId) curReportStudentId = entry.card.id;
    }
  }
  // Stays empty for a partial answer, so the map updated in the loop isn't overwritten.
  if (!students.empty()) dicStudentInfo = std::move(students);
  uiteacher::Instance().refreshMasterInfo();
}

void ZQTeacher::onAskRelationAgreeNtfG2C(const AskRelationAgreeNtfG2C& msg) {
  const ShiTuCandidate asker = candidateOf(msg.sourceplayer());
  const bool asksForMaster = asker.type == EApplyRelationType::eApplyRelationType_Baishi;
  // Nobody could answer a question without words.
  if (!asksForMaster && asker.type != EApplyRelationType::eApplyRelationType_Shoutu) return;
  // The box answers later, when the message and asker are gone, so the callback holds copies of id
  // and type. Every answer but OK is sent as a refusal.
  uimessagebox::Instance().show(
      defuse(asker.card.name) +
          gameText(asksForMaster ? "uiteacher_answer_teacher_info" : "uiteacher_answer_student_info"),
      [this, id = asker.card.id, type = asker.type](int answer) {
        reqAnswerShitu(id, type, answer == UIConstants::Answer_OK);
      });
}

void ZQTeacher::onApplyListAckM2C(const ApplyListAckM2C& msg) {
  // Removing all of them before adding any keeps an applicant from being listed twice when he asks
  // again: A B with an answer of A C becomes B A C.
  for (const ShiTuPlayerData& data : msg.sourceplayer()) remove(listApplyPlayerInfo, data.playerid().value());
  for (const ShiTuPlayerData& data : msg.sourceplayer()) listApplyPlayerInfo.push_back(candidateOf(data));
  uiteacher::Instance().refreshApplyInfo();
}

void ZQTeacher::onStudentTaskStateNtfG2C(const StudentTaskStateNtfG2C& msg) {
  if (!msg.has_data()) return;
  uiteacher::Instance().refreshStudentTaskByData(taskOf(msg.data()));
  uiteacher::Instance().refreshTaskCompletenessAfterFinish();
}

void ZQTeacher::onDeleteShituAckG2C(const DeleteShituAckG2C& msg) {
  // The relation is read as bits. The teacher bit means that the player lost his master; the
  // student bit, that he lost the apprentice named by the target id.
  if (msg.relation() & ERelationType::eRelationTeacher) {
    MasterInfo.reset();
  } else if (msg.relation() & ERelationType::eRelationStudent) {
    const std::int64_t student = msg.targetid().value();
    if (dicStudentInfo) dicStudentInfo->erase(student);
    // Otherwise reqAnswerReportTask would go on naming an apprentice who is gone.
    if (curReportStudentId == student) curReportStudentId.reset();
  }
  uiteacher::Instance().refreshMasterInfo();
}

void ZQTeacher::onFetchShituTaskStageAwdAckG2C(const FetchShituTaskStageAwdAckG2C& msg) {
  // The button hid itself when it was tapped.
  if (refused(msg.result())) return uiteacherreward::Instance().refreshStages();
  // The mask holds all stages, so it replaces the old state instead of being merged into it.
  iTeacherRewardState = msg.mask().bits();
  uiteacherreward::Instance().show();
}

void ZQTeacher::onShituTaskStageAwdInfoAckG2C(const ShituTaskStageAwdInfoAckG2C& msg) {
  iTeacherRewardState = msg.mask().bits();
  uiteacherreward::Instance().show();
}

}  // namespace zq
