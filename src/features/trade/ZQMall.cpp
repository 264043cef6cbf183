#include "trade/ZQMall.h"

#include "common/NotBuilt.h"

void ZQMall::reset() { NOT_BUILT; }
void ZQMall::onMallGetListAckG2C(const MallGetListAckG2C&) { NOT_BUILT; }
void ZQMall::onMallRefreshItemListNtfG2C(const MallRefreshItemListNtfG2C&) { NOT_BUILT; }
void ZQMall::onMallBuyAckG2C(const MallBuyAckG2C&) { NOT_BUILT; }
void ZQMall::onOpenMallItemUINtfG2C(const OpenMallItemUINtfG2C&) { NOT_BUILT; }
