// A character that stands in the world: it shows a mark when it has a task for the player, and may say a line
// when the player comes near.
#pragma once

#include "actor/ZQActor.h"
#include "task/ZQCsvNpc.h"

class ZQActorNpc final : public ZQActor {
 public:
  void reset() override;
  int getType() const override { return EActorType::Npc; }
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  void update() override { checkShowBubble(); }
  void onRemove() override;

  const ZQCsvNpc* getDataCsv() const { return _csv; }
  int getNpcType() const { return _csv ? _csv->iType : int{ENpcType::NormalNpc}; }
  // `state` holds bits of ENpcTaskState.
  void setTaskState(int state, int task);
  void stopTaskEffect();
  void onMapChangeFinish() { _talked = false; }

 private:
  void checkShowBubble();

  const ZQCsvNpc* _csv = nullptr;
  int _taskEffect = 0;
  bool _talked = false;  // the chance to talk was taken for this approach
};
