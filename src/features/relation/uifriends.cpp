#include "relation/uifriends.h"

#include "common/NotBuilt.h"

void uifriends::show(std::optional<int> page) { NOT_BUILT; }
void uifriends::addChatData(const ChatLine& line) { NOT_BUILT; }
void uifriends::refreshFriendList() { NOT_BUILT; }
void uifriends::showFriendChat(const PlayerCard& player) { NOT_BUILT; }
void uifriends::showFriendChatByID(std::int64_t player) { NOT_BUILT; }
