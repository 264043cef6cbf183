// What it costs to make up for missed activities, in the currency of an EActivityFindPayType.
#pragma once

#include "common/ZQInt64.h"

namespace zq {

struct ZQCsvDayactivity;

struct FindBackPrice {
  static FindBackPrice of(const ZQCsvDayactivity& row, int payType, int times);
  // Everything that was missed, at once and a tenth cheaper.
  static FindBackPrice ofAll(int payType);

  bool isMoney() const;
  // Whether the player is short of it, which he is then told.
  bool refused() const;

  int payType;
  UInt64 amount;
};

}  // namespace zq
