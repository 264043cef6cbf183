/*
 * Runs the breeding dialog around two slots, each with a pet's dbid and a breeding state. Alone,
 * both slots hold the player's pets and toggleCommitted changes their states right here. In a team
 * the second slot is the teammate's, the buttons only send requests, and the states arrive through
 * refreshMyPetState and refreshTeammatePet. drawList builds the list of pets, while drawChoice
 * repaints both parents and the marks on the rows that are already there. show has to come first,
 * since reset and refreshMyPetState do nothing while no mode is set.
 */
#include "pet/uipetbirth.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "manor/ZQManor.h"
#include "pet/PetConstant.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetManager.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// In a team a slot goes from Init through Locked to Committed. Alone it switches between Init and
// Committed.
constexpr int kInit = EPetBreedStatus::ePetBreedStatus_Init;
constexpr int kLocked = EPetBreedStatus::ePetBreedStatus_Locked;
constexpr int kCommitted = EPetBreedStatus::ePetBreedStatus_Committed;

ZQPetManager& pets() { return ZQPetManager::Instance(); }

// The list leaves out pets that fail this, and onbutton_pethead tests it again on a press.
bool canBreed(const ZQPetData& pet) { return pet.clientPetData.seniority() == 1; }

const char* birthLabel(int state) {
  return state == kCommitted ? "uipetbirth_cancelbirth" : "uipetbirth_birth";
}

}  // namespace

// Assigning {} to a slot therefore empties it fully: no pet, and the state back at Init.
uipetbirth::Slot::Slot() : state(kInit) {}

void uipetbirth::notifyRefusal(int result) { notifyResult("ePetBreedResult_", result); }

void uipetbirth::show(std::optional<int> mode) {
  // A missing mode becomes None, which is still a value: the guards on _eBirthMode let calls
  // through from here on.
  _eBirthMode = mode.value_or(None);
  _primaryPetInfo = _secondaryPetInfo = {};
  showOrRedraw();
}

void uipetbirth::reset() {
  if (!_eBirthMode) return;
  _primaryPetInfo = _secondaryPetInfo = {};
  _teammatePetData.reset();
  refresh();
}

void uipetbirth::onHide() {
  _teammatePetData.reset();
  _strTeammateName.clear();
}

void uipetbirth::refresh() {
  if (!IsShow()) return;
  drawList();
  drawChoice();
}

// Init drops the pet. Any other state keeps the present one unless a new dbid comes along: Locked
// without a dbid leaves the choice as it was.
void uipetbirth::refreshMyPetState(int state, const std::optional<UInt64>& dbid) {
  if (!_eBirthMode) return;
  _primaryPetInfo.state = state;
  if (state == kInit)
    _primaryPetInfo.dbid.reset();
  else if (dbid)
    _primaryPetInfo.dbid = dbid;
  drawChoice();
}

void uipetbirth::refreshTeammatePet(int state, const std::optional<UInt64>& dbid) {
  if (!IsShow()) return;
  // Unlike the player's own slot, Init doesn't clear the dbid here. parentIn hides the teammate's
  // pet while the state is Init.
  _secondaryPetInfo.state = state;
  if (dbid) _secondaryPetInfo.dbid = dbid;
  drawChoice();
}

void uipetbirth::refreshTeammatePet(int state, const ZQPetData& pet, const std::string& name) {
  if (!IsShow()) return;
  // Pet and name are stored before the other overload redraws, because drawParent reads both.
  _teammatePetData = pet;
  _strTeammateName = name;
  refreshTeammatePet(state, pet.clientPetData.dbid());
}

void uipetbirth::refreshByTargetUnlock() {
  // Only a commitment is taken back. The slot falls to Locked and keeps its pet, so the player can
  // commit again without choosing anew.
  if (_primaryPetInfo.state != kCommitted) return;
  refreshMyPetState(kLocked);
  notify("uipetbirth_reconfirm");
}

void uipetbirth::onbutton_close(const UIObject&) {
  pets().reqPetBreedCancel();
  UIManager::Instance().onDlgClose(*this);
}

void uipetbirth::onbutton_pethead(const UInt64& dbid) {
  const ZQPetData* pet = pets().getPetByDBID(dbid);
  // Pets in battle or in training stay in the list with a label, so they can be pressed and have
  // to be refused here.
  if (dbid == pets().getBattlePetDBID()) return notifyRefusal(EPetBreedResult::ePetBreedResult_InBattle);
  if (ZQManor::Instance().isPetTraining(dbid)) return notifyRefusal(EPetBreedResult::ePetBreedResult_InManor);
  if (pet && !canBreed(*pet)) return notifyRefusal(EPetBreedResult::ePetBreedResult_WrongSeniority);

  if (!inTeam())
    chooseAlone(dbid);
  else if (_primaryPetInfo.state == kInit)
    _primaryPetInfo.dbid = dbid == _primaryPetInfo.dbid ? std::nullopt : std::optional(dbid);
  drawChoice();
}

