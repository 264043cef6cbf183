#include "relation/ZQFriend.h"

#include "common/NotBuilt.h"

void ZQFriend::reset() { NOT_BUILT; }
void ZQFriend::onRelationListNtfG2C(const RelationListNtfG2C&) { NOT_BUILT; }
void ZQFriend::onAddFriendAckG2C(const AddFriendAckG2C&) { NOT_BUILT; }
void ZQFriend::onRequestAddFriendNtfG2C(const RequestAddFriendNtfG2C&) { NOT_BUILT; }
void ZQFriend::onAddFriendResultAckG2C(const AddFriendResultAckG2C&) { NOT_BUILT; }
void ZQFriend::onAddBlackAckG2C(const AddBlackAckG2C&) { NOT_BUILT; }
void ZQFriend::onRefreshRelationDataNtfG2C(const RefreshRelationDataNtfG2C&) { NOT_BUILT; }
void ZQFriend::onFindFriendAckG2C(const FindFriendAckG2C&) { NOT_BUILT; }
void ZQFriend::onDeleteFriendAckG2C(const DeleteFriendAckG2C&) { NOT_BUILT; }
void ZQFriend::onDeleteBlackAckG2C(const DeleteBlackAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendSpaceAckG2C(const FriendSpaceAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendSpaceChangeSignAckG2C(const FriendSpaceChangeSignAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendSpaceChangeTagsAckG2C(const FriendSpaceChangeTagsAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendAddMessageAckG2C(const FriendAddMessageAckG2C&) { NOT_BUILT; }
void ZQFriend::onFriendDeleteMessageAckG2C(const FriendDeleteMessageAckG2C&) { NOT_BUILT; }
