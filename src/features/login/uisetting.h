// The settings dialog. Its choices act at once; the close button applies the volumes, sends and saves.
#pragma once

#include "login/uisettingauto.h"

namespace zq {

// Connects the widgets of the settings dialog to handlers that mostly pass a new value straight to
// ZQGameSetting and keep no copy here. The three quality buttons meet in chooseQuality(), which
// decides whether to ask first, and applyQuality(), which carries the choice out. refresh() and
// refreshQuality() are public so that other code can have the dialog redrawn after a value has
// changed, and both return at once while it is closed.
class uisetting final : public uisettingauto<uisetting> {
 public:
  void refresh();
  void refreshQuality();

 private:
  void onShow() override;
  void onbutton_close(const UIObject&) override;
  void onbutton_simple(const UIObject&) override;
  void onbutton_average(const UIObject&) override;
  void onbutton_excellent(const UIObject&) override;
  void onbutton_playercenter(const UIObject&) override {}
  void onbutton_contactservice(const UIObject&) override;
  void onbutton_codes(const UIObject&) override;
  void onbutton_forum(const UIObject&) override {}
  void onbutton_share(const UIObject&) override {}
  void onbutton_changerole(const UIObject&) override;
  void onbutton_changeaccount(const UIObject&) override;
  // Cancel and confirm belong to the service panel: they hide that panel only, and the dialog
  // stays open with its settings as they are.
  void onbutton_cancel(const UIObject&) override { showService(false); }
  void onbutton_confirm(const UIObject&) override { showService(false); }
  void onbutton_closeserviceinformation(const UIObject&) override { showService(false); }
  void onbutton_connect(const UIObject&) override;
  void ontoggle_volume(const UIObject&) override;
  void ontoggle_soundeffect(const UIObject&) override;
  void ontoggle_many(const UIObject&) override;
  void ontoggle_medium(const UIObject&) override;
  void ontoggle_less(const UIObject&) override;
  void ontoggle_npchide(const UIObject&) override;
  void ontoggle_bansamecamp(const UIObject&) override;
  void ontoggle_rejectteaminvitation(const UIObject&) override;
  void ontoggle_savetraffic(const UIObject&) override;
  void ontoggle_rejectguildinvitation(const UIObject&) override;
  void ontoggle_rejectstrangermessage(const UIObject&) override;
  void ontoggle_rejectfriendapply(const UIObject&) override;

  void refreshAccount();
  void chooseQuality(int level);
  void applyQuality(int level);
  void showService(bool show) { _group_serviceinformation->SetActive(show); }
};

}  // namespace zq
