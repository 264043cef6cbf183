#include "relation/ZQFriend.h"

#include "common/NotBuilt.h"
#include "core/ZQEventManager.h"
#include "network/protocol.enums.h"
#include "protocol/relation_protocol.h"
#include "relation/uifriends.h"
#include "relation/uipresent.h"

namespace {

Relation relationOf(const RelationData& data) {
  return {data.playerid().value(), data.relation(),  data.frienddegree(),
          data.online(),           data.name(),      data.level(),
          data.profession(),       data.sex(),       data.headframe(),
          data.headexpression(),   data.honortitle()};
}

}  // namespace

void ZQFriend::reset() { _listRelation.clear(); }

bool ZQFriend::_hasRelation(std::int64_t player, int relation) const {
  const auto at = std::ranges::find(_listRelation, player, &Relation::playerid);
  return at != _listRelation.end() && (at->relation & relation) != 0;
}

bool ZQFriend::isBlackList(std::int64_t player) const {
  return _hasRelation(player, ERelationType::eRelationBlackList);
}

bool ZQFriend::isFriend(std::int64_t player) const {
  return _hasRelation(player, ERelationType::eRelationFriend);
}

std::vector<Relation> ZQFriend::getFriendList() const {
  std::vector<Relation> friends = _listRelation;
  std::erase_if(friends,
                [](const Relation& one) { return (one.relation & ERelationType::eRelationFriend) == 0; });
  std::ranges::sort(friends, std::greater(), [](const Relation& one) {
    return std::tuple(one.online, one.frienddegree, one.playerid);
  });
  return friends;
}

void ZQFriend::onRelationListNtfG2C(const RelationListNtfG2C& msg) {
  _listRelation.clear();
  for (const RelationData& data : msg.relationlist()) _listRelation.push_back(relationOf(data));
  uifriends::Instance().refreshFriendList();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::RelationChanged);
}

void ZQFriend::onRefreshRelationDataNtfG2C(const RefreshRelationDataNtfG2C& msg) {
  if (!msg.has_relation()) return;
  const Relation changed = relationOf(msg.relation());
  if (uipresent::Instance().IsShow())
    uipresent::Instance().updatePlayerFriendlinessById(changed.playerid, changed.frienddegree);
  const auto at = std::ranges::find(_listRelation, changed.playerid, &Relation::playerid);
  (at != _listRelation.end() ? *at : _listRelation.emplace_back()) = changed;
  uifriends::Instance().refreshFriendList();
}

void ZQFriend::onDeleteFriendAckG2C(const DeleteFriendAckG2C& msg) {
  _onDeleted(msg.result(), msg.playerid().value());
}
void ZQFriend::onDeleteBlackAckG2C(const DeleteBlackAckG2C& msg) {
  _onDeleted(msg.result(), msg.playerid().value());
}

void ZQFriend::_onDeleted(int result, std::int64_t player) {
  if (result != EFriendDeleteResult::eFriendDelete_Success) return;
  std::erase_if(_listRelation, [player](const Relation& one) { return one.playerid == player; });
  uifriends::Instance().refreshFriendList();
}

void ZQFriend::onAddFriendAckG2C(const AddFriendAckG2C&) { NOT_BUILT; }
void ZQFriend::onRequestAddFriendNtfG2C(const RequestAddFriendNtfG2C&) { NOT_BUILT; }
void ZQFriend::onAddFriendResultAckG2C(const AddFriendResultAckG2C&) { NOT_BUILT; }
void ZQFriend::onAddBlackAckG2C(const AddBlackAckG2C&) { NOT_BUILT; }
void ZQFriend::onFindFriendAckG2C(const FindFriendAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendSpaceAckG2C(const FriendSpaceAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendSpaceChangeSignAckG2C(const FriendSpaceChangeSignAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendSpaceChangeTagsAckG2C(const FriendSpaceChangeTagsAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendAddMessageAckG2C(const FriendAddMessageAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendDeleteMessageAckG2C(const FriendDeleteMessageAckG2C&) { NOT_BUILT; }
bool ZQFriend::getRedpoint() { NOT_BUILT; }
void ZQFriend::reqAddFriend(std::int64_t player) { NOT_BUILT; }
