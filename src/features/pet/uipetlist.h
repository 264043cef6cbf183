// Picks the pet for a training slot of the manor.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "pet/uipetlistauto.h"

namespace zq {

class uipetlist final : public uipetlistauto<uipetlist> {
 public:
  void show(int index);
  void refresh();

  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_petitem(const UInt64& dbid);

  int _index = 0;
};

}  // namespace zq
