/*
 * Shows the selected pet's data and turns its button presses into requests. A full redraw runs
 * through _refresh, which takes the pet from _refreshPortrait and then fills the texts, the HP
 * bar, the attribute lines and the red points. ActorSetHP events take a shorter path and redraw
 * only the HP. The button handlers read the selection anew on every press, run their own checks
 * and leave the change itself to a request through ZQPetManager or to another dialog.
 */
#include "pet/uipetattr.h"

#include <climits>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetfruit.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetsetfree.h"
#include "shared/ZQRPManager.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

ZQPetManager& pets() { return ZQPetManager::Instance(); }

bool isBattlePet(const ZQPetData& pet) { return pets().getBattlePetDBID() == pet.clientPetData.dbid(); }

}  // namespace

void uipetattr::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ActorSetHP, _onEvent);
}

void uipetattr::onEvent(const ZQEvent& event) {
  // Changes in other actors' HP are dropped here. Any pet of the player passes, and refreshHP then
  // works out the selected pet's values for itself.
  if (event.actor && event.actor->isPet() && event.actor->getOwnerID() == ZQActorMain::Instance().getID())
    refreshHP();
}

void uipetattr::_refresh() {
  // The groups are switched before the early return below, so they are hidden when no pet is
  // selected.
  for (const UIObject& group : {_group_mainattr, _group_basecontent, _group_advcontent})
    group->SetActive(selectedPet());
  const ZQPetData* pet = _refreshPortrait();
  if (!pet) return;
  const ClientPetData& record = pet->clientPetData;
  // Exactly one of the two buttons is shown: back for the pet in battle, fight for the others.
  _button_fight->SetActive(!isBattlePet(*pet));
  _button_back->SetActive(isBattlePet(*pet));
  _text_level->SetPureText(std::to_string(record.level()));
  _text_fightlevel->SetPureText(std::to_string(pet->petCsv->iFightLevel));
  _text_growth->SetPureText(std::to_string(record.growthvalue()));
  _text_fruitgrowth->SetPureText(formatText("(+%d)", ZQPetManager::getSumFruitGrowth(pet)));
  _text_quality->SetText(petQualityText(record.quality()));
  _text_character->SetPureText(petNatureText(record.nature()));
  refreshHP();
  _refreshAttributes(*pet);
  _refreshRP();
}

void uipetattr::_refreshAttributes(const ZQPetData& pet) {
  // Each line uses one attribute id both to read the value and to format it, so the two can't
  // drift apart. A further attribute needs just one more entry here.
  const std::pair<const UIObject&, int> lines[] = {
      {_text_phyattack, ECharAttr::CharAttr_PhysicalAttack},
      {_text_magicattack, ECharAttr::CharAttr_MagicAttack},
      {_text_hit, ECharAttr::CharAttr_Hit},
      {_text_dodge, ECharAttr::CharAttr_Dodge},
      {_text_phydef, ECharAttr::CharAttr_PhysicalDefence},
      {_text_magicdef, ECharAttr::CharAttr_MagicDefence},
      {_text_critical, ECharAttr::CharAttr_Crit},
      {_text_criticalsub, ECharAttr::CharAttr_CritResistance},
      {_text_physicspenetration, ECharAttr::CharAttr_PhysicalPenetrate},
      {_text_magicpenetration, ECharAttr::CharAttr_MagicPenetrate},
      {_text_resistancephy, ECharAttr::CharAttr_PhysicalResistance},
      {_text_resistancemagic, ECharAttr::CharAttr_MagicResistance},
      {_text_silencepenetration, ECharAttr::CharAttr_SilencePenetrate},
      {_text_silenceresistance, ECharAttr::CharAttr_SilenceResistance},
      {_text_stunpenetration, ECharAttr::CharAttr_DizzyPenetrate},
      {_text_stunresistance, ECharAttr::CharAttr_DizzyResistance},
      {_text_frozenpenetration, ECharAttr::CharAttr_FrozenPenetrate},
      {_text_frozenresistance, ECharAttr::CharAttr_FrozenResistance},
      {_text_knockoutpenetration, ECharAttr::CharAttr_KnockdownPenetrate},
      {_text_knockoutresistance, ECharAttr::CharAttr_KnockdownResistance},
  };
  for (const auto& [text, attribute] : lines)
    text->SetPureText(ZQCommon::getAttrValueText(attribute, pet.getAttr(attribute)));
}

