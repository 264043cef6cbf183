// The terminal client. See --help.
#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <thread>

#include "common/Log.h"
#include "headless/HeadlessClient.h"

namespace {

constexpr const char* kHelp = R"(client [--data DIR] [--write DIR] [--script FILE] [--fast] [--log]

Plays the game in the terminal, a line at a time:
  wait SECONDS                     let that much game time pass
  screen [DIALOG]                  the dialogs shown, with their active controls and texts
  tap DIALOG CONTROL [ROW]         touch a control; ROW counts list items from 0
  toggle DIALOG CONTROL on|off [ROW]
  type DIALOG CONTROL TEXT
  world X Z [ACTOR]                tap the ground or an actor
  meet NAME                        tap somebody in sight
  joystick X Z SECONDS             walk in that direction
  look                             the map and who is in sight
  online                           play with the sample game's servers from here on, not offline
  map MAP [LINE]                   the server puts you there
  hunt                             other players hunt a wolf in the town
  quit                             leave as a player does
  anything else                    goes to the debug console

--data     the game's files (default: the sample game)
--write    where the client writes (default: a folder of its own)
--script   the lines to run, in place of the keyboard
--fast     game time passes without waiting
--log      the client's log on the error output
)";

// The results are joined directly with file names, as in options.write + "log.txt", so the slash
// must be there. "play" becomes "play/", and a path that ends in a slash stays as it is.
std::string folder(std::string path) {
  if (!path.ends_with('/')) path += '/';
  return path;
}

}  // namespace

int main(int argc, char** argv) {
  // The default folders lie beside the executable, which Linux names in /proc, so they don't
  // depend on the directory the client is started from.
  const auto own = std::filesystem::canonical("/proc/self/exe").parent_path();
  HeadlessOptions options{folder(own / "sample"), folder(own / "play")};
  std::string script;
  bool fast = false, log = false;
  for (int i = 1; i < argc; ++i) {
    const std::string_view option = argv[i];
    // Moves i on to the value, so the loop doesn't read it as an option. An option that comes last
    // has no value and ends the program with status 2.
    const auto value = [&]() -> std::string {
      if (i + 1 < argc) return argv[++i];
      std::cerr << option << " needs a value\n";
      std::exit(2);
    };
    if (option == "--data") {
      options.data = folder(value());
    } else if (option == "--write") {
      options.write = folder(value());
    } else if (option == "--script") {
      script = value();
    } else if (option == "--fast") {
      fast = true;
    } else if (option == "--log") {
      log = true;
    } else {
      std::cerr << kHelp;
      return option == "--help" ? 0 : 2;
    }
  }
  std::ifstream file;
  if (!script.empty()) {
    file.open(script);
    if (!file) {
      std::cerr << "can't read " << script << "\n";
      return 2;
    }
  }
  // The folder must exist before the log is opened, since an ofstream doesn't create directories.
  std::filesystem::create_directories(options.write);
  std::ofstream logFile(options.write + "log.txt");
  // The sink holds references to logFile and log, so it has to be removed before main returns.
  setLogSink([&](std::string_view line) {
    logFile << line << '\n';
    if (log) std::cerr << line << '\n';
    if (line.starts_with("[START]")) std::cout << line << std::endl;
  });

  bool good = true;
  {
    // The inner scope ends the client while the sink is still set, so what it logs on the way out
    // still reaches the file.
    HeadlessClient client(options);
    client.output = [](const std::string& text) { std::cout << text << std::flush; };
    auto next = std::chrono::steady_clock::now();
    if (!fast)
      client.onFrame = [&] {
        // Each deadline follows from the last one, not from the present time, so small delays
        // don't add up. After a stall of 5 seconds the deadline is moved to one second ago, and
        // only that second is made up by frames that don't sleep.
        next = std::max(next, std::chrono::steady_clock::now() - std::chrono::seconds(1)) +
               std::chrono::microseconds(static_cast<int>(options.frame * 1e6));
        std::this_thread::sleep_until(next);
      };
    std::istream& lines = script.empty() ? std::cin : file;
    // hasQuit comes first, so that after quitting no further line is waited for.
    for (std::string line; !client.hasQuit() && std::getline(lines, line);) {
      if (!script.empty() && !line.empty()) std::cout << "> " << line << "\n";
      // With &= the line runs even when an earlier one has failed. One failure is enough for exit
      // status 1.
      good &= client.run(line);
    }
  }
  setLogSink(nullptr);
  return good ? 0 : 1;
}
