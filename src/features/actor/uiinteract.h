// Invites a player to a kiss or a hug. Nothing opens it: the player popup has buttons for both.
#pragma once

#include <cstdint>
#include <optional>

#include "actor/uiinteractauto.h"

namespace zq {

class uiinteract final : public uiinteractauto<uiinteract> {
 public:
  // Hides without a player.
  void show(std::optional<std::int64_t> player);

 private:
  void onbutton_kiss(const UIObject&) override;
  void onbutton_hug(const UIObject&) override;

  std::int64_t _nPlayerId = 0;
};

}  // namespace zq
