#pragma once

#include <cstdint>
#include <optional>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQTeacher final : public Singleton<ZQTeacher> {
 public:
  void reset();

  std::optional<std::int64_t> curReportStudentId;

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
