/*
 * Draws the selected pet's portrait for the pages built on this template and keeps its glow in
 * step with the dialogs above it. A page calls _refreshPortrait, which draws all of it and hands
 * back the pet for the page's own half, while refreshName, refreshExp and refreshStar redraw
 * single parts. refreshStar decides whether the pet has a glow at all; the timer that onShow
 * starts runs update, which hides it while another dialog covers the page.
 */
#include "pet/PetPortraitPage.h"

#include "actor/ZQActorMain.h"
#include "item/uiitemsource.h"
#include "pet/PetConstant.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPetExp.h"
#include "pet/ZQPetData.h"
#include "pet/uipetattr.h"
#include "pet/uipetchangename.h"
#include "pet/uipetegg.h"
#include "pet/uipetgallery.h"
#include "pet/uipetskill.h"
#include "pet/uipetstar.h"
#include "pet/uiuseexpitem.h"
#include "ui/uiinquiry.h"

namespace zq {
namespace {

constexpr double kGlowCheckSeconds = 0.01;

// The glow would shine through these.
bool isCovered() {
  return uipetstar::Instance().IsShow() || uipetgallery::Instance().IsShow() ||
         uiuseexpitem::Instance().IsShow() || uiinquiry::Instance().IsShow() ||
         uipetegg::Instance().IsShow() || uiitemsource::Instance().IsShow();
}

}  // namespace

template <class Dialog>
void PetPortraitPage<Dialog>::onShow() {
  PetPage<Dialog>::onShow();
  // Dialogs can open or close over the page at any moment, so the glow is polled. onHide stops the
  // timer.
  _updateTimer.repeat(kGlowCheckSeconds, [this] { update(); });
}

template <class Dialog>
void PetPortraitPage<Dialog>::update() {
  const bool glows = _hasGlow && !isCovered();
  // SetActive is called only on a change, since this runs up to a hundred times a second. An empty
  // _glowShown differs from both true and false, so the first call after a reset always sets the
  // object.
  if (std::exchange(_glowShown, glows) != glows) this->_fx_ui_petstar_2->SetActive(glows);
}

template <class Dialog>
const ZQPetData* PetPortraitPage<Dialog>::_refreshPortrait() {
  const ZQPetData* pet = this->selectedPet();
  this->_group_baseattr->SetActive(pet);
  // Under the star-up dialog only that one's model shows.
  this->_uiactor_pet->SetActive(pet && !uipetstar::Instance().IsShow());
  // Comes before the early return because it must also empty the star list and turn off the glow
  // and both buttons when no pet is selected.
  refreshStar();
  if (!pet || !pet->petCsv) return nullptr;
  refreshName();
  refreshExp();
  showPetModel(this->_uiactor_pet, *pet->petCsv);
  showPetSeniority(this->_image_seniority, *pet);
  showPetAttackType(this->_text_physic, this->_text_magic, *pet->petCsv);
  showPetSockets(_socketButtons(), *pet);
  this->_text_fightpower->SetPureText(std::to_string(pet->clientPetData.petpower()));
  return pet;
}

template <class Dialog>
std::array<UIObject, 8> PetPortraitPage<Dialog>::_socketButtons() const {
  return {this->_button_petskill1, this->_button_petskill2, this->_button_petskill3, this->_button_petskill4,
          this->_button_petskill5, this->_button_petskill6, this->_button_petskill7, this->_button_petskill8};
}

template <class Dialog>
void PetPortraitPage<Dialog>::refreshName() {
  if (const ZQPetData* pet = this->selectedPet(); pet && this->IsShow())
    this->_text_petname->SetPureText(petTitle(*pet));
}

template <class Dialog>
void PetPortraitPage<Dialog>::refreshExp() {
  const ZQPetData* pet = this->selectedPet();
  if (!pet || !this->IsShow()) return;
  const auto* row = ZQCsvPetExpManager::Instance().getDataByPetLevel(pet->clientPetData.level());
  // Guards the division. Without a row, or with no experience needed, the slider keeps its last
  // value; 50 of 200 gives 0.25.
  if (row && row->iNeedExp > 0)
    this->_slider_petexp->SetSliderValue(static_cast<double>(pet->clientPetData.exp()) / row->iNeedExp);
}

template <class Dialog>
void PetPortraitPage<Dialog>::refreshStar() {
  if (!this->IsShow()) return;
  const ZQPetData* pet = this->selectedPet();
  const bool breeds = pet && pet->clientPetData.seniority() == 1;
  this->_button_gobirth->SetActive(breeds);
  this->_button_risingstar->SetActive(breeds);
  showPetStars(this->_uilist_star, pet);
  _hasGlow = pet && hasStarGlow(*pet);
  // Forgets the last state, so that update sets the glow object even if the new pet glows just as
  // the old one did.
  _glowShown.reset();
  update();
}

template <class Dialog>
void PetPortraitPage<Dialog>::setUIActorActive(bool active) {
  if (this->IsShow()) this->_uiactor_pet->SetActive(active && this->selectedPet());
}

template <class Dialog>
void PetPortraitPage<Dialog>::onbutton_petchangename(const UIObject&) {
  if (const ZQPetData* pet = this->selectedPet()) uipetchangename::Instance().show(pet->clientPetData.dbid());
}

template <class Dialog>
void PetPortraitPage<Dialog>::onbutton_petexpadd(const UIObject&) {
  uiuseexpitem::Instance().SetShow(true);
}

template <class Dialog>
void PetPortraitPage<Dialog>::onbutton_gallery(const UIObject&) {
  uipetgallery::Instance().SetShow(true);
}

template <class Dialog>
void PetPortraitPage<Dialog>::onbutton_gobirth(const UIObject&) {
  ZQActorMain::Instance().findPathCsv(PetConstant::BirthNPC, EDstCharType::NPC);
  uipetmain::Instance().SetShow(false);
}

template <class Dialog>
void PetPortraitPage<Dialog>::onbutton_risingstar(const UIObject&) {
  if (const ZQPetData* pet = this->selectedPet()) uipetstar::Instance().show(pet->clientPetData.dbid());
}

// The template's methods are defined in this .cpp, so each dialog that derives from it needs its
// own instantiation here, or it won't link.
template class PetPortraitPage<uipetattrauto<uipetattr>>;
template class PetPortraitPage<uipetskillauto<uipetskill>>;

}  // namespace zq
