// A dungeon is won: its best rewards, and after a few seconds on to the next.
#pragma once

#include "core/Throttle.h"
#include "ectype/uiectypefinishauto.h"
#include "ui/Countdown.h"

namespace zq {

class uiectypefinish final : public uiectypefinishauto<uiectypefinish> {
 public:
  void refresh();
  bool IsNeeded() const override { return true; }
  bool IsCover() const override;
  void onShow() override;

 private:
  void onbutton_continue(const UIObject&) override { goOn(); }
  void onbutton_leave(const UIObject&) override;
  void onbutton_statistics(const UIObject&) override;
  void stopCountdown();
  void goOn();
  void leaveForChapterMap(int finished);
  void doLeave();
  static void autoJumpNext(int finished);

  Countdown _countdown{*this};
  Throttle _fSendFinishTime;
};

}  // namespace zq
