// A player in a list of the team's screens, with the button that says yes to him.
#pragma once

#include <functional>
#include <string>

namespace zq {

class UIObject;

struct PlayerRow {
  std::string name;
  int level = 0, profession = 0, sex = 0, title = 0;

  // Takes the list's next item. `onYes` gets the button.
  UIObject addTo(const UIObject& list, const std::string& titleImage,
                 std::function<void(const UIObject&)> onYes) const;
};

}  // namespace zq
