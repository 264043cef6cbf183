// How a task fails.
#pragma once

#include <cstdint>

namespace zq {

class ZQStreamFile;

class ZQTaskDataFailed {
 public:
  void load(ZQStreamFile& stream);
  // Seconds; 0 for none.
  double getTimeLimit() const { return _nTimeLimit; }

 private:
  std::uint32_t _nTimeLimit = 0;
};

}  // namespace zq
