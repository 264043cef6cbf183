// The lines that tell the player what happened: they rise from the bottom, push older ones up, rest and fade.
// It is loaded at start-up and always on the screen.
#pragma once

#include <array>
#include <deque>
#include <optional>
#include <string>

#include "common/Timer.h"
#include "ui/uinotificationauto.h"

namespace zq {

class uinotification final : public uinotificationauto<uinotification> {
 public:
  // With an item's table id, the line carries its icon.
  void addText(const std::string& text, std::optional<int> itemId = std::nullopt);

  bool IsPersist() const override { return true; }
  void onDestroy() override { _updateNotiTimer.stop(); }

 private:
  struct Entry {
    std::string text;
    std::optional<int> itemid;
  };
  struct Line {
    UIObject item;
    bool active = false;
    double y = 0, alpha = 0;
    double stay = 0;  // seconds of rest left
  };
  void onInit() override;
  void update();
  void showLine(const Entry& entry);

  std::deque<Entry> _listWillShowText;
  std::array<Line, 4> _listNotiUI;  // the newest first
  bool _bFree = false;              // a new line may enter
  Timer _updateNotiTimer;
};

}  // namespace zq
