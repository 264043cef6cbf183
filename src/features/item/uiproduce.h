// The living skills of the role's profession, with a tab for raising one and a tab for what it produces.
#pragma once

#include "item/uiproduceauto.h"

namespace zq {

struct ZQCsvLivingskillBase;

class uiproduce final : public uiproduceauto<uiproduce> {
 public:
  // It opens once the server has told the levels.
  void show();
  void refreshSkillInfo(int skill);
  void refreshLeague();
  void refreshActivityEnergy();

  void onShow() override;
  void onHide() override;

 private:
  void ontoggle_levelup(const UIObject& toggle) override;
  void ontoggle_produce(const UIObject& toggle) override;
  void ontoggle_set(const UIObject& toggle) override;
  void onbutton_levelupliving(const UIObject&) override { levelUp(); }
  void onbutton_leveluppassive(const UIObject&) override { levelUp(); }
  void onbutton_do(const UIObject&) override;
  void ontoggle_chosenlivingskill(int skill);
  void ontoggle_chosenoutput(const UIObject& toggle);

  const ZQCsvLivingskillBase* selectedSkill() const;
  void openLevelUpTab();
  void refreshSelectSkill();
  void _refreshSelectSkillInfo();
  void fillOutputs();
  void _refreshSelectProduceInfo();
  void showRedPoint();
  void levelUp();

  int _iSelectSkillID = 0, _iSelectOutputID = 0;  // 0 for none
};

}  // namespace zq
