#pragma once

// The blind date as the server reports it.
#include <cstdint>
#include <optional>
#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQActivityBlindDate final : public Singleton<ZQActivityBlindDate> {
 public:
  void reset();
  void update();
  void onMapChangeFinish();

  int nBlindDateStatus = 0;             // of EBlindDateStatus
  std::optional<int> nBlindDateAction;  // of EBlindDateAction
  std::int64_t nPartnerID = 0;
  std::string strPartnerName;
  int iAreaID = 0;
  int iInviter = 0;  // 1 invited the other, 2 was invited
  int iLineID = -1;
  bool bNeedContinuePathing = false;

  bool isMatched();
  bool isInArea();
  bool isPartnerInArea();

  void onBlindDateStatusNtfG2C(const BlindDateStatusNtfG2C& msg);
  void onPartnerInfoAckM2C(const PartnerInfoAckM2C& msg);
};
