// The roster and its badges.
#include "pet/ZQPetManager.h"

#include <algorithm>

#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "common/Text.h"
#include "core/ZQEventManager.h"
#include "mainscreen/uimainrole.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/PetConstant.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetSkillLevelUp.h"
#include "pet/uipetattr.h"
#include "pet/uipetchose.h"
#include "pet/uipetmain.h"
#include "pet/uipetskill.h"
#include "pet/uipetstar.h"
#include "pet/uisavepet.h"
#include "protocol/pet_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {

template class Singleton<ZQPetManager>;

namespace {

constexpr int kLevelUpEffect = 10063;
constexpr int kKindsToRelease[] = {1003, 1004};

void redrawNamePlate(const ZQActor& actor) {
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ChangeName, actor);
}

}  // namespace

// Assigns a fresh ToldPets over that part of the manager alone; whatever is held outside it stays.
void ZQPetManager::reset() { static_cast<ToldPets&>(*this) = {}; }

// The pointers lead into _listPetData, which messages clear, extend and erase from, so don't keep
// them from one message to the next.
std::vector<const ZQPetData*> ZQPetManager::getPetDataList() const {
  std::vector<const ZQPetData*> pets;
  for (const ZQPetData& pet : _listPetData) pets.push_back(&pet);
  return pets;
}

const ZQPetData* ZQPetManager::getPetByDBID(const std::optional<UInt64>& dbid) const {
  // Lets callers pass _battlePetDBID or _lastBattleDBID as they are, set or not.
  if (!dbid) return nullptr;
  for (const ZQPetData& pet : _listPetData)
    if (pet.clientPetData.dbid() == *dbid) return &pet;
  return nullptr;
}

ZQPetData* ZQPetManager::findPet(const std::optional<UInt64>& dbid) {
  // Shares the search with the const version. Casting the const away is allowed because this
  // method isn't const, and so neither is the list.
  return const_cast<ZQPetData*>(getPetByDBID(dbid));
}

ZQActorPet* ZQPetManager::findPetActor(std::int64_t id) {
  ZQActor* actor = findActor(id);
  // The type is checked before the cast, so the id of another kind of actor gives null.
  return actor && actor->isPet() ? static_cast<ZQActorPet*>(actor) : nullptr;
}

bool ZQPetManager::hasPet(int petId) const {
  return std::ranges::any_of(_listPetData,
                             [&](const ZQPetData& pet) { return pet.petCsv && pet.petCsv->iPetID == petId; });
}

int ZQPetManager::getMaxFightPower() const {
  // Stays 0 for an empty roster.
  int most = 0;
  for (const ZQPetData& pet : _listPetData) most = std::max(most, pet.clientPetData.petpower());
  return most;
}

int ZQPetManager::getMaxStarNum(int seniority) {
  return seniority == 1 ? PetConstant::Seniority1StarNum : PetConstant::MaxStarNum;
}

// True means that the pet is in training and the player has been told so; the caller only has to
// stop.
bool ZQPetManager::refuseTraining(const UInt64& dbid) {
  const bool training = ZQManor::Instance().isPetTraining(dbid);
  if (training) notify("PetTraining");
  return training;
}

void ZQPetManager::reqRemovePet(const UInt64& dbid) {
  if (refuseTraining(dbid)) return;
  RemovePetReqC2G req;
  req.set_dbid(dbid);
  send(req);
}

void ZQPetManager::reqChangeName(const UInt64& dbid, const std::string& name) {
  PetChangeNameReqC2G req;
  req.set_dbid(dbid);
  req.set_name(name);
  send(req);
}

void ZQPetManager::reqOpenPetHole() { send(OpenPetHoleC2G()); }

