// Pieces of fashion that are for sale, on a model of the player. They stay on until others take their place,
// so that pieces of several goods can be seen together.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

class FashionTryOn {
 public:
  // Pieces are fashion ids, joined by ";".
  static bool isForOtherSex(std::string_view pieces);
  static bool isItemForOtherSex(int itemId);

  void showFashion(const UIObject& model, std::string_view pieces);
  // As the player looks.
  void revert(const UIObject& model);
  // The next pieces go on a fresh model.
  void forgetModel() { _actorsex.reset(); }

 private:
  void refreshFashion(const UIObject& model);

  std::vector<int> _listFashion;
  std::optional<int> _actorsex;
};

}  // namespace zq
