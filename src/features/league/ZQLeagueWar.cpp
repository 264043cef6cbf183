#include "league/ZQLeagueWar.h"

#include "common/NotBuilt.h"

void ZQLeagueWar::reset() { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightAckM2C(const LeagueFightAckM2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightResourceNtfG2C(const LeagueFightResourceNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightScoreNtfG2C(const LeagueFightScoreNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightEndNtfG2C(const LeagueFightEndNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightFlyToMapNtfG2C(const LeagueFightFlyToMapNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightTimeNtfG2C(const LeagueFightTimeNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightGrabNtfG2C(const LeagueFightGrabNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightGrabGiveUpNtfG2C(const LeagueFightGrabGiveUpNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightAwardNtfM2C(const LeagueFightAwardNtfM2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightEnlistAckG2C(const LeagueFightEnlistAckG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightTimeApplyNtfG2C(const LeagueFightTimeApplyNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightAllInAckM2C(const LeagueFightAllInAckM2C&) { NOT_BUILT; }
void ZQLeagueWar::onLeagueFightAllInNtfM2C(const LeagueFightAllInNtfM2C&) { NOT_BUILT; }
void ZQLeagueWar::reqWarInfo() { NOT_BUILT; }
