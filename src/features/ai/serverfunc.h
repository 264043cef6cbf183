// All that a designer's script may ask and do. Actors are named by id, and one that has left is ignored; the
// commands for the living ignore the dead too.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "common/ZQVector2.h"

namespace zq {

// 0 is yes, so this is no truth value.
enum class ScriptAnswer { Yes = 0, No = -1 };

void C_Debug(std::string_view text);

// ---- skills
// Only partners have skills of their own: those that their stars have unlocked.
ScriptAnswer C_IsHaveSkill(std::int64_t actor, int skill);
// Yes when the skill is ready.
ScriptAnswer C_IsSkillCoolDown(std::int64_t actor, int skill);
// These two choose the AI's next skill, which goes at its own fight target. No for an actor that has left.
ScriptAnswer C_AIDoSkillByID(std::int64_t actor, std::int64_t target, int skill,
                             std::optional<int> finishBehaviour = std::nullopt);
ScriptAnswer C_AIDoCommonAttack(std::int64_t actor, std::int64_t target, int finishBehaviour);
// These two cast at once, and leave the AI's own choice alone.
void C_DoSkill(std::int64_t actor, std::int64_t target, int skill, int level = 1);
void CC_ActorPlaySkill(std::int64_t actor, int skill, double dx, double dy);
void CC_ActorDoBehavior(std::int64_t actor, int behaviour);

// ---- the actor
int C_GetCharHP(std::int64_t actor);
int C_GetCharMaxHP(std::int64_t actor);
ZQVector2 CC_GetActorPos(std::int64_t actor);
ScriptAnswer C_AIMoveToPos(std::int64_t actor, double x, double y);
void C_SetPos(std::int64_t actor, double x, double y);
void CC_ActorJump(std::int64_t actor, double x, double y);
void CC_ActorDirAngle(std::int64_t actor, double degrees);
// False without a target.
bool CC_AILookAtFightTarget(std::int64_t actor);
// Its variables last while it is in the world; an unset one reads 0.
double C_GetAIVar(std::int64_t actor, int index);
ScriptAnswer C_SetAIVar(std::int64_t actor, int index, double value);

// ---- the dungeon. Its flow knows a variable by the decimal text of the index, which may be an actor's id.
double C_GetEctypeIntVar(int scope, std::int64_t index);
void C_SetEctypeIntVar(int scope, std::int64_t index, double value);
// Seconds that it has run.
double CC_GetEctypeTime();
// The monster comes with the dungeon's next update.
void CC_AddMonster(int monster, double x, double y, double direction, int rate, bool aiOff,
                   std::int64_t owner);

}  // namespace zq
