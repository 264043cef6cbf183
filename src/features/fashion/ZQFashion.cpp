#include "fashion/ZQFashion.h"

#include "common/Log.h"
#include "common/NotBuilt.h"
#include "fashion/ZQCsvDyeskinconfig.h"

namespace {
constexpr int kUndyed = 999;
}  // namespace

void ZQFashion::reset() { NOT_BUILT; }
void ZQFashion::load() { NOT_BUILT; }
void ZQFashion::onFashionDataAckG2C(const FashionDataAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionEquipAckG2C(const FashionEquipAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionColorAckG2C(const FashionColorAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionDecomposeAckG2C(const FashionDecomposeAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionDataAddNtfG2C(const FashionDataAddNtfG2C&) { NOT_BUILT; }

std::optional<std::string> ZQFashion::getDyeColor(const ZQCsvDyeskinconfig* dyes, int slot, int color) {
  if (color == kUndyed) return "0x00000000";
  if (!dyes || slot < 1 || slot > 3) return std::nullopt;
  const auto& colors = slot == 1   ? dyes->listStrPartColor1
                       : slot == 2 ? dyes->listStrPartColor2
                                   : dyes->listStrPartColor3;
  if (color >= 1 && color <= static_cast<int>(colors.size())) return colors[color - 1];
  printLog("ERR", "dyes %s: slot %d has no colour %d", dyes->strName, slot, color);
  return std::nullopt;
}
bool ZQFashion::getRedPoint() { NOT_BUILT; }
