/*
 * Resets a pet for another use: the base first, then its own fields. The AI object from the
 * constructor is cleared and kept.
 */
#include "actor/ZQActorPet.h"

#include "common/NotBuilt.h"
void ZQActorPet::reset() {
  ZQActor::reset();
  _csv = nullptr;
  _ai->reset();
  _threatList.reset();
  // Ids and levels are emptied together, so that no level outlives the skill it belongs to.
  _skillIDs.clear();
  _skillLevels.clear();
  _hasInitAI = false;
  _followTime = 0;
  _quality = _strengthLvl = _starNum = _seniority = 0;
}
void ZQActorPet::setCsvID(int id) { NOT_BUILT; }
void ZQActorPet::refreshProperty(bool force) { NOT_BUILT; }
void ZQActorPet::update() { NOT_BUILT; }
void ZQActorPet::addChatBubble(const std::string& text, std::optional<double> seconds, bool pet) {
  NOT_BUILT;
}
void ZQActorPet::setSkills(std::vector<int> ids, std::vector<int> levels) { NOT_BUILT; }
int ZQActorPet::getSkillID(int index) const { NOT_BUILT; }
int ZQActorPet::getSkillLevel(int index) const { NOT_BUILT; }
void ZQActorPet::onActorPetState(int state) { NOT_BUILT; }
void ZQActorPet::initAI() { NOT_BUILT; }

// The AI is bound to this pet for its whole life.
ZQActorPet::ZQActorPet() : _ai(std::make_unique<ZQPetAI>(*this)) {}
