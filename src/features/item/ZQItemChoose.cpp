#include "item/ZQItemChoose.h"

#include "common/NotBuilt.h"

void ZQItemChoose::reset() { NOT_BUILT; }
void ZQItemChoose::onUseClientSelectItemAckG2C(const UseClientSelectItemAckG2C&) { NOT_BUILT; }
std::vector<const ZQCsvItemchoose*> ZQItemChoose::getItemListById(int itemId) { NOT_BUILT; }
void ZQItemChoose::show(int itemId, std::optional<int> showType, std::optional<UInt64> guid) { NOT_BUILT; }
