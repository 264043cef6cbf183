/*
 * Lists the members, shows the selected one and acts on that member. The selection is kept as an
 * id in _iCurSelectId and looked up again through selectedMember(), since the member may leave at
 * any time. The list is sorted, then the selection is settled, then the rows are counted and
 * filled. _refreshMember() draws what the list knows and asks for the detail;
 * refreshMemberDetail() later adds the model and keeps what a chat needs.
 */
#include <algorithm>
#include <cmath>

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQLinkManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "fashion/showTitleImage.h"
#include "host/Time.h"
#include "league/uileaguemain.h"
#include "league/uileaguetrans.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "relation/ZQFriend.h"
#include "relation/uicheckfriend.h"
#include "relation/uifriends.h"
#include "task/ZQPrayTask.h"
#include "team/ZQTeam.h"
#include "ui/ModelPreview.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/uimessagebox.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// A longer absence is shown as this many days.
constexpr double kMostDaysAway = 5;

// A right and the position it allows the player to give.
struct Appointment {
  int right, position;
};
// The order here is the order in which the positions are offered.
constexpr Appointment kAppointments[] = {
    {ELeagueRight::Member_Right_ChangeVice, ELeaguePosition::ELeaguePosition_Vice},
    {ELeagueRight::Member_Right_ChangeOfficer, ELeaguePosition::ELeaguePosition_Officer},
    {ELeagueRight::Member_Right_ChangeImperial, ELeaguePosition::ELeaguePosition_Imperial},
    {ELeagueRight::Member_Right_ChangeWKnight, ELeaguePosition::ELeaguePosition_WKnight},
    {ELeagueRight::Member_Right_ChangeMKnight, ELeaguePosition::ELeaguePosition_MKnight},
    {ELeagueRight::Member_Right_ChangePick, ELeaguePosition::ELeaguePosition_Pick},
    {ELeagueRight::Member_Right_ChangePeople, ELeaguePosition::ELeaguePosition_People}};

bool isMe(const league::Member& member) { return member.playerid == ZQActorMain::Instance().getID(); }

// Counts the day boundaries passed, not full days: gone at day 10.9 and seen at day 11.1 gives 11
// - 10 = 1, though only a fifth of a day went by. An absence of 12 days is cut to 5.
std::string presenceText(const league::Member& member) {
  if (member.online > 0) return gameText("uileaguemain_memberonline");
  const auto dayOf = [](double time) { return std::floor(time / ZQConstants::OneDaySceond); };
  const double days = dayOf(CS_GetDateTime()) - dayOf(static_cast<double>(member.offline));
  // Below 0 on a device whose clock is behind.
  if (days <= 0) return gameText("uileaguemain_memberoffline_today");
  return gameText("uileaguemain_memberoffline", std::min(days, kMostDaysAway));
}

// Looks the member up again at the click, because the row may be older than the list. An offline
// member or a map that forbids it ends in a notice; with no map known, that check is passed over.
void transmitWith(std::int64_t player) {
  const league::Member* member = ZQLeague::Instance().getMemberInfo(player);
  if (!member) return;
  if (member->online <= 0) return notify("uicheckfriend_exptransmit_offline");
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  if (map && !map->bIsTransmitExp) return notify("uicheckfriend_exptransmit_maplimit");
  // While drinking, the player is asked first, and the answer goes on to callbackExptransmit()
  // with the member's id, so the request below is not sent from here.
  if (ZQManor::Instance().isDrinking())
    return uimessagebox::Instance().show(gameText("uihouse_leave_drinkingwarn"), [player](int answer) {
      uicheckfriend::callbackExptransmit(answer, player);
    });
  ZQActivity::Instance().reqExpTransmitReq(player);
}

}  // namespace

// Keeps the selection only if it is asked to and the selected member is still in the league.
void uileaguemain::refreshMember(bool keepSelection) {
  if (!IsShow()) return;
  // One who has left gives way to the first.
  keepSelection = keepSelection && selectedMember() != nullptr;
  showPageGroup(_group_memberinfo);
  _refreshMemberList(keepSelection);
  // Comes last, because showPageGroup() may have turned on the background that the applicants'
  // panel hides.
  if (_showtype == ApplyList) refreshApplyList();
}

