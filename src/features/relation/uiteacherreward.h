// What an apprenticeship brings: a reward for each stage, and those of the graduation.
#pragma once

#include "relation/uiteacherrewardauto.h"

namespace zq {

class uiteacherreward final : public uiteacherrewardauto<uiteacherreward> {
 public:
  // On the page of the stages.
  void show() {
    showAnswer([this] { refreshStages(); });
  }
  void onShow() override { showPage(true); }
  void refreshStages();

 private:
  void ontoggle_stage_reward(const UIObject& toggle) override { choosePage(toggle, true); }
  void ontoggle_out_reward(const UIObject& toggle) override { choosePage(toggle, false); }
  void onbutton_renown_shop(const UIObject&) override;
  void choosePage(const UIObject& toggle, bool stages);
  void showPage(bool stages);

  bool _stages = true;
};

}  // namespace zq
