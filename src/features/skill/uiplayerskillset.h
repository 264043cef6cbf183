// The skills on the battle buttons, and the choice between the two variants of the last three.
#pragma once

#include "skill/uiplayerskillsetauto.h"

namespace zq {

struct ZQCsvProSkillAdvance;

class uiplayerskillset final : public uiplayerskillsetauto<uiplayerskillset> {
 public:
  void refresh();

  void onShow() override;
  void onHide() override;

 private:
  void _refreshCurSkillButton();
  void _refreshChooseSkill();
  void _refreshSelectGroup(const UIObject& group, const ZQCsvProSkillAdvance& variant, bool locked,
                           bool chosen);
  // Empty for a button without variants.
  UIObject selectGroup(int button) const;
  static void showTips(int button);
  void onbutton_skill1(const UIObject&) override { showTips(1); }
  void onbutton_skill2(const UIObject&) override { showTips(2); }
  void onbutton_skill3(const UIObject&) override { showTips(3); }
  void onbutton_skill4(const UIObject&) override { showTips(4); }
  void onbutton_skill5(const UIObject&) override { showTips(5); }
  void onbutton_skill6(const UIObject&) override { showTips(6); }
  void onbutton_skilltips(const UIObject& button) override;
  void onbutton_chosen(const UIObject& button) override;
};

}  // namespace zq
