// Effects and sounds of the host. An effect is a handle above 0 until it is stopped or has ended.
#pragma once

void CS_SetMaxSkillEffectCount(int count);
void CS_SetEffectLevel(int level);
void CS_SetEffectVisible(bool visible);
int CS_PlayEffectOnGround(int effect, double x, double z, double last);
void CS_StopEffect(int handle);
