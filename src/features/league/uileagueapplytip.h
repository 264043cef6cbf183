// Tells an officer that players have applied.
#pragma once

#include "league/uileagueapplytipauto.h"

namespace zq {

class uileagueapplytip final : public uileagueapplytipauto<uileagueapplytip> {
 private:
  void onbutton_join(const UIObject&) override;
};

}  // namespace zq
