#include "task/ZQTask.h"

#include "common/NotBuilt.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"

template class Singleton<ZQTask>;

void ZQTask::reqSelectUIButton(int button) {
  DefaultUIButtonSelectReqC2G req;
  req.set_buttonindex(button);
  ZQDrovNetwork::Instance().send(req);
}

void ZQTask::reset() { NOT_BUILT; }
void ZQTask::update() { NOT_BUILT; }
void ZQTask::onMapChangeStart() { NOT_BUILT; }
void ZQTask::onMapChangeFinish() { NOT_BUILT; }
std::vector<const ZQTaskData*> ZQTask::getTaskDatas(int type, int state) const { NOT_BUILT; }
const AcceptedTask* ZQTask::getAcceptedTask(int task) const { NOT_BUILT; }
bool ZQTask::isTaskAcceptable(int task) const { NOT_BUILT; }
bool ZQTask::hasScrollTask() const { NOT_BUILT; }
bool ZQTask::isTaskNeedItem(int item) const { NOT_BUILT; }
bool ZQTask::isTaskFinishItem(int item) const { NOT_BUILT; }
std::vector<int> ZQTask::getUsableScrolls() { NOT_BUILT; }
std::optional<ZQTask::NpcState> ZQTask::getNpcState(std::int64_t npc) const { NOT_BUILT; }
void ZQTask::reqAcceptTask(int task) { NOT_BUILT; }
void ZQTask::reqTaskCancel(int task) { NOT_BUILT; }
void ZQTask::reqFulfilTask(int task, const std::vector<UInt64>& items) { NOT_BUILT; }
void ZQTask::onTaskListAckG2C(const TaskListAckG2C& msg) { NOT_BUILT; }
void ZQTask::onTaskUpdateTaskNtfG2C(const TaskUpdateTaskNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onTaskAcceptAckG2C(const TaskAcceptAckG2C& msg) { NOT_BUILT; }
void ZQTask::onTaskCancelAckG2C(const TaskCancelAckG2C& msg) { NOT_BUILT; }
void ZQTask::onTaskDoneAckG2C(const TaskDoneAckG2C& msg) { NOT_BUILT; }
void ZQTask::onUpdateTaskOfOpenSystemNtfG2C(const UpdateTaskOfOpenSystemNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onTaskNpcStateNtfG2C(const TaskNpcStateNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onScrollButtonNtfG2C(const ScrollButtonNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onShowTaskScrollNextTurnNtfG2C(const ShowTaskScrollNextTurnNtfG2C& msg) { NOT_BUILT; }
void ZQTask::reqTaskNpc(int npc, bool byClick) { NOT_BUILT; }
void ZQTask::reqNpcScript(int npc, int request) { NOT_BUILT; }
void ZQTask::reqDialogAnswer(int round, int answer, int task) { NOT_BUILT; }
void ZQTask::reqRunTaskScript(int task) { NOT_BUILT; }
void ZQTask::playNpcSound(int npc) { NOT_BUILT; }
void ZQTask::stopNpcSound() { NOT_BUILT; }
std::optional<int> ZQTask::showDialog(int plot, std::optional<int> task) { NOT_BUILT; }
bool ZQTask::startTake(const ZQTaskData& task) { NOT_BUILT; }
bool ZQTask::startHandIn(const ZQTaskData& task) { NOT_BUILT; }
void ZQTask::onTaskNpcAckG2C(const TaskNpcAckG2C& msg) { NOT_BUILT; }
void ZQTask::onOpenDialogNtfG2C(const OpenDialogNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onFullScreenDialogNtfG2C(const FullScreenDialogNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onShowTaskChapterNtfG2C(const ShowTaskChapterNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onMessageBoxNtfG2C(const MessageBoxNtfG2C& msg) { NOT_BUILT; }
void ZQTask::onShowDefaultUINtfG2C(const ShowDefaultUINtfG2C& msg) { NOT_BUILT; }
void ZQTask::setBusy(bool busy, bool atOnce) { NOT_BUILT; }
void ZQTask::pathFindTask(int task) { NOT_BUILT; }
void ZQTask::pathFindImmediately(int task) { NOT_BUILT; }
void ZQTask::pathFindMainTask() { NOT_BUILT; }
void ZQTask::pathFindCachedTask() { NOT_BUILT; }
void ZQTask::onClearForbidMask() { NOT_BUILT; }
void ZQTask::onDoTaskSeekPosNtfG2C(const DoTaskSeekPosNtfG2C& msg) { NOT_BUILT; }
void ZQTask::startCollect(std::optional<std::int64_t> target) { NOT_BUILT; }
void ZQTask::stopCollect() { NOT_BUILT; }
