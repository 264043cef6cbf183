// A fresh client in the in-memory host for each test.
#pragma once

#include <gtest/gtest.h>

#include <filesystem>

#include "common/Log.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessServer.h"
#include "headless/HeadlessUI.h"

namespace zq {

class ClientTest : public testing::Test {
 protected:
  ClientTest() {
    setLogSink([this](std::string_view line) { log.emplace_back(line); });
    std::filesystem::remove_all(folder());
    start();
  }
  ~ClientTest() override {
    client.reset();
    setLogSink(nullptr);
    std::filesystem::remove_all(folder());
  }

  // Starts the client anew over the same files, as after quitting or a crash; with a test's own game when it
  // has one.
  void start(const std::string& game = SAMPLE_DIR) {
    client.reset();
    client = std::make_unique<HeadlessClient>(HeadlessOptions{game, folder(), runtime, frame, seed, clock});
  }
  // Runs start-up to its end.
  void startUp() {
    ASSERT_TRUE(client->waitUntil(60, [] {
      const auto& events = HeadlessHost::Instance().analytics;
      return std::find(events.begin(), events.end(), "DrovLoadFinish") != events.end();
    }));
  }
  // A folder of this test's own, where the client writes.
  static std::string folder() {
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    return testing::TempDir() + test->test_suite_name() + "." + test->name() + "/";
  }
  int logged(std::string_view text) const {
    return static_cast<int>(std::count_if(log.begin(), log.end(), [&](const std::string& line) {
      return line.find(text) != std::string::npos;
    }));
  }

  int runtime = 1;
  double frame = 1.0 / 30;
  unsigned seed = 1;
  std::optional<double> clock = parseClock("2026-03-11 10:00");
  std::vector<std::string> log;
  std::unique_ptr<HeadlessClient> client;
};

}  // namespace zq
