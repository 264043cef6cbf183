/*
 * Fans the client's main events out to the game's singletons: startup, each frame, login, leaving
 * a role, and both ends of a map change. It holds little state of its own beyond a frame counter
 * and the queue of requests sent on entering the world. The work lies in who is told and in what
 * order, since a manager missing from a list simply isn't told. init has to run before initEnd,
 * and update is then called once per frame with the time passed.
 */
#include "core/ZQGameManager.h"

#include "activity/ZQActivity.h"
#include "activity/ZQActivityBlindDate.h"
#include "activity/ZQActivityBoss.h"
#include "activity/ZQQuestion.h"
#include "activity/uiactivityconfirm.h"
#include "activity/uiactivityqueue.h"
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQSimpleActorManager.h"
#include "actor/uiactornumberexp.h"
#include "ai/ZQBulletManager.h"
#include "arena/ZQArena.h"
#include "arena/ZQPvpShow.h"
#include "arena/ZQPvpbattle.h"
#include "arena/ZQRanking.h"
#include "award/ZQAward.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQDayRoll.h"
#include "award/ZQNewEvent.h"
#include "award/ZQPhaseAward.h"
#include "chat/ZQChat.h"
#include "client/uidebug.h"
#include "common/Log.h"
#include "common/System.h"
#include "common/TimerManager.h"
#include "common/ZQObjectManager.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQTween.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ZQSpecFbEnter.h"
#include "ectype/ZQTower.h"
#include "ectype/ZQTreasureMap.h"
#include "ectype/ZQWildKillMonster.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "equip/ZQEquipStarNew.h"
#include "equip/ZQLegendWeapon.h"
#include "fashion/ZQFashion.h"
#include "host/Platform.h"
#include "host/Scene.h"
#include "item/ZQItemChoose.h"
#include "item/ZQPackageMain.h"
#include "item/ZQProduce.h"
#include "item/ZQRecycle.h"
#include "item/uidrug.h"
#include "league/ZQFaction.h"
#include "league/ZQLeague.h"
#include "league/ZQLeagueWar.h"
#include "league/ZQLeagueWar2.h"
#include "login/ZQCreateRole.h"
#include "login/ZQGameSetting.h"
#include "login/ZQLogin.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerLottery.h"
#include "partner/ZQPartnerManager.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/ZQPartnerTeam.h"
#include "pet/ZQPetManager.h"
#include "pet/uisavepet.h"
#include "relation/ZQFriend.h"
#include "relation/ZQMail.h"
#include "relation/ZQMarriage.h"
#include "relation/ZQPhotoManager.h"
#include "relation/ZQRedPacket.h"
#include "relation/ZQTeacher.h"
#include "relation/uianswermarriage.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "task/ZQJourney.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQPrayTask.h"
#include "task/ZQTask.h"
#include "task/ZQTaskPlay.h"
#include "team/ZQTeam.h"
#include "team/ZQTeamFollow.h"
#include "trade/ZQAuction.h"
#include "trade/ZQMall.h"
#include "trade/ZQShop.h"
#include "trade/ZQVip.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/ZQUITipManager.h"
#include "ui/uimessagebox.h"
#include "ui/uimessageboxcountdown.h"
#include "ui/uimessageboxspecial.h"
#include "ui/uinotificationboard.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

