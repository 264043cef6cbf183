// The tracker's team tab, and its shortcuts.
#include "activity/ZQActivityBlindDate.h"
#include "activity/uiblinddate.h"
#include "activity/uimessageboxdate.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "item/ZQPackageMain.h"
#include "manor/ZQManor.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerTeamUnlock.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"
#include "partner/ZQPartnerTeam.h"
#include "relation/relation.enums.h"
#include "relation/uicheckfriend.h"
#include "task/uitaskarea.h"
#include "team/ZQTeam.h"
#include "team/ZQTeamFollow.h"
#include "team/memberCard.h"
#include "team/uiteam.h"
#include "team/uiteamnearby.h"
#include "ui/PlayerCard.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// kPlaces limits the rows of partners, locked slots and the search entry; kPartnerSlots is the
// last id that addLockedSlotsFrom looks up.
constexpr int kPlaces = ZQTeam::MAXMEMBERCOUNT, kPartnerSlots = 3;

ZQTeam& team() { return ZQTeam::Instance(); }
const ZQCsvEctypeBaseInfo* dungeon() { return ZQSceneManager::Instance().csvEctypeBaseInfo; }
// False when the scene has no dungeon row, so callers need no test of their own.
bool isEnteredAs(int people) { return dungeon() && dungeon()->iEnterPeopleType == people; }
bool canRevivePartners() { return dungeon() && dungeon()->bCanRevivePartner; }

std::string partnerName(int partner) {
  const auto* row = ZQCsvPartnerManager::Instance().getDataByPartnerID(partner);
  return row ? row->strPartnerName : "";
}

// Used for the colour of the price and again at the click, so both follow the same rule.
bool canPayRevival() {
  return ZQPackageMain::Instance().getLockGold() >= ZQConfig::Instance().nPartnerRelivePrice;
}

// Too little gold ends in a notice, and the question is not asked. Otherwise the request is handed
// to ask and is not sent from here.
void askToRevive(std::function<void()> request) {
  if (!canPayRevival()) return notify("uipartner_relive_not_enough");
  ask(gameText("uipartner_relive_messgebox"), std::move(request));
}

void onButtonTeamPartnerRelive(int partner) {
  askToRevive([partner] { ZQPartnerTeam::Instance().reqPartnerRelive(partner); });
}

// Null when the actor is gone as well as when it lives, which lets one test cover both.
const ZQActor* findDead(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  return actor && actor->isDead() ? actor : nullptr;
}

// The partner is looked up before the question and again in the answer, because he may have been
// revived or removed while it stood open. For that reason the callback holds the id and not the
// pointer. The request itself takes the getCsvID of the actor.
void onButtonSinglePartnerRelive(std::int64_t id) {
  if (!findDead(id)) return;
  askToRevive([id] {
    if (const ZQActor* actor = findDead(id))
      ZQPartnerManager::Instance().reqPartnerSingleEctypeRelive(actor->getCsvID());
  });
}

void onButtonOpenTeam() { team().show(); }

void onClickTeamMember(std::int64_t id) {
  // Looked up at the click, since the member may have left after his row was drawn.
  const TeamMember* member = team().getMemberByPlayerID(id);
  if (!member) return;
  uicheckfriend::Instance().show(ECheckFriendType::TaskArea, memberCard(*member));
}

}  // namespace

UIObject uitaskarea::findChild(const UIObject& parent, const char* name) {
  return UIManager::Instance().findChildForMainUI(*this, parent, name);
}

// Rows are used again after the list was idled, so whatever a former use may have switched on is
// reset here. One of the three state groups is left showing. The revive group is not touched:
// showVitals hides it, so each new row has to go through that as well.
UIObject uitaskarea::addTeamRow(const std::string& name, const char* state) {
  const UIObject row = _list_team->AddMultiItem("group_team");
  row->SetUserDataUInt64(0);
  for (const char* group : {"group_online", "group_offline", "group_outview"})
    findChild(row, group)->SetActive(std::string_view(group) == state);
  for (const char* part : {"button_void", "image_leader", "text_inline"})
    findChild(row, part)->SetActive(false);
  findChild(row, "text_teamname")->SetPureText(name);
  return row;
}

// The factor 1.0 keeps the division from being cut to a whole number: 30 of 120 gives 0.25. A
// maximum of 0 gives an empty bar. As it hides the revive group, offerRevival has to come after
// it.
void uitaskarea::showVitals(const UIObject& row, int hp, int hpMax, int level, const char* state) {
  const UIObject group = findChild(row, state);
  findChild(group, "slider_bar")->SetSliderValue(hpMax > 0 ? 1.0 * hp / hpMax : 0);
  findChild(group, "text_teamlevel")->SetPureText(std::to_string(level));
  findChild(row, "group_revive")->SetActive(false);
}

