/*
 * Sends the league's sign-in, donation, achievement and muster requests and applies the answers to
 * ZQLeague's state. The requests change no state; the handlers that store what the server sends
 * then redraw the window that shows it. Waiting times are kept as a pair, the time received and
 * the playTime of its arrival, and secondsLeft works from both. A muster runs two ways:
 * reqMusterOther calls the other members, while onLeagueMusterReqG2C asks this player and sends an
 * answer only on consent.
 */
#include <algorithm>

#include "activity/ZQActivity.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "league/ZQLeague.h"
#include "league/uileagueachievement.h"
#include "league/uileaguecall.h"
#include "league/uileaguedonate.h"
#include "league/uileaguemain.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "shared/ZQRPManager.h"
#include "trade/ZQVip.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQSceneManager.h"

namespace zq {

namespace {

// Tells the player why not.
bool isFreeToMuster() {
  // Drinking is tested first, so a player who is both drinking and transmitting gets one notice,
  // not two.
  const char* refusal = ZQManor::Instance().isDrinking()            ? "teamfollow_isdrinking"
                        : ZQActivity::Instance().isExptransmiting() ? "teamfollow_isexptransmit"
                                                                    : nullptr;
  if (refusal) notify(refusal);
  return !refusal;
}

}  // namespace

void ZQLeague::initRPCondition() {
  // The stored lambda captures this, so the registered checks hold only as long as the league
  // object lives.
  const auto add = [this](int system, bool (ZQLeague::*check)() const) {
    ZQRPManager::Instance().updateCondition(
        system, 1, {.check = [this, check](const RPCondition&, bool) { return (this->*check)(); }});
  };
  add(RPSystem::LeagueApply, &ZQLeague::checkApplyRPCondition);
  add(RPSystem::LeagueSign, &ZQLeague::checkSignRPCondition);
  add(RPSystem::LeagueShop, &ZQLeague::checkShopRPCondition);
  add(RPSystem::LeagueSalary, &ZQLeague::checkSalaryRPCondition);
  add(RPSystem::LeagueDonate, &ZQLeague::checkDonateRPCondition);
  add(RPSystem::LeagueAchievement, &ZQLeague::checkAchievementRPCondition);
}

void ZQLeague::reqLeagueActivityData() { send(GetLeagueActivityDataReqC2G()); }

void ZQLeague::onGetLeagueActivityDataAckG2C(const GetLeagueActivityDataAckG2C& msg) {
  _bShowSignRP = false;
  signin = msg.signin();
  // Must be stored together with signinbegintime below, as getSignWait reads the pair; a new value
  // with an old start would give a wrong wait.
  signinlefttime = msg.lefttime();
  signinbegintime = playTime();
  uileaguemain::Instance().refresh();
}

double ZQLeague::getSignWait() const { return secondsLeft(signinlefttime, signinbegintime); }

void ZQLeague::reqActivityOpt(int activity, int index) {
  PerformLeagueActivityReqC2G req;
  req.set_activity(activity);
  req.set_index(index);
  send(req);
}

void ZQLeague::onPerformLeagueActivityAckG2C(const PerformLeagueActivityAckG2C& msg) {
  // Success brings no new sign state with it, so the activity data is asked for again and
  // onGetLeagueActivityDataAckG2C updates the fields.
  if (!refused(msg.errorcode())) reqLeagueActivityData();
}

int ZQLeague::getCanDonateTimes() const { return ZQVip::Instance().getVipDonateTimes(); }

void ZQLeague::reqDonate(int times) {
  LeagueDonateC2G req;
  req.set_donateaddtimes(times);
  send(req);
}

void ZQLeague::onLeagueDonateG2C(const LeagueDonateG2C& msg) {
  if (refused(msg.result())) return;
  notify("league_donatesuccess");
  // A missing count leaves the old one standing; a negative one, say -1, is stored as 0.
  if (msg.has_donatetimes()) iDonateTimes = std::max(msg.donatetimes(), 0);
  uileaguedonate::Instance().refresh();
  uileaguemain::Instance().refresh();
}

void ZQLeague::onLeagueDonateTimeResG2C(const LeagueDonateTimeResG2C& msg) {
  iDonateTimes = std::max(msg.donatetimes(), 0);
  // Its slider counts from the old number, and would donate more than it shows.
  uileaguedonate::Instance().refresh();
}

void ZQLeague::reqAchievement() { send(LeagueAchievementReqC2M()); }

void ZQLeague::onLeagueAchievementResM2C(const LeagueAchievementResM2C& msg) {
  listAchievements.clear();
  for (const LeagueAchievementData& data : msg.datas())
    listAchievements.push_back({data.achievementID(), data.currentvalue()});
  uileagueachievement& window = uileagueachievement::Instance();
  window.showAnswer([&] { window.refresh(); });
}

void ZQLeague::offerMuster() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const bool there = scene.bLoadFinished && scene.getSceneState() == ZQSceneManager::ESceneState::Game &&
                     scene.getMapID() == BonfireMapID;
  // SetShow also gets false, so coming to another map, or lacking the right, hides the call window
  // again.
  uileaguecall::Instance().SetShow(there && haveRight(ELeagueRight::Member_Right_CallAllMembers));
}

double ZQLeague::getMusterCD() const { return secondsLeft(iMusterCD, _iMusterStartTime); }

void ZQLeague::reqMusterOther() {
  // Returns early, so a player still on cooldown doesn't also get the notice of isFreeToMuster.
  if (getMusterCD() > 0) return notify("league_mustercd");
  if (isFreeToMuster()) send(LeagueMusterReqC2G());
}

void ZQLeague::onLeagueMusterReqAckG2C(const LeagueMusterReqAckG2C& msg) {
  if (!refused(msg.result())) notify("league_mustersuccess");
}

void ZQLeague::onLeagueMusterCoolDownG2C(const LeagueMusterCoolDownG2C& msg) {
  iMusterCD = msg.time();
  _iMusterStartTime = playTime();
  // The flag is only raised here: a message without uiopen leaves it as it was.
  if (msg.uiopen()) bMusterUIBig = true;
  uileaguecall::Instance().refresh();
}

void ZQLeague::reqSetMusterUISmall() { send(LeagueMusterChangeUIC2G()); }

void ZQLeague::onLeagueMusterReqG2C(const LeagueMusterReqG2C& msg) {
  const std::string sponsor = defuse(msg.sponsorname());
  uimessagebox::Instance().show(gameText("league_muster", ZQCommon::getLeaguePositionText(msg.position()),
                                         sponsor, msg.posx(), msg.posy(), sponsor),
                                [this](int result) { onMusterCallback(result); });
}

void ZQLeague::onMusterCallback(int result) {
  // Only OK sends an answer; a refusal stays on this side.
  if (result == UIConstants::Answer_OK) reqResponseMuster();
}

void ZQLeague::reqResponseMuster() {
  // Tested when the player answers, not when the question opens, since drinking or transmitting
  // may begin in between.
  if (isFreeToMuster()) send(LeagueMusterResC2G());
}

}  // namespace zq
