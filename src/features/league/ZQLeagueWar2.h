#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQLeagueWar2 final : public Singleton<ZQLeagueWar2> {
 public:
  void reqSectionInfo();
  void reset();

  void onLeagueWarSetionInfoAckM2C(const LeagueWarSetionInfoAckM2C& msg);
  void onLeagueWarEditSetionAckM2C(const LeagueWarEditSetionAckM2C& msg);
  void onLeagueWarEnterAckM2C(const LeagueWarEnterAckM2C& msg);
  void onLeagueWarFightInfoAckM2C(const LeagueWarFightInfoAckM2C& msg);
  void onLeagueWarDamageNtfG2C(const LeagueWarDamageNtfG2C& msg);
  void onLeagueWarNextDamageNtfG2C(const LeagueWarNextDamageNtfG2C& msg);
  void onLeagueWarAwardNtfM2C(const LeagueWarAwardNtfM2C& msg);
  void resetForChangeMap();
  void onMapChangeFinish();
};
