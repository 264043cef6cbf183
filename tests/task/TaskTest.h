// The sample game with tasks of every kind, and a server that says only what a test makes it say.
#pragma once

#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "network/protocol.enums.h"
#include "protocol/task_protocol.h"
#include "support/Bag.h"
#include "support/SampleGameTest.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class TaskTest : public SampleGameTest {
 protected:
  enum Task {
    Hunt = 1,
    SecondMain,
    Ore,
    Herbs,
    Errand,
    Timed,
    Sword,
    Quiz,
    Mute,
    Plotted,
    Lost,
    Automatic,
    Well,
    WellStory,
    WellPlot,
    Screen,
    Veteran,
    Dungeon,
    Bucket,
    DenWolf,
    Scroll,
    Walkless,
    Scripted,
    Guide,
    SpecialGuide,
    Odd,
    Filmed,
    Either,
    Sweep,
    Farewell,
    Ringing = 101,  // the settings have its NPC act by itself
    Legend = 1001,
    NoFile = 999
  };
  enum Map { Muster = 1301, Camp = 1302 };
  enum Npc { Bell = 5, Maren = 102, Orrin = 103, Crier = 104, Dreamer = 105, Silent = 106 };
  enum Item { IronOre = 202, CopperOre = 201, IronSword = 10001, EmptyBucket = 321 };
  static constexpr int Open = ETaskState::eTaskCanNotDone, Ready = ETaskState::eTaskCanDone,
                       Failed = ETaskState::eTaskFailed, Offered = ETaskState::eTaskCanAccept;
  using Texts = std::vector<std::string>;

  static const std::string& game();
  void SetUp() override;

  struct Entry {
    int task, state = Open, kills = 0, items = 0;
  };
  static TaskUpdateTaskNtfG2C notice(const std::vector<Entry>& entries);
  static void update(const std::vector<Entry>& entries) { tasks().onTaskUpdateTaskNtfG2C(notice(entries)); }
  // As at login: nothing pops up, nobody walks.
  static void have(const std::vector<Entry>& entries);
  static void offer(const std::vector<int>& ids);
  static void done(int task, int result = 0);
  // A talk with an NPC and the server's answer.
  static void talk(int npc, const std::vector<Entry>& entries = {}, const std::vector<int>& script = {},
                   bool byClick = false);
  void goTo(int map);
  void stand(double x, double y);
  // One that the client runs.
  void enter(int dungeon);
  void visitHouse(std::int64_t owner);
  void arrive(int map);

  static ZQTask& tasks() { return ZQTask::Instance(); }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  static const ZQTaskData& definition(int task) { return *ZQTaskManager::Instance().getTaskData(task); }
  static std::vector<int> listed(int state = TaskConstant::STATE_ACCEPTED, int type = TaskConstant::eTaskMax);
  // "map: x, y", or "nowhere".
  static std::string destination();
  // What the rows in sight show in a control.
  static Texts column(const std::string& dialog, const std::string& list, const std::string& child);
  // Of the dungeons' flow, on which plays count.
  static int variable(const std::string& name);
  static int playing(const std::string& soundOrEffect);
  // The tasks of the requests of a kind, once they have arrived.
  template <class Request>
  std::vector<int> asked() {
    client->frame();
    std::vector<int> ids;
    for (const Request& req : sent<Request>()) ids.push_back(req.taskid());
    return ids;
  }
};

}  // namespace zq
