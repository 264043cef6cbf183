/*
 * Plays the server's part in the daily activities: it counts them, turns them into score, chests
 * and energy, sells back missed ones and runs two timed rooms. serve() registers the handlers, and
 * they all work on the state of the one instance. A room goes from enqueue() through a delayed
 * invitation and the client's request to enter to a map change, from which onEnterMap() starts
 * playRoom(). That ends in complete(), where a finished activity is booked. Delayed steps carry
 * the ticket of their queue or room and do nothing once _ticket has moved on.
 */
#include "sample/servers/SampleActivities.h"

#include "activity/ZQActivity.h"
#include "activity/ZQActivityDance.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvDayactivityscoreaward.h"
#include "activity/activity.enums.h"
#include "headless/HeadlessHost.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "sample/servers/SampleProduce.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

constexpr int kMoney = 1, kLockGold = 3, kExp = 10;
constexpr double kMatchSeconds = 5;
// The last bit is lost if the id passes through a double, where neighbouring values lie 32 apart
// at this size. The answer would then no longer match in serveTransmission().
constexpr std::int64_t kAsk = std::int64_t{9} << 54 | 1;  // more than a double holds

const SampleFeature::Entry entry = SampleFeature::enter<SampleActivities>("activity");

// Null for an id that the table lacks. complete(), enqueue() and the line activitydone check for
// it.
const ZQCsvDayactivity* rowOf(int activity) {
  return ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
}

const auto& chests() { return ZQCsvDayactivityscoreawardManager::Instance().getDatas(); }

// out is passed by value but is a handle onto the entry in the message, so what is set here is
// sent with that message.
void fill(ActivityCount out, int activity, int count) {
  out.set_activityid(activity);
  out.set_count(count);
}

}  // namespace

void SampleActivities::serve() {
  serveDay();
  serveFindBack();
  serveRooms();
  serveTransmission();
  on([this](const OnJoinActivityForScriptReqC2G& req) {
    if (const auto script = scripts.find(req.id()); script != scripts.end()) script->second();
  });
  // try_emplace leaves an entry that is already there, so another server's own script for the
  // bonfire is kept.
  scripts.try_emplace(ZQLeague::BonfireActivityID,
                      [] { SampleWorld::Instance().changeMap(ZQLeague::CityMapId); });
  on([this](const AddFireReqC2G&) {
    ++_fuel;
    tellFire();
  });
}

void SampleActivities::addLines(Terminal& terminal) {
  terminal.add("activitydone ACTIVITY", "you have done it once more", [this](int activity) {
    // complete() returns silently for an unknown activity, so the refusal has to come from here.
    if (!rowOf(activity)) return refuse("there is no such activity");
    complete(activity);
    return true;
  });
  terminal.add("missed", "yesterday you missed three bounties and the falling floor", [this] {
    // Replaces what was missed before, so giving the line twice doesn't add up.
    _missed = {{ZQActivityID::Bounty, 3}, {ZQActivityID::DropFloor, 1}};
    ActivityFindListAckG2C ack;
    for (const auto& [activity, count] : _missed) fill(ack.add_activityfindlist(), activity, count);
    send(ack);
  });
  terminal.add("lesson", "Linnet offers to pass on experience", [] {
    AskExpTransmitReqG2C ask;
    ask.set_requestid(Int64(kAsk));
    ask.set_requestname("Linnet");
    ask.set_requestlevel(role().level + 10);
    send(ask);
  });
}

void SampleActivities::onEnterMap(int map) {
  if (map == ZQLeague::CityMapId) tellFire();
  // _room is set before the map change that leads here. Entering the room's map without it starts
  // nothing.
  if (map == ZQActivityDance::kRoomMap && _room != 0) return playRoom();
  // Leaving a room raises the ticket, which drops the steps and the ending still planned for it.
  // Without a room the ticket stays, so a player who changes maps while queueing still gets the
  // invitation.
  if (std::exchange(_room, 0) != 0) ++_ticket;
}

void SampleActivities::tellFire() const {
  FireActivityInfoNtfG2C ntf;
  ntf.set_playernum(3);
  // Without fuel the fire gives 10, and each piece added gives 5 more: after two it is 20.
  ntf.set_expadd(10 + 5 * _fuel);
  ntf.set_rollernum(1);
  send(ntf);
}

// ---- counts and chests

