/*
 * Declares a singleton, closed to further derivation, whose interface is one reset call.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQGameModule final : public Singleton<ZQGameModule> {
 public:
  void reset();
};
