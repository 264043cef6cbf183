#include "common/NotBuilt.h"

#include "common/Log.h"

// The result lets a static's initialiser call this, which makes it run once.
bool not_built::say(std::string_view function) {
  print("not built yet: " + std::string(function));
  return true;
}
