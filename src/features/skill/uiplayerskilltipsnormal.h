// What the normal attack does. It has no levels and no advances.
#pragma once

#include "skill/uiplayerskilltipsnormalauto.h"

namespace zq {

struct ZQCsvProSkillAdvance;
struct ZQCsvSkill;

class uiplayerskilltipsnormal final : public uiplayerskilltipsnormalauto<uiplayerskilltipsnormal> {
 public:
  void show(int skillID);

  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  const ZQCsvProSkillAdvance* _advanceCsv = nullptr;
  const ZQCsvSkill* _skillCsv = nullptr;
};

}  // namespace zq
