/*
 * Builds the history list each time the window is shown, one row for each record that ZQArena
 * holds, or the no-history text when there are none. A record's type picks both the sentence and
 * the sign of the score.
 */
#include "arena/uiarenahistory.h"

#include "arena/ZQArena.h"
#include "common/Text.h"
#include "core/Calendar.h"
#include "core/ZQGameString.h"

namespace zq {
namespace {
constexpr int kChallengeWon = 0, kDefenceWon = 3;
}

void uiarenahistory::onShow() {
  const auto& records = ZQArena::Instance().listArenaRecord;
  _text_nohistory->SetActive(records.empty());
  for (const ArenaRecordData& record : records) {
    const UIObject row = _uilist_history->TryAddListItem();
    const Calendar::Date date = Calendar::toDate(record.timestamp().toNumber());
    row->FindChild("text_time")
        ->SetPureText(
            formatText("%d-%d-%d %d:%02d", date.year, date.month, date.day, date.hour, date.minute));
    row->FindChild("text_history")
        ->SetPureText(gameText("EArenaRecordType_" + std::to_string(record.type()), defuse(record.name()),
                               record.changescore()));
    // The sign comes from the type alone and the number is printed after it: a change of 12 reads
    // +12 for type 0 or 3, otherwise -12.
    const bool won = record.type() == kChallengeWon || record.type() == kDefenceWon;
    row->FindChild("text_score")->SetPureText(formatText("%s%d", won ? "+" : "-", record.changescore()));
  }
  _uilist_history->EndTryAddListItem();
}

}  // namespace zq
