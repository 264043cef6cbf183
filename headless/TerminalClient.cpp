/*
 * Turns the command line into a session of the headless client. The options are read first, then
 * the game's files and the client's own folder are checked, and only then is the log opened and
 * the client started. Lines come from a script or from standard input and go to the client one by
 * one. Refused lines and logged errors both pass through one failure function, which sets the exit
 * code. A problem found before play gives its own code and one line on the error output.
 */
#include "headless/TerminalClient.h"

#include <charconv>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <thread>

#include "common/Log.h"
#include "core/ZQConstants.h"
#include "headless/HeadlessClient.h"
#include "headless/Terminal.h"

namespace zq {
namespace fs = std::filesystem;

namespace {

constexpr const char* kHelp =
    R"(client [--data DIR] [--write DIR] [--script FILE] [--fast] [--seed N] [--clock TIME] [--phone] [--log]

Plays the game in the terminal, a line at a time. The line `help` lists the lines that it takes.

--data     the game's files (default: the sample game)
--write    the client's own folder: settings, log, pictures, and voice/, which each start empties
--script   the lines to run, in place of the keyboard
--fast     game time passes without waiting
--seed     the seed of chance
--clock    the device's date at the start: "2026-03-14 10:00"
--phone    on a phone, where the servers' silence is noticed and the debug console locked
--log      the client's whole log on the error output, not only its errors

The same seed, clock and lines give the same output. The exit code is 0 when every line could be carried out,
every expectation held and the client logged no error; 1 when not; 2 when the client couldn't start.
)";

constexpr const char* kLogFile = "log.txt";
// The note of prepareFolders, which stays empty where no link is needed.
constexpr const char* kFolderMark = "gameconfig.link";

enum ExitCode { Played = 0, Failed = 1, NotStarted = 2 };

struct Options {
  HeadlessOptions client;
  std::string script;
  bool fast = false, log = false, help = false;
};

// Paths are built here by plain joining, as in options.data + "gameconfig", so a folder has to end
// in a slash.
std::string folder(std::string path) {
  if (!path.ends_with('/')) path += '/';
  return path;
}

// Gives what is wrong with them.
std::optional<std::string> readOptions(std::span<char*> words, Options& options) {
  for (std::size_t i = 0; i < words.size(); ++i) {
    const std::string option = words[i];
    // The value is looked up before it is known whether the option takes one. Flags leave by
    // continue and ignore it; the others step over it at the end of the loop.
    const std::string value = i + 1 < words.size() ? words[i + 1] : "";
    if (option == "--phone") {
      // The one that writes apart from the game's files.
      options.client.runtime = ZQConstants::OS_iOS;
      continue;
    }
    if (option == "--fast" || option == "--log" || option == "--help") {
      (option == "--fast" ? options.fast : option == "--log" ? options.log : options.help) = true;
      continue;
    }
    if (option == "--data") {
      options.client.data = folder(value);
    } else if (option == "--write") {
      options.client.write = folder(value);
    } else if (option == "--script") {
      options.script = value;
    } else if (option == "--seed") {
      const char* end = value.data() + value.size();
      const auto read = std::from_chars(value.data(), end, options.client.seed.emplace());
      // "12x" is refused because reading stops before the x, and "-1" because no number is read.
      // An empty value also ends here, before the general check below.
      if (read.ec != std::errc() || read.ptr != end) return "--seed takes a whole number from 0";
    } else if (option == "--clock") {
      if (!(options.client.clock = parseClock(value)))
        return "--clock takes a time like \"2026-03-14 10:00\"";
    } else {
      return "no such option: " + option + " (see --help)";
    }
    // By now an empty folder has become "/" in the options, but this return ends the start before
    // it is used.
    if (value.empty()) return option + " needs a value";
    ++i;
  }
  return std::nullopt;
}

// Start-up would wait for ever for these.
std::optional<std::string> checkData(const std::string& data) {
  std::error_code error;
  for (const char* file :
       {"gameconfig/zqconfig.cfg", "gameconfig/gamestring.text", "gameconfig/table/table.data"})
    if (!fs::is_regular_file(data + file, error)) return data + " holds no game: " + file + " is missing";
  return std::nullopt;
}

// Each start empties voice/ and writes the log anew, which it may do only in a folder that is its own.
std::optional<std::string> claimFolder(const HeadlessOptions& options) {
  std::error_code error;
  // The closing slash keeps a neighbour such as gameconfig2/ from passing for a folder inside
  // gameconfig/.
  const std::string game = folder(fs::canonical(options.data + "gameconfig", error));
  // The weak form also resolves a path whose last parts don't exist yet, as on a first start.
  // Links are followed, so a link into the game's files is noticed as well.
  if (folder(fs::weakly_canonical(fs::absolute(options.write, error), error)).starts_with(game))
    return options.write + " lies among the game's files: write elsewhere";
  const std::string mark = options.write + kFolderMark;
  // The mark shows that an earlier start claimed the folder. Without it, a voice or log.txt that
  // holds something is taken for somebody else's and stops the start; empty ones are accepted.
  if (!fs::exists(mark, error))
    for (const char* name : {"voice", kLogFile})
      if (fs::exists(options.write + name, error) && !fs::is_empty(options.write + name, error))
        return options.write + " has a " + name + " that the client didn't make: write elsewhere";
  if (auto obstacle = prepareFolders(options)) return obstacle;
  // Opening for appending creates the mark when it is missing and keeps what prepareFolders may
  // have written in it.
  if (!std::ofstream(mark, std::ios::app)) return "can't write to " + options.write;
  return std::nullopt;
}

void keepPace(HeadlessClient& client, double frame) {
  using Clock = std::chrono::steady_clock;
  client.onFrame = [next = Clock::now(), frame]() mutable {
    // Each frame is due a fixed time after the one before, so small delays are caught up instead
    // of adding up. The lag is capped at a second: after a stall of five seconds, the frames hurry
    // to make up one second and the other four are dropped.
    next = std::max(next, Clock::now() - std::chrono::seconds(1)) +
           std::chrono::microseconds(static_cast<int>(frame * 1e6));
    std::this_thread::sleep_until(next);
  };
}

ExitCode giveUp(const std::string& reason) {
  std::cerr << "client: " << reason << "\n";
  return NotStarted;
}

ExitCode play(const Options& options, std::istream& lines, std::ostream& logFile,
              const std::function<void(HeadlessClient&)>& addLines) {
  const bool scripted = !options.script.empty();
  ExitCode code = Played;
  int number = 0;
  const auto fail = [&](std::string_view what) {
    // Output so far goes out first, so that the error appears after the lines that led to it when
    // both streams share a terminal.
    std::cout.flush();
    if (scripted) std::cerr << options.script << ":" << number << ": ";
    std::cerr << what << "\n";
    code = Failed;
  };
  // The sink holds references to this function's locals, so it must be taken away before they go.
  setLogSink([&](std::string_view line) {
    // Each line at once: the log matters most after a run that didn't end well.
    logFile << line << std::endl;
    // An error in the log makes the run fail even when the line that caused it was carried out.
    if (line.starts_with("[ERR]") || line.starts_with("[PROTO]"))
      fail(line);
    else if (options.log)
      std::cerr << line << "\n";
  });
  {
    // The client lives in an inner block so that what it logs while being destroyed still reaches
    // the sink and can still change the exit code.
    HeadlessClient client(options.client);
    client.output = [](const std::string& text) { std::cout << text << std::flush; };
    if (!options.fast) keepPace(client, options.client.frame);
    // The added lines must be in the table before the first line is read.
    addLines(client);
    for (std::string line; !client.hasQuit() && std::getline(lines, line);) {
      ++number;
      // A script's lines are echoed, since nobody typed them into the terminal. Blank lines and
      // comments go without the prompt.
      if (scripted) std::cout << (line.empty() || line.starts_with('#') ? "" : "> ") << line << "\n";
      if (client.run(line)) continue;
      const std::string& reason = Terminal::Instance().reason();
      fail("failed: " + line + (reason.empty() ? "" : " (" + reason + ")"));
    }
    // Reached at the end of the input too, so a script needn't close with `quit`.
    client.quit();
  }
  setLogSink(nullptr);
  return code;
}

}  // namespace

