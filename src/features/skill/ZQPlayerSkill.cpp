// What the role has learnt, and the badges and marks that follow from it.
#include "skill/ZQPlayerSkill.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "login/ZQUserConfig.h"
#include "mainscreen/mainscreen.enums.h"
#include "shared/ZQRPManager.h"
#include "skill/ActorSkill.h"
#include "skill/ActorSkillData.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvMartialArtLevel.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"
#include "skill/uibattle.h"
#include "skill/uiplayerskill.h"

namespace zq {

template class Singleton<ZQPlayerSkill>;

namespace {

constexpr int kOfflineSwordmanSkills[] = {1001, 1002, 1003};

// Unlike operator[], the lookup adds no entry for a missing key, so it works on const maps.
int valueOr(const std::map<int, int>& values, int key, int otherwise) {
  const auto found = values.find(key);
  return found == values.end() ? otherwise : found->second;
}

// Added up as double, so many large levels can't overflow an int.
double sum(const std::map<int, int>& values) {
  double total = 0;
  for (const auto& [key, value] : values) total += value;
  return total;
}

// Of the installed skills, then of the others.
std::vector<const ZQCsvProSkillAdvance*> advanceRows(const std::map<int, int>& uninstalled) {
  // The order matters to refreshRPAdvance, where a later row replaces an earlier one of the same
  // iAdvanceID. Skills without an advance row are left out.
  std::vector<const ZQCsvProSkillAdvance*> rows;
  const auto add = [&](int skill) {
    if (const auto* row = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skill))
      rows.push_back(row);
  };
  for (const ActorSkillData& skill : player().getActorSkill().getMainSkills())
    add(skill.getSkillCsv()->iSkillID);
  for (const auto& [button, skill] : uninstalled) add(skill);
  return rows;
}

// Null when the table has no such level, which callers take to mean that there is nothing further
// to reach.
const ZQCsvProSkillAdvance* advanceRow(int advance, int level) {
  return ZQCsvProSkillAdvanceManager::Instance().getDataByProfession_AdvanceID_AdvanceLv(
      player().getProfession(), advance, level);
}

const ZQCsvMartialArtLevel* nextLevelRow(int martialart) {
  const int level = ZQPlayerSkill::Instance().getMartialartLevel(martialart);
  // Adding 1 to the largest int would overflow.
  if (level == std::numeric_limits<int>::max()) return nullptr;
  return ZQCsvMartialArtLevelManager::Instance().getDataByMartialArtID_Level(martialart, level + 1);
}

}  // namespace

// Assigns only the ToldSkills part of the object. Members that the class declares itself keep
// their values.
void ZQPlayerSkill::reset() { static_cast<ToldSkills&>(*this) = {}; }

int ZQPlayerSkill::getMartialartLevel(int martialart) const { return valueOr(_dicMartialart, martialart, 0); }
int ZQPlayerSkill::getUninstallSkillID(int button) const { return valueOr(_listUninstalledSkill, button, 0); }
int ZQPlayerSkill::getAdvanceTime(int advance) const { return valueOr(_dicAdvanceTimes, advance, 0); }
// A talent not in the map has the minimum level, not 0 as in the getters above.
int ZQPlayerSkill::getTalentLevel(int talent) const {
  return valueOr(_dicTalent, talent, SkillConstants::MinTalentLv);
}

// A skill has no level of its own here: it takes that of the martial art named in its advance row.
// The normal attack is always 1, and a skill that only the skill table knows gets the default.
int ZQPlayerSkill::getSkillLevel(int skill) const {
  const auto* row = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skill);
  if (!row) {
    if (ZQCsvSkillManager::Instance().getDataBySkillID(skill)) return SkillConstants::DefaultSkillLevel;
    // Zero is what getSkillIDByButton gives for an empty button, so it passes without an error.
    if (skill > 0) printError("getSkillLevel: skill %d has no row", skill);
    return 0;
  }
  if (row->iButtonID == SkillConstants::NormalButtonID) return 1;
  if (row->iButtonID < SkillConstants::MinButtonID) {
    printError("getSkillLevel: skill %d is on button %d", skill, row->iButtonID);
    return 0;
  }
  // A missing art is only reported. The result is then 0, from the getter's default.
  if (!_dicMartialart.contains(row->iMartialArtID))
    printError("getSkillLevel: skill %d needs martial art %d", skill, row->iMartialArtID);
  return getMartialartLevel(row->iMartialArtID);
}

