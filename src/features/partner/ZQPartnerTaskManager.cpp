/*
 * Mirrors the server's tasks and task libraries, and works out which partners suit a task.
 * Requests are only sent; the handlers of the answers and notices refresh the pages and red
 * points. Each task list also sets a pair of clock readings from which getServerTime runs on, and
 * the tasks measure their time left against it. For a proposal, partners are ranked by the share
 * of required specialities that they cover, and the share covered together is the success rate.
 */
#include "partner/ZQPartnerTaskManager.h"

#include "common/sortByKey.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQCsvPartnerTask.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnertask.h"
#include "partner/uipartnertasklib.h"
#include "partner/uipartnertasknew.h"
#include "protocol/partner_protocol.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

// With nothing required the rate is full, which also avoids a division by 0. Three required and
// one lacking give 2 / 3. What is lacking must come out of the required list, as the unsigned
// difference would wrap if it were larger.
double shareCovered(std::size_t required, std::size_t lacking) {
  return required == 0 ? 1 : static_cast<double>(required - lacking) / static_cast<double>(required);
}

void refreshRedpoints() {
  uipartnertask::Instance().refreshRedpoint();
  uipartnermain::Instance().refreshRedpoint();
  refreshPartnerButton();
}

}  // namespace

void ZQPartnerTaskManager::reset() {
  _dicPartnerTask.clear();
  _listTaskLib.clear();
  _bInitReq = false;
  ZQRPManager::Instance().updateCondition(
      RPSystem::PartnerTask, 0, {.check = [this](const RPCondition&, bool) { return checkRPPartnerTask(); }});
}

void ZQPartnerTaskManager::initReq() {
  if (!std::exchange(_bInitReq, true)) reqPartnerTaskList();
}

void ZQPartnerTaskManager::reqPartnerTaskList() { send(PartnerTaskListReqC2G()); }
void ZQPartnerTaskManager::reqPartnerTaskDone() { send(PartnerTaskDoneReqC2G()); }
void ZQPartnerTaskManager::reqPartnerUnlockTaskLib() { send(PartnerUnlockTaskLibReqC2G()); }

void ZQPartnerTaskManager::reqPartnerTaskAccept(int taskId, const std::vector<int>& partners) {
  PartnerTaskAcceptReqC2G req;
  req.set_taskid(taskId);
  for (const int id : partners) req.add_partneridlist(id);
  send(req);
}

void ZQPartnerTaskManager::reqPartnerTaskLibActive(int libId) {
  PartnerTaskLibActiveReqC2G req;
  req.set_libid(libId);
  send(req);
}

const ZQPartnerTaskData* ZQPartnerTaskManager::getPartnerTaskByID(int taskId) const {
  const auto at = _dicPartnerTask.find(taskId);
  return at == _dicPartnerTask.end() ? nullptr : &at->second;
}

ZQPartnerTaskManager::LibInfo ZQPartnerTaskManager::getTaskLibInfo(int libId) const {
  const auto at = _listTaskLib.find(libId);
  return at == _listTaskLib.end() ? LibInfo() : at->second;
}

// A list that said 1000 when playTime was 50 gives 1012.5 once playTime is 62.5. Until the first
// list both readings are 0, and this is playTime alone.
double ZQPartnerTaskManager::getServerTime() const { return _serverTime + (playTime() - _clientTime); }

bool ZQPartnerTaskManager::isShowRedTip() const {
  return std::ranges::any_of(_dicPartnerTask, [](const auto& entry) { return entry.second.isFinish(); });
}

bool ZQPartnerTaskManager::isInTaskProgress(int partnerID) const {
  for (const auto& [id, task] : _dicPartnerTask)
    for (const int sent : task.getClientPartnerTaskData().partneridlist())
      if (sent == partnerID) return true;
  return false;
}

ZQPartnerTaskManager::Partners ZQPartnerTaskManager::getEnablePartnerList(
    const ZQCsvPartnerTask* task) const {
  Partners partners = ZQPartnerManager::Instance().getEnablePartnerList();
  // A partner named in any task of the list counts as sent, even when that task is finished.
  std::erase_if(partners, [this](const auto* partner) { return isInTaskProgress(partner->getPartnerID()); });
  if (task) sortRate(partners, getRequiredSpecs(*task));
  return partners;
}

std::vector<int> ZQPartnerTaskManager::getRequiredSpecs(const ZQCsvPartnerTask& task) {
  // Works on a copy, so the row stays whole. Entries of 0 or less don't count: 5, 0, 7 leaves two
  // required, not three.
  std::vector<int> specs = task.listISpec;
  std::erase_if(specs, [](int spec) { return spec <= 0; });
  return specs;
}

double ZQPartnerTaskManager::getSuccessRate(const ZQCsvPartnerTask& task, const Partners& partners) {
  return getSuccessRateBySpecList(getRequiredSpecs(task), partners);
}

