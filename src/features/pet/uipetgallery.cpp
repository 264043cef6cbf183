/*
 * Shows the pet kinds of one gallery tab and the details of the selected kind. refresh rebuilds
 * the list, settles the selection and ends in drawPanel, while a press on another kind redraws
 * only the panel. The selection is kept as a pet id and looked up in the table whenever it is
 * needed. The source button leads to where a pet comes from and closes the gallery.
 */
#include "pet/uipetgallery.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "common/Format.h"
#include "common/Log.h"
#include "csvtable/Columns.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetmain.h"
#include "pet/uipetskilltip.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"

namespace zq {
namespace {

// onbutton_source reads exactly three numbers from the list, so any other length counts as no
// place.
bool hasSourcePlace(const ZQCsvPet& kind) { return kind.listIGotoPos.size() == 3; }

bool hasSourceAction(const ZQCsvPet& kind) {
  return kind.iOpenUI > 0 || kind.iJoinActivity > 0 || kind.iGotoNPC > 0 || hasSourcePlace(kind);
}

}  // namespace

void uipetgallery::onShow() {
  // The tab is set before its toggle, so if switching that on calls onToggleTab, the tab is
  // unchanged and nothing is drawn twice.
  _nTab = Common;
  _nSelectedPetCsvID = 0;
  _toggle_common->SetToggleOn(true);
  refresh();
}

void uipetgallery::onToggleTab(const UIObject& toggle, Tab tab) {
  // The toggle that goes off is ignored; the one that goes on does the work.
  if (!toggle->GetToggleOn() || tab == _nTab) return;
  _nTab = tab;
  _nSelectedPetCsvID = 0;
  refresh();
}

void uipetgallery::refresh() {
  if (!IsShow()) return;
  for (const ZQCsvPet* kind : ZQCsvPetManager::Instance().getDataListByGalleryTab(_nTab)) {
    if (!kind->bIsInGallery) continue;
    const UIObject item = _uilist_pet->TryAddListItem();
    item->FindChild("text_petlevel")->SetPureText(std::to_string(kind->iFightLevel));
    showPetHead(item->FindChild("image_pethead"), item->FindChild("image_staricon"), *kind);
    const bool owned = ZQPetManager::Instance().hasPet(kind->iPetID);
    item->FindChild("image_open")->SetActive(owned);
    item->FindChild("image_locked")->SetActive(!owned);

    // Zero means that nothing is selected yet, so the first kind shown takes the selection. This
    // comes before its toggle is set, which compares with it.
    if (_nSelectedPetCsvID == 0) _nSelectedPetCsvID = kind->iPetID;
    const UIObject toggle = item->FindChild("toggle_select");
    bindToggle(toggle, kind->iPetID, [this](int id) { onToggleKind(id); });
    toggle->SetToggleOn(kind->iPetID == _nSelectedPetCsvID);
  }
  _uilist_pet->EndTryAddListItem();
  drawPanel();
}

void uipetgallery::onToggleKind(int id) {
  if (id == _nSelectedPetCsvID) return;
  _nSelectedPetCsvID = id;
  drawPanel();
}

const ZQCsvPet* uipetgallery::selectedKind() const {
  return ZQCsvPetManager::Instance().getDataByPetID(_nSelectedPetCsvID);
}

void uipetgallery::drawPanel() {
  const ZQCsvPet* kind = selectedKind();
  // A tab without kinds leaves the id at 0. If no row is found, the error is logged and the panel
  // keeps its contents.
  if (!kind) return printError("uipetgallery: no pet row %d", _nSelectedPetCsvID);
  showPetModel(_uiactor_pet, *kind);
  _text_petname->SetPureText(kind->strName);
  _image_staricon->SetUIImage(kind->strStarIcon);
  _text_fightlevel->SetPureText(std::to_string(kind->iFightLevel));
  _text_growthrange->SetPureText(formatText("%d~%d", kind->iGrowthMin, kind->iGrowthMax));
  showPetAttackType(_text_physic, _text_magic, *kind);

  int index = 0;
  for (const UIObject& button :
       {_button_showskill1, _button_showskill2, _button_showskill3, _button_showskill4}) {
    // The index is raised before use, so the four buttons show entries 1 to 4, each at level 1. An
    // entry without a look clears the icon.
    const auto look = petSkillLook(entryOf(kind->listIHaveSkill, ++index), 1);
    button->FindChild("image_petskill_icon")->SetSprite(look ? look->icon : "");
  }

  // Either the button or the picture is shown: a kind that leads nowhere has only its image.
  const bool leads = hasSourceAction(*kind);
  _button_source->SetActive(leads);
  _image_source->SetActive(!leads);
  if (leads)
    _button_source->FindChild("text")->SetPureText(kind->strSource);
  else
    _image_source->SetUIImage(kind->strSourceImg);
}

void uipetgallery::showSkillTip(int index) const {
  if (const ZQCsvPet* kind = selectedKind())
    uipetskilltip::Instance().show(entryOf(kind->listIHaveSkill, index), 1);
}

void uipetgallery::onbutton_source(const UIObject&) {
  const ZQCsvPet* kind = selectedKind();
  if (!kind) return;
  // The first goal that is set wins: with both iOpenUI and iGotoNPC, only the window opens. A
  // place is tried last.
  if (kind->iOpenUI != 0)
    ZQOpenUIAction::Instance().openUI(kind->iOpenUI);
  else if (kind->iGotoNPC != 0)
    ZQActorMain::Instance().findPathCsv(kind->iGotoNPC, EDstCharType::NPC);
  else if (kind->iJoinActivity != 0)
    ZQActivity::Instance().join(kind->iJoinActivity);
  else if (const auto& place = kind->listIGotoPos; hasSourcePlace(*kind))
    ZQActorMain::Instance().findPathToMap(place[0], place[1], place[2]);
  uipetmain::Instance().SetShow(false);
  SetShow(false);
}

}  // namespace zq
