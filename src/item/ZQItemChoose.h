/*
 * A single shared object with a reset and one message handler.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQItemChoose final : public Singleton<ZQItemChoose> {
 public:
  void reset();

  void onUseClientSelectItemAckG2C(const UseClientSelectItemAckG2C& msg);
};
