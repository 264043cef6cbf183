// Effects and sounds of the host. An effect is a handle above 0 until it is stopped or has ended.
#pragma once

void CS_SetMaxSkillEffectCount(int count);
