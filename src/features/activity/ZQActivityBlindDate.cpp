/*
 * Keeps the client's copy of a date and turns it into dialogs, ground markers and walking. A
 * status notice overwrites that copy, and its status then decides what opens, closes or is drawn.
 * Between notices update() compares who stands in the area with what it saw the call before, and
 * acts on arrivals only. onMapChangeFinish() resumes an interrupted walk and draws the markers for
 * the new map. The requests send a message and leave the status alone, so nothing here moves on
 * until the server's next notice.
 */
#include "activity/ZQActivityBlindDate.h"

#include "activity/ZQCsvBlinddatecfg.h"
#include "activity/ZQCsvBlinddateeffect.h"
#include "activity/ZQCsvBlinddatemap.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/uiblinddate.h"
#include "activity/uimessageboxdate.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGlobals.h"
#include "csvtable/Columns.h"
#include "host/Effects.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "relation/ZQFriend.h"
#include "relation/uifriends.h"
#include "task/uitaskarea.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using Status = EBlindDateStatus;
using Action = EBlindDateAction;

constexpr double kReminderSeconds = 60;

uimessageboxdate& box() { return uimessageboxdate::Instance(); }
uiblinddate& dateScreen() { return uiblinddate::Instance(); }
int currentMap() { return ZQSceneManager::Instance().iCurMapID; }

void close(uibase& dialog) {
  if (dialog.IsShow()) dialog.SetShow(false);
}

}  // namespace

// Only the ToldDate part is replaced. The effect ids lie outside it, so they survive the
// assignment and stopEffects() can still stop what is on the ground.
void ZQActivityBlindDate::reset() {
  static_cast<ToldDate&>(*this) = {};
  stopEffects();
}

// The fields are all taken over before the switch, since isInArea(), onDateEnded() and the effects
// read the new area, partner and role.
void ZQActivityBlindDate::onBlindDateStatusNtfG2C(const BlindDateStatusNtfG2C& msg) {
  // onDateEnded() needs the status that this notice replaces.
  const int oldStatus = std::exchange(nBlindDateStatus, msg.status());
  // An action that wasn't sent stays apart from one whose value is 0.
  nBlindDateAction = msg.has_action() ? std::optional(msg.action()) : std::nullopt;
  nPartnerID = msg.partnerid().value();
  strPartnerName = msg.partnername();
  iAreaID = msg.areaid();
  iInviter = msg.isinviter();
  // Only a Matched notice can name a line. After any other notice, or a Matched one without a
  // server id, every line will do.
  iLineID = -1;

  if (nBlindDateAction == Action::EBlindDateAction_MapInvalid) notify("blinddate_invitedcannotmatchincurmap");
  switch (nBlindDateStatus) {
    case Status::EBlindDateStatus_None:
      if (nBlindDateAction) onDateEnded(*nBlindDateAction, oldStatus);
      close(dateScreen());
      break;
    case Status::EBlindDateStatus_Matched:
      // Starts the wait that remind() measures.
      _fStartMatchTime = playTime();
      if (msg.has_serverid()) iLineID = msg.serverid();
      close(box());
      // For who stands there already, the next frame opens what fits.
      _bInArea = _bPartnerInArea = false;
      if (!isInArea()) dateScreen().show();
      break;
    case Status::EBlindDateStatus_SetCompose:
      notify("blinddate_compose");
      break;
    case Status::EBlindDateStatus_Compose:
      close(box());
      break;
  }
  uitaskarea::Instance().refreshBlindDate();
  // Called for every status, because it removes the old markers before it decides whether to draw
  // new ones. That is how they vanish once the status leaves Matched.
  _tryPlayPathEffect();
}

// Picks the closing dialog by the player's part in the date. An iInviter of 0 matches neither
// role, so MatchFailed and Reject then just close the box.
void ZQActivityBlindDate::onDateEnded(int action, int oldStatus) {
  close(box());
  switch (action) {
    case Action::EBlindDateAction_CancelMatching:
      // Only a player who was still looking at an invitation is told that it was withdrawn.
      if (oldStatus == Status::EBlindDateStatus_ReceiveInvitation) box().showFailTip();
      break;
    case Action::EBlindDateAction_MatchFailed:
      if (iInviter == Inviter) box().showInviteAgain();
      if (iInviter == Invited) box().showFailTip();
      break;
    case Action::EBlindDateAction_Reject:
      if (iInviter == Inviter) box().showInviteAgain();
      break;
    case Action::EBlindDateAction_TimeOut:
    case Action::EBlindDateAction_PartnerStopped:
      box().showFailTip();
      break;
    case Action::EBlindDateAction_End:
      // The question outlives this call, and a later notice may overwrite nPartnerID before the
      // player answers, so the id is copied into the callback.
      if (nPartnerID > 0 && !ZQFriend::Instance().isFriend(nPartnerID))
        ask(gameText("blinddate_addfriend", defuse(strPartnerName)),
            [partner = nPartnerID] { onCallbackAddFriend(partner); });
      break;
  }
}

