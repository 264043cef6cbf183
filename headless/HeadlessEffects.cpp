/*
 * Gives a handle to each effect, sound and piece of music and keeps its name in _playing until it
 * stops. Sounds stop themselves after kSoundTime; effects and music stay until a stop call, so
 * count shows those that were left running.
 */
#include "headless/HeadlessEffects.h"

#include "headless/HeadlessHost.h"
#include "host/Effects.h"

namespace zq {

// The one instantiation that the extern template in the header refers to.
template class Singleton<HeadlessEffects>;

namespace {
constexpr double kSoundTime = 3;
}

int HeadlessEffects::play(const std::string& name, double seconds) {
  _playing[++_last] = name;
  // Stopping earlier by hand is harmless: handles aren't reused, so the planned stop finds nothing
  // to erase.
  if (seconds > 0) HeadlessHost::Instance().later(seconds, [this, handle = _last] { stop(handle); });
  return _last;
}

std::string HeadlessEffects::name(int handle) const {
  const auto at = _playing.find(handle);
  return at == _playing.end() ? std::string() : at->second;
}

int HeadlessEffects::count(const std::string& name) const {
  return static_cast<int>(
      std::count_if(_playing.begin(), _playing.end(), [&](const auto& one) { return one.second == name; }));
}

void CS_SetMaxSkillEffectCount(int) {}
int CS_PlayEffectOnGround(int effect, double x, double y, double) {
  HeadlessEffects::Instance().lastOnGround = {x, y};
  return HeadlessEffects::Instance().play(std::to_string(effect));
}
int CS_PlayEffect(int effect, double a, double b, double c, double last) {
  HeadlessEffects::Instance().lastValues = {a, b, c, last};
  return HeadlessEffects::Instance().play(std::to_string(effect));
}
void CS_SetEffectDir(int, double, double) {}
void CS_SetEffectPos(int handle, double x, double y) {
  HeadlessEffects& effects = HeadlessEffects::Instance();
  // An empty name means that the handle isn't playing. Skipping it keeps moved free of entries
  // that no later stop would erase.
  if (!effects.name(handle).empty()) effects.moved[handle] = {x, y};
}
// An effect without an entry in types has type 0.
int CS_GetEffectType(int effect) {
  const auto& types = HeadlessEffects::Instance().types;
  const auto at = types.find(effect);
  return at == types.end() ? 0 : at->second;
}
void CS_StopEffect(int handle) { HeadlessEffects::Instance().stop(handle); }
int CS_PlayMusic(const std::string& name) { return HeadlessEffects::Instance().play(name); }
int CS_PlaySound(const std::string& name) { return HeadlessEffects::Instance().play(name, kSoundTime); }
void CS_StopSound(int handle) { HeadlessEffects::Instance().stop(handle); }
std::string CS_GetSoundName(int handle) { return HeadlessEffects::Instance().name(handle); }

}  // namespace zq