// A price the player cannot pay is written in the red colour, but the button still answers;
// askToRevive then tells him why nothing happens.
void uitaskarea::offerRevival(const UIObject& row, std::function<void()> revive) {
  const ZQConfig& config = ZQConfig::Instance();
  const UIObject group = findChild(row, "group_revive");
  group->SetActive(true);
  findChild(group, "text_reviveprice")
      ->SetText(UIManager::getColorString(gameText("uipartner_relive", config.nPartnerRelivePrice),
                                          canPayRevival() ? config.strColorGreen : config.strColorRed));
  onClick(findChild(group, "button_lockgold"), std::move(revive));
}

void uitaskarea::addMemberRow(const TeamMember& member) {
  const auto view = team().dicMemberView.find(member.playerid);
  // A member counts as away when he is online and the view map says false. One missing from the
  // map is drawn as near, and an offline one as offline whatever the map says.
  const bool away = member.online && view != team().dicMemberView.end() && !view->second;
  const char* state = !member.online ? "group_offline" : away ? "group_outview" : "group_online";
  const UIObject row = addTeamRow(defuse(member.name), state);
  showVitals(row, member.hp, member.hpmax, member.level, state);
  findChild(row, "image_leader")->SetActive(member.playerid == team().nLeaderID);
  const UIObject button = findChild(row, "button_void");
  button->SetActive(true);
  // The id is copied, as the member reference need not last until the click.
  onClick(button, [id = member.playerid] { onClickTeamMember(id); });
  if (!away) return;
  // Reached for members who are away: their row also names the map they are on, or dots if the
  // table does not know it.
  const auto* map = ZQCsvWorldMapManager::Instance().getDataByMapID(member.csvmapid);
  const UIObject place = findChild(row, "text_inline");
  place->SetActive(true);
  place->SetPureText(map ? map->strMapName : "...");
}

void uitaskarea::addDungeonPartners(bool alone) {
  // In a shared dungeon the right to revive lies with the leader. A player without a team, or in a
  // dungeon entered alone, has it himself, and in each case the dungeon must allow it.
  const bool mayRevive = canRevivePartners() && (alone || team().isLeader() || !team().inTeam());
  for (const auto& partner : ZQPartnerTeam::Instance().getPartnerList()) {
    // Members were added before, so partners get the places that are left.
    if (_list_team->GetListItemCount() >= kPlaces) return;
    const UIObject row = addTeamRow(partnerName(partner.partnerid));
    showVitals(row, partner.hp, partner.maxhp, partner.level);
    if (mayRevive && partner.hp <= 0)
      offerRevival(row, [id = partner.partnerid] { onButtonTeamPartnerRelive(id); });
  }
}

// A slot whose level the player has reached is open and gets no row. With an unlock level of 30, a
// player of level 25 sees the row and one of level 30 does not.
void uitaskarea::addLockedSlot(int level) {
  if (level <= ZQActorMain::Instance().getLevel() || _list_team->GetListItemCount() >= kPlaces) return;
  findChild(_list_team->AddMultiItem("group_partnerunlock"), "text_unlocklevel")
      ->SetText(gameText("uitaskarea_teamlimit", level));
}

// Takes the ids from slot to kPartnerSlots: with 2 partners those are 2 and 3, and addLockedSlot
// drops the ones already open. Ids without a row are passed over. It also ends the drawing for the
// tower and for dungeons the client runs, where the buttons of a team have no use.
void uitaskarea::addLockedSlotsFrom(int slot) {
  for (; slot <= kPartnerSlots; ++slot)
    if (const auto* row = ZQCsvPartnerTeamUnlockManager::Instance().getDataByID(slot))
      addLockedSlot(row->iUnlockLevel);
  _list_team->SetListReposition(true);
  _group_teambutton->SetActive(false);
  _group_noteam->SetActive(false);
}

