/*
 * Keeps what the servers tell about the new server events, decides which rows may be listed and
 * works out the red points. A full answer replaces all steps at once, while the answers for single
 * events replace or patch their own part; both store first and refresh the windows afterwards. The
 * dates on which rows were last seen are kept apart from this, loaded from the user config on
 * reset and written back only by saveRecord(). The red point manager calls back into this class
 * through the condition that reset() registers, so reset() has to run before getRedPoint() can
 * rely on it.
 */
#include "award/ZQNewEvent.h"

#include "actor/ZQActorMain.h"
#include "award/ZQCsvNeweventuimain.h"
#include "award/award.enums.h"
#include "award/uinewevent.h"
#include "award/uineweventchampion.h"
#include "award/uineweventleagueevent.h"
#include "award/uineweventlevelevent.h"
#include "award/uineweventmain.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "login/ZQUserConfig.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/award_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {

// The header declares this instantiation extern, so it has to be defined once, here, for the other
// users of the singleton to link.
template class Singleton<ZQNewEvent>;

namespace {

bool isUnlock(int module) { return ZQGameModule::Instance().isUnlock(module); }

// Only two entries are a limit.
bool isWithin(int value, const std::vector<int>& range) {
  return range.size() != 2 || (range[0] <= value && value <= range[1]);
}

// Leaves out the time of day, so two moments of the same day compare equal.
Calendar::Date today() {
  const Calendar::Date now = Calendar::toDate(serverTime());
  return {now.year, now.month, now.day};
}

// Looks a step up without adding it. A key the server never listed yields the given fallback, or a
// zeroed step if there is none.
template <class Step>
Step stepOf(const std::unordered_map<int, Step>& steps, int key, Step unlisted = {}) {
  const auto at = steps.find(key);
  return at == steps.end() ? unlisted : at->second;
}

}  // namespace

void ZQNewEvent::reset() {
  // Assigns only the base part, which returns all told data to its defaults in one go. The parsed
  // dates in _dates stay, as they depend on the table and not on the player.
  static_cast<ToldEvents&>(*this) = {};
  _dicRecord.clear();
  initRPCondition();
}

void ZQNewEvent::initRPCondition() {
  // Entries look like id-year-month-day and are parted by semicolons. The first dash ends the id
  // and the rest is read as the date; an entry that fails in either part is skipped and the others
  // still load.
  for (const std::string& entry : split(ZQUserConfig::Instance().getNewEventRecord(), ";")) {
    const std::size_t end = entry.find('-');
    if (end == entry.npos) continue;
    const auto id = toInteger(entry.substr(0, end));
    if (const auto date = Calendar::parseDate(entry.substr(end + 1), 3); id && date) _dicRecord[*id] = *date;
  }
  ZQRPManager::Instance().updateCondition(RPSystem::NewEvent, 0,
                                          {.check = [this](const RPCondition&, bool) { return isShowRP(); }});
}

// Every condition must hold, and a null row is never shown. Module 0 means that the row needs no
// unlocking, and a range without exactly two entries sets no limit.
bool ZQNewEvent::canShow(const Row* row) const {
  return row && (row->iUnlockModuleID == 0 || isUnlock(row->iUnlockModuleID)) &&
         isWithin(ZQActorMain::Instance().getLevel(), row->listILv) &&
         isWithin(ZQGameClient::Instance().getServerDay(), row->listIServerDay) && isInDates(*row);
}

// Up to the first instant of the second date. A row whose dates can't be read never shows.
bool ZQNewEvent::isInDates(const Row& row) const {
  if (row.listStrCertainDate.size() != 2) return true;
  // A new entry starts as the range 0 to -1, which no time can lie in, and keeps it if a date
  // can't be read. The row's address is the key, so each row is parsed only once.
  const auto [at, fresh] = _dates.try_emplace(&row, 0, -1);
  if (fresh) {
    const auto first = Calendar::parseDate(row.listStrCertainDate[0], 3),
               last = Calendar::parseDate(row.listStrCertainDate[1], 3);
    if (first && last) at->second = {Calendar::toTime(*first), Calendar::toTime(*last)};
  }
  const double now = serverTime();
  return at->second.first <= now && now <= at->second.second;
}

std::vector<const ZQNewEvent::Row*> ZQNewEvent::getNewEventList() const {
  std::vector<const Row*> rows = ZQCsvNeweventuimainManager::Instance().getDatas();
  // Sorts a copy, highest priority first and lower id first among equals: priorities 5, 9, 9 with
  // ids 1, 4, 2 come out as ids 2, 4, 1. The priority is widened before it is negated, since the
  // lowest int has no positive counterpart.
  std::ranges::sort(rows, {},
                    [](const Row* row) { return std::pair(-std::int64_t{row->iPriority}, row->iID); });
  return rows;
}

// Changes only the memory; saveRecord() has to be called for the record to outlast the session.
// The badges are refreshed because the league's red point depends on it.
void ZQNewEvent::record(int id) {
  _dicRecord[id] = today();
  checkRedpoint();
}

