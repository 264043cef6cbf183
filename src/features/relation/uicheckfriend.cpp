/*
 * Builds and shows the popup of actions on one player. show stores his card and the place it was
 * opened from; onShow builds two lists of buttons, asks for his team and refreshes. Each refresh
 * filters the first list by whose card it is, by the types the place shields and by the button's
 * own condition, while showMore appends the second list to what is showing. Labels and conditions
 * run again at each refresh, but which list a button belongs to is settled when it is built.
 */
#include "relation/uicheckfriend.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "chat/ZQCsvCheckfriendbutton.h"
#include "chat/ZQLinkManager.h"
#include "chat/uichatmain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "league/ZQLeague.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "relation/ZQFriend.h"
#include "relation/ZQTeacher.h"
#include "relation/relation.enums.h"
#include "relation/uifriends.h"
#include "relation/uipresent.h"
#include "task/uitaskarea.h"
#include "team/ZQTeam.h"
#include "ui/PlayerHead.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using Kind = ECheckFriendButton;

constexpr int kManorLevel = 20;
// The types that may stay when the popup is opened on the player himself; their own conditions
// still apply. So a leader is left with calling the members and quitting, another member with
// applying for the lead and quitting.
constexpr int kButtonsForOneself[] = {Kind::TeamApplyLeader, Kind::TeamExpel, Kind::TeamQuit,
                                      Kind::TeamCallMember};

ZQTeam& team() { return ZQTeam::Instance(); }
ZQFriend& friends() { return ZQFriend::Instance(); }
ZQLeague& ownLeague() { return ZQLeague::Instance(); }

bool always() { return true; }
// The key is kept as a bare pointer and read at each refresh, so it must outlive the button. The
// callers here pass string literals.
std::function<std::string()> label(const char* key) {
  return [key] { return gameText(key); };
}

}  // namespace

void uicheckfriend::show(int openedFrom, const PlayerCard& player) {
  // On himself the player can take team actions only, so without a team there is nothing to open.
  if (player.id == ZQActorMain::Instance().getID() && !team().inTeam()) return;
  _nType = openedFrom;
  _player = player;
  // The old count was that of the previous player. 0 stands until refreshTeamInfo brings the new
  // one.
  _nTeamNum = 0;
  // Both league buttons compare the card's league, so a card without one is completed from the
  // actor, if he is found. A player outside a league sees neither button and needs no lookup.
  if (ownLeague().IsInLeague() && !_player.leagueID)
    if (const ZQActor* actor = findActor(_player.id)) _player.leagueID = actor->getLeagueID();
  showOrRedraw();
}

void uicheckfriend::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::RelationChanged, _onEvent);
}

void uicheckfriend::onShow() {
  // Built anew at each showing, since the actions and conditions keep the id, level, relation and
  // name of the player they were made for. It must come before refresh, which filters this list.
  buildButtons();
  team().reqTeamInfo(_player.id);
  refresh();
}

void uicheckfriend::refreshTeamInfo(int memberCount, std::int64_t player) {
  // A count that comes late, for a player shown earlier, is dropped; otherwise it would decide the
  // team label of the present one.
  if (player != _player.id) return;
  _nTeamNum = memberCount;
  refresh();
}

bool uicheckfriend::isOwnRole() const { return _player.id == player().getID(); }

void uicheckfriend::refresh() {
  if (!IsShow()) return;
  _text_name->SetPureText(defuse(_player.name));
  _text_pro->SetPureText(ZQCommon::getActorProfessionText(_player.profession));
  _text_lv->SetPureText(std::to_string(_player.level));
  _image_head->SetUIImage(
      UIManager::Instance().getImageHeadExpression(_player.profession, _player.sex, _player.headExpression));
  showHeadFrame(_image_headbg, _image_upperhead, _player.headFrame);

  // A place without a row in the table shields nothing.
  const auto* place = ZQCsvCheckfriendbuttonManager::Instance().getDataByID(_nType);
  _listButtonShowing.clear();
  for (const Button& button : _listButtonData) {
    if (isOwnRole() && !std::ranges::count(kButtonsForOneself, button.eType)) continue;
    if (place && std::ranges::count(place->listIShieldType, button.eType)) continue;
    if (button.funcIsShow()) _listButtonShowing.push_back(button);
  }
  fillButtons();

  // Touching needs the other's actor at hand, so both buttons vanish when he isn't found, and on
  // oneself.
  const bool near = !isOwnRole() && findActor(_player.id);
  _button_kiss->SetActive(near);
  _button_hug->SetActive(near);
}

