// The hub's first page: what the selected pet is, and sending it to battle, feeding it fruit and letting it
// go.
#pragma once

#include "core/ZQEventManager.h"
#include "pet/PetPortraitPage.h"
#include "pet/uipetattrauto.h"

namespace zq {

class uipetattr final : public PetPortraitPage<uipetattrauto<uipetattr>> {
 public:
  void refreshHP();

  void onDestroy() override { _onEvent.remove(); }

 private:
  void onInit() override;
  void onEvent(const ZQEvent& event);
  void _refresh() override;
  void _refreshRP() override;
  void _refreshAttributes(const ZQPetData& pet);

  void _onSocket(int index) override;
  void onbutton_fruit(const UIObject&) override;
  void onbutton_setfree(const UIObject&) override;
  void onbutton_fight(const UIObject&) override;
  void onbutton_back(const UIObject&) override;
  // The host's layout switches between the two groups.
  void ontoggle_base(const UIObject&) override {}
  void ontoggle_adv(const UIObject&) override {}

  EventListener _onEvent{this, &uipetattr::onEvent};
};

}  // namespace zq
