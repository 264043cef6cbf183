#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "common/ZQInt64.h"

namespace zq {

// A place in the player's house where a pet trains.
struct PetTrainSlot {
  struct Drop {
    int id, num;
  };
  // A pet that is only picked has no begin yet.
  bool isTraining() const { return dbid && begintime > 0; }

  std::optional<UInt64> dbid;
  double begintime = 0;  // the client's time when it learnt of the training
  int time = 0;          // the seconds trained until then
  int exp = 0;
  std::vector<Drop> dropitem;
};

}  // namespace zq
