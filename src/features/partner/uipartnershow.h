// Presents new partners one after the other, each until the player goes on.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "partner/uipartnershowauto.h"

namespace zq {

struct ZQCsvPartner;

class uipartnershow final : public uipartnershowauto<uipartnershow> {
 public:
  // The callback follows the end, also when the player skips.
  void show(int partnerID, std::function<void()> callback = nullptr);
  // Those of the last draw; false when it gave none.
  bool showByMsg(std::function<void()> callback);
  void update();

  void onShow() override;

 private:
  void onbutton_next(const UIObject&) override { update(); }
  void onbutton_skip(const UIObject&) override { finish(); }
  bool start(const std::vector<int>& partners, std::function<void()> callback);
  void finish();

  std::vector<const ZQCsvPartner*> _showList;
  int _showIndex = 0;
  std::function<void()> _callback;
  std::optional<int> _nSoundID;
};

}  // namespace zq