// Asks the installed skills, not _dicMartialart, so an art whose skills are all uninstalled gives
// false.
bool ZQPlayerSkill::hasMartialart(int martialart) const {
  for (const ActorSkillData& skill : player().getActorSkill().getMainSkills())
    if (skill.getMartialartID() == martialart) return true;
  return false;
}

int ZQPlayerSkill::getSkillIDByButton(int button) const {
  const ZQCsvSkill* row = getSkillCsvByButton(button);
  return row ? row->iSkillID : 0;
}

// Searches the installed skills only. An uninstalled one is found through getUninstallSkillID.
const ZQCsvSkill* ZQPlayerSkill::getSkillCsvByButton(int button) const {
  if (button < SkillConstants::MinButtonID) return nullptr;
  for (const ActorSkillData& skill : player().getActorSkill().getMainSkills())
    if (skill.getButtonID() == button) return skill.getSkillCsv();
  return nullptr;
}

// The map is keyed by button, so a skill has to be searched for among the values.
bool ZQPlayerSkill::hasUninstallSkill(int skill) const {
  return std::ranges::any_of(_listUninstalledSkill, [&](const auto& slot) { return slot.second == skill; });
}

// Three sums, each with its own weight: martial art levels, advance levels and talent levels. With
// arts of 10 and 20, advances adding up to 3, talents to 5, and weights 2, 10 and none, it is 60 +
// 30 + 5 = 95.
double ZQPlayerSkill::getFightPower() const {
  double advances = 0;
  for (const auto* row : advanceRows(_listUninstalledSkill)) advances += row->iAdvanceLv;
  const auto& weights = ZQConfig::Instance().listSkillFPCoef;
  // A weight that is absent or empty counts as 1, so a short list doesn't remove a part of the
  // sum.
  const auto weight = [&](std::size_t i) { return i < weights.size() ? weights[i].value_or(1) : 1; };
  return sum(_dicMartialart) * weight(0) + advances * weight(1) + sum(_dicTalent) * weight(2);
}

// Works offline only. The list is cleared first, so a second call doesn't add the skills twice,
// and a profession other than Swordman is left with none.
void ZQPlayerSkill::initSkillData() {
  if (!isSingleMode()) return;
  ActorSkill& skills = player().getActorSkill();
  skills.clearMainSkill();
  if (player().getProfession() == EProfessionID::EProfessionID_Swordman)
    for (const int skill : kOfflineSwordmanSkills) skills.addMainSkill(skill, 1);
  uibattle::Instance().refresh();
}

bool ZQPlayerSkill::getRedPoint() {
  return ZQRPManager::Instance().checkButtonRP(EMainSystemButton::Skill, true);
}

// Old conditions go first, because an art that has reached its last level gets no new one and
// would otherwise keep its badge condition. Level and money are handed over as plain needs, while
// the check covers skill experience and the server's level.
void ZQPlayerSkill::refreshRPSkillLevelup() {
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.removeConditions(RPSystem::SkillLevelup);
  for (const auto& [martialart, level] : _dicMartialart)
    if (const auto* next = nextLevelRow(martialart))
      badges.updateCondition(
          RPSystem::SkillLevelup, martialart,
          {.level = next->iNeedPlayerLv, .money = next->n64CostMoney, .check = checkSkillLevelupCond});
}

// Reads the art's level anew from the condition's id each time, so it follows a level gained since
// the refresh. Experience equal to the cost is enough.
bool ZQPlayerSkill::checkSkillLevelupCondWithoutServerLevel(const RPCondition& condition, bool) {
  const auto* next = nextLevelRow(static_cast<int>(condition.id));
  return next && next->n64CostSkillExp <= player().getSkillExp();
}

// The art must be below the server's level: at server level 60 an art of 59 passes and one of 60
// does not.
bool ZQPlayerSkill::checkSkillLevelupCond(const RPCondition& condition, bool first) {
  return checkSkillLevelupCondWithoutServerLevel(condition, first) &&
         Instance().getMartialartLevel(static_cast<int>(condition.id)) <
             ZQGameClient::Instance().getServerLevel();
}