void ZQActivityBlindDate::onCallbackAddFriend(std::int64_t partner) {
  ZQFriend::Instance().reqAddFriend(partner);
}

// ---- the area

const ZQCsvBlinddatemap* ZQActivityBlindDate::area() const {
  return ZQCsvBlinddatemapManager::Instance().getDataByAreaid(iAreaID);
}

// While Matched, this holds only on the area's own map, so the player stays free to travel there.
// Compose holds on any map, and the other statuses give false.
bool ZQActivityBlindDate::isMatched() const {
  if (nBlindDateStatus != Status::EBlindDateStatus_Matched)
    return nBlindDateStatus == Status::EBlindDateStatus_Compose;
  return area() && area()->iMapid == currentMap();
}

bool ZQActivityBlindDate::isMeeting() const {
  return nBlindDateStatus == Status::EBlindDateStatus_Matched ||
         nBlindDateStatus == Status::EBlindDateStatus_SetCompose;
}

bool ZQActivityBlindDate::standsInArea(const ZQActor* actor) {
  // No area is assigned, which is no error and isn't logged.
  if (iAreaID <= 0) return false;
  const ZQCsvBlinddatemap* row = area();
  // update() comes here twice per call, so a missing row is logged once per area. For area 7 the
  // first call turns _loggedArea from 0 to 7 and prints; the next finds 7 and stays silent.
  if (!row && std::exchange(_loggedArea, iAreaID) != iAreaID)
    printError("ZQActivityBlindDate: status %d names the area %d, which has no row", nBlindDateStatus,
               iAreaID);
  // The map is compared first, since the same coordinates exist on other maps. A partner whose
  // actor isn't found counts as absent.
  return row && actor && row->iMapid == currentMap() &&
         ZQGlobals::isIntersectPointRectangle(actor->getPos().fX, actor->getPos().fY, row->fAreaStartPosX,
                                              row->fAreaStartPosY, row->fAreaEndPosX, row->fAreaEndPosY);
}

bool ZQActivityBlindDate::isInArea() { return standsInArea(&ZQActorMain::Instance()); }

bool ZQActivityBlindDate::isPartnerInArea() { return standsInArea(findActor(nPartnerID)); }

void ZQActivityBlindDate::update() {
  // The end of a map change closes every dialog, and the login screen still holds the last role's date.
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // Returns before the two flags are touched, so an arrival during loading is noticed once the
  // scene is ready.
  if (!isMeeting() || !scene.bLoadFinished || scene.getSceneState() != ZQSceneManager::ESceneState::Game)
    return;
  const bool in = isInArea(), partnerIn = isPartnerInArea();
  // True only in the call in which someone steps in, which keeps a dialog from being opened again
  // on every call.
  const bool arrived = in && !_bInArea, partnerArrived = partnerIn && !_bPartnerInArea;
  // Stored before the returns below; otherwise the same arrival would be seen again.
  _bInArea = in;
  _bPartnerInArea = partnerIn;
  if (!in) return remind();

  const bool matched = nBlindDateStatus == Status::EBlindDateStatus_Matched;
  if (matched && partnerIn) {
    // Whoever comes second triggers this. If the player already waits and the partner steps in,
    // partnerArrived alone opens the date screen and closes the box.
    if (!arrived && !partnerArrived) return;
    dateScreen().show();
    close(box());
  } else if (arrived) {
    // Matched gets here only without the partner. SetCompose gets here on the player's arrival,
    // whether or not the partner is there.
    close(dateScreen());
    if (matched)
      box().showComeFirst();
    else
      box().showWait();
  }
}

// Opens the date screen again while the player stays on another map. For a match at 100 nothing
// happens up to 160; the first call after that shows it and counts anew from then.
void ZQActivityBlindDate::remind() {
  const double now = playTime();
  if (_fStartMatchTime <= 0 || now - _fStartMatchTime <= kReminderSeconds) return;
  // The clock isn't restarted here, so a player who leaves the area's map after the minute is up
  // is reminded at once.
  if (!area() || area()->iMapid == currentMap()) return;
  dateScreen().show();
  _fStartMatchTime = now;
}

std::optional<bool> ZQActivityBlindDate::isAreaElsewhere(const char* asker) const {
  if (const ZQCsvBlinddatemap* row = area())
    return row->iMapid != currentMap() || (iLineID >= 0 && iLineID != ZQSceneManager::Instance().iLineID);
  printError("%s: status %d names the area %d, which has no row", asker, nBlindDateStatus, iAreaID);
  return std::nullopt;
}

void ZQActivityBlindDate::gotoTargetPos() {
  const auto elsewhere = isAreaElsewhere("uiblinddate.onbutton_go");
  if (!elsewhere) return;
  // From another map or line the server is asked instead of walking. onMapChangeFinish() takes up
  // the walk if bNeedContinuePathing is set by then.
  if (*elsewhere) return reqSeekPos();
  // The row exists, as isAreaElsewhere() gave an answer. The goal is the middle of the rectangle:
  // corners at x 10 and 30 lead to 20.
  const ZQCsvBlinddatemap& row = *area();
  ZQActorMain::Instance().findPathToMap(row.iMapid, (row.fAreaStartPosX + row.fAreaEndPosX) / 2,
                                        (row.fAreaStartPosY + row.fAreaEndPosY) / 2);
}

