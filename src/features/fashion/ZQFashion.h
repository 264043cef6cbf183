#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQCsvDyeskinconfig;

class ZQFashion final : public Singleton<ZQFashion> {
 public:
  void reset();
  void load();
  // The colour that a number stands for in a dye slot; slots and colours count from 1. Nothing for one that
  // the dyes of the piece don't have.
  static std::optional<std::string> getDyeColor(const ZQCsvDyeskinconfig* dyes, int slot, int color);
  bool getRedPoint();

  void onFashionDataAckG2C(const FashionDataAckG2C& msg);
  void onFashionEquipAckG2C(const FashionEquipAckG2C& msg);
  void onFashionColorAckG2C(const FashionColorAckG2C& msg);
  void onFashionDecomposeAckG2C(const FashionDecomposeAckG2C& msg);
  void onFashionDataAddNtfG2C(const FashionDataAddNtfG2C& msg);
};
