// Master and apprentice, as the servers last told it. Nothing is asked at login: the dialog asks.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "network/RequestNotes.h"
#include "protocol/relation_protocol_fwd.h"
#include "ui/PlayerCard.h"

namespace zq {

struct StudentTask {
  int achievementid, status, currentvalue;  // the status is of EAchievementStatus
};

// The player's master or one of his apprentices, with the tasks of whoever of the two is the apprentice.
struct ShiTuRelation {
  PlayerCard card;
  int honortitle;
  bool online;
  std::vector<StudentTask> studentachieves;
  int studentachievepage;  // a position of the stage table, from 1
  bool isreport;

  bool has(int flag) const { return (card.relation.value_or(0) & flag) != 0; }
};

// One who could become either, or has asked to.
struct ShiTuCandidate {
  PlayerCard card;
  int honortitle;
  std::string leaguename;
  int type;  // EApplyRelationType, of an application
};

// As the servers tell it to whoever enters the world.
struct ToldTeachers {
  std::optional<ShiTuRelation> MasterInfo;
  // Absent for a player of whom no full answer has named any.
  std::optional<std::map<std::int64_t, ShiTuRelation>> dicStudentInfo;
  std::vector<ShiTuCandidate> listTeacherOrStudent, listApplyPlayerInfo;
  // The apprentice whose report the master answers; the dialog chooses him when it opens.
  std::optional<std::int64_t> curReportStudentId;
  std::uint64_t iTeacherRewardState = 0;

 protected:
  RequestNotes<std::int64_t> _askedTeachers, _askedStudents;
};

class ZQTeacher final : public Singleton<ZQTeacher>, public ToldTeachers {
 public:
  void reset() { static_cast<ToldTeachers&>(*this) = {}; }
  // The server has reached the level from which there are masters.
  static bool isOffered();
  // By the stage's position in its table, from 1.
  bool isStageRewardTaken(int position) const;
  void delateApplyPlayerById(std::int64_t player);

  // Types are of EApplyRelationType.
  void reqAddTeacher(std::int64_t player);
  void reqAddStudent(std::int64_t player);
  void reqShiTuPlayerList(int type);
  void reqShiTuInfo();
  void reqReportStudentTask();
  void reqAnswerShitu(std::int64_t asker, int type, bool agree);
  void reqApplyList();
  void reqAnswerReportTask();
  void reqDeleteShitu(std::int64_t player, int relation);
  void reqFetchShituTaskStageAwd(int stage);
  void reqShituTaskStageAwdInfo();

  void onAddTeacherAckG2C(const AddTeacherAckG2C& msg);
  void onAddStudentAckG2C(const AddStudentAckG2C& msg);
  void onShiTuPlayerListAckM2C(const ShiTuPlayerListAckM2C& msg);
  void onShiTuInfoAckG2C(const ShiTuInfoAckG2C& msg);
  void onAskRelationAgreeNtfG2C(const AskRelationAgreeNtfG2C& msg);
  void onApplyListAckM2C(const ApplyListAckM2C& msg);
  void onStudentTaskStateNtfG2C(const StudentTaskStateNtfG2C& msg);
  void onDeleteShituAckG2C(const DeleteShituAckG2C& msg);
  void onFetchShituTaskStageAwdAckG2C(const FetchShituTaskStageAwdAckG2C& msg);
  void onShituTaskStageAwdInfoAckG2C(const ShituTaskStageAwdInfoAckG2C& msg);
};

}  // namespace zq
