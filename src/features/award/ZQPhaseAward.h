// What the small button of the main screen points the player at: a timed activity that is near, or else the
// award of the present stage of the game.
#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "protocol/reward_protocol_fwd.h"

namespace zq {

struct ZQCsvPhaseAward;
struct ZQCsvPhaseAwardActivity;

// What only this client knows: what the button shows.
struct OwnPhaseAward {
  struct TimeSlot {
    int starthour, startmin, endhour, endmin;
    // Minutes of the day. Both ends belong to it, and none runs over midnight.
    int start() const { return starthour * 60 + startmin; }
    bool contains(int minute) const { return start() <= minute && minute <= endhour * 60 + endmin; }
  };

  // Rows of the two tables, 0 for none. While there is an activity there is no award.
  int nPhaseActivityID = 0, nPhaseAwardID = 0;
  int nPhaseActivityState = 0;  // of PhaseActivityState
  int nPhaseAwardState = 0;     // of PhaseAwardState
  // When the activity can be joined.
  std::optional<TimeSlot> ActivityStartTime;
};

class ZQPhaseAward final : public Singleton<ZQPhaseAward>, public OwnPhaseAward {
 public:
  static int getMinuteOfDay();

  void init();
  void reset() { _nServerPhaseAwardID = _nServerPhaseAwardState = 0; }
  void forgetRole() { static_cast<OwnPhaseAward&>(*this) = {}; }
  void update();
  void updateState();
  void reqPhaseAward();
  void onPhaseRewardInfoNtfG2C(const PhaseRewardInfoNtfG2C& msg);
  // Null for none. An id without a row is an error of the log.
  const ZQCsvPhaseAward* getAward() const;
  const ZQCsvPhaseAwardActivity* getActivity() const;

 private:
  void updateActivity();

  int _nServerPhaseAwardID = 0, _nServerPhaseAwardState = 0;
  std::unordered_map<int, std::vector<TimeSlot>> _dicTimeSlot, _dicTimeStart;
  Timer _timer;
  EventListener _onMainLevelUp{[this](const ZQEvent&) { update(); }};
};

}  // namespace zq
