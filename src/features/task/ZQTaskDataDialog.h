#pragma once

#include <string>

class ZQTaskDataDialog {
 public:
  std::string getName() const;
};
