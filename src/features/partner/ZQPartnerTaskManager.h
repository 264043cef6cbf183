// The expeditions that partners are sent on, and the libraries that they come from. Each list from the server
// replaces all tasks: keep their ids.
#pragma once

#include <map>
#include <vector>

#include "common/Singleton.h"
#include "partner/ZQPartnerTaskData.h"
#include "protocol/partner_protocol_fwd.h"

namespace zq {

class ZQPartnerTaskManager final : public Singleton<ZQPartnerTaskManager> {
 public:
  using Partners = std::vector<const ZQPartnerData*>;
  struct LibInfo {
    bool isactived = false;
    int progressvar = 0;
  };
  struct Proposal {
    double rate = 0;
    std::vector<int> partners;
  };

  void reset();
  // Once for each role.
  void initReq();
  void reqPartnerTaskList();
  void reqPartnerTaskAccept(int taskId, const std::vector<int>& partners);
  // Collects all that are finished.
  void reqPartnerTaskDone();
  void reqPartnerUnlockTaskLib();
  void reqPartnerTaskLibActive(int libId);

  const ZQPartnerTaskData* getPartnerTaskByID(int taskId) const;
  const std::map<int, ZQPartnerTaskData>& getPartnerTaskList() const { return _dicPartnerTask; }
  LibInfo getTaskLibInfo(int libId) const;
  // As estimated from the last list.
  double getServerTime() const;
  bool isShowRedTip() const;
  bool checkRPPartnerTask() const { return isShowRedTip(); }

  // ---- whom to send
  bool isInTaskProgress(int partnerID) const;
  // Those who are free; for a task, the fittest first.
  Partners getEnablePartnerList(const ZQCsvPartnerTask* task = nullptr) const;
  static std::vector<int> getRequiredSpecs(const ZQCsvPartnerTask& task);
  // Those of `specs` that none of the partners has.
  static std::vector<int> getLackingSpecs(std::vector<int> specs, const Partners& partners);
  // The share of the required specialities that any of the partners has.
  static double getSuccessRate(const ZQCsvPartnerTask& task, const Partners& partners);
  static double getSuccessRateBySpecList(const std::vector<int>& specs, const Partners& partners);
  // Each pick covers the most of what is still lacking. Nobody is proposed where nothing is required.
  static Proposal getHighestRate(const ZQCsvPartnerTask& task, Partners candidates);

  void onPartnerTaskListAckG2C(const PartnerTaskListAckG2C& msg);
  void onPartnerTaskAcceptAckG2C(const PartnerTaskAcceptAckG2C& msg);
  void onPartnerTaskDoneAckG2C(const PartnerTaskDoneAckG2C& msg);
  void onPartnerUnlockTaskLibNtfG2C(const PartnerUnlockTaskLibNtfG2C& msg);
  void onPartnerTaskLibActiveAckG2C(const PartnerTaskLibActiveAckG2C& msg);

 private:
  // By how much of `specs` each covers alone, then by power.
  static void sortRate(Partners& partners, const std::vector<int>& specs);

  std::map<int, ZQPartnerTaskData> _dicPartnerTask;
  std::map<int, LibInfo> _listTaskLib;
  bool _bInitReq = false;
  double _serverTime = 0, _clientTime = 0;
};

}  // namespace zq
