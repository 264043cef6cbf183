// The league's two matches, and the way into the next.
#pragma once

#include "league/uileaguefightauto.h"

namespace zq {

class LeagueFightMatch;

class uileaguefight final : public uileaguefightauto<uileaguefight> {
 public:
  void show() { showAnswer(); }
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_apply(const UIObject&) override;
  void onbutton_leaderapply(const UIObject&) override;
  void onbutton_join(const UIObject&) override;

  void _showMatch(int slot, const LeagueFightMatch& match);
};

}  // namespace zq