// The count on the tab is brought up to date first, as it shows on both tabs. Dungeons that the
// client runs are left to refreshSingleEctypeTeam, which fills the same list. The order of the
// blocks below is the order of the rows: members, partners, locked slots and last the entry for a
// search.
void uitaskarea::refreshTeam() {
  refreshTeamNum();
  if (!isOnTab(SelectType::Team) || ZQEctypeManager::Instance().isSingle()) return;
  _list_team->IdleAllListItem();
  if (dungeon() && dungeon()->iPlayGameMode == EEctypeMode::eTower) return refreshTowerTeam();

  // In a dungeon entered alone the team may still exist, but its members are not listed.
  const bool alone = isEnteredAs(EEnterPeopleType::eSingle);
  if (!alone)
    for (const TeamMember& member : team().getMembers()) addMemberRow(member);
  addDungeonPartners(alone);
  if (alone || isEnteredAs(EEnterPeopleType::eSingleTeam))
    for (const auto* slot : ZQCsvPartnerTeamUnlockManager::Instance().getDatas())
      addLockedSlot(slot->iUnlockLevel);
  // If a place is left, a team that is matching shows the search, and otherwise its leader gets a
  // row that opens the team window. A plain member sees neither.
  if (_list_team->GetListItemCount() < kPlaces && team().inTeam()) {
    if (team().isMatching())
      _list_team->AddMultiItem("group_searching")->SetActive(true);
    else if (team().isLeader())
      onClick(findChild(_list_team->AddMultiItem("group_findmember"), "button_void"), onButtonOpenTeam);
  }
  _list_team->SetListReposition(true);
  // Forming a team is offered where others may come along and no partner is listed.
  refreshTeamButtons(!alone && ZQPartnerTeam::Instance().getPartnerList().empty());
}

void uitaskarea::refreshTeamButtons(bool offerTeams) {
  _group_teambutton->SetActive(team().inTeam());
  _group_noteam->SetActive(!team().inTeam() && offerTeams);
  _group_leader->SetActive(team().isLeader());
  _group_member->SetActive(!team().isLeader());
  refreshTeamFollow();
}

// Health in the tower is read from getTowerHP and not from an actor. Fallen partners get no offer
// of revival here.
void uitaskarea::refreshTowerTeam() {
  const std::vector<int> partners = ZQPartnerManager::Instance().getTowerList();
  for (const int id : partners)
    if (const ZQPartnerData* partner = ZQPartnerManager::Instance().getPartner(id))
      showVitals(addTeamRow(partnerName(id)), partner->getTowerHP(), partner->getMaxHP(),
                 partner->getLevel());
  addLockedSlotsFrom(static_cast<int>(partners.size()));
}

// Here the partners are read from their actors in the scene, and those without an actor are left
// out. The actor's id is stored in the row, so that the timer can bring the row up to date without
// building the list again.
void uitaskarea::refreshSingleEctypeTeam() {
  if (!isOnTab(SelectType::Team) || !ZQEctypeManager::Instance().isSingle()) return;
  _list_team->IdleAllListItem();
  for (const std::int64_t id : ZQPartnerManager::Instance().getOfflinePartner()) {
    const ZQActor* actor = findActor(id);
    if (!actor) continue;
    const UIObject row = addTeamRow(actor->getName());
    row->SetUserDataUInt64(id);
    showPartnerActor(row);
  }
  // Counted before the locked slots join the same list, or they would pass for partners.
  const int partners = _list_team->GetListItemCount();
  addLockedSlotsFrom(partners);
  if (partners > 0) _timerPartnerTeam.repeat(1, [this] { updatePartnerTeam(); });
}

// Shared by the first drawing and the timer. If the actor has gone, the row stays as it was. The
// id makes a round trip through an unsigned value, hence the casts.
void uitaskarea::showPartnerActor(const UIObject& row) {
  const auto id = static_cast<std::int64_t>(row->GetUserDataUInt64());
  const ZQActor* actor = findActor(id);
  if (!actor) return;
  showVitals(row, actor->getHP(), actor->getHPMax(), actor->getLevel());
  if (actor->getHP() <= 0) offerRevival(row, [id] { onButtonSinglePartnerRelive(id); });
}

void uitaskarea::updatePartnerTeam() {
  // The timer ends itself at the first tick after the tab was left, the panel hidden or the
  // dungeon over; onHide does not stop it.
  if (!isOnTab(SelectType::Team) || !ZQEctypeManager::Instance().isSingle()) return _timerPartnerTeam.stop();
  for (int i = 0; i < _list_team->GetListItemCount(); ++i)
    showPartnerActor(_list_team->GetListItemByIndex(i));
}

void uitaskarea::refreshTeamNum() {
  if (!IsShow()) return;
  const std::string text = gameText("uitaskarea_teamnum");
  // The numbers appear for a team alone; without one the label stands bare.
  _text_teamnum->SetPureText(team().inTeam() ? formatText("%s(%d/%d)", text, team().getMemberCount(), kPlaces)
                                             : text);
}

void uitaskarea::refreshTeamEffect() {
  if (IsShow()) _group_request->SetActive(team().getIsNewMsg());
}

