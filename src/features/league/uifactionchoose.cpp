/*
 * Lets the player join a faction of choice or leave the choice to the system. Both ways meet in
 * confirm(), whose message box answers to onConfirmCallback(), and only an OK there sends the
 * request and closes the window.
 */
#include "league/uifactionchoose.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "league/ZQFaction.h"
#include "network/protocol.enums.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {

void uifactionchoose::onInit() {
  // Clicks are listened to, not changes of the toggle, so a second tap on a toggle that is already
  // on still reaches pick().
  _toggle_faction2->RegListener(UIConstants::EVENT_PointerClick,
                                [this](const UIEvent&) { onfaction2click(); });
  _toggle_faction3->RegListener(UIConstants::EVENT_PointerClick,
                                [this](const UIEvent&) { onfaction3click(); });
}

void uifactionchoose::show(std::optional<int> faction) {
  _nChosenFactionID = faction;
  showOrRedraw();
}

void uifactionchoose::refresh() {
  if (!IsShow()) return;
  _toggle_faction2->SetToggleOn(_nChosenFactionID == EFactionID::EFaction_PlayerA);
  _toggle_faction3->SetToggleOn(_nChosenFactionID == EFactionID::EFaction_PlayerB);
}

void uifactionchoose::onfaction2click() { pick(EFactionID::EFaction_PlayerA); }

void uifactionchoose::onfaction3click() { pick(EFactionID::EFaction_PlayerB); }

void uifactionchoose::pick(int faction) {
  // Compared before it is stored, or the first tap would already ask. A faction given to show()
  // counts as the first tap.
  if (_nChosenFactionID == faction) onbutton_choose(_button_choose);
  _nChosenFactionID = faction;
}

void uifactionchoose::onbutton_choose(const UIObject&) {
  const int faction = _nChosenFactionID.value_or(EFactionID::EFaction_PlayerNone);
  if (faction == EFactionID::EFaction_PlayerA || faction == EFactionID::EFaction_PlayerB)
    confirm(gameText("uifactionchoose_confirm", ZQCommon::getFactionText(faction)), faction);
}

void uifactionchoose::onbutton_random(const UIObject&) {
  confirm(gameText("uifactionchoose_random"), EFactionID::EFaction_SysBalanceSelect);
}

void uifactionchoose::confirm(const std::string& question, int faction) {
  // The faction travels with the question, so the answer doesn't depend on _nChosenFactionID,
  // which onHide() clears.
  uimessagebox::Instance().show(question,
                                [faction](int answer) { Instance().onConfirmCallback(answer, faction); });
}

void uifactionchoose::onConfirmCallback(int answer, int faction) {
  if (answer != UIConstants::Answer_OK) return;
  ZQFaction::Instance().reqJoinFaction(faction);
  SetShow(false);
}

}  // namespace zq
