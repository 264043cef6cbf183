// The awards for the sum of a period, in a window of their own. Only a row of the table of screens opens it.
#pragma once

#include "award/uiawardrechargeauto.h"

namespace zq {

class uiawardrecharge final : public uiawardrechargeauto<uiawardrecharge> {
 public:
  void refresh();
  void onShow() override;
};

}  // namespace zq
