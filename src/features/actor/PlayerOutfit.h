// What a player wears, as a value: weapon, fashion and the effect of a title. On the body of a profession and
// a sex it gives the look that dresses an actor, or dresses a model on a screen by itself.
#pragma once

#include <map>
#include <vector>

#include "actor/ZQAvatar.h"
#include "protocol/fashion_define.h"

namespace zq {

struct PlayerOutfit {
  struct Piece {
    int csvID = 0;            // 0: the part was taken off
    std::vector<int> colors;  // by dye slot
  };

  int weaponID = 0;  // an item
  int titleWeaponEffect = 0;
  std::map<int, Piece> fashion;  // by FashionPart

  // Where a piece of cloth, hair or face goes, of ZQAvatarPart.
  static int avatarPart(int fashionPart);

  // Parts that the record doesn't name keep their pieces.
  void wear(const PlayerAvatar& avatar);
  // Fashion alone leaves the weapon, and the parts without a piece, as they are.
  AvatarLook look(int profession, int sex, bool fashionOnly = false) const;
  // A weapon's own effect comes before the title's, and a title given here before both.
  int weaponEffect(int profession, int title = 0) const;
  void dress(const UIObject& model, int profession, int sex, int title = 0, bool fashionOnly = false,
             bool emotion = true) const;
};

}  // namespace zq
