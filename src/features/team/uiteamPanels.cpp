// The window's panels: applications, invitations, and a recruiting line for the chat.
#include <algorithm>

#include "activity/activity.enums.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "chat/maskInput.h"
#include "league/ZQLeague.h"
#include "relation/ZQFriend.h"
#include "team/PlayerRow.h"
#include "team/ZQTeam.h"
#include "team/uiteam.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQTeam& team() { return ZQTeam::Instance(); }

// The button disappears only if reqInviteTeam returns true, so an invitation that didn't go out
// can be tried again. The id is captured by value because the click comes long after this call.
void addInvitee(const UIObject& list, std::int64_t id, const PlayerRow& row) {
  row.addTo(list, "image_friendtitle", [id](const UIObject& button) {
    if (team().reqInviteTeam(id)) button->SetActive(false);
  });
}

}  // namespace

// The red dot lies outside the panel and is updated even while the panel is closed;
// refreshApplyList then checks for itself whether there is a list to draw.
void uiteam::refreshApply() {
  if (!IsShow()) return;
  _image_redpoint->SetActive(team().isLeader() && !team().getApplicants().empty());
  refreshApplyList();
}

void uiteam::refreshApplyList() {
  if (!_group_apply->IsActive()) return;
  if (team().isLeader())
    for (const TeamRequest& application : team().getApplicants()) {
      const TeamMember& who = application.sourcemember;
      const PlayerRow row{who.name, who.level, who.profession, who.sex, who.honorid};
      row.addTo(_uilist_apply, "image_playertitle",
                [this, id = who.playerid](const UIObject&) { accept(id); });
    }
  // Runs even when no row was added, as for a member who doesn't lead, so that the filling of the
  // list is finished in every case.
  _uilist_apply->EndTryAddListItem();
}

// Answers every application that this player has in the list, since one player may appear under
// several cbd values. If an answer fails, it returns early and his entries stay listed for another
// click.
void uiteam::accept(std::int64_t applicant) {
  for (const TeamRequest& application : team().getApplicants())
    if (application.sourcemember.playerid == applicant && !team().ackAcceptApplyTeam(application.cbd, true))
      return;
  // Comes after the loop because it changes the list which the loop walks.
  team().removeApplicant(applicant);
  refreshApply();
}

void uiteam::onbutton_applylist(const UIObject&) {
  _group_apply->SetActive(!_group_apply->IsActive());
  // Does nothing if the line above has just closed the panel.
  refreshApplyList();
}

// Refuses the applicants one by one; the first answer that fails ends it with the list and the
// panel left as they were.
void uiteam::onbutton_clearlist(const UIObject&) {
  for (const TeamRequest& application : team().getApplicants())
    if (!team().ackAcceptApplyTeam(application.cbd, false)) return;
  team().removeApplicants();
  _group_apply->SetActive(false);
  refreshApply();
}

// ---- inviting

void uiteam::onbutton_addfriends(const UIObject&) {
  // Must come first, as refreshAddfriends returns at once while the panel is hidden.
  _group_addfriends->SetActive(true);
  // If setting these toggles calls their handlers, chooseList finds eTeamAdd already equal to the
  // list and draws nothing.
  _toggle_friends->SetToggleOn(eTeamAdd == ETeamAdd::Friends);
  _toggle_nearby->SetToggleOn(eTeamAdd == ETeamAdd::Nearby);
  team().reqGetNearbySinglePlayer();
  refreshAddfriends();
}

void uiteam::chooseList(const UIObject& toggle, ETeamAdd list) {
  // The toggle going off stops at the first test and stores nothing. Going from Friends to Nearby,
  // the exchange stores Nearby and returns Friends, so the list is redrawn; a repeated Nearby
  // returns Nearby and is ignored.
  if (toggle->GetToggleOn() && std::exchange(eTeamAdd, list) != list) refreshAddfriends();
}

void uiteam::refreshAddfriends() {
  if (!IsShow() || !_group_addfriends->IsActive()) return;
  const UIObject& list = _uilist_friends_contacts;
  if (eTeamAdd == ETeamAdd::Friends) {
    for (const Relation& who : ZQFriend::Instance().getFriendList())
      if (who.online)
        addInvitee(list, who.playerid, {who.name, who.level, who.profession, who.sex, who.honortitle});
  } else {
    for (const SnapShotPlayerData& who : team().msgGetNearbySinglePlayer.playerinfo()) {
      const SnapShotCharacterData character = who.fighterdata().characterdata();
      // The player can be among those nearby, and he is not to invite himself.
      if (const std::int64_t id = character.id().value(); id != ZQActorMain::Instance().getID())
        addInvitee(list, id,
                   {character.name(), who.fighterdata().level(), who.profession(), who.sex(),
                    who.honor().honorid()});
    }
  }
  list->EndTryAddListItem();
}

// ---- the recruiting line

void uiteam::onbutton_team(const UIObject&) {
  // Returns before the channel menu is hidden, so it stays open for another choice.
  if (team().getAutoTeamOption(eTeamAutoOption::eTeamAutoActive) &&
      team().getAutoTeamActivityID() == ZQActivityID::WhiteBoss)
    return notify("uiteam_102_noteam");
  _group_sendchat->SetActive(false);
  openChat(EChatChannel::EChatChannel_MakeTeam);
}

void uiteam::onbutton_league(const UIObject&) {
  _group_sendchat->SetActive(false);
  if (!ZQLeague::Instance().IsInLeague()) return notify("uiteam_chat_notinleague");
  openChat(EChatChannel::EChatChannel_League);
}

void uiteam::openChat(int channel) {
  _chatchannel = channel;
  _group_chat->SetActive(true);
  refreshChat();
}

void uiteam::refreshChat() {
  // Copied from the window's own labels, so those must already show the current goal and levels.
  _text_targetchat->SetPureText(_text_target->GetText());
  _text_levelautochat->SetPureText(_text_levelauto->GetText());
}

void uiteam::onbutton_send_chat(const UIObject&) {
  const std::optional<TeamGoal> goal = team().getFirstGoal();
  const bool forNovice =
      goal && goal->option == eTeamAutoOption::eTeamAutoDragon && ZQActorMain::Instance().isNoobPlayer();
  // Only the player's own words pass through maskInput; the target and the link, whose rich text
  // must stay intact, are added afterwards. An empty result is replaced by the default line.
  const std::string typed = maskInput(_inputfield_type);
  std::string line = forNovice ? gameText("uiteam_noobplayer") : "";
  line += "[" + _text_target->GetText() + _text_levelauto->GetText() + "]";
  line += typed.empty() ? gameText("uiteam_chat_default") : typed;
  line += ZQLinkManager::createApplyteam(team().nLeaderID).richtext;
  ZQChat::Instance().sendMsgUserChat(_chatchannel, line);
  _group_chat->SetActive(false);
}

}  // namespace zq
