#include "relation/uicheckfriend.h"

#include "common/NotBuilt.h"

void uicheckfriend::show(int openedFrom, const PlayerCard& player) { NOT_BUILT; }
