#pragma once

#include <cstdint>
#include <string>

#include "ui/uibase.h"

// What the popup shows of a player before the server says more.
struct PlayerCard {
  std::int64_t id = 0;
  std::string name;
  int profession = 0, sex = 0, level = 0, leagueID = 0, headFrame = 0, headExpression = 0, factionID = 0;
};

class uicheckfriend final : public uibase, public Singleton<uicheckfriend> {
 public:
  uicheckfriend() : uibase("uicheckfriend") {}
  // `openedFrom` is of ECheckFriendType.
  void show(int openedFrom, const PlayerCard& player);
  void refreshTeamInfo(int memberCount, std::int64_t player);
};