void uipetbirth::chooseAlone(const UInt64& dbid) {
  // A press on a pet that is already a parent frees its slot, state included, and ends there.
  for (Slot* slot : {&_primaryPetInfo, &_secondaryPetInfo}) {
    if (slot->dbid != dbid) continue;
    *slot = {};
    return;
  }
  // The slots are judged by the pets found, not by their dbids, so a slot whose pet has left
  // counts as free.
  const ZQPetData *first = parentIn(_primaryPetInfo), *second = parentIn(_secondaryPetInfo);
  if (first && second) return notify("uipetbirth_fullselection");
  const ZQPetData *pet = pets().getPetByDBID(dbid), *other = first ? first : second;
  if (!pet) return;
  // Both parents must share one petid. The first one chosen decides which.
  if (other && other->clientPetData.petid() != pet->clientPetData.petid())
    return notifyRefusal(EPetBreedResult::ePetBreedResult_NotSamePet);
  // The first slot is filled before the second, also when only the second is taken.
  Slot& slot = first ? _secondaryPetInfo : _primaryPetInfo;
  // Emptying the slot first keeps a state left by a former pet from counting as a commitment to
  // the new one.
  slot = {};
  slot.dbid = dbid;
}

// The same button locks and unlocks. Once committed it does nothing, and drawTeamButtons disables
// it.
void uipetbirth::onbutton_lock_team_primary() {
  if (_primaryPetInfo.state == kLocked)
    pets().reqMultiPetBreedUnlock();
  else if (_primaryPetInfo.state == kInit && _primaryPetInfo.dbid)
    pets().reqMultiPetBreedLock(*_primaryPetInfo.dbid);
}

void uipetbirth::onbutton_birth_team_primary() {
  // A commitment can be withdrawn at any time. Making one needs the player's own pet locked and
  // the teammate's slot past Init.
  if (_primaryPetInfo.state == kCommitted) return pets().reqMultiPetBreedUncommit();
  if (_primaryPetInfo.state != kLocked || !_primaryPetInfo.dbid) return;
  if (_secondaryPetInfo.state == kInit) return notify("uipetbirth_waitteammatelock");
  pets().reqMultiPetBreedCommit(*_primaryPetInfo.dbid);
}

void uipetbirth::toggleCommitted(Slot& slot) {
  // Only a slot at Init with a pet becomes committed; every other case goes back to Init, so
  // pressing on an empty slot changes nothing.
  slot.state = slot.state == kInit && slot.dbid ? kCommitted : kInit;
  drawChoice();
  const auto ready = [](const Slot& parent) { return parent.state == kCommitted && parent.dbid; };
  // The request goes out with the press that completes the pair, whichever parent came last.
  if (ready(_primaryPetInfo) && ready(_secondaryPetInfo))
    pets().reqSinglePetBreed(*_primaryPetInfo.dbid, *_secondaryPetInfo.dbid);
}

const ZQPetData* uipetbirth::parentIn(const Slot& slot) const {
  // The slot is recognised by its address, so callers must pass the member itself; a copy of the
  // first slot would be taken for the teammate's in a team.
  if (&slot == &_primaryPetInfo || !inTeam()) return pets().getPetByDBID(slot.dbid);
  return slot.state != kInit && _teammatePetData ? &*_teammatePetData : nullptr;
}

std::string uipetbirth::starRange() const {
  const ZQPetData *first = parentIn(_primaryPetInfo), *second = parentIn(_secondaryPetInfo);
  if (!first || !second || !first->petCsv) return "";
  // The sum is made in 64 bits so that two large star values can't overflow.
  const std::int64_t a = first->clientPetData.star(), b = second->clientPetData.star();
  if (a <= 0 || b <= 0) return "";
  // The lower end is the rounded-down mean plus one: stars 3 and 4 give 7 / 2 = 3, so 4. The upper
  // end adds the first parent's iMaxStar to that and is capped by MaxStarNum; an iMaxStar of 2
  // gives 6 if the cap allows.
  const std::int64_t low = (a + b) / 2 + 1;
  const auto high = std::min<std::int64_t>(first->petCsv->iMaxStar + low, PetConstant::MaxStarNum);
  return high > 0 ? gameText("uipetbirth_starrange", low, high) : "";
}

