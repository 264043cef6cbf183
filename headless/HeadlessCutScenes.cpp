/*
 * Plays a cut scene as a series of timed reports to ZQCutSceneManager: started, fading out,
 * finished. Both play and skip raise _play, and a report whose captured number no longer matches
 * does nothing. That is how a new scene or a skip cancels what was planned before.
 */
#include "headless/HeadlessCutScenes.h"

#include "headless/HeadlessHost.h"
#include "host/CutScenes.h"
#include "world/ZQCutSceneManager.h"

namespace zq {
namespace {
constexpr double kPrepareTime = 0.2, kFadeTime = 0.5;
}

void HeadlessCutScenes::play(const std::string& name) {
  playing = name;
  HeadlessHost::Instance().later(kPrepareTime, [this, play = ++_play] {
    if (play == _play) start();
  });
}

void HeadlessCutScenes::start() {
  HeadlessHost& host = HeadlessHost::Instance();
  // With a length of 4, fading comes 3.5 seconds after the start. Both reports are planned before
  // onCSStarted, so a skip from inside it makes them stale.
  host.later(length - kFadeTime, [play = _play, this] {
    if (play == _play) ZQCutSceneManager::Instance().onCSFadingOut();
  });
  host.later(length, [play = _play, this] {
    if (play == _play) finish();
  });
  ZQCutSceneManager::Instance().onCSStarted(playing);
}

void HeadlessCutScenes::skip() {
  if (playing.empty()) return;
  HeadlessHost::Instance().later(0, [play = ++_play, this] {
    if (play == _play) finish();
  });
}

void HeadlessCutScenes::finish() {
  // Cleared first, so that a scene begun from onCSFinished keeps its name.
  playing.clear();
  ZQCutSceneManager::Instance().onCSFinished();
}

void CS_PlayCutScene(const std::string& name) { HeadlessCutScenes::Instance().play(name); }
void CS_SkipCutScene() { HeadlessCutScenes::Instance().skip(); }
HostActor* CS_AddCutSceneActor(std::int64_t id, int type) {
  auto& actor = HeadlessCutScenes::Instance().actors[id];
  // Adding an id again destroys its earlier actor, and pointers to that one with it.
  actor = std::make_unique<HeadlessActor>(id, type, false);
  return actor.get();
}
void CS_RemoveCutSceneActor(std::int64_t id) { HeadlessCutScenes::Instance().actors.erase(id); }
void CS_SetCSActorSex(std::int64_t id, int sex) { HeadlessCutScenes::Instance().sexes[id] = sex; }

}  // namespace zq
