/*
 * Draws the team's window from ZQTeam, ZQTeamFollow and ZQUserConfig and hands the player's
 * touches back to them. It keeps no team data of its own, only what each slot showed last, so that
 * unchanged slots and models aren't drawn again. Opening forgets the models and runs `refresh`,
 * which forgets the texts and draws every section. Changes from outside come through the narrower
 * refresh methods, and those for the team, the matching and the follow mode do nothing while the
 * window is hidden.
 */
#include "team/uiteam.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "fashion/showTitleImage.h"
#include "login/ZQUserConfig.h"
#include "relation/relation.enums.h"
#include "relation/uicheckfriend.h"
#include "team/TeamBonus.h"
#include "team/ZQTeam.h"
#include "team/ZQTeamFollow.h"
#include "team/memberCard.h"
#include "team/uiteamfinder.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

ZQTeam& team() { return ZQTeam::Instance(); }

// The member is looked up at the touch, and one who has left the team meanwhile shows nothing.
void showCard(std::int64_t id) {
  const TeamMember* member = team().getMemberByPlayerID(id);
  if (!member) return;
  uicheckfriend::Instance().show(ECheckFriendType::Team, memberCard(*member));
}

}  // namespace

void uiteam::onInit() {
  _slots = {Slot{_group_member1, _uiactormodel1}, Slot{_group_member2, _uiactormodel2, _group_searching2},
            Slot{_group_member3, _uiactormodel3, _group_searching3},
            Slot{_group_member4, _uiactormodel4, _group_searching4}};
  for (Slot& slot : _slots) {
    slot.searching = slot.placeholder->FindChild("text_info");
    onClick(slot.placeholder->FindChild("button_addfriends"), [this] { onbutton_addfriends({}); });
  }
  // The bonus list opens on the press, not on a finished click, so press and release are bound
  // apart.
  bindControl(_button_details, UIConstants::EVENT_PointerDown,
              static_cast<Handler>(&uiteam::onButtonExpaddDown));
  bindControl(_button_details, UIConstants::EVENT_PointerUp, static_cast<Handler>(&uiteam::onButtonExpaddUp));
  ZQEventManager::Instance().addEventListener(ZQEventConstants::TeamInfo, _onTeamInfo);
}

void uiteam::onShow() {
  // Panels left open the last time would otherwise still stand there.
  for (const UIObject& panel :
       {_group_addfriends, _uilist_expadd, _group_apply, _group_sendchat, _group_chat})
    panel->SetActive(false);
  // Must precede `refresh`: dressSlot skips a slot whose look hasn't changed, and the models are
  // to be built anew on opening.
  for (Slot& slot : _slots) slot.look.reset();
  refresh();
  team().setNewMsg(false);
}

void uiteam::refresh() {
  if (!IsShow()) return;
  _toggle_notificationopen->SetToggleOn(ZQUserConfig::Instance().getTeamVibrate());
  // An empty standing equals no other, so fillSlot writes all texts again. The looks are kept, and
  // a model is rebuilt only if its member looks different.
  for (Slot& slot : _slots) slot.standing.reset();
  refreshTeam();
  refreshAutoTeam();
  refreshApply();
  refreshExpadd();
}

// ---- the members

void uiteam::refreshTeam() {
  if (!IsShow()) return;
  const std::vector<TeamMember>& members = team().getMembers();
  for (std::size_t i = 0; i < _slots.size(); ++i) {
    // Slot i shows member i: with three members the slots 0 to 2 are filled and slot 3 loses its
    // group and model.
    const bool taken = i < members.size();
    _slots[i].group->SetActive(taken);
    _slots[i].model->SetActive(taken);
    if (!taken) continue;
    fillSlot(_slots[i], members[i]);
    dressSlot(_slots[i], members[i]);
  }
  refreshPlaceholders();
  const bool isMember = team().inTeam() && !team().isLeader();
  _group_leader->SetActive(team().isLeader());
  _group_member->SetActive(isMember);
  _button_leave->SetActive(isMember);
  refreshTeamFollow();
}

