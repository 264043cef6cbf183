/*
 * Builds a partner from its table row and drives it on each update. setCsvID must find the row
 * first, since refreshProperty and initAttrs do nothing without it. Skills, buffs and passive
 * skills are updated regardless of the AI, which starts only once initAI has run.
 */
#include "actor/ZQActorPartner.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQAvatar.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"

namespace zq {

ZQActorPartner::ZQActorPartner() : _actorAI(std::make_unique<ZQPartnerAI>(*this)) {}

void ZQActorPartner::reset() {
  ZQActor::reset();
  _dataCsv = nullptr;
  _actorAI->reset();
  _threatList.reset();
  _iStarNum = 0;
  _bHasInitAI = false;
}

void ZQActorPartner::setCsvID(int id) {
  ZQActor::setCsvID(id);
  _dataCsv = ZQCsvPartnerManager::Instance().getDataByPartnerID(id);
}

void ZQActorPartner::refreshProperty(bool force) {
  if (!_dataCsv) return;
  setProfession(_dataCsv->iPartnerProfession);
  if (_dataCsv->bChangeAvatar)
    getAvatar().changeByAvatarSetting(_dataCsv->iAvatarId, force);
  else
    setModelFile(_dataCsv->strModel, force);
  setScale(_dataCsv->fBodyScale);
  setName(_dataCsv->strPartnerName);
  // Only in single mode do the attributes come from the row here; otherwise refreshProperty leaves
  // them alone.
  if (isSingleMode()) initAttrs();
  const ZQActorManager& actors = ZQActorManager::Instance();
  const bool mine = getOwnerID() == ZQActorMain::Instance().getID();
  initModel(!mine || !actors.isShield(*this, actors.getActorCount()));
}

void ZQActorPartner::initAttrs() {
  if (!_dataCsv) return;
  ZQActor::initAttrs();
  // The maxima go in first, because the current HP and MP are read back from them below.
  setHPMax(_dataCsv->iMaxHP);
  setMPMax(0);
  setRageMax(0);
  setMoveSpeed(_dataCsv->fMoveSpeed);
  setHP(getHPMax());
  setMP(getMPMax());
}

void ZQActorPartner::update() {
  ZQActor::update();
  getActorSkill().update();
  getActorBuff().update();
  getActorPassiveSkill().update();
  // The dungeon manager can hold the AI back while skills and buffs go on.
  if (_bHasInitAI && ZQEctypeManager::Instance().isAIWork()) _actorAI->update();
}

int ZQActorPartner::getPartnerElement() const { return _dataCsv ? _dataCsv->iPartnerElement : 0; }

int ZQActorPartner::getQuality() const {
  return _dataCsv ? ZQPartnerManager::Instance().getQuality(_iStarNum, _dataCsv->iPartnerProfession) : 1;
}

void ZQActorPartner::initAI() {
  _bHasInitAI = true;
  _actorAI->init();
  if (!_dataCsv) return;
  ActorSkill& skills = getActorSkill();
  // Attacks already known are passed over, so a repeated initAI adds none twice. New ones start at
  // level 1.
  for (const int skill : _dataCsv->listICommonAttack)
    if (!skills.isMainSkill(skill)) skills.addMainSkill(skill, 1);
}

}  // namespace zq
