/*
 * Sorts the member list and decides which members this player can transmit with. sortMembers gives
 * each member an array of nine numbers, the chosen key first and fixed tie-breakers after it, and
 * puts the arrays in ascending order. The Transmit key asks a TransmitCheck, which reads the
 * player's own values once when it is built; canTransmit builds one for a single member.
 */
#include <algorithm>
#include <array>
#include <cstdlib>

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"
#include "league/ZQLeague.h"
#include "trade/ZQVip.h"

namespace zq {
namespace {

// The player's side of the test, worked out once for a whole list.
class TransmitCheck {
 public:
  explicit TransmitCheck(const ZQLeague& league) : _myLastTime(league.getMyLastTransmitTime()) {
    if (const ZQCsvConfig* config = ZQCommon::getSharedConfig()) _coolDown = config->iTransmitCDTime;
  }

  bool accepts(const league::Member& member) const {
    if (member.playerid == _myID || member.online <= 0 || _busy || member.istransmitting == 1) return false;
    const std::int64_t gap = std::abs(std::int64_t{_myLevel} - member.level);
    const int myNeed = _myLevel >= member.level ? _myGivingGap : _myReceivingGap;
    // Meeting either need is enough: with needs of 10 and 5 a gap of 8 passes and a gap of 4
    // fails.
    if (gap < myNeed && gap < ZQVip::Instance().getTransmitedLevelNeed(member.viplevel)) return false;
    if (!_giverLevel || !_receiverLevel) return false;
    // The higher level gives and the lower receives. Both branches test the giver's level, count
    // and rest time and the receiver's level and count, with the roles swapped.
    if (_myLevel > member.level)
      return _myLevel >= *_giverLevel && member.level >= *_receiverLevel && _mayGive &&
             member.transmittedtime < _activity.getExptransmitedMaxCount(member.level) &&
             isRested(_myLastTime);
    return _myLevel >= *_receiverLevel && member.level >= *_giverLevel && _mayReceive &&
           member.transmittime < _activity.getExptransmitMaxCount(member.level) &&
           isRested(member.lasttransmittime);
  }

 private:
  bool isRested(std::int64_t lastTime) const { return _now - static_cast<double>(lastTime) >= _coolDown; }

  // Declared first because later members are initialised from it, in declaration order.
  const ZQActivity& _activity = ZQActivity::Instance();
  const std::int64_t _myID = ZQActorMain::Instance().getID(), _myLastTime;
  const int _myLevel = ZQActorMain::Instance().getLevel();
  const int _myGivingGap = ZQVip::Instance().getTransmitLevelNeed();
  const int _myReceivingGap = ZQVip::Instance().getTransmitedLevelNeed();
  const std::optional<int> _giverLevel = _activity.getExptransmitLevel();
  const std::optional<int> _receiverLevel = _activity.getExptransmitedLevel();
  const bool _busy = _activity.isExptransmiting();
  const bool _mayGive = _activity.getExptransmitCount() < _activity.getExptransmitMaxCount(_myLevel);
  const bool _mayReceive = _activity.getExptransmitedCount() < _activity.getExptransmitedMaxCount(_myLevel);
  // Fixed for the life of the check, so a whole list is measured against one moment.
  const double _now = serverTime();
  int _coolDown = 0;
};

// Reverses the order of any number, the lowest too.
constexpr std::int64_t highFirst(std::int64_t value) { return ~value; }

using Rank = std::array<std::int64_t, 2>;

// The lower comes first.
Rank rankOf(const league::Member& member, ZQLeague::eSortType key, const TransmitCheck& transmit) {
  using enum ZQLeague::eSortType;
  // highFirst makes 50 into -51 and 40 into -41, so level 50 sorts ahead. Slots not filled are 0
  // for all members and decide nothing.
  switch (key) {
    case Sex:
      return {member.sex};
    case Level:
      return {highFirst(member.level)};
    case Profession:
      return {member.profession};
    case Contribution:
      return {highFirst(member.offertotal)};
    case Position:
      return {member.position};
    case Online:
      return {highFirst(member.online), highFirst(member.offline)};
    case Credits:
      return {highFirst(member.credits)};
    case Transmit:
      // True becomes -2 and false -1, so accepted members come first.
      return {highFirst(transmit.accepts(member))};
    case PrayTask:
      return {highFirst(member.praytaskhelpnum)};
    case Sign:
      break;
  }
  return {};
}

}  // namespace

void ZQLeague::sortMembers(eSortType key, bool flag) {
  if (key < eSortType::Sex || key > eSortType::PrayTask) return;
  const bool reversed = !flag && key != eSortType::Transmit && key != eSortType::PrayTask;
  const TransmitCheck transmit(*this);
  struct Entry {
    std::array<std::int64_t, 9> order;
    league::Member* member;
  };
  std::vector<Entry> entries;
  entries.reserve(listLeagueMembers.size());
  for (league::Member& member : listLeagueMembers) {
    Rank rank = rankOf(member, key, transmit);
    // Only the chosen key is turned round; the tie-breakers keep their direction. Level 50, held
    // as -51, becomes 50 again and level 40 becomes 40, so the lowest now comes first.
    if (reversed) rank = {highFirst(rank[0]), highFirst(rank[1])};
    entries.push_back(
        {{rank[0], rank[1], member.position, highFirst(member.online > 0), highFirst(member.offertotal),
          highFirst(member.level), member.profession, highFirst(member.sex), member.playerid},
         &member});
  }
  // Most notices move nobody.
  if (std::ranges::is_sorted(entries, {}, &Entry::order)) return;
  // The sort isn't stable, but playerid in the last slot settles the remaining ties between
  // different players.
  std::ranges::sort(entries, {}, &Entry::order);
  std::vector<league::Member> sorted;
  sorted.reserve(entries.size());
  // The entries point into listLeagueMembers, so the list must not change until the members are
  // moved out. Pointers taken from it earlier are dead after the assignment below.
  for (const Entry& entry : entries) sorted.push_back(std::move(*entry.member));
  listLeagueMembers = std::move(sorted);
}

bool ZQLeague::canTransmit(const league::Member& member) const {
  return TransmitCheck(*this).accepts(member);
}

std::int64_t ZQLeague::getMyLastTransmitTime() const {
  const league::Member* me = _getMyInfo();
  // With no record of this player the time is 0, as if the last transmission lay at the very start
  // of the clock.
  return me ? me->lasttransmittime : 0;
}

}  // namespace zq
