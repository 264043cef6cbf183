// How skills look and sound. The host has no tables: it is told what it needs of a skill right before each
// actor event that plays it. Effects are ids, 0 for none. `effectDelayTime` and the other columns of the
// skill's row are passed on as the table has them: their units are the host's and the table's own.
#pragma once

#include <string_view>

namespace zq {

// The texts are valid during the call only.
struct HostSkillMove {
  int skill = 0;
  double range = 0;
  int forceMoveTargetType = 0, meMoveType = 0;
  std::string_view castAction, endAction;
  int endEffect = 0;
};

struct HostSkillCast {
  int skill = 0;
  bool normalAttack = false;
  int meMoveType = 0, centerPosChoseType = 0;
  std::string_view castAction;
  int casterEffect = 0, casterMoveEffect = 0, skillEffect = 0, effectDelayTime = 0;
  bool turnFace = false, canLegMove = false;
  std::string_view voice;
};

struct HostSkillSing {
  int skill = 0;
  bool normalAttack = false;
  int meMoveType = 0, centerPosChoseType = 0;
  std::string_view keepAction;
  bool cutActionOnEnd = false;
  int casterEffect = 0, skillEffect = 0, effectDelayTime = 0;
  bool turnFace = false, canLegMove = false;
  std::string_view voice, endAction;
  int endEffect = 0;
};

struct HostSkillHurt {
  int skill = 0;
  bool hitPointDelay = false;
  std::string_view castAction, hitAction;
  int hitActionRate = 0, asideEffect = 0, targetEffect = 0, casterEffect = 0, skillEffect = 0;
  int effectDelayTime = 0;
};

struct HostSkillDead {
  int skill = 0;
  double flyDistance = 0, flySpeed = 0;
};

void CS_RefreshSkillCsvByEventMove(const HostSkillMove& fields);
void CS_RefreshSkillCsvByEventSkill(const HostSkillCast& fields);
void CS_RefreshSkillCsvByEventIntonateSkill(const HostSkillSing& fields);
void CS_RefreshSkillCsvByEventHurt(const HostSkillHurt& fields);
void CS_RefreshSkillCsvByEventDead(const HostSkillDead& fields);

}  // namespace zq
