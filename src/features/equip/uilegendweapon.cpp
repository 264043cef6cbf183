/*
 * Runs the screen of the four pieces. Opening it only sends a request; refresh then draws the
 * panels and offers the first piece that is ready. A claim starts a timer and a request, and ends
 * in updateActiveUiById or onClaimRefused, both of which stop that timer and set the button anew.
 * While bFirstOpen is set, the panels show a showcase instead of the real states.
 */
#include "equip/uilegendweapon.h"

#include "actor/ZQActorHandler.h"
#include "core/ZQConstants.h"
#include "core/ZQGameString.h"
#include "equip/ZQCsvLegendweapon.h"
#include "equip/ZQCsvLegendweaponvalue.h"
#include "equip/ZQLegendWeapon.h"
#include "equip/legend.enums.h"
#include "equip/uilegendweaponget.h"
#include "equip/uilegendweaponpreview.h"
#include "host/Effects.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kShowcaseTime = 4, kCompletionTime = 3, kClaimTime = 2, kShowcaseFadeTime = 2;
constexpr const char* kActivationEffect = "fx_ui_uilegendweapon_04";
constexpr const char* kSteadyEffect = "fx_ui_uilegendweapon_04_1";

ZQLegendWeapon& legend() { return ZQLegendWeapon::Instance(); }

// A panel has a group for each state; gives the one that now shows.
UIObject showLook(const UIObject& panel, int state) {
  constexpr std::pair<int, const char*> kLooks[] = {{ELegendWeaponPartState::Active, "group_active"},
                                                    {ELegendWeaponPartState::NextActive, "group_nextactive"},
                                                    {ELegendWeaponPartState::UnActive, "group_unactive"}};
  // A state outside the table hides all three groups and leaves this empty.
  UIObject shown;
  for (const auto& [of, name] : kLooks) {
    const UIObject look = panel->FindChild(name);
    look->SetActive(of == state);
    if (of == state) shown = look;
  }
  return shown;
}

}  // namespace

void uilegendweapon::show() {
  if (!IsShow()) SetShow(true);
}

void uilegendweapon::onInit() {
  _image_name->RegListener(UIConstants::EVENT_PointerClick,
                           [](const UIEvent&) { uilegendweaponpreview::Instance().show(); });
}

void uilegendweapon::onShow() { legend().reqLegendWeaponInfo(); }

// The callbacks change controls of this screen, so none may stay pending once it is hidden.
void uilegendweapon::onHide() {
  _delayTimer.stop();
  _simulateReceiveTimer.stop();
  _simulateFirstTimer.stop();
}

UIObject uilegendweapon::panelOf(int id) const {
  // Ids count from 1: id 1 gives the first panel, while 0 and 5 give an empty object.
  const UIObject* panels[] = {&_group_condition1, &_group_condition2, &_group_condition3, &_group_condition4};
  return id >= 1 && id <= std::ssize(panels) ? *panels[id - 1] : UIObject();
}

void uilegendweapon::refresh() {
  if (!IsShow()) return;
  // A fade still pending from the showcase would switch off the effect on the fourth panel after
  // it was redrawn.
  _simulateFirstTimer.stop();
  _group_arrow->SetActive(false);
  int id = 0;
  // Panels are numbered here by the order of the rows, but updateActiveUiById uses one id for both
  // panel and row. The rows must therefore stand in the order of their iID, from 1.
  for (const auto* piece : ZQCsvLegendweaponManager::Instance().getDatas()) setUpPanel(++id, *piece, false);
  _uiactor_weapon->SetActorModel(legend().getLeagueWeaponModel());
  _image_name->SetUIImage(legend().getStrLeagueWeaponNameIcon());
  const bool complete = legend().getListActiveIdCount() == ZQConstants::LegendWeaponMaxPieceNum;
  _text_active->SetText(complete ? gameText("uilegendweapon_active") : "");
  _button_nothing->SetActive(false);
  legend().addListPieceDoneId();
  _setAwardShow();
}

