// A pet skill at one level, with what the next level brings.
#pragma once

#include "pet/uipetskilltipauto.h"

namespace zq {

struct ZQCsvPetSkillLevelUp;

class uipetskilltip final : public uipetskilltipauto<uipetskilltip> {
 public:
  // A skill or a level of 0 opens nothing.
  void show(int skillId, int skillLevel);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  const ZQCsvPetSkillLevelUp* _skillLevelUpCsv = nullptr;
};

}  // namespace zq
