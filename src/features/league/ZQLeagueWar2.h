// The war over the sections. In an ordinary section leagues compete for the damage to three bosses, each in
// its own area; in a main section two factions do for one.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/war_protocol_fwd.h"

namespace zq {

struct ZQCsvLeaguewar;

// As the servers tell it to whoever enters the world.
struct ToldSections {
  // A league's by its name or a faction's by its id; a free place has neither.
  struct Damage {
    std::string name;
    int faction = 0;
    std::int64_t damage = 0;
  };
  struct BossInfo {
    int monster_id = 0;
    std::array<Damage, 3> places;  // the leader first
  };

  int iStatus = 0;       // ELeagueWarState
  int iSection = 1;      // where the league is advised to go
  int iNextSection = 0;  // the main section that it has reached
  int iLeftTime = 0;
  double iStartTime = 0;  // when that was told
};

class ZQLeagueWar2 final : public Singleton<ZQLeagueWar2>, public ToldSections {
 public:
  // Ordinary sections lie below it, main ones above.
  static constexpr int BaseMainSectionID = 100;
  static constexpr int SectionBossCount = 3;

  void reset();
  void resetForChangeMap();
  void onMapChangeFinish();

  // Its answer opens the window.
  void reqSectionInfo();
  void reqEditAdvice(int section);
  void reqSectionResult(int section);
  void reqEnter(int section);

  bool canEnter(int section) const;
  // Of the phase.
  double getLeftTime() const;
  // Where the player is, until he leaves its map.
  int iCurSection = 0;
  // Null while the war isn't fought, and between the areas of an ordinary section.
  const BossInfo* getCurBossInfo() const;

  void onLeagueWarSetionInfoAckM2C(const LeagueWarSetionInfoAckM2C& msg);
  void onLeagueWarEditSetionAckM2C(const LeagueWarEditSetionAckM2C& msg);
  void onLeagueWarFightInfoAckM2C(const LeagueWarFightInfoAckM2C& msg);
  void onLeagueWarEnterAckM2C(const LeagueWarEnterAckM2C& msg);
  void onLeagueWarDamageNtfG2C(const LeagueWarDamageNtfG2C& msg);
  void onLeagueWarNextDamageNtfG2C(const LeagueWarNextDamageNtfG2C& msg);
  void onLeagueWarAwardNtfM2C(const LeagueWarAwardNtfM2C& msg);

 private:
  void update();
  const ZQCsvLeaguewar* _curSection() const;
  // From 1; 0 outside all.
  int _getCurArea() const;

  std::vector<BossInfo> listFirstInfos;
  BossInfo listSecondInfos;
  std::optional<double> _enterTime;  // a change of map soon after it is the way into iCurSection
  Timer _timer;
};

}  // namespace zq
