/*
 * Builds a number from key presses: a digit is appended, back drops the last one, and each result
 * goes through change() to the caller.
 */
#include "ui/uiinputnumber.h"

#include "ui/listen.h"

namespace zq {

void uiinputnumber::show(int max, std::function<void(int)> callback, std::optional<int> pos) {
  nCurValue = 0;
  nMaxValue = max;
  funcCallback = std::move(callback);
  ePos = pos;
  SetShow(true);
}

void uiinputnumber::onInit() {
  for (int digit = 0; digit <= 9; ++digit)
    onClick(GetUIObject("button_" + std::to_string(digit)),
            [this, digit] { change(std::int64_t{nCurValue} * 10 + digit); });
}

void uiinputnumber::onShow() {
  if (ePos == EUIInputNumberPos::MallShop) _group->SetPos(-468, 0);
  if (ePos == EUIInputNumberPos::Present) _group->SetPos(-593, 25);
}

void uiinputnumber::change(std::int64_t value) {
  // The sum arrives in 64 bits, so one more digit can't overflow before the cap: with a maximum of
  // 50, 7 after 4 gives 47, but 7 after 5 gives 50.
  nCurValue = static_cast<int>(std::min<std::int64_t>(value, nMaxValue));
  // The caller may open the keypad anew from its callback.
  if (const auto callback = funcCallback) callback(nCurValue);
}

}  // namespace zq