// refreshMember() draws the selected member itself when it has to choose a new one. Only a kept
// selection is drawn here, so the detail is asked for once. That has to be found out beforehand,
// as the selection may change in between.
void uileaguemain::redrawMembers() {
  const bool kept = selectedMember() != nullptr;
  refreshMember(true);
  if (kept) _refreshMember();
}

void uileaguemain::_refreshMemberListBySortButton(Sort key) {
  // Read before _sortType changes. A new key starts ascending and the same key turns the order
  // round: Level pressed three times gives ascending, descending, ascending. Transmit and PrayTask
  // stay ascending at each press. As the window opens on Position ascending, a first press on
  // Position gives descending.
  _bAscending = key != _sortType || key == Sort::Transmit || key == Sort::PrayTask || !_bAscending;
  _sortType = key;
  _refreshMemberList(false);
}

void uileaguemain::_refreshMemberList(bool keepSelection) {
  // Sorting comes first: both the first member chosen below and the row indexes in onLoopSetData()
  // depend on the order of the list.
  ZQLeague::Instance().sortMembers(_sortType, _bAscending);
  const auto showArrow = [this](const UIObject& button, Sort key) {
    button->FindChild("image_arrowup")->SetActive(key == _sortType && _bAscending);
    button->FindChild("image_arrowdown")->SetActive(key == _sortType && !_bAscending);
  };
  showArrow(_button_order_position, Sort::Position);
  showArrow(_button_order_level, Sort::Level);
  showArrow(_button_order_pro, Sort::Profession);
  showArrow(_button_order_con, Sort::Contribution);
  showArrow(_button_order_online, Sort::Online);
  showArrow(_button_order_sign, Sort::Credits);
  showArrow(_button_order_ship, Sort::PrayTask);
  showArrow(_button_order_transmit, Sort::Transmit);

  const auto& members = ZQLeague::Instance().listLeagueMembers;
  // Settled before the rows are counted, so that rows filled from then on mark the right member.
  // An empty list leaves nobody selected.
  if (!keepSelection)
    _iCurSelectId = members.empty() ? std::nullopt : std::optional(members.front().playerid);
  _uilist_members->SetListLoopModeCount(static_cast<int>(members.size()));
  // With a kept selection the caller decides whether to draw the member again, as redrawMembers()
  // does.
  if (!keepSelection) _refreshMember();
}

// A row may have shown another member before, so each part is set or hidden here, and the handlers
// are bound anew.
void uileaguemain::onLoopSetData(const UIObject& row, int index) {
  // Members may have left since the rows were counted.
  const auto& members = ZQLeague::Instance().listLeagueMembers;
  if (index < 0 || index >= std::ssize(members)) return;
  const league::Member& member = members[index];
  // The handlers keep this id and not the reference, which would not outlast a change of the list.
  const std::int64_t player = member.playerid;

  // The colour for the player's own row goes round the finished text, so defuse() works on the
  // name alone.
  const auto _setMemberText = [&](const char* child, const std::string& text) {
    row->FindChild(child)->SetText(
        isMe(member) ? UIManager::getColorString(text, gameText("uileaguemain_mycolor")) : text);
  };
  row->FindChild("image_sex")->SetUIImage(ZQCommon::getSexIcon(member.sex));
  _setMemberText("text_name", defuse(member.name));
  _setMemberText("text_level", gameText("uileaguemain_memberlevel", member.level));
  _setMemberText("text_pro", ZQCommon::getActorProfessionText(member.profession));
  _setMemberText("text_contribution", std::to_string(member.offertotal));
  _setMemberText("text_position", ZQCommon::getLeaguePositionText(member.position));
  _setMemberText("text_credits", std::to_string(member.credits));
  _setMemberText("text_lefttime", presenceText(member));
  showTitleImage(row->FindChild("image_title"), member.honor);
  const UIObject vip = row->FindChild("image_vip");
  vip->SetActive(member.vip > 0);
  // The icon's name is a common beginning with the level behind it, so level 3 ends in "3".
  if (member.vip > 0) vip->SetUIImage(gameText("uileaguemain_viplevelicon") + std::to_string(member.vip));

  const UIObject ship = row->FindChild("button_ship"), transmit = row->FindChild("button_transmit");
  ship->SetActive(member.praytaskhelpnum > 0);
  onClick(ship, [player] { ZQPrayTask::Instance().openUI(player, std::nullopt); });
  transmit->SetActive(ZQLeague::Instance().canTransmit(member));
  onClick(transmit, [player] { transmitWith(player); });
  const UIObject toggle = row->FindChild("toggle_chosen");
  // Bound before the toggle is set. Otherwise a reused row could still call the handler of its
  // former member and select that one. Setting the toggle of the selected member changes nothing,
  // as ontoggle_chosen() finds the same id.
  onToggleOn(toggle, [this, player] { ontoggle_chosen(player); });
  toggle->SetToggleOn(player == _iCurSelectId);
}

