/*
 * Keeps an actor's own look apart from a disguise and sends to the host what is to be seen. A look
 * is a set of optional fields, so the same type serves as a full description, as a change and as a
 * table row. Changes are compared with the stored look, merged into it and then dressed on the
 * host object, unless a disguise is on; then they are only stored. Ending the disguise puts the
 * stored look back over a bare one, so that nothing of the disguise remains.
 */
#include "actor/ZQAvatar.h"

#include "actor/ZQActorPlayer.h"
#include "actor/ZQCsvAvatar.h"
#include "core/ZQCommon.h"

namespace zq {

// Calls `visit` with each field as a way into a look, so that merging, comparing and resetting can't forget
// one.
template <class Visit>
void AvatarLook::fields(Visit visit) {
  // `visit` gets a function instead of a value, so one visitor can reach the same field in two or
  // three looks at once, constant or not.
  const auto one = [&](Field AvatarLook::*field) {
    visit([field](auto& look) -> auto& { return look.*field; });
  };
  one(&AvatarLook::model);
  one(&AvatarLook::emotion);
  one(&AvatarLook::ornamentColor);
  const auto all = [&](auto AvatarLook::*list) {
    // The lists differ in length, so the size is taken from an empty look of the same type.
    for (std::size_t i = 0; i < (AvatarLook().*list).size(); ++i)
      visit([ list, i ](auto& look) -> auto& { return (look.*list)[i]; });
  };
  all(&AvatarLook::parts);
  all(&AvatarLook::tiles);
  all(&AvatarLook::armourColors);
  all(&AvatarLook::hairColors);
}

// Fields taken from the row are set even when their text is empty, so an empty part clears what
// was worn. Tiles other than the ornament's stay unset.
AvatarLook::AvatarLook(const ZQCsvAvatar& row) {
  model = row.strSkeleton;
  emotion = row.strEmotion;
  tiles[ZQAvatarPart::Ornament] = row.strOrnamentTile;
  ornamentColor = row.strOrnamentColor;
  parts[ZQAvatarPart::Weapon] = row.strWeapon;
  parts[ZQAvatarPart::LWeapon] = row.strLWeapon;
  parts[ZQAvatarPart::Armour] = row.strArmour;
  parts[ZQAvatarPart::Hair] = row.strHair;
  parts[ZQAvatarPart::Ornament] = row.strOrnament;
  parts[ZQAvatarPart::Face] = row.strFace;
  // The shorter list sets the end: a row with two armour colours leaves the third unset, and
  // surplus colours are dropped.
  for (std::size_t i = 0; i < std::min(armourColors.size(), row.listStrArmourColor.size()); ++i)
    armourColors[i] = row.listStrArmourColor[i];
  for (std::size_t i = 0; i < std::min(hairColors.size(), row.listStrHairColor.size()); ++i)
    hairColors[i] = row.listStrHairColor[i];
}

AvatarLook AvatarLook::bare() {
  constexpr const char* kNoColor = "00000000";
  // The model stays unset; a look merged over this one brings its own.
  AvatarLook look;
  look.emotion = look.tiles[ZQAvatarPart::Ornament] = "";
  look.parts.fill("");
  look.ornamentColor = kNoColor;
  look.armourColors.fill(kNoColor);
  look.hairColors.fill(kNoColor);
  return look;
}

void AvatarLook::merge(const AvatarLook& other) {
  fields([&](auto field) {
    if (field(other)) field(*this) = field(other);
  });
}

AvatarLook AvatarLook::changes(const AvatarLook& from) const {
  AvatarLook changed;
  fields([&](auto field) {
    // A field unset in `this` is no change. One that is set and unset in `from` counts as
    // different, so it is passed on.
    if (field(*this) && field(*this) != field(from)) field(changed) = field(*this);
  });
  return changed;
}

namespace {

template <class Target>
void dressParts(const AvatarLook& look, Target& target, bool emotionFlag) {
  // The index is the part's number for the host, so the array must keep the order of ZQAvatarPart.
  for (std::size_t part = 0; part < look.parts.size(); ++part)
    if (look.parts[part])
      target.ChangeAvatar(static_cast<int>(part), ZQCommon::nomalizePath(*look.parts[part]));
  const auto colors = [&](int part, const auto& list) {
    for (std::size_t i = 0; i < list.size(); ++i)
      if (list[i]) target.ChangeColor(part, static_cast<int>(i) + 1, *list[i]);
  };
  colors(ZQAvatarPart::Armour, look.armourColors);
  colors(ZQAvatarPart::Hair, look.hairColors);
  if (look.ornamentColor) target.ChangeColor(ZQAvatarPart::Ornament, 1, *look.ornamentColor);
  if (look.emotion) target.ChangeEmotion(*look.emotion, emotionFlag);
}

}  // namespace

void AvatarLook::dress(HostActor& actor) const {
  // The model goes first, because a new skeleton wears nothing and needs the parts after it. An
  // empty name leaves the old model.
  if (model && !model->empty()) actor.SetModelFile(*model);
  dressParts(*this, actor, true);
  if (const Field& tile = tiles[ZQAvatarPart::Ornament])
    actor.ChangeTextureTile(ZQAvatarPart::Ornament, *tile);
}

void AvatarLook::dress(const UIObject& screen, bool emotionFlag) const {
  const auto target = screen.operator->();
  if (model && !model->empty()) target->SetActorModel(*model);
  dressParts(*this, *target, emotionFlag);
  for (std::size_t part = 0; part < tiles.size(); ++part)
    if (tiles[part]) target->ChangeTextureTile(static_cast<int>(part), *tiles[part]);
}

void ZQAvatar::reset() {
  _iAvatarID = 0;
  _look = {};
  _iDisguiseAvatarID = 0;
  _strDisguiseModelFile.clear();
  _disguised = false;
}

void ZQAvatar::change(const AvatarLook& look, bool force) {
  AvatarLook changed = force ? look : look.changes(_look);
  // A new skeleton wears nothing yet.
  const bool anew = look.model && look.model != _look.model;
  _look.merge(look);
  // The whole stored look is sent, not just the new fields: a change of the model alone still
  // brings hair, armour and colours back.
  if (anew) changed = _look;
  if (!_disguised) changed.dress(_actor.getCSClass());
}

void ZQAvatar::changeModel(const std::string& file, bool force) {
  if (file.empty()) return;
  AvatarLook look;
  look.model = file;
  change(look, force);
}

void ZQAvatar::changeByAvatarSetting(int avatar, bool force) {
  if (avatar == _iAvatarID && !force) return;
  const auto* row = ZQCsvAvatarManager::Instance().getDataByID(avatar);
  // An unknown id leaves both the look and the remembered id as they were.
  if (!row) return;
  _iAvatarID = avatar;
  change(AvatarLook(*row), force);
}

void ZQAvatar::flushToActor(ZQActor& actor) const {
  // Starting from bare turns unset fields into empty ones, so parts that the target wore before
  // are cleared.
  AvatarLook shown = AvatarLook::bare();
  shown.merge(_look);
  shown.dress(actor.getCSClass());
  actor.setWeaponEffect(0);
}

std::optional<AvatarLook> ZQAvatar::disguise() const {
  // A model file wins over an avatar id when both are set, and it changes the model alone.
  if (!_strDisguiseModelFile.empty()) {
    AvatarLook look;
    look.model = _strDisguiseModelFile;
    return look;
  }
  const auto* row =
      _iDisguiseAvatarID > 0 ? ZQCsvAvatarManager::Instance().getDataByID(_iDisguiseAvatarID) : nullptr;
  return row ? std::optional(AvatarLook(*row)) : std::nullopt;
}

void ZQAvatar::flush() const {
  AvatarLook look = _look;
  const auto worn = disguise();
  // The disguise lies over the own look, so fields that it leaves unset show the own ones.
  if (worn) look.merge(*worn);
  look.dress(_actor.getCSClass());
  if (ZQActorPlayer* player = asPlayer(&_actor); player && !worn) player->equipWeaponEffect();
}

void ZQAvatar::startDisguise(const std::string& modelFile) {
  _strDisguiseModelFile = modelFile;
  _disguised = hasDisguise();
  if (const auto look = disguise()) look->dress(_actor.getCSClass());
}

void ZQAvatar::startDisguise(int avatar) {
  _iDisguiseAvatarID = avatar;
  _disguised = hasDisguise();
  if (const auto look = disguise()) {
    look->dress(_actor.getCSClass());
    _actor.setWeaponEffect(0);
  }
}

void ZQAvatar::endDisguise() {
  // Cleared before the check for death. _disguised stays true for the dead, so the call at their
  // revival still puts the look back.
  _iDisguiseAvatarID = 0;
  _strDisguiseModelFile.clear();
  if (!_disguised || _actor.isDead()) return;
  _disguised = false;
  flushToActor(_actor);
  // flushToActor has just set the weapon effect to 0, so a player's effect is put on again after
  // it.
  if (ZQActorPlayer* player = asPlayer(&_actor)) player->equipWeaponEffect();
}

void ZQAvatar::tryFlushDisguiseUIActor(const UIObject& model) const {
  if (const auto look = disguise())
    look->dress(model);
  else if (const ZQActorPlayer* player = asPlayer(&_actor))
    player->flushAvatarUIActor(model);
}

void ZQAvatar::changeUIActorByAvatarSetting(int avatar, const UIObject& model) {
  const auto* row = ZQCsvAvatarManager::Instance().getDataByID(avatar);
  if (!row) return;
  AvatarLook(*row).dress(model);
  model->PlayEffect(0);
}

}  // namespace zq
