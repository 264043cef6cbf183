#include "task/ZQPrayTask.h"

#include "common/NotBuilt.h"
#include "protocol/praytask_protocol.h"

void ZQPrayTask::reset() { NOT_BUILT; }
void ZQPrayTask::onPrayTaskAckG2C(const PrayTaskAckG2C&) { NOT_BUILT; }
void ZQPrayTask::onPrayTaskSubmitAckG2C(const PrayTaskSubmitAckG2C&) { NOT_BUILT; }
void ZQPrayTask::onPunlishPrayTaskNtfG2C(const PunlishPrayTaskNtfG2C&) { NOT_BUILT; }
bool ZQPrayTask::getMyPrayTaskInProgress() { NOT_BUILT; }
std::vector<PrayTaskEntry> ZQPrayTask::getMyPrayTaskList() { NOT_BUILT; }
void ZQPrayTask::reqPrayTaskList(std::int64_t player) { NOT_BUILT; }
void ZQPrayTask::openUI(std::optional<std::int64_t> player, std::optional<int> prayTask) { NOT_BUILT; }
