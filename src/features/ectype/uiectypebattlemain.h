// The chapter map: the four chapters in one difficulty, and how far the player has come.
#pragma once

#include <optional>

#include "ectype/uiectypebattlemainauto.h"

namespace zq {

class uiectypebattlemain final : public uiectypebattlemainauto<uiectypebattlemain> {
 public:
  enum Mode { Normal = 1, Hard, Challenge };

  // At a dungeon's chapter, with its entry dialog on top; without one, at the next dungeon to play.
  void show(std::optional<int> enter = std::nullopt);
  void refresh();
  void onShow() override;

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_enter1(const UIObject&) override { openChapter(1); }
  void onbutton_enter2(const UIObject&) override { openChapter(2); }
  void onbutton_enter3(const UIObject&) override { openChapter(3); }
  void onbutton_enter4(const UIObject&) override { openChapter(4); }
  void ontoggle_normal(const UIObject& toggle) override { chooseMode(toggle, Normal); }
  void ontoggle_hard(const UIObject& toggle) override { chooseMode(toggle, Hard); }
  void ontoggle_challenge(const UIObject& toggle) override { chooseMode(toggle, Challenge); }
  void openChapter(int chapter) const;
  void chooseMode(const UIObject& toggle, int mode);

  int _nCurMode = Normal;
};

}  // namespace zq