void uicheckfriend::fillButtons() {
  int position = 0;
  for (const Button& button : _listButtonShowing) {
    const UIObject row = _uilist_buttons->TryAddListItem();
    row->FindChild("text")->SetPureText(button.funcGetText());
    // Positions count from 1, as onButtonClick expects. The row's place is bound and not the
    // button itself, so a tap acts on whatever _listButtonShowing then holds there.
    bindButton(row->FindChild("button_white"), ++position, [this](int chosen) { onButtonClick(chosen); });
  }
  _uilist_buttons->EndTryAddListItem();
}

void uicheckfriend::onButtonClick(int position) {
  // With three buttons showing, position 3 takes index 2 and position 4 does nothing.
  if (position > std::ssize(_listButtonShowing)) return;
  // A copy: the action may rebuild the list.
  const auto click = _listButtonShowing[position - 1].funcClick;
  click();
}

// Sorts a button into the open list or behind More by the relation at this moment. A friend has
// both removing and black-listing behind More. A stranger has adding in the open and black-listing
// behind More. A black-listed stranger has both in the open, which leaves the second list empty
// and More hidden.
void uicheckfriend::add(int type, std::function<std::string()> text, std::function<bool()> isShown,
                        std::function<void()> click) {
  // Parting with a friend and black-listing take one tap more.
  const bool behindMore = (type == Kind::Friend && friends().isFriend(_player.id)) ||
                          (type == Kind::BlackList && !friends().isBlackList(_player.id));
  (behindMore ? _listMoreButtonData : _listButtonData)
      .push_back({type, std::move(text), std::move(isShown), std::move(click)});
}

// The popup hides before the action runs, yet some actions still read _player, so nothing that
// happens on hiding may clear it.
std::function<void()> uicheckfriend::closing(std::function<void()> click) {
  return [this, click = std::move(click)] {
    SetShow(false);
    click();
  };
}

// The order of the calls is the order of the rows. Both lists are emptied first, or a second
// showing would double the buttons.
void uicheckfriend::buildButtons() {
  _listButtonData.clear();
  _listMoreButtonData.clear();
  const std::int64_t id = _player.id;
  add(Kind::Chat, label("uicheckfriend_chat"), always, closing([this] {
        uichatmain::Instance().SetShow(false);
        uifriends::Instance().showFriendChat(_player);
      }));
  add(Kind::View, label("uicheckfriend_view"), always,
      closing([id] { ZQLinkManager::Instance().reqCatPlayerBaseInfo(id); }));
  addTeamButtons();
  addRelationButtons();
  addLeagueButtons();
  add(Kind::SendGift, label("uicheckfriend_sendgift"), always, closing([this] { sendGift(); }));
  // Not wrapped in closing, so this action leaves the popup as it is. A player of level 19 doesn't
  // get the button, one of level 20 does.
  add(
      Kind::Manor,
      label(_player.sex == EActorSex::EActorSex_Male ? "uicheckfriend_manor_man"
                                                     : "uicheckfriend_manor_female"),
      [this] { return _player.level >= kManorLevel; }, [id] { ZQManor::Instance().reqEnter(id); });
  addTeacherButtons();
  // This action leaves the popup open too, since it adds its buttons to the same list.
  add(
      Kind::More, label("uicheckfriend_more"), [this] { return !_listMoreButtonData.empty(); },
      [this] { showMore(); });
}

