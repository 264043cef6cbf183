#pragma once

#include <vector>

class ZQActor;
struct ZQCsvStatus;

// A buff as the panels show it.
struct ShownBuff {
  const ZQCsvStatus* csv = nullptr;
  double duration = 0;  // seconds left
};

// The buffs of one actor.
class ActorBuff {
 public:
  explicit ActorBuff(ZQActor& owner);
  void reset();
  void update();
  // The part of a damage (a negative number) that the shields leave.
  int absorbDamage(int damage);
  void removeAllBuffs();
  void removeBuffsOnDead();
  double getAttrSet(int attribute);
  double getAttrPercent(int attribute);
  double getAttrAbsolute(int attribute);
  bool isExistEffect(int statusEffect);
  bool hasBuff(int status);
  int getStackCount(int status);
  void cutBuff(int status);
  // Those with a place in the order of icons, the first of them first.
  std::vector<ShownBuff> getShowBuffs();
  void onMapChangeStart();
  void onMapChangeFinish();
};
