#include "trade/uishop.h"

#include "common/NotBuilt.h"

void uishop::show(std::optional<int> shopType, const std::vector<int>& shops, std::optional<int> shop) {
  NOT_BUILT;
}
