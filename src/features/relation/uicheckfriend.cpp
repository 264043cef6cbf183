#include "relation/uicheckfriend.h"

#include "common/NotBuilt.h"

void uicheckfriend::show(int openedFrom, const PlayerCard& player) { NOT_BUILT; }
void uicheckfriend::refreshTeamInfo(int memberCount, std::int64_t player) { NOT_BUILT; }
void uicheckfriend::callbackExptransmit(int answer, std::int64_t player) { NOT_BUILT; }
