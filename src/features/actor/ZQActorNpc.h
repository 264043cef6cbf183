// A character that stands in the world: it shows a mark when it has a task for the player, and may say a line
// when the player comes near.
#pragma once

#include "actor/ZQActor.h"
#include "task/ZQCsvNpc.h"

namespace zq {

struct ZQCsvTalk;

class ZQActorNpc final : public ZQActor {
 public:
  void reset() override;
  int getType() const override { return EActorType::Npc; }
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  // Where its row puts it, when no server does.
  void placeByCsv(const ZQCsvNpc& row);
  void update() override { checkShowBubble(); }
  void onRemove() override;
  void refreshCSClass(bool full) override;

  const ZQCsvNpc* getDataCsv() const { return _dataCsv; }
  int getNpcType() const { return _dataCsv ? _dataCsv->iType : int{ENpcType::NormalNpc}; }
  // `state` holds bits of ENpcTaskState.
  void setTaskState(int state, int task);
  void stopTaskEffect();
  // 0 while it wears no mark.
  int getTaskMark() const { return _taskEffectID; }
  // The effect over the head of an NPC with such a task (its type is of TaskConstant), 0 for none.
  static int getTaskEffect(int state, int taskType);
  void onMapChangeFinish() { _bShowBubble = false; }
  // The line of a chatter group for a roll from 0 to 100: lines weigh up to 100 together, and null is what is
  // left.
  static const ZQCsvTalk* getTalk(int group, int roll);

 private:
  void checkShowBubble();
  void showTaskEffect(int effect);

  const ZQCsvNpc* _dataCsv = nullptr;
  int _iTaskEffectInstanceID = 0;  // the playing effect
  int _taskEffectID = 0;           // what it shows
  bool _bShowBubble = false;       // the chance to talk was taken for this approach
};

}  // namespace zq
