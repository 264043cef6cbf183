/*
 * Records, stores and plays voice messages. Recording runs from voiceStart to voiceFinish or
 * voiceCancel, and the host's result reaches onVoiceEvent, which finds the callback by the
 * recording's path. Playback is a state machine driven by update: Idle takes the next queued
 * voice, Playing waits for its guessed end, ReadyNext counts down a pause and Stop holds the
 * queue. Recording puts playback into Stop and _endRecording releases it. Both change the system
 * sound, so mute and lowered volume have to be undone when they end.
 */
#include "chat/ZQChat.h"
#include "chat/uivoice.h"
#include "common/System.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "host/Voice.h"
#include "network/protocol.enums.h"
#include "protocol/other_define.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

enum HostCode { Recognised = 0, TooShort = 3 };
constexpr double kLoweredVolume = 0.1;
// The host doesn't tell when a voice ends: its length is guessed from its size, which the sender chooses.
constexpr double kBytesPerSecond = 1024;
constexpr int kLargestVoice = 64 * 1024;
constexpr double kLongestVoice = 2 * ZQChat::VOICECHAT_MAXLEN;

// Lower goes sooner: whisper 0, team 1, league 2, world 3. A channel outside the list gets 4, the
// distance to the array's end.
auto rankOf(std::optional<int> channel) {
  constexpr int kUrgent[] = {EChatChannel::EChatChannel_Whisper, EChatChannel::EChatChannel_Team,
                             EChatChannel::EChatChannel_League, EChatChannel::EChatChannel_World};
  return std::ranges::find(kUrgent, channel.value_or(0)) - kUrgent;
}

}  // namespace

std::string ZQChat::getVoiceFullPath(int voiceId) {
  return ZQGameClient::Instance().getWritePath("voice/" + std::to_string(voiceId) + ".amr");
}

// On a failure the line stays without a voice, because its id and length are set last, once the
// file is complete.
void ZQChat::_saveVoice(const ChatMsgData& data, ZQChatData& line) {
  const auto values = data.voicefile();
  if (values.empty() || values.size() > kLargestVoice) return;
  std::string bytes;
  bytes.reserve(values.size());
  for (const int value : values) bytes += static_cast<char>(value);
  const int id = getNewVoiceID();
  std::FILE* file = sys::openForWriting(getVoiceFullPath(id));
  if (!file) return;
  const bool written = std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size();
  // Buffered bytes may be written as late as fclose, so its result counts as much as that of
  // fwrite.
  if (std::fclose(file) != 0 || !written) return;
  line.nVoiceID = id;
  // 5120 bytes count as 5 seconds. The cap keeps a large file from holding up the queue.
  line.fVoiceTime = _dicVoiceTime[id] = std::min(bytes.size() / kBytesPerSecond, kLongestVoice);
}

// The id leaves the queue too, or update would later try to play a file that is gone.
void ZQChat::_deleteVoice(int voiceId) {
  sys::remove(getVoiceFullPath(voiceId));
  _dicVoiceTime.erase(voiceId);
  std::erase_if(_listVoicePlay, [=](const QueuedVoice& voice) { return voice.voiceid == voiceId; });
}

void ZQChat::regButton(const UIObject& button) {
  button->SetEventRepeatAvoid(false);
  button->RegListener(UIConstants::EVENT_PointerUp, [this](const UIEvent&) { voiceButtonUp(); });
  button->RegListener(UIConstants::EVENT_PointerExit, [this](const UIEvent&) { voiceButtonExit(); });
  button->RegListener(UIConstants::EVENT_PointerEnter, [this](const UIEvent&) { voiceButtonEnter(); });
}

// The timer of voiceStart runs this as well, so a recording that reaches the limit while the
// cancel view is up is cancelled, not finished. The release that follows finds _bVoiceWork false
// and changes nothing.
void ZQChat::voiceButtonUp() {
  if (uivoice::Instance().nShowType == uivoice::Cancel)
    voiceCancel();
  else
    voiceFinish();
}

// A finger also leaves the button after it has let go.
void ZQChat::voiceButtonExit() {
  if (_bVoiceWork) uivoice::Instance().show(uivoice::Cancel);
}

void ZQChat::voiceButtonEnter() {
  if (_bVoiceWork) uivoice::Instance().show(uivoice::Record);
}

void ZQChat::voiceStart(VoiceCallback callback) {
  // A recording still under way is given up: without its callback, a late result for the old path
  // is delivered to nobody.
  if (_bVoiceWork) _callbackVoiceFinish.erase(_recordingPath);
  _recordingPath = getNewVoiceFullPath();
  _callbackVoiceFinish[_recordingPath] = std::move(callback);
  _bVoiceWork = true;
  voicePlayStop();
  CS_SystemMute(true);
  CS_StartVoice(_recordingPath);
  _voiceAutoFinishTimer.once(VOICECHAT_MAXLEN, [this] { voiceButtonUp(); });
  uivoice::Instance().show(uivoice::Record);
}

void ZQChat::voiceFinish() {
  if (!_bVoiceWork) return;
  CS_FinishVoice();
  _endRecording();
}

void ZQChat::voiceCancel() {
  if (!_bVoiceWork) return;
  // Erased before the host is told, so an event for this path finds no callback.
  _callbackVoiceFinish.erase(_recordingPath);
  CS_CancelVoice();
  notify("uichat_voicecancel");
  _endRecording();
}

void ZQChat::_endRecording() {
  _voiceAutoFinishTimer.stop();
  _bVoiceWork = false;
  // A voice may have been tapped meanwhile, whose end nobody waits for now.
  _restoreVolume();
  // Lets update go on with the queue, which voiceStart had halted with Stop.
  _voiceState = EVoiceState::Idle;
  CS_SystemMute(false);
  uivoice::Instance().SetShow(false);
}