// A record from an earlier day counts as not seen, so the hint comes back each day.
bool ZQNewEvent::hasRecord(int id) const {
  const auto at = _dicRecord.find(id);
  return at != _dicRecord.end() && at->second == today();
}

// Writes the form that initRPCondition() reads. With no records the stored text is left as it is.
void ZQNewEvent::saveRecord() const {
  std::string text;
  for (const auto& [id, date] : _dicRecord)
    text += (text.empty() ? "" : ";") + formatText("%d-%d-%d-%d", id, date.year, date.month, date.day);
  if (!text.empty()) ZQUserConfig::Instance().setNewEventRecord(text);
}

void ZQNewEvent::checkRedpoint() {
  uimainsystembutton::Instance().refreshButton(EMainSystemButton::NewEvent);
  uineweventmain::Instance().refreshRedpoint();
}

// This is the condition itself, asked of the hub window. getRedPoint() below goes through the
// manager, which holds this check as its condition, so calling getRedPoint() from here would go in
// a circle.
bool ZQNewEvent::isShowRP() const { return uineweventmain::Instance().getRedPoint(uineweventmain::Event); }
bool ZQNewEvent::getRedPoint() const { return ZQRPManager::Instance().checkRP(RPSystem::NewEvent, true); }

bool ZQNewEvent::isShowLevelRP() const {
  return isUnlock(ZQGameModuleID::NewEventLevel) && std::ranges::any_of(_dicLevelData, [](const auto& step) {
           return step.second.iAwardState == ENewEventStatus::eNewEventStatus_CanAward;
         });
}

// The only one of these red points that doesn't stand for something to claim: it shows until the
// league row is recorded as seen today.
bool ZQNewEvent::isShowLeagueRP() const {
  return isUnlock(ZQGameModuleID::NewEventLeague) && !hasRecord(ZQNewEventCsvID::League);
}

// A step can be claimed once the total reaches its key. With a total of 5, the steps 3 and 5 light
// the point while unfetched, and step 10 doesn't.
bool ZQNewEvent::isShowTransRP() const {
  return isUnlock(ZQGameModuleID::NewEventExpTransmit) &&
         std::ranges::any_of(_dicTransData, [this](const auto& step) {
           return step.first <= iTransCount && !step.second.bIsFetched;
         });
}

bool ZQNewEvent::isShowChestRP() const {
  return isUnlock(ZQGameModuleID::NewEventExplorer) &&
         std::ranges::any_of(_dicChestData, [](const auto& step) {
           return step.second.bCanReward && !step.second.bHasReward;
         });
}

int ZQNewEvent::getLevelPlayerNum(int level) const { return stepOf(_dicLevelData, level).iPlayerNum; }

// An unlisted level must read as not claimable, so the fallback names that state and doesn't lean
// on a zero.
int ZQNewEvent::getLevelAwardState(int level) const {
  return stepOf(_dicLevelData, level, {0, ENewEventStatus::eNewEventStatus_CannotAward}).iAwardState;
}

bool ZQNewEvent::isFetchedTransAward(int count) const { return stepOf(_dicTransData, count).bIsFetched; }
int ZQNewEvent::getChestUsedPlaces(int event) const { return stepOf(_dicChestData, event).iUsedPlaces; }
bool ZQNewEvent::canFetchChestAward(int event) const { return stepOf(_dicChestData, event).bCanReward; }
bool ZQNewEvent::hasFetchedChestAward(int event) const { return stepOf(_dicChestData, event).bHasReward; }

// An id without a case sends nothing.
void ZQNewEvent::reqNewEventByID(int id) {
  switch (id) {
    case ZQNewEventCsvID::Level:
      return reqLevelRushInfo();
    case ZQNewEventCsvID::League:
      return reqServiceTime();
    case ZQNewEventCsvID::Chuangong:
      return reqExpTransRushInfo();
    case ZQNewEventCsvID::Chest:
      return reqGetChestEventInfo();
    case ZQNewEventCsvID::Champion:
      return reqGroupChampion();
  }
}

void ZQNewEvent::reqNewEventReqC2G() { send(NewEventReqC2G()); }
void ZQNewEvent::reqLevelRushInfo() { send(LevelRushInfoReqC2G()); }
void ZQNewEvent::reqExpTransRushInfo() { send(ExpTransRushInfoReqC2G()); }
void ZQNewEvent::reqServiceTime() { send(ServiceTimeReqC2M()); }
void ZQNewEvent::reqGetChestEventInfo() { send(GetChestEventInfoReqC2G()); }
void ZQNewEvent::reqGroupChampion() { send(GroupChampionReqC2G()); }
void ZQNewEvent::reqBetaWelfare() { send(BetaWelfareReqC2G()); }
void ZQNewEvent::reqChargeWelfare() { send(ChargeWelfareReqC2M()); }

// The claim isn't marked here; the step changes when the answer brings its new data.
void ZQNewEvent::reqFetchLevelRushAward(int level) {
  FetchLevelRushAwardReqC2G req;
  req.set_level(level);
  send(req);
}

