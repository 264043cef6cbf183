// One action of a dungeon's flow, ready to be carried out.
#pragma once

#include <optional>

#include "ectype/EctypeParameters.h"

namespace zq {

struct EctypeResult : EctypeParameters {
  using Handler = void (*)(const EctypeResult&);

  explicit operator bool() const { return handler != nullptr; }

  Handler handler = nullptr;
  std::optional<int> flow = {};  // the row that it came from, if any
  int dungeon = 0;  // the client-run one that it belongs to, also once the next has been asked for
};

}  // namespace zq
