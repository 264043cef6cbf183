/*
 * Compares a value with optional ends through one template, which the player's money, gold and
 * level reach by way of checkValue.
 */
#include "shared/ZQCondition.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConstants.h"
#include "item/ZQPackageMain.h"

namespace zq {
namespace {
template <class T>
bool within(const std::optional<T>& value, const std::optional<T>& least, const std::optional<T>& most) {
  // This comes before the switch, so a missing value fails even while CheckCondition is off and
  // any other value passes.
  if (!value) return false;
  if (!ZQConstants::CheckCondition) return true;
  return !(least && *value < *least) && !(most && *value > *most);
}
}  // namespace

bool ZQCondition::checkValue(Number value, Number least, Number most) const {
  return within(value, least, most);
}
// Amounts keep their integer type here, since a double holds whole numbers exactly only up to
// 2^53.
bool ZQCondition::checkValue(const Amount& value, const Amount& least, const Amount& most) const {
  return within(value, least, most);
}
bool ZQCondition::checkMoney(const Amount& least, const Amount& most) const {
  return checkValue(ZQPackageMain::Instance().getMoney(), least, most);
}
bool ZQCondition::checkGold(Number least, Number most) const {
  return checkValue(ZQPackageMain::Instance().getGold(), least, most);
}
bool ZQCondition::checkLockGold(Number least, Number most) const {
  return checkValue(ZQPackageMain::Instance().getLockGold(), least, most);
}
bool ZQCondition::checkLevel(Number least, Number most) const {
  return checkValue(ZQActorMain::Instance().getLevel(), least, most);
}

}  // namespace zq
