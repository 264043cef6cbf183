// The hub's page for rows that are only a text. Each has a red point until it has been read that day.
#pragma once

#include "award/uineweventtextauto.h"

namespace zq {

class uineweventtext final : public uineweventtextauto<uineweventtext> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  void onHide() override;
  bool getRedpoint(int row) const override;
};

}  // namespace zq
