/*
 * Plays the rows of a task play as their delays run out: play fetches the rows and runs those
 * already due, and later update calls run the rest. A result may call play again from inside
 * update, which the serial and the nesting counters account for.
 */
#include "task/ZQTaskPlay.h"

#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "ectype/ZQActorEctype.h"
#include "task/ZQCsvTaskplay.h"

namespace zq {

void ZQTaskPlay::reset() {
  _listTaskPlayCsv.clear();
  ++_nSerial;
}

void ZQTaskPlay::play(int id) {
  constexpr int kMostNestedStarts = 16;
  reset();
  // Only an outermost start clears the count. Sixteen starts in one chain pass; the seventeenth is
  // refused, with the list already emptied by reset.
  if (_nDepth == 0) _nNestedStarts = 0;
  if (++_nNestedStarts > kMostNestedStarts)
    return printError("task play %d starts itself without a delay", id);
  _listTaskPlayCsv = ZQCsvTaskplayManager::Instance().getDataListByID(id);
  _fStartTime = playTime();
  ++_nDepth;
  update();
  --_nDepth;
}

void ZQTaskPlay::update() {
  const double elapsed = playTime() - _fStartTime;
  // A result may replace the play: the rest of its row still runs, but no other row.
  for (const unsigned serial = _nSerial; serial == _nSerial;) {
    // The search begins at the front each time, so rows due together run in table order, not by
    // delay. A delay of 1500 is due at 1.5.
    const auto due = std::ranges::find_if(
        _listTaskPlayCsv, [&](const ZQCsvTaskplay* row) { return elapsed >= row->fDelay * 0.001; });
    if (due == _listTaskPlayCsv.end()) return;
    const ZQCsvTaskplay& row = **due;
    // The row leaves the list before its results run, since they may replace the list. The
    // reference holds, as the list has only pointers to rows.
    _listTaskPlayCsv.erase(due);
    for (int i = 0; i < std::ssize(row.listIResult); ++i)
      ZQActorEctype::Instance().onEctypeResultRun(row.listIResult[i], entryOf(row.listStrResultParam, i + 1));
  }
}

}  // namespace zq
