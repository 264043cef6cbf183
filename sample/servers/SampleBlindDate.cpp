/*
 * Plays the server's part in a blind date by pushing status notices to the client. Requests and
 * terminal lines set which side the player is on and whether he may know his partner, and report()
 * puts both into the notice. Steps that take time wait in later(), which drops them once another
 * report or a new entry into the world has raised the serial. Left alone, a request thus leads
 * from matching to matched, and composing leads on to the song and the end.
 */
#include "sample/servers/SampleBlindDate.h"

#include "activity/ZQActivityBlindDate.h"
#include "activity/ZQCsvBlinddatemap.h"
#include "actor/ZQActorManager.h"
#include "actor/actor.enums.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/character_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleActivities.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

using Status = EBlindDateStatus;
using Action = EBlindDateAction;

const SampleFeature::Entry entry = SampleFeature::enter<SampleBlindDate>("blinddate");

constexpr double kAnswerSeconds = 3, kSongSeconds = 5;
constexpr int kActivity = 108, kLinnetsLevel = 32;

// The table must hold a row for kArea, as the pointer is followed without a check.
const ZQCsvBlinddatemap& area() {
  return *ZQCsvBlinddatemapManager::Instance().getDataByAreaid(SampleBlindDate::kArea);
}

}  // namespace

void SampleBlindDate::serve() {
  on([this](const BlindDateInviteReqC2G& req) {
    _role = ZQActivityBlindDate::Inviter;
    // Without a named target the partner stays unknown until the match is reported.
    _partnerKnown = req.has_targetid();
    report(Status::EBlindDateStatus_Matching);
    // A cancellation within these three seconds reports None, which raises the serial, and this
    // step is dropped.
    later(kAnswerSeconds, [this] { report(Status::EBlindDateStatus_Matched); });
  });
  on([this](const BlindDateCancelMatchReqC2G&) {
    report(Status::EBlindDateStatus_None, Action::EBlindDateAction_CancelMatching);
  });
  on([this](const BlindDateToTargetReqC2G& req) {
    req.result() == 1 ? report(Status::EBlindDateStatus_Matched)
                      : report(Status::EBlindDateStatus_None, Action::EBlindDateAction_Reject);
  });
  on([](const BlindDateSeekPosReqC2G&) { SampleWorld::Instance().changeMap(area().iMapid); });
  on([this](const BlindDateComposeReqC2G&) {
    // Reported before later() is called, so that the waiting step takes the new serial. The other
    // way round, this report would make its own follow-up stale.
    report(Status::EBlindDateStatus_SetCompose);
    later(kAnswerSeconds, [this] {
      report(Status::EBlindDateStatus_Compose);
      later(kSongSeconds, [this] {
        report(Status::EBlindDateStatus_None, Action::EBlindDateAction_End);
        // Reached after 3 + 5 seconds with no other report in between, so a stopped date doesn't
        // count for the activity.
        SampleActivities::Instance().complete(kActivity);
      });
    });
  });
  on([this](const BlindDateStopReqC2G&) {
    report(Status::EBlindDateStatus_None, Action::EBlindDateAction_Stopped);
  });
  on([](const PartnerInfoReqC2M& req) {
    PartnerInfoAckM2C ack;
    ack.set_playerid(req.playerid());
    ack.set_name("Linnet");
    ack.set_sex(EActorSex::EActorSex_Female);
    ack.set_profession(EProfessionID::EProfessionID_Swordman);
    ack.set_level(kLinnetsLevel);
    send(ack);
  });
}

void SampleBlindDate::addLines(Terminal& terminal) {
  terminal.add("dateinvite", "Linnet asks you out", [this] {
    _role = ZQActivityBlindDate::Invited;
    _partnerKnown = true;
    report(Status::EBlindDateStatus_ReceiveInvitation);
  });
  terminal.add("datecomes", "Linnet arrives at the place of the date",
               [] { placeLinnet(area().fAreaStartPosX + 1, area().fAreaStartPosY + 1); });
}

void SampleBlindDate::placeLinnet(double x, double y) {
  // The client's own list of actors decides, so no flag has to be kept here about whether she is
  // in sight.
  if (ZQActorManager::Instance().findActorByID(SampleWorld::kLinnet)) {
    ChangePosNtfG2C moved;
    moved.set_charid(Int64(SampleWorld::kLinnet));
    moved.set_posx(x);
    moved.set_posy(y);
    return send(moved);
  }
  EnterSightNtfG2C sight;
  SnapShotPlayerData linnet = sight.add_playerinfo();
  linnet.set_profession(EProfessionID::EProfessionID_Swordman);
  linnet.set_sex(EActorSex::EActorSex_Female);
  SnapShotFighterData fighter = linnet.mutable_fighterdata();
  fighter.set_hp(400);
  fighter.set_hpmax(400);
  fighter.set_level(kLinnetsLevel);
  SnapShotCharacterData character = fighter.mutable_characterdata();
  character.set_id(Int64(SampleWorld::kLinnet));
  character.set_name("Linnet");
  character.set_posx(x);
  character.set_posy(y);
  send(sight);
}

void SampleBlindDate::report(int status, std::optional<int> action) {
  ++_serial;
  // Relies on the order of the enum: Matched and whatever has a higher value carries the area and
  // reveals the partner.
  const bool matched = status >= Status::EBlindDateStatus_Matched;
  // Stays set once it is, so even a later None names Linnet, until the next invitation request
  // sets it anew.
  _partnerKnown |= matched;
  BlindDateStatusNtfG2C ntf;
  ntf.set_status(status);
  if (action) ntf.set_action(*action);
  ntf.set_isinviter(_role);
  if (matched) ntf.set_areaid(kArea);
  if (_partnerKnown) {
    ntf.set_partnerid(Int64(SampleWorld::kLinnet));
    ntf.set_partnername("Linnet");
  }
  send(ntf);
}

void SampleBlindDate::later(double seconds, std::function<void()> step) {
  // The serial is copied now and compared when the time is up.
  HeadlessHost::Instance().later(seconds, [this, serial = _serial, step] {
    if (serial == _serial) step();
  });
}

}  // namespace zq
