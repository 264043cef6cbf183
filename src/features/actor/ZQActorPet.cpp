/*
 * Runs a pet in one of two ways, by whose it is. The player's own gets the full actor update, its
 * skills and buffs, and its AI; another player's is only walked after its owner by follow.
 * setCsvID has to come before refreshProperty, which sets the look and then starts the AI.
 */
#include "actor/ZQActorPet.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "arena/ZQArena.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "pet/ZQCsvPet.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kFollowInterval = 1;
// Added to the squared radius: with a follow radius of 2 the limit is 4.5, so a pet sets off
// beyond about 2.12 units.
constexpr double kFollowSlack = 0.5;  // squared

// Where a pet goes that stays behind its owner.
ZQVector2 behind(const ZQActor& owner) {
  return owner.getCachedPos() - owner.getCachedDir() * ZQConfig::Instance().fPetFollowR;
}

int at(const std::vector<int>& values, int index) {
  // Indexes count from 1: in {7, 9}, index 2 gives 9, while 0 and 3 give 0.
  return index >= 1 && index <= static_cast<int>(values.size()) ? values[index - 1] : 0;
}

}  // namespace

ZQActorPet::ZQActorPet() : _actorAI(std::make_unique<ZQPetAI>(*this)) {}

void ZQActorPet::reset() {
  ZQActor::reset();
  _dataCsv = nullptr;
  _actorAI->reset();
  _threatList.reset();
  _skillIDs.clear();
  _skillLevels.clear();
  _bHasInitAI = false;
  _fFollowTime.clear();
  _nQuality = _nStrengthLvl = _nStarNum = _nSeniority = 0;
}

bool ZQActorPet::isMine() const { return getOwnerID() == ZQActorMain::Instance().getID(); }

void ZQActorPet::setCsvID(int id) {
  ZQActor::setCsvID(id);
  _dataCsv = ZQCsvPetManager::Instance().getDataByPetID(id);
}

void ZQActorPet::refreshProperty(bool force) {
  if (!_dataCsv) return;
  setModelFile(_dataCsv->strModel, force);
  setScale(_dataCsv->fScale);
  if (isSingleMode()) {
    const ZQActorMain& main = ZQActorMain::Instance();
    // In single mode the pet is put at its place at once, and takes the player's speed.
    syncPos(behind(main));
    setMoveSpeed(main.getMoveSpeed());
  }
  const ZQActorManager& actors = ZQActorManager::Instance();
  initModel(!actors.isShield(*this, actors.getActorCount()));
  initAI();
}

void ZQActorPet::initAI() {
  // The exchange sets the flag and returns its old value, so repeated refreshes start the AI just
  // once until reset.
  if (!std::exchange(_bHasInitAI, true)) _actorAI->init();
}

void ZQActorPet::update() {
  const bool mine = isMine();
  if (mine) {
    ZQActor::update();
    getActorSkill().update();
    getActorBuff().update();
    getActorPassiveSkill().update();
  }
  // In the arena and on material maps, pets stand where they were put.
  if (ZQArena::Instance().isRunning() || ZQSceneManager::Instance().isMaterialMap()) return;
  if (!mine)
    follow();
  else if (_bHasInitAI)
    _actorAI->update();
}

void ZQActorPet::follow() {
  // The throttle is asked first, which saves the owner lookup and the distance check in between.
  if (!_fFollowTime.moreThan(kFollowInterval)) return;
  const ZQActor* owner = findActor(getOwnerID());
  const double radius = ZQConfig::Instance().fPetFollowR;
  if (!owner || (owner->getCachedPos() - getCachedPos()).lengthSqr() <= radius * radius + kFollowSlack)
    return;
  const ZQVector2 place = behind(*owner);
  tryMoveTo(place.fX, place.fY);
}

void ZQActorPet::addChatBubble(const std::string& text, std::optional<double> seconds, bool pet) {
  if (isMine()) ZQActor::addChatBubble(text, seconds, pet);
}

void ZQActorPet::setSkills(std::vector<int> ids, std::vector<int> levels) {
  // The lengths aren't compared. Each getter checks its own list, so a skill without a level reads
  // as level 0.
  _skillIDs = std::move(ids);
  _skillLevels = std::move(levels);
}

int ZQActorPet::getSkillID(int index) const { return at(_skillIDs, index); }
int ZQActorPet::getSkillLevel(int index) const { return at(_skillLevels, index); }

void ZQActorPet::onActorPetState(int state) { _actorAI->onActorPetState(state); }

}  // namespace zq