// Takes the host's result, which may come after voiceFinish or end a recording that is still
// running. A recognised voice with empty text is dropped without a notice.
void ZQChat::onVoiceEvent(int code, const std::string& path, const std::string& text) {
  auto recording = _callbackVoiceFinish.find(path);
  // A failure may come without a file. It can only be told whose it is when there is just one.
  if (code != Recognised && path.empty() && _callbackVoiceFinish.size() == 1)
    recording = _callbackVoiceFinish.begin();
  VoiceCallback callback;
  if (recording != _callbackVoiceFinish.end()) {
    if (_bVoiceWork && recording->first == _recordingPath) _endRecording();
    // Moved out and erased before it is called, so a callback that starts a new recording can
    // change the map without harm.
    callback = std::move(recording->second);
    _callbackVoiceFinish.erase(recording);
  }
  // A newer recording may be running by now, and it needs the mute to stay.
  if (!_bVoiceWork) CS_SystemMute(false);
  if (code != Recognised) return notify(code == TooShort ? "uichat_voiceshort" : "uichat_voicefailed");
  if (callback && !text.empty()) callback(path, text);
}

// Update has no way out of Stop, so voicePlayReady turns it into a pause, after which the queue
// resumes.
void ZQChat::onAppLeave() {
  voiceCancel();
  voicePlayStop();
  voicePlayReady();
}

void ZQChat::update(double delta) {
  const ZQConfig& config = ZQConfig::Instance();
  switch (_voiceState) {
    case EVoiceState::Idle:
      return _playNextVoice();
    case EVoiceState::Playing:
      // A long queue cuts an automatic voice short once it has had its minimum time. A voice
      // played with isAuto false runs to its guessed end.
      if (_voiceIsAutoPlaying && std::ssize(_listVoicePlay) > config.fVoiceAutoPlayingInterruptCount &&
          playTime() > _voicePlayStartTime + config.fVoiceAutoPlayingInterruptTime) {
        CS_StopPlayVoice();
        voicePlayReady();
      } else if (playTime() >= _voicePlayStartTime + _voicePlayDuration) {
        voicePlayReady();
      }
      return;
    case EVoiceState::ReadyNext:
      // In this state _voicePlayDuration holds what is left of the pause, not the length of a
      // voice.
      _voicePlayDuration -= delta;
      if (_voicePlayDuration <= 0) _voiceState = EVoiceState::Idle;
      return;
    case EVoiceState::Stop:
      return;
  }
}

void ZQChat::_playNextVoice() {
  std::erase_if(_listVoicePlay, [](const QueuedVoice& voice) {
    return voice.time + ZQConfig::Instance().fVoiceAutoPlayRemoveOldByTime <= playTime();
  });
  if (_listVoicePlay.empty()) return;
  // Among equal ranks min_element takes the first, so the voice queued earliest is played first.
  const auto next = std::ranges::min_element(_listVoicePlay, {},
                                             [](const QueuedVoice& voice) { return rankOf(voice.channel); });
  const int id = next->voiceid;
  _listVoicePlay.erase(next);
  voicePlayNow(id, true);
}

void ZQChat::voicePlayNow(std::optional<int> voiceId, bool isAuto) {
  if (!voiceId) return;
  _voiceIsAutoPlaying = isAuto;
  if (_voiceState == EVoiceState::Playing) CS_StopPlayVoice();
  _voiceState = EVoiceState::Playing;
  const auto length = _dicVoiceTime.find(*voiceId);
  // A voice of unknown length is given one second.
  _voicePlayDuration = length != _dicVoiceTime.end() ? length->second : 1;
  _voicePlayStartTime = playTime();
  CS_PlayVoice(getVoiceFullPath(*voiceId));
  _lowerVolume();
}

void ZQChat::voicePlayAdd(std::optional<int> voiceId, std::optional<int> channel) {
  if (voiceId) _listVoicePlay.push_back({*voiceId, channel, playTime()});
}

void ZQChat::voicePlayReady() {
  // A repeated call must not start the pause anew.
  if (_voiceState == EVoiceState::ReadyNext) return;
  _restoreVolume();
  _voiceState = EVoiceState::ReadyNext;
  _voicePlayDuration = ZQConfig::Instance().fVoiceAutoSpaceTimeToNext;
}

void ZQChat::voicePlayStop() {
  if (_voiceState == EVoiceState::Stop) return;
  _restoreVolume();
  _voiceState = EVoiceState::Stop;
  CS_StopPlayVoice();
}

void ZQChat::resetVoicePlay() {
  _restoreVolume();
  _listVoicePlay.clear();
  _voiceState = EVoiceState::Idle;
}

void ZQChat::_lowerVolume() {
  // A second lowering would save the lowered volume as the one to return to.
  if (std::exchange(_bVoiceLower, true)) return;
  _volumeBefore = CS_GetSystemVolume();
  CS_SetSystemVolume(_volumeBefore * kLoweredVolume);
}

// The player may have turned it up meanwhile, and ten times that would hurt.
void ZQChat::_restoreVolume() {
  if (!std::exchange(_bVoiceLower, false)) return;
  const double current = CS_GetSystemVolume();
  // Say 0.5 was lowered to 0.05. Left alone, it returns to 0.5. Turned up to 0.8 it stays there,
  // since the larger of 0.5 and 0.8 is the cap. Turned down to 0.02 it becomes 0.2.
  CS_SetSystemVolume(std::min(current / kLoweredVolume, std::max(_volumeBefore, current)));
}

}  // namespace zq
