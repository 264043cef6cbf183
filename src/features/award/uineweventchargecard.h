// The hub's page of the week card and the month card, which pay gold each day.
#pragma once

#include "award/uineweventchargecardauto.h"

namespace zq {

struct ZQCsvRecharge;

class uineweventchargecard final : public uineweventchargecardauto<uineweventchargecard> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  bool getIsLock() const override;
  bool getRedpoint(int) const override;

 private:
  void onInit() override;
  // The name is "week" or "month". Gives what the card pays a day.
  std::int64_t showCard(const std::string& name, const ZQCsvRecharge* card, int days, bool canFetch);
  void onbutton_buyrechargeweek(const UIObject&) override;
  void onbutton_buyrechargemonth(const UIObject&) override;
  void onbutton_weekget(const UIObject&) override;
  void onbutton_monthget(const UIObject&) override;

  const ZQCsvRecharge *csvWeek = nullptr, *csvMonth = nullptr;
};

}  // namespace zq
