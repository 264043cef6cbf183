// The partner hub: four tabs, each of which shows a dialog of its own.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "partner/uipartnermainauto.h"

namespace zq {

struct EPartnerMain {
  enum Value { List = 1, Lottery, Story, Level };
};

class uipartnermain final : public uipartnermainauto<uipartnermain> {
 public:
  // A hidden hub always opens on the list.
  void show(std::optional<int> page = std::nullopt);
  void refresh();
  // Once a frame, however many ask.
  void refreshRedpoint();

  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void ontoggle_list(const UIObject& toggle) override { onTab(toggle, EPartnerMain::List); }
  void ontoggle_lottery(const UIObject& toggle) override { onTab(toggle, EPartnerMain::Lottery); }
  void ontoggle_story(const UIObject& toggle) override { onTab(toggle, EPartnerMain::Story); }
  void ontoggle_levelup(const UIObject& toggle) override { onTab(toggle, EPartnerMain::Level); }
  void onTab(const UIObject& toggle, int page);
  const UIObject& toggleOf(int page) const;
  void drawRedpoints();

  int _epartnermain = EPartnerMain::List;
  std::optional<Timer> _refreshTimer;
  bool _refreshing = false;  // a page that shows asks for a refresh
};

}  // namespace zq
