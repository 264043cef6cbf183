// Whether a value lies in a range, both ends included. Dialogs ask before they send what costs something;
// they show their own message when the answer is no.
#pragma once

#include <optional>

#include "common/Singleton.h"
#include "common/ZQInt64.h"

namespace zq {

class ZQCondition final : public Singleton<ZQCondition> {
 public:
  using Number = std::optional<double>;
  using Amount = std::optional<ZQInt64>;

  // A missing value lies in no range; a missing end leaves the range open.
  bool checkValue(Number value, Number least = {}, Number most = {}) const;
  bool checkValue(const Amount& value, const Amount& least, const Amount& most = {}) const;
  // What the player has.
  bool checkMoney(const Amount& least, const Amount& most = {}) const;
  bool checkGold(Number least, Number most = {}) const;
  bool checkLockGold(Number least, Number most = {}) const;
  bool checkLevel(Number least, Number most = {}) const;
};

}  // namespace zq
