// What the server tells of the dungeons that it runs itself.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "arena/uisectwarranklist.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "ectype/EctypeResult.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ZQSpecFbEnter.h"
#include "ectype/uiectypefailed.h"
#include "ectype/uiectypefinish.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/other_protocol.h"
#include "team/ZQTeamFollow.h"
#include "ui/notify.h"
#include "ui/uinotificationboard.h"
#include "ui/uinotificationhuge.h"
#include "world/ZQSceneManager.h"

namespace zq {

// The server names a map, while start wants a dungeon's id, so the table row of the map links the
// two.
void ZQActorEctype::onBeginSingleEctypeNtfG2C(const BeginSingleEctypeNtfG2C& msg) {
  const auto* row = ZQCsvEctypeBaseInfoManager::Instance().getDataByMapID(msg.mapid());
  if (!row) return print("not find config");
  ZQEctypeManager::Instance().start(row->iUniqueID);
}

// Stores the message before any early return, so that it can be read even where no dialog opens
// here. The arena and the special map are sorted out first, and of the rest only dungeons in
// eAdvance mode show a result.
void ZQActorEctype::onEctypeEndNtfG2C(const EctypeEndNtfG2C& msg) {
  constexpr int kAllStars = 3;
  msgEctypeEnd = msg;
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // The arena has an end screen of its own.
  if (scene.getMapID() == ZQConstants::ArenaMapID) return;
  if (scene.getMapID() == ZQConstants::SpecialFbMapID) return ZQSpecFbEnter::Instance().specFbEnterInfo(msg);
  if (!scene.csvEctypeBaseInfo || scene.csvEctypeBaseInfo->iPlayGameMode != EEctypeMode::eAdvance) return;
  if (msg.result() == EEctypeResult::eEctypeResult_Success) {
    uiectypefinish::Instance().SetShow(true);
    // A win here counts as all three stars. The record also makes isFinish true for this dungeon,
    // which unlocks those that have it as their precondition.
    setFinish(msg.ectypeid(), kAllStars);
  } else if (msg.result() == EEctypeResult::eEctypeResult_Failed) {
    uiectypefailed::Instance().SetShow(true);
  }
}

// Turns the remaining time into an end on the server's clock, so that nothing has to tick. With 60
// seconds left at time 1000 the end is 1060, and at 1070 getServerLeftCountTime gives -10.
void ZQActorEctype::onEctypeBeginNtfG2C(const EctypeBeginNtfG2C& msg) {
  _fServerEctypeEndTime =
      serverTime() + static_cast<double>(msg.remaintime().value()) * ZQConstants::TimeBase;
}

double ZQActorEctype::getServerLeftCountTime() const { return _fServerEctypeEndTime - serverTime(); }

void ZQActorEctype::onEctypeCountDownNtfG2C(const EctypeCountDownNtfG2C& msg) {
  // Countdowns of the number type are passed over; the others appear as plain text.
  if (msg.countdowntype() != EEctypeCountDownType::eEctypeCountDownType_number)
    uinotification::Instance().addText(msg.content());
}

void ZQActorEctype::onEctypeSeekPosNtfG2C(const EctypeSeekPosNtfG2C& msg) {
  ZQActorMain& main = ZQActorMain::Instance();
  const ZQVector2 pos{msg.posx(), msg.posy()};
  // The origin serves as "no target" and takes the arrow away. A NaN or infinite coordinate makes
  // the squared length non-finite and does the same, so it never becomes a target.
  pos == ZQVector2{} || !std::isfinite(pos.lengthSqr()) ? main.clearPosArrow() : main.setSeekPos(pos);
}

// The board flag wins over the bold one when both are set, and a text with neither goes to the
// ordinary notification.
void ZQActorEctype::onShowTextNtfS2C(const ShowTextNtfS2C& msg) {
  if (msg.board() == 1)
    uinotificationboard::Instance().show(msg.content());
  else if (msg.bold() == 1)
    uinotificationhuge::Instance().show(msg.content());
  else
    uinotification::Instance().addText(msg.content());
}

void ZQActorEctype::onEctypeFlowInfoNtfG2C(const EctypeFlowInfoNtfG2C& msg) {
  onEctypeResultRun(msg.id(), msg.param());
}

// Parses the kind and its text into an action and runs it at once. Kind 0 means that there is
// nothing to do.
void ZQActorEctype::onEctypeResultRun(int kind, const std::string& parameter) {
  if (kind == 0) return;
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  // No row of a flow stands behind this action, hence nullopt. A result without a handler converts
  // to false and is not run; the complaint about it is printed only in debug mode.
  if (const EctypeResult result = dungeon.praseRunScriptEX(kind, parameter, std::nullopt))
    dungeon.runResult(result);
  else if (ZQConfig::Instance().bIsDebug)
    print(formatText("EctypeFlowInfo param error:%d %s", kind, parameter));
}

void ZQActorEctype::onSingleEctypeStatusNtfG2C(const SingleEctypeStatusNtfG2C& msg) {
  // A player who is not found here is skipped, and the status is not kept for later.
  if (ZQActorPlayer* actor = asPlayer(findActor(msg.playerid()))) actor->setStatusEctype(msg.inectype());
}

// Only these two refusals are told to the player; any other result stays silent.
void ZQActorEctype::onSingleEctypeRobberyAckG2C(const SingleEctypeRobberyAckG2C& msg) {
  if (msg.result() == ESingleEctypeRobberyResult::eSingleEctypeResult_Not3Star)
    notify("eSingleEctypeResult_Not3Star");
  else if (msg.result() == ESingleEctypeRobberyResult::eSingleEctypeResult_HaveNoTicket)
    notify("eSingleEctypeResult_HaveNoTicket");
}

bool ZQActorEctype::reqLeaveEctype() {
  // The team follow hears of leaving only once the request has gone out. If sending fails, nothing
  // changes and the caller gets false.
  if (!send(LeaveEctypeReqC2G())) return false;
  ZQTeamFollow::Instance().onLeaveMap();
  return true;
}

void ZQActorEctype::reqSectWarBattle() { send(SectWarBattleReqC2G()); }

void ZQActorEctype::onSectWarBattleAckG2C(const SectWarBattleAckG2C& msg) {
  // Stored before the refresh, so that the list can draw from the new message.
  msgSectWarBattle = msg;
  uisectwarranklist::Instance().refresh();
}

// The position is read at the moment of the call, so call it while the player still stands at the
// point. The dungeon is passed in, not taken from the scene.
void ZQActorEctype::reqSingleEctypeOfflinePoint(int point, int dungeon) {
  const ZQActorMain& main = ZQActorMain::Instance();
  SingleEctypeOfflinePointNtfC2G ntf;
  ntf.set_playerid(Int64(main.getID()));
  ntf.set_ectypeid(dungeon);
  ntf.set_pointnumber(point);
  ntf.set_xpos(main.getPos().fX);
  ntf.set_ypos(main.getPos().fY);
  send(ntf);
}

}  // namespace zq
