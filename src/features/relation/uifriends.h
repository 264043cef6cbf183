#pragma once

#include <optional>

#include "chat/ZQChatData.h"
#include "relation/PlayerCard.h"
#include "ui/uibase.h"

class uifriends final : public uibase, public Singleton<uifriends> {
 public:
  uifriends() : uibase("uifriends") {}
  void show(std::optional<int> page = std::nullopt);
  void showFriendChat(const PlayerCard& player);
  void showFriendChatByID(std::int64_t player);
  void addChatData(const ChatLine& line);
  void refreshFriendList();
};
