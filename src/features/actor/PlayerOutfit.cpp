/*
 * Turns worn item ids into a look by way of the config tables. wear() copies a player's record
 * into the outfit, and look() then builds on the default body of the profession and sex, laying
 * each fashion piece over it and filling the gaps from that body. While role creation runs, the
 * models made for it are used instead. dress() puts the result on a screen model and adds the
 * effect that weaponEffect() picks from titles and weapon.
 */
#include "actor/PlayerOutfit.h"

#include "actor/ZQCsvAvatar.h"
#include "actor/ZQCsvDefaultAvatar.h"
#include "common/Log.h"
#include "equip/ZQCsvEquip.h"
#include "fashion/ZQCsvDyeskinconfig.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQCsvHonorarytitle.h"
#include "fashion/ZQFashion.h"
#include "login/ZQCreateRole.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {

// Null when the profession has no default row or that row's avatar is unknown. Any sex but male
// takes the female avatar.
const ZQCsvAvatar* bodyOf(int profession, int sex) {
  const auto* row = ZQCsvDefaultAvatarManager::Instance().getDataByProfessional(profession);
  return row ? ZQCsvAvatarManager::Instance().getDataByID(
                   sex == EActorSex::EActorSex_Male ? row->iAvatarMale : row->iAvatarFemale)
             : nullptr;
}

const ZQCsvEquip* weaponOf(const PlayerOutfit& outfit) {
  return outfit.weaponID > 0 ? ZQCsvEquipManager::Instance().getDataByEquipID(outfit.weaponID) : nullptr;
}

void wearDefault(int part, const AvatarLook& body, AvatarLook& look) {
  // Emotion has a field of its own and must return first: avatarPart() would send it to the
  // ornament slot.
  if (part == FashionPart::Fashion_Emotion) {
    look.emotion = body.emotion;
    return;
  }
  const int on = PlayerOutfit::avatarPart(part);
  look.parts[on] = body.parts[on];
  look.tiles[on] = body.tiles[on];
  if (on == ZQAvatarPart::Armour) look.armourColors = body.armourColors;
  if (on == ZQAvatarPart::Hair) look.hairColors = body.hairColors;
  if (on == ZQAvatarPart::Ornament) look.ornamentColor = body.ornamentColor;
}

// Here part is a ZQAvatarPart, not a FashionPart. Slots beyond the look's colours are dropped; an
// ornament has one colour, so its last dye slot wins.
void dye(int part, std::size_t slot, const std::string& color, AvatarLook& look) {
  if (part == ZQAvatarPart::Armour && slot < look.armourColors.size()) look.armourColors[slot] = color;
  if (part == ZQAvatarPart::Hair && slot < look.hairColors.size()) look.hairColors[slot] = color;
  if (part == ZQAvatarPart::Ornament) look.ornamentColor = color;
}

// False when there is no such piece.
bool wearPiece(int part, const PlayerOutfit::Piece& piece, bool creating, AvatarLook& look) {
  const auto* row = ZQCsvFashionManager::Instance().getDataByID(piece.csvID);
  if (!row) {
    // Id 0 empties the slot and is no error. The empty model lasts only in a fashion-only look,
    // since look() otherwise puts the default part there after the false result.
    if (piece.csvID > 0)
      printLog("ERR", "there is no fashion %d", piece.csvID);
    else if (part != FashionPart::Fashion_Emotion)
      look.parts[PlayerOutfit::avatarPart(part)] = "";
    return false;
  }
  if (part == FashionPart::Fashion_Emotion) {
    look.emotion = row->strModel;
    return true;
  }
  const int on = PlayerOutfit::avatarPart(part);
  look.parts[on] = creating ? row->strModelCreateRole : row->strModel;
  look.tiles[on] = row->strTextureTile;
  if (piece.colors.empty()) return true;
  const std::string& name = creating ? row->strDscNameCreateRole : row->strDscName;
  const auto* dyes = ZQCsvDyeskinconfigManager::Instance().getDataByName(name);
  // Dye slots count from 1 in the lookup and from 0 in the piece, so colors[0] asks for slot 1. An
  // unknown colour is logged and the other slots are still dyed.
  for (std::size_t slot = 0; slot < piece.colors.size(); ++slot)
    if (const auto color = ZQFashion::getDyeColor(dyes, static_cast<int>(slot) + 1, piece.colors[slot]))
      dye(on, slot, *color, look);
    else
      printLog("ERR", "fashion %d: its dyes %s have no colour %d", piece.csvID, name, piece.colors[slot]);
  return true;
}

}  // namespace

