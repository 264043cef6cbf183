#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"

class ZQCommand final : public Singleton<ZQCommand> {
 public:
  // Runs a typed line: false for one that is refused, nothing for one that went to the server.
  std::optional<bool> process(const std::string& line);
};
