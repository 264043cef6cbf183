/*
 * Resets a partner for another use: the base first, then its own fields, with AI and threat list
 * cleared in place.
 */
#include "actor/ZQActorPartner.h"

#include "common/NotBuilt.h"
void ZQActorPartner::reset() {
  ZQActor::reset();
  _csv = nullptr;
  _ai->reset();
  _threatList.reset();
  _starNum = 0;
  _hasInitAI = false;
}
void ZQActorPartner::setCsvID(int id) { NOT_BUILT; }
void ZQActorPartner::refreshProperty(bool force) { NOT_BUILT; }
void ZQActorPartner::initAttrs() { NOT_BUILT; }
void ZQActorPartner::update() { NOT_BUILT; }
int ZQActorPartner::getQuality() const { NOT_BUILT; }
void ZQActorPartner::initAI() { NOT_BUILT; }

// Made once per partner; reset reuses it.
ZQActorPartner::ZQActorPartner() : _ai(std::make_unique<ZQPartnerAI>(*this)) {}
