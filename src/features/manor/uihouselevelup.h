// What the player's house gives, on two pages, and the way to its next level.
#pragma once

#include "manor/uihouselevelupauto.h"

namespace zq {

struct ZQCsvHouselevelup;

class uihouselevelup final : public uihouselevelupauto<uihouselevelup> {
 public:
  void onShow() override;
  void refresh();

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_lastpage(const UIObject&) override { turnTo(1); }
  void onbutton_nextpage(const UIObject&) override { turnTo(2); }
  void onbutton_levelup(const UIObject&) override;

  void turnTo(int page);
  void drawBonuses();
  void drawComfort(const ZQCsvHouselevelup& house);

  int _page = 1;
};

}  // namespace zq
