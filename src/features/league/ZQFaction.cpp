/*
 * Answers who counts as a friend from rules that load() builds out of the faction table, and
 * carries the player's joining and changing of faction. A change runs from the server's price
 * notice through a confirm box and a check of the purse to reqFactionChange(). Sending a request
 * alters nothing here: the player's faction is set once a result reports success, and other
 * characters are updated by notice.
 */
#include "league/ZQFaction.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "league/ZQCsvFaction.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/faction_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "shared/ZQCondition.h"
#include "team/ZQTeam.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

// Its texts are named after the results.
void printChangeResult(int result) {
  if (const auto key = EChangeFactionResult::members().name(result)) notify(*key);
}

// An actor that has an owner also counts as in the team when its owner is.
bool isInTeam(const ZQActor& actor) {
  ZQTeam& team = ZQTeam::Instance();
  return team.isPlayerInTeam(actor.getID()) ||
         (actor.getOwnerID() && team.isPlayerInTeam(actor.getOwnerID()));
}

}  // namespace

void ZQFaction::load() {
  _rules.clear();
  for (const auto* row : ZQCsvFactionManager::Instance().getDatas()) {
    // Rows with the same camp type and faction share one rule: their friends add up, while the two
    // flags are those of the last row. Camp type 2 with faction 3 gives the key 2 * 2^32 + 3 =
    // 8589934595.
    Rule& rule = _rules[getFactionKey(row->iFactionType, row->iFactionID)];
    rule.friends.insert(row->listIFriendFactions.begin(), row->listIFriendFactions.end());
    rule.team = row->bIsTeamMemberFriend;
    rule.league = row->bIsLeagueMemberFriend;
  }
}

bool ZQFaction::isFriend(int campType, const ZQActor* actor, const ZQActor* other) const {
  if (!actor || !other) return false;
  const auto found = _rules.find(getFactionKey(campType, actor->getFactionID()));
  // Without a rule nobody is a friend, not even an actor of the same faction.
  if (found == _rules.end()) return false;
  const Rule& rule = found->second;
  // One ground is enough. The test for a league above 0 keeps two actors without a league from
  // matching as 0 == 0.
  return rule.friends.contains(other->getFactionID()) ||
         (rule.team && isInTeam(*actor) && isInTeam(*other)) ||
         (rule.league && actor->getLeagueID() > 0 && actor->getLeagueID() == other->getLeagueID());
}

void ZQFaction::reqJoinFaction(int faction) {
  printInfo("JoinFactionReqC2G %d", faction);
  JoinFactionReqC2G req;
  req.set_factionid(faction);
  send(req);
}

void ZQFaction::onJoinFactionAckG2C(const JoinFactionAckG2C& msg) {
  print("onJoinFactionAckG2C");
  if (msg.result() != EJoinFactionResult::EJoinFactionResult_Success) {
    if (const auto key = EJoinFactionResult::members().name(msg.result())) notify(*key);
    return;
  }
  notify("uifactionchoose_success", ZQCommon::getFactionText(msg.factionid()));
  ZQActorMain::Instance().setFactionID(msg.factionid());
}

void ZQFaction::onFactionChangeCoinNtfG2C(const FactionChangeCoinNtfG2C& msg) {
  print("onFactionChangeCoinNtfG2C");
  if (msg.reason() != EChangeFactionResult::EChangeFaction_Success) return printChangeResult(msg.reason());
  // The price is copied into the callback because the answer may come after msg is gone.
  uimessagebox::Instance().show(gameText("uifactionchosse_change", msg.coin()),
                                [this, price = msg.coin()](int answer) { onChangeCallback(answer, price); });
}

void ZQFaction::onChangeCallback(int answer, int price) {
  if (answer != UIConstants::Answer_OK) return;
  ZQCondition::Instance().checkLockGold(price) ? reqFactionChange() : notify("uifactionchosse_lacklockgold");
}

void ZQFaction::reqFactionChange() { send(FactionChangeReqC2G()); }

void ZQFaction::onFactionChangeAckG2C(const FactionChangeAckG2C& msg) {
  print("onFactionChangeAckG2C");
  printChangeResult(msg.reason());
}

void ZQFaction::onChangeFactionAckG2C(const ChangeFactionAckG2C& msg) {
  if (msg.result() == EChangeFactionResult::EChangeFaction_Success)
    ZQActorMain::Instance().setFactionID(msg.factionid());
  printChangeResult(msg.result());
}

void ZQFaction::onChangeFactionNtfG2C(const ChangeFactionNtfG2C& msg) {
  // The character may not be present here; then there is nothing to update.
  if (ZQActor* actor = findActor(msg.charid())) actor->setFactionID(msg.factionid());
}

}  // namespace zq
