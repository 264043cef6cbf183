// Who on the player's side dealt, healed and took how much: as the client counted it, or as the server says.
#pragma once

#include <vector>

#include "ectype/uiectypestatisticsauto.h"

namespace zq {

class uiectypestatistics final : public uiectypestatisticsauto<uiectypestatistics> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  struct Fighter;
  void refreshSingleEctype();
  void refreshServerEctype();
  void fill(const std::vector<Fighter>& fighters);
};

}  // namespace zq