// Erasing takes out all equal entries, so one partner with speciality 4 covers both of them in 4,
// 4, 6 and leaves 6.
std::vector<int> ZQPartnerTaskManager::getLackingSpecs(std::vector<int> specs, const Partners& partners) {
  for (const ZQPartnerData* partner : partners)
    for (const int spec : partner->getSpeciality()) std::erase(specs, spec);
  return specs;
}

double ZQPartnerTaskManager::getSuccessRateBySpecList(const std::vector<int>& specs,
                                                      const Partners& partners) {
  return shareCovered(specs.size(), getLackingSpecs(specs, partners).size());
}

void ZQPartnerTaskManager::sortRate(Partners& partners, const std::vector<int>& specs) {
  // Both parts are negated to put the larger first; power matters only between equal shares.
  sortByKey(partners, [&](const ZQPartnerData* partner) {
    return std::pair(-getSuccessRateBySpecList(specs, {partner}), -partner->getPower());
  });
}

ZQPartnerTaskManager::Proposal ZQPartnerTaskManager::getHighestRate(const ZQCsvPartnerTask& task,
                                                                    Partners candidates) {
  // Without candidates the rate is 0, even if the task requires nothing.
  if (candidates.empty()) return {};
  std::vector<int> lacking = getRequiredSpecs(task), chosen;
  const std::size_t required = lacking.size();
  // Ranks anew for each place, against what is still lacking. Say 1, 2, 3 are required and there
  // are two places: a partner with 1 and 2 goes first at 2 / 3, then one with 3 comes before those
  // who have only 1 or 2. Once nothing is lacking, the places left are filled by power.
  while (required > 0 && std::ssize(chosen) < task.iPartnerNum && !candidates.empty()) {
    sortRate(candidates, lacking);
    chosen.push_back(candidates.front()->getPartnerID());
    // Must come before the erase below, after which the front is another partner.
    lacking = getLackingSpecs(lacking, {candidates.front()});
    candidates.erase(candidates.begin());
  }
  return {shareCovered(required, lacking.size()), chosen};
}

void ZQPartnerTaskManager::onPartnerTaskListAckG2C(const PartnerTaskListAckG2C& msg) {
  _dicPartnerTask.clear();
  for (const ClientPartnerTaskData& entry : msg.taskdatalist())
    _dicPartnerTask[entry.taskid()].setClientPartnerTaskData(entry);
  // Both readings belong to the same moment and must be set before the refreshes, as isFinish
  // depends on them.
  _serverTime = msg.servertime();
  _clientTime = playTime();
  uipartnertask::Instance().refresh();
  refreshRedpoints();
}

void ZQPartnerTaskManager::onPartnerTaskAcceptAckG2C(const PartnerTaskAcceptAckG2C& msg) {
  notifyMember(EPartnerTaskAcceptResult::members(), msg.result());
  if (msg.result() != EPartnerTaskAcceptResult::ePartnerTaskAccept_Success) return;
  if (const ZQPartnerTaskData* task = getPartnerTaskByID(msg.taskid())) {
    ClientPartnerTaskData entry = task->getClientPartnerTaskData();
    // Rounded up, lest it be collected before the server has it finished.
    entry.set_starttime(static_cast<std::uint32_t>(static_cast<std::int64_t>(std::ceil(getServerTime()))));
    entry.clear_partneridlist();
    for (const int id : msg.partneridlist()) entry.add_partneridlist(id);
  }
  uipartnertasknew::Instance().onAccepted(msg.taskid());
  uipartnertask::Instance().refresh();
}

// The tasks stay, and keep their partners, until the next list.
void ZQPartnerTaskManager::onPartnerTaskDoneAckG2C(const PartnerTaskDoneAckG2C& msg) {
  if (!msg.haveawardtaskid().empty() || !msg.noawardtaskid().empty()) uipartnertask::Instance().refresh();
  refreshRedpoints();
}

void ZQPartnerTaskManager::onPartnerUnlockTaskLibNtfG2C(const PartnerUnlockTaskLibNtfG2C& msg) {
  // The notice replaces all libraries. If it named an id twice, the first entry would stay.
  _listTaskLib.clear();
  for (const PartnerTaskLibData& lib : msg.liblist())
    _listTaskLib.try_emplace(lib.libid(), LibInfo{lib.isactived(), lib.progressvar()});
  uipartnertasklib::Instance().refresh();
  refreshPartnerButton();
}

void ZQPartnerTaskManager::onPartnerTaskLibActiveAckG2C(const PartnerTaskLibActiveAckG2C& msg) {
  notifyMember(EPartnerTaskStoryUnlockResult::members(), msg.result());
  if (msg.result() != EPartnerTaskStoryUnlockResult::ePartnerTaskStoryUnlock_Success) return;
  // Only the flag changes here; the progress stays as last told, and an id that isn't listed is
  // ignored.
  if (const auto at = _listTaskLib.find(msg.libid()); at != _listTaskLib.end()) at->second.isactived = true;
  uipartnertasklib::Instance().refresh();
  refreshRedpoints();
}

}  // namespace zq