int runTerminalClient(int argc, char** argv, const std::function<void(HeadlessClient&)>& addLines) {
  std::error_code error;
  // The default folders are found beside the program itself, through Linux's /proc, and so don't
  // depend on the folder it was started from.
  const fs::path own = fs::canonical("/proc/self/exe", error).parent_path();
  Options options{{folder(own / "sample"), folder(own / "play")}};
  if (const auto wrong = readOptions({argv + 1, argv + argc}, options)) return giveUp(*wrong);
  if (options.help) {
    std::cout << kHelp;
    return Played;
  }
  std::ifstream script;
  if (!options.script.empty()) {
    // A directory can be opened as a stream on Linux and then yields no lines, so it is ruled out
    // first.
    if (!fs::is_directory(options.script, error)) script.open(options.script);
    if (!script.is_open()) return giveUp("can't read " + options.script);
  }
  if (const auto wrong = checkData(options.client.data)) return giveUp(*wrong);
  // This must come before the log is opened, because opening it wipes the old log.txt, which may
  // not be the client's.
  if (const auto wrong = claimFolder(options.client)) return giveUp(*wrong);
  std::ofstream log(options.client.write + kLogFile);
  if (!log) return giveUp("can't write to " + options.client.write);
  return play(options, script.is_open() ? script : std::cin, log, addLines);
}

}  // namespace zq
