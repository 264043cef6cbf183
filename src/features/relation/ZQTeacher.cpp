#include "relation/ZQTeacher.h"

#include "common/NotBuilt.h"

void ZQTeacher::reset() { NOT_BUILT; }
void ZQTeacher::onAddTeacherAckG2C(const AddTeacherAckG2C&) { NOT_BUILT; }
void ZQTeacher::onAddStudentAckG2C(const AddStudentAckG2C&) { NOT_BUILT; }
void ZQTeacher::onShiTuPlayerListAckM2C(const ShiTuPlayerListAckM2C&) { NOT_BUILT; }
void ZQTeacher::onShiTuInfoAckG2C(const ShiTuInfoAckG2C&) { NOT_BUILT; }
void ZQTeacher::onAskRelationAgreeNtfG2C(const AskRelationAgreeNtfG2C&) { NOT_BUILT; }
void ZQTeacher::onApplyListAckM2C(const ApplyListAckM2C&) { NOT_BUILT; }
void ZQTeacher::onStudentTaskStateNtfG2C(const StudentTaskStateNtfG2C&) { NOT_BUILT; }
void ZQTeacher::onDeleteShituAckG2C(const DeleteShituAckG2C&) { NOT_BUILT; }
void ZQTeacher::onFetchShituTaskStageAwdAckG2C(const FetchShituTaskStageAwdAckG2C&) { NOT_BUILT; }
void ZQTeacher::onShituTaskStageAwdInfoAckG2C(const ShituTaskStageAwdInfoAckG2C&) { NOT_BUILT; }
