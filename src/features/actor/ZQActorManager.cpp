/*
 * Keeps the actors in play in one list, with a dictionary from ID to position in it. Adding takes
 * an object from the pool of its type, or the player's singleton, and appends an entry; removing
 * empties the entry, sets a pooled object aside and leaves a gap. While _walking is above zero,
 * neither the return to the pools nor the closing of gaps happens, so pointers and positions hold
 * during a walk. Each update first carries out queued removals, then updates the actors, and last
 * recycles and closes gaps. Offline, a map change also clears the list and refills it from the
 * table rows.
 */
#include "actor/ZQActorManager.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQActorPartner.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQActorPlayer.h"
#include "actor/ZQCsvCollection.h"
#include "actor/ZQCsvMonster.h"
#include "actor/ZQSimpleActorManager.h"
#include "actor/uiactorhead.h"
#include "ai/ZQBulletManager.h"
#include "chat/uichatbubble.h"
#include "common/ZQObjectManager.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "skill/ZQPlayerSkill.h"
#include "world/ZQSceneManager.h"

namespace zq {

// Explicit instantiation: the singleton's code for this class is generated in this source file.
template class Singleton<ZQActorManager>;

namespace {

// How many of each kind are made ahead, so that the first to enter sight reuse them.
constexpr std::pair<int, int> kPrewarm[] = {{EActorType::Player, 20},
                                            {EActorType::Monster, 30},
                                            {EActorType::Npc, 20},
                                            {EActorType::Pet, 20},
                                            {EActorType::Partner, 5}};

// T must be the actor's real type, since the cast is unchecked; recycle picks it by getType. The
// pointer passed in is left null.
template <class T>
void giveBack(std::unique_ptr<ZQActor>& actor) {
  ZQObjectManager::Instance().pushObject(std::unique_ptr<T>(static_cast<T*>(actor.release())));
}

}  // namespace

ZQActorManager::ZQActorManager() = default;
ZQActorManager::~ZQActorManager() = default;

std::unique_ptr<ZQActor> ZQActorManager::take(int type) {
  ZQObjectManager& pool = ZQObjectManager::Instance();
  switch (type) {
    case EActorType::Player:
      return pool.popObject<ZQActorPlayer>();
    case EActorType::Monster:
      return pool.popObject<ZQActorMonster>();
    case EActorType::Npc:
      return pool.popObject<ZQActorNpc>();
    case EActorType::Partner:
      return pool.popObject<ZQActorPartner>();
    case EActorType::Pet:
      return pool.popObject<ZQActorPet>();
    // Main has no pool and gets null like an unknown type, which is why addActor handles it before
    // calling here.
    default:
      return nullptr;
  }
}

// An actor already present under this ID with the same type is returned untouched, and the state
// passed in is ignored. One of another type is removed and replaced. The result is null when that
// other actor is the player's own, or when the type has no pool.
ZQActor* ZQActorManager::addActor(std::int64_t id, int type, int state) {
  if (ZQActor* there = findActorByID(id)) {
    if (there->getType() == type) return there;
    // Nobody takes the player's own place.
    if (there->isMain()) return nullptr;
    removeActor(id);
  }
  Entry entry;
  if (type == EActorType::Main) {
    entry.actor = &ZQActorMain::Instance();
    // The player's object exists once but may still be listed under an earlier ID. If it is listed
    // as 1 and now comes as 500, entry 1 goes first; otherwise two entries would point to the same
    // object.
    if (findActorByID(entry.actor->getID()) == entry.actor) removeActor(entry.actor->getID());
  } else {
    entry.owned = take(type);
    if (!entry.owned) return nullptr;
    entry.actor = entry.owned.get();
    // A pooled object may carry the state of its last use. The player's actor is reset in
    // removeActor instead.
    entry.actor->reset();
  }
  // Kept apart because entry is moved into the list below, while the pointer is still needed.
  ZQActor* actor = entry.actor;
  actor->setID(id);
  entry.light = type != EActorType::Main && !ZQSceneManager::Instance().csvEctypeBaseInfo;
  actor->setCSClass(entry.light ? CS_AddActorLight(id, type, state) : CS_AddActor(id, type, state));
  if (_bHiddenPlayer && (actor->isPlayer() || actor->isPartner() || actor->isPet())) actor->setHidden(true);
  // Must come before push_back: with 7 entries, gaps included, the new one lands at index 7.
  _dicActors[id] = _entries.size();
  _entries.push_back(std::move(entry));
  _gridReady = false;
  // A monster or partner that is dead has nothing over its head.
  if (state == EActorState::EActorState_Normal ||
      (type != EActorType::Monster && type != EActorType::Partner))
    uiactorhead::Instance().addActor(id);
  return actor;
}

ZQActor* ZQActorManager::createMain(std::int64_t id) { return addActor(id, EActorType::Main); }

ZQActor* ZQActorManager::createActorMain(std::int64_t id) {
  ZQActor* main = createMain(id);
  main->initAttrs();
  main->setProfession(EProfessionID::EProfessionID_Swordman);
  main->setSex(EActorSex::EActorSex_Female);
  main->setMoveSpeed(ZQConfig::Instance().fMoveSpeed);
  main->refreshProperty();
  ZQPlayerSkill::Instance().initSkillData();
  return main;
}

// Locally made actors get IDs by counting down: from -4 the next is -5, or -6 if -5 is taken.
// Stepping before testing means the ID last handed out is not given again at once, even if its
// actor has gone.
std::int64_t ZQActorManager::getIDCount() {
  do {
    --_nID;
  } while (findActorByID(_nID));
  return _nID;
}

ZQActorMonster* ZQActorManager::addEctypeMonster(int monster, const ZQVector2& pos) {
  // The cast holds because getIDCount returns an unused ID, so addActor cannot hand back an
  // existing actor of another kind.
  auto* actor = static_cast<ZQActorMonster*>(addActor(getIDCount(), EActorType::Monster));
  actor->setCsvID(monster);
  actor->setSafeVoxelPos(pos);
  actor->setBornPos(pos);
  actor->syncPos(pos);
  actor->refreshProperty();
  return actor;
}

// Level and rate are both set before the two refresh calls. HP is not filled here; addInhabitants
// does that itself.
ZQActorMonster* ZQActorManager::addLevelMonster(int monster, int level, int rate, const ZQVector2& pos) {
  ZQActorMonster* actor = addEctypeMonster(monster, pos);
  actor->setLevel(level);
  actor->setRateID(rate);
  actor->refreshLevel();
  actor->refreshStrengthen();
  return actor;
}

ZQActorNpc* ZQActorManager::addNpc(int npc) {
  // Looked up before the actor is added, so an unknown npc leaves no entry behind.
  const auto* row = ZQCsvNpcManager::Instance().getDataByUniqueID(npc);
  if (!row) return nullptr;
  auto* actor = static_cast<ZQActorNpc*>(addActor(getIDCount(), EActorType::Npc));
  actor->placeByCsv(*row);
  return actor;
}

ZQActorPartner* ZQActorManager::addPartner(int partner) {
  auto* actor = static_cast<ZQActorPartner*>(addActor(getIDCount(), EActorType::Partner));
  actor->setCsvID(partner);
  actor->refreshProperty();
  return actor;
}

ZQActorPet* ZQActorManager::addPet(int pet) {
  const std::int64_t id = getIDCount();
  auto* actor = static_cast<ZQActorPet*>(addActor(id, EActorType::Pet));
  actor->setCsvID(pet);
  // Here the table row can be tested only after setCsvID, so an unknown pet has to be taken out
  // again by its ID.
  if (!actor->getDataCsv()) {
    removeActor(id);
    return nullptr;
  }
  actor->refreshProperty();
  return actor;
}

// An unknown ID does nothing. The actor stays findable while the selection, head display, bubbles
// and bullets are told of its going; only then is its entry emptied.
void ZQActorManager::removeActor(std::int64_t id) {
  ZQActor* actor = findActorByID(id);
  if (!actor) return;
  actor->onRemove();
  ZQActorMain& main = ZQActorMain::Instance();
  if (main.getSelectActorID() == id) main.clearSelectActorID();
  uiactorhead::Instance().removeActor(id);
  uichatbubble::Instance().removeBubble(id);
  uichatbubble::Instance().removeHeadExpression(id);
  CS_RemoveActor(id);
  actor->setCSClass(nullptr);
  ZQBulletManager::Instance().onRemoveActor(id);

  // What was called above may have moved the entries.
  Entry& entry = _entries[_dicActors.at(id)];
  // Emptied, not erased, so that the other positions stay valid: removing entry 2 of 5 leaves 3
  // and 4 where the dictionary and a running loop expect them.
  entry.actor = nullptr;
  // A pooled object waits in _removed, since a walk further up may still be using it. The player's
  // actor belongs to its singleton and is only reset.
  if (entry.owned)
    _removed.push_back(std::move(entry.owned));
  else
    actor->reset();
  _dicActors.erase(id);
  _gaps = true;
  _gridReady = false;
  recycle();
}

// The removed go back to their pools as soon as nobody walks the list.
void ZQActorManager::recycle() {
  if (_walking > 0) return;
  for (auto& actor : _removed) {
    actor->release();
    switch (actor->getType()) {
      case EActorType::Player:
        giveBack<ZQActorPlayer>(actor);
        break;
      case EActorType::Monster:
        giveBack<ZQActorMonster>(actor);
        break;
      case EActorType::Npc:
        giveBack<ZQActorNpc>(actor);
        break;
      case EActorType::Partner:
        giveBack<ZQActorPartner>(actor);
        break;
      case EActorType::Pet:
        giveBack<ZQActorPet>(actor);
        break;
    }
  }
  // giveBack has taken the objects out, so this drops empty pointers and does not destroy what
  // went to the pools.
  _removed.clear();
}

// Once a frame, so that a crowd that leaves together costs no more than its number.
void ZQActorManager::closeGaps() {
  // The order of the tests matters: during a walk the exchange is not reached, so _gaps stays set
  // and a later call does the work.
  if (_walking > 0 || !std::exchange(_gaps, false)) return;
  std::erase_if(_entries, [](const Entry& entry) { return !entry.actor; });
  // Entries behind a gap have moved forward: in A, gap, B the last goes from position 2 to 1, and
  // the dictionary must follow.
  for (std::size_t i = 0; i < _entries.size(); ++i) _dicActors[_entries[i].actor->getID()] = i;
}

// With those who come meanwhile: the last skill of a removed actor's bullet may summon some.
template <class Chosen>
void ZQActorManager::removeEvery(Chosen chosen) {
  // Raised so that the recycle inside removeActor holds back and the emptied entries stay in
  // place. The loop goes by index and reads the size anew each time, because an addition may
  // reallocate the list. When such walks are nested, the objects go back once the outermost ends.
  ++_walking;
  for (std::size_t i = 0; i < _entries.size(); ++i)
    if (const ZQActor* actor = _entries[i].actor; actor && chosen(*actor)) removeActor(actor->getID());
  --_walking;
  recycle();
}

void ZQActorManager::removeAll() {
  removeEvery([](const ZQActor&) { return true; });
}

void ZQActorManager::removeAllExceptMain() {
  removeEvery([](const ZQActor& actor) { return !actor.isMain(); });
  ZQSimpleActorManager::Instance().reset();
}

// Only queues the ID: the actor stays until the next update begins. Outside single mode the call
// has no effect.
void ZQActorManager::destroyActor(std::int64_t id) {
  if (isSingleMode()) _listDestroyActors.push_back(id);
}

void ZQActorManager::prewarm() {
  // A whole kind is added before the first is removed; removing each at once would let one object
  // serve every turn. The IDs from 1 up are used again for each kind, so no real actor may hold
  // them at this time.
  for (const auto& [type, count] : kPrewarm) {
    for (int id = 1; id <= count; ++id) addActor(id, type);
    for (int id = 1; id <= count; ++id) removeActor(id);
  }
}

void ZQActorManager::preUpdate() {
  walk([](ZQActor& actor, std::size_t) { actor.dropCache(); });
}

void ZQActorManager::update() {
  // The queue is swapped for an empty one first, so IDs queued during these removals wait for the
  // next update and do not disturb the loop.
  for (const std::int64_t id : std::exchange(_listDestroyActors, {})) removeActor(id);
  walk([](ZQActor& actor, std::size_t) { actor.update(); });
  updateShield();
  updateLightActors();
  updateFullActors();
  recycle();
  closeGaps();
}

// Offline no server says who is on a map: its table rows do.
void ZQActorManager::onMapChangeStart() {
  _dicDontShieldID.clear();
  if (!ZQConfig::Instance().bIsOffline) return;
  const std::int64_t main = ZQActorMain::Instance().getID();
  // The player's actor and those it owns come along to the next map; the others make way for the
  // new map's rows.
  removeEvery([main](const ZQActor& actor) { return actor.getID() != main && actor.getOwnerID() != main; });
}

void ZQActorManager::onMapChangeFinish() {
  if (ZQConfig::Instance().bIsOffline) addInhabitants(ZQSceneManager::Instance().iCurMapID);
  // Runs after addInhabitants, so the NPCs just added are told as well.
  walk([](ZQActor& actor, std::size_t) {
    if (actor.isNpc()) static_cast<ZQActorNpc&>(actor).onMapChangeFinish();
  });
}

void ZQActorManager::addInhabitants(int map) {
  for (const auto* npc : ZQCsvNpcManager::Instance().getDataListByMapId(map)) addNpc(npc->iUniqueID);
  // A dungeon brings its own monsters.
  if (ZQSceneManager::Instance().csvEctypeBaseInfo) return;
  for (const auto* monster : ZQCsvMonsterManager::Instance().getDatas())
    if (monster->iMapId == map) {
      ZQActorMonster* actor = addLevelMonster(monster->iMonsterID, monster->iMonsterLevel,
                                              monster->iMonsterLevelRate, {monster->fMapX, monster->fMapY});
      // The maximum is read only after addLevelMonster has applied level and rate.
      actor->setHP(actor->getHPMax());
    }
}

ZQActor* ZQActorManager::findActorByID(std::int64_t id) const {
  const auto at = _dicActors.find(id);
  return at == _dicActors.end() ? nullptr : _entries[at->second].actor;
}

ZQActorNpc* ZQActorManager::findNpcByCsvID(int npc) const {
  // Entries may be gaps until closeGaps runs, hence the null test. The first match in list order
  // wins.
  for (const Entry& entry : _entries)
    if (entry.actor && entry.actor->isNpc() && entry.actor->getCsvID() == npc)
      return static_cast<ZQActorNpc*>(entry.actor);
  return nullptr;
}

// Dead monsters are passed over, so a living one is found even behind a corpse with the same table
// ID.
ZQActorMonster* ZQActorManager::findMonsterByCsvID(int monster) const {
  for (const Entry& entry : _entries)
    if (entry.actor && entry.actor->isMonster() && !entry.actor->isDead() &&
        entry.actor->getCsvID() == monster)
      return static_cast<ZQActorMonster*>(entry.actor);
  return nullptr;
}

void ZQActorManager::forEach(const std::function<void(ZQActor&)>& visit) const {
  walk([&](ZQActor& actor, std::size_t) { visit(actor); });
}

// Returns 0 for an unknown ID, for an actor that is no collection monster and for a missing row,
// so a caller cannot tell these from a duration of 0.
double ZQActorManager::getCollectDuration(std::int64_t id) const {
  const ZQActor* actor = findActorByID(id);
  if (!actor || !actor->isMonster()) return 0;
  const auto* monster = static_cast<const ZQActorMonster*>(actor)->getDataCsv();
  if (!monster || monster->iMonsterType != EMonsterType::Collection) return 0;
  const auto* row = ZQCsvCollectionManager::Instance().getDataByMonsterID(monster->iMonsterID);
  return row ? row->fDuration : 0;
}

}  // namespace zq
