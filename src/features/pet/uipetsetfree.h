// Letting a pet go, and what that costs.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "pet/PetCostCell.h"
#include "pet/uipetsetfreeauto.h"

namespace zq {

struct ZQCsvPet;

class uipetsetfree final : public uipetsetfreeauto<uipetsetfree> {
 public:
  void show(const UInt64& dbid);
  void onShow() override;

 private:
  void onbutton_confirm(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }

  // Null once the pet has gone.
  const ZQCsvPet* _getKind() const;

  std::optional<UInt64> _dbid;
  PetCostCell _cost;
};

}  // namespace zq
