/*
 * Keeps one task record from the server beside its table row, and works out the time left from the
 * start time, the row's duration and the manager's estimate of server time.
 */
#include "partner/ZQPartnerTaskData.h"

#include "partner/ZQCsvPartnerTask.h"
#include "partner/ZQPartnerManager.h"
#include "partner/ZQPartnerTaskManager.h"

namespace zq {

void ZQPartnerTaskData::setClientPartnerTaskData(const ClientPartnerTaskData& entry) {
  _clientPartnerTaskData = entry;
  _partnerTaskCsv = ZQCsvPartnerTaskManager::Instance().getDataByID(entry.taskid());
}

// Whole seconds: in the table's single precision 0.7 minutes fall short of 42.
double ZQPartnerTaskData::getDuration(const ZQCsvPartnerTask& row) { return std::round(row.fTime * 60.0); }

double ZQPartnerTaskData::getLeftTime() const {
  const double passed = ZQPartnerTaskManager::Instance().getServerTime() - _clientPartnerTaskData.starttime();
  // A task of 42 seconds that began 50 seconds ago gives -8. Without a row the duration counts as
  // 0.
  return (getCsv() ? getDuration(*getCsv()) : 0) - passed;
}

std::vector<const ZQPartnerData*> ZQPartnerTaskData::getPartnerList() const {
  const auto ids = _clientPartnerTaskData.partneridlist();
  return ZQPartnerManager::Instance().getPartners({ids.begin(), ids.end()});
}

}  // namespace zq
