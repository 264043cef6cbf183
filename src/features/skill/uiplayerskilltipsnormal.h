// What the normal attack does. It has no levels and no advances.
#pragma once

#include "skill/uiplayerskilltipsnormalauto.h"

struct ZQCsvProSkillAdvance;
struct ZQCsvSkill;

class uiplayerskilltipsnormal final : public uiplayerskilltipsnormalauto<uiplayerskilltipsnormal> {
 public:
  void show(int skillID);

  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  [[maybe_unused]] const ZQCsvProSkillAdvance* _advanceCsv = nullptr;
  [[maybe_unused]] const ZQCsvSkill* _skillCsv = nullptr;
};
