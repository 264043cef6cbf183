#include "league/ZQLeagueWar2.h"

#include "common/NotBuilt.h"

void ZQLeagueWar2::reset() { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarSetionInfoAckM2C(const LeagueWarSetionInfoAckM2C&) { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarEditSetionAckM2C(const LeagueWarEditSetionAckM2C&) { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarEnterAckM2C(const LeagueWarEnterAckM2C&) { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarFightInfoAckM2C(const LeagueWarFightInfoAckM2C&) { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarDamageNtfG2C(const LeagueWarDamageNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarNextDamageNtfG2C(const LeagueWarNextDamageNtfG2C&) { NOT_BUILT; }
void ZQLeagueWar2::onLeagueWarAwardNtfM2C(const LeagueWarAwardNtfM2C&) { NOT_BUILT; }
void ZQLeagueWar2::resetForChangeMap() { NOT_BUILT; }
void ZQLeagueWar2::onMapChangeFinish() { NOT_BUILT; }
void ZQLeagueWar2::reqSectionInfo() { NOT_BUILT; }