void ZQPetManager::onPetListAckG2C(const PetListAckG2C& msg) {
  // The message carries the whole roster, so the old one goes first.
  _listPetData.clear();
  for (const ClientPetData& record : msg.petdata()) {
    _listPetData.emplace_back(record);
    // The last pet in battle is kept apart from the present one, because the skill badges are
    // worked out for the last.
    if (record.position() == EPetPosition::ePetPos_Battle) _battlePetDBID = _lastBattleDBID = record.dbid();
  }
  // A field that the message lacks clears the value, so nothing is left over from an earlier list.
  _rebirthDBID = msg.has_rebirthdbid() ? std::optional(msg.rebirthdbid()) : std::nullopt;
  _rebirthData = msg.has_rebirthdata() ? std::optional(msg.rebirthdata()) : std::nullopt;
  iAvailableHoleNum = msg.availableholenum();
  // Must follow the loop, since the badges are worked out from the new list and _lastBattleDBID.
  initRPCondition();
  uimainrole::Instance().refreshPet();
  uisavepet::Instance().onPetsTold();
}

void ZQPetManager::onAddPetAckG2C(const AddPetAckG2C& msg) {
  if (!msg.has_petdata()) return;
  _listPetData.emplace_back(msg.petdata());
  refreshRPSetFree(true);
  uipetmain::Instance().refresh();
  uipetchose::Instance().refreshList();
  uisavepet::Instance().onPetsTold();
  notify("AddPetPrompt", defuse(msg.petdata().name()));
}

void ZQPetManager::onUpdatePetAckG2C(const UpdatePetAckG2C& msg) {
  if (msg.petlist().empty()) return;
  for (const ClientPetData& record : msg.petlist()) {
    ZQPetData* pet = findPet(record.dbid());
    // An update never adds to the roster; a record for a pet that isn't in it is passed over.
    if (!pet) continue;
    // Replaces the record alone. petCsv still points to the row found when the pet was added.
    pet->clientPetData = record;
    if (record.position() != EPetPosition::ePetPos_Battle) continue;
    ZQActorPet* actor = findPetActor(getBattlePetActorID());
    // The offline pet is made without a level, so any update would look like a new one.
    if (!actor || actor == getOfflinePet()) continue;
    // Compared before setLevel, which would make both levels equal and the effect never play. An
    // actor at 10 with a record at 11 plays it; an update at the same level doesn't.
    if (record.level() > actor->getLevel()) actor->playEffect(kLevelUpEffect);
    actor->setLevel(record.level());
  }
  // The answer to a request may come before the record that it changed.
  refreshRPSkillLevelup();
  uipetmain::Instance().refresh();
  uipetstar::Instance().refresh();
  uimainrole::Instance().refreshPet();
}

void ZQPetManager::onRemovePetAckG2C(const RemovePetAckG2C& msg) {
  if (msg.result() == EPetRemoveResult::ePetRemove_Success) {
    // Taken once for the comparisons below, which must still work after the pet has left the list.
    const UInt64 dbid = msg.dbid();
    std::erase_if(_listPetData, [&](const ZQPetData& pet) { return pet.clientPetData.dbid() == dbid; });
    // The two ids are cleared separately, since the removed pet may have been the last in battle
    // without being there now.
    if (_battlePetDBID == dbid) {
      _battlePetDBID.reset();
      _battlePetActorID.reset();
    }
    if (_lastBattleDBID == dbid) {
      _lastBattleDBID.reset();
      _fPetDeadTime = 0;
      // With no last battle pet this only takes the old conditions away.
      refreshRPSkillLevelup();
    }
    refreshRPSetFree(true);
    uipetmain::Instance().refresh();
    uimainrole::Instance().refreshPet();
  }
  // Outside the branch, so the player hears of a failure as well as a success.
  notifyResult("EPetRemoveResult_", msg.result());
}

void ZQPetManager::onOpenPetHoleResG2C(const OpenPetHoleResG2C& msg) {
  iAvailableHoleNum = msg.holenum();
  uipetmain::Instance().refreshPetList();
}

