/*
 * Shows either the offer to stand for leader or the vote on the present candidate, depending on
 * whether ZQLeague's election record names a player. The buttons only send requests; the window
 * changes when refresh() is next called.
 */
#include "league/uileagueleaderup.h"

#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "core/secondsLeft.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"

namespace zq {

void uileagueleaderup::refresh() {
  if (!IsShow()) return;
  const ZQLeague& league = ZQLeague::Instance();
  const league::Election& election = league.recommendInfo;
  _group_outleaderup->SetActive(election.playerid == 0);
  _group_inleaderup->SetActive(election.playerid != 0);
  // An id of 0 means that no election is running. There is then no candidate or time to draw, so
  // the method ends here.
  if (election.playerid == 0) {
    const bool mayStand = league.haveRight(ELeagueRight::Member_Right_ChairRecommend);
    _group_haveright->SetActive(mayStand);
    _group_noright->SetActive(!mayStand);
    return;
  }
  // A candidate who is not among the members leaves the name as it was.
  if (const league::Member* candidate = league.getMemberInfo(election.playerid))
    _text_name->SetPureText(defuse(candidate->name));
  const ZQCommon::TimeDetail left =
      ZQCommon::getTimeDetail(secondsLeft(election.lefttime, election.startTime));
  _text_time->SetPureText(gameText("uileagueleaderup_time", left.hours, left.minutes));
}

void uileagueleaderup::onbutton_agree(const UIObject&) { ZQLeague::Instance().reqRecommendVote(1); }

void uileagueleaderup::onbutton_disagree(const UIObject&) { ZQLeague::Instance().reqRecommendVote(0); }

void uileagueleaderup::onbutton_leaderup(const UIObject&) { ZQLeague::Instance().reqSelfRecommend(); }

}  // namespace zq
