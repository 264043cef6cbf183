// The ladder, on which the player always wins, and the ranking lists.
#pragma once

#include "common/Timer.h"
#include "protocol/arena_protocol.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleArena final : public SampleFeature, public Singleton<SampleArena> {
 public:
  static constexpr std::int64_t kOpponents = 25000;  // their ids begin after it, by rank
  static constexpr int kRanked = 25;                 // in every ranking list

  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onEnterMap(int map) override;

  ArenaInfoAckG2C info() const;

  int group = 11, rank = 60, score = 500, feat = 0, challenges = 10;
  std::vector<ClientArenaFightPosition> formation;

 private:
  void seat(int kind, const std::vector<ClientArenaFightPosition>& newcomers);
  void sendFormation() const;
  void challenge(std::int64_t opponent);
  void fight();
  void finish();
  void playBattlefield() const;

  std::int64_t _opponent = 0;  // while a fight lasts
  std::vector<ArenaRecordData> _records;
  Timer _fightTimer;
};

}  // namespace zq
