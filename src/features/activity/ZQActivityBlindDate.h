#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQActivityBlindDate final : public Singleton<ZQActivityBlindDate> {
 public:
  void reset();

  void onBlindDateStatusNtfG2C(const BlindDateStatusNtfG2C& msg);
  void onPartnerInfoAckM2C(const PartnerInfoAckM2C& msg);
  bool isMatched();
};
