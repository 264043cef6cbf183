// A title and a text beside the button that asked for them.
#pragma once

#include "ui/uiintroductionauto.h"

namespace zq {

struct ZQCsvUIIntroduction;

class uiintroduction final : public uiintroductionauto<uiintroduction> {
 public:
  void show(int id, const UIObject& button);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  const ZQCsvUIIntroduction* _csv = nullptr;
};

}  // namespace zq
