// An expedition that the server offers: new, running, or finished and not yet collected.
#pragma once

#include <vector>

#include "protocol/partner_define.h"

namespace zq {

class ZQPartnerData;
struct ZQCsvPartnerTask;

class ZQPartnerTaskData {
 public:
  void setClientPartnerTaskData(const ClientPartnerTaskData& entry);
  ClientPartnerTaskData getClientPartnerTaskData() const { return _clientPartnerTaskData; }
  // Null without a row.
  const ZQCsvPartnerTask* getCsv() const { return _partnerTaskCsv; }

  // It stays so when its time is up.
  bool isInProgress() const { return _clientPartnerTaskData.starttime() != 0; }
  bool isFinish() const { return isInProgress() && getLeftTime() <= 0; }
  // Seconds; below 0 once it is overdue.
  double getLeftTime() const;
  static double getDuration(const ZQCsvPartnerTask& row);
  // Those sent that the roster knows, in the order chosen.
  std::vector<const ZQPartnerData*> getPartnerList() const;

 private:
  ClientPartnerTaskData _clientPartnerTaskData = noRecord;
  const ZQCsvPartnerTask* _partnerTaskCsv = nullptr;
};

}  // namespace zq
