#include "task/uitaskarea.h"

#include "common/NotBuilt.h"

void uitaskarea::setSelectType(SelectType) { NOT_BUILT; }
void uitaskarea::onMonsterDead(int monster) { NOT_BUILT; }
void uitaskarea::refreshEctypeInfo() { NOT_BUILT; }
void uitaskarea::refreshSingleEctypeTeam() { NOT_BUILT; }
void uitaskarea::refreshTeam() { NOT_BUILT; }
void uitaskarea::refreshTeamEffect() { NOT_BUILT; }
void uitaskarea::refreshTeamFollow() { NOT_BUILT; }
void uitaskarea::showType(SelectType type) { NOT_BUILT; }
void uitaskarea::refreshTeamNum() { NOT_BUILT; }
void uitaskarea::refreshTowerTeam() { NOT_BUILT; }
void uitaskarea::showDrinkButton(bool show) { NOT_BUILT; }
void uitaskarea::refreshDrinkTime() { NOT_BUILT; }
void uitaskarea::refreshBlindDate() { NOT_BUILT; }
void uitaskarea::onbutton_leader() { NOT_BUILT; }
void uitaskarea::refreshEctypeTaskGuideInfo(int flow) { NOT_BUILT; }
bool uitaskarea::isSelectedTask() { NOT_BUILT; }
