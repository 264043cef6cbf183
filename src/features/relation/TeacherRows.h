// The rows of the master's page. A part that a row's design lacks is skipped.
#pragma once

#include <string>

#include "host/Dialogs.h"
#include "relation/ZQTeacher.h"

namespace zq {

// With its more button; `place` is of ECheckFriendType.
void setPlayerInfoByInfo(const UIObject& row, const ShiTuRelation& entry, int place);
// The apprentice sees his renown, the master his experience.
void setTeacherTaskByID(const UIObject& row, const StudentTask& task, bool ofApprentice);
void setApplyItemByInfo(const UIObject& row, const ShiTuCandidate& candidate, const std::string& actionLabel,
                        const std::string& info, std::function<void()> action,
                        std::function<void()> refuse = nullptr);

}  // namespace zq
