/*
 * Keeps the martial arts, skills and talents of one role in memory and answers the client's
 * requests to raise, advance, reset or swap them. A held skill is either in _installed or in
 * _spare, and held() finds its table row for both. Entering the world, a new player level and a
 * raised martial art all run learn, which adds what has come within reach. Requests check their
 * conditions first, then pay, and change the state last, so a refusal costs nothing. Another role
 * entering the world starts from nothing, while the same role finds its growth again.
 */
#include "sample/servers/SampleSkills.h"

#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "csvtable/ZQCsvConfig.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/skill_protocol.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvMartialArtLevel.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvTalent.h"
#include "world/ZQCsvSelfieposture.h"

namespace zq {
namespace {

constexpr int kRefused = 9000;  // no member of ESysErrorType: the client tells it as the general error

const SampleFeature::Entry entry = SampleFeature::enter<SampleSkills>("skill growth");

const ZQCsvProSkillAdvanceManager& lines() { return ZQCsvProSkillAdvanceManager::Instance(); }
const ZQCsvMartialArtLevel* levelRow(int martialart, int level) {
  return ZQCsvMartialArtLevelManager::Instance().getDataByMartialArtID_Level(martialart, level);
}

std::int64_t amount(const UInt64& value) { return static_cast<std::int64_t>(value.value()); }

// A cost column is one pair of item and count: {7, 2} means two of item 7. A list of another
// length, such as an empty one, costs no items.
std::vector<SampleCost> itemCost(const std::vector<int>& itemAndCount) {
  if (itemAndCount.size() != 2) return {};
  return {{itemAndCount[0], itemAndCount[1]}};
}

// The entry comes by value, here and in the overloads below, and callers ignore the local copy
// afterwards. The setters must therefore write through to the message that the entry was taken
// from.
void fill(MartialartData data, int martialart, int level) {
  data.set_martialartid(martialart);
  data.set_level(level);
}

void fill(IDLevelData data, int id, int level) {
  data.set_id(id);
  data.set_level(level);
}

void fill(AdvanceTimeData data, int line, int tries) {
  data.set_advanceid(line);
  data.set_trytime(tries);
}

}  // namespace

void SampleSkills::serve() {
  on([this](const LevelupMartialartReqC2G& req) { levelUp(req.martialartid(), req.akey() == 1); });
  on([this](const AdvanceSkillReqC2G& req) { advance(req.skillid()); });
  on([this](const ResetSkillReqC2G& req) { resetLine(req.skillid()); });
  on([this](const LevelUpTalentReqC2G& req) { raiseTalent(req.talentid()); });
  on([this](const SelectSkillReqC2G& req) { select(req.skillid(), req.oldskillid()); });
  on([this](const SkillUIOpenReqC2G&) { _opened = true; });
}

void SampleSkills::addLines(Terminal& terminal) {
  terminal.add("skillexp AMOUNT", "so much skill experience", [this](std::int64_t exp) {
    if (exp < 0) return refuse("that is less than none");
    setSkillExp(exp);
    return true;
  });
}

void SampleSkills::fillRole(RoleData& data) { data.set_skillexp(Int64(skillExp)); }

void SampleSkills::setSkillExp(std::int64_t exp) {
  skillExp = exp;
  SkillExpedNtfG2C ntf;
  ntf.set_exp(Int64(exp));
  send(ntf);
}

void SampleSkills::onEnterWorld() {
  // std::exchange stores the present role and yields the one before, so this is true on the first
  // entry and after a change of role. skillExp is left alone, as it may have been set ahead of the
  // entry.
  if (std::exchange(_role, role().id) != role().id) {
    _martialarts = _talents = _tries = {};
    _installed = _spare = {};
    _opened = false;
  }
  // learn needs a message to fill, but its news is part of the full state that is sent below.
  LevelupMartialartAckG2C unsent;
  learn(unsent);
  SkillDataNtfG2C ntf;
  for (const auto& [martialart, level] : _martialarts) fill(ntf.add_martialart(), martialart, level);
  for (const int skill : _installed) ntf.add_installskill().set_skillid(skill);
  // Posture skills are reported as installed without being put into _installed, so this loop
  // doesn't make them skills that can be advanced or swapped.
  for (const auto* posture : ZQCsvSelfiepostureManager::Instance().getDataListBySex(role().sex))
    if (posture->iSkillID != 0) ntf.add_installskill().set_skillid(posture->iSkillID);
  for (const int skill : _spare) ntf.add_leftskill(skill);
  for (const auto& [talent, level] : _talents) fill(ntf.add_talent(), talent, level);
  for (const auto& [line, tries] : _tries) fill(ntf.add_advancetime(), line, tries);
  ntf.set_open(_opened);
  send(ntf);
}

void SampleSkills::onLevelChange() {
  if (LevelupMartialartAckG2C news; learn(news)) send(news);
}

// Martial arts come first because the skills in the second half depend on them: one learnt here
// can bring its skills in the same call. What is already known is not reported again.
bool SampleSkills::learn(LevelupMartialartAckG2C& news) {
  for (const auto* unlearnt :
       ZQCsvMartialArtLevelManager::Instance().getDataListByLevel_Profession(0, role().profession)) {
    // The rows of level 0 list the profession's martial arts, while the player level needed to
    // learn one stands in its row of level 1.
    const int martialart = unlearnt->iMartialArtID;
    const auto* first = levelRow(martialart, 1);
    if (first && first->iNeedPlayerLv <= role().level && _martialarts.emplace(martialart, 1).second)
      fill(news.add_data(), martialart, 1);
  }

  // Lines are compared, not skills. A line that has advanced no longer holds its first skill, and
  // would otherwise be given that one again.
  std::set<int> heldLines;
  for (const auto* skills : {&_installed, &_spare})
    for (const int skill : *skills) heldLines.insert(held(skill)->iAdvanceID);
  // Csv indices run from 1 up to and including the count.
  for (int i = 1; i <= lines().getDatasCount(); ++i) {
    const auto* row = lines().getDataByCsvIndex(i);
    const auto martialart = _martialarts.find(row->iMartialArtID);
    if (row->iAdvanceLv != 0 || heldLines.contains(row->iAdvanceID) || martialart == _martialarts.end() ||
        martialart->second < row->iNeedMartialArtLv)
      continue;
    (row->iButtonIndex == 1 ? _installed : _spare).insert(row->iSkillID);
    news.add_skillid(row->iSkillID);
  }
  return !news.data().empty() || !news.skillid().empty();
}

const ZQCsvProSkillAdvance* SampleSkills::held(int skill) const {
  return _installed.contains(skill) || _spare.contains(skill) ? lines().getDataBySkillID(skill) : nullptr;
}

// at() would throw for a held skill whose martial art is unknown; learn adds a skill only when its
// martial art is in _martialarts.
int SampleSkills::levelOf(int skill) const {
  const auto* row = held(skill);
  return row ? _martialarts.at(row->iMartialArtID) : 1;
}

// The new skill goes into the set that held the old one, so an installed skill stays installed
// through advancing and resetting.
void SampleSkills::exchange(int skill, int newSkill) {
  for (auto* skills : {&_installed, &_spare})
    if (skills->erase(skill)) skills->insert(newSkill);
}

// With 300 skill experience and a price of 500, covered is 300 and the other 200 are charged as
// ExpItemID. Skill experience is taken after the role has paid, so a failed payment leaves it
// untouched.
bool SampleSkills::pay(std::vector<SampleCost> costs, std::int64_t exp) {
  const std::int64_t covered = std::min(exp, skillExp);
  costs.push_back({ZQConstants::ExpItemID, exp - covered});
  if (!role().pay(costs)) return false;
  if (covered > 0) setSkillExp(skillExp - covered);
  return true;
}

void SampleSkills::levelUp(int martialart, bool oneKey) {
  LevelupMartialartAckG2C ack;
  const auto known = _martialarts.find(martialart);
  int gained = 0;
  // The test for end() must come first, as the body reads known->second. Without oneKey the loop
  // stops after one level; with it, levels gained before a break are kept, and the answer carries
  // just the last one.
  while (known != _martialarts.end() && (oneKey || gained == 0)) {
    const auto* next = levelRow(martialart, known->second + 1);
    if (!next || next->iNeedPlayerLv > role().level) break;
    // Nobody was asked whether experience may be spent.
    if (oneKey && amount(next->n64CostSkillExp) > skillExp) break;
    if (!pay({{ZQConstants::MoneyItemID, amount(next->n64CostMoney)}}, amount(next->n64CostSkillExp))) break;
    ++known->second;
    ++gained;
  }
  if (gained > 0) {
    fill(ack.add_data(), martialart, known->second);
    learn(ack);
  } else {
    ack.set_ret(kRefused);
  }
  send(ack);
}

void SampleSkills::advance(int skill) {
  AdvanceSkillAckG2C ack;
  ack.set_ret(kRefused);
  ack.set_skillid(skill);
  const auto* row = held(skill);
  if (!row) return send(ack);
  // This creates the line's count at 0 if there is none, and the answer reports it even when the
  // attempt is refused.
  int& tries = _tries[row->iAdvanceID];
  const auto* next =
      lines().getDataByProfession_AdvanceID_AdvanceLv(row->iProfession, row->iAdvanceID, row->iAdvanceLv + 1);
  // Payment stands last in the chain, so nothing is taken when the limit, the next row or the
  // level fails.
  if (next && tries < row->iBreakCountLimit && levelOf(skill) >= next->iNeedMartialArtLv &&
      role().pay(itemCost(next->listINeedItem))) {
    ++tries;
    exchange(skill, next->iSkillID);
    ack.set_ret(0);
    ack.mutable_newskill().set_skillid(next->iSkillID);
  }
  fill(ack.mutable_advancetime(), row->iAdvanceID, tries);
  send(ack);
}

void SampleSkills::resetLine(int skill) {
  ResetSkillAckG2C ack;
  const auto* row = held(skill);
  const auto* first =
      row ? lines().getDataByProfession_AdvanceID_AdvanceLv(row->iProfession, row->iAdvanceID, 0) : nullptr;
  const auto* config = ZQCommon::getSharedConfig();
  // If the free level is 40, a role of level 39 pays nothing and one of level 40 pays the full
  // cost. Without a config the reset is free.
  const int price = config && role().level >= config->iResetAdvanceFreeLevel ? config->iResetAdvanceCost : 0;
  if (!first || !role().pay({{ZQConstants::LockGoldItemID, price}})) {
    ack.set_ret(kRefused);
    return send(ack);
  }
  exchange(skill, first->iSkillID);
  // The assignment clears the line's tries and reports the 0 in one step. Items spent on advancing
  // are not given back.
  fill(ack.mutable_advancetime(), row->iAdvanceID, _tries[row->iAdvanceID] = 0);
  ack.add_remove_skillid(skill);
  if (_installed.contains(first->iSkillID))
    ack.add_installskill().set_skillid(first->iSkillID);
  else
    ack.add_leftskill(first->iSkillID);
  send(ack);
}

void SampleSkills::raiseTalent(int talent) {
  LevelUpTalentAckG2C ack;
  // A talent without an entry counts as MinTalentLv. The lookup avoids creating one, so a refused
  // talent stays out of _talents and out of the next full state.
  const int level = (_talents.contains(talent) ? _talents[talent] : SkillConstants::MinTalentLv) + 1;
  const auto* next =
      ZQCsvTalentManager::Instance().getDataByTalentID_TalentLv_Profession(talent, level, role().profession);
  // Kept as a lambda because it reads next, which may be null until the condition below has
  // checked it.
  const auto paid = [&] {
    std::vector<SampleCost> costs = itemCost(next->listINeedItem);
    costs.push_back({ZQConstants::MoneyItemID, amount(next->n64CostMoney)});
    return pay(costs, amount(next->n64CostExp));
  };
  if (next && next->iNeedPlayerLv <= role().level && paid())
    fill(ack.mutable_talent(), talent, _talents[talent] = level);
  else
    ack.set_ret(kRefused);
  send(ack);
}

void SampleSkills::select(int skill, int oldSkill) {
  SelectSkillAckG2C ack;
  // The two skills trade places between the sets and must share a button. Both lookups come before
  // held() is dereferenced, so neither call can give null for want of being held.
  if (!_spare.contains(skill) || !_installed.contains(oldSkill) ||
      held(skill)->iButtonID != held(oldSkill)->iButtonID) {
    ack.set_ret(kRefused);
    return send(ack);
  }
  _installed.insert(_spare.extract(skill));
  _spare.insert(_installed.extract(oldSkill));
  // The answer names the skill that leaves as skillid and the one that replaces it as newskill.
  ack.set_skillid(oldSkill);
  ack.mutable_newskill().set_skillid(skill);
  send(ack);
}

}  // namespace zq
