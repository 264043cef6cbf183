// Presents a skill that a martial art's new level has just brought.
#pragma once

#include "skill/uiplayerskillshowauto.h"

namespace zq {

class uiplayerskillshow final : public uiplayerskillshowauto<uiplayerskillshow> {
 public:
  void show(int skillID);

  void onShow() override;

 private:
  int _iSkillID = 0;
};

}  // namespace zq
