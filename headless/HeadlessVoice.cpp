/*
 * Stands in for the device's microphone and speaker, with its state in the one HeadlessVoice.
 * Starting a recording notes its file and the time; finishing it writes the pending speech to that
 * file and reports the outcome to ZQGameManager through the host's queue. Cancelling forgets the
 * file, so that a later finish reports nothing.
 */
#include "headless/HeadlessVoice.h"

#include <fstream>

#include "core/ZQGameManager.h"
#include "headless/HeadlessHost.h"
#include "host/Voice.h"

namespace zq {
namespace {
enum Outcome { Recognised = 0, Failed = 1, TooShort = 3 };
constexpr double kShortestRecording = 0.5;

HeadlessVoice& voice() { return HeadlessVoice::Instance(); }

Outcome save(const std::string& path) {
  // Length is judged first: a start at 10.0 finished at 10.4 is too short even when the microphone
  // is broken, and no file is opened.
  if (HeadlessHost::Instance().getTime() - voice().recordingSince < kShortestRecording) return TooShort;
  return !voice().broken && std::ofstream(path) << voice().speech ? Recognised : Failed;
}
}  // namespace

void CS_StartVoice(const std::string& path) {
  voice().recording = path;
  voice().recordingSince = HeadlessHost::Instance().getTime();
}

void CS_FinishVoice() {
  // Taking the path out also ends the recording, so a second finish finds it empty and raises no
  // second event.
  const std::string path = std::exchange(voice().recording, {});
  if (path.empty()) return;
  const Outcome outcome = save(path);
  // The words are copied now, so a change of speech before the callback runs doesn't alter this
  // result.
  HeadlessHost::Instance().later(0, [=, words = outcome == Recognised ? voice().speech : ""] {
    ZQGameManager::Instance().onVoiceEvent(outcome, path, words);
  });
}

void CS_CancelVoice() { voice().recording.clear(); }
void CS_PlayVoice(const std::string& path) { voice().playing = path; }
void CS_StopPlayVoice() { voice().playing.clear(); }
void CS_SystemMute(bool mute) { voice().muted = mute; }
double CS_GetSystemVolume() { return voice().volume; }
void CS_SetSystemVolume(double volume) { voice().volume = volume; }

}  // namespace zq
