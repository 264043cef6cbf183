// A link that lacks a field which its action needs does nothing.
#include "activity/ZQActivity.h"
#include "activity/ZQQuestion.h"
#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "award/uinewevent.h"
#include "chat/LinkAddress.h"
#include "chat/ZQLinkManager.h"
#include "common/Log.h"
#include "core/Throttle.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "league/ZQLeague.h"
#include "league/uiquestion.h"
#include "login/ZQLogin.h"
#include "protocol/gameworld_protocol.h"
#include "relation/ZQRedPacket.h"
#include "task/ZQPrayTask.h"
#include "task/uitaskwatching.h"
#include "team/ZQTeam.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"
#include "ui/uimessagebox.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Only sends the request; the tip opens when onCatPlayerItemAckG2C gets the answer.
void showItem(const LinkAddress& link) {
  if (link.role(1) && link.guid(2)) ZQLinkManager::Instance().reqCatPlayerItem(*link.role(1), *link.guid(2));
}

void showPet(const LinkAddress& link) {
  if (link.role(1) && link.guid(2)) ZQLinkManager::Instance().reqCatPlayerPet(*link.role(1), *link.guid(2));
}

// The second number is the done mark that createLinkTask wrote, so it tells the state of the
// player who shared the task, not the reader's.
void showTask(const LinkAddress& link) {
  if (link.number(1) && link.number(2)) uitaskwatching::Instance().show(*link.number(1), *link.number(2));
}

// The address names an item id and no owner, so no other player's data is requested.
void showItemKind(const LinkAddress& link) {
  if (const auto item = link.number(1)) UIManager::Instance().showInfo(*item);
}

void joinMatching(const LinkAddress& link) {
  const auto leader = link.role(1);
  const auto lowest = link.number(2), highest = link.number(3);
  if (!leader || !lowest || !highest) return;
  // Both bounds are included: a range of 20 to 30 admits levels 20 and 30 and turns away 19 and
  // 31.
  if (player().getLevel() < *lowest || player().getLevel() > *highest)
    return notify("uiteam_autoteam_levellimit");
  ZQTeam::Instance().reqAutoJoinTeamByID(*leader);
}

void applyToTeam(const LinkAddress& link) {
  if (!link.role(1)) return;
  if (ZQTeam::Instance().inTeam()) return notify("uiteam_joinlink_inteam");
  ZQTeam::Instance().reqApplyTeam(*link.role(1));
}

// Both fields are handed over as optionals, so a missing one is left to openUI.
void helpWithPrayTask(const LinkAddress& link) {
  ZQPrayTask::Instance().openUI(link.role(1), link.number(2));
}

void openDialog(const LinkAddress& link) {
  const auto id = link.number(1), parameter = link.number(2);
  // This id stands for a request to the league instead of a window, so it must be caught before
  // openUI.
  if (id == ZQOpenUIAction::uileaguespeedup) return ZQLeague::Instance().reqLeagueBuildNotice(parameter);
  ZQOpenUIAction::Arguments arguments;
  // With no parameter the list stays empty, which is different from passing 0.
  if (parameter) arguments.push_back(*parameter);
  ZQOpenUIAction::Instance().openUI(id, arguments);
}

// The order decides which notice appears: first that the questions are over, then that this one
// has passed, and then comes the place. Away from the bonfire map the player is asked first, and
// onLinkGoToBonfireConfirm takes the answer.
void answerLeagueQuestion(const LinkAddress& link) {
  const ZQLeague& league = ZQLeague::Instance();
  if (league.bQuestionEnd) return notify("league_bonfire_question_endprompt");
  // A link without a number counts as missed too, since an empty optional differs from every id.
  if (link.number(1) != league.iQuestionID) return notify("league_bonfire_question_miss");
  if (ZQSceneManager::Instance().getMapID() == ZQLeague::BonfireMapID) return uiquestion::Instance().show();
  uimessagebox::Instance().show(gameText("league_bonfire_question_go"),
                                [](int result) { ZQLeague::Instance().onLinkGoToBonfireConfirm(result); });
}

void helpWithDayQuestion(const LinkAddress& link) {
  const auto question = link.number(1), activity = link.number(2);
  const auto asker = link.role(3);
  // An asker who touches their own call for help sends nothing.
  if (question && activity && asker && *asker != player().getID())
    ZQQuestion::Instance().reqHelpPreCheck(*question, *activity, *asker);
}

