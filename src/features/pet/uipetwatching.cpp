/*
 * Shows a pet from a record that the caller hands over, without looking it up among the player's
 * own. show turns the record into a ZQPetData and keeps it in _petData, from which both refresh
 * and the skill tips read.
 */
#include "pet/uipetwatching.h"

#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"

namespace zq {

void uipetwatching::show(const ClientPetData& record) {
  ZQPetData pet(record);
  // Leaves before _petData is touched, so a pet shown earlier stays as it was. It also lets
  // refresh dereference petCsv without a check.
  if (!pet.petCsv) return;
  // Stored before the window is shown, because onShow draws from it.
  _petData = std::move(pet);
  showAnswer();
}

void uipetwatching::refresh() {
  if (!_petData || !IsShow()) return;
  const ZQPetData& pet = *_petData;
  const ClientPetData& record = pet.clientPetData;
  _text_petname->SetPureText(petTitle(pet));
  showPetModel(_uiactor_pet, *pet.petCsv);
  showPetStars(_uilist_star, &pet);
  _fx_ui_petstar_2->SetActive(hasStarGlow(pet));
  _image_staricon->SetUIImage(pet.petCsv->strStarIcon);
  showPetSeniority(_image_seniority, pet);
  _text_level->SetPureText(std::to_string(record.level()));
  _text_fightpower->SetPureText(std::to_string(record.petpower()));
  _text_growth->SetPureText(std::to_string(record.growthvalue()));
  _text_quality->SetText(petQualityText(record.quality()));
  _text_character->SetPureText(petNatureText(record.nature()));
  const UIObject sockets[] = {_button_petskill1, _button_petskill2, _button_petskill3, _button_petskill4,
                              _button_petskill5, _button_petskill6, _button_petskill7, _button_petskill8};
  showPetSockets(sockets, pet);
}

void uipetwatching::_showTip(int socket) {
  if (_petData) showPetSocketTip(socketOf(_petData->clientPetData, socket));
}

}  // namespace zq