void uileaguemain::ontoggle_chosen(std::int64_t player) {
  // Stores the new id and compares the old one in a single step. With 7 selected, turning on 9
  // draws the member; when the row of 9 is filled again, 9 meets 9 and no second request is sent.
  if (std::exchange(_iCurSelectId, player) != player) _refreshMember();
}

// The pointer is meant for use at once. Whatever waits for an answer or a click captures the id
// instead.
const league::Member* uileaguemain::selectedMember() const {
  return _iCurSelectId ? ZQLeague::Instance().getMemberInfo(*_iCurSelectId) : nullptr;
}

void uileaguemain::refreshShowMemberByMsg(std::int64_t player) {
  // An empty selection equals no id, so a message then draws nothing.
  if (player == _iCurSelectId && IsShow()) _refreshMember();
}

// Draws in two steps: first what the list already holds, then, when the answer to the request at
// the end arrives, the model in refreshMemberDetail().
void uileaguemain::_refreshMember() {
  const league::Member* member = selectedMember();
  if (!member) return;
  ZQLeague& league = ZQLeague::Instance();
  const bool online = member->online > 0, other = !isMe(*member);
  _text_member_name->SetPureText(defuse(member->name));
  _image_member_faction->SetUIImage(ZQCommon::getFactionIcon(ZQActorMain::Instance().getFactionID()));
  _image_member_sex->SetUIImage(ZQCommon::getSexIcon(member->sex));
  _text_member_level->SetPureText(gameText("uileaguemain_memberlevel", member->level));
  _text_member_pro->SetPureText(ZQCommon::getActorProfessionText(member->profession));
  _image_offline_girl->SetActive(!online && member->sex == EActorSex::EActorSex_Female);
  _image_offline_boy->SetActive(!online && member->sex == EActorSex::EActorSex_Male);
  // The model and the open menu of positions belong to the member shown before. The model stays
  // hidden until the new detail is there.
  _uiactor_main->SetActive(false);
  _group_positionchange->SetActive(false);
  _text_voice->SetPureText(gameText(member->silence > 0 ? "uileaguemain_unban" : "uileaguemain_ban"));
  _group_button->SetActive(other);
  _button_look->SetActive(other);
  _button_leadertrans->SetActive(league.haveRight(ELeagueRight::Member_Right_ChairTransfer));
  _button_positionchange->SetActive(league.haveRight(ELeagueRight::Member_Right_ChangePeople));
  _button_fire->SetActive(league.haveRight(ELeagueRight::Member_Right_MemberFire));
  _button_voiseban->SetActive(league.haveRight(ELeagueRight::Member_Right_VoiseBan));
  _button_addfriend->SetActive(online);
  _button_team->SetActive(online);
  league.reqMemberDetail(member->playerid);
}

// The answer may come after the window was hidden, another tab was opened or the member left, and
// is then dropped.
void uileaguemain::refreshMemberDetail(const LeagueMemberDetailNtfG2C& detail) {
  const league::Member* member = selectedMember();
  if (!IsShow() || !_toggle_memberinfo->GetToggleOn() || !member) return;
  // The answer about one who was selected before.
  if (detail.has_playerid() && detail.playerid().value() != member->playerid) return;
  // Kept together with its player, so that onbutton_chat() can tell whose detail it is.
  _msgDetail = Detail{detail.playerid().value(), detail.headframe(), detail.headexpression()};
  _uiactor_main->SetActive(true);
  ZQActorPlayer::flushAvatarDataUIActor(_uiactor_main, member->profession, member->sex, detail.avatar(),
                                        detail.equiphonorid());
  playIdle(_uiactor_main);
}

