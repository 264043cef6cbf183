// What accepted tasks add to a frame.
#include <filesystem>
#include <fstream>

#include "Crowd.h"
#include "common/Files.h"
#include "common/Log.h"
#include "protocol/task_protocol.h"
#include "task/ZQTask.h"

namespace zq {
namespace {

namespace fs = std::filesystem;
constexpr int kFirstTask = 100;

// The sample game with copies of a task that has an area in the town.
std::string gameWithTasks(int count) {
  const std::string game = kFolder + "tasks/", folder = game + "gameconfig/task/";
  fs::remove_all(game);
  fs::copy(SAMPLE_DIR, game, fs::copy_options::recursive);
  std::string bytes = *readFile(folder + "13002.data");
  for (int id = kFirstTask; id < kFirstTask + count; ++id) {
    bytes[4] = static_cast<char>(id), bytes[5] = 0;
    std::ofstream(folder + std::to_string(id) + ".data", std::ios::binary) << bytes;
    fs::copy(folder + "13002.string", folder + std::to_string(id) + ".string");
  }
  return game;
}

// The last task has no file. The others lose theirs once they are accepted, so each look for one would show
// in "logged".
void BM_FrameWithTasks(benchmark::State& state) {
  const int count = static_cast<int>(state.range(0));
  const std::string game = gameWithTasks(count - 1);
  int logged = 0;
  setLogSink([&](std::string_view line) { logged += line.find("not found") != line.npos; });
  Crowd crowd(SamplePlayer{.level = 20}, game);
  TaskUpdateTaskNtfG2C ntf;
  ntf.set_firstupdate(1);
  for (int id = kFirstTask; id < kFirstTask + count; ++id) {
    TaskUpdateInfo info = ntf.add_taskupdateinfo();
    info.set_taskid(id);
    info.set_taskstate(ETaskState::eTaskCanNotDone);
  }
  ZQTask::Instance().onTaskUpdateTaskNtfG2C(ntf);
  fs::remove_all(game + "gameconfig/task");
  logged = 0;
  std::int64_t own = 0;
  crowd.run(
      state,
      [&](int) {
        const std::int64_t before = allocations;
        ZQTask::Instance().update();
        own += allocations - before;
      },
      false);
  state.counters["logged"] = logged;
  state.counters["by tasks"] = static_cast<double>(own);
  setLogSink([](std::string_view) {});
}
BENCHMARK(BM_FrameWithTasks)
    ->ArgName("tasks")
    ->Arg(0)
    ->Arg(25)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq
