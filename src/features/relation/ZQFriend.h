#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

struct Relation {
  std::int64_t playerid = 0;
  int relation = 0;  // bits of ERelationType
  int frienddegree = 0;
  bool online = false;
  std::string name;
  int level = 0, profession = 0, sex = 0, headframe = 0, headexpression = 0, honortitle = 0;
};

class ZQFriend final : public Singleton<ZQFriend> {
 public:
  void reset();
  void reqAddFriend(std::int64_t player);
  bool getRedpoint();
  bool isBlackList(std::int64_t player) const;
  bool isFriend(std::int64_t player) const;
  // Those online first, then the closest.
  std::vector<Relation> getFriendList() const;

  void onRelationListNtfG2C(const RelationListNtfG2C& msg);
  void onAddFriendAckG2C(const AddFriendAckG2C& msg);
  void onRequestAddFriendNtfG2C(const RequestAddFriendNtfG2C& msg);
  void onAddFriendResultAckG2C(const AddFriendResultAckG2C& msg);
  void onAddBlackAckG2C(const AddBlackAckG2C& msg);
  void onRefreshRelationDataNtfG2C(const RefreshRelationDataNtfG2C& msg);
  void onFindFriendAckG2C(const FindFriendAckG2C& msg);
  void onDeleteFriendAckG2C(const DeleteFriendAckG2C& msg);
  void onDeleteBlackAckG2C(const DeleteBlackAckG2C& msg);
  void onFriendSpaceAckG2C(const FriendSpaceAckG2C& msg);
  void onFriendSpaceChangeSignAckG2C(const FriendSpaceChangeSignAckG2C& msg);
  void onFriendSpaceChangeTagsAckG2C(const FriendSpaceChangeTagsAckG2C& msg);
  void onFriendAddMessageAckG2C(const FriendAddMessageAckG2C& msg);
  void onFriendDeleteMessageAckG2C(const FriendDeleteMessageAckG2C& msg);

 private:
  bool _hasRelation(std::int64_t player, int relation) const;
  void _onDeleted(int result, std::int64_t player);

  std::vector<Relation> _listRelation;
};
