// Amounts that turn red when the player is short of them.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace zq {

// The designs have four ways to say it.
enum class ShortColor {
  Material,    // the colour of lacking material; plain otherwise
  Quality,     // the colour of the red quality; plain otherwise
  Red,         // the settings' red; plain otherwise
  RedOrWhite,  // the settings' red; their white otherwise
};

std::string colorIfShort(std::string_view text, bool isShort, ShortColor color = ShortColor::Material);
inline std::string redIf(bool isShort, std::string_view text) {
  return colorIfShort(text, isShort, ShortColor::Red);
}
// "3/5"
std::string ownedOfNeeded(std::int64_t owned, std::int64_t needed, ShortColor color = ShortColor::Material);

}  // namespace zq
