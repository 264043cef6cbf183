// An order as the store of the build's channel takes it. Stores and the servers behind them split these
// texts at their separators, so none of those may stand inside a part.
#pragma once

#include <optional>
#include <string>

#include "common/ZQInt64.h"

namespace zq {

struct ZQCsvRecharge;

// In whole cents: the table's single precision makes 4.9899998 of 4.99.
double priceOf(const ZQCsvRecharge& goods);

struct StoreOrder {
  std::string order, priceText, title, extra;

  // The platform is of EPlatformType. Nothing when its store needs an address to report the payment to and
  // the settings have none: the money would be taken and never credited.
  static std::optional<StoreOrder> make(const UInt64& id, const ZQCsvRecharge& goods, int platform);
  // The values of the analytics event that follows a payment.
  std::string purchaseEvent() const;
};

}  // namespace zq
