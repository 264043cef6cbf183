#pragma once

#include <optional>

#include "chat/ZQChatData.h"
#include "ui/uibase.h"

class uifriends final : public uibase, public Singleton<uifriends> {
 public:
  uifriends() : uibase("uifriends") {}
  void show(std::optional<int> page = std::nullopt);
  void addChatData(const ChatLine& line);
  void refreshFriendList();
};
