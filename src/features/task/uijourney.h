// One day's achievements, the points with their five rewards, the time left, and a ticker of names.
#pragma once

#include <array>
#include <deque>
#include <string>

#include "common/Timer.h"
#include "task/uijourneyauto.h"

namespace zq {

struct ZQCsvJourneyachievement;

class uijourney final : public uijourneyauto<uijourney> {
 public:
  static constexpr double UPDATE_INTERVAL = 0.02;
  static constexpr int NOTI_COUNT = 3;
  static constexpr double NOTI_HEIGHT = 60, NOTI_MOVEDIST = 120, NOTI_MOVESPEED = 60;

  void refresh();
  void refreshRandomNames();
  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void onbutton_item(const UIObject&) override {}
  // The control of a day or of a reward, from 1.
  UIObject numbered(const char* prefix, int number);
  void fillAchievement(const UIObject& row, const ZQCsvJourneyachievement& csv);
  void showPoints();
  void showTime();
  void onAction(const ZQCsvJourneyachievement& csv);
  void updateTicker();

  int _day = 1;
  struct Line {
    UIObject item;
    double y = 0;
  };
  std::array<Line, NOTI_COUNT> _lines;  // the newest first
  std::deque<std::string> _waitingLines;
  bool _tickerFree = false;
  Timer _timeTimer, _tickerTimer;
};

}  // namespace zq
