/*
 * Carries pet breeding between the dialog and the server. A single player's two pets go out in one
 * request, while a player and a teammate each lock a pet and then commit it. The requests only
 * send; the dialog moves between init, locked and committed when the server's messages arrive,
 * with separate calls for the player's side and the teammate's. _breedPetDBID ties the steps
 * together: a single request or a commit answer sets it, and the final answer opens the hub on
 * that pet.
 */
#include "actor/ZQActorMain.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetbirth.h"
#include "pet/uipetmain.h"
#include "protocol/pet_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kInit = EPetBreedStatus::ePetBreedStatus_Init;
constexpr int kLocked = EPetBreedStatus::ePetBreedStatus_Locked;
constexpr int kCommitted = EPetBreedStatus::ePetBreedStatus_Committed;

uipetbirth& dialog() { return uipetbirth::Instance(); }

// True means that the player has already been told why, so a caller only has to stop.
bool breedRefused(int result) {
  if (result == EPetBreedResult::ePetBreedResult_Success) return false;
  uipetbirth::notifyRefusal(result);
  return true;
}

// A message without a dbid gives an empty optional, not the field's default value, which would
// look like a pet's ID.
template <class Message>
std::optional<UInt64> petOf(const Message& msg) {
  return msg.has_dbid() ? std::optional<UInt64>(msg.dbid()) : std::nullopt;
}

}  // namespace

void ZQPetManager::reqSinglePetBreed(const UInt64& dbid1, const UInt64& dbid2) {
  SinglePetBreedReqC2G req;
  req.set_dbid1(dbid1);
  req.set_dbid2(dbid2);
  send(req);
  // The first pet stands for the pair when the hub opens after a success.
  _breedPetDBID = dbid1;
}

void ZQPetManager::reqMultiPetBreedLock(const UInt64& dbid) {
  MultiPetBreedLockReqC2G req;
  req.set_dbid(dbid);
  send(req);
}

void ZQPetManager::reqMultiPetBreedUnlock() { send(MultiPetBreedUnlockReqC2G()); }

// The server commits the pet that it has locked.
void ZQPetManager::reqMultiPetBreedCommit(const UInt64&) { send(MultiPetBreedCommitReqC2G()); }

void ZQPetManager::reqMultiPetBreedUncommit() { send(MultiPetBreedUncommitReqC2G()); }

void ZQPetManager::reqPetBreedCancel() { send(MultiPetBreedCancelReqC2G()); }

void ZQPetManager::onMultiPetBreedLockAckG2C(const MultiPetBreedLockAckG2C& msg) {
  if (!breedRefused(msg.result())) dialog().refreshMyPetState(kLocked, petOf(msg));
}

void ZQPetManager::onMultiPetBreedUnlockAckG2C(const MultiPetBreedUnlockAckG2C&) {
  dialog().refreshMyPetState(kInit);
}

void ZQPetManager::onMultiPetBreedCommitAckG2C(const MultiPetBreedCommitAckG2C& msg) {
  if (breedRefused(msg.result())) return;
  dialog().refreshMyPetState(kCommitted, petOf(msg));
  // Set only past the refusal check, so a refused commit leaves the earlier value in place.
  _breedPetDBID = petOf(msg);
}

void ZQPetManager::onMultiPetBreedUncommitNtfG2C(const MultiPetBreedUncommitNtfG2C& msg) {
  // Taking back a commit goes one step back, to locked and not to init.
  if (!breedRefused(msg.result())) dialog().refreshMyPetState(kLocked);
}

void ZQPetManager::onMultiPetBreedTargetLockNtfG2C(const MultiPetBreedTargetLockNtfG2C& msg) {
  // The teammate's pet is not in this player's roster, so its whole record comes with the message
  // and is wrapped for the dialog.
  dialog().refreshTeammatePet(kLocked, ZQPetData(msg.petdata()), msg.targetname());
}

void ZQPetManager::onMultiPetBreedTargetUnlockNtfG2C(const MultiPetBreedTargetUnlockNtfG2C&) {
  dialog().refreshTeammatePet(kInit);
  dialog().refreshByTargetUnlock();
}

void ZQPetManager::onMultiPetBreedTargetCommitNtfG2C(const MultiPetBreedTargetCommitNtfG2C& msg) {
  dialog().refreshTeammatePet(kCommitted, petOf(msg));
}

void ZQPetManager::onMultiPetBreedTargetUncommitNtfG2C(const MultiPetBreedTargetUncommitNtfG2C&) {
  dialog().refreshTeammatePet(kLocked);
}

void ZQPetManager::onMultiPetBreedCancelNtfG2C(const MultiPetBreedCancelNtfG2C& msg) {
  dialog().SetShow(false);
  // A cancel by either side arrives here; the player ID decides which of the two texts is shown.
  const bool own = Int64(msg.playerid()).value() == ZQActorMain::Instance().getID();
  notify(own ? "uipetbirth_cancel" : "uipetbirth_teammatecancel");
}

void ZQPetManager::onPetBreedAckG2C(const PetBreedAckG2C& msg) {
  if (breedRefused(msg.result())) return dialog().reset();
  notify("PetBirthSuccess");
  // If the player has closed the dialog in the meantime, the success is told but the hub does not
  // open.
  if (!dialog().IsShow()) return;
  dialog().SetShow(false);
  uipetmain::Instance().show(uipetmain::None, _breedPetDBID);
}

}  // namespace zq
