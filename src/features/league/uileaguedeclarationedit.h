// Edits what the league says of itself.
#pragma once

#include "league/uileaguedeclarationeditauto.h"

namespace zq {

class uileaguedeclarationedit final : public uileaguedeclarationeditauto<uileaguedeclarationedit> {
 public:
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