// Depends on the members as well as on the matching, so refreshTeam and refreshAutoTeam both call
// it. For a leader in a team of two, the slots 2 and 3 invite friends, and their searching text is
// on while matching runs.
void uiteam::refreshPlaceholders() {
  for (std::size_t i = 0; i < _slots.size(); ++i) {
    _slots[i].placeholder->SetActive(i >= team().getMembers().size() && team().isLeader());
    _slots[i].searching->SetActive(team().isMatching());
  }
}

// All but the level and the title changes by snapshots only, after which `refresh` has every slot drawn anew.
void uiteam::fillSlot(Slot& slot, const TeamMember& member) {
  const Slot::Standing standing{member.level, member.honorid};
  // Stores the new standing and compares the old one in a single step. A rise from level 40 to 41
  // redraws the whole slot; the same level and title end here.
  if (std::exchange(slot.standing, standing) == standing) return;
  const auto child = [&](const std::string& name) { return slot.group->FindChild(name); };
  showTitleImage(child("image_playertitle"), member.honorid);
  child("image_leader")->SetActive(member.playerid == team().nLeaderID);
  child("text_name")->SetPureText(defuse(member.name));
  child("text_level")->SetPureText(numberText(member.level));
  child("text_profession")->SetPureText(ZQCommon::getActorProfessionText(member.profession));

  const UIObject league = child("text_league"), vip = child("image_vip");
  const bool hasLeague = !isNullorEmpty(member.leaguename);
  league->SetActive(hasLeague);
  league->SetPureText(hasLeague ? defuse(member.leaguename) : "");
  vip->SetActive(member.viplevel > 0);
  // The level is part of the icon's name, 3 giving the one that ends in "3". Level 0 has its image
  // hidden above and asks for no icon.
  if (member.viplevel > 0)
    vip->SetUIImage(gameText("uileaguemain_viplevelicon") + std::to_string(member.viplevel));
  // The id is copied, since `member` refers into a list that may have changed by the time of the
  // touch.
  onClick(child("button_more"), [id = member.playerid] { showCard(id); });
}

void uiteam::dressSlot(Slot& slot, const TeamMember& member) {
  const auto* actor = asPlayer(findActor(member.playerid));
  // Whether his actor is found belongs to the look: when he comes into view or leaves it, the
  // model changes between the actor's own appearance and the one stored for the team.
  const Slot::Look look{member.playerid, actor != nullptr, member.honorequipid,
                        team().getTeamAvatar(member.playerid)};
  if (slot.look == look) return;
  slot.look = look;
  // One of whom nothing is known stands there as his profession does, not as the slot's last member.
  if (actor)
    actor->flushAvatarUIActor(slot.model, look.weaponEffect);
  else
    ZQActorPlayer::flushAvatarDataUIActor(slot.model, member.profession, member.sex, look.avatar,
                                          look.weaponEffect);
}

void uiteam::refreshTeamFollow() {
  if (!IsShow()) return;
  // Asks isWork and not isFollowing: the mode can also be cancelled while he fights beside the
  // leader.
  const bool following = ZQTeamFollow::Instance().isWork();
  _button_follow->SetActive(!following);
  _button_cancel->SetActive(following);
}

void uiteam::onbutton_leave(const UIObject&) {
  const ZQCsvEctypeBaseInfo* dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo;
  // Outside a dungeon there is no row, and he leaves without a question, as he does from dungeons
  // of the other entry types.
  const bool askFirst = dungeon && (dungeon->iEnterPeopleType == EEnterPeopleType::eSingle ||
                                    dungeon->iEnterPeopleType == EEnterPeopleType::eSingleTeam);
  if (!askFirst) return team().reqQuitTeam();
  // The team may have changed while the question was open, and a yes holds only for the team it
  // was asked about.
  ask(gameText("uiteam_inectype_leave"), [id = team().getTeamID()] {
    if (team().getTeamID() == id) team().reqQuitTeam();
  });
}

void uiteam::onbutton_leader_break(const UIObject&) { team().reqDisbandTeam(); }
// The buttons aren't swapped here. `start` and `stop` call refreshTeamFollow themselves, and a
// start that is refused leaves them as they are.
void uiteam::onbutton_follow(const UIObject&) { ZQTeamFollow::Instance().start(); }
void uiteam::onbutton_cancel(const UIObject&) { ZQTeamFollow::Instance().stop(); }

// ---- matching

