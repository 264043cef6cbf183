// A help picture that tables open by its name.
#pragma once

#include "task/uihelpjgxauto.h"

namespace zq {

class uihelpjgx final : public uihelpjgxauto<uihelpjgx> {
  void onbutton_ok(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
