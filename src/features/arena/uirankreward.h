// What a place in a ranking earns.
#pragma once

#include "arena/uirankrewardauto.h"

namespace zq {

class uirankreward final : public uirankrewardauto<uirankreward> {
 public:
  void show(int rewardId);
  void onShow() override;

 private:
  int _iCsvId = 0;
};

}  // namespace zq
