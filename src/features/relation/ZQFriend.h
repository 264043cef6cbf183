// Friends and the black list as the server keeps them, and what the client adds: recent contacts and unread
// whispers.
#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "network/Record.h"
#include "protocol/friendspace_protocol_fwd.h"
#include "protocol/relation_protocol_fwd.h"
#include "ui/PlayerCard.h"

namespace zq {

struct Relation {
  std::int64_t playerid = 0;
  int relation = 0;  // bits of ERelationType
  int frienddegree = 0;
  bool online = false;
  std::string name;
  int level = 0, profession = 0, sex = 0, headframe = 0, headexpression = 0, honortitle = 0;

  PlayerCard card() const;
};

// As the servers tell it to whoever enters the world.
struct ToldFriends {
  std::vector<Relation> _listRelation;
  // Positions in the list: every line of chat asks for its sender.
  std::unordered_map<std::int64_t, std::size_t> _dicRelation;
  std::vector<PlayerCard> _listFindFriend;
  std::unordered_map<std::int64_t, Record> _listSpace;  // by owner
};

// What only this client knows.
struct OwnFriends {
  std::vector<PlayerCard> _listFriendRequest;
  std::unordered_map<std::int64_t, int> _nFriendChatMsgCount;
};

class ZQFriend final : public Singleton<ZQFriend>, ToldFriends, OwnFriends {
 public:
  void reset() { static_cast<ToldFriends&>(*this) = {}; }
  void forgetRole();

  // ---- relations. Pointers hold until the server's next message.
  const Relation* getFriendData(std::int64_t player) const;
  const Relation* getReallyFriendData(std::int64_t player) const;
  bool isFriend(std::int64_t player) const { return getReallyFriendData(player) != nullptr; }
  bool isBlackList(std::int64_t player) const;
  // Those online first, then the closest.
  std::vector<Relation> getFriendList() const;
  std::vector<Relation> getBlackList() const;
  const std::vector<PlayerCard>& getFriendRequestList() const { return _listFriendRequest; }
  const std::vector<PlayerCard>& getFindFriendList() const { return _listFindFriend; }
  void removeFindFriendList(std::int64_t player);

  void reqAddFriend(std::int64_t player);
  void reqAddBlack(std::int64_t player);
  void reqDeleteFriend(std::int64_t player);
  void reqDeleteBlack(std::int64_t player);
  void reqFindFriend(const std::string& name);
  void reqAnswerAddFriend(std::int64_t player, bool agree);
  // Refuses those of them who still wait.
  void reqAnswerAddFriendClear(const std::vector<PlayerCard>& askers);

  void onRelationListNtfG2C(const RelationListNtfG2C& msg);
  void onAddFriendAckG2C(const AddFriendAckG2C& msg);
  void onRequestAddFriendNtfG2C(const RequestAddFriendNtfG2C& msg);
  void onAddFriendResultAckG2C(const AddFriendResultAckG2C& msg);
  void onAddBlackAckG2C(const AddBlackAckG2C& msg);
  void onRefreshRelationDataNtfG2C(const RefreshRelationDataNtfG2C& msg);
  void onFindFriendAckG2C(const FindFriendAckG2C& msg);
  void onDeleteFriendAckG2C(const DeleteFriendAckG2C& msg);
  void onDeleteBlackAckG2C(const DeleteBlackAckG2C& msg);

  // ---- whispers
  // They are addressed by name: what a record or a line last called a player holds wherever he is kept.
  void takeName(std::int64_t player, const std::string& name);
  static bool isSameName(const std::string& a, const std::string& b);
  void addRecent(PlayerCard player);
  // The latest first.
  const std::vector<PlayerCard>& getRecentList() const;
  bool isRecent(std::int64_t player) const;
  void addMsgCount(std::int64_t player);
  void setMsgRead(std::int64_t player);
  bool getHadMsg(std::int64_t player) const { return _nFriendChatMsgCount.contains(player); }
  bool getHadNewMsg() const { return !_nFriendChatMsgCount.empty(); }

  bool getRedpoint() const { return getHadNewMsg() || getRedpointFirendRequest(); }
  bool getRedpointFirendRequest() const { return !_listFriendRequest.empty(); }
  bool getRedpointContacts() const;
  bool getRedpointRecent() const;
  void refreshRedTip();

  // ---- friend spaces
  // Empty for one that hasn't been fetched.
  FriendSpaceAckG2C getFriendSpace(std::int64_t player) const;
  void reqFriendSpace(std::int64_t player);
  void reqFriendSpaceChangeTags(const std::vector<int>& tags);
  void reqFriendSpaceChangeSign(const std::string& signature);
  void reqFriendAddMessage(std::int64_t player, int messageType, const std::string& content);
  void reqFriendDeleteMessage(std::int64_t spaceMaster, std::int64_t messageMaster, std::int64_t time);

  void onFriendSpaceAckG2C(const FriendSpaceAckG2C& msg);
  void onFriendSpaceChangeSignAckG2C(const FriendSpaceChangeSignAckG2C& msg);
  void onFriendSpaceChangeTagsAckG2C(const FriendSpaceChangeTagsAckG2C& msg);
  void onFriendAddMessageAckG2C(const FriendAddMessageAckG2C&) {}
  void onFriendDeleteMessageAckG2C(const FriendDeleteMessageAckG2C& msg);

 private:
  std::vector<PlayerCard>& _recent();
  std::vector<Relation> _withFlag(int flag) const;
  void _index();
  void _onDeleted(int result, std::int64_t player);

  // By role, for the run: strangers stand in no other list.
  std::unordered_map<std::int64_t, std::vector<PlayerCard>> _listRecent;
};
extern template class Singleton<ZQFriend>;

}  // namespace zq
