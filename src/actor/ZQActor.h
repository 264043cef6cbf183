#pragma once

#include <cstdint>

class ZQActor {
 public:
  std::int64_t getID() const { return _id; }

 protected:
  std::int64_t _id = 0;
};
