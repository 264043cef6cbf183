// Effects on the ground, culling distances, music and voices.
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "host/Camera.h"
#include "host/Effects.h"
#include "world/ZQCsvEctypepath.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kCullDistance = 10;

double cellMiddle(double value) { return std::floor(value) + 0.5; }

void setCullDistances(double distance) {
  for (const int layer : {ELayer::LayerPlayer, ELayer::LayerMonster, ELayer::LayerEffect})
    CS_SetCamCullDistance(layer, distance);
}
}  // namespace

int ZQSceneManager::playEffectGround(int effect, double x, double y, double last) {
  // The handle goes both to the caller and into the list of its effect id, so stopEffect later
  // stops every copy played under that id.
  return _effectMap[effect].emplace_back(CS_PlayEffectOnGround(effect, x, y, last));
}

int ZQSceneManager::playEffect(int effect, double a, double b, double c, double last) {
  return _effectMap[effect].emplace_back(CS_PlayEffect(effect, a, b, c, last));
}

void ZQSceneManager::stopEffect(int effect) {
  const auto at = _effectMap.find(effect);
  if (at == _effectMap.end()) return;
  for (const int handle : at->second) CS_StopEffect(handle);
  _effectMap.erase(at);
}

// stopEffect erases the entry it is given, so this takes the first one again and again; a running
// iterator would be left invalid.
void ZQSceneManager::clearEffect() {
  while (!_effectMap.empty()) stopEffect(_effectMap.begin()->first);
}

void ZQSceneManager::playPathEffect(int path) {
  // Without this a path that is already playing would keep its old entry, since emplace doesn't
  // replace, and the handle of the new first piece would be lost.
  stopPathEffect(path);
  const auto* row = ZQCsvEctypepathManager::Instance().getDataByPathID(path);
  if (!row) return;
  const ZQVector2 way{row->fEndPosX - row->fStartPosX, row->fEndPosY - row->fStartPosY};
  // The longer axis decides the number of pieces, the true length their spacing. From (0, 0) to
  // (12, 5) with an interval of 2 there are 12 / 3 = 4 pieces, 13 / 4 = 3.25 apart, at 0, 3.25,
  // 6.5 and 9.75 along the way.
  const double pieces = std::max(std::abs(way.fX), std::abs(way.fY)) / (row->iEffectInterval + 1);
  // The first piece comes at once, the others with the frames.
  PathEffect effect{row, 0, way.normalized(), pieces, pieces > 0 ? way.length() / pieces : 0, {}};
  placePathPiece(effect);
  _dicPathEffect.emplace(path, std::move(effect));
}

void ZQSceneManager::placePathPiece(PathEffect& effect) {
  const ZQCsvEctypepath& row = *effect.row;
  const ZQVector2 pos = ZQVector2{row.fStartPosX, row.fStartPosY} +
                        effect.direction * (effect.spacing * static_cast<double>(effect.effects.size()));
  const int handle = CS_PlayEffectOnGround(row.iEffectID, cellMiddle(pos.fX), cellMiddle(pos.fY), 1);
  CS_SetEffectDir(handle, effect.direction.fX, effect.direction.fY);
  effect.effects.push_back(handle);
  // Added, not assigned: a frame that overshoots by 0.02 shortens the next wait by as much, so the
  // pace doesn't drift.
  effect.wait += row.fDelayTime;
}

void ZQSceneManager::updatePathEffect() {
  for (auto& [path, effect] : _dicPathEffect) {
    if (static_cast<double>(effect.effects.size()) >= effect.pieces) continue;
    effect.wait -= ZQGameClient::Instance().getDeltaTime();
    // At most one piece a frame for each path, even after a long frame; the wait left below zero
    // brings the next ones sooner.
    if (effect.wait <= 0) placePathPiece(effect);
  }
}

void ZQSceneManager::stopPathEffect(int path) {
  const auto at = _dicPathEffect.find(path);
  if (at == _dicPathEffect.end()) return;
  for (const int handle : at->second.effects) CS_StopEffect(handle);
  _dicPathEffect.erase(at);
}

void ZQSceneManager::clearPathEffect() {
  while (!_dicPathEffect.empty()) stopPathEffect(_dicPathEffect.begin()->first);
}

void ZQSceneManager::resetCullingDistance() {
  // Once clearCullingDistance has set the flag, this changes nothing for as long as it stays set.
  if (_bClearCulling) return;
  setCullDistances(ingoreActorNum() || isSingleMode() ? 0 : kCullDistance);
}

void ZQSceneManager::clearCullingDistance() {
  _bClearCulling = true;
  setCullDistances(0);
}

void ZQSceneManager::playMusic(const std::string& name) {
  // Noted before the early return below, so that a wish for the track that is already playing
  // counts as well.
  if (!bLoadFinished) _newMusic = name;
  if (_nMusicID != 0) {
    if (CS_GetSoundName(_nMusicID) == name) return;
    CS_StopSound(_nMusicID);
  }
  _nMusicID = name.empty() ? 0 : CS_PlayMusic(name);
}

void ZQSceneManager::playNpcVoice(const std::string& name) {
  stopNpcVoice();
  _nSoundID = CS_PlaySound(name);
}

void ZQSceneManager::stopNpcVoice() {
  if (_nSoundID) CS_StopSound(*_nSoundID);
  _nSoundID.reset();
}

int ZQSceneManager::playSound(const std::string& name) { return CS_PlaySound(name); }

}  // namespace zq
