// The battle controls: six skill buttons with their cool-downs, the stick of the one skill that is aimed,
// rage, auto-combat, change of target and jump. They show and forward; the cast rules decide.
#pragma once

#include <array>
#include <optional>
#include <unordered_map>

#include "common/Timer.h"
#include "common/ZQVector2.h"
#include "core/ZQEventManager.h"
#include "skill/SkillConstants.h"
#include "skill/uibattleauto.h"

namespace zq {

struct ZQCsvSkill;

// Starts the particles of a group anew, on top of a control.
void playEffectAt(const UIObject& effect, const UIObject& control);

class uibattle final : public uibattleauto<uibattle> {
 public:
  // Each does nothing while the controls are hidden.
  void refresh();
  void refreshSkillIcon();
  void refreshAuto();
  void refreshBuff();
  void refreshRage();
  void refreshGroupArrow();

  // Called by the host's stick: a direction on the ground, and how far the stick is pushed.
  void onSkillstick_PointerDown();
  void onSkillstick_Drag(double x, double y, double factor);
  void onSkillstick_PointerUp(int button, double x, double y, double factor);

  void onShow() override;
  void onHide() override;
  void onDestroy() override;

 private:
  // Counting from 1, as the buttons do.
  template <class T>
  using ByButton = std::array<T, SkillConstants::MaxButtonID + 1>;

  void onInit() override;
  void onEvent(const ZQEvent& event);
  void update();
  void updateCoolDown(int button, int skill, double progress);
  void _checkMP(int button, const ZQCsvSkill& skill);
  void _onCDDone(int button);
  void _onDoSkillSuccess(int button);
  void setAlpha(int button, double alpha);
  ZQVector2 aimedPoint(double x, double y, double factor) const;
  void stopAiming();
  bool isLongPress() const;

  void onbutton_skill(int button);
  void onbutton_skill1(const UIObject&) override { onbutton_skill(1); }
  void onbutton_skill2(const UIObject&) override { onbutton_skill(2); }
  void onbutton_skill3(const UIObject&) override { onbutton_skill(3); }
  void onbutton_skill4(const UIObject&) override { onbutton_skill(4); }
  void onbutton_skill5(const UIObject&) override { onbutton_skill(5); }
  void onbutton_skill6(const UIObject&) override { onbutton_skill(6); }
  void onbutton_jump(const UIObject&) override;
  void onbutton_changetarget(const UIObject&) override;
  // It works by press and release.
  void onbutton_auto(const UIObject&) override {}
  void onbutton_autodown();
  void onbutton_autoup();

  ByButton<UIObject> _buttons, _dicImageSkill, _dicSliderCD;
  // As last written, so that a frame without a change calls nothing.
  ByButton<double> _dicMPAlpha{};
  ByButton<std::optional<double>> _dicCDProgressValue;
  std::unordered_map<int, bool> _dicCD;  // by skill: last seen cooling
  std::optional<double> _fClickEffectStartTime, _fPlaySkillSuccessStartTime, _fPlayCDStartTime;
  std::optional<double> _fButtonAutoDownTime;
  int _iSkillAideEffectID = 0, _iSkillAideEffectInstanceID = 0;
  double _fRangeForClient = 0;
  Timer _timer;
  EventListener _listener{this, &uibattle::onEvent};
};

}  // namespace zq
