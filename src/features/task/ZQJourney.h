// The journey: achievements by day for a limited time, and rewards for the points that they bring. The server
// counts the progress.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/achievement_protocol_fwd.h"

namespace zq {

struct ZQCsvJourneyachievement;

// As the servers tell it to whoever enters the world. States are of EAchievementState.
struct ToldJourney {
  struct Achievement {
    int achievementid, currentvalue, status;
  };

  std::int64_t iPoint = 0;
  int iCurrentDay = 1;  // the last that is open
  std::vector<Achievement> listAwardInfo;
  std::vector<int> listPointAwardInfo;  // the rewards fetched
  std::vector<std::string> listRandomNames;

 protected:
  double _ileftTime = 0, _iStartTIme = 0;
  bool _bAskingNames = false;
};

class ZQJourney final : public Singleton<ZQJourney>, public ToldJourney {
 public:
  static constexpr int MAX_NAMES_COUNT = 20;

  void reset() { static_cast<ToldJourney&>(*this) = {}; }
  bool isOpen() const;
  double getLeftTime() const;
  // Null for one that the server hasn't listed.
  Achievement* getInfo(int achievement);
  static std::vector<const ZQCsvJourneyachievement*> getAwardDatasByTabID(int day);
  int getPointAwardStatus(int reward) const;
  bool getRPByTabID(int day);
  static std::vector<std::string> getInitRandomNames();

  void reqAward(int achievement);
  void reqPointAward(int reward);
  // Not while the last one is unanswered.
  void reqRandOnlinePlayerName();

  void onAchievementDetailDataAckG2C(const AchievementDetailDataAckG2C& msg);
  void onAchievementAwardAckG2C(const AchievementAwardAckG2C& msg);
  void onAchievementStateNtfG2C(const AchievementStateNtfG2C& msg);
  void onRandOnlinePlayerNameAckM2C(const RandOnlinePlayerNameAckM2C& msg);
  void onAchievementPointAwardAckG2C(const AchievementPointAwardAckG2C& msg);

 private:
  bool _isDone(int achievement);
  void _registerBadges();
};

}  // namespace zq
