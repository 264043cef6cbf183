// Asks a player without companions whether he fights the white boss alone.
#pragma once

#include "activity/uiwhitebosssingleconfirmauto.h"

namespace zq {

class uiwhitebosssingleconfirm final : public uiwhitebosssingleconfirmauto<uiwhitebosssingleconfirm> {
 public:
  void show(int joinType);

 private:
  void onbutton_team(const UIObject&) override;
  void onbutton_single(const UIObject&) override;

  int _nJoinType = 0;
};

}  // namespace zq
