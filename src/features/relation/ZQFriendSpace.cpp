// A player's page on the server. No dialog shows one yet.
#include "actor/ZQActorMain.h"
#include "network/protocol.enums.h"
#include "network/sendAbout.h"
#include "protocol/friendspace_protocol.h"
#include "relation/ZQFriend.h"
#include "ui/notify.h"

namespace zq {

// The lookup uses find, so asking for a space that hasn't been fetched doesn't add an entry to
// _listSpace.
FriendSpaceAckG2C ZQFriend::getFriendSpace(std::int64_t player) const {
  const auto at = _listSpace.find(player);
  return FriendSpaceAckG2C(at == _listSpace.end() ? Record() : at->second);
}

void ZQFriend::reqFriendSpace(std::int64_t player) { sendAbout<FriendSpaceReqC2G>(player); }

void ZQFriend::reqFriendSpaceChangeTags(const std::vector<int>& tags) {
  FriendSpaceChangeTagsReqC2G req;
  // Sends the whole set of tags at once; an empty vector sends a request with none.
  for (const int tag : tags) req.add_tags(tag);
  send(req);
}

void ZQFriend::reqFriendSpaceChangeSign(const std::string& signature) {
  FriendSpaceChangeSignReqC2G req;
  req.set_signature(signature);
  send(req);
}

void ZQFriend::reqFriendAddMessage(std::int64_t player, int messageType, const std::string& content) {
  FriendAddMessageReqC2G req;
  req.set_playerid(Int64(player));
  req.set_messagetype(messageType);
  req.set_content(content);
  send(req);
}

// A message is singled out by the space's master, its own master and its time together.
void ZQFriend::reqFriendDeleteMessage(std::int64_t spaceMaster, std::int64_t messageMaster,
                                      std::int64_t time) {
  FriendDeleteMessageReqC2G req;
  req.set_spacemaster(Int64(spaceMaster));
  req.set_messagemaster(Int64(messageMaster));
  req.set_time(Int64(time));
  send(req);
}

// A space that doesn't exist is the one failure told to the player; others pass silently.
void ZQFriend::onFriendSpaceAckG2C(const FriendSpaceAckG2C& msg) {
  if (msg.result() == EFriendSpaceResult::eFriendSpace_NotExist) return notify("eFriendSpace_NotExist_space");
  // The key comes from the answer itself, so answers may arrive in any order. Without base data
  // there is no owner to store it under.
  if (msg.result() == EFriendSpaceResult::eFriendSpace_Success && msg.has_basedata())
    _listSpace[msg.basedata().playerid().value()] = msg;
}

void ZQFriend::onFriendSpaceChangeTagsAckG2C(const FriendSpaceChangeTagsAckG2C& msg) {
  if (msg.result() != EFriendSpaceResult::eFriendSpace_Success) return;
  // Own space may not have been fetched yet; the notice below is shown either way.
  if (FriendSpaceAckG2C own = getFriendSpace(ZQActorMain::Instance().getID())) {
    // The tags are cleared first because add_tags appends. Those put in are the ones the server
    // confirmed, not the ones requested.
    own.mutable_basedata().clear_tags();
    for (const int tag : msg.tags()) own.mutable_basedata().add_tags(tag);
  }
  notify("eFriendSpace_Success_tags");
}

void ZQFriend::onFriendSpaceChangeSignAckG2C(const FriendSpaceChangeSignAckG2C& msg) {
  if (msg.result() != EFriendSpaceResult::eFriendSpace_Success) return;
  if (FriendSpaceAckG2C own = getFriendSpace(ZQActorMain::Instance().getID()))
    own.mutable_basedata().set_signature(msg.signature());
  notify("eFriendSpace_Success_sign");
}

// Only a missing message is reported; any other result passes without a notice.
void ZQFriend::onFriendDeleteMessageAckG2C(const FriendDeleteMessageAckG2C& msg) {
  if (msg.result() == EFriendSpaceResult::eFriendSpace_NotExist) notify("eFriendSpace_NotExist_message");
}

}  // namespace zq
