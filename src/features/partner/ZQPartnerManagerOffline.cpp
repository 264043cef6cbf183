// The partners who fight beside the player in a client-run dungeon: where they stand and whom they fight.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPartner.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerPos.h"
#include "partner/ZQCsvPartnerPosPara.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/partner_protocol.h"
#include "skill/ActorPassiveSkill.h"

namespace zq {
namespace {

constexpr std::size_t kMostPartners = 4;
// Both marks share an array with actor ids, so neither may be the id of an actor. kFree is also
// the value the array starts with.
constexpr std::int64_t kFree = 0, kUnreachable = -1;

// Null for an actor who is gone as well as for one who can't be attacked. getThreatTarget uses it
// as a predicate too.
ZQActor* findAttackable(std::int64_t id) {
  ZQActor* actor = findActor(id);
  return actor && actor->canBeAttacked() ? actor : nullptr;
}

const ZQCsvPartnerPosPara* slotRow(int slot) {
  return ZQCsvPartnerPosParaManager::Instance().getDataByPosIndex(slot);
}

// An offset is x ahead of the player and y to the right.
WalkableAnswer reach(const ZQCsvPartnerPosPara& slot) {
  // Facing (0, 1), right is (1, 0). From (10, 10), a slot with x 2 and y 3 lies at (13, 12).
  const ZQActorMain& main = ZQActorMain::Instance();
  const ZQVector2 ahead = main.getDir().normalized(), right{ahead.fY, -ahead.fX};
  return CS_TryGetWalkableLineSameHeight(main.getPos(),
                                         main.getPos() + ahead * slot.fPosX + right * slot.fPosY);
}

// The first of the holder's slots that can be reached.
std::optional<ZQVector2> reachSlotOf(std::span<std::int64_t> slots, std::int64_t holder,
                                     std::int64_t markIfBlocked) {
  // Slots count from 1, the array from 0. Every blocked slot passed on the way is overwritten with
  // the mark, so the search changes the array; a slot without a row is passed over unchanged.
  for (int slot = 1; slot <= std::ssize(slots); ++slot) {
    const auto* row = slots[slot - 1] == holder ? slotRow(slot) : nullptr;
    if (!row) continue;
    if (const WalkableAnswer way = reach(*row); way.found) return way.pos;
    slots[slot - 1] = markIfBlocked;
  }
  return std::nullopt;
}

}  // namespace

// Expects the previous actors to be gone already, as it only forgets their ids.
void ZQPartnerManager::createOfflinePartner() {
  _listOfflinePartner.clear();
  for (const ZQPartnerData* partner : getPartners(_listBattle)) {
    ZQActorPartner* actor = addOfflinePartner(partner->getPartnerID());
    if (!actor) continue;
    for (const AttributeData& attribute : partner->getClientPartnerData().attrdata())
      actor->setAttr(attribute.attrtype(), attribute.attrvalue());
    // After the attributes, as the maximum is read from the actor who has just received them.
    actor->setHP(actor->getHPMax());
    actor->initAI();
    actor->setLevel(partner->getLevel());
    actor->setStarNum(partner->getStar());
    actor->getActorPassiveSkill().start();
  }
}

ZQActorPartner* ZQPartnerManager::addOfflinePartner(int id) {
  // A change of map takes the actors away.
  std::erase_if(_listOfflinePartner, [](std::int64_t actor) { return !findActor(actor); });
  if (_listOfflinePartner.size() >= kMostPartners || !ZQCsvPartnerManager::Instance().getDataByPartnerID(id))
    return nullptr;
  ZQActorPartner* partner = ZQActorManager::Instance().addPartner(id);
  partner->initAI();

  // Uses the actor without a null check, which relies on the ids without actors having been erased
  // above.
  const auto profession = [](std::int64_t actor) { return findActor(actor)->getProfession(); };
  // Sorting by profession makes the formation number independent of the order in which partners
  // join. If 2 joins 1 and 3, the list becomes 1, 2, 3 and the number 123. This needs professions
  // of one digit.
  _listOfflinePartner.insert(
      std::ranges::upper_bound(_listOfflinePartner, partner->getProfession(), {}, profession),
      partner->getID());
  int formation = 0;
  for (const std::int64_t actor : _listOfflinePartner) formation = formation * 10 + profession(actor);
  _partnerPosCsv = ZQCsvPartnerPosManager::Instance().getDataByProfessional(formation);

  const ZQActorMain& main = ZQActorMain::Instance();
  // Only now, since getFormatPos works from the list and the formation row set above.
  partner->syncPos(getFormatPos(partner->getID()));
  partner->setOwnerID(main.getID());
  partner->setFactionID(main.getFactionID());
  return partner;
}

void ZQPartnerManager::removeAllOfflinePartner() {
  // The list is emptied before the first actor is removed, and the loop runs over the ids taken
  // out of it.
  for (const std::int64_t id : std::exchange(_listOfflinePartner, {}))
    ZQActorManager::Instance().removeActor(id);
  _threatList.clear();
}

void ZQPartnerManager::transportPartner() {
  for (const std::int64_t id : _listOfflinePartner)
    if (ZQActor* partner = findActor(id)) {
      partner->stopMove();
      static_cast<ZQPartnerAI*>(partner->getActorAI())->transport();
    }
}

// Worked out anew from where the player stands and looks now. With partners {71, 72} and positions
// {2, 5}, slot 2 gets 71 and slot 5 gets 72, or kUnreachable if it is blocked. A slot number out
// of range or without a row ends the assignment, and the remaining slots stay free.
void ZQPartnerManager::assignSlots() {
  if (!_partnerPosCsv) return;
  _listPartnerFormation.fill(kFree);
  for (std::size_t i = 0; i < std::min(_listOfflinePartner.size(), _partnerPosCsv->listIPos.size()); ++i) {
    const int slot = _partnerPosCsv->listIPos[i];
    const auto* row = slot >= 1 && slot <= kSlots ? slotRow(slot) : nullptr;
    if (!row) return;
    _listPartnerFormation[slot - 1] = reach(*row).found ? _listOfflinePartner[i] : kUnreachable;
  }
}

// Tries the partner's own slot, then the free ones in order, and at last the player's own
// position.
ZQVector2 ZQPartnerManager::getFormatPos(std::int64_t partner) {
  assignSlots();
  if (const auto own = reachSlotOf(_listPartnerFormation, partner, kFree)) return *own;
  // A free slot isn't taken by going there, so two may share it.
  return reachSlotOf(_listPartnerFormation, kFree, kUnreachable).value_or(ZQActorMain::Instance().getPos());
}

void ZQPartnerManager::addThreatId(std::int64_t monster) {
  // Each monster stands once, in the order of its first attack.
  if (std::ranges::find(_threatList, monster) == _threatList.end()) _threatList.push_back(monster);
}

ZQActor* ZQPartnerManager::getThreatTarget() {
  // The player's own target comes first. Otherwise the unattackable ones are dropped from the
  // front up to the first attackable one: {gone, B, gone} becomes {B, gone}, and B is the target.
  if (ZQActor* target = findAttackable(ZQActorMain::Instance().getBattleActorID())) return target;
  _threatList.erase(_threatList.begin(), std::ranges::find_if(_threatList, findAttackable));
  return _threatList.empty() ? nullptr : findActor(_threatList.front());
}

void ZQPartnerManager::reqPartnerSingleEctypeRelive(int partnerID) {
  PartnerSingleEctypeReliveReqC2G req;
  // The partner's id travels in the field random; the answer brings it back, and it is matched
  // with the actors' getCsvID.
  req.set_random(partnerID);
  send(req);
}

void ZQPartnerManager::onPartnerSingleEctypeReliveAckG2C(const PartnerSingleEctypeReliveAckG2C& msg) {
  if (msg.result() == EPartnerReliveResult::ePartnerReliveResult_Success)
    for (const std::int64_t id : _listOfflinePartner) {
      ZQActor* partner = findActor(id);
      if (!partner || partner->getCsvID() != msg.random()) continue;
      partner->setHP(partner->getHPMax());
      partner->relive();
    }
  notifyMember(EPartnerReliveResult::members(), msg.result());
}

}  // namespace zq
