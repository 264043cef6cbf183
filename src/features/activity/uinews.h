// The news of the main screen: a badge with their number that opens into a list. Without any, it hides.
#pragma once

#include <cstdint>

#include "activity/uinewsauto.h"
#include "common/Timer.h"

namespace zq {

struct ZQCsvActivitynews;

class uinews final : public uinewsauto<uinews> {
 public:
  static constexpr double CHECK_INTERVAL = 30;

  // There may be something new.
  void check();
  void refresh();
  // Drops what has closed.
  void checkNewsVaild();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_news(const UIObject&) override { setListMode(true); }
  void onbutton_close(const UIObject&) override { setListMode(false); }
  void onbutton_remove(const UIObject&) override;
  void onbutton_yellow(const ZQCsvActivitynews& row, std::int64_t value);
  void setListMode(bool list);
  void refreshIcon();
  void refreshList();

  int _nShowNewsNum = 0;
  Timer _updateTimer, _refreshTimer;
};

}  // namespace zq
