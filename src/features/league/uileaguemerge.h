// Whether the league wishes to merge with another.
#pragma once

#include "league/uileaguemergeauto.h"

namespace zq {

class uileaguemerge final : public uileaguemergeauto<uileaguemerge> {
 public:
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void ontoggle_choose(const UIObject&) override {}
};

}  // namespace zq
