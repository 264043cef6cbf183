// Traffic by message name, for developers.
#include "common/Files.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"

namespace zq {
namespace {
// Names counted fewer than ten times get no row, and since the totals sum the rows, their bytes
// are missing there too.
constexpr int kLeastCount = 10;

// Thousands are decimal, not 1024: 1536 bytes give "1.536k".
std::string kilo(std::int64_t bytes) { return formatText("%.3fk", static_cast<double>(bytes) * 0.001); }
}  // namespace

// The clock starts with the first message counted in either direction. The map keeps the view and
// not the characters, so the text behind `name` must outlive the entry.
void ZQDrovNetwork::countMessage(TrafficByName& traffic, std::string_view name, std::size_t bytes) {
  if (!_statisticTime) _statisticTime = playTime();
  Traffic& entry = traffic[name];
  ++entry.count;
  entry.bytes += static_cast<std::int64_t>(bytes);
}

bool ZQDrovNetwork::saveNetStat() {
  using Row = std::pair<std::string_view, Traffic>;
  const auto listed = [](const TrafficByName& traffic) {
    std::vector<Row> rows;
    for (const auto& entry : traffic)
      if (entry.second.count >= kLeastCount) rows.push_back(entry);
    std::sort(rows.begin(), rows.end(),
              [](const Row& a, const Row& b) { return a.second.bytes > b.second.bytes; });
    return rows;
  };
  const auto total = [](const std::vector<Row>& rows) {
    std::int64_t bytes = 0;
    for (const Row& row : rows) bytes += row.second.bytes;
    return bytes;
  };
  const auto cells = [](const Row& row) {
    // The division can't meet a zero, because listed() has dropped every count below kLeastCount.
    return formatText("%s,%d,%s,%.2f", row.first, row.second.count, kilo(row.second.bytes),
                      static_cast<double>(row.second.bytes) / row.second.count);
  };

  const auto sent = listed(_sentMessages), received = listed(_receivedMessages);
  const double now = playTime();
  // When nothing was counted yet, now stands in for the start and the time is 00:00. Minutes don't
  // roll over into hours: 3725 seconds print as 62:05.
  const int seconds = static_cast<int>(roundHalfUp(now - _statisticTime.value_or(now)));
  std::string text = formatText("TotalTime,%02d:%02d\n", seconds / 60, seconds % 60);
  text += "TotalSend," + kilo(total(sent)) + "\nTotalRecv," + kilo(total(received)) + "\n\n";
  text += "SendType,Count,Bytes,Avg,,RecvType,Count,Bytes,Avg\n";
  for (std::size_t i = 0; i < std::max(sent.size(), received.size()); ++i) {
    if (i < sent.size()) text += cells(sent[i]);
    // Received cells begin in the sixth column. A sent row fills four, so two commas lead past the
    // empty fifth; without one, five commas are needed.
    if (i < received.size()) text += (i < sent.size() ? ",," : ",,,,,") + cells(received[i]);
    text += '\n';
  }
  const std::string path = ZQGameClient::Instance().getWritePath("netstatistics.csv");
  if (replaceFile(path, text)) return true;
  print("netstatistics save failed : " + path);
  return false;
}

}  // namespace zq