void uipetattr::refreshHP() {
  const ZQPetData* pet = selectedPet();
  if (!pet || !IsShow()) return;
  double hp = pet->clientPetData.hp();
  // A pet that has an actor takes its HP from there; otherwise the value in the record counts.
  if (const ZQActor* actor = pets().getActorOf(pet->clientPetData.dbid())) hp = actor->getHP();
  const double most = pet->getAttr(ECharAttr::CharAttr_MaxHP);
  // A maximum of zero would divide by zero, so the bar is then drawn empty. With 150 of 600 HP the
  // slider gets 0.25.
  _slider_bar_progressbar->SetSliderValue(most > 0 ? hp / most : 0);
  _text_hp->SetPureText(formatText("%d/%d", hp, most));
}

void uipetattr::_refreshRP() {
  const ZQPetData* pet = selectedPet();
  // The test for a pet comes first, so without a selection the point goes off and the condition
  // isn't asked.
  _image_redpoint_setfree->SetActive(
      pet &&
      ZQRPManager::Instance().checkCondition(RPSystem::PetSetFree, Int64(pet->clientPetData.dbid()).value()));
  _image_redpoint_addexp->SetActive(false);
}

void uipetattr::_onSocket(int index) {
  if (const ZQPetData* pet = selectedPet()) showPetSocketTip(socketOf(pet->clientPetData, index));
}

void uipetattr::onbutton_setfree(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (pet && !uipetmain::Instance().isTouchLate()) uipetsetfree::Instance().show(pet->clientPetData.dbid());
}

void uipetattr::onbutton_fight(const UIObject&) {
  // The checks run in order and the first that fails is the only one the player is told about.
  if (ZQSceneManager::Instance().isPeaceMode()) return notify("uipetattr_canntsetbattle");
  // The time of death can outlast the wait.
  if (pets().getPetDeadProgress() > 0) return notify("PetDeadCD");
  pets().reqSetBattle(uipetmain::Instance().getSelectedPetDBID());
}

void uipetattr::onbutton_back(const UIObject&) {
  // The request names no pet. The selection only has to exist, and _refresh shows this button just
  // for the battle pet.
  if (selectedPet()) pets().reqCallBack();
}

void uipetattr::onbutton_fruit(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (!pet || !pet->petCsv) return;
  const ClientPetData& record = pet->clientPetData;
  if (record.seniority() == 1) return notify("uipetattr_banfruitbyseniority");
  auto& fruits = ZQCsvPetfruitManager::Instance();
  const int type = pet->petCsv->iFruitType, step = record.fruitstep();
  // The fruit table has one row per step, so its row count is also the last step. With 5 rows, a
  // pet at step 4 is offered row 5 and one at step 5 is refused.
  const auto steps = std::ssize(fruits.getDataListById(type));
  if (step == steps) return notify("petfruit_maxtimes");
  // The bound keeps step + 1 from overflowing. A step past the table also ends up without a row
  // and is logged below, not shown to the player.
  const auto* next = step < INT_MAX ? fruits.getDataById_Step(type, step + 1) : nullptr;
  if (!next)
    return print(formatText("uipetattr.onbutton_fruit: no fruit of type %d after step %d", type, step));
  // Pet level, strength level and fruit in the bags are checked in this order, each against the
  // row of the next step.
  if (record.level() < next->iPetlevel) return notify("petfruit_clientlacklevel", next->iPetlevel);
  if (record.strengthlvl() < next->iStrengthlevel)
    return notify("petfruit_clientlackstrengthlevel", next->iStrengthlevel);
  if (ZQPackageMain::Instance().getItemNumber(next->iItem) < next->iNum)
    return notify("petfruit_clientlackitem", ZQItemManager::Instance().getItemName(next->iItem), next->iNum);
  // The answer comes later, when the pet may be gone. So the callback holds copies of the dbid and
  // step, not the pointer, and looks the pet up again.
  ask(gameText("petfruit_use", next->iNum, next->iGrowth), [dbid = UInt64(record.dbid()), step] {
    // A later step has another price than the one agreed to.
    if (const ZQPetData* asked = pets().getPetByDBID(dbid); asked && asked->clientPetData.fruitstep() == step)
      pets().reqUsePetFruit(dbid);
  });
}

}  // namespace zq
