// A help picture that tables open by its name.
#pragma once

#include "task/uihelpxjauto.h"
#include "ui/UIManager.h"

namespace zq {

class uihelpxj final : public uihelpxjauto<uihelpxj> {
  void onbutton_ok(const UIObject&) override { UIManager::Instance().onDlgClose(*this); }
};

}  // namespace zq
