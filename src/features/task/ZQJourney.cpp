/*
 * Keeps the journey's state as the server tells it and derives badges, claims and redraws from it.
 * The detail message replaces the points, the remaining time and both award lists; later notices
 * change only the achievements it listed. Accepted claims are booked locally, without waiting for
 * a new detail message. The badge checks read this state when they are called, so they need no new
 * registration after such a change.
 */
#include "task/ZQJourney.h"

#include "actor/actor.enums.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/achievement_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "task/ZQCsvJourneyachievement.h"
#include "task/ZQCsvJourneyachievementreward.h"
#include "task/uijourney.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kDone = EAchievementState::eAchievementState_done,
              kFetched = EAchievementState::eAchievementState_fetched;
constexpr int kFirstNames = 4;

const ZQCsvJourneyachievement* rowOf(int achievement) {
  return ZQCsvJourneyachievementManager::Instance().getDataByAchievementID(achievement);
}

// Those that are added are of one sex.
void fillUpNames(std::vector<std::string>& names, int count) {
  if (std::ssize(names) >= count) return;
  // One draw serves the whole batch: 6 gives male names, 7 female ones.
  const int sex = randomInt(1, 10) > 6 ? EActorSex::EActorSex_Female : EActorSex::EActorSex_Male;
  while (std::ssize(names) < count) names.push_back(ZQCommon::getRandomName(sex));
}

template <class Request>
void claim(int id) {
  Request req;
  req.set_id(id);
  send(req);
}

}  // namespace

bool ZQJourney::isOpen() const {
  return getLeftTime() > 0 && ZQGameModule::Instance().isUnlock(ZQGameModuleID::Journey);
}

// Works from the seconds that the server gave and the playTime() at which they arrived.
double ZQJourney::getLeftTime() const { return secondsLeft(_ileftTime, _iStartTIme); }

// The pointer leads into listAwardInfo, which the next detail message refills, so it must not be
// kept beyond that.
ZQJourney::Achievement* ZQJourney::getInfo(int achievement) {
  const auto at = std::ranges::find(listAwardInfo, achievement, &Achievement::achievementid);
  return at == listAwardInfo.end() ? nullptr : &*at;
}

bool ZQJourney::_isDone(int achievement) {
  const Achievement* held = getInfo(achievement);
  return held && held->status == kDone;
}

std::vector<const ZQCsvJourneyachievement*> ZQJourney::getAwardDatasByTabID(int day) {
  std::vector<const ZQCsvJourneyachievement*> rows;
  for (const auto* row : ZQCsvJourneyachievementManager::Instance().getDatas())
    if (row->iTabID == day) rows.push_back(row);
  return rows;
}

// The server lists only the fetched point rewards; the other states are worked out from the
// points. With 50 points, a reward at 50 is done and one at 60 undone. An id without a row counts
// as undone.
int ZQJourney::getPointAwardStatus(int reward) const {
  if (std::ranges::count(listPointAwardInfo, reward)) return kFetched;
  const auto* row = ZQCsvJourneyachievementrewardManager::Instance().getDataByRewardID(reward);
  return row && iPoint >= row->iAchievementScore ? kDone : EAchievementState::eAchievementState_undone;
}

// One achievement that is finished but not yet fetched is enough; fetched or unlisted ones don't
// count.
bool ZQJourney::getRPByTabID(int day) {
  return std::ranges::any_of(getAwardDatasByTabID(day),
                             [this](const auto* row) { return _isDone(row->iAchievementID); });
}

std::vector<std::string> ZQJourney::getInitRandomNames() {
  std::vector<std::string> names;
  fillUpNames(names, kFirstNames);
  return names;
}

void ZQJourney::reqAward(int achievement) { claim<AchievementAwardReqC2G>(achievement); }
void ZQJourney::reqPointAward(int reward) { claim<AchievementPointAwardReqC2G>(reward); }

void ZQJourney::reqRandOnlinePlayerName() {
  // The exchange sets the flag and yields its former value, so repeated calls send nothing until
  // the answer clears it.
  if (!std::exchange(_bAskingNames, true)) send(RandOnlinePlayerNameReqC2M());
}

