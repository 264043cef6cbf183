/*
 * Moves values between the settings dialog and ZQGameSetting, in both directions. onShow() and
 * refresh() draw the stored values, the toggle handlers write theirs back as they change, and the
 * sliders are read when the close button is pressed. The quality buttons take a longer way,
 * through chooseQuality() and perhaps a question, to applyQuality(). The buttons for account, role
 * and gift code hand over to ZQLogin, the host or another dialog.
 */
#include "login/uisetting.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "host/Platform.h"
#include "login/ZQGameSetting.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "login/uigiftcode.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {
ZQGameSetting& setting() { return ZQGameSetting::Instance(); }
// Decides both what the account group shows and how a change of account is done, so the two agree.
bool hasStoreAccount() { return CS_GetPlatformId() == EPlatformType::EPlatformType_Velmara; }
}  // namespace

void uisetting::onShow() {
  setting().reqGameSetting();
  showService(false);
  // Only here: they are read on closing, and a redraw would take them back.
  _slider_volume->SetSliderValue(setting().fMusicVolume);
  _slider_soundeffect->SetSliderValue(setting().fSoundEffectVolume);
  refresh();
}

void uisetting::refresh() {
  // Does nothing while the dialog is closed, as the next onShow() draws it all again. onShow()
  // draws through here too, so IsShow() has to be true by the time it runs.
  if (!IsShow()) return;
  const ZQGameSetting& now = setting();
  const ZQConfig& config = ZQConfig::Instance();
  ZQActorMain& role = ZQActorMain::Instance();
  _button_codes->SetActive(!ZQGameClient::Instance().getPaidHidden());
  _text_name->SetPureText(role.getName());
  _image_head->SetUIImage(ZQCommon::getPlayerHeadIcon(role.getProfession(), role.getSex()));
  _text_servername->SetPureText(ZQLogin::Instance().strServerName);

  _toggle_volume->SetToggleOn(now.bOnMusic);
  _toggle_soundeffect->SetToggleOn(now.bOnSoundEffect);

  const int count = now.nMaxVisibleActors;
  // At most one of the three lights up as long as the configured counts differ. With counts of 50,
  // 30 and 10 and a setting of 30, only medium is on; a setting of 25 matches none and leaves all
  // three off.
  _toggle_many->SetToggleOn(count == config.nActorNumMost);
  _toggle_medium->SetToggleOn(count == config.nActorNumMedium);
  _toggle_less->SetToggleOn(count == config.nActorNumFewest);

  _toggle_rejectteaminvitation->SetToggleOn(now.bRefuseTeamApply);
  _toggle_savetraffic->SetToggleOn(now.bShieldAll);
  _toggle_npchide->SetToggleOn(now.bShieldActNpc);
  _toggle_rejectguildinvitation->SetToggleOn(now.bRefuseGuildApply);
  _toggle_rejectstrangermessage->SetToggleOn(now.bRefuseStrangerMsg);
  _toggle_rejectfriendapply->SetToggleOn(now.bRefuseFriendApply);
  _toggle_bansamecamp->SetToggleOn(now.bShieldFaction);
  refreshAccount();
  refreshQuality();
}

void uisetting::refreshAccount() {
  _group_connectaccount->SetActive(hasStoreAccount());
  // Without a store account the whole group is hidden, so what stands inside it needn't be brought
  // up to date.
  if (!hasStoreAccount()) return;
  const int kind = ZQLogin::Instance().iSdkAccountType;
  const bool guest = kind == ER4SdkAccountType::Guest;
  _group_unconnected->SetActive(guest);
  _group_connected->SetActive(!guest);
  // A guest has no account name or service to show, and the group that would hold them has just
  // been hidden.
  if (guest) return;
  _text_account->SetPureText(CS_GetSdkUserName());
  _image_facebook->SetActive(kind == ER4SdkAccountType::Facebook);
  _image_google->SetActive(kind == ER4SdkAccountType::Google);
}

void uisetting::refreshQuality() {
  if (!IsShow()) return;
  // Each level has two groups, one for the chosen look and one for the other. They are switched as
  // a pair from the same test, so a level never shows both or neither.
  const auto mark = [](const UIObject& chosen, const UIObject& unchosen, int level) {
    const bool inForce = setting().nRenderQuality == level;
    chosen->SetActive(inForce);
    unchosen->SetActive(!inForce);
  };
  mark(_group_simplechosen, _group_simpleunchosen, ZQGameSetting::Quality_Simple);
  mark(_group_averagechosen, _group_averageunchosen, ZQGameSetting::Quality_Medium);
  mark(_group_excellentchosen, _group_excellentunchosen, ZQGameSetting::Quality_Excellent);
}

void uisetting::onbutton_simple(const UIObject&) { chooseQuality(ZQGameSetting::Quality_Simple); }
void uisetting::onbutton_average(const UIObject&) { chooseQuality(ZQGameSetting::Quality_Medium); }
void uisetting::onbutton_excellent(const UIObject&) { chooseQuality(ZQGameSetting::Quality_Excellent); }

