/*
 * Shows a pet's stars and the price of the next one, and asks the manager to raise it. The pet is
 * kept by id and looked up at each use, as its record may change or go. _raisedStar remembers the
 * star count whose effect was last started: opening the window and asking for a rise clear it,
 * onStarUp sets it, and refresh uses it to decide about the effect.
 */
#include "pet/uipetstar.h"

#include "common/Log.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "pet/PetConstant.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetstar.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetattr.h"
#include "pet/uipetskill.h"
#include "shared/ZQCondition.h"
#include "ui/notify.h"

namespace zq {
namespace {

const ZQCsvPetstar* starRow(int stars) { return ZQCsvPetstarManager::Instance().getDataByStarnum(stars); }

}  // namespace

void uipetstar::onInit() { ZQEventManager::Instance().addEventListener(ZQEventConstants::Money, _onMoney); }

void uipetstar::show(const UInt64& dbid) {
  _dbid = dbid;
  showOrRedraw();
}

void uipetstar::onShow() {
  // Cleared before the first drawing, so that opening the window doesn't play the effect of an
  // earlier rise.
  _raisedStar.reset();
  refresh();
}

// A pet without its table row counts as missing here, so callers may use petCsv without a test.
const ZQPetData* uipetstar::pet() const {
  const ZQPetData* found = ZQPetManager::Instance().getPetByDBID(_dbid);
  return found && found->petCsv ? found : nullptr;
}

void uipetstar::showPageModels(bool shown) {
  uipetattr::Instance().setUIActorActive(shown);
  uipetskill::Instance().setUIActorActive(shown);
}

void uipetstar::refresh() {
  if (!IsShow()) return;
  // Not taken from pet(), which would hide whether the pet or its table row is missing; the log
  // tells them apart.
  const ZQPetData* shown = ZQPetManager::Instance().getPetByDBID(_dbid);
  if (!shown) return printError("uipetstar: no pet %s", _dbid.value_or(UInt64::zero).toString());
  const ClientPetData& record = shown->clientPetData;
  if (!shown->petCsv) return printError("uipetstar: no pet row %d", record.petid());
  _petStarCsv = starRow(record.star());
  if (!_petStarCsv) return printError("uipetstar: no star row %d", record.star());

  showPetModel(_uiactor_pet, *shown->petCsv);
  _image_staricon->SetUIImage(shown->petCsv->strStarIcon);
  _text_petname->SetPureText(petTitle(*shown));
  _text_fightpower->SetPureText(std::to_string(record.petpower()));
  _fx_ui_petstar_2->SetActive(hasStarGlow(*shown));
  showPetStars(_uilist_star, shown);
  // The table counts in hundredths of a percent, rounded here to the nearest whole: 1249 gives 12%
  // and 1250 gives 13%.
  _text_attraddvalue->SetPureText(formatText("%d%%", (_petStarCsv->iAttrAdd + 50) / 100));

  const ZQItemManager& items = ZQItemManager::Instance();
  _text_itemname->SetPureText(items.getItemName(PetConstant::RisingStarItemID));
  refreshItem();
  const ZQCsvPetstar* next = starRow(record.star() + 1);
  // The price stands in the row of the star to be reached. Past the last row the text is blank.
  _text_needmoney->SetPureText(next ? next->n64RisingStarNeedMoney.toString() : "");
  refreshMoney();
  showPageModels(false);

  // With a rise remembered and the count unchanged, neither branch runs, so a redraw leaves the
  // effect alone.
  if (!_raisedStar)
    _fx_ui_petstar_1->SetActive(false);
  else if (_raisedStar != record.star())
    onStarUp();
}

void uipetstar::refreshMoney() {
  if (IsShow()) _text_havemoney->SetPureText(ZQPackageMain::Instance().getMoney().toString());
}

void uipetstar::refreshItem() {
  if (const ZQPetData* shown = pet(); shown && IsShow())
    _cost.show(_group_needitem, PetConstant::RisingStarItemID, shown->petCsv->iRisingStarItemNum);
}

void uipetstar::onStarUp() {
  if (!IsShow() || !pet()) return;
  _raisedStar = pet()->clientPetData.star();
  // With no stars the index below would be -1. Otherwise the effect moves to the newest star: for
  // 5 stars that is item 4.
  if (_raisedStar < 1) return;
  const UIObject place = _uilist_star->GetListItemByIndex(*_raisedStar - 1);
  _group_effect->SetPos(place->GetPosX(), place->GetPosY());
  _fx_ui_petstar_1->SetActive(true);
  // The group may be active already from the rise before, so the particles are started over
  // explicitly.
  _fx_ui_petstar_1->ReplayParticle();
}

void uipetstar::onbutton_starrising(const UIObject&) {
  const ZQPetData* shown = pet();
  if (!shown) return;
  const int stars = shown->clientPetData.star();
  // This limit is tested before the table, so a pet that has reached it gets this text even if a
  // further row exists.
  if (stars >= PetConstant::Seniority1StarNum) return notify("ePetBreedResult_5");
  const ZQCsvPetstar* next = starRow(stars + 1);
  if (!next) return notify("uipetstar_maxstar");
  if (!ZQCondition::Instance().checkMoney(next->n64RisingStarNeedMoney)) return notify("uipetstar_lackmoney");
  // The number of items depends on the kind of pet, while the money depends on the star.
  if (ZQPackageMain::Instance().getItemNumber(PetConstant::RisingStarItemID) <
      shown->petCsv->iRisingStarItemNum)
    return notify("uipetstar_lackitem");
  // A redraw before the rise is reported then switches the old effect off.
  _raisedStar.reset();
  ZQPetManager::Instance().reqPetStarUp(*_dbid);
}

}  // namespace zq
