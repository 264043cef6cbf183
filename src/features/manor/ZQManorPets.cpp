/*
 * Keeps track of which pet trains in which slot of the player's house, in listPetTrain, keyed by
 * slot numbers from 1. The requests only send; the table changes when an answer arrives. The full
 * list has to come first, since it creates the slots and opens the screen, and a later answer that
 * starts a training is ignored if its slot is not there.
 */
#include <algorithm>

#include "core/ZQGameClient.h"
#include "manor/ZQCsvHouselevelup.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "pet/uipettrain.h"
#include "protocol/manor_protocol.h"

namespace zq {
namespace {

PetTrainSlot trainingFromNow(const UInt64& dbid) {
  PetTrainSlot slot;
  slot.dbid = dbid;
  slot.begintime = playTime();
  return slot;
}

PetTrainSlot slotOf(const ManorPetData& pet) {
  PetTrainSlot slot = trainingFromNow(pet.dbid());
  slot.time = pet.time();
  slot.exp = pet.exp();
  for (const auto& drop : pet.dropitem()) slot.dropitem.push_back({drop.id(), drop.num()});
  return slot;
}

}  // namespace

bool ZQManor::isPetTraining(const UInt64& dbid) const {
  return std::ranges::any_of(
      listPetTrain, [&](const auto& slot) { return slot.second.dbid == dbid && slot.second.isTraining(); });
}

void ZQManor::reqPetInfo() { send(ManorShowPetInfoReqC2G()); }

void ZQManor::reqTrainPet(const UInt64& dbid, int index) {
  ManorTrainPetReqC2G req;
  req.set_dbid(dbid);
  req.set_index(index);
  send(req);
}

void ZQManor::reqGetBackPet(const UInt64& dbid) {
  ManorGetBackPetReqC2G req;
  req.set_dbid(dbid);
  send(req);
}

void ZQManor::onManorShowPetsAckG2C(const ManorShowPetsAckG2C& msg) {
  // Cleared before the level is looked up, so an unknown level leaves no slots and opens no
  // screen.
  listPetTrain.clear();
  const auto* house = ZQCsvHouselevelupManager::Instance().getDataByLevel(iMyHouseLevel);
  if (!house) return;
  // The house may have more slots than its known level says, until it has been entered.
  for (const ManorPetData& pet : msg.petdata())
    if (pet.index() >= 1 && pet.has_dbid()) listPetTrain.try_emplace(pet.index(), slotOf(pet));
  // try_emplace fills only the gaps: with a maximum of 3 and pets in slots 1 and 5, it adds empty
  // slots 2 and 3 and leaves the pets alone.
  for (int index = 1; index <= house->iMaxPetCount; ++index) listPetTrain.try_emplace(index);
  uipettrain::Instance().show(msg);
}

void ZQManor::onManorTrainPetAckG2C(const ManorTrainPetAckG2C& msg) {
  if (manorRefused(msg.result()) || !listPetTrain.contains(msg.index())) return;
  listPetTrain[msg.index()] = trainingFromNow(msg.dbid());
  if (uipettrain& screen = uipettrain::Instance(); screen.IsShow()) screen.refreshBeginTrainPet(msg.index());
}

void ZQManor::onManorGetBackPetAckG2C(const ManorGetBackPetAckG2C& msg) {
  if (manorRefused(msg.result())) return;
  for (auto& [index, slot] : listPetTrain) {
    if (slot.dbid != msg.dbid()) continue;
    // The slot is emptied but its key stays, or onManorTrainPetAckG2C would turn down the next pet
    // for it.
    slot = {};
    if (uipettrain& screen = uipettrain::Instance(); screen.IsShow()) screen.refreshGetBackPet(index);
  }
}

}  // namespace zq
