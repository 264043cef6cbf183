/*
 * Has the host play cut scenes, follows each through Idle, Preparing and Playing, and keeps the
 * actors that the host adds for them. playCS leads to Preparing, the host's onCSStarted to Playing
 * and its onCSFinished back to Idle, and the last two also switch the UI's watch state and the
 * weapons. An actor in _actors has a counterpart in the host, made in addActor and dropped in
 * removeActor, so adding and removing must go through these two. The network message for two
 * players sets up the second one's actor.
 */
#include "world/ZQCutSceneManager.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQActorPartner.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQActorPlayer.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/uiectypeblack.h"
#include "host/CutScenes.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "task/ZQCsvNpc.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/uicutscene2.h"
#include "world/uicutsceneblack.h"

namespace zq {
namespace {

constexpr const char* kFirstCutScene = "rz_start";
constexpr int kBlindDateDungeon = 274;
// The places of a cut scene for two.
constexpr std::int64_t kOwnPlace = 1024, kOtherPlace = 0;

std::unique_ptr<ZQActor> make(int type) {
  switch (type) {
    case EActorType::Player:
      return std::make_unique<ZQActorPlayer>();
    case EActorType::Monster:
      return std::make_unique<ZQActorMonster>();
    case EActorType::Npc:
      return std::make_unique<ZQActorNpc>();
    case EActorType::Partner:
      return std::make_unique<ZQActorPartner>();
    case EActorType::Pet:
      return std::make_unique<ZQActorPet>();
    default:
      return nullptr;
  }
}

}  // namespace

// Defined here, where ZQActor is a complete type. The header only declares it, and the unique_ptrs
// in _actors need the full type to delete their actors.
ZQCutSceneManager::ZQCutSceneManager() = default;
ZQCutSceneManager::~ZQCutSceneManager() = default;

void ZQCutSceneManager::reset() {
  _state = State::Idle;
  _delayedPlay.stop();
  // Goes through removeActor for each one instead of clearing the map, so that the host drops its
  // counterparts too.
  removeAll();
  _multiPlayerKind = 0;
  bFirstCutSceneStarted = false;
}

void ZQCutSceneManager::playCS(const std::string& name) {
  bool loaded = true;
  for (uibase* overlay :
       {static_cast<uibase*>(&uicutscene2::Instance()), static_cast<uibase*>(&uicutsceneblack::Instance())})
    if (!overlay->IsLoaded()) {
      overlay->Preload();
      loaded = false;
    }
  // Tries again by timer until both overlays are loaded, and _state doesn't change before that.
  // There is one timer for the waiting names, so a newer call takes the place of an older.
  if (!loaded) return _delayedPlay.once(0, [this, name] { playCS(name); });
  _delayedPlay.stop();
  // Set before the host is called: if onCSStarted came from within that call, its Playing would
  // otherwise be overwritten.
  _state = State::Preparing;
  CS_PlayCutScene(name);
}

void ZQCutSceneManager::skipCS() {
  // A name that still waits for its overlays is dropped too, or it would start after the skip.
  _delayedPlay.stop();
  CS_SkipCutScene();
}

// One that is still being prepared may have been asked for together with the change.
void ZQCutSceneManager::onMapChangeStart() {
  if (isPlaying()) CS_SkipCutScene();
}

void ZQCutSceneManager::onCSStarted(const std::string& name) {
  UIManager::Instance().enterTemporaryState(UIConstants::UISTATE_WATCH);
  _delayedPlay.stop();
  _state = State::Playing;
  setWeaponsVisible(false);
  // onCSFinished leaves this set, so it tells that the opening scene has started, not that it is
  // still running.
  if (name == kFirstCutScene) bFirstCutSceneStarted = true;
}

void ZQCutSceneManager::onCSFadingOut() { uicutsceneblack::Instance().SetShow(true); }

void ZQCutSceneManager::onCSFinished() {
  _delayedPlay.stop();
  _state = State::Idle;
  uicutscene2::Instance().SetShow(false);
  uicutsceneblack::Instance().SetShow(false);
  // ZQSceneManager shows this one for a story dungeon with enter mode 1 and leaves it up when the
  // map is ready, so it has to go here.
  uiectypeblack::Instance().SetShow(false);
  setWeaponsVisible(true);
  UIManager::Instance().leaveTemporaryState(UIConstants::UISTATE_WATCH);
}

// Nobody brings a weapon to a date.
void ZQCutSceneManager::setWeaponsVisible(bool visible) {
  if (_multiPlayerKind != EMultiPlayerCSType::EMultiPlayerCSType_BlindDate) return;
  ZQActorMain::Instance().setWeaponVisible(visible);
  if (const auto other = _actors.find(kOtherPlace); other != _actors.end())
    other->second->setWeaponVisible(visible);
}

// An actor of the same type under this id is returned as it is. One of another type is removed
// first, so that an id has a single counterpart in the host. The pointer returned is only lent:
// _actors owns the actor, and removeActor ends it.
ZQActor* ZQCutSceneManager::addActor(std::int64_t id, int type) {
  if (const auto there = _actors.find(id); there != _actors.end()) {
    if (there->second->getType() == type) return there->second.get();
    removeActor(id);
  }
  std::unique_ptr<ZQActor> actor = make(type);
  if (!actor) return nullptr;
  actor->reset();
  actor->setID(id);
  actor->setCSClass(CS_AddCutSceneActor(id, type));
  return (_actors[id] = std::move(actor)).get();
}

// Two kinds of id meet here: player is an actor of the world to copy from, id a place in the cut
// scene. The clone is added before the source is looked up.
bool ZQCutSceneManager::addPlayer(std::int64_t player, std::int64_t id) {
  ZQActor* clone = addActor(id, EActorType::Player);
  const ZQActorPlayer* source = asPlayer(findActor(player));
  if (!source) return false;
  ZQActorPlayer::flushAvatarToActor(*clone, source->getProfession(), source->getSex(),
                                    source->getPlayerAvatar(), true);
  return true;
}

bool ZQCutSceneManager::addMonster(int monster, std::int64_t id) {
  auto* actor = static_cast<ZQActorMonster*>(addActor(id, EActorType::Monster));
  // There is no place in the arguments, so the monster starts where the main actor stands.
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  actor->setCsvID(monster);
  actor->setBornPos(pos);
  actor->syncPos(pos);
  actor->refreshProperty();
  actor->refreshStrengthen();
  return true;
}

bool ZQCutSceneManager::addNpc(int npc, std::int64_t id) {
  auto* actor = static_cast<ZQActorNpc*>(addActor(id, EActorType::Npc));
  const ZQCsvNpc* row = ZQCsvNpcManager::Instance().getDataByUniqueID(npc);
  if (!row) return false;
  actor->placeByCsv(*row);
  return true;
}

bool ZQCutSceneManager::addPartner(int partner, std::int64_t id) {
  ZQActor* actor = addActor(id, EActorType::Partner);
  actor->setCsvID(partner);
  actor->refreshProperty();
  return true;
}

bool ZQCutSceneManager::addPet(int pet, std::int64_t id) {
  auto* actor = static_cast<ZQActorPet*>(addActor(id, EActorType::Pet));
  actor->setCsvID(pet);
  // The table row can be asked for only after setCsvID. An unknown pet stays in _actors without
  // its properties being refreshed, and the result tells the host.
  if (!actor->getDataCsv()) return false;
  actor->refreshProperty();
  return true;
}

void ZQCutSceneManager::removeActor(std::int64_t id) {
  const auto at = _actors.find(id);
  if (at == _actors.end()) return;
  // Taken out of the map before onRemove runs, so a lookup from there no longer finds it and the
  // iterator isn't needed afterwards. The local pointer keeps the actor alive until the host has
  // dropped its counterpart.
  const std::unique_ptr<ZQActor> actor = std::move(at->second);
  _actors.erase(at);
  actor->onRemove();
  actor->setCSClass(nullptr);
  CS_RemoveCutSceneActor(id);
}

void ZQCutSceneManager::removeAll() {
  while (!_actors.empty()) removeActor(_actors.begin()->first);
}

void ZQCutSceneManager::onMultiPlayerCSNtfG2C(const MultiPlayerCSNtfG2C& msg) {
  if (!msg.has_cstype()) return;
  const ZQActorMain& main = ZQActorMain::Instance();
  const std::int64_t first = msg.playerid1().value(), second = msg.playerid2().value();
  // The own player may be either of the two: with ids 7 and 9, player 7 gets 9 as the other and
  // player 9 gets 7.
  const std::int64_t other = first == main.getID() ? second : first;
  const ZQActor* partner = findActor(other);
  // The other's looks are copied from the actor in sight. If there is none, the message ends here,
  // before anything is set up.
  if (!partner || !partner->isPlayer()) return;
  addPlayer(other, kOtherPlace);
  CS_SetCSActorSex(kOwnPlace, main.getSex());
  CS_SetCSActorSex(kOtherPlace, partner->getSex());
  _multiPlayerKind = EMultiPlayerCSType::EMultiPlayerCSType_BlindDate;
  if (msg.cstype() == EMultiPlayerCSType::EMultiPlayerCSType_BlindDate)
    ZQEctypeManager::Instance().start(kBlindDateDungeon);
}

}  // namespace zq
