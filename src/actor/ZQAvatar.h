// How an actor looks, and the road by which that reaches its host object. A disguise hides the look until it
// ends.
#pragma once

#include <array>
#include <string>

#include "actor/actor.enums.h"
#include "host/Dialogs.h"

class ZQActor;

class ZQAvatar {
 public:
  explicit ZQAvatar(ZQActor& owner) : _actor(owner) {}
  // Tells the host nothing.
  void reset();

  const std::string& getModelFile() const { return _modelFile; }
  const std::array<std::string, ZQAvatarPart::Max + 1>& getAvatarParts() const { return _partFiles; }

  const std::array<std::string, 3>& getArmourColors() const { return _armourColors; }
  const std::array<std::string, 2>& getHairColors() const { return _hairColors; }
  const std::string& getOrnamentColor() const { return _ornamentColor; }
  const std::string& getOrnamentTile() const { return _ornamentTile; }
  const std::string& getEmotion() const { return _emotion; }

  // Without a host object a change is dropped; under a disguise it is only kept.
  void changeModel(const std::string& file, bool force = false);
  void changeAvatar(int part, const std::string& file);
  void changeTextureTile(int part, const std::string& tile);
  void changeEmotion(const std::string& emotion, bool flag = true);
  void changeColor(int part, int slot, const std::string& color, bool force = false);
  void changeByAvatarSetting(int avatar, bool force = false);
  // Puts this look on another actor, or the owner's again.
  void flushToActor(ZQActor& actor);

  void startDisguise(const std::string& modelFile);
  void startDisguise(int avatar);
  void endDisguise();
  bool hasDisguise() const { return _disguiseAvatar != 0 || !_disguiseModel.empty(); }
  // False without a disguise.
  bool tryFlushDisguiseUIActor(const UIObject& model);
  static void changeUIActorByAvatarSetting(int avatar, const UIObject& model);

 private:
  ZQActor& _actor;
  int _avatarID = 0;
  std::string _modelFile;
  std::array<std::string, ZQAvatarPart::Max + 1> _partFiles;
  std::array<std::string, 3> _armourColors;
  std::array<std::string, 2> _hairColors;
  std::string _ornamentColor, _ornamentTile, _emotion;
  int _disguiseAvatar = 0;
  std::string _disguiseModel;
};
