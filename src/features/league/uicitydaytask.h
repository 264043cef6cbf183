// The city's day tasks: a strip of seven days, and the tasks, buildings and award of one of them.
#pragma once

#include "league/uicitydaytaskauto.h"

namespace zq {

struct ZQCsvLeaguecitydaytask;
namespace league {
struct DayTask;
}

class uicitydaytask final : public uicitydaytaskauto<uicitydaytask> {
 public:
  // On the day that the player has reached; not before the first.
  void show();
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onbutton_getaward(const UIObject&) override;
  void drawStripDay(const UIObject& group, int day, bool locked);
  void chooseDay(int day);
  void _refreshDay();
  void drawTasks(const ZQCsvLeaguecitydaytask& row, const league::DayTask& state);

  int _day = 0;
};

}  // namespace zq
