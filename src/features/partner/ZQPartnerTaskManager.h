#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPartnerTaskManager final : public Singleton<ZQPartnerTaskManager> {
 public:
  void reset();
  void initReq();

  void onPartnerTaskListAckG2C(const PartnerTaskListAckG2C& msg);
  void onPartnerTaskAcceptAckG2C(const PartnerTaskAcceptAckG2C& msg);
  void onPartnerTaskDoneAckG2C(const PartnerTaskDoneAckG2C& msg);
  void onPartnerUnlockTaskLibNtfG2C(const PartnerUnlockTaskLibNtfG2C& msg);
  void onPartnerTaskLibActiveAckG2C(const PartnerTaskLibActiveAckG2C& msg);
};
