// Tells new strengthen levels, a batch of lines at a time, and offers the way to a part that waits for its
// break-through. It stays until a touch lands elsewhere.
#pragma once

#include <deque>
#include <optional>
#include <string>

#include "common/Timer.h"
#include "equip/uibatchesofpromotionauto.h"

namespace zq {

class uibatchesofpromotion final : public uibatchesofpromotionauto<uibatchesofpromotion> {
 public:
  static constexpr double UPDATE_INTERVAL = 0.1;
  static constexpr double SHOW_TIME = 3;
  static constexpr int MAX_COUNT = 10;

  // A value that changed, and one that waits. Both are lost while a new master level is announced.
  void addCommon(const std::string& text, const std::string& oldText, const std::string& newText);
  void addStrength(const std::string& text, const std::string& valueText);
  void showBreak(int part);

  void onShow() override;
  void onHide() override;

 private:
  struct Line {
    std::string text, oldtext, newtext;
    bool isstrength = false;
  };

  void onbutton_gotobreak(const UIObject& button) override;
  void _add(Line line);
  void _update();
  static void _fill(const UIObject& row, const Line& line);

  std::deque<Line> _listContent;
  bool _bFree = true;
  double _fShowTime = 0;
  std::optional<int> _breakPart;  // for the next time that it shows
  Timer _timer;
};

}  // namespace zq
