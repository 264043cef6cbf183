#pragma once

// The activities of the day: counts, score and chests, what was missed, the queue and its two rooms.
#include <functional>
#include <map>
#include <set>

#include "sample/servers/SampleFeature.h"

namespace zq {

class ActivityScoreAward;
struct ZQCsvDayactivityscoreaward;

class SampleActivities final : public SampleFeature, public Singleton<SampleActivities> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterMap(int map) override;

  // The role has done it once more, and earns its score and energy.
  void complete(int activity);
  // What a join by script does, by the id that the client sends. Each server enters its own.
  std::map<int, std::function<void()>> scripts;

 private:
  void serveDay();
  void serveFindBack();
  void serveRooms();
  void serveTransmission();
  void describe(ActivityScoreAward out, const ZQCsvDayactivityscoreaward& chest) const;
  void report(const ZQCsvDayactivityscoreaward& chest) const;
  bool findBack(const std::map<int, int>& times, int payType, int percent);
  void enqueue(int activity);
  void playRoom();
  void tellFire() const;

  std::map<int, int> _counts, _missed;
  std::set<int> _fetched;
  int _score = 0, _fuel = 0;
  int _queued = 0, _room = 0;  // the activity
  int _ticket = 0;             // counts queues and rooms: what an earlier one had planned is dropped
};

}  // namespace zq
