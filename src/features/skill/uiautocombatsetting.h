// Which buttons auto-combat may use, and whom it prefers. The game server keeps both with the player's other
// settings: they are asked for on opening and stored on closing.
#pragma once

#include "skill/uiautocombatsettingauto.h"

namespace zq {

class uiautocombatsetting final : public uiautocombatsettingauto<uiautocombatsetting> {
 public:
  void refresh();

  void onShow() override;
  void onHide() override;

 private:
  void choose(int button, const UIObject& toggle);
  void prefer(int type, const UIObject& toggle);
  void ontoggle_choose_01(const UIObject& toggle) override { choose(2, toggle); }
  void ontoggle_choose_02(const UIObject& toggle) override { choose(3, toggle); }
  void ontoggle_choose_03(const UIObject& toggle) override { choose(4, toggle); }
  void ontoggle_choose_04(const UIObject& toggle) override { choose(5, toggle); }
  void ontoggle_choose_05(const UIObject& toggle) override { choose(6, toggle); }
  void ontoggle_target_all(const UIObject& toggle) override;
  void ontoggle_target_player(const UIObject& toggle) override;
  void ontoggle_target_monster(const UIObject& toggle) override;
};

}  // namespace zq
