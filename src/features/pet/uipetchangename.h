// A new name for a pet.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "pet/uipetchangenameauto.h"

namespace zq {

// Holds the dbid from show until yes is pressed; cancel and close only hide the dialog, and no
// request is sent.
class uipetchangename final : public uipetchangenameauto<uipetchangename> {
 public:
  void show(const UInt64& dbid);

 private:
  void onbutton_yes(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  std::optional<UInt64> _dbid;
};

}  // namespace zq
