/*
 * Lets the player look for a blind date at random or invite a friend from a filtered list. Each
 * way in first passes the refusals, which notify the player themselves and return true, so callers
 * simply stop. Both kinds of invitation end in invite, which sends the request and closes the
 * dialog.
 */
#include "activity/uiblinddatematch.h"

#include "activity/ZQActivityBlindDate.h"
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "network/protocol.enums.h"
#include "relation/ZQFriend.h"
#include "relation/ZQPresent.h"
#include "ui/PlayerHead.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQActivityBlindDate& date() { return ZQActivityBlindDate::Instance(); }

// Composing counts as being on a date even when isMeeting no longer holds.
bool refusedDuringDate() {
  if (!date().isMeeting() && date().nBlindDateStatus != EBlindDateStatus::EBlindDateStatus_Compose)
    return false;
  notify("uiblinddatematch_cannotjoin");
  return true;
}

// A random match has no name to tell.
bool refusedWhileMatching() {
  if (date().nBlindDateStatus != EBlindDateStatus::EBlindDateStatus_Matching) return false;
  notify("uiblinddatematch_alreadyinviteothers", defuse(date().strPartnerName));
  return true;
}

// The closest first.
std::vector<Relation> eligibleFriends() {
  const int level = ZQActivityBlindDate::getActivityLv(), ownSex = ZQActorMain::Instance().getSex();
  std::vector<Relation> friends = ZQFriend::Instance().getFriendList();
  // A friend must be online, at least of the activity's level and not of the player's own sex.
  std::erase_if(friends,
                [&](const Relation& one) { return !one.online || one.level < level || one.sex == ownSex; });
  // Friends of equal degree keep the order of the friend list: degrees 50, 80, 50 become 80 and
  // then the two 50s as they stood.
  std::ranges::stable_sort(friends, std::greater(), &Relation::frienddegree);
  return friends;
}

}  // namespace

void uiblinddatematch::show() {
  if (refusedDuringDate() || refusedWhileMatching()) return;
  // A pending invitation has to be given up first, so the dialog opens from the answer to the
  // question, not from here.
  if (date().nBlindDateStatus == EBlindDateStatus::EBlindDateStatus_ReceiveInvitation)
    return ask(gameText("uiblinddatematch_giveupinviteandjoin"), [this] { onJoinCallback(); });
  if (!ZQActivityBlindDate::canMatchOnThisMap()) return notify("blinddate_invitercannotmatchincurmap");
  showOrRedraw();
}

// The invitation may have been accepted while the question was open.
void uiblinddatematch::onJoinCallback() {
  if (!refusedDuringDate()) showOrRedraw();
}

void uiblinddatematch::_showFriends(bool open) {
  _bShowFriends = open;
  _group_friends->SetActive(open);
  // The list is worked out even when closing, because the text for having no friends is set in
  // both cases.
  const std::vector<Relation> friends = eligibleFriends();
  _text_nofriends->SetActive(friends.empty());
  if (!open) return;
  for (const Relation& one : friends) {
    const UIObject row = _uilist_friends->TryAddListItem();
    showPlayer(row, one.card());
    row->FindChild("text_lv")->SetPureText(ZQPresent::getLvByFriendliness(one.frienddegree));
    row->FindChild("text_currentvalue")->SetPureText(formatText("(%d)", one.frienddegree));
    // The id is captured by value, since the friends are a local list that is gone when the button
    // is clicked.
    onClick(row->FindChild("button_invite"), [this, player = one.playerid] { onbutton_invite(player); });
  }
  _uilist_friends->EndTryAddListItem();
}

// No player means a random partner. Matching may have begun since the dialog opened, so it is
// tested again here.
void uiblinddatematch::invite(std::optional<std::int64_t> player) {
  if (refusedWhileMatching()) return;
  date().reqInvite(player);
  SetShow(false);
}

}  // namespace zq
