/*
 * Holds what the server tells of the free awards and works out from it what is taken, what can be
 * taken and when a red point is due. reset() must come first, as it alone fills the award lists;
 * initReq() then asks for what isn't known yet. Requests change no state: each answer is stored
 * before the pages and main buttons are refreshed. The lists hold ZQAwardData, whose checks call
 * back into this singleton for days, index and time online.
 */
#include "award/ZQAward.h"

#include "actor/ZQActorMain.h"
#include "award/ZQCsvAward.h"
#include "award/ZQCsvAwardlevel.h"
#include "award/ZQCsvRecharge.h"
#include "award/award.enums.h"
#include "award/uiaward.h"
#include "award/uiaward7day.h"
#include "award/uinewevent30dayaward.h"
#include "award/uinewevent7dayaward.h"
#include "award/uineweventlevelupaward.h"
#include "award/uineweventmain.h"
#include "award/uineweventonline.h"
#include "award/uisecondday.h"
#include "common/Log.h"
#include "core/Calendar.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/award_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/ui.enums.h"

namespace zq {

template class Singleton<ZQAward>;

namespace {

bool isUnlock(int module) { return ZQGameModule::Instance().isUnlock(module); }

// Ascending by the given column; the sort is stable, so equal rows keep the order in which the
// table manager gives them.
std::vector<ZQAwardData> sortedAwards(int kind, int ZQCsvAward::*order) {
  auto rows = ZQCsvAwardManager::Instance().getDataListByType(kind);
  std::ranges::stable_sort(rows, {}, order);
  std::vector<ZQAwardData> awards;
  for (const ZQCsvAward* row : rows) awards.push_back({row});
  return awards;
}

void send(std::string_view trace, const Record& request) {
  print(formatText("ZQAward.%s", trace));
  send(request);
}

}  // namespace

// Assigning a fresh base clears just what the servers tell again, so _msgShowTomorrow survives.
// The listener goes too, or a wait begun before the reset would still call checkLoginAward().
void ZQAward::reset() {
  static_cast<ToldAwards&>(*this) = {};
  _onMapChangeFinish.remove();
  init();
}

void ZQAward::init() {
  _listLoginAward = sortedAwards(ZQAwardConstants::Login, &ZQCsvAward::iLoginTotal);
  _list7DayAward = sortedAwards(ZQAwardConstants::Award7Day, &ZQCsvAward::iLoginTotal);
  _listOnlineAward = sortedAwards(ZQAwardConstants::Online, &ZQCsvAward::iSaveIndex);
  // iTimeSpan counts minutes from the start of the time online, not from the award before, so each
  // countdown begins where the previous row's ends: spans of 5, 15 and 30 get the starts 0, 5 and
  // 15.
  int start = 0;
  for (ZQAwardData& award : _listOnlineAward)
    award.onlinestarttime = std::exchange(start, award.csv->iTimeSpan);
}

void ZQAward::initReq(bool login) {
  if (!_msgOnlineAwardInfo) reqOnlineAwardInfo();
  const ZQGameClient& client = ZQGameClient::Instance();
  // Set ahead of the branch below, because checkLoginAward() reads it. It stays false for a
  // reconnection and for a second login on the same day.
  _bInitLogin = login && !Calendar::isSameDay(client.getLastLoginTime(), client.getServerTime());
  // With no days known the check has to wait for onLoginAwardInfoAckG2C(), which makes it at the
  // first answer for Login. With days known no first answer will come, so it is made at once.
  if (_msgLoginAwardInfoDic.empty()) {
    reqLoginAwardInfo(ZQAwardConstants::Login);
    reqLoginAwardInfo(ZQAwardConstants::Award7Day);
  } else {
    checkLoginAward();
  }
  ZQRPManager::Instance().updateCondition(RPSystem::Award, 0,
                                          {.check = [this](const RPCondition&, bool) { return isShowRP(); }});
}

const std::vector<ZQAwardData>* ZQAward::getListByAwardType(int kind) const {
  switch (kind) {
    case ZQAwardConstants::Login:
      return &_listLoginAward;
    case ZQAwardConstants::Online:
      return &_listOnlineAward;
    case ZQAwardConstants::Award7Day:
      return &_list7DayAward;
  }
  return nullptr;
}

// Zero days for a kind not told of yet. No entry may be added for it: initReq() takes an empty map
// as the sign to ask.
ZQAward::Days ZQAward::daysOf(int kind) const {
  const auto at = _msgLoginAwardInfoDic.find(kind);
  return at == _msgLoginAwardInfoDic.end() ? Days() : at->second;
}

double ZQAward::getOnlineAwardTimeSpan() const {
  if (!_msgOnlineAwardInfo) return 0;
  // The server's figure holds for the moment of its message, so the clock's advance since then is
  // added: 100 told at 5000 makes 130 at 5030.
  return serverTime() - _fTimeMsgOnlineAwardInfo + _msgOnlineAwardInfo->onlinetime;
}

// The seven-day kind isn't held back by its module here; is7DayShow() asks about that.
bool ZQAward::hasAvailableAward(int kind) const {
  if (kind == ZQAwardConstants::Login && !isUnlock(ZQGameModuleID::AwardLogin)) return false;
  if (kind == ZQAwardConstants::Online && !isUnlock(ZQGameModuleID::AwardOnline)) return false;
  const auto* awards = getListByAwardType(kind);
  return awards && std::ranges::any_of(*awards, &ZQAwardData::isCanGetAward);
}

// Before the first answer no day counts as taken, so an open module is enough. An empty list
// counts as all taken.
bool ZQAward::is7DayShow() const {
  return isUnlock(ZQGameModuleID::Award7day) &&
         !std::ranges::all_of(_list7DayAward, &ZQAwardData::isGotAward);
}

bool ZQAward::getAward7DayRedpoint() const { return hasAvailableAward(ZQAwardConstants::Award7Day); }

// The awards of the seven days are taken one after another, so that their number is the last day's.
int ZQAward::getMaxGotReward7Day() const {
  return static_cast<int>(std::ranges::count_if(_list7DayAward, &ZQAwardData::isGotAward));
}

bool ZQAward::getLevelAwardGot(int level) const {
  return std::ranges::count(_listLevelAwardFetched, level) > 0;
}

bool ZQAward::hasLevelAward() const {
  const int level = ZQActorMain::Instance().getLevel();
  return std::ranges::any_of(ZQCsvAwardlevelManager::Instance().getDatas(), [&](const ZQCsvAwardlevel* row) {
    return row->iLevel <= level && !getLevelAwardGot(row->iLevel);
  });
}

bool ZQAward::hasOfflineExp() const { return ZQActorMain::Instance().getOfflineExp() != UInt64::zero; }

bool ZQAward::getAwardRedpoint() const {
  // The module is asked about here because hasLevelAward() doesn't do it. The seven days stay out,
  // having getAward7DayRedpoint().
  return hasAvailableAward(ZQAwardConstants::Login) || hasAvailableAward(ZQAwardConstants::Online) ||
         hasOfflineExp() || (isUnlock(ZQGameModuleID::AwardLevel) && hasLevelAward());
}

bool ZQAward::isShowRP() const { return uineweventmain::Instance().getRedPoint(uineweventmain::Award); }

void ZQAward::checkLoginAward() {
  // Removed first, so that repeated calls don't register it twice and a call from the event ends
  // the wait.
  _onMapChangeFinish.remove();
  if (!_bInitLogin) return;
  // Away from the main screen the check is put off: the listener calls this again after a map
  // change, with _bInitLogin still set.
  if (UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN)
    return ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, _onMapChangeFinish);
  if (!hasAvailableAward(ZQAwardConstants::Login) || !isUnlock(ZQGameModuleID::Award)) return;
  // Cleared only when the page opens, so that one login opens it at most once.
  _bInitLogin = false;
  uineweventmain::Instance().show(ZQNewEventCsvID::AwardLogin);
}

