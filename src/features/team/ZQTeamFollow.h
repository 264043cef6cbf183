// A member's follow mode: he walks after the leader, flies to him when he is elsewhere, and leaves the
// leader's target to auto-combat while they are close.
#pragma once

#include <cstdint>
#include <optional>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/team_protocol_fwd.h"

namespace zq {

class ZQActor;

class ZQTeamFollow final : public Singleton<ZQTeamFollow> {
 public:
  void start();
  void stop();
  void update(double delta);
  // The server has switched auto-combat off. After anything else that stops it he fights on.
  void onFightForbidden() { _mayFight = false; }
  // The way that he asked for may have ended with it.
  void onEndClimb() { _lastFindPos.reset(); }
  // He leaves his map by his own wish, and isn't led back there while the leader stays.
  void onLeaveMap();
  // What is known of a leader holds for no other. The next one's place is seen, or told by the server.
  void forgetLeader();

  bool isWork() const { return bIsWork; }
  // On the way after the leader, rather than fighting beside him.
  bool isFollowing() const { return bIsWork && _bIsFollowing; }
  std::int64_t getLeaderTargetID() const { return _bIsFollowing ? 0 : _nLeaderTargetID; }

  // The leader's call to all members. False when the last one was too recent.
  bool reqCallTeamMember();
  void reqFollowTeamLeader();

  void onTeamFollowPosNtfG2C(const TeamFollowPosNtfG2C& msg);
  void onSynLeaderPositionNtfG2C(const SynLeaderPositionNtfG2C& msg);
  void onSynLeaderTargetNtfG2C(const SynLeaderTargetNtfG2C& msg);
  void onSynJumpNtfG2C(const SynJumpNtfG2C& msg);
  void onCallTeamMemberNtfG2C(const CallTeamMemberNtfG2C& msg);
  void onRspCallTeamMemberNtfG2C(const RspCallTeamMemberNtfG2C& msg);

 private:
  static constexpr double _fFollowInterval = 0.1;
  static constexpr ZQVector2 kUnknownPos = {55, 55};

  bool _isLeaderInHouse() const;
  void _placeLeader(int map, int line, const ZQVector2& pos);
  void _step();
  void _chooseMoveOrFight(const ZQActor* leader);
  void _fly();
  void _walk(const ZQActor* leader);
  void _askToFollow(std::int64_t leader);
  void _answerCall(std::int64_t leader, bool follow);

  bool bIsWork = false, _bIsFollowing = false, _mayFight = true;
  double _fFollowTime = 0;

  int _nLeaderRefMapID = 0;  // 0 until the server has told
  int _nLeaderLineID = 0;
  int _nLeftMapID = 0;  // 0 once the leader is elsewhere
  ZQVector2 _vecLeaderPos = kUnknownPos;
  std::int64_t _nLeaderTargetID = 0;

  std::optional<ZQVector2> _lastFindPos;   // the leader's, when a way to him was last asked for
  std::optional<ZQVector2> _lastFindFrom;  // the player's own then, until he has left it
  ZQVector2 _aim;                          // where that way led
  bool _hasLeft = false;                   // for a goal of his own
  struct Flight {
    int map, line;
    double time;
  };
  std::optional<Flight> _lastFlight;
  std::optional<double> _lastSendTime;  // no call before
};

}  // namespace zq