void ZQJourney::onAchievementDetailDataAckG2C(const AchievementDetailDataAckG2C& msg) {
  iPoint = msg.achievementpoint();
  listPointAwardInfo.clear();
  for (const int reward : msg.fetchedpointaward()) listPointAwardInfo.push_back(reward);
  _ileftTime = msg.lefttime();
  _iStartTIme = playTime();
  iCurrentDay = 1;
  listAwardInfo.clear();
  for (const JourneyAchievement& data : msg.achievementdatalist()) {
    listAwardInfo.push_back({data.achievementid(), data.currentvalue(), data.status()});
    // The highest tab among the listed achievements becomes the current day: tabs 1, 3 and 2 give
    // 3. An id without a row stays in the list but has no say here, and an empty list leaves day
    // 1.
    if (const auto* row = rowOf(data.achievementid())) iCurrentDay = std::max(iCurrentDay, row->iTabID);
  }
  _registerBadges();
  // Both may have been drawn before this came.
  uimainsystembutton::Instance().refreshButton(EMainSystemButton::Journey);
  uijourney::Instance().refresh();
}

void ZQJourney::_registerBadges() {
  ZQRPManager& badges = ZQRPManager::Instance();
  // An achievement from an earlier message may be missing from this one, so the old conditions go
  // before the new ones are added.
  badges.removeConditions(RPSystem::Journey);
  // The check captures the id and not the entry, because the entry is gone once the list is
  // refilled.
  for (const Achievement& held : listAwardInfo)
    badges.updateCondition(
        RPSystem::Journey, held.achievementid,
        {.check = [this, id = held.achievementid](const RPCondition&, bool) { return _isDone(id); }});
  // Takes the reward ids to run from 1 to the number of rows; a reward with a higher id would get
  // no badge.
  for (int reward = 1; reward <= ZQCsvJourneyachievementrewardManager::Instance().getDatasCount(); ++reward)
    badges.updateCondition(
        RPSystem::JourneyPoint, reward,
        {.check = [this, reward](const RPCondition&, bool) { return getPointAwardStatus(reward) == kDone; }});
}

void ZQJourney::onAchievementStateNtfG2C(const AchievementStateNtfG2C& msg) {
  for (const JourneyAchievement& data : msg.data())
    if (Achievement* held = getInfo(data.achievementid()))
      *held = {data.achievementid(), data.currentvalue(), data.status()};
  uijourney::Instance().refresh();
}

void ZQJourney::onAchievementAwardAckG2C(const AchievementAwardAckG2C& msg) {
  const auto* row = rowOf(msg.id());
  if (refused(msg.result()) || !row) return;
  iPoint += row->iAchievementScore;
  // The answer's progress isn't read; the entry is set to the full requirement instead. Being
  // fetched and no longer done, it stops raising its badge.
  if (Achievement* held = getInfo(msg.id())) *held = {msg.id(), row->iRequireParam, kFetched};
  uijourney::Instance().refresh();
}

void ZQJourney::onAchievementPointAwardAckG2C(const AchievementPointAwardAckG2C& msg) {
  if (refused(msg.result()) || !ZQCsvJourneyachievementrewardManager::Instance().getDataByRewardID(msg.id()))
    return;
  // From now on getPointAwardStatus() finds the id here and answers fetched before it looks at the
  // points.
  listPointAwardInfo.push_back(msg.id());
  uijourney::Instance().refresh();
}

void ZQJourney::onRandOnlinePlayerNameAckM2C(const RandOnlinePlayerNameAckM2C& msg) {
  _bAskingNames = false;
  listRandomNames.clear();
  for (const std::string& name : msg.names()) listRandomNames.push_back(name);
  // Twelve names from the server are followed by eight made-up ones; a list that already has 20 or
  // more is left as it is.
  fillUpNames(listRandomNames, MAX_NAMES_COUNT);
  uijourney::Instance().refreshRandomNames();
}

}  // namespace zq
