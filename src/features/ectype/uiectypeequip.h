// The equipment dungeons, which take a team, and how many runs with an award are left.
#pragma once

#include "ectype/uiectypeequipauto.h"

namespace zq {

struct ZQCsvEctypeequip;

class uiectypeequip final : public uiectypeequipauto<uiectypeequip> {
 public:
  enum EType { Common = 1, Challenge };

  void refresh();
  void onShow() override;

  EType etype = Common;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void ontoggle_common(const UIObject& toggle) override { choose(toggle, Common); }
  void ontoggle_challenge(const UIObject& toggle) override { choose(toggle, Challenge); }
  void choose(const UIObject& toggle, EType difficulty);
  void refreshTimes();
  void addRow(const ZQCsvEctypeequip& row);
  static void onButtonEnter(int map);
  void onButtonTeam(int id);
};

}  // namespace zq
