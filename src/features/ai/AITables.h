// The rows of the AI's tables by group, their texts read once. What is handed out lasts for the whole run.
#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

namespace zq {

struct ZQCsvGridlist;
struct ZQCsvMonsterHPAI;
struct ZQCsvSkill;

struct AIBehavior {
  int weight = 0;
  int kind = 0;  // BEHAVIOR_* of ZQMonsterAIConstants
  // What the three parameters mean depends on the kind. The first is a number, a hold time or a route.
  double p1 = 0, p2 = 0, p3 = 0;
  int holdMin = 0, holdMax = 0;  // seconds
  std::vector<ZQVector2> route;
};

// How a monster fights on one of its HP bars.
struct AIPhase {
  static constexpr int kSkills = 3;
  struct Skill {
    const ZQCsvSkill* row;
    int position;  // in the phase row's lists, from 0
  };

  const ZQCsvMonsterHPAI* row = nullptr;
  std::vector<Skill> byRange;  // shortest first
  // For the probability rule: a position is chosen by the rolls below its total.
  std::vector<double> totals;

  // The place in `byRange` of the first skill that reaches beyond a distance.
  std::optional<std::size_t> firstBeyond(double distance) const;
};

// The grids of a list that show at the same moment.
struct GridBatch {
  const ZQCsvGridlist* row = nullptr;
  std::vector<ZQVector2> cells;  // from the centre cell
};

class AITables final : public Singleton<AITables> {
 public:
  std::span<const AIBehavior> getBehaviors(int group);
  std::span<const AIPhase> getPhases(int group);
  std::span<const GridBatch> getGridList(int list);
  // "x;y;x;y": a number without its pair is left out.
  static std::vector<ZQVector2> getPatrolPosByString(std::string_view text);

 private:
  std::unordered_map<int, std::vector<AIBehavior>> _behaviors;
  std::unordered_map<int, std::vector<AIPhase>> _phases;
  std::unordered_map<int, std::vector<GridBatch>> _gridLists;
};

}  // namespace zq
