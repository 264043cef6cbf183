/*
 * Offers the next step of a matched blind date, choosing between two groups by the state in
 * ZQActivityBlindDate. The state is tested in show and again in onShow, since the dialog may be
 * shown by another way or too late. If neither step applies, onShow gives a hint where it has one,
 * logs the state and hides the dialog again.
 */
#include "activity/uiblinddate.h"

#include "activity/ZQActivityBlindDate.h"
#include "activity/uimessageboxdate.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "task/uitaskarea.h"

namespace zq {
namespace {

ZQActivityBlindDate& date() { return ZQActivityBlindDate::Instance(); }

bool isMatchedStatus() { return date().nBlindDateStatus == EBlindDateStatus::EBlindDateStatus_Matched; }
bool offersToGo() { return date().isMeeting() && !date().isInArea(); }
// This needs the player inside the area and offersToGo needs the player outside, so at most one of
// the two holds.
bool offersToCompose() { return isMatchedStatus() && date().isInArea() && date().isPartnerInArea(); }

void logState(std::string_view what) {
  print(formatText("%s%d %d %d", what, date().isInArea(), date().isPartnerInArea(), date().nBlindDateStatus));
}

}  // namespace

void uiblinddate::show() {
  if (offersToGo() || offersToCompose()) return showOrRedraw();
  logState("uiblinddate status show exception : ");
  printStack();
}

void uiblinddate::onShow() {
  // The task area is refreshed on showing and again on hiding, so its entry follows both changes.
  uitaskarea::Instance().refreshBlindDate();
  const bool go = offersToGo(), compose = offersToCompose();
  const bool inviter = date().iInviter == ZQActivityBlindDate::Inviter;
  const bool invited = date().iInviter == ZQActivityBlindDate::Invited;
  _group_go->SetActive(go);
  _image_invitergo->SetActive(go && inviter);
  _image_invitedgo->SetActive(go && invited);
  _group_compose->SetActive(compose);
  _image_invitercompose->SetActive(compose && inviter);
  _image_invitedcompose->SetActive(compose && invited);
  const std::string partner = defuse(date().strPartnerName);
  if (go) return _text_go->SetPureText(gameText("uiblinddate_go", partner));
  if (compose) return _text_compose->SetPureText(gameText("uiblinddate_compose", partner));

  // Reached when neither step is on offer. A matched pair and a meeting each have their own
  // message, and other states are just logged.
  if (isMatchedStatus())
    uimessageboxdate::Instance().showComeFirst();
  else if (date().isMeeting())
    uimessageboxdate::Instance().showWait();
  logState("uiblinddate status exception : ");
  SetShow(false);
}

void uiblinddate::onHide() { uitaskarea::Instance().refreshBlindDate(); }

void uiblinddate::onbutton_go(const UIObject&) {
  date().bNeedContinuePathing = true;
  date().gotoTargetPos();
  SetShow(false);
}

void uiblinddate::onbutton_compose(const UIObject&) {
  // The status can change while the dialog is open, so it is tested again before the request. The
  // dialog closes either way.
  if (isMatchedStatus()) date().reqCompose();
  SetShow(false);
}

}  // namespace zq
