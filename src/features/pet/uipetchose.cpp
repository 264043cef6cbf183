/*
 * Lets the player pick the pet for a team, with the pick kept in _tempPetDBID until ok is pressed.
 * Each change goes through choose, which stores it and redraws the list and the portrait. refresh
 * starts again from the pet that teamPet reports, and only send turns the pick into a request, to
 * the arena or to the pet manager by team type.
 */
#include "pet/uipetchose.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetManager.h"
#include "pet/pet.enums.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQPetManager& pets() { return ZQPetManager::Instance(); }

void showPortrait(const UIObject& group, const ZQPetData* pet) {
  const ZQCsvPet* kind = pet ? pet->petCsv : nullptr;
  const UIObject head = group->FindChild("image_icon"), starIcon = group->FindChild("image_staricon");
  // Without a pet or its table row both images are hidden, so no former portrait stays behind.
  head->SetActive(kind);
  starIcon->SetActive(kind);
  if (kind) showPetHead(head, starIcon, *kind);
}

}  // namespace

void uipetchose::show(int teamType) {
  _teamType = teamType;
  showOrRedraw();
}

std::optional<UInt64> uipetchose::teamPet() const {
  return _teamType == EPetTeamType::Arena ? ZQArena::Instance().myPetDBID : pets().getBattlePetDBID();
}

void uipetchose::refresh() {
  if (IsShow()) choose(teamPet());
}

void uipetchose::choose(const std::optional<UInt64>& dbid) {
  _tempPetDBID = dbid;
  refreshList();
  refreshTeam();
}

void uipetchose::refreshList() {
  if (!IsShow()) return;
  // The list gets its length first, as the loop below fetches its items by index.
  UIManager::Instance().quickSetListCount(_uilist_petlist, pets().getPetCount());
  int index = 0;
  for (const ZQPetData* pet : pets().getPetDataList()) {
    const UInt64 dbid = pet->clientPetData.dbid();
    const UIObject item = _uilist_petlist->GetListItemByIndex(index++);
    const UIObject group = item->FindChild("group_pet");
    item->SetUserDataUInt64(dbid.value());
    showPortrait(group, pet);
    group->FindChild("text_petlevel")->SetPureText(std::to_string(pet->clientPetData.level()));
    bindButton(group->FindChild("button_head"), dbid,
               [this](const UInt64& pet) { onlistitem_button_head(pet); });
    item->FindChild("toggle_chosen")->SetToggleOn(dbid == _tempPetDBID);
  }
}

void uipetchose::refreshTeam() {
  if (IsShow()) showPortrait(_group_pet, pets().getPetByDBID(_tempPetDBID));
}

void uipetchose::onlistitem_button_head(const UInt64& dbid) {
  // Pressing the chosen pet again leaves the team without one.
  choose(dbid == _tempPetDBID ? std::nullopt : std::optional(dbid));
}

void uipetchose::onbutton_ok(const UIObject&) {
  const ZQPetData* pet = pets().getPetByDBID(_tempPetDBID);
  // A pet whose fight level is above the player's level is refused, and the dialog stays open for
  // another choice.
  if (pet && pet->petCsv && pet->petCsv->iFightLevel > ZQActorMain::Instance().getLevel())
    return notify("uipetchose_notenoughlevel");
  // A pet that has left since it was chosen isn't asked for.
  if (pet || !_tempPetDBID) send(_tempPetDBID.value_or(UInt64::zero));
  SetShow(false);
}

void uipetchose::send(const UInt64& choice) const {
  // Confirming the pet that the team already has sends nothing.
  if (choice == teamPet()) return;
  if (_teamType == EPetTeamType::Arena) return ZQArena::Instance().reqSetMyPet(choice);
  if (_teamType != EPetTeamType::Self) return;
  // Zero stands for no pet here, which for the player's own team means calling the present one
  // back.
  if (choice == UInt64::zero)
    pets().reqCallBack();
  else
    pets().reqSetBattle(choice);
}

}  // namespace zq
