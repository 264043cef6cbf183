// What a team's member shows of himself when he is touched.
#pragma once

#include "team/TeamMember.h"
#include "ui/PlayerCard.h"

namespace zq {

inline PlayerCard memberCard(const TeamMember& member) {
  return {.id = member.playerid,
          .name = member.name,
          .profession = member.profession,
          .sex = member.sex,
          .level = member.level,
          .headFrame = member.headframe,
          .headExpression = member.headexpression};
}

}  // namespace zq
