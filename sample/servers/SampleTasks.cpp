/*
 * Carries tasks from offer to reward. _taken holds the running ones with their start and count,
 * _done those handed in, and whether a task is ready is worked out from the count and the bag
 * whenever it is needed. Requests, kills, bag changes and terminal lines lead to take, advance and
 * finish, which change these records and then tell the client. No task is on offer until _begun is
 * set.
 */
#include "sample/servers/SampleTasks.h"

#include "actor/ZQCsvMonster.h"
#include "network/protocol.enums.h"
#include "protocol/common_define.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/task_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"
#include "task/ZQCsvNpc.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"

namespace zq {
namespace {

// The ids run on from 13001 to Bounty at 13006. isKnown relies on that, so a new task belongs
// between Wolves and Bounty.
enum Task { Wolves = 13001, Water, Leaves, Ore, Question, Bounty };
// Water and Bounty are left out because they are not accepted from an NPC's offer: Water follows
// Wolves by timer, and Bounty comes out of its scroll.
constexpr int kOffered[] = {Wolves, Leaves, Ore, Question};
constexpr int kBountyScroll = 2301, kMoney = 1, kLockGold = 3, kExp = 10;
constexpr int kRefused = 1;

const SampleFeature::Entry entry = SampleFeature::enter<SampleTasks>("task");

// Dereferences without a check, so callers first make sure of the task by isKnown, isOffered or
// _taken.
const ZQTaskData& definition(int task) { return *ZQTaskManager::Instance().getTaskData(task); }
bool isKnown(int task) { return task >= Wolves && task <= Bounty; }

// The largest of the three counts is the goal: 0 kills, 5 drops and 0 answers give 5. With all
// three at 0 there is nothing to count, and advance returns at once.
int goalOf(const ZQTaskDataFulfil& fulfil) {
  return std::max({fulfil.getMonsterCount(), fulfil.getDropItemCount(), fulfil.getRightNum()});
}

template <class Ack>
void answer(int task, bool success) {
  Ack ack;
  ack.set_result(success ? 0 : kRefused);
  ack.set_taskid(task);
  HeadlessServer::Instance().send(ack);
}

}  // namespace

void SampleTasks::serve() {
  // The scroll's content is the task's id in place of an item number, which onGive recognises.
  SampleItems::Instance().contents[kBountyScroll] = {Bounty, 1};
  on([this](const TaskNpcReqC2G& req) { talk(req.npcid()); });
  on([this](const NpcScriptReqC2G& req) {
    if (const auto npc = options.find(req.npcid()); npc != options.end() && npc->second.contains(req.reqid()))
      npc->second.at(req.reqid())();
  });
  on([this](const TaskAcceptReqC2G& req) {
    const bool offered = isOffered(req.taskid());
    // The answer goes out before take sends the task's first update and the new offers.
    answer<TaskAcceptAckG2C>(req.taskid(), offered);
    if (offered) take(req.taskid());
  });
  on([this](const TaskDoneReqC2G& req) {
    // A successful handIn has already answered through finish, so only the refusal is sent here.
    if (!handIn(req)) answer<TaskDoneAckG2C>(req.taskid(), false);
  });
  on([this](const TaskDialogAnswerReqC2G& req) {
    // A question is taken and solved at once, by its right answer.
    const int task = req.taskid();
    if (!isOffered(task) || req.answer() != definition(task).getFulfil().getRightAnswerIndices().front())
      return;
    take(task);
    advance(task);
  });
}

void SampleTasks::addLines(Terminal& terminal) {
  terminal.add("tasks", "NPCs offer their tasks from now on", [this] {
    _begun = true;
    sendOffers();
  });
  terminal.add("task ID", "the server gives you that task", [this](int task) {
    // Neither the level nor _done is looked at, so this line can also give a task again that was
    // handed in before.
    if (!isKnown(task) || _taken.contains(task)) return refuse("there is no such task, or you have it");
    _begun = true;
    take(task);
    return true;
  });
  terminal.add("taskdone ID", "a task that you have counts as handed in", [this](int task) {
    if (!_taken.contains(task)) return refuse("you have no such task");
    // Calls finish directly, without the readiness check of handIn and without taking the task's
    // items from the bag.
    finish(task);
    return true;
  });
  terminal.add("taskscrolls COUNT", "so many scrolls may be used today", [](int count) {
    ScrollButtonNtfG2C ntf;
    ntf.set_show(1);
    ntf.set_time(count);
    send(ntf);
  });
}

void SampleTasks::onEnterWorld() {
  for (const auto& [task, taken] : _taken) sendTask(task, true);
  sendOffers();
}

// What a scroll holds is its task.
bool SampleTasks::onGive(int item, std::int64_t, int) {
  if (item != Bounty) return false;
  // A second scroll leaves the running task alone, as take would reset its time and count.
  if (!_taken.contains(Bounty)) take(Bounty);
  return true;
}

void SampleTasks::onBagChange(const std::vector<ItemData>& stacks, int) {
  // Looping over _taken itself is fine here, since sendTask and sendOffers only read it; onSpent
  // needs a copy.
  for (const auto& [task, taken] : _taken) {
    if (!std::ranges::count(stacks, definition(task).getFulfil().getPackItemID(), &ItemData::itemid))
      continue;
    sendTask(task);
    sendOffers();
  }
}

void SampleTasks::onSpent(int monster) {
  // Runs over a copy because advance may finish a task and erase it from _taken in the middle of
  // the loop.
  for (const auto& [task, taken] : std::map(_taken)) {
    const ZQTaskDataFulfil& fulfil = definition(task).getFulfil();
    // A kill count with monster id 0 means that any monster counts.
    const bool any = fulfil.getMonsterCount() > 0 && fulfil.getMonsterID() == 0;
    if (!any && monster != fulfil.getMonsterID() && monster != fulfil.getDropMonsterID()) continue;
    // taken is from the copy and doesn't include this kill yet. With a goal of 3, a count of 1
    // gives 2 < 3 and another monster comes; a count of 2 gives 3 and none does.
    if (taken.count + 1 < goalOf(fulfil)) respawn(monster);
    advance(task);
  }
}

void SampleTasks::respawn(int monster) {
  const ZQCsvMonster& row = *ZQCsvMonsterManager::Instance().getDataByMonsterID(monster);
  EnterSightNtfG2C sight;
  // Counting up gives each respawned monster an id that this feature hasn't used before.
  SampleWorld::addMonster(sight, row, ++_lastMonster);
  send(sight, 1);
}

void SampleTasks::advance(int task) {
  const ZQTaskDataFulfil& fulfil = definition(task).getFulfil();
  int& count = _taken.at(task).count;
  // Stops at the goal, so further kills before the hand-in neither raise the count nor send
  // updates.
  if (count >= goalOf(fulfil)) return;
  // finish erases the entry that count refers to, so count must not be touched after this call.
  if (++count == goalOf(fulfil) && fulfil.getMode() == TaskConstant::eCompleteModeAuto) return finish(task);
  sendTask(task);
  sendOffers();
}

void SampleTasks::talk(int npc) const {
  const auto offers = options.find(npc);
  // Before the story begins, an NPC without options gets no answer at all; one with options still
  // shows them.
  if (!_begun && offers == options.end()) return;
  TaskNpcAckG2C ack;
  const auto add = [&](int task, int state) {
    TaskNpcEntry one = ack.add_task();
    one.set_taskid(task);
    one.set_taskstate(state);
  };
  for (const auto& [task, taken] : _taken)
    if (definition(task).getFulfil().getNpcID() == npc) add(task, stateOf(task));
  for (const int task : kOffered)
    if (isOffered(task) && definition(task).getTake().getNpcID() == npc)
      add(task, ETaskState::eTaskCanAccept);
  if (offers != options.end())
    for (const auto& [option, act] : offers->second) ack.add_script(option);
  send(ack);
}

void SampleTasks::take(int task) {
  _taken[task] = {SampleServer::Instance().now()};
  sendTask(task);
  sendOffers();
}

bool SampleTasks::handIn(const TaskDoneReqC2G& req) {
  const int task = req.taskid();
  if (!_taken.contains(task)) return false;
  const ZQTaskDataFulfil& fulfil = definition(task).getFulfil();
  // stateOf doesn't report a task with an interact id as ready, so such a task is handed in
  // without that check.
  if (fulfil.getInteractID() == 0 && stateOf(task) != ETaskState::eTaskCanDone) return false;
  // The task leaves _taken before its items are paid, so that the bag change no longer concerns
  // it. fulfil belongs to the definition and outlives the entry.
  finish(task);
  if (fulfil.getPackItemID() > 0)
    role().pay({{fulfil.getPackItemID(), fulfil.getPackItemCount()}}, EItemChange::EItemChange_Task);
  return true;
}

void SampleTasks::finish(int task) {
  // The records change before anything is sent or given, so whatever the rewards set off already
  // sees the task as done.
  _taken.erase(task);
  _done.insert(task);
  answer<TaskDoneAckG2C>(task, true);
  const ZQTaskDataAward& award = definition(task).getAward();
  std::vector<SampleCost> rewards = {
      {kMoney, award.getMoney()}, {kLockGold, award.getLockGold()}, {kExp, award.getExp()}};
  for (int i = 0; i < TaskConstant::MaxRewardItemNum; ++i)
    rewards.push_back({award.getItemIDs()[i], award.getItemCounts()[i]});
  // Reward slots with a count of 0 are skipped here, which lets the list above be filled without
  // checks.
  for (const auto& [item, count] : rewards)
    if (count > 0) role().give(item, count, EItemChange::EItemChange_Task);
  sendOffers();
  if (task == Bounty) send(ShowTaskScrollNextTurnNtfG2C());
  // Once the chapter's card has gone.
  if (task == Wolves)
    _nextTask.once(5, [this] {
      // The task may have been taken through the terminal while the timer ran; taking it again
      // would reset its progress.
      if (!_taken.contains(Water)) take(Water);
    });
}

bool SampleTasks::isOffered(int task) const {
  return _begun && std::ranges::count(kOffered, task) && !_taken.contains(task) && !_done.contains(task) &&
         role().level >= definition(task).getTake().getLevelMin();
}

// The task must be in _taken, or at() throws. The count alone is not enough: with 3 items needed
// and 2 in the bag, the task is not ready, and it can lose readiness again when items go.
int SampleTasks::stateOf(int task) const {
  const ZQTaskDataFulfil& fulfil = definition(task).getFulfil();
  const bool ready =
      fulfil.getInteractID() == 0 && _taken.at(task).count >= goalOf(fulfil) &&
      (fulfil.getPackItemID() == 0 || role().count(fulfil.getPackItemID()) >= fulfil.getPackItemCount());
  return ready ? ETaskState::eTaskCanDone : ETaskState::eTaskCanNotDone;
}

void SampleTasks::sendTask(int task, bool first) const {
  TaskUpdateTaskNtfG2C ntf;
  ntf.set_firstupdate(first);
  TaskUpdateInfo info = ntf.add_taskupdateinfo();
  const Taken& taken = _taken.at(task);
  info.set_taskid(task);
  info.set_taskstate(stateOf(task));
  info.set_usedtime(static_cast<int>(SampleServer::Instance().now() - taken.since));
  // One count serves both kinds: a task with a drop item shows it as items gathered, others as
  // monsters.
  definition(task).getFulfil().getDropItemID() > 0 ? info.set_needitem(taken.count)
                                                   : info.set_needmonster(taken.count);
  send(ntf);
}

// The tasks on offer, and the marks of all NPCs: one who takes a task back says so first.
void SampleTasks::sendOffers() const {
  if (!_begun) return;
  TaskListAckG2C list;
  std::map<int, std::pair<int, int>> marks;
  for (const int task : kOffered) {
    if (!isOffered(task)) continue;
    list.add_taskid(task);
    marks[definition(task).getTake().getNpcID()] = {ENpcTaskState::eCanAcceptTask, task};
  }
  // Runs second so that a finished task overwrites an offer by the same NPC.
  for (const auto& [task, taken] : _taken)
    if (stateOf(task) == ETaskState::eTaskCanDone)
      marks[definition(task).getFulfil().getNpcID()] = {ENpcTaskState::eCanDoneSuccessTask, task};
  send(list);

  TaskNpcStateNtfG2C ntf;
  for (const auto* npc : ZQCsvNpcManager::Instance().getDatas()) {
    TaskNpcMark mark = ntf.add_state();
    mark.set_npcid(Int64(SampleWorld::kNpcs + npc->iUniqueID));
    // For an NPC without an entry, marks[] creates {0, 0}. Sending that too replaces a mark that
    // no longer holds.
    mark.set_state(marks[npc->iUniqueID].first);
    mark.set_taskid(marks[npc->iUniqueID].second);
  }
  send(ntf);
}

}  // namespace zq
