// The in-memory host: its clock, and what it still has to report to the logic. Reports reach the logic from
// tick, never from inside a CS_ call.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class HeadlessHost final : public Singleton<HeadlessHost> {
 public:
  double getTime() const { return _time; }
  // Before anything has been planned.
  void startAt(double time) { _time = time; }
  // What was planned for this time is late.
  void sleep(double seconds) { _time += seconds; }
  // Runs `report` in the first tick after `seconds` have passed.
  void later(double seconds, std::function<void()> report);
  // Called every tick, for what moves by itself.
  void everyTick(std::function<void(double delta)> work) { _work.push_back(std::move(work)); }
  void tick(double delta);

  // What the phone is, for the platform calls.
  int platformId = 0;
  std::vector<std::string> analytics;
  // What the store was asked for, each with its arguments.
  std::vector<std::string> store;

 private:
  struct Report {
    double time;
    std::function<void()> call;
  };
  // The real time of the start, so that dates look right.
  double _time = startTime();
  static double startTime();
  std::vector<Report> _reports;
  std::vector<std::function<void(double)>> _work;
};
extern template class Singleton<HeadlessHost>;

}  // namespace zq
