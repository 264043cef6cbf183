// The player's last fights, as challenger and as target.
#pragma once

#include "arena/uiarenahistoryauto.h"

namespace zq {

class uiarenahistory final : public uiarenahistoryauto<uiarenahistory> {
 public:
  void onShow() override;
};

}  // namespace zq