void ZQPlayerSkill::refreshRPAdvance() {
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.removeConditions(RPSystem::SkillAdvance);
  std::map<int, int> levels;
  // One level is kept for each advance. If an installed and an uninstalled skill share one, the
  // uninstalled skill's level stays, as its row comes later.
  for (const auto* row : advanceRows(_listUninstalledSkill)) levels[row->iAdvanceID] = row->iAdvanceLv;
  for (const auto& line : levels) {
    const auto* next = advanceRow(line.first, line.second + 1);
    if (!next) continue;
    // The lambda holds its own copy of the advance and its level, since the map is gone by the
    // time it is called. The level is therefore that of this refresh, and a changed one needs
    // another.
    RPNeeds needs{
        .check = [this, line](const RPCondition&, bool) { return _checkMALevel(line.first, line.second); }};
    // The list is read as one item and its amount. Any other length adds no item need.
    if (next->listINeedItem.size() == 2) needs.items[next->listINeedItem[0]] = next->listINeedItem[1];
    badges.updateCondition(RPSystem::SkillAdvance, line.first, std::move(needs));
  }
}

// The limit comes from the current level's row and the needed art from the next one. With
// iBreakCountLimit 3, counts of 0 to 2 pass and 3 fails.
bool ZQPlayerSkill::_checkMALevel(int advance, int advanceLevel) const {
  const auto* row = advanceRow(advance, advanceLevel);
  if (!row || getAdvanceTime(advance) >= row->iBreakCountLimit) return false;
  const auto* next = advanceRow(advance, advanceLevel + 1);
  return !next || getMartialartLevel(next->iMartialArtID) >= next->iNeedMartialArtLv;
}

void ZQPlayerSkill::refreshRPSet() {
  // The lambda looks at the marks when it is asked, so a mark set or removed later needs no new
  // condition.
  ZQRPManager::Instance().updateCondition(
      RPSystem::SkillSet, 0, {.check = [this](const RPCondition&, bool) { return _checkSetCond(); }});
}

bool ZQPlayerSkill::_checkSetCond() const {
  const auto marks = _dicSkillSetUserConfig.find(player().getID());
  // Removing the last mark leaves an empty set behind, so finding the role is not enough.
  return marks != _dicSkillSetUserConfig.end() && !marks->second.empty();
}

bool ZQPlayerSkill::hasSkillSetUserConfig(int button) const {
  const auto marks = _dicSkillSetUserConfig.find(player().getID());
  return marks != _dicSkillSetUserConfig.end() && marks->second.contains(button);
}

void ZQPlayerSkill::addSkillSetUserConfig(int button) {
  // Creates the role's set on its first mark. The change stays in memory until
  // saveSkillSetUserConfig writes it.
  _dicSkillSetUserConfig[player().getID()].insert(button);
  uiplayerskill::Instance().refreshRP();
}

void ZQPlayerSkill::removeSkillSetUserConfig(int button) {
  _dicSkillSetUserConfig[player().getID()].erase(button);
  uiplayerskill::Instance().refreshRP();
}

// "7:4;5|9:6": role 7 has marks on buttons 4 and 5, role 9 on button 6.
void ZQPlayerSkill::loadSkillSetUserConfig() {
  // The stored text replaces whatever was in memory, so marks not yet saved are lost.
  _dicSkillSetUserConfig.clear();
  for (const std::string& entry : split(ZQUserConfig::Instance().getSkillSet(), "|")) {
    const std::vector<std::string> halves = split(entry, ":");
    // A malformed entry is passed over, and the rest are still read. The number test comes before
    // value() below, which needs a result to be there.
    if (halves.size() != 2 || !toNumber(halves[0])) continue;
    std::set<int> marks;
    // A piece that is no integer is dropped without losing the role's other marks.
    for (const std::string& piece : split(halves[1], ";"))
      if (const auto button = toInteger(piece)) marks.insert(*button);
    _dicSkillSetUserConfig[CreateInt64FromString(halves[0]).value()] = std::move(marks);
  }
}

// Writes the marks of all roles, not just the current one, in the form that loadSkillSetUserConfig
// reads.
void ZQPlayerSkill::saveSkillSetUserConfig() const {
  std::string text;
  for (const auto& [role, marks] : _dicSkillSetUserConfig) {
    // A role without marks would leave only its number, which has no second half to load.
    if (marks.empty()) continue;
    text += (text.empty() ? "" : "|") + std::to_string(role);
    char separator = ':';
    // The exchange gives ':' before the first button and ';' before each later one, so role 7 with
    // 4 and 5 becomes "7:4;5".
    for (const int button : marks) text += std::exchange(separator, ';') + std::to_string(button);
  }
  ZQUserConfig::Instance().setSkillSet(text);
}

}  // namespace zq
