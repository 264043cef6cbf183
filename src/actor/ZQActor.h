/*
 * Holds an actor's id, level and position for reading; only derived classes can set them.
 */
#pragma once

#include <cstdint>

#include "common/ZQVector2.h"

class ZQActor {
 public:
  std::int64_t getID() const { return _id; }
  int getLevel() const { return _level; }
  const ZQVector2& getCachedPos() const { return _pos; }

 protected:
  std::int64_t _id = 0;
  int _level = 1;
  ZQVector2 _pos;
};
