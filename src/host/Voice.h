// Voice messages: recording with speech recognition, playback, and the device's own sound.
#pragma once

#include <string>

namespace zq {

void CS_StartVoice(const std::string& path);
// The outcome comes through ZQGameManager.onVoiceEvent: 0 with the file and its words, 3 when it was too
// short, anything else when it failed. The file is named by the path that CS_StartVoice was given, unchanged.
void CS_FinishVoice();
void CS_CancelVoice();

void CS_PlayVoice(const std::string& path);
void CS_StopPlayVoice();

void CS_SystemMute(bool mute);
double CS_GetSystemVolume();
void CS_SetSystemVolume(double volume);

}  // namespace zq