namespace zq {

// Runs as one loading step and always reports success, so it is never repeated. The settings must
// be loaded by then, because the values handed to the host below come from them.
bool ZQGameManager::init() {
  ZQSkillManager::Instance().load();
  ZQFaction::Instance().load();
  ZQEquipData::Instance().loadData();
  ZQFashion::Instance().load();

  // The host keeps its own copy of the movement values, so they have to be passed over once here.
  CS_SetGravity(ZQConfig::fGravity);
  CS_SetJumpSpeed(ZQConfig::fJumpSpeed);
  CS_SetClimbSpeed(ZQConfig::fClimbSpeed);
  CS_MaxDropDownSpeed(ZQConfig::fMaxDropDownSpeed);
  CS_JumpHeightThreshold(ZQConfig::fJumpHeightThreshold);
  CS_JumpHorizontalSpeedFactor(ZQConfig::fJumpHorizontalSpeedFactor);
  // The setting is a number, and only 1 turns the option on; any other value counts as off. The
  // next line follows the same rule.
  CS_SetJoystickHideOnRelease(ZQConfig::Instance().nJoystickHide == 1);
  CS_SetVoiceChs2Cht(ZQConfig::Instance().nVoiceChs2Cht == 1);
  // Offline no reset follows that would read them.
  ZQChat::Instance().loadSetting();

  ZQSimpleActorManager::Instance().init();
  ZQUITipManager::Instance().init();
  // Reads the player's saved skill setup, so the user settings have to be loaded in an earlier
  // step.
  ZQPlayerSkill::Instance().loadSkillSetUserConfig();
  ZQPhaseAward::Instance().init();
  return true;
}

// Kept apart from init because the dialogs are set up between the two. The camera is configured
// before the login scene is entered, and the actors are prewarmed after that.
bool ZQGameManager::initEnd() {
  ZQSceneManager::Instance().setupCamera(ZQConfig::Instance().strCameraMode, false);
  ZQSceneManager::Instance().enterLoginScene();
  ZQActorManager::Instance().prewarm();
  return true;
}

// Timers come before the event queue, so what they post is heard in the same frame; what the later ones post
// waits for the next.
void ZQGameManager::update(double delta) {
  // Raised before anything else, so all the updates below see the same number within one frame.
  ++nFrameCount;
  // Actors and bullets both get their first pass before the timers run, and their main pass after,
  // so a timer's callback falls between the two.
  ZQActorManager::Instance().preUpdate();
  ZQBulletManager::Instance().preUpdate();
  TimerManager::Instance().update(delta);
  ZQActorManager::Instance().update();
  ZQBulletManager::Instance().update();
  ZQEctypeManager::Instance().update(delta);
  // Events posted by the actors, bullets and instances updated above are also delivered in this
  // frame.
  ZQEventManager::Instance().update();
  ZQDrovNetwork::Instance().update();
  ZQTeam::Instance().update();
  // Runs after the network and the team, so dialogs draw on what those two have changed in this
  // frame. Managers further down are seen by the dialogs one frame later.
  UIManager::Instance().update(delta);
  ZQManor::Instance().update();
  ZQTeamFollow::Instance().update(delta);
  ZQTween::Instance().update(delta);
  ZQPackageMain::Instance().update(delta);
  ZQTaskPlay::Instance().update();
  ZQActivity::Instance().update();
  ZQTask::Instance().update();
  ZQActorHandler::Instance().update();
  ZQNoviceManager::Instance().update();
  ZQSceneManager::Instance().update();
  // Takes the same delta as the others, so it measures the frame as the host reported it and not
  // the time spent in this method.
  ZQGameSetting::Instance().checkFps(delta);
  ZQLeague::Instance().update();
  ZQChat::Instance().update(delta);
}

// The pool comes first: what later resets hand back goes into the emptied one.
void ZQGameManager::resetWhenLogin() {
  ZQObjectManager::Instance().reset();
  // Dropped before the managers are reset, so no request of the old session is still on record
  // while they start afresh.
  ZQDrovNetwork::Instance().forgetRequests();
  ZQPackageMain::Instance().reset();
  ZQEquipMain::Instance().reset();
  ZQActorHandler::Instance().reset();
  ZQRPManager::Instance().reset();
  ZQChat::Instance().reset();
  ZQShop::Instance().reset();
  ZQMall::Instance().reset();
  ZQActorEctype::Instance().reset();
  ZQPartnerManager::Instance().reset();
  ZQPartnerItemManager::Instance().reset();
  ZQPartnerTaskManager::Instance().reset();
  ZQPartnerStoryManager::Instance().reset();
  ZQPartnerTeam::Instance().reset();
  ZQAuction::Instance().reset();
  ZQTeam::Instance().reset();
  ZQMail::Instance().reset();
  ZQFriend::Instance().reset();
  ZQPhotoManager::Instance().reset();
  ZQTower::Instance().reset();
  ZQFashion::Instance().reset();
  ZQTaskPlay::Instance().reset();
  ZQTask::Instance().reset();
  ZQPetManager::Instance().reset();
  ZQActivity::Instance().reset();
  ZQActivityBoss::Instance().reset();
  ZQActivityBlindDate::Instance().reset();
  ZQNoviceManager::Instance().reset();
  ZQArena::Instance().reset();
  ZQAward::Instance().reset();
  ZQAwardRecharge::Instance().reset();
  ZQOpenUIAction::Instance().reset();
  ZQRecycle::Instance().reset();
  ZQPhaseAward::Instance().reset();
  ZQTreasureMap::Instance().reset();
  ZQPrayTask::Instance().reset();
  ZQPartnerLottery::Instance().reset();
  ZQRanking::Instance().reset();
  ZQLeague::Instance().reset();
  ZQGameModule::Instance().reset();
  ZQVip::Instance().reset();
  ZQProduce::Instance().reset();
  ZQPvpbattle::Instance().reset();
  ZQDayRoll::Instance().reset();
  ZQRedPacket::Instance().reset();
  ZQNewEvent::Instance().reset();
  ZQLeagueWar::Instance().reset();
  ZQManor::Instance().reset();
  ZQSpecFbEnter::Instance().reset();
  ZQJourney::Instance().reset();
  ZQLeagueWar2::Instance().reset();
  ZQPvpShow::Instance().reset();
  ZQLegendWeapon::Instance().reset();
  ZQItemChoose::Instance().reset();
  // A dialog among managers: it keeps state of its own that has to go with the rest.
  uidrug::Instance().reset();
  ZQWildKillMonster::Instance().reset();
  ZQSimpleActorManager::Instance().reset();
  ZQCutSceneManager::Instance().reset();
  ZQGameSetting::Instance().reset();
  ZQQuestion::Instance().reset();
  ZQTeacher::Instance().reset();
  ZQEquipStarNew::Instance().reset();
  ZQMarriage::Instance().reset();
}

// Separate from the login reset: neither calls the other, and only some of the managers appear in
// both. A manager added to one list is not covered by the other.
void ZQGameManager::forgetRole() {
  // The dialogs go first, before the managers below drop their role data.
  UIDlgSet::Instance().forgetRole();
  uiactornumberexp::Instance().forgetRole();
  ZQGameSetting::Instance().forgetRole();
  ZQPackageMain::Instance().forgetRole();
  ZQChat::Instance().forgetRole();
  ZQFriend::Instance().forgetRole();
  ZQTeam::Instance().forgetRole();
  ZQPartnerManager::Instance().forgetRole();
  ZQPetManager::Instance().forgetRole();
  ZQActorEctype::Instance().forgetRole();
  ZQLeague::Instance().forgetRole();
  ZQArena::Instance().forgetRole();
  ZQActivity::Instance().forgetRole();
  ZQActivityBoss::Instance().forgetRole();
  ZQPhaseAward::Instance().forgetRole();
  ZQTask::Instance().forgetRole();
  ZQNoviceManager::Instance().forgetRole();
}

// Going back to the role list does the full login reset and then deals with what may still be
// open. The dialogs come after it, so they close over managers that are already reset.
void ZQGameManager::resetAtRoleList() {
  resetWhenLogin();
  uiactivityqueue::Instance().close();
  uiactivityconfirm::Instance().close();
  // Follows the reset of the same manager inside resetWhenLogin; called earlier, its effect could
  // be wiped again.
  ZQAward::Instance().onRoleList();
  // These stay in every state, but they ask the role that has left.
  uimessagebox::Instance().SetShow(false);
  uimessageboxcountdown::Instance().SetShow(false);
  uimessageboxspecial::Instance().SetShow(false);
  uianswermarriage::Instance().SetShow(false);
  uisavepet::Instance().SetShow(false);
}

// Collects the requests that fill the managers after the world is entered, and hands them to the
// queue instead of sending them here. Each entry looks up its manager only when it runs. The type
// decides whether this counts as a login or as another way in, which changes one request and adds
// one more.
void ZQGameManager::sendMsgWhileNewEnterWorld(int type) {
  // Captured by value below, because the requests can run after this method has returned and its
  // locals are gone.
  const bool login = type == EEnterWorldType::eEnterWorldType_Login;
  std::vector<std::function<void()>> requests = {
      [] { ZQPartnerItemManager::Instance().initReq(); },
      [] { ZQTeam::Instance().initReq(); },
      [] { ZQAuction::Instance().reqAuctionMySaleList(); },
      [] { ZQAwardRecharge::Instance().reqPeriodChargeAwardList(); },
      [login] { ZQAward::Instance().initReq(login); },
      [] { ZQPartnerStoryManager::Instance().initReq(); },
      [] { ZQPartnerTaskManager::Instance().initReq(); },
      [] { ZQPartnerLottery::Instance().initReq(); },
      [] { ZQLeague::Instance().initReq(); },
      [] { ZQActivity::Instance().initReq(); },
      [] { ZQActivity::Instance().initNews(); },
  };
  // Added at the end of the list, behind the requests for the activities themselves, and left out
  // when the world is entered in another way.
  if (login) requests.push_back([] { ZQActivity::Instance().checkTimeActivity(); });
  // Out of the world, the rest is dropped: the next time in it asks anew.
  _listSendMsgFunc.start(std::move(requests), [] { return ZQLogin::Instance().isEnterWorld(); });
}

// Tells the managers that the current map is about to go. There is no test of the map here, so
// ZQCreateRole hears of every change, unlike at the finish. Several listeners, such as the camera
// and the bullets, have no counterpart in onMapChangeFinish, so they must be done with the old map
// here.
void ZQGameManager::onMapChangeStart() {
  // Manor, league and, at the very end, the second league war use a reset of their own name for
  // this event; the meaning within this list is the same.
  ZQManor::Instance().resetForChangeMap();
  ZQLeague::Instance().resetForChangeMap();
  ZQActorManager::Instance().onMapChangeStart();
  ZQCameraManager::Instance().onMapChangeStart();
  ZQCutSceneManager::Instance().onMapChangeStart();
  ZQActorMain::Instance().onMapChangeStart();
  ZQEctypeManager::Instance().onMapChangeStart();
  ZQAutoCombat::Instance().onMapChangeStart();
  ZQArena::Instance().onMapChangeStart();
  ZQPartnerTeam::Instance().onMapChangeStart();
  ZQCreateRole::Instance().onMapChangeStart();
  ZQActorHandler::Instance().onMapChangeStart();
  ZQOpenUIAction::Instance().onMapChangeStart();
  ZQPvpShow::Instance().onMapChangeStart();
  ZQSpecFbEnter::Instance().onMapChangeStart();
  ZQTower::Instance().onMapChangeStart();
  ZQBulletManager::Instance().onMapChangeStart();
  ZQActivity::Instance().onMapChangeStart();
  uinotificationboard::Instance().onMapChangeStart();
  ZQTask::Instance().onMapChangeStart();
  ZQLeagueWar2::Instance().resetForChangeMap();
}

// Tells the managers that the new map is in place. The order differs from the start: here
// ZQActorMain comes before ZQActorManager, there it comes after.
void ZQGameManager::onMapChangeFinish() {
  // The map for creating a role has no world behind it, so only ZQCreateRole is told and the
  // in-game managers are left alone. A manager that must react on that map too belongs below the
  // branch.
  if (ZQSceneManager::Instance().getMapID() == ZQSceneManager::kCreateRoleMap) {
    ZQCreateRole::Instance().onMapChangeFinish();
  } else {
    ZQEctypeManager::Instance().onMapChangeFinish();
    ZQActorMain::Instance().onMapChangeFinish();
    ZQOpenUIAction::Instance().onMapChangeFinish();
    ZQActivity::Instance().onMapChangeFinish();
    ZQActorManager::Instance().onMapChangeFinish();
    ZQArena::Instance().onMapChangeFinish();
    ZQPvpShow::Instance().onMapChangeFinish();
    ZQTask::Instance().onMapChangeFinish();
    ZQLeague::Instance().onMapChangeFinish();
    ZQLeagueWar2::Instance().onMapChangeFinish();
  }
  // Outside the branch, so it is told on both kinds of map, and only after the others have
  // finished theirs.
  ZQNoviceManager::Instance().onMapChangeFinish();
}

void ZQGameManager::gcDetect() {
  print("before collect : " + numberText(sys::usedKilobytes()));
  // The dialogs let go of their share first, so the release that follows can return that memory as
  // well. The other way round it would stay in use until the next call.
  UIManager::Instance().gc();
  sys::releaseMemory();
  // Measured before the event is posted, so the figure covers only the dialogs and the release,
  // not what listeners free in response.
  print("after collect : " + numberText(sys::usedKilobytes()));
  // Posted rather than called directly: listeners hear of it when the event queue is next updated.
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::GC);
}

// Passes on one digit at a time; the dialog itself gathers them, and nothing is kept here.
void ZQGameManager::addDebugPassword(int digit) { uidebug::Instance().addpassword(digit); }

}  // namespace zq