void uicheckfriend::addTeamButtons() {
  const std::int64_t id = _player.id;
  const auto isMember = [id] { return team().isPlayerInTeam(id); };
  const auto isLed = [isMember] { return team().isLeader() && isMember(); };
  add(
      Kind::Team,
      [this] {
        return gameText(!team().inTeam() && _nTeamNum > 0 ? "uicheckfriend_applyteam"
                                                          : "uicheckfriend_inviteteam");
      },
      std::not_fn(isMember), closing([this] { inviteOrApply(); }));
  add(
      Kind::TeamApplyLeader, label("uicheckfriend_applyleaderteam"),
      [isMember] { return !team().isLeader() && isMember(); }, closing([] {
        // Asked again at the tap, as the lead may have changed hands since the last refresh. The
        // two actions for leaders below do the same.
        if (!team().isLeader()) team().reqApplyTeamLeader();
      }));
  add(Kind::TeamNewLeader, label("uicheckfriend_newleaderteam"), isLed, closing([id] {
        if (team().isLeader()) team().reqTransferTeam(id);
      }));
  add(Kind::TeamCallMember, label("uicheckfriend_teamcallmember"), isLed,
      closing([] { uitaskarea::Instance().onbutton_leader(); }));
  add(
      Kind::TeamExpel, label("uicheckfriend_removeteam"), [this, isLed] { return isLed() && !isOwnRole(); },
      closing([id] {
        if (team().isLeader()) team().reqExpelTeam(id);
      }));
  // It is the player himself who quits, whoever's popup this is. A leader therefore gets it on his
  // own popup only, while another member gets it on that of any teammate.
  add(
      Kind::TeamQuit, label("uicheckfriend_teamquit"),
      [this, isMember] { return isMember() && (isOwnRole() || !team().isLeader()); },
      closing([] { team().reqQuitTeam(); }));
}

// Four cases: both in a team, the player is told so; only he is, he invites; only the other is, he
// applies; neither is, a team is requested first and then the invitation. Until his count has
// come, the other is taken for one without a team.
void uicheckfriend::inviteOrApply() {
  if (team().inTeam()) {
    if (_nTeamNum > 0) return notify("uicheckfriend_alreadyinteam");
    team().reqInviteTeam(_player.id);
  } else if (_nTeamNum > 0) {
    team().reqApplyTeam(_player.id);
  } else {
    team().reqCreateTeam();
    team().reqInviteTeamMsg(_player.id);
  }
}

void uicheckfriend::addRelationButtons() {
  const std::int64_t id = _player.id;
  add(
      Kind::Friend,
      [id] {
        return gameText(friends().isFriend(id) ? "uicheckfriend_removefriend" : "uicheckfriend_addfriend");
      },
      always, closing([id] {
        // The tap goes by the friendship of that moment and not by the label drawn earlier. Adding
        // goes out at once, deleting only after a question.
        if (!friends().isFriend(id)) return friends().reqAddFriend(id);
        ask(gameText("uicheckfriend_deletefriend_confrim"), [id] { friends().reqDeleteFriend(id); });
      }));
  add(
      Kind::BlackList,
      [id] {
        return gameText(friends().isBlackList(id) ? "uicheckfriend_removeblack" : "uicheckfriend_addblack");
      },
      always, closing([id, name = defuse(_player.name)] {
        // The reverse of the friend button: taking him off the list goes out at once, putting him
        // on it asks first.
        if (friends().isBlackList(id)) return friends().reqDeleteBlack(id);
        ask(gameText("uicheckfriend_addblack_confrim", name), [id] { friends().reqAddBlack(id); });
      }));
}

void uicheckfriend::addLeagueButtons() {
  // transmitExp closes the popup itself, and only when it sends the request, so after a refusal
  // the popup is still there.
  add(
      Kind::ExpTransmit,
      [this] {
        return gameText(player().getLevel() >= _player.level ? "uicheckfriend_exptransmit"
                                                             : "uicheckfriend_exptransmithelp");
      },
      [this] { return ownLeague().IsInLeague() && _player.leagueID == ownLeague().iLeagueID; },
      [this] { transmitExp(); });
  add(
      Kind::LeagueInvite,
      [] {
        // The right changes the label only: inviting and recommending both go through
        // invitePlayer.
        return gameText(ownLeague().haveRight(ELeagueRight::Member_Right_MemberAplyAgree)
                            ? "uicheckfriend_inviteleague"
                            : "uicheckfriend_recommendleague");
      },
      [this] {
        return ownLeague().IsInLeague() && _player.leagueID == 0 &&
               _player.factionID == player().getFactionID();
      },
      closing([id = _player.id] { ownLeague().invitePlayer(id); }));
}