void uileaguemain::onbutton_look(const UIObject&) {
  if (_iCurSelectId) ZQLinkManager::Instance().reqCatPlayerBaseInfo(*_iCurSelectId);
}

void uileaguemain::onbutton_voiseban(const UIObject&) {
  if (_iCurSelectId) ZQLeague::Instance().reqBanedMember(*_iCurSelectId);
}

void uileaguemain::onbutton_fire(const UIObject&) {
  const league::Member* member = selectedMember();
  if (!member) return;
  // The member may leave while the question is open, so the captured id is looked up again before
  // the request.
  ask(gameText("uileaguemain_confirmfire", defuse(member->name)), [player = member->playerid] {
    if (ZQLeague::Instance().getMemberInfo(player)) ZQLeague::Instance().reqKickMember(player);
  });
}

void uileaguemain::onbutton_positionchange(const UIObject&) {
  if (!_iCurSelectId) return;
  const auto mayMake = [](const Appointment& appointment) {
    return ZQLeague::Instance().haveRight(appointment.right);
  };
  // One right out of the table is enough to go on; the menu then offers only the positions whose
  // right the player has.
  if (std::ranges::none_of(kAppointments, mayMake)) return notify("uileaguemain_nopositionright");
  const league::Member* member = selectedMember();
  if (!member) return;
  if (member->position == ELeaguePosition::ELeaguePosition_Student)
    return notify("uileaguemain_cantchangeposition");
  // The same button opens and closes the menu, and the items are filled only on opening.
  const bool open = !_group_positionchange->IsActive();
  _group_positionchange->SetActive(open);
  if (!open) return;
  for (const Appointment& appointment : kAppointments) {
    if (!mayMake(appointment)) continue;
    const UIObject item = _uilist_position->TryAddListItem();
    item->FindChild("text_position")
        ->SetPureText(gameText("uileaguemain_changeposition" + std::to_string(appointment.right)));
    // Holds the member for whom the menu was opened. Choosing another closes the menu through
    // _refreshMember().
    onClick(item->FindChild("button_position"), [player = member->playerid, position = appointment.position] {
      ZQLeague::Instance().reqAppoint(player, position);
    });
  }
  _uilist_position->EndTryAddListItem();
}

void uileaguemain::onbutton_addfriend(const UIObject&) {
  if (_iCurSelectId) ZQFriend::Instance().reqAddFriend(*_iCurSelectId);
}

void uileaguemain::onbutton_team(const UIObject&) {
  if (!_iCurSelectId) return;
  // Only a player already in a team can invite.
  if (!ZQTeam::Instance().inTeam()) return notify("uileaguemain_teamerror");
  ZQTeam::Instance().reqInviteTeam(*_iCurSelectId);
}

void uileaguemain::onbutton_leadertrans(const UIObject&) {
  if (!_iCurSelectId) return;
  if (!ZQLeague::Instance().haveRight(ELeagueRight::Member_Right_ChairTransfer))
    return notify("uileaguemain_norighttrans");
  uileaguetrans::Instance().show(uileaguetrans::showtype::Leader, *_iCurSelectId);
}

void uileaguemain::onbutton_chat(const UIObject&) {
  const league::Member* member = selectedMember();
  // The frame and expression come with the detail. With 9 selected and the detail of 7 still held,
  // the button does nothing until the answer about 9 is there.
  if (!member || !_msgDetail || _msgDetail->playerid != member->playerid) return;
  uifriends::Instance().showFriendChat({.id = member->playerid,
                                        .name = member->name,
                                        .profession = member->profession,
                                        .sex = member->sex,
                                        .level = member->level,
                                        .headFrame = _msgDetail->headframe,
                                        .headExpression = _msgDetail->headexpression});
}

}  // namespace zq
