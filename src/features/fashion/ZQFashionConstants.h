// What the wardrobe and its tables agree on.
#pragma once

namespace zq {

struct ZQFashionConstants {
  static constexpr int MaxDyeNum = 3;  // dye slots count from 1
  // Colour ids are positions in a slot's list of colours, from 1, or one of these.
  static constexpr int RandomColorID = -1;
  static constexpr int OriginColorID = 999;
  // No dye; never drawn as a colour.
  static constexpr const char* OriginColor = "0x00000000";
};

}  // namespace zq