void ZQNewEvent::reqFetchExpTransRushAward(int count) {
  FetchExpTransRushAwardReqC2G req;
  req.set_num(count);
  send(req);
}

void ZQNewEvent::reqGetChestEventReward(int event) {
  GetChestEventRewardReqC2G req;
  req.set_eventid(event);
  send(req);
}

// Each keep() overwrites the step with the same key or adds it, so whole lists and single steps
// take the same way. Whoever receives a whole list clears the old one first.
void ZQNewEvent::keep(const LevelRushData& step) {
  _dicLevelData[step.level()] = {step.playernum(), step.canaward()};
}

void ZQNewEvent::keep(const ExpTransRushData& step) { _dicTransData[step.num()] = {step.isfetched() > 0}; }

void ZQNewEvent::keep(const ChestEventData& step) {
  _dicChestData[step.eventid()] = {step.usedplaces(), step.canreward() > 0, step.hadrewarded() > 0};
}

void ZQNewEvent::keep(const GroupChampionData& champions) {
  groupChampion = {{champions.name1(), champions.name2(), champions.name3(), champions.name4()}};
}

void ZQNewEvent::onStepsChanged() {
  uineweventlevelevent::Instance().refresh();
  uinewevent::Instance().refresh();
  uineweventmain::Instance().refreshRedpoint();
}

// Everything is cleared before it is filled, so a step missing from the answer doesn't survive
// from the last one. The flag and the refreshes come at the end, when all the data is in place.
void ZQNewEvent::onNewEventAckG2C(const NewEventAckG2C& msg) {
  _dicLevelData.clear();
  _dicTransData.clear();
  _dicChestData.clear();
  groupChampion.reset();
  for (const auto& step : msg.levelrush()) keep(step);
  for (const auto& step : msg.exptransdata()) keep(step);
  for (const auto& step : msg.chesteventlist()) keep(step);
  if (msg.has_groupchampion()) keep(msg.groupchampion());
  iTransCount = msg.exptranstotalnum();
  iServerTime = msg.servicetime().toNumber();
  // Empty means that the server gave no score, which is kept distinct from a score of 0.
  iLeagueScore = msg.has_leaguescore() ? std::optional(msg.leaguescore()) : std::nullopt;
  iChestNum = msg.openchestnumber();
  bHasReqData = true;
  checkRedpoint();
  uineweventleagueevent::Instance().refresh();
  onStepsChanged();
}

void ZQNewEvent::onLevelRushInfoAckG2C(const LevelRushInfoAckG2C& msg) {
  _dicLevelData.clear();
  for (const auto& step : msg.data()) keep(step);
  onStepsChanged();
}

// Carries at most one step, so the others are kept and not cleared.
void ZQNewEvent::onFetchLevelRushAwardAckG2C(const FetchLevelRushAwardAckG2C& msg) {
  if (msg.has_fetchdata()) keep(msg.fetchdata());
  onStepsChanged();
}

void ZQNewEvent::onExpTransRushInfoAckG2C(const ExpTransRushInfoAckG2C& msg) {
  iTransCount = msg.totalnum();
  _dicTransData.clear();
  for (const auto& step : msg.data()) keep(step);
  onStepsChanged();
}

void ZQNewEvent::onFetchExpTransRushAwardAckG2C(const FetchExpTransRushAwardAckG2C& msg) {
  if (msg.has_fetchdata()) keep(msg.fetchdata());
  onStepsChanged();
}

void ZQNewEvent::onServiceTimeAckM2C(const ServiceTimeAckM2C& msg) {
  iLeagueScore = msg.has_leaguescore() ? std::optional(msg.leaguescore()) : std::nullopt;
  uineweventleagueevent::Instance().refresh();
  uinewevent::Instance().refresh();
}

void ZQNewEvent::onGetChestEventInfoAckG2C(const GetChestEventInfoAckG2C& msg) {
  iChestNum = msg.openchestnumber();
  _dicChestData.clear();
  for (const auto& step : msg.chesteventlist()) keep(step);
  onStepsChanged();
}

// A failed claim leaves the steps and windows as they were.
void ZQNewEvent::onGetChestEventRewardAckG2C(const GetChestEventRewardAckG2C& msg) {
  if (msg.result() != ESysErrorType::ESuccess || !msg.has_chesteventdata()) return;
  keep(msg.chesteventdata());
  onStepsChanged();
}

// Resetting first lets an answer without champions remove the old names.
void ZQNewEvent::onGroupChampionAckG2C(const GroupChampionAckG2C& msg) {
  groupChampion.reset();
  if (msg.has_groupchampion()) keep(msg.groupchampion());
  uineweventchampion::Instance().refresh();
  uinewevent::Instance().refresh();
}

// These two answers bring no state to keep; only their result code is looked at.
void ZQNewEvent::onBetaWelfareAckG2C(const BetaWelfareAckG2C& msg) { refused(msg.ret()); }
void ZQNewEvent::onChargeWelfareAckG2C(const ChargeWelfareAckG2C& msg) { refused(msg.ret()); }

}  // namespace zq
