#pragma once

#include "common/Singleton.h"

class ZQOpenUIAction final : public Singleton<ZQOpenUIAction> {
 public:
  void reset();
  void onMapChangeStart();
  void onMapChangeFinish();
};