void joinActivity(const LinkAddress& link) {
  if (const auto activity = link.number(1)) ZQActivity::Instance().join(*activity);
  // The event window closes whether or not a join was requested.
  if (uinewevent::Instance().IsShow()) uinewevent::Instance().SetShow(false);
}

// Without an id the way that the player was on ends, as with one that nobody has.
void walkToNpc(const LinkAddress& link) {
  player().findPathCsv(link.number(1).value_or(0), EDstCharType::NPC);
}

void pickUpRedPacket(const LinkAddress& link) {
  if (const auto index = link.number(1)) ZQRedPacket::Instance().reqPickUpByLook(*index);
}

struct Action {
  std::string_view kind;
  void (*run)(const LinkAddress&);
};
// The kind "map" is handled apart, because its walk keeps state in the manager's private members.
// Another kind needs an entry here, or a touch on it does nothing.
constexpr Action kActions[] = {{"item", showItem},
                               {"pet", showPet},
                               {"task", showTask},
                               {"myitem", showItemKind},
                               {"team", joinMatching},
                               {"join", applyToTeam},
                               {"praytask", helpWithPrayTask},
                               {"ui", openDialog},
                               {"leaguequestion", answerLeagueQuestion},
                               {"dayquestion", helpWithDayQuestion},
                               {"activity", joinActivity},
                               {"npc", walkToNpc},
                               {"redpacket", pickUpRedPacket}};

}  // namespace

// The parsed address lives just for this call, so an action has to copy whatever it needs later.
// An unknown kind is ignored.
void ZQLinkManager::onTextLinkClick(const std::string& url) {
  if (ZQConfig::Instance().bIsDebug) print("onTextLinkClick " + url);
  const LinkAddress link(url);
  if (link.kind() == "map") return _walkTo(link);
  const auto action = std::ranges::find(kActions, link.kind(), &Action::kind);
  if (action != std::end(kActions)) action->run(link);
}

// First of three steps: the walk starts here, onCallbackMapFind asks for the lines, and
// onStageList switches to the right one.
void ZQLinkManager::_walkTo(const LinkAddress& link) {
  const auto place = link.place();
  if (!place) return;
  // Set before the walk begins, because its callback reads them. Fields that the link lacks become
  // empty, so nothing of an earlier link remains.
  _mapFindLineid = link.number(4);
  _mapFindMapid = link.number(5);
  _mapFindServerid = link.number(6);
  // Ends the wait of an earlier link, whose list would otherwise be compared with this link's
  // target.
  _waitsForLinesUntil = 0;
  player().findPathToMap(place->map->iMapID, place->pos.fX, place->pos.fY, [this] { onCallbackMapFind(); });
}

// The place is reached and the line remains. There is nothing to do if the link names no line or
// the player is already on it.
void ZQLinkManager::onCallbackMapFind() {
  if (!_mapFindLineid || *_mapFindLineid == ZQSceneManager::Instance().iLineID) return;
  if (!_mapFindMapid || !_mapFindServerid) return;
  // The label names the place, not the line: what is no line of this map would be a way to elsewhere.
  _waitsForLinesUntil = playTime() + Throttle::kAnswerWait;
  // Kept so that onStageList can tell whether the player is still on the map whose lines were
  // requested.
  _mapOfLines = ZQSceneManager::Instance().getMapID();
  ZQLogin::Instance().reqLineInfo();
}

// True means that the list was meant for a link, even if no switch follows.
bool ZQLinkManager::onStageList(const StageListAckM2C& lines) {
  // Setting the deadline to 0 uses up the wait, so one request accepts one list and the next list
  // gets false. A list that comes after the deadline is refused in the same way.
  if (playTime() > std::exchange(_waitsForLinesUntil, 0)) return false;
  // Who has gone on to another map meanwhile isn't brought back.
  if (_mapOfLines != ZQSceneManager::Instance().getMapID()) return true;
  for (const StageData& line : lines.stagelist())
    if (line.lineid() == _mapFindLineid && line.mapid() == _mapFindMapid &&
        line.serverid() == _mapFindServerid) {
      ZQLogin::Instance().reqSwitchLine(_mapFindMapid, _mapFindServerid);
      break;
    }
  return true;
}

}  // namespace zq
