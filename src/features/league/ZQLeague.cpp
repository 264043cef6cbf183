/*
 * Turns the league messages into held state and opens, redraws or hides the windows that show it.
 * Entering a league sends requests for its data and its members; leaving empties the state. The
 * two answers fill LeagueInfo and listLeagueMembers, and later refreshes and changes are merged
 * into these, or dropped while their target is still empty. Rights are read from the player's own
 * row in the member list, so they count as missing until that list is there. A main window asked
 * for too early waits for the members.
 */
#include "league/ZQLeague.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "league/LeagueCityScene.h"
#include "league/ZQCsvPositionright.h"
#include "league/uileaguecreate.h"
#include "league/uileagueleaderup.h"
#include "league/uileaguemain.h"
#include "league/uileaguenotice.h"
#include "league/uileaguewelcome.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "trade/ZQShop.h"
#include "ui/notify.h"
#include "ui/uibase.h"

namespace zq {

// The header declares this instantiation extern, so other sources that include it rely on the one
// made here; without it they would not link.
template class Singleton<ZQLeague>;

namespace {

// A field that was sent overwrites the held one, 0 included.
void merge(league::Info& info, const LeagueData& data) {
  if (data.has_leaguename()) info.leaguename = data.leaguename();
  if (data.has_leadername()) info.leadername = data.leadername();
  if (data.has_level()) info.level = data.level();
  if (data.has_assets()) info.assets = data.assets().value();
  if (data.has_birthday()) info.birthday = data.birthday().value();
  if (data.has_healthdegree()) info.healthdegree = data.healthdegree();
  if (data.has_memnum()) info.memnum = data.memnum();
  if (data.has_memtotal()) info.memtotal = data.memtotal();
  if (data.has_studentnum()) info.studentnum = data.studentnum();
  if (data.has_studenttotal()) info.studenttotal = data.studenttotal();
  if (data.has_studentslevel()) info.studentslevel = data.studentslevel();
  if (data.has_voicetm()) info.voicetm = data.voicetm().value();
  if (data.has_credits()) info.credits = data.credits();
  if (data.has_declaration()) info.declaration = data.declaration();
}

// The id, profession and sex are not merged: _initMember() sets them once, when the record is
// made.
void merge(league::Member& member, const LeagueMemberData& data) {
  if (data.has_name()) member.name = data.name();
  if (data.has_position()) member.position = data.position();
  if (data.has_level()) member.level = data.level();
  if (data.has_offertotal()) member.offertotal = data.offertotal();
  if (data.has_online()) member.online = data.online();
  if (data.has_offline()) member.offline = data.offline().value();
  if (data.has_silence()) member.silence = data.silence();
  if (data.has_honor()) member.honor = data.honor();
  if (data.has_credits()) member.credits = data.credits();
  if (data.has_viplevel()) member.viplevel = data.viplevel();
  if (data.has_vip()) member.vip = data.vip();
  if (data.has_transmittime()) member.transmittime = data.transmittime();
  if (data.has_transmittedtime()) member.transmittedtime = data.transmittedtime();
  if (data.has_lasttransmittime()) member.lasttransmittime = data.lasttransmittime().value();
  if (data.has_istransmitting()) member.istransmitting = data.istransmitting();
  if (data.has_praytaskhelpnum()) member.praytaskhelpnum = data.praytaskhelpnum();
}

// The defaults stand for fields the message leaves out, so merge() has to run last for sent values
// to win. A member sent without a level is held at level 1.
league::Member _initMember(const LeagueMemberData& data) {
  league::Member member;
  member.playerid = data.playerid().value();
  member.profession = data.has_profession() ? data.profession() : EProfessionIdx::EProfessionIdx_SwordMan;
  member.sex = data.has_sex() ? data.sex() : EActorSex::EActorSex_Male;
  member.level = 1;
  member.position = ELeaguePosition::ELeaguePosition_People;
  member.offline = 1;
  merge(member, data);
  return member;
}

void announce(std::string_view key, const league::Member& member) {
  ZQChat::Instance().addChatData(gameText(key, ZQChat::plainName(member.name)),
                                 EChatChannel::EChatChannel_League);
}

}  // namespace

void ZQLeague::reset() {
  // Assigning through the base replaces just the ToldLeague part. What OwnLeague holds, such as
  // iDonateTimes, survives.
  static_cast<ToldLeague&>(*this) = {};
  LeagueCityScene::Instance().clear();
}

bool ZQLeague::IsInLeague() const {
  return iLeagueID != 0 && iLeagueState == ELeagueStatusType::ELeagueStatus_In;
}

void ZQLeague::openUI(std::optional<int> page) {
  if (!IsInLeague()) return uileaguecreate::Instance().ask(uileaguecreate::Apply);
  // Remembered even when the window can't open yet, since onLeagueMemberAckG2C() shows this page
  // later.
  _uimaintype = page.value_or(uileaguemain::Member);
  if (LeagueInfo) {
    // The first request may have gone unanswered.
    if (listLeagueMembers.empty()) reqLeagueMember();
    return uileaguemain::Instance().show(_uimaintype);
  }
  // Raised for the member answer, which opens the window; the data answer alone does not.
  _bShowUI = true;
  reqLeagueData();
  reqLeagueMember();
}

void ZQLeague::hideLeagueDialogs() {
  UIDlgSet::Instance().each([](uibase& dialog) {
    if (dialog.is(uibase::ClosedWithLeague)) dialog.SetShow(false);
  });
}

void ZQLeague::initReq() {
  if (!IsInLeague()) return;
  reqLeagueData();
  reqLeagueMember();
}

void ZQLeague::reqLeagueData() { send(LeagueDataReqC2G()); }

void ZQLeague::reqLeagueMember() { send(LeagueMemberReqC2G()); }

std::string ZQLeague::getLeagueName() const { return LeagueInfo ? LeagueInfo->leaguename : ""; }

const league::Member* ZQLeague::getMemberInfo(std::int64_t player) const {
  const auto found = std::ranges::find(listLeagueMembers, player, &league::Member::playerid);
  return found != listLeagueMembers.end() ? &*found : nullptr;
}

const league::Member* ZQLeague::_getMyInfo() const { return getMemberInfo(ZQActorMain::Instance().getID()); }

std::string ZQLeague::getMyPositionText() const {
  const league::Member* me = _getMyInfo();
  return me ? ZQCommon::getLeaguePositionText(me->position) : "";
}

bool ZQLeague::haveRight(int right) const {
  const league::Member* me = _getMyInfo();
  // False as well while the member list has not arrived, so a missing record reads as no right.
  return me && checkPositionRight(me->position, right);
}

bool ZQLeague::checkPositionRight(int position, int right) {
  const auto* row = ZQCsvPositionrightManager::Instance().getDataByID(position);
  return row && entryOf(row->listIRight, right) > 0;
}

void ZQLeague::setOffer(int offer) {
  // Widened before subtracting, so that no pair of int values can overflow.
  const std::int64_t change = std::int64_t{offer} - _nContribution;
  _nContribution = offer;
  // The first total after a reset is no gain and stays silent. If 500 comes first and then 650,
  // the second tells of 150; a drop to 600 tells nothing.
  if (!bInitialOfferUpdate && change > 0)
    uinotification::Instance().addText(gameText("ELeague_OfferAdd", change), ZQConstants::LeagueOfferItemID);
  ZQShop::onCurrencyChange();
  bInitialOfferUpdate = false;
}

void ZQLeague::onLeagueOfferG2C(const LeagueOfferG2C& msg) {
  if (msg.has_offer()) setOffer(msg.offer());
}

void ZQLeague::onLeagueStatusNtfG2C(const LeagueStatusNtfG2C& msg) {
  iLeagueID = msg.leagueid();
  iLeagueState = msg.status();
  if (iLeagueState == ELeagueStatusType::ELeagueStatus_In) {
    if (msg.has_leaguename()) uileaguewelcome::Instance().show(msg.leaguename());
    uileaguecreate::Instance().SetShow(false);
    // initReq() tests IsInLeague(), so the id and the status must be stored before this.
    initReq();
  } else if (iLeagueState == ELeagueStatusType::ELeagueStatus_Null) {
    // reset() would set the contribution to 0, but it outlasts the membership, so it is carried
    // across.
    const int contribution = _nContribution;
    reset();
    _nContribution = contribution;
    // Belongs to OwnLeague, which reset() leaves alone, so it is emptied by hand.
    _risingTold.clear();
    hideLeagueDialogs();
  }
  ZQChat::Instance().refreshChannels();
}

void ZQLeague::onLeagueDataNtfG2C(const LeagueDataNtfG2C& msg) {
  if (!msg.has_data()) return;
  // Starts from a fresh record, so a field that was not sent falls back to its default. A refresh,
  // by contrast, keeps the held value.
  LeagueInfo = league::Info();
  LeagueInfo->leagueid = msg.data().leagueid();
  merge(*LeagueInfo, msg.data());
  takeCity(msg);
}

void ZQLeague::onLeagueRefreshNtfG2C(const LeagueRefreshNtfG2C& msg) {
  // A refresh may carry just some fields, which make no full record without the data they belong
  // to.
  if (!LeagueInfo) return;
  merge(*LeagueInfo, msg.data());
  mergeBuildings(msg);
  uileaguemain& window = uileaguemain::Instance();
  if (window.getShowType() == uileaguemain::Info) window.refresh();
}

void ZQLeague::onLeagueMemberAckG2C(const LeagueMemberAckG2C& msg) {
  // The answer is the whole list, not an addition to it.
  listLeagueMembers.clear();
  for (const LeagueMemberData& member : msg.members()) listLeagueMembers.push_back(_initMember(member));
  uileaguemain& window = uileaguemain::Instance();
  // A window on screen is just redrawn. Otherwise exchange lowers the flag as it reads it, so one
  // request opens the window once, and a later answer does not bring it up again.
  if (window.IsShow())
    window.refresh();
  else if (std::exchange(_bShowUI, false))
    window.show(_uimaintype);
  offerMuster();
}

void ZQLeague::refreshRights() {
  uileaguemain::Instance().refresh();
  uileaguenotice::Instance().refresh();
  uileagueleaderup::Instance().refresh();
  offerMuster();
}

void ZQLeague::onLeagueMemberChangeNtfG2C(const LeagueMemberChangeNtfG2C& msg) {
  // With no list to compare against, each changed member would be taken for a new one and
  // announced as joining.
  if (listLeagueMembers.empty()) return;
  uileaguemain& window = uileaguemain::Instance();
  bool promoted = false;
  for (const LeagueMemberData& change : msg.changemembers()) {
    const std::int64_t player = change.playerid().value();
    const auto member = std::ranges::find(listLeagueMembers, player, &league::Member::playerid);
    if (member == listLeagueMembers.end()) {
      // Appending can move the vector's storage and leave iterators stale; the loop goes on at
      // once and searches afresh for the next change.
      announce("league_memberjoin", listLeagueMembers.emplace_back(_initMember(change)));
      continue;
    }
    // Compared before merge() overwrites the old position. Despite the flag's name, a demotion
    // sets it too.
    if (player == ZQActorMain::Instance().getID() && change.has_position() &&
        change.position() != member->position) {
      promoted = true;
      // Tests the position from the message, because the held record still has the old one.
      if (checkPositionRight(change.position(), ELeagueRight::Member_Right_Bonus)) _bShowAchievementRP = true;
    }
    merge(*member, change);
    window.refreshShowMemberByMsg(player);
  }
  for (const Int64 player : msg.removemembers()) {
    const auto member = std::ranges::find(listLeagueMembers, player.value(), &league::Member::playerid);
    if (member == listLeagueMembers.end()) continue;
    // Asked before the erase, which would destroy the name to announce and, if the player is the
    // one leaving, the very record that haveRight() reads.
    if (haveRight(ELeagueRight::Member_Right_MemberAplyAgree)) announce("league_memberleave", *member);
    listLeagueMembers.erase(member);
  }
  // A new position of the player's own redraws whatever depends on rights, the main window
  // included. Otherwise the member page alone is refreshed, and not while it shows the applicants.
  if (promoted)
    refreshRights();
  else if (window.getShowType() == uileaguemain::Member && !window.showsApplicants())
    window.refreshMember(true);
  ZQShop::onCurrencyChange();
}

}  // namespace zq
