// What one of the player's skills does at its martial art's level, and how far it is advanced.
#pragma once

#include "skill/SkillSheet.h"
#include "skill/uiplayerskilltipsauto.h"

namespace zq {

class uiplayerskilltips final : public uiplayerskilltipsauto<uiplayerskilltips> {
 public:
  void show(int skillID);

  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  std::optional<SkillSheet> _sheet;
};

}  // namespace zq