void uipetbirth::drawList() {
  for (const ZQPetData* pet : pets().getPetDataList()) {
    if (!canBreed(*pet)) continue;
    const ClientPetData& record = pet->clientPetData;
    const UInt64 dbid = record.dbid();
    const UIObject item = _content_petlist->TryAddListItem();
    // drawChoice reads this dbid back to find the rows that it must mark.
    item->SetUserDataUInt64(dbid.value());
    item->SetUserDataNumber(record.petid());
    if (pet->petCsv)
      showPetHead(item->FindChild("image_pethead"), item->FindChild("image_staricon"), *pet->petCsv);
    item->FindChild("text_petlevel")->SetPureText(gameText("uipetbirth_level", record.level()));
    item->FindChild("text_petname")->SetPureText(petTitle(*pet));
    item->FindChild("text_fighting")->SetActive(dbid == pets().getBattlePetDBID());
    item->FindChild("text_training")->SetActive(ZQManor::Instance().isPetTraining(dbid));
    bindButton(item->FindChild("button_pethead"), dbid, [this](const UInt64& pet) { onbutton_pethead(pet); });
  }
  _content_petlist->EndTryAddListItem();
}

void uipetbirth::drawChoice() {
  drawParent(_group_pet1, _primaryPetInfo);
  drawParent(_group_pet2, _secondaryPetInfo);
  for (int i = 0; i < _content_petlist->GetListItemCount(); ++i) {
    const UIObject item = _content_petlist->GetListItemByIndex(i);
    const UInt64 dbid(item->GetUserDataUInt64());
    // In a team the second slot belongs to the teammate, so it isn't compared with the player's
    // own pets.
    item->FindChild("image_birth")
        ->SetActive(dbid == _primaryPetInfo.dbid || (!inTeam() && dbid == _secondaryPetInfo.dbid));
  }
}

void uipetbirth::drawParent(const UIObject& group, const Slot& slot) {
  const ZQPetData* pet = parentIn(slot);
  // Without a parent the whole panel is hidden and its old contents are left alone.
  group->SetActive(pet);
  if (!pet) return;
  const bool first = &slot == &_primaryPetInfo;
  const std::string& owner = inTeam() && !first ? _strTeammateName : ZQActorMain::Instance().getName();
  group->FindChild("text_petname")->SetPureText(petTitle(*pet));
  group->FindChild("text_playername")->SetPureText(gameText("uipetbirth_owner", defuse(owner)));
  group->FindChild("text_birthstar")->SetPureText(starRange());
  showPetSeniority(group->FindChild("image_seniority"), *pet);
  if (pet->petCsv) {
    group->FindChild("image_staricon")->SetUIImage(pet->petCsv->strStarIcon);
    showPetModel(group->FindChild("uiactor_pet"), *pet->petCsv);
  }
  group->FindChild("fx_ui_petstar_2")->SetActive(hasStarGlow(*pet));
  showPetStars(group->FindChild("uilist_star"), pet);

  const UIObject team = group->FindChild("group_birth_team"), single = group->FindChild("group_birth_single");
  team->SetActive(inTeam());
  single->SetActive(_eBirthMode == Single);
  // Alone, each panel gets a button for its own slot. In a team only the first panel has buttons;
  // the second shows a text picked by the state, such as uipetbirth_waiting2 for state 2.
  if (_eBirthMode == Single)
    bind(single->FindChild("button_birth_single"),
         first ? &uipetbirth::onbutton_birth_single_primary : &uipetbirth::onbutton_birth_single_secondary,
         birthLabel(slot.state));
  else if (inTeam() && first)
    drawTeamButtons(team);
  else if (inTeam())
    team->FindChild("text_waiting")->SetPureText(gameText("uipetbirth_waiting" + std::to_string(slot.state)));
}

void uipetbirth::drawTeamButtons(const UIObject& buttons) {
  const int state = _primaryPetInfo.state;
  const UIObject lock = buttons->FindChild("button_lock_team"),
                 birth = buttons->FindChild("button_birth_team");
  bind(lock, &uipetbirth::onbutton_lock_team_primary,
       state == kInit ? "uipetbirth_lock" : "uipetbirth_cancellock");
  bind(birth, &uipetbirth::onbutton_birth_team_primary, birthLabel(state));
  // Once committed, the commitment must be cancelled before unlocking, and nothing can be
  // committed before the lock. At Locked both buttons work.
  lock->SetEnabled(state != kCommitted);
  birth->SetEnabled(state != kInit);
  buttons->FindChild("text_waiting")
      ->SetPureText(state == kInit ? "" : gameText("uipetbirth_state" + std::to_string(state)));
}

void uipetbirth::bind(const UIObject& button, void (uipetbirth::*handler)(), const char* label) {
  onClick(button, [this, handler] { (this->*handler)(); });
  button->FindChild("text")->SetPureText(gameText(label));
}

}  // namespace zq
