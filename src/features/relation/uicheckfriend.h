#pragma once

#include <cstdint>

#include "relation/PlayerCard.h"
#include "ui/uibase.h"

class uicheckfriend final : public uibase, public Singleton<uicheckfriend> {
 public:
  uicheckfriend() : uibase("uicheckfriend") {}
  // `openedFrom` is of ECheckFriendType.
  void show(int openedFrom, const PlayerCard& player);
  // `answer` is that of a message box.
  static void callbackExptransmit(int answer, std::int64_t player);
  void refreshTeamInfo(int memberCount, std::int64_t player);
};
