// The one box of the blind date, with a group of controls for each thing that it has to say.
#pragma once

#include "activity/uimessageboxdateauto.h"

namespace zq {

class uimessageboxdate final : public uimessageboxdateauto<uimessageboxdate> {
 public:
  // The match that is waited for, or the invitation that waits.
  void show() { showAs(ShowType::Status); }
  void showInviteAgain() { showAs(ShowType::InviteAgain); }
  void showFailTip() { showAs(ShowType::FailTip); }
  void showWait() { showAs(ShowType::Wait); }
  void showComeFirst() { showAs(ShowType::ComeFirst); }

  bool IsNeeded() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  enum class ShowType { None, Status, InviteAgain, FailTip, Wait, ComeFirst };

  void onbutton_cancelmatch(const UIObject&) override;
  void onbutton_agree(const UIObject&) override { reply(true); }
  void onbutton_refuse(const UIObject&) override { reply(false); }
  void onbutton_inviteagain(const UIObject&) override;
  void onbutton_giveup(const UIObject&) override;
  void onbutton_quit(const UIObject& button) override { onbutton_giveup(button); }
  void onbutton_closecomefirst(const UIObject&) override;
  void onbutton_contact(const UIObject&) override;
  void onbutton_closematch(const UIObject&) override { SetShow(false); }
  void onbutton_closeinvite(const UIObject&) override { SetShow(false); }
  void onbutton_no(const UIObject&) override { SetShow(false); }
  void onbutton_closefailtip(const UIObject&) override { SetShow(false); }
  void onbutton_closewait(const UIObject&) override { SetShow(false); }

  void showAs(ShowType type);
  void drawTexts();
  void reply(bool accept);

  ShowType _nShowType = ShowType::None;
  std::int64_t _shownPartner = 0;
};

}  // namespace zq
