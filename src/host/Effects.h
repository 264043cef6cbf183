// Effects and sounds. Each is a handle above 0, until it is stopped or has ended.
#pragma once

#include <string>

namespace zq {

void CS_SetMaxSkillEffectCount(int count);
// `last` is passed on for the host alone: 1 unless the dungeon data says otherwise.
int CS_PlayEffectOnGround(int effect, double x, double y, double last);
// The three values after the effect are the dungeon data's too, passed on in their order.
int CS_PlayEffect(int effect, double first, double second, double third, double last);
void CS_SetEffectDir(int handle, double x, double y);
void CS_SetEffectPos(int handle, double x, double y);
// Of an effect, not of a handle: a value of EEffectType.
int CS_GetEffectType(int effect);
void CS_StopEffect(int handle);

int CS_PlayMusic(const std::string& name);
int CS_PlaySound(const std::string& name);
void CS_StopSound(int handle);
std::string CS_GetSoundName(int handle);
void CS_SetEffectLevel(int level);
void CS_SetEffectVisible(bool visible);

void CS_SetMusicOn(bool on);
void CS_SetSoundOn(bool on);

}  // namespace zq
