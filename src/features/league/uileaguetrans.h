// Handing over the leadership: the page of the leader who offers it, and that of the member who is asked.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "league/uileaguetransauto.h"
#include "ui/Countdown.h"

namespace zq {

class uileaguetrans final : public uileaguetransauto<uileaguetrans> {
 public:
  enum class showtype { Leader = 1, ViceLeader };

  // The leader's page takes the member's id, the other the session of the offer.
  void show(showtype page, std::int64_t id);
  void refresh();
  void onShow() override { refresh(); }

 private:
  void countDown(const UIObject& text, std::function<void()> end);
  void reply(bool accept);
  void onbutton_trans(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void onbutton_accept(const UIObject&) override { reply(true); }
  void onbutton_reject(const UIObject&) override { reply(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  std::optional<showtype> _showtype;
  std::int64_t _id = 0;
  Countdown _timer{*this};
};

}  // namespace zq
