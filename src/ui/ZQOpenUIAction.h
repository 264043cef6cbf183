// Opens screens by the ids that tables, servers and links name them by, and takes the player back to a screen
// later. What a screen needs before it opens stands in client/OpenHooks.cpp.
#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class ZQOpenUIAction final : public Singleton<ZQOpenUIAction> {
 public:
  // What follows the id: a page, a parameter. Screens take what they know.
  using Arguments = std::vector<int>;
  static constexpr int uileaguespeedup = 35;  // the id in chat links that ask for help with a building

  void reset();

  // False when nothing has the id.
  bool openUI(std::optional<int> id, const Arguments& arguments = {});
  // By the target's name. A target that refuses to open still counts as opened.
  bool open(std::string_view name, const Arguments& arguments = {});
  void open_uiequipstrengthen() { open("uiequipstrengthen"); }
  void open_uipartnermain() { open("uipartnermain"); }
  void open_uipetstrengthen() { open("uipetstrengthen"); }

  // One callback to return to the screen that jumped away, one for the end of the next change of map. Each
  // runs once at most.
  void setUIBackFunc(std::function<void()> callback) { _funcUIBack = std::move(callback); }
  void doUIBack();
  void clearUIBack() { _funcUIBack = nullptr; }
  void setMapChangeFinishFunc(std::function<void()> callback) { _funcMapChangeFinish = std::move(callback); }
  void onMapChangeStart() {}
  void onMapChangeFinish();

 private:
  std::function<void()> _funcUIBack, _funcMapChangeFinish;
};
extern template class Singleton<ZQOpenUIAction>;

}  // namespace zq
