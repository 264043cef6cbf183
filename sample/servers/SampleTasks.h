// Tasks on the sample game's server. It reads the same definitions as the client, counts kills, gathered
// herbs and what the bag holds, and pays the rewards. NPCs have nothing to say until a line of the terminal
// has begun the story, but for those whom another feature has given options.
#pragma once

#include <functional>
#include <map>
#include <set>

#include "common/Timer.h"
#include "protocol/item_define_fwd.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class TaskDoneReqC2G;

class SampleTasks final : public SampleFeature, public Singleton<SampleTasks> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onLevelChange() override { sendOffers(); }
  bool onGive(int item, std::int64_t count, int reason) override;
  void onBagChange(const std::vector<ItemData>& stacks, int reason) override;

  // The player has killed or gathered a monster of this row.
  void onSpent(int monster);
  // What choosing an entry of an NPC's options does, by NPC and option.
  std::map<int, std::map<int, std::function<void()>>> options;

 private:
  void talk(int npc) const;
  void take(int task);
  bool handIn(const TaskDoneReqC2G& req);
  void finish(int task);
  void advance(int task);
  bool isOffered(int task) const;
  int stateOf(int task) const;
  void sendTask(int task, bool first = false) const;
  void sendOffers() const;
  void respawn(int monster);

  bool _begun = false;
  struct Taken {
    double since = 0;
    int count = 0;  // kills, herbs or right answers
  };
  std::map<int, Taken> _taken;
  std::set<int> _done;
  std::int64_t _lastMonster = 13000;
  Timer _nextTask;
};

}  // namespace zq