void ZQPetManager::onPetChangeNameAckG2C(const PetChangeNameAckG2C& msg) {
  ZQPetData* pet = findPet(msg.dbid());
  if (!pet) return;
  pet->clientPetData.set_name(msg.name());
  uipetattr::Instance().refreshName();
  uipetskill::Instance().refreshName();
  // A new name changes one entry of the list and the two pages that show it, so the rest isn't
  // redrawn.
  uipetmain::Instance().refreshPetListItem(msg.dbid());
}

void ZQPetManager::onBattlePetChangeNameAckG2C(const BattlePetChangeNameAckG2C& msg) {
  // Renames the actor in the scene, found by its character id. The record in the roster is renamed
  // by onPetChangeNameAckG2C.
  ZQActorPet* actor = findPetActor(msg.charid().value());
  if (!actor) return;
  actor->setName(msg.name());
  redrawNamePlate(*actor);
}

void ZQPetManager::onPetChangeNtfG2C(const PetChangeNtfG2C& msg) {
  ZQActorPet* actor = findPetActor(msg.petid().value());
  if (!actor) return;
  // A message with a level ends here; the other fields and the name plate are dealt with only when
  // it has none.
  if (msg.has_level()) return actor->setLevel(msg.level());
  if (msg.has_quality()) actor->setQuality(msg.quality());
  if (msg.has_strengthlvl()) actor->setStrengthLvl(msg.strengthlvl());
  if (msg.has_starnum()) actor->setStarNum(msg.starnum());
  if (msg.has_seniority()) actor->setSeniority(msg.seniority());
  redrawNamePlate(*actor);
}

void ZQPetManager::initRPCondition() {
  refreshRPSkillLevelup();
  refreshRPSetFree();
}

void ZQPetManager::refreshRPSkillLevelup(bool refreshDialog) {
  ZQRPManager& badges = ZQRPManager::Instance();
  // Starts from nothing, so a skill that was replaced or a pet that was removed leaves no
  // condition behind.
  badges.removeConditions(RPSystem::PetSkillLevelup);
  if (const ZQPetData* pet = getPetByDBID(_lastBattleDBID)) {
    auto& levels = ZQCsvPetSkillLevelUpManager::Instance();
    for (const PetSkillInfo& socket : pet->clientPetData.skillinfo()) {
      if (socket.socketstate() != EPetSocketState::ePetSocket_Open) continue;
      const auto* row = levels.getDataBySkillID_SkillLevel(socket.skillid(), socket.skilllevel());
      // The next row is only asked whether it exists: a skill at the top gets no condition. The
      // cost is in the present row, so going from level 4 to 5 takes the money and item of row 4.
      if (row && levels.getDataBySkillID_SkillLevel(row->iSkillID, row->iSkillLevel + 1))
        badges.updateCondition(
            RPSystem::PetSkillLevelup, row->iSkillID,
            {.money = row->n64NeedMoney, .items = {{row->iNeedItemID, row->iNeedItemNum}}});
    }
  }
  if (refreshDialog) uipetmain::Instance().refreshRP(true);
}

void ZQPetManager::refreshRPSetFree(bool refreshDialog) {
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.removeConditions(RPSystem::PetSetFree);
  for (const ZQPetData& pet : _listPetData) {
    const ZQCsvPet* row = pet.petCsv;
    // Only the listed kinds get a badge, and a pet without a table row has no cost to check.
    if (!row || !std::ranges::count(kKindsToRelease, row->iPetID)) continue;
    // Keyed by the pet's own id and not its kind, so two pets of one kind each have a condition,
    // though both read the same cost.
    badges.updateCondition(
        RPSystem::PetSetFree, Int64(pet.clientPetData.dbid()).value(),
        {.money = row->n64RemoveNeedMoney, .items = {{row->iRemoveNeedItemID, row->iRemoveNeedItemNum}}});
  }
  if (refreshDialog) uipetmain::Instance().refreshRP(true);
}

}  // namespace zq