void uilegendweapon::setUpPanel(int id, const ZQCsvLegendweapon& piece, bool justClaimed) {
  const UIObject panel = panelOf(id);
  if (!panel) return;
  if (const auto* weapon = legend().getProfessionCsv())
    panel->FindChild("image_skill")->SetUIImage(weapon->strWeaponNameIcon);
  // The showcase treats each piece as claimed, whatever its real state.
  const bool showcase = legend().bFirstOpen;
  const int state = showcase ? ELegendWeaponPartState::Active : legend().getPartStateById(piece.iID);
  const bool claimed = state == ELegendWeaponPartState::Active;
  // A claimed piece shows one of two effects: the activation when it was just claimed or in the
  // showcase, otherwise the steady one. An unclaimed piece shows neither.
  const bool activating = claimed && (showcase || justClaimed);

  const UIObject activation = panel->FindChild(kActivationEffect);
  activation->SetActive(activating);
  if (activating) activation->PlayAnimator("");
  panel->FindChild(kSteadyEffect)->SetActive(claimed && !activating);
  UIManager::Instance().quickSetItemByItemID(showLook(panel, state)->FindChild("group_item"), piece.iItem,
                                             {.countText = std::to_string(piece.iNum), .gray = !claimed});
  if (showcase) showContinueAfter(kShowcaseTime);
}

void uilegendweapon::showContinueAfter(double seconds) {
  _delayTimer.once(seconds, [this] { _button_nothing->SetActive(true); });
}

void uilegendweapon::showClaimButton(bool show) {
  _button_award->SetActive(show);
  _uiactor_award->SetActive(show);
}

void uilegendweapon::_setAwardShow() {
  // Only the front of the list is offered. Its id travels in the button's user data, where
  // onbutton_award reads it back.
  const auto& ready = legend().listPieceIsDone;
  const auto* piece =
      ready.empty() ? nullptr : ZQCsvLegendweaponManager::Instance().getDataByID(ready.front());
  showClaimButton(piece != nullptr);
  if (!piece) return;
  _uiactor_award->SetActorModel(piece->strAvatar);
  _button_award->SetUserDataNumber(piece->iID);
}

void uilegendweapon::onbutton_award(const UIObject& button) {
  const int id = numberOf(button);
  // The fourth piece also brings up the button that closes the screen, three seconds later.
  if (id == ELegendWeaponType::Four) showContinueAfter(kCompletionTime);
  // Hides the button after two seconds if no answer has come by then; an earlier answer stops the
  // timer.
  _simulateReceiveTimer.once(kClaimTime, [this] { showClaimButton(false); });
  legend().reqLegendWeaponActive(id);
}

void uilegendweapon::updateActiveUiById(int id) {
  if (!IsShow()) return;
  // Stopped before the next piece is offered, or the old timer would hide the new button.
  _simulateReceiveTimer.stop();
  showClaimButton(false);
  if (const auto* piece = ZQCsvLegendweaponManager::Instance().getDataByID(id)) setUpPanel(id, *piece, true);
  _setAwardShow();
}

void uilegendweapon::onClaimRefused() {
  if (!IsShow()) return;
  _simulateReceiveTimer.stop();
  // The button is set from the list again, as the timer may already have hidden it.
  _setAwardShow();
}

void uilegendweapon::hideAllFirstAnimator() {
  if (!IsShow()) return;
  // The panels are used unchecked, so LegendWeaponMaxPieceNum must not exceed the four that
  // panelOf knows.
  for (int id = 1; id <= ZQConstants::LegendWeaponMaxPieceNum; ++id) {
    panelOf(id)->FindChild(kActivationEffect)->SetActive(false);
    showLook(panelOf(id), ELegendWeaponPartState::UnActive);
  }
  _button_nothing->SetActive(false);
}

void uilegendweapon::onbutton_nothing(const UIObject&) {
  // Outside the showcase this button simply closes the screen.
  if (!legend().bFirstOpen) return UIManager::Instance().onDlgClose(*this);
  // The showcase ends when the server has noted that it was seen.
  _simulateFirstTimer.once(kShowcaseFadeTime,
                           [this] { _group_condition4->FindChild(kActivationEffect)->SetActive(false); });
  ZQActorHandler::Instance().reqSetFirstTimeFlag(ERoleSettings::eRoleSettings_LengedWeaponCartoon);
}

void uilegendweapon::showHelp() {
  if (!IsShow()) return;
  _group_arrow->SetActive(true);
  CS_PlaySound("audio/voice_xinshou_novice7.bundle");
}

void uilegendweapon::onbutton_yellow(const UIObject&) {
  // Hiding uilegendweaponget calls show() here, so this screen returns by itself.
  uilegendweaponget::Instance().show();
  SetShow(false);
}

}  // namespace zq
