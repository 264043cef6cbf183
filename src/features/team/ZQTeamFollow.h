#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQTeamFollow final : public Singleton<ZQTeamFollow> {
 public:
  void update(double delta);
  bool isWork();

  void onTeamFollowPosNtfG2C(const TeamFollowPosNtfG2C& msg);
  void onSynLeaderPositionNtfG2C(const SynLeaderPositionNtfG2C& msg);
  void onSynLeaderTargetNtfG2C(const SynLeaderTargetNtfG2C& msg);
  void onSynJumpNtfG2C(const SynJumpNtfG2C& msg);
  void onCallTeamMemberNtfG2C(const CallTeamMemberNtfG2C& msg);
  void onRspCallTeamMemberNtfG2C(const RspCallTeamMemberNtfG2C& msg);
  bool isFollowing();
  std::int64_t getLeaderTargetID();
  void stop();
};
