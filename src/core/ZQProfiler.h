// Measures named pieces of work in each frame, for developers: "beginSample", the work, "endSample", and
// later a table of all frames. It records only while the settings' debug switch is on.
#pragma once

#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "common/Singleton.h"
#include "core/ZQSample.h"

namespace zq {

class ZQProfiler final : public Singleton<ZQProfiler> {
 public:
  void beginSample(std::string_view name);
  // Ends the sample that was begun last.
  void endSample();
  // Writes "drovperf.csv", in milliseconds.
  bool save() const;
  void reset();

  // The records that the dialog lists, the longest first.
  ZQSample& addSample(std::string name);
  std::vector<const ZQSample*> getSamples() const;
  const ZQSample* getSample(int id) const;

 private:
  struct Open {
    int frame;
    std::string name;
    double start;
  };
  std::map<int, std::map<std::string, double>> _dicProfilers;
  std::vector<Open> _listProfileName;
  std::deque<ZQSample> _listSample;
  int _lastId = 0;
};

}  // namespace zq
