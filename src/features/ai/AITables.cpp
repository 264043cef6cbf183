/*
 * Turns table rows into ready values when a group is first asked for, and answers later calls from
 * the stored result. The three getters share readOnce and differ in their map, their row source
 * and the function that reads one row. The spans point into vectors held by the maps; they stay
 * valid because a map entry keeps its place and its vector is filled just once.
 */
#include "ai/AITables.h"

#include "ai/ZQCsvBehavior.h"
#include "ai/ZQCsvGridlist.h"
#include "ai/ZQCsvMonsterHPAI.h"
#include "ai/ai.enums.h"
#include "common/Text.h"
#include "csvtable/Columns.h"
#include "skill/ZQCsvSkill.h"

namespace zq {
namespace {

AIBehavior readBehavior(const ZQCsvBehavior& row) {
  // A missing or unreadable parameter counts as 0.
  const auto number = [&](int n) { return toNumber(entryOf(row.listStrData, n)).value_or(0); };
  AIBehavior behavior{row.iProToSet, row.iBehaviorID, number(1), number(2), number(3)};
  const std::string first = entryOf(row.listStrData, 1);
  // The first parameter is a route for a patrol and hold bounds for other kinds. "3;5" holds from
  // 3 to 5, and "3" alone from 3 to 3.
  if (row.iBehaviorID == ZQMonsterAIConstants::BEHAVIOR_PATROL) {
    behavior.route = AITables::getPatrolPosByString(first);
  } else {
    const auto bounds = split(first, ";");
    behavior.holdMin = toInteger(entryOf(bounds, 1)).value_or(0);
    behavior.holdMax = toInteger(entryOf(bounds, 2)).value_or(behavior.holdMin);
  }
  return behavior;
}

AIPhase readPhase(const ZQCsvMonsterHPAI& row) {
  AIPhase phase{&row};
  const auto& ids = row.listISkill;
  // Looks at the first three ids at most and skips zeros and ids without a skill row. A repeated
  // id gets the position of its first place: 7, 7, 9 give positions 0, 0 and 2.
  for (int position = 0; position < std::min<int>(AIPhase::kSkills, std::ssize(ids)); ++position)
    if (const auto* skill =
            ids[position] ? ZQCsvSkillManager::Instance().getDataBySkillID(ids[position]) : nullptr)
      phase.byRange.push_back({skill, static_cast<int>(std::ranges::find(ids, ids[position]) - ids.begin())});
  // firstBeyond relies on this order. Skills of equal range keep their order from the table.
  std::ranges::stable_sort(phase.byRange, {},
                           [](const AIPhase::Skill& one) { return one.row->fRangeForClient; });

  double total = 0;
  for (const std::string& weight : split(row.strParmaOfRegular2, ";")) {
    // An empty weight takes what is left.
    total = weight.empty() ? 100 : total + toNumber(weight).value_or(0);
    phase.totals.push_back(total);
  }
  return phase;
}

GridBatch readBatch(const ZQCsvGridlist& row) {
  GridBatch batch{&row};
  for (const auto& cell : numberGroups(row.strGridList))
    if (cell.size() == 2) batch.cells.push_back({cell[0], cell[1]});
  return batch;
}

template <class Entry, class Table, class Row>
std::span<const Entry> readOnce(std::unordered_map<int, std::vector<Entry>>& groups, int group,
                                std::vector<const Row*> (Table::*rows)(int) const,
                                Entry (*read)(const Row&)) {
  // A group without rows gets an empty entry too, so the table isn't asked for it again.
  const auto [at, isNew] = groups.try_emplace(group);
  if (isNew)
    for (const Row* row : (Table::Instance().*rows)(group)) at->second.push_back(read(*row));
  return at->second;
}

}  // namespace

std::optional<std::size_t> AIPhase::firstBeyond(double distance) const {
  // The first match is also the shortest, as the skills are sorted. A range equal to the distance
  // isn't enough: with ranges 2, 5 and 9, a distance of 5 gives place 2.
  for (std::size_t i = 0; i < byRange.size(); ++i)
    if (byRange[i].row->fRangeForClient > distance) return i;
  return std::nullopt;
}

std::span<const AIBehavior> AITables::getBehaviors(int group) {
  return readOnce(_behaviors, group, &ZQCsvBehaviorManager::getDataListByUniqueID, readBehavior);
}

std::span<const AIPhase> AITables::getPhases(int group) {
  return readOnce(_phases, group, &ZQCsvMonsterHPAIManager::getDataListByUniqueID, readPhase);
}

std::span<const GridBatch> AITables::getGridList(int list) {
  return readOnce(_gridLists, list, &ZQCsvGridlistManager::getDataListByListID, readBatch);
}

std::vector<ZQVector2> AITables::getPatrolPosByString(std::string_view text) {
  std::vector<ZQVector2> points;
  const auto numbers = split(text, ";");
  // Steps by pairs, so "1;2;3;4;5" gives (1, 2) and (3, 4). If one half is unreadable the whole
  // pair is dropped, and the later pairs keep their alignment.
  for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) {
    const auto x = toNumber(numbers[i]), y = toNumber(numbers[i + 1]);
    if (x && y) points.push_back({*x, *y});
  }
  return points;
}

}  // namespace zq