// A better quality may be more than the phone can do, so the player is asked.
void uisetting::chooseQuality(int level) {
  if (level == setting().nRenderQuality) return;
  // Going down needs no question. With level 2 in force, level 1 is applied at once while level 3
  // goes on to the message box. The lowest choice has its own test, so it is never asked about,
  // whatever its number is.
  if (level == ZQGameSetting::Quality_Simple || level < setting().nRenderQuality) return applyQuality(level);
  uimessagebox::Instance().show(gameText("SystemSetting_ManuExcellentQuality"), [this, level](int answer) {
    // With any other answer nothing has changed yet: the old level is in force and the marks still
    // show it, so there is nothing to undo.
    if (answer != UIConstants::Answer_OK) return;
    applyQuality(level);
    ZQUserConfig::Instance().setRenderQuality(level);
  });
}

void uisetting::applyQuality(int level) {
  // Has to come before refreshQuality(), which reads the level back from the settings to place the
  // marks.
  setting().setRenderQuality(level);
  refreshQuality();
  ZQUserConfig::Instance().setManuRenderQuality(level);
}

void uisetting::onbutton_contactservice(const UIObject&) {
  // The same button opens and closes the service panel, going by what is on screen now and not by
  // a flag of its own.
  showService(!_group_serviceinformation->IsActive());
}
void uisetting::onbutton_codes(const UIObject&) { uigiftcode::Instance().SetShow(true); }
void uisetting::onbutton_changerole(const UIObject&) { ZQLogin::Instance().quitToRoleChose(); }

// Where the store has the account, its logout event leads on to the login screen.
void uisetting::onbutton_changeaccount(const UIObject&) {
  hasStoreAccount() ? CS_Logout() : ZQLogin::Instance().quitToLogin();
}

void uisetting::onbutton_connect(const UIObject&) {
  // Taken back before the bind command goes out, so a true left from earlier isn't still standing
  // when the new binding starts.
  ZQActorMain::Instance().bGotPlataccid = false;
  ZQGameManager::Instance().doSdkCommand(ESdkCommand::SetUserBind);
}

void uisetting::onbutton_close(const UIObject&) {
  setting().setOnMusic(_toggle_volume->GetToggleOn());
  // The sliders have no handler in this class, so moving one changes nothing until its position is
  // read here. Closing in a way that skips this handler loses the new volumes.
  setting().setMusicVolume(_slider_volume->GetSliderValue());
  setting().setOnSoundEffect(_toggle_soundeffect->GetToggleOn());
  setting().setSoundEffectVolume(_slider_soundeffect->GetSliderValue());
  // Must follow the four setters above, or the save would miss the values that they have just
  // brought in.
  setting().saveGameSetting();
  UIManager::Instance().onDlgClose(*this);
}

void uisetting::ontoggle_volume(const UIObject& toggle) { setting().setOnMusic(toggle->GetToggleOn()); }
void uisetting::ontoggle_soundeffect(const UIObject& toggle) {
  setting().setOnSoundEffect(toggle->GetToggleOn());
}
void uisetting::ontoggle_many(const UIObject& toggle) {
  // Many, medium and less share one setting, so only the one that is on may write it. Without the
  // test, a toggle going off would put its own count over the one that the player has just chosen.
  if (toggle->GetToggleOn()) setting().setMaxVisibleActors(ZQConfig::Instance().nActorNumMost);
}
void uisetting::ontoggle_medium(const UIObject& toggle) {
  if (toggle->GetToggleOn()) setting().setMaxVisibleActors(ZQConfig::Instance().nActorNumMedium);
}
void uisetting::ontoggle_less(const UIObject& toggle) {
  if (toggle->GetToggleOn()) setting().setMaxVisibleActors(ZQConfig::Instance().nActorNumFewest);
}
void uisetting::ontoggle_npchide(const UIObject& toggle) { setting().setShieldActNpc(toggle->GetToggleOn()); }
void uisetting::ontoggle_bansamecamp(const UIObject& toggle) {
  setting().setShieldFaction(toggle->GetToggleOn());
}
void uisetting::ontoggle_rejectteaminvitation(const UIObject& toggle) {
  setting().setRefuseTeamApply(toggle->GetToggleOn());
}
void uisetting::ontoggle_savetraffic(const UIObject& toggle) {
  setting().setShieldAll(toggle->GetToggleOn());
}
void uisetting::ontoggle_rejectguildinvitation(const UIObject& toggle) {
  setting().setRefuseGuildApply(toggle->GetToggleOn());
}
void uisetting::ontoggle_rejectstrangermessage(const UIObject& toggle) {
  setting().setRefuseStrangerMsg(toggle->GetToggleOn());
}
void uisetting::ontoggle_rejectfriendapply(const UIObject& toggle) {
  setting().setRefuseFriendApply(toggle->GetToggleOn());
}

}  // namespace zq
