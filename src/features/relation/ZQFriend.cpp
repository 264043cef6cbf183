/*
 * Holds the player's relations, friend requests, recent contacts and unread whisper counts, and
 * redraws the windows that show them. Relations are added and removed when the server's messages
 * arrive, not when a request is sent; the handlers store first and refresh afterwards.
 * _dicRelation gives each player's position in _listRelation, so the two have to change together.
 * Names learnt from relation messages pass through takeName, which also corrects recent contacts
 * and the open conversation. Requests and unread counts decide the red points, which refreshRedTip
 * redraws.
 */
#include "relation/ZQFriend.h"

#include "actor/ZQActorMain.h"
#include "chat/uichat.h"
#include "chat/uichatmain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQEventManager.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "network/sendAbout.h"
#include "protocol/relation_protocol.h"
#include "relation/uifriends.h"
#include "relation/uipresent.h"
#include "ui/notify.h"

namespace zq {

// The header declares this instantiation extern, so its definition has to stand here for other
// files to link against.
template class Singleton<ZQFriend>;

namespace {

// The values are positional and must follow the order of Relation's fields. Swapping two of the
// ints would still compile.
Relation relationOf(const RelationData& data) {
  return {data.playerid().value(), data.relation(),  data.frienddegree(),
          data.online(),           data.name(),      data.level(),
          data.profession(),       data.sex(),       data.headframe(),
          data.headexpression(),   data.honortitle()};
}

void remove(std::vector<PlayerCard>& players, std::int64_t id) {
  std::erase_if(players, [id](const PlayerCard& player) { return player.id == id; });
}

}  // namespace

// Designated initialisers must keep the order in which PlayerCard declares its fields.
PlayerCard Relation::card() const {
  return {.id = playerid,
          .name = name,
          .profession = profession,
          .sex = sex,
          .level = level,
          .headFrame = headframe,
          .headExpression = headexpression};
}

// The cast limits the assignment to the OwnFriends part: requests and unread counts go. The
// relations are left to reset(), and _listRecent stays because it is already kept by role.
void ZQFriend::forgetRole() {
  static_cast<OwnFriends&>(*this) = {};
  uifriends::Instance().forgetConversation();
}

// The record found may be a friend's, a black-listed player's or neither; ask getReallyFriendData
// when only a friend will do.
const Relation* ZQFriend::getFriendData(std::int64_t player) const {
  const auto at = _dicRelation.find(player);
  return at == _dicRelation.end() ? nullptr : &_listRelation[at->second];
}

const Relation* ZQFriend::getReallyFriendData(std::int64_t player) const {
  const Relation* one = getFriendData(player);
  return one && (one->relation & ERelationType::eRelationFriend) ? one : nullptr;
}

// Lines tell names defused.
bool ZQFriend::isSameName(const std::string& a, const std::string& b) { return defuse(a) == defuse(b); }

bool ZQFriend::isBlackList(std::int64_t player) const {
  const Relation* one = getFriendData(player);
  return one && (one->relation & ERelationType::eRelationBlackList);
}

// Returns copies, so the result stays valid when _listRelation changes.
std::vector<Relation> ZQFriend::_withFlag(int flag) const {
  std::vector<Relation> found;
  for (const Relation& one : _listRelation)
    if (one.relation & flag) found.push_back(one);
  return found;
}

std::vector<Relation> ZQFriend::getFriendList() const {
  std::vector<Relation> friends = _withFlag(ERelationType::eRelationFriend);
  // Descending by each part in turn, with the id settling ties so that equal friends don't swap
  // places between redraws. An online friend of degree 5 comes before an offline one of degree
  // 900.
  std::ranges::sort(friends, std::greater(), [](const Relation& one) {
    return std::tuple(one.online, one.frienddegree, one.playerid);
  });
  return friends;
}

std::vector<Relation> ZQFriend::getBlackList() const { return _withFlag(ERelationType::eRelationBlackList); }

void ZQFriend::removeFindFriendList(std::int64_t player) { remove(_listFindFriend, player); }

// Has to run after every erase, because later records move up: removing position 1 of four turns
// positions 2 and 3 into 1 and 2. Should an id occur twice, emplace keeps the first position.
void ZQFriend::_index() {
  _dicRelation.clear();
  for (std::size_t i = 0; i < _listRelation.size(); ++i) _dicRelation.emplace(_listRelation[i].playerid, i);
}

// The black list is checked first, so its notice wins for a player who carries both flags. The
// last notice appears only if the request went out.
void ZQFriend::reqAddFriend(std::int64_t player) {
  if (isBlackList(player)) return notify("uifriends_addfriend_inblack");
  if (isFriend(player)) return notify("uifriends_addfriend_infriend");
  if (sendAbout<AddFriendReqC2G>(player)) notify("uifriends_addfriend_sent");
}

void ZQFriend::reqAddBlack(std::int64_t player) { sendAbout<AddBlackReqC2G>(player); }
// The record stays listed until the server's answer reaches _onDeleted.
void ZQFriend::reqDeleteFriend(std::int64_t player) { sendAbout<DeleteFriendReqC2G>(player); }
void ZQFriend::reqDeleteBlack(std::int64_t player) { sendAbout<DeleteBlackReqC2G>(player); }

void ZQFriend::reqFindFriend(const std::string& name) {
  FindFriendReqC2G req;
  req.set_name(name);
  send(req);
}

void ZQFriend::reqAnswerAddFriend(std::int64_t player, bool agree) {
  AnswerAddFriendReqC2G req;
  req.set_playerid(Int64(player));
  // A refusal is sent whatever the relation. On consent, an asker who is already a friend gets
  // Agree and anyone else Success.
  req.set_result(!agree             ? EAnswerAddFriend::eAnswerAddFriend_Refuse
                 : isFriend(player) ? EAnswerAddFriend::eAnswerAddFriend_Agree
                                    : EAnswerAddFriend::eAnswerAddFriend_Success);
  // An answer that couldn't be sent leaves the request waiting, so it can be given again.
  if (!send(req)) return;
  remove(_listFriendRequest, player);
  refreshRedTip();
}

// Pass a copy, not _listFriendRequest itself: each answer erases from that list and would
// invalidate the loop.
void ZQFriend::reqAnswerAddFriendClear(const std::vector<PlayerCard>& askers) {
  for (const PlayerCard& asker : askers)
    if (std::ranges::count(_listFriendRequest, asker.id, &PlayerCard::id) > 0)
      reqAnswerAddFriend(asker.id, false);
}

void ZQFriend::onRelationListNtfG2C(const RelationListNtfG2C& msg) {
  _listRelation.clear();
  for (const RelationData& data : msg.relationlist()) _listRelation.push_back(relationOf(data));
  // The index must be rebuilt before takeName, which finds records through it.
  _index();
  // _listRelation already holds these names; this pass brings them to recent contacts and the open
  // conversation.
  for (const RelationData& data : msg.relationlist()) takeName(data.playerid().value(), data.name());
  uifriends::Instance().refreshFriendList();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::RelationChanged);
}

