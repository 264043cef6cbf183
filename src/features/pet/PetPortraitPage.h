// The left half that the attribute page and the skill page have in common: the model with its name, stars,
// experience and sockets, and the buttons around it.
#pragma once

#include <array>
#include <optional>

#include "common/Timer.h"
#include "pet/PetPage.h"

namespace zq {

template <class Dialog>
class PetPortraitPage : public PetPage<Dialog> {
 public:
  // All of these do nothing while the page is hidden.
  void refreshName();
  void refreshExp();
  void refreshStar();
  void setUIActorActive(bool active);

  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 protected:
  // Gives the pet that was drawn: null without one, and for one of a kind that the table lacks.
  const ZQPetData* _refreshPortrait();
  std::array<UIObject, 8> _socketButtons() const;
  // From 1.
  virtual void _onSocket(int index) = 0;

 private:
  void onbutton_petchangename(const UIObject&) override;
  void onbutton_petexpadd(const UIObject&) override;
  void onbutton_gallery(const UIObject&) override;
  void onbutton_gobirth(const UIObject&) override;
  void onbutton_risingstar(const UIObject&) override;
  void onbutton_petskill1(const UIObject&) override { _onSocket(1); }
  void onbutton_petskill2(const UIObject&) override { _onSocket(2); }
  void onbutton_petskill3(const UIObject&) override { _onSocket(3); }
  void onbutton_petskill4(const UIObject&) override { _onSocket(4); }
  void onbutton_petskill5(const UIObject&) override { _onSocket(5); }
  void onbutton_petskill6(const UIObject&) override { _onSocket(6); }
  void onbutton_petskill7(const UIObject&) override { _onSocket(7); }
  void onbutton_petskill8(const UIObject&) override { _onSocket(8); }

  void update();

  Timer _updateTimer;
  bool _hasGlow = false;
  std::optional<bool> _glowShown;
};

}  // namespace zq
