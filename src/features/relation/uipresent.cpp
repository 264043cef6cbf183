#include "relation/uipresent.h"

#include "common/NotBuilt.h"

void uipresent::showFriend(std::optional<std::int64_t> player, std::optional<int> itemId) { NOT_BUILT; }
void uipresent::updateItemByIdAfterSend(int item) { NOT_BUILT; }
void uipresent::updatePlayerFriendlinessById(std::int64_t player, int degree) { NOT_BUILT; }
