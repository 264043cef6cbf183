#include "task/ZQTask.h"

#include "common/NotBuilt.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"

void ZQTask::reset() { NOT_BUILT; }
void ZQTask::update() { NOT_BUILT; }
void ZQTask::stopCollect() { NOT_BUILT; }

void ZQTask::reqSelectUIButton(int button) {
  DefaultUIButtonSelectReqC2G req;
  req.set_buttonindex(button);
  ZQDrovNetwork::Instance().send(req);
}

void ZQTask::onShowDefaultUINtfG2C(const ShowDefaultUINtfG2C&) { NOT_BUILT; }
void ZQTask::onFullScreenDialogNtfG2C(const FullScreenDialogNtfG2C&) { NOT_BUILT; }
void ZQTask::onMessageBoxNtfG2C(const MessageBoxNtfG2C&) { NOT_BUILT; }
void ZQTask::onTaskListAckG2C(const TaskListAckG2C&) { NOT_BUILT; }
void ZQTask::onTaskNpcAckG2C(const TaskNpcAckG2C&) { NOT_BUILT; }
void ZQTask::onTaskAcceptAckG2C(const TaskAcceptAckG2C&) { NOT_BUILT; }
void ZQTask::onTaskCancelAckG2C(const TaskCancelAckG2C&) { NOT_BUILT; }
void ZQTask::onTaskDoneAckG2C(const TaskDoneAckG2C&) { NOT_BUILT; }
void ZQTask::onTaskUpdateTaskNtfG2C(const TaskUpdateTaskNtfG2C&) { NOT_BUILT; }
void ZQTask::onTaskDialogQuestionNtfG2C(const TaskDialogQuestionNtfG2C&) { NOT_BUILT; }
void ZQTask::onOpenDialogNtfG2C(const OpenDialogNtfG2C&) { NOT_BUILT; }
void ZQTask::onTaskNpcStateNtfG2C(const TaskNpcStateNtfG2C&) { NOT_BUILT; }
void ZQTask::onUpdateTaskOfOpenSystemNtfG2C(const UpdateTaskOfOpenSystemNtfG2C&) { NOT_BUILT; }
void ZQTask::onScrollButtonNtfG2C(const ScrollButtonNtfG2C&) { NOT_BUILT; }
void ZQTask::onShowTaskScrollNextTurnNtfG2C(const ShowTaskScrollNextTurnNtfG2C&) { NOT_BUILT; }
void ZQTask::onShowTaskChapterNtfG2C(const ShowTaskChapterNtfG2C&) { NOT_BUILT; }
void ZQTask::onDoTaskSeekPosNtfG2C(const DoTaskSeekPosNtfG2C&) { NOT_BUILT; }
std::optional<int> ZQTask::showDialog(int) { NOT_BUILT; }
void ZQTask::onMapChangeStart() { NOT_BUILT; }
void ZQTask::onMapChangeFinish() { NOT_BUILT; }
void ZQTask::reqTaskNpc(int npc, bool byClick) { NOT_BUILT; }
void ZQTask::playNpcSound(int npc) { NOT_BUILT; }
void ZQTask::startCollect(std::optional<std::int64_t>) { NOT_BUILT; }
void ZQTask::onClearForbidMask() { NOT_BUILT; }
void ZQTask::setBusy(bool busy, bool atOnce) { NOT_BUILT; }
void ZQTask::onActorMainCutPath() { NOT_BUILT; }
std::vector<const ZQTaskData*> ZQTask::getTaskDatas(int type, int state) { NOT_BUILT; }
const AcceptedTask* ZQTask::getAcceptedTask(int task) { NOT_BUILT; }
std::optional<ZQTask::NpcState> ZQTask::getNpcState(std::int64_t npc) { NOT_BUILT; }
void ZQTask::reqNpcScript(int npc, int request) { NOT_BUILT; }
bool ZQTask::isTaskFinishItem(int item) { NOT_BUILT; }
bool ZQTask::isTaskAccepted(int task) { NOT_BUILT; }
