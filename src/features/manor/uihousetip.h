// The label over the courtyard that the player stands near. It is told what to show in every frame, and
// redraws only when that has changed.
#pragma once

#include "manor/CourtyardOwnerInfo.h"
#include "manor/uihousetipauto.h"

namespace zq {

class uihousetip final : public uihousetipauto<uihousetip> {
 public:
  // The owner is null when nothing is known of one.
  void show(int courtyard, const CourtyardOwnerInfo* owner);
  void hide();
  void onShow() override { refresh(); }
  void refresh();

  // The house screen for the player's own, the auction for any other.
  static void openCourtyard(int courtyard);

 private:
  void onbutton_check(const UIObject&) override;

  int _id = 0;
  CourtyardOwnerInfo _owner;
};

}  // namespace zq