void ZQAward::checkRedpoint() { uineweventmain::Instance().refreshRedpoint(); }

void ZQAward::onAwardsChanged() {
  uiaward::Instance().refresh();
  checkRedpoint();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Award);
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Award7Day);
}

void ZQAward::openUI(int rechargeId) {
  const auto* row = ZQCsvRechargeManager::Instance().getDataByRechargeID(rechargeId);
  if (!row || row->listIOpenUI.empty()) return;
  const std::vector<int>& screen = row->listIOpenUI;
  // The first number is the screen and the rest are its arguments: 12, 3, 4 opens 12 with 3 and 4.
  ZQOpenUIAction::Instance().openUI(screen.front(),
                                    ZQOpenUIAction::Arguments(screen.begin() + 1, screen.end()));
}

void ZQAward::reqLoginAwardInfo(int kind) {
  LoginAwardInfoReqC2G req;
  req.set_type(kind);
  send("reqLoginAwardInfo", req);
}

void ZQAward::reqLoginAward(int kind) {
  LoginAwardReqC2G req;
  req.set_type(kind);
  send("reqLoginAward", req);
}

void ZQAward::reqOnlineAwardInfo() { send("reqOnlineAwardInfo", OnLineAwardInfoReqC2G()); }
void ZQAward::reqOnlineAward() { send("reqOnlineAward", OnLineAwardReqC2G()); }