// Level and relation are copied here and stay as they were until the next build. Against a player
// of level 60, one of level 50 gets the first button, one of level 70 the second, and one of level
// 60 neither.
void uicheckfriend::addTeacherButtons() {
  const std::int64_t id = _player.id;
  const int level = _player.level, relation = _player.relation.value_or(0);
  add(
      Kind::BaiShi, label("uicheckfriend_baishi"),
      [level] { return player().getLevel() < level && ZQTeacher::isOffered(); },
      closing([id] { ZQTeacher::Instance().reqAddTeacher(id); }));
  add(
      Kind::ShouTu, label("uicheckfriend_shoutu"),
      [level] { return player().getLevel() > level && ZQTeacher::isOffered(); },
      closing([id] { ZQTeacher::Instance().reqAddStudent(id); }));
  add(
      Kind::DelateShiTu, label("uicheckfriend_delate_shitu"),
      [relation] {
        // Either bit is enough. A card without a relation was read as 0 above, which hides the
        // button.
        return (relation & (ERelationType::eRelationStudent | ERelationType::eRelationTeacher)) != 0;
      },
      closing([id, relation, name = defuse(_player.name)] {
        ask(gameText("uiteacher_confirm_delate_shitu", name),
            [id, relation] { ZQTeacher::Instance().reqDeleteShitu(id, relation); });
      }));
}

// The buttons join as they are, without the filters of refresh. The next refresh builds the
// showing list again and so folds them back behind More.
void uicheckfriend::showMore() {
  std::erase_if(_listButtonShowing, [](const Button& button) { return button.eType == Kind::More; });
  _listButtonShowing.insert(_listButtonShowing.end(), _listMoreButtonData.begin(), _listMoreButtonData.end());
  fillButtons();
}

// The higher of the two gives. The player hears of his own level first.
void uicheckfriend::transmitExp() {
  ZQActivity& activity = ZQActivity::Instance();
  // At equal levels the player is the giver.
  const bool gives = player().getLevel() >= _player.level;
  // Each of the two is held to the limit of his own role. If the player is 50 and the other 40, 50
  // is checked against the giver's limit, then 40 against the receiver's. If they are the other
  // way round, the player's 40 meets the receiver's limit first. A limit not yet known counts as 0
  // and stops nobody.
  for (const auto& [level, isGiver] :
       {std::pair(player().getLevel(), gives), std::pair(_player.level, !gives)}) {
    if (isGiver && level < activity.getExptransmitLevel().value_or(0))
      return notify("uicheckfriend_exptransmit_levellimit");
    if (!isGiver && level < activity.getExptransmitedLevel().value_or(0))
      return notify("uicheckfriend_exptransmit_targetlevellimit");
  }
  if (const auto* map = ZQSceneManager::Instance().csvWorldMap; map && !map->bIsTransmitExp)
    return notify("uicheckfriend_exptransmit_maplimit");
  // Here the request waits for the answer, and only OK sends it. The id is copied into the
  // callback because the popup may show someone else by then.
  if (ZQManor::Instance().isDrinking())
    return uimessagebox::Instance().show(gameText("uihouse_leave_drinkingwarn"),
                                         [id = _player.id](int answer) { callbackExptransmit(answer, id); });
  activity.reqExpTransmitReq(_player.id);
  SetShow(false);
}

void uicheckfriend::callbackExptransmit(int answer, std::int64_t player) {
  if (answer == UIConstants::Answer_OK) ZQActivity::Instance().reqExpTransmitReq(player);
}

void uicheckfriend::sendGift() {
  if (friends().isFriend(_player.id))
    uipresent::Instance().showFriend(_player.id, std::nullopt);
  else
    uipresent::Instance().showStranger(_player);
  uichatmain::Instance().SetShow(false);
  uifriends::Instance().SetShow(false);
}

// Climbing by either of the two is refused before the popup closes, so it stays open. Past that
// check it closes for friend and stranger alike, and the stranger's text is shown. An actor who
// isn't found counts as not climbing.
bool uicheckfriend::mayTouch(const char* strangerText) {
  const ZQActor* other = findActor(_player.id);
  if (player().isClimbing() || (other && other->isClimbing())) {
    notify("uicheckfriend_isclimbing");
    return false;
  }
  SetShow(false);
  const bool isFriend = friends().isFriend(_player.id);
  if (!isFriend) notify(strangerText);
  return isFriend;
}

void uicheckfriend::onbutton_kiss(const UIObject&) {
  if (mayTouch("uicheckfriend_kiss")) player().reqKiss(_player.id);
}

void uicheckfriend::onbutton_hug(const UIObject&) {
  if (mayTouch("uicheckfriend_hug")) player().reqHug(_player.id);
}

}  // namespace zq
