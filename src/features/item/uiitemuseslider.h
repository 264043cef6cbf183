// The casting bar of an item that takes time: the use is asked for when it is full.
#pragma once

#include "common/ZQInt64.h"
#include "item/uiitemusesliderauto.h"
#include "ui/Countdown.h"

namespace zq {

class uiitemuseslider final : public uiitemusesliderauto<uiitemuseslider> {
 public:
  // False when there is nothing to use. A bar that still runs is dropped.
  bool playSing(const UInt64& guid, int count);
  void onShow() override;

 private:
  void showProgress(double left);
  void finish();

  UInt64 _guid;
  int _nUseCount = 0;
  double _fSingInterval = 0;
  Countdown _updateTimer{*this};
};

}  // namespace zq