void ZQAward::reqFetchLevelAward(int level) {
  FetchLevelAwardReqC2G req;
  req.set_level(level);
  send("reqFetchLevelAward", req);
}

void ZQAward::reqFetchTomorrowAward() { send("reqFetchTomorrowAward", FetchTomorrowAwardReqC2G()); }

void ZQAward::onLoginAwardInfoAckG2C(const LoginAwardInfoAckG2C& msg) {
  // True only if the kind had no entry yet; a later answer just overwrites the numbers.
  const bool first =
      _msgLoginAwardInfoDic.insert_or_assign(msg.type(), Days{msg.logindays(), msg.awarddays()}).second;
  uinewevent30dayaward::Instance().refresh();
  uinewevent7dayaward::Instance().refresh();
  uiaward7day::Instance().refresh();
  onAwardsChanged();
  if (!first) return;
  // Until now it looked as if none of the seven were taken.
  if (msg.type() == ZQAwardConstants::Award7Day)
    uimainsystembutton::Instance().refreshButton(EMainSystemButton::Award7Day);
  // A later one would open the page in the middle of play.
  if (msg.type() == ZQAwardConstants::Login) checkLoginAward();
}

void ZQAward::onLoginAwardAckG2C(const LoginAwardAckG2C& msg) {
  if (!msg.success()) return;
  _msgLoginAwardInfoDic[msg.type()] = {msg.logindays(), msg.awarddays()};
  uinewevent30dayaward::Instance().refresh();
  uinewevent7dayaward::Instance().onGetAward();
  uiaward7day::Instance().onGetAward();
  onAwardsChanged();
  // With the last of the seven days taken is7DayShow() can turn false, which concerns more than
  // the red points.
  if (msg.awarddays() == SevenDayView::kDays) uimainsystembutton::Instance().refresh();
}

// Figure and clock reading must change together: with an old reading getOnlineAwardTimeSpan()
// would count the time before this message twice.
void ZQAward::setOnlineInfo(OnlineInfo info) {
  _msgOnlineAwardInfo = info;
  _fTimeMsgOnlineAwardInfo = serverTime();
  uineweventonline::Instance().refresh();
  onAwardsChanged();
}

void ZQAward::onOnLineAwardInfoAckG2C(const OnLineAwardInfoAckG2C& msg) {
  setOnlineInfo({msg.index(), msg.onlinetime()});
}

void ZQAward::onOnLineAwardAckG2C(const OnLineAwardAckG2C& msg) {
  if (msg.success()) setOnlineInfo({msg.index(), msg.onlinetime()});
}

void ZQAward::onFetchLevelAwardAckG2C(const FetchLevelAwardAckG2C& msg) {
  // A level that comes twice changes nothing, as getLevelAwardGot() only asks whether it is there.
  _listLevelAwardFetched.push_back(msg.level());
  uineweventlevelupaward::Instance().refresh();
  onAwardsChanged();
}

void ZQAward::onLevelAwardListAckG2C(const LevelAwardListAckG2C& msg) {
  const auto levels = msg.fetchedlist();
  _listLevelAwardFetched.assign(levels.begin(), levels.end());
  uineweventlevelupaward::Instance().refresh();
  onAwardsChanged();
}

void ZQAward::onShowTomorrowLoginAwardNtfG2C(const ShowTomorrowLoginAwardNtfG2C& msg) {
  // Set whatever isshow() says; that only decides whether the page opens at once.
  _msgShowTomorrow = true;
  uimainsystembutton::Instance().refresh();
  if (msg.isshow()) uisecondday::Instance().SetShow(true);
}

void ZQAward::onHideTomorrowLoginAwardNtfG2C(const HideTomorrowLoginAwardNtfG2C&) {
  _msgShowTomorrow = false;
  uimainsystembutton::Instance().refresh();
}

}  // namespace zq
