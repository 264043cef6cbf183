// Which of the bag's items a task is to have.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "task/uitaskitemauto.h"

namespace zq {

class ZQTaskData;

class uitaskitem final : public uitaskitemauto<uitaskitem> {
 public:
  // Hands in at once where there is nothing to choose.
  void show(int task);
  void onShow() override;

 private:
  void onbutton_turnover(const UIObject&) override;
  void onbutton_buyother(const UIObject&) override;

  const ZQTaskData* _task = nullptr;
  std::optional<UInt64> _selected;  // a stack: two pieces of one kind differ
};

}  // namespace zq
