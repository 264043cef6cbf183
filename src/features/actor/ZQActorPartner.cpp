#include "actor/ZQActorPartner.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQAvatar.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"

ZQActorPartner::ZQActorPartner() : _ai(std::make_unique<ZQPartnerAI>(*this)) {}

void ZQActorPartner::reset() {
  ZQActor::reset();
  _csv = nullptr;
  _ai->reset();
  _threatList.reset();
  _starNum = 0;
  _hasInitAI = false;
}

void ZQActorPartner::setCsvID(int id) {
  ZQActor::setCsvID(id);
  _csv = ZQCsvPartnerManager::Instance().getDataByPartnerID(id);
}

void ZQActorPartner::refreshProperty(bool force) {
  if (!_csv) return;
  setProfession(_csv->iPartnerProfession);
  if (_csv->bChangeAvatar)
    getAvatar().changeByAvatarSetting(_csv->iAvatarId, force);
  else
    setModelFile(_csv->strModel, force);
  setScale(_csv->fBodyScale);
  setName(_csv->strPartnerName);
  if (ZQGameClient::Instance().isSingleMode()) initAttrs();
  const ZQActorManager& actors = ZQActorManager::Instance();
  const bool mine = getOwnerID() == ZQActorMain::Instance().getID();
  initModel(!mine || !actors.isShield(*this, actors.getActorCount()));
}

void ZQActorPartner::initAttrs() {
  if (!_csv) return;
  ZQActor::initAttrs();
  setHPMax(_csv->iMaxHP);
  setMPMax(0);
  setRageMax(0);
  setMoveSpeed(_csv->fMoveSpeed);
  setHP(getHPMax());
  setMP(getMPMax());
}

void ZQActorPartner::update() {
  ZQActor::update();
  getActorSkill().update();
  getActorBuff().update();
  getActorPassiveSkill().update();
  if (_hasInitAI && ZQEctypeManager::Instance().isAIWork()) _ai->update();
}

int ZQActorPartner::getPartnerElement() const { return _csv ? _csv->iPartnerElement : 0; }

int ZQActorPartner::getQuality() const {
  return _csv ? ZQPartnerManager::Instance().getQuality(_starNum, _csv->iPartnerProfession) : 1;
}

void ZQActorPartner::initAI() {
  _hasInitAI = true;
  _ai->init();
  if (!_csv) return;
  ActorSkill& skills = getActorSkill();
  for (const int skill : _csv->listICommonAttack)
    if (!skills.isMainSkill(skill)) skills.addMainSkill(skill, 1);
}
