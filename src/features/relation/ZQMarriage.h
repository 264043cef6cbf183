#pragma once

#include "common/Singleton.h"
#include "network/Record.h"
#include "protocol/messages.h"

class ZQMarriage final : public Singleton<ZQMarriage> {
 public:
  void reset();

  Record marriageData;  // a MarriageData, empty while unmarried

  void onMarriageProposeStartNtfG2C(const MarriageProposeStartNtfG2C& msg);
  void onMarriageProposeAckG2C(const MarriageProposeAckG2C& msg);
  void onMarriageRejectAckG2C(const MarriageRejectAckG2C& msg);
  void onMarriageDoneNtfG2C(const MarriageDoneNtfG2C& msg);
  void onMarriageBroadcastNtfG2C(const MarriageBroadcastNtfG2C& msg);
  void onMarriageDivorceApplyAckG2C(const MarriageDivorceApplyAckG2C& msg);
  void onMarriageDivorceReplyAckG2C(const MarriageDivorceReplyAckG2C& msg);
  void onMarriageDivorceDoneNtfG2C(const MarriageDivorceDoneNtfG2C& msg);
  void onMarriageDivorceBroadcastNtfG2C(const MarriageDivorceBroadcastNtfG2C& msg);
};
