/*
 * Bodies for the avatar's look changes and disguises, each made of the NOT_BUILT macro; the state
 * they concern is declared in the header.
 */
#include "actor/ZQAvatar.h"

#include "common/NotBuilt.h"

void ZQAvatar::reset() { NOT_BUILT; }
void ZQAvatar::changeModel(const std::string&, bool) { NOT_BUILT; }
void ZQAvatar::changeAvatar(int, const std::string&) { NOT_BUILT; }
void ZQAvatar::changeTextureTile(int, const std::string&) { NOT_BUILT; }
void ZQAvatar::changeEmotion(const std::string&, bool) { NOT_BUILT; }
void ZQAvatar::changeColor(int, int, const std::string&, bool) { NOT_BUILT; }
void ZQAvatar::changeByAvatarSetting(int, bool) { NOT_BUILT; }
void ZQAvatar::flushToActor(ZQActor&) { NOT_BUILT; }
void ZQAvatar::startDisguise(const std::string&) { NOT_BUILT; }
// The overloads match two separate fields, an avatar id and a model file; hasDisguise answers true
// when either one is set.
void ZQAvatar::startDisguise(int) { NOT_BUILT; }
void ZQAvatar::endDisguise() { NOT_BUILT; }
bool ZQAvatar::tryFlushDisguiseUIActor(const UIObject&) { NOT_BUILT; }
void ZQAvatar::changeUIActorByAvatarSetting(int, const UIObject&) { NOT_BUILT; }
