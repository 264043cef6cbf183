// A keypad for counts. It reports each new value to its caller, who shows it.
#pragma once

#include <functional>
#include <optional>

#include "ui/uiinputnumberauto.h"

namespace zq {

struct EUIInputNumberPos {
  enum Value { Trade = 1, MallShop, Present };
};

class uiinputnumber final : public uiinputnumberauto<uiinputnumber> {
 public:
  void show(int max, std::function<void(int value)> callback, std::optional<int> pos = std::nullopt);
  void onShow() override;

 private:
  void onInit() override;
  void onbutton_back(const UIObject&) override { change(nCurValue / 10); }
  void onbutton_ok(const UIObject&) override { SetShow(false); }
  void change(std::int64_t value);

  int nCurValue = 0, nMaxValue = 0;
  std::function<void(int)> funcCallback;
  std::optional<int> ePos;
};

}  // namespace zq
