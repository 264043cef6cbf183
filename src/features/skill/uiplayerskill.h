// The window of the player's skills: a frame with three tabs, each a dialog of its own.
#pragma once

#include "skill/uiplayerskillauto.h"

namespace zq {

class uiplayerskill final : public uiplayerskillauto<uiplayerskill> {
 public:
  enum UIType { None, Levelup, Advance, Set };

  // With None, the tab where there is something to do.
  void show(int tab = None);
  // A tab's dialog has come: the others go.
  void onShowChildUI(int tab);
  void refreshRP();

  void onShow() override;
  void onHide() override;

 private:
  const UIObject& toggleOf(int tab) const;
  void onbutton_close(const UIObject&) override;
  void ontoggle_levelup(const UIObject& toggle) override;
  void ontoggle_advance(const UIObject& toggle) override;
  void ontoggle_set(const UIObject& toggle) override;

  int _iUIType = None;
};

}  // namespace zq
