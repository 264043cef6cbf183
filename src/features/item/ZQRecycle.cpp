#include "item/ZQRecycle.h"

#include "common/NotBuilt.h"

void ZQRecycle::reset() { NOT_BUILT; }
void ZQRecycle::onRoleDecomposeDailyLimitNtfG2C(const RoleDecomposeDailyLimitNtfG2C&) { NOT_BUILT; }
void ZQRecycle::onDecomposeItemAckG2C(const DecomposeItemAckG2C&) { NOT_BUILT; }
void ZQRecycle::onDecomposeItemListAckG2C(const DecomposeItemListAckG2C&) { NOT_BUILT; }
void ZQRecycle::onGetRecycleItemListAckG2C(const GetRecycleItemListAckG2C&) { NOT_BUILT; }
void ZQRecycle::onRecycleItemChangeAckG2C(const RecycleItemChangeAckG2C&) { NOT_BUILT; }
void ZQRecycle::onOpenRecycleItemChangeAckG2C(const OpenRecycleItemChangeAckG2C&) { NOT_BUILT; }
void ZQRecycle::onRecycleChangeOnceAckG2C(const RecycleChangeOnceAckG2C&) { NOT_BUILT; }
void ZQRecycle::onRecycleGainOnceAckG2C(const RecycleGainOnceAckG2C&) { NOT_BUILT; }
void ZQRecycle::onRecycleGainAckG2C(const RecycleGainAckG2C&) { NOT_BUILT; }
void ZQRecycle::onSetAutoDecomposeItemAckG2C(const SetAutoDecomposeItemAckG2C&) { NOT_BUILT; }