void uiteam::refreshAutoTeam() {
  if (!IsShow()) return;
  // A mere member has no say in the matching, so its buttons, the goal and the applications are
  // hidden from him.
  const bool decides = !team().inTeam() || team().isLeader();
  _button_startauto->SetActive(decides && !team().isMatching());
  _button_stopauto->SetActive(decides && team().isMatching());
  _button_target->SetActive(decides);
  _button_applylist->SetActive(decides);
  refreshPlaceholders();

  const std::optional<TeamGoal> first = team().getFirstGoal();
  const TeamGoal goal = first.value_or(TeamGoal{});
  // A leader with a goal but no range gets a default, without which _recruit would refuse most
  // goals. It is set before the range's text is made below.
  if (first && team().isLeader() && team().getAutoTeamLevelRange() == eTeamAutoLevel::eTeamAutoLevelNone)
    team().setAutoTeamLevelRange(goal.option == eTeamAutoOption::eTeamAutoDragon
                                     ? eTeamAutoLevel::eTeamAutoLevelTwo
                                     : eTeamAutoLevel::eTeamAutoLevelOne);
  // The range is told by the leader's level, as he is the one who recruits. Without a leader among
  // the members the player's own level stands in.
  const TeamMember* leader = team().getMemberByPlayerID(team().nLeaderID);
  const int level = leader ? leader->level : ZQActorMain::Instance().getLevel();
  _text_target->SetPureText(
      ZQTeam::getAutoTeamActivityTitle(first ? std::optional(goal.option) : std::nullopt, goal.value));
  _text_levelauto->SetPureText(levelRangeText(goal, team().getAutoTeamLevelRange(), level));
  refreshChat();

  // Setting the toggle may call ontoggle_autoaccept, and the flag keeps that from being taken for
  // the player's touch and written to the settings.
  _refreshAutoAccept = true;
  _toggle_autoaccept->SetToggleOn(ZQUserConfig::Instance().getTeamAutoAccept());
  _refreshAutoAccept = false;
}

void uiteam::onbutton_startauto(const UIObject&) { team().releaseAutoTeam(); }
void uiteam::onbutton_target(const UIObject&) { uiteamfinder::Instance().show(); }

void uiteam::ontoggle_autoaccept(const UIObject& toggle) {
  if (!_refreshAutoAccept) ZQUserConfig::Instance().setTeamAutoAccept(toggle->GetToggleOn());
}

void uiteam::ontoggle_notificationopen(const UIObject& toggle) {
  ZQUserConfig& config = ZQUserConfig::Instance();
  // Here a comparison does the work of a flag: when `refresh` sets the toggle to the stored value,
  // nothing is written.
  if (config.getTeamVibrate() != toggle->GetToggleOn()) config.setTeamVibrate(toggle->GetToggleOn());
}

// ---- the bonus

void uiteam::refreshExpadd() {
  _text_expaddall->SetPureText(gameText("uiteam_expaddpercent", TeamBonus::ofTeam().percent()));
  refreshExpaddList();
}

void uiteam::refreshExpaddList() {
  // The list is filled only while it is open; onButtonExpaddDown fills it on opening.
  if (!_uilist_expadd->IsActive()) return;
  const auto addRow = [this](TeamBonus::Kind kind, const TeamBonus::Share& share) {
    const UIObject row = _uilist_expadd->TryAddListItem();
    // The number of the kind is part of the text's key, so renumbering TeamBonus::Kind would
    // change the labels.
    row->FindChild("text_type")->SetPureText(gameText("uiteam_expaddtype" + std::to_string(kind)));
    row->FindChild("text_expadd")->SetPureText(gameText("uiteam_expaddpercent", share.percent));
    row->FindChild("text_ren")->SetPureText(gameText("uiteam_expaddcount", share.count));
  };
  const TeamBonus bonus = TeamBonus::ofTeam();
  addRow(TeamBonus::Friends, bonus.friends);
  addRow(TeamBonus::League, bonus.league);
  _uilist_expadd->EndTryAddListItem();
}

void uiteam::onButtonExpaddDown(const UIObject&) {
  // Must come first, because refreshExpaddList returns at once for a list that isn't active.
  _uilist_expadd->SetActive(true);
  refreshExpadd();
}

}  // namespace zq
