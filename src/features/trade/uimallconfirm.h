// Asks before a purchase. Nothing opens it: the mall buys at once.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "trade/uimallconfirmauto.h"

namespace zq {

class uimallconfirm final : public uimallconfirmauto<uimallconfirm> {
 public:
  void show(const std::string& icon, const std::string& message, std::int64_t price,
            std::function<void()> onOK);
  void onHide() override { _onOK = nullptr; }

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  std::function<void()> _onOK;
};

}  // namespace zq
