#include "task/uitaskarea.h"

#include "common/NotBuilt.h"

void uitaskarea::setSelectType(SelectType) { NOT_BUILT; }
void uitaskarea::onMonsterDead(int monster) { NOT_BUILT; }
void uitaskarea::refreshEctypeInfo() { NOT_BUILT; }
void uitaskarea::refreshSingleEctypeTeam() { NOT_BUILT; }
void uitaskarea::refreshTeam() { NOT_BUILT; }
void uitaskarea::refreshTeamEffect() { NOT_BUILT; }
void uitaskarea::refreshTeamFollow() { NOT_BUILT; }
