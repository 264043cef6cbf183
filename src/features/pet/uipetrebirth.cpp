/*
 * Shows the selected pet beside the roll that waits for it, and asks the manager to roll anew or
 * to apply that roll. The manager holds one roll together with the id of its pet, so rolling for
 * another pet replaces it. Questions are put before something good is lost, and their answers are
 * checked against the state at that moment, because roll and pet may have changed meanwhile.
 * _refresh draws the whole page, while the public methods redraw a part of it.
 */
#include "pet/uipetrebirth.h"

#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "item/ZQPackageMain.h"
#include "pet/PetConstant.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

constexpr int kPerfect = 4;  // the best quality

ZQPetManager& pets() { return ZQPetManager::Instance(); }

// Enough of a roll to tell whether the one that a question was about still waits.
struct Candidate {
  UInt64 pet;
  int quality, growth, nature;
  // Compares field by field, so a later roll for the same pet with equal quality, growth and
  // nature counts as the same one.
  bool operator==(const Candidate&) const = default;
};

std::optional<Candidate> candidate() {
  const auto& data = pets().getRebirthData();
  // A roll whose pet has gone counts as none, so no question is asked about it.
  if (!data || !pets().getPetByDBID(pets().getRebirthDBID())) return std::nullopt;
  return Candidate{*pets().getRebirthDBID(), data->quality(), data->growthvalue(), data->nature()};
}

bool holdsCandidate(const ZQPetData* pet) {
  return pet && pets().getRebirthDBID() == pet->clientPetData.dbid();
}

void take(const Candidate& asked) {
  // The roll may have been replaced while the question was open; then nothing is sent.
  if (candidate() == asked) pets().reqSetPetRebirthData();
}

// Of all the items, however many of them the bag holds.
std::int64_t lockGoldPrice(const ZQCsvPet& kind) {
  // One factor is widened before the multiplication, since the product can exceed an int: 50000
  // times 50000 is 2500000000, above 2147483647.
  return std::int64_t{ZQConfig::Instance().iPetRebirthCost} * kind.iRebirthItemNum;
}

void roll(const UInt64& dbid) {
  // Looked up by id again, as the call may come from an answer given after the pet went.
  const ZQPetData* pet = pets().getPetByDBID(dbid);
  if (!pet || !pet->petCsv) return;
  const ZQCsvPet& kind = *pet->petCsv;
  const ZQPackageMain& bag = ZQPackageMain::Instance();
  // Being short of one item is enough to buy them all. With 3 of 5 in the bag the gold must cover
  // 5, not 2. Buying also needs the player's consent for this pet, which ontoggle_buy records in
  // the manager.
  const bool buys = bag.getItemNumber(kind.iRebirthItemID) < kind.iRebirthItemNum;
  if (buys && !pets().containJudgeCostPetID(dbid)) return notify("uipetrebirth_notenoughitem");
  if (buys && bag.getLockGold() < lockGoldPrice(kind)) return notify("uipetrebirth_notenoughlockgold");
  pets().reqRebirthPet(dbid, buys);
}

void askToKeepPerfect(const Candidate& asked) {
  uimessagebox& box = uimessagebox::Instance();
  box.showMore(gameText("uipetrebirth_title"), gameText("uipetrebirth_rebirthgiveupperfect"),
               gameText("uipetrebirth_cancel"), gameText("uipetrebirth_ok"), [asked](int answer) {
                 // OK takes the waiting roll and Cancel rolls over it. Both do nothing if another
                 // roll has come in the meantime.
                 if (answer == UIConstants::Answer_OK) take(asked);
                 if (answer == UIConstants::Answer_Cancel && candidate() == asked) roll(asked.pet);
               });
  // Cancel throws the perfect roll away, which closing the box must not.
  box.tellClose();
}

}  // namespace

void uipetrebirth::_refresh() {
  const ZQPetData* pet = selectedPet();
  _group_oldattr->SetActive(pet);
  _group_rebirthinfo->SetActive(pet);
  _toggle_buy->SetToggleOn(pets().containJudgeCostPetID(uipetmain::Instance().getSelectedPetDBID()));
  // Called before the early return, so that the columns and the button of an earlier roll vanish
  // even when no pet is selected.
  refreshRebirthData();
  if (!pet || !pet->petCsv) return;
  _text_needgoldnum->SetPureText(std::to_string(lockGoldPrice(*pet->petCsv)));
  showPetHead(_image_pethead, _image_staricon, *pet->petCsv);
  refreshLockGold();
  refreshItem();
  drawColumn({_text_oldgrowth, _text_oldquality, _text_oldcharacter, _text_oldgrowthrange, _list_oldskill},
             *pet, pet->clientPetData);
}

