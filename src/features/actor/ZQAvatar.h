// How an actor looks, and the road by which that reaches its host object. A disguise hides the look until it
// ends.
#pragma once

#include <array>
#include <optional>
#include <string>

#include "actor/actor.enums.h"
#include "host/Dialogs.h"

namespace zq {

class HostActor;
class ZQActor;
struct ZQCsvAvatar;

// A look, or the part of one that is to change: what isn't set stays as it is. It dresses an actor or a model
// on a screen. Colours are hexadecimal texts, an empty file clears its part.
struct AvatarLook {
  AvatarLook() = default;
  explicit AvatarLook(const ZQCsvAvatar& row);
  // Everything but the model, empty and without colour: what was worn before goes.
  static AvatarLook bare();

  void merge(const AvatarLook& other);
  // What of `this` differs from a look.
  AvatarLook changes(const AvatarLook& from) const;
  void dress(HostActor& actor) const;
  // `emotionFlag` goes to the model with the emotion.
  void dress(const UIObject& model, bool emotionFlag = true) const;

  using Field = std::optional<std::string>;
  Field model, emotion, ornamentColor;
  std::array<Field, ZQAvatarPart::Max + 1> parts;
  std::array<Field, ZQAvatarPart::Max + 1> tiles;  // in the world only ornaments have one
  std::array<Field, 3> armourColors;
  std::array<Field, 2> hairColors;

 private:
  template <class Visit>
  static void fields(Visit visit);
};

class ZQAvatar {
 public:
  explicit ZQAvatar(ZQActor& owner) : _actor(owner) {}
  // Tells the host nothing.
  void reset();

  const AvatarLook& getLook() const { return _look; }
  std::string getModelFile() const { return _look.model.value_or(""); }

  // Only what changed reaches the host, unless forced.
  void change(const AvatarLook& look, bool force = false);
  void changeModel(const std::string& file, bool force = false);
  void changeByAvatarSetting(int avatar, bool force = false);
  // Puts this look on another actor, or on the owner again.
  void flushToActor(ZQActor& actor) const;
  // For a new host object: all that the owner shows now, a disguise included.
  void flush() const;

  void startDisguise(const std::string& modelFile);
  void startDisguise(int avatar);
  // The dead keep it until they revive, which ends it again.
  void endDisguise();
  bool hasDisguise() const { return _iDisguiseAvatarID > 0 || !_strDisguiseModelFile.empty(); }
  // Dresses a model on a screen as the owner looks now.
  void tryFlushDisguiseUIActor(const UIObject& model) const;
  static void changeUIActorByAvatarSetting(int avatar, const UIObject& model);

 private:
  std::optional<AvatarLook> disguise() const;

  ZQActor& _actor;
  int _iAvatarID = 0;
  AvatarLook _look;
  int _iDisguiseAvatarID = 0;
  std::string _strDisguiseModelFile;
  bool _disguised = false;  // what the host shows
};

}  // namespace zq
