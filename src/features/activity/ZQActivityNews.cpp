// What enters the news of the main screen: slots that open, levels that are reached, the server's notices.
#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvActivitynews.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/activity.enums.h"
#include "activity/uinews.h"
#include "actor/ZQActorMain.h"
#include "core/Calendar.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "protocol/activity_protocol.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

const ZQCsvDayactivity* activityOf(const ZQCsvActivitynews& news) {
  return ZQCsvDayactivityManager::Instance().getDataByActivityID(news.iActivityID);
}

// Whether the slot that is open now was open at that time already. The same hour of another day, or an
// earlier slot of today, is another opening.
bool wasOpenAt(const ZQCsvActivitynews& news, double time) {
  const Calendar::Date then = Calendar::toDate(time), today = Calendar::toDate(serverTime());
  // On another day the slot of today can't have been open yet, even at the same hour.
  if (then.year != today.year || then.month != today.month || then.day != today.day) return false;
  // Both minutes in ascending order, so one slot has to hold the two of them. For a slot from 600
  // to 660 and now 650, a time of 610 was in this opening and 590 was not.
  const auto [first, last] = std::minmax({then.hour * 60 + then.minute, today.hour * 60 + today.minute});
  const std::vector<std::string>& slots = ZQActivity::getTimeSlot(news);
  for (const std::string& text : slots)
    if (const auto slot = ActivitySlot::parse(text); slot && slot->start <= first && last <= slot->end)
      return true;
  // Without slots the whole day is one opening, and the day is known to be the same here.
  return slots.empty();
}

}  // namespace

void ZQActivity::onNoticeActivityNtfG2C(const NoticeActivityNtfG2C& msg) {
  const auto* row = ZQCsvActivitynewsManager::Instance().getDataByNewsID(msg.newsid());
  if (!row) return;
  ActivityNews news{msg.newsid(), msg.optvalue().value(), msg.optstring()};
  // One entry for each news id is enough, except for StudentTaskReport, where notices with
  // different values stand side by side.
  const bool listed = std::ranges::any_of(listNews, [&](const ActivityNews& other) {
    return other.newsid == news.newsid &&
           (row->iActivityID != StudentTaskReport || other.optvalue == news.optvalue);
  });
  if (listed) return;
  listNews.push_back(std::move(news));
  uinews::Instance().check();
}

// Ignores ids without a row and ids already listed, so callers may repeat it freely.
void ZQActivity::addNewsid(int news) {
  if (!ZQCsvActivitynewsManager::Instance().getDataByNewsID(news)) return;
  if (std::ranges::count(listNews, news, &ActivityNews::newsid) > 0) return;
  listNews.push_back({news});
  uinews::Instance().check();
}

// Keeps the rows that have time slots and only arms the timer. What is open already isn't raised
// here; checkTimeActivity does that, measured from the last login.
void ZQActivity::initNews() {
  _listNewsTimeActivity = ZQCsvActivitynewsManager::Instance().getDatas();
  std::erase_if(_listNewsTimeActivity, [](const auto* news) { return getTimeSlot(*news).empty(); });
  _lastCheckNewsTime = serverTime();
  _checkNextActivity(false);
}

void ZQActivity::checkTimeActivity() {
  raiseOpenedNews(ZQGameClient::Instance().getLastLoginTime());
  uinews::Instance().check();
}

void ZQActivity::raiseOpenedNews(double since) {
  const int map = ZQSceneManager::Instance().getMapID();
  for (const ZQCsvActivitynews* news : _listNewsTimeActivity) {
    // Skips news on the maps its row lists, news whose slot isn't open now, and news whose present
    // opening had begun by the given time, which has had its turn.
    if (std::ranges::count(news->listIMapID, map) > 0 || !meetTimeSlot(*news) || wasOpenAt(*news, since))
      continue;
    const Row* row = activityOf(*news);
    // News without an activity row is raised on its time alone. Otherwise the role must meet level
    // and task and have attempts left, unless the activity can always be attended.
    if (!row || (meetLevel(*row) && meetTask(*row) &&
                 (row->bAlwaysCanAttend || getCount(row->iActivityID) < getMaxCount(*row))))
      addNewsid(news->iNewsID);
  }
  // The next timed check measures from here, so an opening handled now isn't raised again.
  _lastCheckNewsTime = serverTime();
}

// Finds the nearest slot start and sets a single timer for it. Without any readable slot no timer
// runs.
void ZQActivity::_checkNextActivity(bool check) {
  if (check) raiseOpenedNews(_lastCheckNewsTime);
  const int second = Calendar::secondOfDay(serverTime());
  std::optional<int> nearest;
  for (const ZQCsvActivitynews* news : _listNewsTimeActivity)
    for (const std::string& text : getTimeSlot(*news))
      if (const auto slot = ActivitySlot::parse(text)) {
        int delay = slot->start * 60 - second;
        // A start that has passed today counts for tomorrow: one that lies an hour back gives
        // -3600 and is moved on by a day.
        if (delay < 0) delay += ZQConstants::OneDaySceond;
        nearest = std::min(delay, nearest.value_or(delay));
      }
  _timerCheckNewsActivitiy.stop();
  // The extra second puts the check just after the start, when the slot already counts as open.
  if (nearest) _timerCheckNewsActivitiy.once(*nearest + 1, [this] { checkNextActivity(); });
}

void ZQActivity::checkLevelActivityNews() {
  for (const ZQCsvActivitynews* news : _listNewsTimeActivity) {
    const Row* row = activityOf(*news);
    // Equality, not at least: the news belongs to the moment when the level is reached, and higher
    // roles don't get it.
    if (row && row->iActivityLv == ZQActorMain::Instance().getLevel() && meetTask(*row) &&
        getActivityState(*row).state == ZQActivityState::CanJoinAndNotMax)
      addNewsid(news->iNewsID);
  }
}

}  // namespace zq
