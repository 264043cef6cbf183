// The logic running in the in-memory host, driven a frame or a line at a time.
#pragma once

#include <functional>
#include <optional>
#include <string>

namespace zq {

struct HeadlessOptions {
  std::string data;  // the game's files; both directories end in a separator
  std::string write;
  int runtime = 1;
  double frame = 1.0 / 30;
  // Without them, chance and the device's date come from the real time.
  std::optional<unsigned> seed;
  std::optional<double> clock;  // seconds since 1970
};

// "2026-03-14 10:00", with seconds or without, in the device's time zone.
std::optional<double> parseClock(const std::string& text);
// Makes the folder that the client writes to. Gives the reason when it can't run with these folders.
std::optional<std::string> prepareFolders(const HeadlessOptions& options);

class HeadlessClient {
 public:
  // Starts a fresh client: whatever ran before in this process is gone.
  explicit HeadlessClient(const HeadlessOptions& options);
  ~HeadlessClient();

  void frame();
  void wait(double seconds);
  // True as soon as `done` is, false when the time has passed.
  bool waitUntil(double seconds, const std::function<bool()>& done);
  // The phone sleeps: the clocks go on, and no frame runs.
  void sleep(double seconds);

  // One line of the terminal client. False when it could not be carried out: Terminal::reason says why.
  bool run(const std::string& line);
  // The way a player leaves.
  void quit();
  bool hasQuit() const { return _quit; }

  // Called before each frame, to pass real time.
  std::function<void()> onFrame;
  std::function<void(const std::string& text)> output;

 private:
  HeadlessOptions _options;
  double _time = 0;
  bool _quit = false;
};

}  // namespace zq
