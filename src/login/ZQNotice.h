/*
 * A single shared object whose load reports its outcome as bool.
 */
#pragma once

#include "common/Singleton.h"

class ZQNotice final : public Singleton<ZQNotice> {
 public:
  bool load();
};
