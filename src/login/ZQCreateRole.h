/*
 * A single shared object with hooks for a map change's two ends.
 */
#pragma once

#include "common/Singleton.h"

class ZQCreateRole final : public Singleton<ZQCreateRole> {
 public:
  void onMapChangeStart();
  void onMapChangeFinish();
};
