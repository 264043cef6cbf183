/*
 * One shared object; load gives a bool that callers can test.
 */
#pragma once

#include "common/Singleton.h"

class ZQServerList final : public Singleton<ZQServerList> {
 public:
  bool load();
};
