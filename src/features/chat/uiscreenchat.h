// On some maps the lines of one channel fly across the screen, and a small bar writes to it.
#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "chat/ChatInput.h"
#include "chat/ZQChatData.h"
#include "chat/uiscreenchatauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "ui/ListItemPool.h"

namespace zq {

// Final, and built on a base that takes the class itself as its template argument.
class uiscreenchat final : public uiscreenchatauto<uiscreenchat> {
 public:
  static constexpr double SHOW_DURATION = 10, RESET_HEIGHT_DURATION = 3;

  uiscreenchat();
  void onShow() override;
  void onDestroy() override;

  void addChatData(const ChatLine& line);
  void refresh();
  void onUpdate();

 private:
  void onInit() override;
  void onbutton_send(const UIObject&) override;
  // Deliberately empty: pressing this button does nothing here.
  void onbutton_sendvoice(const UIObject&) override {}
  // The sense is inverted: the toggle being on hides the group, off shows it.
  void ontoggle_aorb(const UIObject& toggle) override { _group_playchat->SetActive(!toggle->GetToggleOn()); }

  void addText(const ChatLine& line);
  void dropLinesOfOtherMap();
  void move(double now);
  void launch(const ZQChatData& line, double now);
  void onVoiceFinish(int channel, const std::string& path, const std::string& text);

  struct Flight {
    UIObject item;
    double start, width, y;
  };
  // A deque lets lines leave at the front without shifting those behind.
  std::deque<ChatLine> _showList;
  int _mapOfLines = 0;
  // The handler captures this object, and drops lines without asking whether the dialog is shown.
  EventListener _onMapChange{[this](const ZQEvent&) { dropLinesOfOtherMap(); }};
  // A new flight has to be appended at the back to keep this order.
  std::vector<Flight> _flights;  // the oldest first
  ListItemPool _items;
  double _lastAddHeight = 0;
  // Optional, so that having no time set differs from time 0.
  std::optional<double> _resetHeigthTime;
  Timer _timer;
  ChatInput _input;
};

}  // namespace zq
