// The servers by area, with the player's last ones and the recommended ones on the first tab.
#pragma once

#include "login/uiserverlistauto.h"

namespace zq {

class uiserverlist final : public uiserverlistauto<uiserverlist> {
 public:
  void refresh();

 private:
  void onShow() override { refresh(); }
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void showTab(int tab);
  void chooseServer(const std::string& name);
  void fillServers(const UIObject& list, const std::vector<std::string>& names);
  void fillServer(const UIObject& row, const struct ServerData& server);
};

}  // namespace zq
