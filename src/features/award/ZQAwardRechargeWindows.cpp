// The windows of time inside which the paid features run.
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardtimecontrol.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainsystembutton.h"

namespace zq {

std::optional<Calendar::Date> ZQAwardRecharge::getTimeTable(std::string_view text) {
  return Calendar::parseDate(text, 5);
}

// Badges walk them at every check, so each row is parsed once.
const std::vector<ZQAwardRecharge::Window>& ZQAwardRecharge::windows() const {
  // Entry i of the cache belongs to row i of the table, so the loop only parses rows beyond those
  // already held. A row with unreadable times still gets an entry, or the loop would never
  // advance.
  const auto& rows = ZQCsvAwardtimecontrolManager::Instance().getDatas();
  while (_windows.size() < rows.size()) {
    const ZQCsvAwardtimecontrol* row = rows[_windows.size()];
    const auto start = getTimeTable(row->strStartTime), end = getTimeTable(row->strEndTime);
    _windows.push_back(start && end ? Window{row, Calendar::toTime(*start), Calendar::toTime(*end)}
                                    : Window{row});
  }
  return _windows;
}

// The first row in table order that passes wins. Server level, server day and clock must all fit,
// and both ends of each range count as inside.
const ZQCsvAwardtimecontrol* ZQAwardRecharge::getWorkTimeControl(int id) const {
  const ZQGameClient& client = ZQGameClient::Instance();
  const double now = client.getServerTime();
  const int level = client.getServerLevel(), day = client.getServerDay();
  for (const auto& [row, start, end] : windows())
    if (row->iID == id && row->iServerLevelMin <= level && level <= row->iServerLevelMax &&
        row->iStartTimetoServer <= day && day <= row->iEndTimetoServer && start <= now && now <= end)
      return row;
  return nullptr;
}

// Looks at the clock alone, so it can find a row that the server's level or day rules out above.
const ZQCsvAwardtimecontrol* ZQAwardRecharge::getWindowByClock(int id) const {
  const double now = serverTime();
  for (const auto& [row, start, end] : windows())
    if (row->iID == id && start <= now && now <= end) return row;
  return nullptr;
}

// Goes from strict to loose: a row that is working, then one open by the clock, then the table's
// row for the id even if its time is past or still to come.
const ZQCsvAwardtimecontrol* ZQAwardRecharge::getWindowToShow(int id) const {
  if (const auto* open = getWorkTimeControl(id)) return open;
  if (const auto* open = getWindowByClock(id)) return open;
  return ZQCsvAwardtimecontrolManager::Instance().getDataByID(id);
}

// Finds the nearest start or end still ahead. At 100, windows 50 to 160 and 130 to 200 give -50,
// 60, 30 and 100, so the result is 30; it is empty when nothing lies ahead.
std::optional<double> ZQAwardRecharge::getNextWorkLeftTime() const {
  const double now = serverTime();
  std::optional<double> least;
  for (const Window& window : windows())
    for (const double left : {window.start - now, window.end - now})
      if (left > 0) least = std::min(left, least.value_or(left));
  return least;
}

// Keeps a chain of single shots going: each one refreshes the buttons and then arms the next for
// the following boundary. The chain ends when no boundary is left.
void ZQAwardRecharge::initWorkByServerTime() {
  const auto left = getNextWorkLeftTime();
  if (!left) return _checkWorkTimer.stop();
  // A second late: its end still belongs to a window.
  _checkWorkTimer.once(*left + 1, [this] {
    checkWork();
    initWorkByServerTime();
  });
}

void ZQAwardRecharge::checkWork() {
  uimainsystembutton::Instance().refreshButton(EMainSystemButton::Recharge);
  uimainsystembutton::Instance().refreshButton(EMainSystemButton::LuckDraw);
}

}  // namespace zq