void ZQFriend::onRefreshRelationDataNtfG2C(const RefreshRelationDataNtfG2C& msg) {
  if (!msg.has_relation()) return;
  const Relation changed = relationOf(msg.relation());
  // A degree missing from the message is passed as nullopt, so that it can be told from one that
  // was sent.
  uipresent::Instance().updatePlayerFriendlinessById(
      changed.playerid,
      msg.relation().has_frienddegree() ? std::optional(changed.frienddegree) : std::nullopt);
  // The list's size is the position a newcomer will take: with three records he gets 3, which
  // push_back then fills. For a known player emplace changes nothing and yields his present
  // position.
  const auto [at, isNew] = _dicRelation.emplace(changed.playerid, _listRelation.size());
  if (isNew)
    _listRelation.push_back(changed);
  else
    _listRelation[at->second] = changed;
  takeName(changed.playerid, changed.name);
  uifriends::Instance().refreshFriendList();
}

void ZQFriend::onAddFriendAckG2C(const AddFriendAckG2C& msg) {
  if (msg.result() == EFriendAddResult::eFriendAdd_Success) uifriends::Instance().refreshFriendList();
}

void ZQFriend::onAddBlackAckG2C(const AddBlackAckG2C& msg) {
  if (msg.result() == EFriendAddResult::eFriendAdd_Success) uifriends::Instance().refreshFriendList();
}

void ZQFriend::onDeleteFriendAckG2C(const DeleteFriendAckG2C& msg) {
  _onDeleted(msg.result(), msg.playerid().value());
}

void ZQFriend::onDeleteBlackAckG2C(const DeleteBlackAckG2C& msg) {
  _onDeleted(msg.result(), msg.playerid().value());
}

// Shared by both deletions. It drops the whole record, whichever flag it carried; a failed
// deletion changes nothing.
void ZQFriend::_onDeleted(int result, std::int64_t player) {
  if (result != EFriendDeleteResult::eFriendDelete_Success) return;
  std::erase_if(_listRelation, [player](const Relation& one) { return one.playerid == player; });
  _index();
  uifriends::Instance().refreshFriendList();
}

