#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQMall final : public Singleton<ZQMall> {
 public:
  void reset();

  void onMallGetListAckG2C(const MallGetListAckG2C& msg);
  void onMallRefreshItemListNtfG2C(const MallRefreshItemListNtfG2C& msg);
  void onMallBuyAckG2C(const MallBuyAckG2C& msg);
  void onOpenMallItemUINtfG2C(const OpenMallItemUINtfG2C& msg);
};
