// Another player's pet, to be looked at.
#pragma once

#include <optional>

#include "pet/ZQPetData.h"
#include "pet/uipetwatchingauto.h"
#include "protocol/other_define_fwd.h"

namespace zq {

// Everything shown comes from the one pet held here. The skill buttons differ just in the socket
// number they pass on, which counts from 1.
class uipetwatching final : public uipetwatchingauto<uipetwatching> {
 public:
  // A pet of a kind that the table lacks isn't shown.
  void show(const ClientPetData& record);
  // Does nothing while the window is hidden or before a pet has been stored.
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_petskill1(const UIObject&) override { _showTip(1); }
  void onbutton_petskill2(const UIObject&) override { _showTip(2); }
  void onbutton_petskill3(const UIObject&) override { _showTip(3); }
  void onbutton_petskill4(const UIObject&) override { _showTip(4); }
  void onbutton_petskill5(const UIObject&) override { _showTip(5); }
  void onbutton_petskill6(const UIObject&) override { _showTip(6); }
  void onbutton_petskill7(const UIObject&) override { _showTip(7); }
  void onbutton_petskill8(const UIObject&) override { _showTip(8); }
  void _showTip(int socket);

  // Empty until the first show with a known kind. Closing doesn't clear it; the next such show
  // replaces it.
  std::optional<ZQPetData> _petData;
};

}  // namespace zq
