// Both teams' portraits and the clock, during a fight. The arena map's UI mode shows it.
#pragma once

#include "arena/ArenaFight.h"
#include "arena/uiarenabattleauto.h"
#include "common/Timer.h"

namespace zq {

class uiarenabattle final : public uiarenabattleauto<uiarenabattle> {
 public:
  void update();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  static constexpr int kPartners = 3;
  struct Portraits {
    UIObject player, pet;
    std::array<UIObject, kPartners> partners, locks;
  };
  Portraits _myPortraits() const;
  Portraits _enemyPortraits() const;

  // A group hides without its actor.
  static void setGroupDataPlayer(const UIObject& group, const ZQActor* actor);
  static void setGroupDataPartner(const UIObject& group, const ZQActor* actor);
  static void setGroupDataPet(const UIObject& group, const ZQActor* actor);
  static void _showSide(const Portraits& groups, const ArenaSide& side, const ZQActor* player);
  static void _showHP(const Portraits& groups, const ArenaSide& side, const ZQActor* player);

  ArenaSide _mySide, _enemySide;
  Timer _updateTimer;
};

}  // namespace zq
