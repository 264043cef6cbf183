// What the four pages of the pet hub share. Each is a dialog of its own on the pet that the hub has selected.
#pragma once

#include "pet/uipetmain.h"

namespace zq {

template <class Dialog>
class PetPage : public Dialog {
 public:
  void show(bool visible) {
    if (visible && this->IsShow()) return _refresh();
    this->SetShow(visible);
  }
  void refresh() {
    if (this->IsShow()) _refresh();
  }
  void refreshRP() {
    if (this->IsShow()) _refreshRP();
  }

  void onShow() override {
    uipetmain::Instance().hidePagesBut(this);
    _refresh();
  }

 protected:
  using Dialog::Dialog;
  virtual void _refresh() = 0;
  virtual void _refreshRP() {}

  // Null without one. Good until the next message.
  static const ZQPetData* selectedPet() { return uipetmain::Instance().getSelectedPet(); }
};

}  // namespace zq
