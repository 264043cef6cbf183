// A measured piece of work with the pieces measured inside it, for the profiler's dialog.
#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace zq {

class ZQSampleBase {
 public:
  explicit ZQSampleBase(std::string name) : strName(std::move(name)) {}
  void beginSample();
  void endSample();

  std::string strName;
  double fDuration = 0;  // seconds

 private:
  double _startTime = 0;
};

class ZQSample : public ZQSampleBase {
 public:
  ZQSample(int id, std::string name) : ZQSampleBase(std::move(name)), iID(id) {}
  // A new one when none has the name. It stays where it is.
  ZQSampleBase& getSubSample(std::string_view name);
  int getSubSampleCount() const { return static_cast<int>(_subSamples.size()); }
  // The longest first.
  std::vector<const ZQSampleBase*> getSubSamples() const;

  int iID;

 private:
  std::deque<ZQSampleBase> _subSamples;
};

}  // namespace zq