// Each answer replaces the previous results, so a search without matches empties the list.
void ZQFriend::onFindFriendAckG2C(const FindFriendAckG2C& msg) {
  _listFindFriend.clear();
  for (const FoundPlayerData& found : msg.friend_()) _listFindFriend.push_back(cardOf(found));
  uifriends::Instance().refreshFriendSearch();
}

void ZQFriend::onRequestAddFriendNtfG2C(const RequestAddFriendNtfG2C& msg) {
  const PlayerCard asker = cardOf(msg);
  if (isBlackList(asker.id)) return;
  // Someone who asks again moves to the end instead of being listed twice.
  remove(_listFriendRequest, asker.id);
  _listFriendRequest.push_back(asker);
  uifriends::Instance().refreshFriendSearch();
  refreshRedTip();
  uichat::Instance().onNewFriend();
}

void ZQFriend::onAddFriendResultAckG2C(const AddFriendResultAckG2C& msg) {
  print("onAddFriendResultAckG2C " + std::to_string(msg.result()));
}

void ZQFriend::takeName(std::int64_t player, const std::string& name) {
  if (player == 0 || isNullorEmpty(name)) return;
  bool renamed = false;
  const auto take = [&](std::string& known) {
    // Compared defused, so a name that differs only by that is no renaming and the stored spelling
    // stays.
    if (isSameName(known, name)) return;
    known = name;
    renamed = true;
  };
  if (const auto at = _dicRelation.find(player); at != _dicRelation.end())
    take(_listRelation[at->second].name);
  for (PlayerCard& recent : _recent())
    if (recent.id == player) take(recent.name);
  uifriends& window = uifriends::Instance();
  // Told even when nothing was renamed, since the partner may stand in neither list.
  window.takePartnerName(player, name);
  if (!renamed) return;
  window.refreshFriendList();
  window.refreshFriendRecent();
}

// Looks up the current role at each call and creates his list if he has none yet.
std::vector<PlayerCard>& ZQFriend::_recent() { return _listRecent[ZQActorMain::Instance().getID()]; }

const std::vector<PlayerCard>& ZQFriend::getRecentList() const {
  // A const lookup can't insert, and the returned reference must outlive the call, hence the
  // static empty list.
  static const std::vector<PlayerCard> none;
  const auto own = _listRecent.find(ZQActorMain::Instance().getID());
  return own != _listRecent.end() ? own->second : none;
}

void ZQFriend::addRecent(PlayerCard player) {
  if (player.id == 0 || isNullorEmpty(player.name)) return;
  // Whoever is asked for these later may have changed sides by then.
  player.leagueID = player.factionID = player.relation = std::nullopt;
  // Removing first makes a known contact move to the front: adding 4 to 7, 4, 9 gives 4, 7, 9.
  remove(_recent(), player.id);
  _recent().insert(_recent().begin(), std::move(player));
  uifriends::Instance().refreshFriendRecent();
}

bool ZQFriend::isRecent(std::int64_t player) const {
  return std::ranges::count(getRecentList(), player, &PlayerCard::id) > 0;
}

// Others aren't counted: their entry would light getRedpoint while neither contacts nor recent
// could show it. A stranger therefore has to be added to the recent list first.
void ZQFriend::addMsgCount(std::int64_t player) {
  if (!isFriend(player) && !isRecent(player)) return;
  ++_nFriendChatMsgCount[player];
  refreshRedTip();
}

void ZQFriend::setMsgRead(std::int64_t player) {
  // Erased rather than set to zero, because getHadMsg and getHadNewMsg test for the entry, not its
  // value.
  _nFriendChatMsgCount.erase(player);
  refreshRedTip();
}

// A friend who is also a recent contact is left to getRedpointRecent, so his whispers light one of
// the two, not both.
bool ZQFriend::getRedpointContacts() const {
  return std::ranges::any_of(_nFriendChatMsgCount, [this](const auto& unread) {
    return isFriend(unread.first) && !isRecent(unread.first);
  });
}

bool ZQFriend::getRedpointRecent() const {
  return std::ranges::any_of(_nFriendChatMsgCount,
                             [this](const auto& unread) { return isRecent(unread.first); });
}

void ZQFriend::refreshRedTip() {
  uichat::Instance().refreshRedpoint();
  uifriends::Instance().refreshRedpoint();
  uichatmain::Instance().refreshFriendRedpoint();
}

}  // namespace zq
