#include "relation/uifriends.h"

#include "common/NotBuilt.h"

void uifriends::show(std::optional<int> page) { NOT_BUILT; }
