/*
 * Draws one list entry for each training slot in the manor's listPetTrain and lets the player
 * fill, start or end it. refresh builds the entries, and drawSlot redraws a single one as either
 * training or waiting. A pet chosen in uipetlist comes back through setWaitTrainPet, which writes
 * it into the manor's own state, where the train button finds it. While the window is open, a
 * timer rewrites the times each second through the texts that drawSlot has put in _text_time.
 */
#include "pet/uipettrain.h"

#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "manor/ZQManor.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPettrain.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetlist.h"
#include "protocol/manor_protocol.h"
#include "ui/ItemCells.h"
#include "ui/ModelPreview.h"
#include "ui/listen.h"

namespace zq {
namespace {

ZQManor& manor() { return ZQManor::Instance(); }

// A slot that the manor doesn't list gets a shared empty state, so callers need no null check.
const PetTrainSlot& stateOf(int slot) {
  static const PetTrainSlot empty;
  const auto found = manor().listPetTrain.find(slot);
  return found == manor().listPetTrain.end() ? empty : found->second;
}

// Null when no pet is found for the slot's id or when its kind is unknown. The drawing then leaves
// the pet out, and the train button sends nothing.
const ZQCsvPet* kindIn(const PetTrainSlot& state) {
  const ZQPetData* pet = ZQPetManager::Instance().getPetByDBID(state.dbid);
  return pet ? pet->petCsv : nullptr;
}

const ZQCsvPettrain* placeOf(int slot) { return ZQCsvPettrainManager::Instance().getDataByID(slot); }

}  // namespace

void uipettrain::show(const ManorShowPetsAckG2C& answer) {
  if (answer) showAnswer();
}

void uipettrain::onShow() {
  _timer.repeat(1, [this] { drawTimes(); });
  refresh();
}

void uipettrain::refresh() {
  // Both maps hold objects of the old list, so they are emptied before it is filled again.
  _entries.clear();
  _text_time.clear();
  for (const auto& [slot, state] : manor().listPetTrain) {
    // A slot without a table row gets no entry. drawSlot relies on this when it dereferences
    // placeOf.
    if (!placeOf(slot)) continue;
    _entries[slot] = _uilist_train->TryAddListItem();
    drawSlot(slot);
  }
  _uilist_train->EndTryAddListItem();
}

void uipettrain::drawSlot(int slot) {
  // The callers pass slots from answers and from the manor's list, which may have no entry here.
  if (!_entries.contains(slot)) return;
  const UIObject& entry = _entries[slot];
  const ZQCsvPettrain& place = *placeOf(slot);
  const PetTrainSlot& state = stateOf(slot);
  const bool trains = state.isTraining();
  entry->FindChild("text_positionname")->SetPureText(place.strName);
  const UIObject button = entry->FindChild("button_train");
  // Takes just the number, so that the press reads the slot's state as it is then, not as it was
  // when drawn.
  onClick(button, [slot] { onbutton_train(slot); });
  button->FindChild("text_train")->SetPureText(gameText(trains ? "uipettrain_getback" : "uipettrain_train"));

  const UIObject training = entry->FindChild("group_training"), waiting = entry->FindChild("group_empty");
  training->SetActive(trains);
  waiting->SetActive(!trains);
  if (trains) {
    drawTraining(training, place, state);
    // Registered before drawTimes, which fills it at once; otherwise the text would wait for the
    // next tick.
    _text_time[slot] = training->FindChild("text_traintime");
    drawTimes();
  } else {
    drawWaiting(waiting, place, state);
    // Takes the text away from the timer, since the slot no longer has a running time.
    _text_time.erase(slot);
  }
}

void uipettrain::drawTraining(const UIObject& group, const ZQCsvPettrain& place, const PetTrainSlot& state) {
  const UIObject pet = group->FindChild("uiactor_pet"), monster = group->FindChild("uiactor_monster");
  const ZQCsvPet* kind = kindIn(state);
  pet->SetActive(kind);
  if (kind) {
    showModel(pet, kind->strModel, {.rotation = {{0, 130, 0}}});
    playAction(pet, "run");
  }
  showModel(monster, place.strMosterModel, {.rotation = {{0, 210, 0}}});
  playAction(monster, "idle");
  monster->PlayAnimation("chongwu", 0);

  group->FindChild("text_getexpnum")->SetPureText(std::to_string(state.exp));
  const UIObject harvest = group->FindChild("list_harvest");
  harvest->SetActive(!state.dropitem.empty());
  for (const auto& drop : state.dropitem) fillItemCell(harvest->TryAddListItem(), drop.id, drop.num);
  harvest->EndTryAddListItem();
}

void uipettrain::drawWaiting(const UIObject& group, const ZQCsvPettrain& place, const PetTrainSlot& state) {
  const ZQCsvPet* kind = kindIn(state);
  const UIObject plus = group->FindChild("image_plus"), head = group->FindChild("image_pethead");
  const UIObject starIcon = group->FindChild("image_staricon");
  plus->SetActive(!kind);
  head->SetActive(kind);
  starIcon->SetActive(kind);
  if (kind) showPetHead(head, starIcon, *kind);
  group->FindChild("image_monsterhead")->SetSprite(place.strMosterHead);
  // The plus sign and the head take turns, and either one opens the picker, so a waiting pet can
  // still be exchanged.
  for (const UIObject& image : {plus, head})
    onClick(image, [slot = place.iID] { uipetlist::Instance().show(slot); });
}

void uipettrain::drawTimes() const {
  for (const auto& [slot, text] : _text_time) {
    const PetTrainSlot& state = stateOf(slot);
    if (!state.isTraining()) continue;
    // The time since begintime plus what state.time already holds: at play time 1000, a beginning
    // at 400 and a time of 3000 give 3600.
    const auto time = ZQCommon::getTimeDetail(playTime() - state.begintime + state.time);
    text->SetPureText(gameText("uipettrain_time", time.hours, time.minutes, time.seconds));
  }
}

void uipettrain::setWaitTrainPet(int slot, const UInt64& dbid) {
  const auto found = manor().listPetTrain.find(slot);
  // The slot's training may have begun while the picker was open.
  if (found == manor().listPetTrain.end() || found->second.isTraining()) return;
  found->second.dbid = dbid;
  drawSlot(slot);
  // A pet waits in one slot at most. If it waited in slot 1 and is now chosen for slot 3, slot 1
  // loses it and shows its plus sign again. Slots in training are left alone.
  for (auto& [other, state] : manor().listPetTrain) {
    if (other == slot || state.isTraining() || state.dbid != dbid) continue;
    state.dbid.reset();
    drawSlot(other);
  }
}

void uipettrain::onbutton_train(int slot) {
  const PetTrainSlot& state = stateOf(slot);
  if (state.isTraining())
    manor().reqGetBackPet(*state.dbid);
  else if (kindIn(state))
    manor().reqTrainPet(*state.dbid, slot);
}

void uipettrain::onbutton_close(const UIObject&) {
  // The picker chooses for a slot of this window, so it closes too.
  uipetlist::Instance().SetShow(false);
  SetShow(false);
}

}  // namespace zq
