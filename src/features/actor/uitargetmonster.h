// The frame of the selected actor: name, level, health and buffs. It looks ten times a second, so nobody has
// to tell it of a new target, a death or a farewell.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "actor/uitargetmonsterauto.h"
#include "common/Timer.h"

namespace zq {

class ZQActor;
class ActorBuffData;

class uitargetmonster final : public uitargetmonsterauto<uitargetmonster> {
 public:
  // A monster's buffs have changed.
  void refreshBuffList();
  // The icons; a monster shows one marked buff on a bar of its own.
  void showBuffs(const std::vector<const ActorBuffData*>& buffs, bool monster);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }
  void onDestroy() override;

 private:
  // One for players, one for all others.
  struct Panel {
    UIObject root, buffs, name, level, head, hpBar;
  };
  void onInit() override;
  Panel bind(const UIObject& root);
  void onUpdate();
  void refreshSelect(const ZQActor& target);
  void showSpecialBuff(const ActorBuffData* buff);
  void onbutton_showlist(const UIObject&) override;
  void onbutton_buff();

  Panel _target, _player;
  Panel* _shown = nullptr;          // null without a target
  std::int64_t _selectActorID = 0;  // whose buffs are drawn
  std::string _name;                // as drawn, like the next two
  int _level = 0;
  double _hp = 0;
  Timer _updateTimer;
};

}  // namespace zq
