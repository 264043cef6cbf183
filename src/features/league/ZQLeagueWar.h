// The timed fight between two leagues that the server has matched: enlisting for it, and how it stands.
#pragma once

#include <cstdint>
#include <string>

#include "common/Singleton.h"
#include "protocol/war_define.h"
#include "protocol/war_protocol_fwd.h"

namespace zq {

// As the servers tell it to whoever enters the world.
struct ToldLeagueWar {
  int iEnlistState = 0;  // LeagueFightEnlistState
  std::int64_t iEnlistNum = 0;
  LeagueFightMatch firstMatch = noRecord, secondMatch = noRecord;

  int iResourceA = 0, iResourceB = 0, iPoint = 0;
  int iLeftTime = 0;
  double iStartTime = 0;  // when that was told
  std::string strEnemyName;
  int iEnemyFaction = 0;
};

class ZQLeagueWar final : public Singleton<ZQLeagueWar>, public ToldLeagueWar {
 public:
  void reset() { static_cast<ToldLeagueWar&>(*this) = {}; }

  // Its answer opens the window.
  void reqWarInfo();
  void reqEnlist();
  // For the whole league.
  void reqLeagueApply();
  void reqFlyIn();
  bool reqExit();
  void flyToMapCallback(int result);

  // By the pvp side that a league fights on.
  int getResource(int side) const { return side == kSideA ? iResourceA : iResourceB; }
  double getLeftTime() const;

  void onLeagueFightAckM2C(const LeagueFightAckM2C& msg);
  void onLeagueFightEnlistAckG2C(const LeagueFightEnlistAckG2C& msg);
  void onLeagueFightAllInAckM2C(const LeagueFightAllInAckM2C& msg);
  void onLeagueFightAllInNtfM2C(const LeagueFightAllInNtfM2C& msg);
  void onLeagueFightTimeApplyNtfG2C(const LeagueFightTimeApplyNtfG2C& msg);
  void onLeagueFightFlyToMapNtfG2C(const LeagueFightFlyToMapNtfG2C& msg);
  void onLeagueFightTimeNtfG2C(const LeagueFightTimeNtfG2C& msg);
  void onLeagueFightResourceNtfG2C(const LeagueFightResourceNtfG2C& msg);
  void onLeagueFightScoreNtfG2C(const LeagueFightScoreNtfG2C& msg);
  void onLeagueFightGrabNtfG2C(const LeagueFightGrabNtfG2C& msg);
  void onLeagueFightGrabGiveUpNtfG2C(const LeagueFightGrabGiveUpNtfG2C& msg);
  void onLeagueFightEndNtfG2C(const LeagueFightEndNtfG2C& msg);
  void onLeagueFightAwardNtfM2C(const LeagueFightAwardNtfM2C& msg);

 private:
  static constexpr int kSideA = 2, kSideB = 3;
};

}  // namespace zq
