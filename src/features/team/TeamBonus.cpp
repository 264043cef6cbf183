/*
 * Counts the friends and league mates among the other members, then looks up the percentage for
 * each count in the table.
 */
#include "team/TeamBonus.h"

#include "actor/ZQActorMain.h"
#include "league/ZQLeague.h"
#include "relation/ZQFriend.h"
#include "team/ZQCsvTeamexpadd.h"
#include "team/ZQTeam.h"

namespace zq {

TeamBonus TeamBonus::ofTeam() {
  const ZQActorMain& player = ZQActorMain::Instance();
  const bool inLeague = ZQLeague::Instance().IsInLeague();
  TeamBonus bonus;
  for (const TeamMember& member : ZQTeam::Instance().getMembers()) {
    if (member.playerid == player.getID()) continue;
    // A member who is both friend and league mate counts in both shares.
    if (ZQFriend::Instance().isFriend(member.playerid)) ++bonus.friends.count;
    if (inLeague && member.leaguename == player.getLeagueName()) ++bonus.league.count;
  }
  for (const ZQCsvTeamexpadd* row : ZQCsvTeamexpaddManager::Instance().getDatas()) {
    if (row->iType != Friends && row->iType != League) continue;
    Share& share = row->iType == Friends ? bonus.friends : bonus.league;
    // The table counts without the player: two friends make a count of 3 and match the row for 2.
    // Without a matching row the share stays at 0 percent.
    if (row->iMembercount == share.count - 1) share.percent = row->iExpadd;
  }
  return bonus;
}

}  // namespace zq
