#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

/* Declares a singleton with a reset, a load and a handler for each of five fashion messages, taken
   by const reference. */
class ZQFashion final : public Singleton<ZQFashion> {
 public:
  void reset();
  void load();

  void onFashionDataAckG2C(const FashionDataAckG2C& msg);
  void onFashionEquipAckG2C(const FashionEquipAckG2C& msg);
  void onFashionColorAckG2C(const FashionColorAckG2C& msg);
  void onFashionDecomposeAckG2C(const FashionDecomposeAckG2C& msg);
  void onFashionDataAddNtfG2C(const FashionDataAddNtfG2C& msg);
};
