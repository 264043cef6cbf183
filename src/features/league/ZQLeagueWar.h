#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQLeagueWar final : public Singleton<ZQLeagueWar> {
 public:
  void reqWarInfo();
  void reset();

  void onLeagueFightAckM2C(const LeagueFightAckM2C& msg);
  void onLeagueFightResourceNtfG2C(const LeagueFightResourceNtfG2C& msg);
  void onLeagueFightScoreNtfG2C(const LeagueFightScoreNtfG2C& msg);
  void onLeagueFightEndNtfG2C(const LeagueFightEndNtfG2C& msg);
  void onLeagueFightFlyToMapNtfG2C(const LeagueFightFlyToMapNtfG2C& msg);
  void onLeagueFightTimeNtfG2C(const LeagueFightTimeNtfG2C& msg);
  void onLeagueFightGrabNtfG2C(const LeagueFightGrabNtfG2C& msg);
  void onLeagueFightGrabGiveUpNtfG2C(const LeagueFightGrabGiveUpNtfG2C& msg);
  void onLeagueFightAwardNtfM2C(const LeagueFightAwardNtfM2C& msg);
  void onLeagueFightEnlistAckG2C(const LeagueFightEnlistAckG2C& msg);
  void onLeagueFightTimeApplyNtfG2C(const LeagueFightTimeApplyNtfG2C& msg);
  void onLeagueFightAllInAckM2C(const LeagueFightAllInAckM2C& msg);
  void onLeagueFightAllInNtfM2C(const LeagueFightAllInNtfM2C& msg);
};