void SampleActivities::serveDay() {
  on([this](const ActivityListReqC2G&) {
    ActivityListAckG2C ack;
    ack.set_activityscore(_score);
    for (const auto& [activity, count] : _counts) fill(ack.add_activitylist(), activity, count);
    for (const auto* chest : chests()) describe(ack.add_scoreawardlist(), *chest);
    send(ack);
  });
  on([this](const FetchActivityScoreAwardReqC2G& req) {
    const auto* chest = ZQCsvDayactivityscoreawardManager::Instance().getDataByRewardID(req.awardid());
    // The insertion comes last, so a chest counts as fetched only once the score suffices. It
    // fails for a chest already fetched, which keeps the items from being given twice. A refused
    // request gets no answer.
    if (!chest || _score < chest->iRewardScore || !_fetched.insert(chest->iRewardID).second) return;
    // The two lists run in parallel: the number at an index belongs to the item at the same index.
    for (std::size_t i = 0; i < chest->listIRewardItemID.size(); ++i)
      role().give(chest->listIRewardItemID[i], chest->listIRewardItemNum[i]);
    report(*chest);
  });
}

void SampleActivities::describe(ActivityScoreAward out, const ZQCsvDayactivityscoreaward& chest) const {
  out.set_awardid(chest.iRewardID);
  // Fetched is tested first, because the score still reaches the chest's threshold after it has
  // been emptied.
  out.set_state(_fetched.contains(chest.iRewardID) ? EActivityAwardState::eActivityAward_Fetched
                : _score >= chest.iRewardScore     ? EActivityAwardState::eActivityAward_CanFetch
                                                   : EActivityAwardState::eActivityAward_CanNotFetch);
}

void SampleActivities::report(const ZQCsvDayactivityscoreaward& chest) const {
  RefreshActivityScoreAwardAckG2C ack;
  describe(ack.mutable_activityscoreaward(), chest);
  send(ack);
}

// The count goes up and is reported even when nothing more can be earned. Score and energy come
// only while the total for this activity stays within its limit.
void SampleActivities::complete(int activity) {
  const ZQCsvDayactivity* row = rowOf(activity);
  if (!row) return;
  const int count = ++_counts[activity];
  RefreshActivityDataAckG2C data;
  fill(data.mutable_activitydata(), activity, count);
  send(data);
  // With 10 points a time and a limit of 30, the third time still earns, as 30 is not above 30.
  // The fourth would make 40 and ends here, before score and energy.
  if (count * row->iAddScorePerTime > row->iScoreAll) return;

  const int before = std::exchange(_score, _score + row->iAddScorePerTime);
  RefreshActivityTotalScoreNtfG2C score;
  score.set_totalscore(_score);
  send(score);
  // Reports just the chests that this step has opened. When the score goes from 20 to 30, a chest
  // at 30 is reported and one at 20 is not, since it was open before.
  for (const auto* chest : chests())
    if (before < chest->iRewardScore && chest->iRewardScore <= _score) report(*chest);
  SampleProduce::Instance().changeEnergy(row->iAddEnergyPerTime);
}

// ---- what was missed

void SampleActivities::serveFindBack() {
  on([this](const TakeActivityFindAwardReqC2G& req) {
    // An activity that wasn't missed gets an entry of 0 here, so any number of times from 1 up is
    // refused. left refers to the entry itself, and it is lowered only after the payment.
    int& left = _missed[req.activityid()];
    if (req.times() < 1 || req.times() > left ||
        !findBack({{req.activityid(), req.times()}}, req.paytype(), 100))
      return;
    TakeActivityFindAwardAckG2C ack;
    fill(ack.mutable_activityfind(), req.activityid(), left -= req.times());
    send(ack);
  });
  on([this](const TakeActivityFindAwardAllReqC2G& req) {
    // Taking everything at once costs 90 percent of the single prices. If the role can't pay, the
    // list stays for another try.
    if (!findBack(_missed, req.paytype(), 90)) return;
    _missed.clear();
    send(TakeActivityFindAwardAllAckG2C());
  });
}

// Adds up the whole price before anything is paid or given, so the role gets either all the items
// or none and loses nothing on a refusal.
bool SampleActivities::findBack(const std::map<int, int>& times, int payType, int percent) {
  const bool money = payType == EActivityFindPayType::eActivityFindPayType_Money;
  std::int64_t price = 0;
  std::map<int, int> items;
  for (const auto& [activity, count] : times) {
    // Entries of 0 are left behind by used-up or unknown activities. They must be skipped before
    // the row is read, since an unknown one has no row.
    if (count == 0) continue;
    const ZQCsvDayactivity& row = *rowOf(activity);
    // Multiplies before dividing, so the fraction is cut off once for each activity: 15 for one,
    // three times at 90 percent, is 4050 / 100 = 40.
    price += (money ? static_cast<std::int64_t>(row.n64CostMoney.value()) : row.iCostBandGold) * count *
             percent / 100;
    items[money ? row.iMoneyItem : row.iBandGoldItem] += count;
  }
  if (!role().pay({{money ? kMoney : kLockGold, price}})) return false;
  for (const auto& [item, count] : items) role().give(item, count);
  return true;
}

