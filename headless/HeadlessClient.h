// The logic running in the in-memory host, driven a frame or a line at a time.
#pragma once

#include <functional>
#include <string>

struct HeadlessOptions {
  std::string data;  // the game's files; both directories end in a separator
  std::string write;
  int runtime = 1;
  double frame = 1.0 / 30;
};

class HeadlessClient {
 public:
  // Starts a fresh client: whatever ran before in this process is gone.
  explicit HeadlessClient(const HeadlessOptions& options);
  ~HeadlessClient();

  void frame();
  void wait(double seconds);
  // True as soon as `done` is, false when the time has passed.
  bool waitUntil(double seconds, const std::function<bool()>& done);

  // One line of the terminal client. False when it could not be carried out.
  bool run(const std::string& line);
  bool hasQuit() const { return _quit; }

  // Called before each frame, to pass real time.
  std::function<void()> onFrame;
  std::function<void(const std::string& text)> output;

 private:
  HeadlessOptions _options;
  double _time = 0;
  bool _quit = false;
};
