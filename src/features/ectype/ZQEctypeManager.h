#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

class ZQActorMonster;
struct ZQCsvEctypeChapter;

class ZQEctypeManager final : public Singleton<ZQEctypeManager> {
 public:
  void update(double delta);
  bool isSingle();
  void reset();
  void onReconnect();
  bool isRun();
  bool isAIWork();
  void addStat(const std::string& key, double amount);
  void onMapChangeStart();
  void onMapChangeFinish();
  void onActorMainDead();
  void addMonster(int monster, double x, double y, std::optional<double> direction = std::nullopt,
                  int rate = 0, bool noAI = false, std::int64_t owner = 0);
  // At once; null without a table row.
  ZQActorMonster* addLevelMonster(int monster, int level, int rate, double x, double y,
                                  std::optional<double> direction = std::nullopt, std::int64_t owner = 0);
  std::optional<ZQVector2> getNowSeekPos();
  int getAddMonsterCount();
  const ZQCsvEctypeChapter* getEctypeChapter();
  void start(int dungeon);
  void finishWithoutUI();
  void finish();
  void reloadEctypeFlowPath();
  // `condition` is of EEctypeCondition.
  void onConditionEvent(int condition, std::vector<std::int64_t> arguments = {});
};