void ZQActivityBlindDate::onMapChangeFinish() {
  // A walk that needed no change of map leaves the flag set, beyond the date's end.
  if (std::exchange(bNeedContinuePathing, false) && isMeeting()) gotoTargetPos();
  _tryPlayPathEffect();
}

void ZQActivityBlindDate::stopEffects() {
  // The exchange empties the list before the loop, so each effect is stopped once and a second
  // call does nothing.
  for (const int effect : std::exchange(_listEffectInstanceID, {})) CS_StopEffect(effect);
}

void ZQActivityBlindDate::_tryPlayPathEffect() {
  stopEffects();
  if (nBlindDateStatus != Status::EBlindDateStatus_Matched || iAreaID <= 0) return;
  if (area() && area()->iMapid != currentMap()) return;
  // The role is part of the key, so the inviter and the invited can have different markers.
  const auto* row = ZQCsvBlinddateeffectManager::Instance().getDataByAreaid_Type(iAreaID, iInviter);
  if (!row) return;
  // Positions count from 1, up to and including the size.
  for (int n = 1; n <= std::ssize(row->listFPosX); ++n) {
    const double x = entryOf(row->listFPosX, n), y = entryOf(row->listFPosY, n);
    // A point is skipped only when neither coordinate is above 0; (0, 5) is still drawn.
    if (x <= 0 && y <= 0) continue;
    const int effect = CS_PlayEffectOnGround(row->iEffectid, x, y, 1);
    // The table holds degrees, measured from the x axis: 180 becomes pi and turns (1, 0) into (-1,
    // 0).
    const ZQVector2 facing = ZQVector2{1, 0}.rotate(entryOf(row->listFDirection, n) * std::numbers::pi / 180);
    CS_SetEffectDir(effect, facing.fX, facing.fY);
    _listEffectInstanceID.push_back(effect);
  }
}

// ---- requests

bool ZQActivityBlindDate::canMatchOnThisMap() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  // A map without a row forbids nothing.
  return !map || map->bCanDateMatch;
}

int ZQActivityBlindDate::getActivityLv() {
  // Only the first configuration row counts. Without it, or without its activity, the level is 0.
  const auto& config = ZQCsvBlinddatecfgManager::Instance().getDatas();
  const auto* activity =
      config.empty() ? nullptr
                     : ZQCsvDayactivityManager::Instance().getDataByActivityID(config[0]->iActivityID);
  return activity ? activity->iActivityLv : 0;
}

void ZQActivityBlindDate::reqInvite(std::optional<std::int64_t> target) {
  BlindDateInviteReqC2G req;
  if (target) req.set_targetid(Int64(*target));
  send(req);
}

void ZQActivityBlindDate::reqReply(bool accept) {
  if (nPartnerID == 0) printError("ZQActivityBlindDate.reqReply: nobody has invited");
  // Only accepting depends on the map; a refusal can be sent from anywhere. When this stops the
  // reply, nothing is sent and the invitation stays open.
  if (accept && !canMatchOnThisMap()) return notify("blinddate_invitedcannotmatchincurmap");
  BlindDateToTargetReqC2G req;
  req.set_result(accept ? 1 : 0);
  req.set_inviterid(Int64(nPartnerID));
  send(req);
}

void ZQActivityBlindDate::reqCancelMatch() { send(BlindDateCancelMatchReqC2G()); }
void ZQActivityBlindDate::reqCompose() { send(BlindDateComposeReqC2G()); }
void ZQActivityBlindDate::reqSeekPos() { send(BlindDateSeekPosReqC2G()); }
void ZQActivityBlindDate::reqStop() { send(BlindDateStopReqC2G()); }

// Tries the friend list, then the actor in the scene, and asks the server last. In that case the
// chat opens later, from onPartnerInfoAckM2C().
void ZQActivityBlindDate::showPartnerChat(std::int64_t player) {
  if (ZQFriend::Instance().getFriendData(player)) return uifriends::Instance().showFriendChatByID(player);
  const ZQActor* actor = findActor(player);
  if (!actor) return reqPartnerInfo(player);
  uifriends::Instance().showFriendChat({.id = player,
                                        .name = actor->getName(),
                                        .profession = actor->getProfession(),
                                        .sex = actor->getSex(),
                                        .level = actor->getLevel(),
                                        .headFrame = actor->getHeadFrame(),
                                        .headExpression = actor->getHeadExpression()});
}

void ZQActivityBlindDate::reqPartnerInfo(std::int64_t player) {
  PartnerInfoReqC2M req;
  req.set_playerid(Int64(player));
  send(req);
}

void ZQActivityBlindDate::onPartnerInfoAckM2C(const PartnerInfoAckM2C& msg) {
  // The answer may come after the player has turned to something else, and is then dropped.
  if (uifriends::Instance().isAwaited()) uifriends::Instance().showFriendChat(cardOf(msg));
}

}  // namespace zq
