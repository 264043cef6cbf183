// The flow of a dungeon: its triggers, the events that they wait for, and its script.
#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "common/ZQStreamFile.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "ectype/ZQCsvEctypeFlowPath.h"
#include "ectype/ZQEctypeCondition.h"
#include "ectype/ZQEctypeFlowTrigger.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ZQEctypeScript.h"
#include "ectype/ectype.enums.h"

namespace zq {
namespace {

// Picks the script's hook by the kind of condition. What event.id means depends on that kind: a
// skill, an item or a dead monster. A kind without a case here calls no hook.
void callHook(ZQEctypeScript& script, int condition, const EctypeEvent& event) {
  switch (condition) {
    case EEctypeCondition::CONDITION_PLAYER_DEAD:
      return script.onPlayerDead();
    case EEctypeCondition::CONDITION_PLAYER_ENTER:
      return script.onPlayerEnter();
    case EEctypeCondition::CONDITION_PLAYER_LEAVE:
      return script.onPlayerLeave();
    case EEctypeCondition::CONDITION_PLAYER_USESKILL:
      return script.onPlayerUseSkill(event.id);
    case EEctypeCondition::CONDITION_PLAYER_UI:
      return script.onPlayerUI(event.name);
    case EEctypeCondition::CONDITION_PLAYER_USEITEM:
      return script.onPlayerUseItem(event.id);
    case EEctypeCondition::CONDITION_MONSTER_DEAD_ONCE:
      return script.onMonsterDead(event.id, event.actor);
  }
}

// Forgets those at the end that have died or gone, so that each death is looked at once.
bool anyAlive(std::vector<std::int64_t>& monsters) {
  // The walk starts at the back and stops at the first living monster. With 7, 8 and 9 in the
  // list, 9 dead and 8 alive, 9 is dropped, the answer is true and 7 isn't looked at. An ID that
  // findActor no longer knows counts as dead.
  for (; !monsters.empty(); monsters.pop_back())
    if (const ZQActor* actor = findActor(monsters.back()); actor && !actor->isDead()) return true;
  return false;
}

// A flow number that the dungeon doesn't have counts as not fired, so a trigger that waits for it
// stays idle.
bool hasFired(const std::map<int, ZQEctypeFlowTrigger>& triggers, int flow) {
  const auto at = triggers.find(flow);
  return at != triggers.end() && at->second.isFinish();
}

}  // namespace

void ZQEctypeManager::clearFlow() {
  // A new map instead of a cleared one, because updateTrigger may still be walking the old one.
  _dicFlowTriggers = std::make_shared<std::map<int, ZQEctypeFlowTrigger>>();
  _dicConditions.clear();
  _seekPos.reset();
  _nAddMonsterCount = 0;
  _censusTaken = false;
}

// The results take their dungeon from nCurEctypeID and not from the argument, so that has to be
// set before this call. clearFlow must come first, as parsing the results adds to
// _nAddMonsterCount.
void ZQEctypeManager::loadEctypeConfig(int dungeon) {
  clearFlow();
  for (const ZQCsvEctypeFlowPath* row :
       ZQCsvEctypeFlowPathManager::Instance().getDataListByUniqueID(dungeon)) {
    ZQEctypeFlowTrigger& trigger = createTrigger(row->iFlowID);
    trigger.setDataCsv(row);
    trigger.setLoop(row->bIsLoop);
    trigger.setScript(praseRunScript(row->listIResult, row->listStrResultParam, row->iFlowID));
    trigger.setPreTrigger(row->iFrontFlowID);
    // Counts from 1 and moves on for each code, even one that gives no condition. If the second of
    // three codes is unknown, the third still gets the third parameter.
    int position = 0;
    for (const int code : row->listICondition)
      if (auto condition = praseCondition(code, entryOf(row->listStrConditionParam, ++position)))
        trigger.addCondition(std::move(condition));
  }
}

// A second row with the same flow number replaces the trigger of the first. The reference stays
// good while more triggers are added, since a std::map doesn't move its entries.
ZQEctypeFlowTrigger& ZQEctypeManager::createTrigger(int flow) {
  ZQEctypeFlowTrigger& trigger = (*_dicFlowTriggers)[flow] = {};
  trigger.setID(flow);
  return trigger;
}

std::shared_ptr<ZQEctypeCondition> ZQEctypeManager::praseCondition(int code, const std::string& parameters) {
  auto condition = createConditon(ZQEctypeCondition::kindOf(code));
  if (condition) condition->init(code, EctypeParameters(parameters));
  return condition;
}

// The trigger and _dicConditions share the condition, so what onConditionEvent tells it is what
// the trigger sees.
std::shared_ptr<ZQEctypeCondition> ZQEctypeManager::createConditon(int kind) {
  auto condition = ZQEctypeCondition::create(kind);
  if (condition) _dicConditions[kind].push_back(condition);
  return condition;
}

// Triggers run in the order of their flow numbers, and hasFired is asked during the walk. So flow
// 2 may fire in the same pass as its front flow 1, while flow 1 behind flow 2 has to wait for the
// next pass.
void ZQEctypeManager::updateTrigger(double delta) {
  // This copy of the pointer keeps the map alive if a result calls for clearFlow in the middle of
  // the walk.
  const auto triggers = _dicFlowTriggers;
  bool fired = false;
  for (auto& [flow, trigger] : *triggers) {
    // With its monsters taken away, a dungeon that the player has left would look won.
    if (_bEctypeFinish && _outcome != Outcome::Finished) return;
    if (trigger.getPreTrigger() == 0 || hasFired(*triggers, trigger.getPreTrigger()))
      fired |= trigger.update(delta);
  }
  if (fired && !_bEctypeFinish) updateSeekPos();
}

// Takes the lowest flow number that qualifies. Looping triggers, those without a front flow and
// those at position 0, 0 give no place to go to.
void ZQEctypeManager::updateSeekPos() {
  _seekPos.reset();
  for (const auto& [flow, trigger] : *_dicFlowTriggers) {
    const ZQVector2 pos{trigger.getDataCsv()->fIndicatePosX, trigger.getDataCsv()->fIndicatePosY};
    if (!trigger.isWork() || trigger.getLoop() || pos == ZQVector2{}) continue;
    if (trigger.getPreTrigger() == 0 || !hasFired(*_dicFlowTriggers, trigger.getPreTrigger())) continue;
    _seekPos = pos;
    return;
  }
}

// The conditions hear of the event first, then the triggers run, and the script comes last. The
// pass gets a delta of 0, as an event takes no time.
void ZQEctypeManager::onConditionEvent(int condition, const EctypeEvent& event) {
  if (const auto waiting = _dicConditions.find(condition); waiting != _dicConditions.end()) {
    for (const auto& one : waiting->second) one->onEvent(event);
    updateTrigger(0);
  }
  if (_drovClassEctype) callHook(*_drovClassEctype, condition, event);
}

// Scans the actors once and then answers from the lists until _censusTaken is cleared. The lists
// hold IDs and not pointers, so an actor may go away between two questions.
void ZQEctypeManager::takeCensus() {
  if (std::exchange(_censusTaken, true)) return;
  _living.clear();
  for (auto& [monster, actors] : _livingByID) actors.clear();
  ZQActorManager::Instance().forEach([this](const ZQActor& actor) {
    if (!actor.isMonster() || actor.isDead()) return;
    _living.push_back(actor.getID());
    _livingByID[actor.getCsvID()].push_back(actor.getID());
  });
}

bool ZQEctypeManager::isMonsterAllDead() {
  takeCensus();
  return !anyAlive(_living);
}

// Also true for a monster that the census never met.
bool ZQEctypeManager::isMonsterTypeDead(int monster) {
  takeCensus();
  const auto at = _livingByID.find(monster);
  return at == _livingByID.end() || !anyAlive(at->second);
}

// An empty name takes the default script silently, an unknown one with a line in the log. The
// registry hands out the same object at each visit, so create() has to reset what a script
// remembers.
void ZQEctypeManager::runDrov(const std::string& name) {
  const ZQEctypeScriptRegistry& scripts = ZQEctypeScriptRegistry::Instance();
  _drovClassEctype = scripts.find(name);
  if (!_drovClassEctype) {
    if (!name.empty()) print("start ectype failed : " + name);
    _drovClassEctype = scripts.find(ZQEctypeScriptRegistry::kDefault);
  }
  _drovClassEctype->create();
}

void ZQEctypeManager::runDrovMain() {
  if (_drovClassEctype) _drovClassEctype->main();
}

// A running dungeon keeps the flow that it began with.
bool ZQEctypeManager::reloadEctypeFlowPath() {
  constexpr int kHeadSize = 16;
  const ZQGameClient& client = ZQGameClient::Instance();
  const std::string path = client.getPath("gameconfig/table/ectypeflowpath.data");
  ZQStreamFile file;
  // Tables may also lie in the folders of their logical names.
  if (!file.load(path, Endian::Big) &&
      !file.load(client.getPath("gameconfig/table/ectype/ectypeflowpath.data"), Endian::Big)) {
    print("not found : " + path);
    return false;
  }
  file.unpackBytes(kHeadSize);
  // A missing or negative length becomes 0, and bytes that can't be read become an empty payload,
  // which then fails the check of the name.
  std::string payload(file.unpackBytes(std::max(0, file.unpackInt32().value_or(0))).value_or(""));
  ZQStreamData stream(payload, Endian::Big);
  ZQCsvEctypeFlowPathManager& table = ZQCsvEctypeFlowPathManager::Instance();
  // Checked before forget(), so a file that isn't the flow table leaves the loaded one untouched.
  if (stream.unpackStringBase64() != table.schema().logicalName) {
    print("no flow table : " + path);
    return false;
  }
  const std::size_t start = stream.getCurIndex();
  table.forget();
  table.importText(client.getPath(formatText("gameconfig/table/%s.text", table.schema().textName)));
  CsvTable::Progress progress = CsvTable::Progress::More;
  while (progress == CsvTable::Progress::More) progress = table.unpack(payload, start);
  return progress == CsvTable::Progress::Done;
}

}  // namespace zq