void uitaskarea::refreshTeamFollow() {
  if (!IsShow()) return;
  _button_follow->SetActive(!ZQTeamFollow::Instance().isWork());
  _button_cancel->SetActive(ZQTeamFollow::Instance().isWork());
}

// A click on the open tab brings up the team window unless it already shows. A click from the
// other tab also opens it if the list turns out empty and there is either no team or someone
// applying. The count is right because switchTab has drawn the list by then.
void uitaskarea::ontoggle_teamclick() {
  if (_nSelectType == SelectType::Team) {
    if (!uiteam::Instance().IsShow()) team().show();
    return;
  }
  switchTab(SelectType::Team);
  if (_list_team->GetListItemCount() == 0 && (!team().inTeam() || !team().getApplicants().empty()))
    team().show();
}

void uitaskarea::onbutton_create(const UIObject&) { team().reqCreateTeam(); }
void uitaskarea::onbutton_lookfor(const UIObject&) { team().show(); }
void uitaskarea::onbutton_nearby(const UIObject&) { uiteamnearby::Instance().SetShow(true); }
void uitaskarea::onbutton_follow(const UIObject&) { ZQTeamFollow::Instance().start(); }
void uitaskarea::onbutton_cancel(const UIObject&) { ZQTeamFollow::Instance().stop(); }

void uitaskarea::onbutton_unfollow(const UIObject&) {
  // The notice depends on the request's result, so a call that did not go out is not reported as
  // sent.
  if (team().isLeader() && team().reqCancelTeamFollow()) notify("uiteam_cancelteamfollow_sent");
}

// In his own house the call goes through the manor, elsewhere through the team follow. A dungeon
// bars it unless it is entered as a league, and so does the house of another. When a request
// returns false, this method adds no notice, and the last line is reached after a successful one.
void uitaskarea::onbutton_leader(const UIObject&) {
  ZQManor& manor = ZQManor::Instance();
  if (manor.isInHouse() && manor.isInMyHouse()) {
    if (!manor.reqCallTeamMember()) return;
  } else {
    if (dungeon() && !isEnteredAs(EEnterPeopleType::eLeague)) return notify("teamfollow_called_failed");
    if (manor.isInHouse()) return notify("teamfollow_called_failed_home");
    if (!ZQTeamFollow::Instance().reqCallTeamMember()) return;
  }
  notify("teamfollow_called");
}

void uitaskarea::showDrinkButton(bool show) {
  // The control may still be empty when this is called. A repeated call with the same state ends
  // here too.
  if (!_button_drinkscroll || _button_drinkscroll->IsActive() == show) return;
  _button_drinkscroll->SetActive(show);
  refreshDrinkTime();
}

void uitaskarea::refreshDrinkTime() {
  if (IsShow()) _text_drink_times->SetPureText(std::to_string(ZQManor::Instance().iDrinkLeftTime));
}

void uitaskarea::onbutton_drinkscroll(const UIObject&) { ZQManor::Instance().reqDrinkExpAdd(); }

// The button steps aside while either window of the date is open, and while there is nothing to
// open. The state is read just at the call, so it must be called again after a window or the
// status changes.
void uitaskarea::refreshBlindDate() {
  if (!IsShow()) return;
  const int status = ZQActivityBlindDate::Instance().nBlindDateStatus;
  _button_blinddatescroll->SetActive(status != EBlindDateStatus::EBlindDateStatus_None &&
                                     status != EBlindDateStatus::EBlindDateStatus_Compose &&
                                     !uimessageboxdate::Instance().IsShow() &&
                                     !uiblinddate::Instance().IsShow());
}

// For a matched pair the place decides: a player outside the area gets the window, one who is
// there with his partner gets it without the box, and one who came first gets the box alone. The
// composing status is answered too, although refreshBlindDate hides the button for it.
void uitaskarea::onbutton_blinddatescroll(const UIObject&) {
  ZQActivityBlindDate& date = ZQActivityBlindDate::Instance();
  uiblinddate& window = uiblinddate::Instance();
  uimessageboxdate& box = uimessageboxdate::Instance();
  switch (date.nBlindDateStatus) {
    case EBlindDateStatus::EBlindDateStatus_None:
      return;
    case EBlindDateStatus::EBlindDateStatus_Matched:
      if (!date.isInArea()) return window.show();
      if (date.isPartnerInArea()) {
        window.show();
        return box.SetShow(false);
      }
      window.SetShow(false);
      return box.showComeFirst();
    case EBlindDateStatus::EBlindDateStatus_SetCompose:
      return date.isInArea() ? box.showWait() : window.show();
    case EBlindDateStatus::EBlindDateStatus_Compose:
      return notify("blinddate_composing");
    default:
      return box.show();
  }
}

}  // namespace zq
