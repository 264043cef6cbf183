/*
 * Each method is the NOT_BUILT macro alone, and the messages go unread. isFriend has no return of
 * its own, so the macro must not fall through.
 */
#include "league/ZQFaction.h"

#include "common/NotBuilt.h"

void ZQFaction::load() { NOT_BUILT; }
void ZQFaction::onChangeFactionAckG2C(const ChangeFactionAckG2C&) { NOT_BUILT; }
void ZQFaction::onChangeFactionNtfG2C(const ChangeFactionNtfG2C&) { NOT_BUILT; }
void ZQFaction::onJoinFactionAckG2C(const JoinFactionAckG2C&) { NOT_BUILT; }
void ZQFaction::onFactionChangeAckG2C(const FactionChangeAckG2C&) { NOT_BUILT; }
void ZQFaction::onFactionChangeCoinNtfG2C(const FactionChangeCoinNtfG2C&) { NOT_BUILT; }
bool ZQFaction::isFriend(int campType, int faction, int otherFaction) { NOT_BUILT; }
