/*
 * Draws one dialog in several modes and turns its buttons into requests to the shared
 * ZQActivityBlindDate. The mode is stored by showAs, after which onShow switches the groups and
 * drawTexts fills the one that applies. The date's state can change while the box is open, so the
 * handlers compare the current status and partner with what was drawn before they send a request.
 * Hiding resets the mode, but the remembered partner survives it.
 */
#include "activity/uimessageboxdate.h"

#include "activity/ZQActivityBlindDate.h"
#include "activity/uiblinddatematch.h"
#include "common/Text.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "task/uitaskarea.h"
#include "ui/ask.h"

namespace zq {
namespace {

using Action = EBlindDateAction;

ZQActivityBlindDate& date() { return ZQActivityBlindDate::Instance(); }

// Null for a failure without words of its own.
const char* inviteAgainKey() {
  if (date().nBlindDateAction == Action::EBlindDateAction_MatchFailed)
    return "uimessageboxdate_matchfailtimoutinviter";
  if (date().nBlindDateAction == Action::EBlindDateAction_Reject) return "uimessageboxdate_matchfailrejected";
  return nullptr;
}

// A timeout or a partner who stopped reads the same for both sides. A cancelled or failed match
// has words here just for the invited side, and other cases yield null.
const char* failTipKey() {
  const auto action = date().nBlindDateAction;
  if (action == Action::EBlindDateAction_TimeOut) return "uimessageboxdate_timeout";
  if (action == Action::EBlindDateAction_PartnerStopped) return "uimessageboxdate_partnerstop";
  if (date().iInviter != ZQActivityBlindDate::Invited) return nullptr;
  if (action == Action::EBlindDateAction_CancelMatching) return "uimessageboxdate_matchtimeoutorcanceled";
  if (action == Action::EBlindDateAction_MatchFailed) return "uimessageboxdate_matchtakenover";
  return nullptr;
}

}  // namespace

// The mode must be stored before the redraw, because onShow reads it to choose the groups.
void uimessageboxdate::showAs(ShowType type) {
  _nShowType = type;
  showOrRedraw();
}

void uimessageboxdate::onShow() {
  uitaskarea::Instance().refreshBlindDate();
  // Remembers whose name the player is looking at. reply and onbutton_giveup compare it with the
  // current partner before they act.
  _shownPartner = date().nPartnerID;
  const bool matching = date().nBlindDateStatus == EBlindDateStatus::EBlindDateStatus_Matching;
  const bool invited = date().nBlindDateStatus == EBlindDateStatus::EBlindDateStatus_ReceiveInvitation;
  // Status mode covers two situations, and the date's own status decides between them. If it is
  // neither matching nor a received invitation, both groups stay off.
  _group_match->SetActive(_nShowType == ShowType::Status && matching);
  _group_invitation->SetActive(_nShowType == ShowType::Status && invited);
  _group_other->SetActive(!matching);
  _group_inviteagain->SetActive(_nShowType == ShowType::InviteAgain);
  _group_failtip->SetActive(_nShowType == ShowType::FailTip);
  _group_wait->SetActive(_nShowType == ShowType::Wait);
  _group_comefirst->SetActive(_nShowType == ShowType::ComeFirst);
  _group_contact->SetActive(_nShowType == ShowType::Wait || _nShowType == ShowType::ComeFirst);
  _group_leave->SetActive(false);
  // Must come after the groups are switched, since drawTexts asks two of them whether they are
  // active.
  drawTexts();
}

void uimessageboxdate::drawTexts() {
  const std::string partner = defuse(date().strPartnerName);
  if (_group_match->IsActive()) {
    // A positive partner id means that one person was invited; otherwise the search is open to
    // anybody. The cancel button's label follows the same distinction.
    const bool chosen = date().nPartnerID > 0;
    _text_match->SetPureText(
        gameText(chosen ? "uimessageboxdate_invitesomebody" : "uimessageboxdate_matching"));
    _button_cancelmatch->FindChild("text_cancel")
        ->SetPureText(
            gameText(chosen ? "uimessageboxdate_cancelinviting" : "uimessageboxdate_cancelmatching"));
  } else if (_group_invitation->IsActive()) {
    _text_invitation->SetPureText(gameText("uimessageboxdate_invitation", partner));
  } else if (_nShowType == ShowType::InviteAgain) {
    if (const char* key = inviteAgainKey()) _text_inviteagain->SetPureText(gameText(key));
  } else if (_nShowType == ShowType::FailTip) {
    // The action is optional: without a recorded one the tip's text is hidden altogether.
    _text_faitip->SetActive(date().nBlindDateAction.has_value());
    if (const char* key = failTipKey()) _text_faitip->SetPureText(gameText(key));
  } else if (_nShowType == ShowType::ComeFirst) {
    _text_comefirst->SetPureText(gameText("uimessageboxdate_comefirst", partner));
  }
}

void uimessageboxdate::onHide() {
  // Forgetting the mode also makes a later confirmation in onbutton_giveup see that the box has
  // moved on.
  _nShowType = ShowType::None;
  uitaskarea::Instance().refreshBlindDate();
}

void uimessageboxdate::onbutton_cancelmatch(const UIObject&) {
  date().reqCancelMatch();
  SetShow(false);
}

// Answers the invitation on screen. If it has lapsed, the box just closes. If partner 7 was drawn
// and the current one is 9, nothing is sent: show() redraws and remembers 9, so the next press
// answers 9.
void uimessageboxdate::reply(bool accept) {
  if (date().nBlindDateStatus != EBlindDateStatus::EBlindDateStatus_ReceiveInvitation) return SetShow(false);
  // Somebody else has invited since: the player is shown who.
  if (date().nPartnerID != _shownPartner) return show();
  date().reqReply(accept);
  SetShow(false);
}

void uimessageboxdate::onbutton_inviteagain(const UIObject&) {
  SetShow(false);
  uiblinddatematch::Instance().showOrRedraw();
}

void uimessageboxdate::onbutton_giveup(const UIObject&) {
  // Partner and mode are copied now because both may differ by the time the player confirms. The
  // stop request goes out only if a date is still on with that same partner.
  ask(gameText("uimessageboxdate_giveup"), [this, partner = _shownPartner, type = _nShowType] {
    const bool over = date().nBlindDateStatus == EBlindDateStatus::EBlindDateStatus_None;
    // The box tells why by now, unless a lost connection has ended the date without a word.
    if (over && _nShowType == type) return SetShow(false);
    if (over || date().nPartnerID != partner) return;
    date().reqStop();
    SetShow(false);
  });
}

void uimessageboxdate::onbutton_closecomefirst(const UIObject&) {
  // The box has no other way out once the date is over.
  if (!date().isMeeting()) return SetShow(false);
  // The result is optional: when empty, the box stays open and the player can press again. When
  // true, the position is requested before closing.
  const auto elsewhere = date().isAreaElsewhere("uimessageboxdate.onbutton_closecomefirst");
  if (!elsewhere) return;
  if (*elsewhere) date().reqSeekPos();
  SetShow(false);
}

void uimessageboxdate::onbutton_contact(const UIObject&) {
  SetShow(false);
  // This still works after the box is hidden, since onHide leaves _shownPartner alone.
  date().showPartnerChat(_shownPartner);
}

}  // namespace zq
