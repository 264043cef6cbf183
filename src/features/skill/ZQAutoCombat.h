#pragma once

#include <cstdint>

#include "common/Singleton.h"

class ZQAutoCombat final : public Singleton<ZQAutoCombat> {
 public:
  void reset();
  void update();
  void start();
  void stop();
  void excludeSkillIndex(int button, bool keep);
  bool isExcludedSkillIndex(int button);
  void setPreferTargetType(int type);
  int getPreferTargetType();
  bool isRunning();
  void setTargetActorID(std::int64_t id);
  void setTaskMonsterCsvID(int monster);
  void addAttackerID(std::int64_t id);
  void onJumpEnd(double heightChange);
  void onEndClimb();
  void onMapChangeStart();
  void cut(int reason);
  void showDebug(bool on);
};