void uipetrebirth::refreshRebirthData() {
  if (!IsShow()) return;
  // Ends the effect of an earlier roll. It comes back through refreshRebirthEffect, so a plain
  // redraw doesn't set it off.
  showRollEffect(0);
  const ZQPetData* pet = selectedPet();
  const bool rolled = holdsCandidate(pet);
  _group_newattr->SetActive(rolled);
  _button_replace->SetActive(rolled);
  if (const auto& data = pets().getRebirthData(); rolled && data && pet->petCsv)
    drawColumn({_text_newgrowth, _text_newquality, _text_newcharacter, _text_newgrowthrange, _list_newskill},
               *pet, *data);
}

// Serves both columns: fruit growth and growth range come from the pet, while growth, quality,
// nature and skills come from the values, which may be the pet's own or the roll's. Growth 120
// with 8 from fruit reads "120 (+8)". The pet must have its table row, which both callers check.
void uipetrebirth::drawColumn(const Column& column, const ZQPetData& pet, const ClientPetData& values) {
  column.growth->SetPureText(
      formatText("%d (+%d)", values.growthvalue(), ZQPetManager::getSumFruitGrowth(&pet)));
  column.quality->SetText(petQualityText(values.quality()));
  column.nature->SetPureText(petNatureText(values.nature()));
  column.growthRange->SetPureText(formatText("%d~%d", pet.petCsv->iGrowthMin, pet.petCsv->iGrowthMax));
  column.skills->RemoveAllListItem();
  for (int index = 1; index <= PetConstant::MaxSkillSocketCount; ++index) {
    const PetSocket socket = socketOf(values, index);
    const UIObject button = column.skills->AddListItem()->FindChild("button_petskill");
    showPetSocket(button, socket);
    button->SetUserDataNumber(index);
    // The socket is captured by value, so the tip matches the icon drawn here even if the data
    // changes later.
    onClick(button, [socket] { showPetSocketTip(socket); });
  }
}

void uipetrebirth::refreshRebirthEffect() {
  if (!IsShow()) return;
  const auto& data = pets().getRebirthData();
  showRollEffect(data && holdsCandidate(selectedPet()) ? data->quality() : 0);
}

void uipetrebirth::showRollEffect(int quality) {
  int each = 0;
  // The counter runs from 1 to 4 along the groups, so quality 3 switches on the third and switches
  // off the rest.
  for (const UIObject& effect :
       {_group_effect_quality1, _group_effect_quality2, _group_effect_quality3, _group_effect_quality4})
    effect->SetActive(++each == quality);
}

void uipetrebirth::refreshItem() {
  if (const ZQPetData* pet = selectedPet(); IsShow() && pet && pet->petCsv)
    _cost.show(_group_item, pet->petCsv->iRebirthItemID, pet->petCsv->iRebirthItemNum);
}

void uipetrebirth::refreshLockGold() {
  if (IsShow())
    _text_havelockgoldnum->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getLockGold()));
}

void uipetrebirth::ontoggle_buy(const UIObject&) {
  const auto dbid = uipetmain::Instance().getSelectedPetDBID();
  const bool on = _toggle_buy->GetToggleOn();
  // When _refresh sets the toggle, it already agrees with the manager and nothing is written.
  // Without a selected pet there is no one to record the choice for.
  if (!dbid || on == pets().containJudgeCostPetID(dbid)) return;
  if (on)
    pets().addJudgeCostPetID(*dbid);
  else
    pets().removeJudgeCostPetID(*dbid);
}

void uipetrebirth::onbutton_rebirth(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (!pet) return;
  const ClientPetData& record = pet->clientPetData;
  if (record.seniority() == 1) return notify("uipetrebirth_banrebirthbyseniority");
  const UInt64 dbid = record.dbid();
  const auto waiting = candidate();
  // A roll waiting for another pet would be overwritten, so that is asked first. For the same pet
  // the question comes just when the roll is perfect and the pet isn't: roll 4 against pet 3 asks,
  // 4 against 4 rolls at once.
  if (waiting && waiting->pet != dbid)
    ask(gameText("uipetrebirth_overridecurrebirth"), [dbid] { roll(dbid); });
  else if (waiting && waiting->quality == kPerfect && record.quality() != kPerfect)
    askToKeepPerfect(*waiting);
  else
    roll(dbid);
}

void uipetrebirth::onbutton_replace(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (!holdsCandidate(pet)) return;
  const ClientPetData& record = pet->clientPetData;
  // Just a perfect pet has something to lose here. A lesser quality asks first; at equal quality a
  // lower growth does, so growth 85 over 90 asks and 95 over 90 is sent directly. One question is
  // asked at most.
  if (const auto waiting = candidate(); waiting && record.quality() == kPerfect) {
    const auto onOK = [asked = *waiting] { take(asked); };
    if (waiting->quality != kPerfect) return ask(gameText("uipetrebirth_overridequality"), onOK);
    if (waiting->growth < record.growthvalue())
      return ask(gameText("uipetrebirth_overridegrowthvalue"), onOK);
  }
  pets().reqSetPetRebirthData();
}

}  // namespace zq