int PlayerOutfit::avatarPart(int fashionPart) {
  switch (fashionPart) {
    case FashionPart::Fashion_Cloth:
      return ZQAvatarPart::Armour;
    case FashionPart::Fashion_Hair:
      return ZQAvatarPart::Hair;
    default:
      return ZQAvatarPart::Ornament;
  }
}

void PlayerOutfit::wear(const PlayerAvatar& avatar) {
  // The weapon is replaced on every call, unlike the fashion parts below, which change only when
  // the record has them.
  weaponID = avatar.weapon();
  const auto put = [this](int part, const AvatarPiece& piece) {
    // Assigning a fresh piece clears the old dyes before the new ones are appended.
    Piece& worn = fashion[part] = {piece.itemid(), {}};
    for (const int color : piece.colors()) worn.colors.push_back(color);
  };
  if (avatar.has_cloth()) put(FashionPart::Fashion_Cloth, avatar.cloth());
  if (avatar.has_hair()) put(FashionPart::Fashion_Hair, avatar.hair());
  if (avatar.has_face()) put(FashionPart::Fashion_Face, avatar.face());
  if (avatar.has_emotion()) fashion[FashionPart::Fashion_Emotion] = {avatar.emotion(), {}};
}

AvatarLook PlayerOutfit::look(int profession, int sex, bool fashionOnly) const {
  const bool creating = ZQCreateRole::Instance().isRunning();
  // Without a body row, body stays a default AvatarLook, and the fallbacks below copy from that.
  AvatarLook look, body;
  if (const auto* row = bodyOf(profession, sex)) {
    body = AvatarLook(*row);
    if (creating) {
      body.parts[ZQAvatarPart::Face] = row->strFaceHD;
      body.parts[ZQAvatarPart::Weapon] = row->strWeaponHD;
      body.parts[ZQAvatarPart::LWeapon] = row->strLWeaponHD;
    }
  }
  look.model = body.model;
  look.parts[ZQAvatarPart::Face] = body.parts[ZQAvatarPart::Face];
  if (!fashionOnly) {
    const auto* weapon = weaponOf(*this);
    look.parts[ZQAvatarPart::Weapon] = weapon ? weapon->strModel : body.parts[ZQAvatarPart::Weapon];
    look.parts[ZQAvatarPart::LWeapon] = weapon ? weapon->strLModel : body.parts[ZQAvatarPart::LWeapon];
  }
  // A part with no piece, a piece taken off and a piece with an unknown id all end up as not worn,
  // and get the body's default unless only fashion is wanted.
  for (int part = 1; part <= FashionPart::Fashion_Max; ++part) {
    const auto piece = fashion.find(part);
    const bool worn = piece != fashion.end() && wearPiece(part, piece->second, creating, look);
    if (!worn && !fashionOnly) wearDefault(part, body, look);
  }
  return look;
}

int PlayerOutfit::weaponEffect(int profession, int title) const {
  const auto ofTitle = [profession](int id) {
    if (id <= 0) return 0;
    const auto* row = ZQCsvHonorarytitleManager::Instance().getDataByID(id);
    if (!row) printLog("ERR", "there is no honorary title %d", id);
    // Professions count from 1, so profession 1 reads entry 0. Profession 0 wraps to a huge index,
    // which the size check turns into no effect.
    const auto at = static_cast<std::size_t>(profession) - 1;
    return row && at < row->listIWeaponEffectPro.size() ? row->listIWeaponEffectPro[at] : 0;
  };
  // With a title effect of 7 and a weapon effect of 3 the result is 7; if the title gives 0 it is
  // 3, and if the weapon gives none either, titleWeaponEffect decides.
  if (const int effect = ofTitle(title); effect > 0) return effect;
  const auto* weapon = weaponOf(*this);
  return weapon && weapon->iEffect > 0 ? weapon->iEffect : std::max(ofTitle(titleWeaponEffect), 0);
}

void PlayerOutfit::dress(const UIObject& model, int profession, int sex, int title, bool fashionOnly,
                         bool emotion) const {
  AvatarLook shown = look(profession, sex, fashionOnly);
  // A screen shows the plain face, in role creation too.
  if (const auto* body = bodyOf(profession, sex)) shown.parts[ZQAvatarPart::Face] = body->strFace;
  shown.dress(model, emotion);
  model->PlayEffect(weaponEffect(profession, title));
}

}  // namespace zq
