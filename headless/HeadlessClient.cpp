/*
 * Runs the game logic on clocks that move when the caller asks. Construction clears the
 * singletons, prepares the folders, starts ZQGameClient and connects the terminal's output. After
 * that, frame ticks HeadlessHost first, so that due reports reach the logic, and then updates
 * ZQGameClient; wait and waitUntil repeat it. The time given to update starts at 0 and is separate
 * from the host's date clock, so frame and sleep move both by the same amount.
 */
#include "headless/HeadlessClient.h"

#include <ctime>
#include <filesystem>

#include "common/Files.h"
#include "common/Log.h"
#include "core/Random.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessScene.h"
#include "headless/Terminal.h"
#include "headless/TerminalLines.h"

namespace zq {
namespace fs = std::filesystem;

// The %n marks record where the minutes and the seconds end, and the larger must be the length of
// the text: "2026-03-14 10:00" gives 16 and passes, while a trailing colon makes the length 17 and
// is refused.
std::optional<double> parseClock(const std::string& text) {
  std::tm date{};
  int minuteEnd = 0, secondEnd = 0;
  std::sscanf(text.c_str(), "%4d-%2d-%2d%*1[ T]%2d:%2d%n:%2d%n", &date.tm_year, &date.tm_mon, &date.tm_mday,
              &date.tm_hour, &date.tm_min, &minuteEnd, &date.tm_sec, &secondEnd);
  if (text.empty() || std::max(minuteEnd, secondEnd) != std::ssize(text)) return std::nullopt;
  date.tm_year -= 1900;
  date.tm_mon -= 1;
  date.tm_isdst = -1;
  const auto fields = [&] {
    return std::tuple(date.tm_mon, date.tm_mday, date.tm_hour, date.tm_min, date.tm_sec);
  };
  // mktime normalises date in place, so the fields are copied before the call.
  const auto written = fields();
  const std::time_t time = std::mktime(&date);
  // The 30th of February comes back as a day of March.
  if (time < 0 || fields() != written) return std::nullopt;
  return static_cast<double>(time);
}

// A desktop build writes beside its data, so the folder for writing shows the data through a link. A note
// beside the link tells it from one that somebody else has made.
std::optional<std::string> prepareFolders(const HeadlessOptions& options) {
  std::error_code error;
  fs::create_directories(options.write, error);
  if (error) return "can't make " + options.write + ": " + error.message();
  if (options.runtime != ZQConstants::OS_Win) return std::nullopt;

  const fs::path link = options.write + "gameconfig";
  const std::string note = options.write + "gameconfig.link";
  const fs::path target = fs::canonical(options.data + "gameconfig", error);
  if (error) return options.data + " holds no gameconfig/";
  if (fs::equivalent(link, target, error)) return std::nullopt;
  // symlink_status looks at the link itself, so one whose target has gone is found too. It is
  // replaced when the note holds its target; otherwise nothing is removed.
  if (fs::exists(fs::symlink_status(link, error))) {
    if (!fs::is_symlink(link, error) || readFile(note) != fs::read_symlink(link, error).string())
      return options.write + " has a gameconfig of its own: play that with --data, or write elsewhere";
    fs::remove(link, error);
  }
  fs::create_directory_symlink(target, link, error);
  if (error || !replaceFile(note, target.string())) return "can't write to " + options.write;
  return std::nullopt;
}

HeadlessClient::HeadlessClient(const HeadlessOptions& options) : _options(options) {
  singletons::destroyAll();
  HeadlessHost& host = HeadlessHost::Instance();
  if (options.clock) host.startAt(*options.clock);
  if (const auto obstacle = prepareFolders(options)) printError("%s", *obstacle);
  HeadlessScene::Instance().dataPath = options.data;
  const std::string& data = options.runtime == ZQConstants::OS_Win ? options.write : options.data;
  ZQGameClient::Instance().init(options.runtime, options.write, data, options.write);
  if (options.seed) seedRandom(*options.seed);

  // Reads output when text arrives, so it may be set after construction.
  Terminal::Instance().output = [this](const std::string& text) {
    if (output) output(text);
  };
  addTerminalLines(*this);
}

HeadlessClient::~HeadlessClient() { singletons::destroyAll(); }

void HeadlessClient::frame() {
  if (onFrame) onFrame();
  _time += _options.frame;
  HeadlessHost::Instance().tick(_options.frame);
  ZQGameClient::Instance().update(_time);
}

void HeadlessClient::wait(double seconds) {
  // The 1e-9 absorbs rounding: thirty frames of 1/30 may sum to just under 1, and wait(1) would
  // then run one more.
  for (const double end = _time + seconds - 1e-9; _time < end && !_quit;) frame();
}

// Tests done before the time, so 0 seconds still gives one test and the last frame's result
// counts.
bool HeadlessClient::waitUntil(double seconds, const std::function<bool()>& done) {
  for (const double end = _time + seconds; !done(); frame())
    if (_time >= end) return false;
  return true;
}

// Moves the host's clock without a tick, so reports that fell due meanwhile wait for the next
// frame.
void HeadlessClient::sleep(double seconds) {
  ZQGameManager::Instance().onApplicationPause(true);
  _time += seconds;
  HeadlessHost::Instance().sleep(seconds);
  ZQGameManager::Instance().onApplicationPause(false);
  ZQGameClient::Instance().update(_time);
}

bool HeadlessClient::run(const std::string& line) {
  const std::optional<bool> done = Terminal::Instance().run(line);
  return done ? *done : runInConsole(line);
}

void HeadlessClient::quit() {
  if (!std::exchange(_quit, true)) ZQGameClient::Instance().onAppQuit();
}

}  // namespace zq