// ---- the rooms

void SampleActivities::serveRooms() {
  // These two can be joined by script as well as by the request below, and both ways end in
  // enqueue().
  for (const int activity : {ZQActivityID::Dance, ZQActivityID::DropFloor})
    scripts[activity] = [this, activity] { enqueue(activity); };
  on([this](const TakeRoomActivityReqC2G& req) { enqueue(req.activityid()); });
  on([this](const LeaveActivityQueueC2M&) {
    _queued = 0;
    // Drops the invitation that enqueue() has already planned.
    ++_ticket;
    send(LeaveActivityQueueNtfG2C());
  });
  on([this](const EnterRoomEctypeReqC2G& req) {
    if (_queued == 0 || req.activityid() != _queued) return;
    // The activity has to move to _room before the map changes, because onEnterMap() reads it to
    // start the game.
    _room = std::exchange(_queued, 0);
    SampleWorld::Instance().changeMap(ZQActivityDance::kRoomMap);
  });
}

void SampleActivities::enqueue(int activity) {
  const ZQCsvDayactivity* row = rowOf(activity);
  TakeRoomActivityAckM2C ack;
  ack.set_activityid(activity);
  // The order matters: the missing row is caught first, since the later tests read it. Closed
  // hours outrank used-up turns, and those outrank waiting already.
  ack.set_result(!row || !ZQActivity::meetTimeSlot(*row) ? ERoomResult::eRoomResult_ActivityClose
                 : _counts[activity] >= row->iMaxCount   ? ERoomResult::eRoomResult_NoMoreTime
                 : _queued == activity                   ? ERoomResult::eRoomResult_HaveWaited
                                                         : ERoomResult::eRoomResult_Success);
  send(ack);
  if (ack.result() != ERoomResult::eRoomResult_Success) return;
  // Queueing for the other activity replaces the first. The new ticket makes the first invitation
  // lapse, so only one arrives.
  _queued = activity;
  HeadlessHost::Instance().later(kMatchSeconds, [this, ticket = ++_ticket] {
    AskToEnterRoomEctypeNtfG2C ntf;
    ntf.set_activityid(_queued);
    if (ticket == _ticket) send(ntf);
  });
}

void SampleActivities::playRoom() {
  // One ticket covers all the steps of this room, and taking it voids whatever was planned
  // earlier.
  const auto after = [this, ticket = ++_ticket](double seconds, std::function<void()> act) {
    HeadlessHost::Instance().later(seconds, [this, ticket, act] {
      if (ticket == _ticket) act();
    });
  };
  if (_room == ZQActivityID::DropFloor) {
    DoDropPlanNtfG2C plan;
    plan.set_planid(1);
    send(plan);
  } else {
    DanceShowUINtfG2C group;
    group.set_groupid(1);
    send(group);
    // Pairs of seconds and step: the dance runs from 0 to 8 seconds, and the ending below follows
    // at 10.
    for (const auto& [seconds, step] : {std::pair{0, 1}, {1, 2}, {5, 3}, {7, 4}, {8, 5}}) {
      DanceStepNtfG2C ntf;
      ntf.set_stepid(step);
      ntf.set_processid(1);
      after(seconds, [ntf] { send(ntf); });
    }
  }
  after(10, [this] {
    // Must come before the map change, on which onEnterMap() sets _room to 0.
    complete(_room);
    SampleWorld::Instance().changeMap(SampleWorld::kTown);
  });
}

// ---- passing on experience

void SampleActivities::serveTransmission() {
  on([this](const ExpTransmitReqC2G&) {
    send(ExpTransmitCheckOKNtfG2C());
    complete(ZQActivityID::ExpTransmit);
  });
  on([this](const AnswerExpTransmitReqC2M& answer) {
    // Only consent to exactly this id counts. Any other answer is passed over without a reply.
    if (answer.agree() != 1 || answer.requestid().value() != kAsk) return;
    role().give(kExp, 50);
    complete(ZQActivityID::ExpTransmited);
    ExpTransmitFinishNtfM2C ntf;
    ntf.set_playerid(Int64(SampleWorld::kLinnet));
    ntf.set_playername("Linnet");
    ntf.set_playerlevel(role().level + 10);
    send(ntf, 2);
  });
}

}  // namespace zq
