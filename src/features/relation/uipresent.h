#pragma once

#include <cstdint>
#include <optional>

#include "ui/uibase.h"

class uipresent final : public uibase, public Singleton<uipresent> {
 public:
  uipresent() : uibase("uipresent") {}
  void showFriend(std::optional<std::int64_t> player, std::optional<int> itemId);
  void updateItemByIdAfterSend(int item);
  void updatePlayerFriendlinessById(std::int64_t player, int degree);
};
