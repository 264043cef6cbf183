// The player's last inputs, to send one again.
#pragma once

#include <functional>
#include <vector>

#include "chat/ChatLink.h"
#include "chat/uichathistoricalinputauto.h"

namespace zq {

class uichathistoricalinput final : public uichathistoricalinputauto<uichathistoricalinput> {
 public:
  using Setter = std::function<void(const std::string& content, const std::vector<ChatLink>& links)>;
  // Replaces the setter of an earlier call, and redraws the list if it is already open.
  void show(Setter setter);
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onButton(const std::string& content, const std::vector<ChatLink>& links);

  // May be empty; a click then just closes the list.
  Setter _funcCallback;
};

}  // namespace zq
