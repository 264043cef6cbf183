/*
 * Shows the skill in the chosen socket of the selected pet, with the price of its next level, and
 * asks the manager to raise it. Choosing a socket looks up the table row of its skill and level;
 * the panel, the price, the red point and the button all work from that row. The page also
 * remembers what the sockets showed last, so that it can play an effect when a skill has changed.
 */
#include "pet/uipetskill.h"

#include "common/Log.h"
#include "core/ZQCommon.h"
#include "item/ZQPackageMain.h"
#include "pet/PetSkillPanel.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPetSkillLevelUp.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetegg.h"
#include "shared/ZQCondition.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr std::string_view kDescriptionColor = "424242FF";

// The text that tells why a skill can't be raised from this level; null when it can.
const char* refusalOf(const ZQCsvPetSkillLevelUp& level) {
  if (!nextPetSkillLevel(level)) return "EPetRaiseResult_18";
  if (!ZQCondition::Instance().checkMoney(level.n64NeedMoney)) return "uipetskill_notenoughmoney";
  if (ZQPackageMain::Instance().getItemNumber(level.iNeedItemID) < level.iNeedItemNum)
    return "uipetskill_notenoughitem";
  return nullptr;
}

}  // namespace

void uipetskill::onHide() {
  PetPortraitPage::onHide();
  // With the id forgotten, the next showing begins again at the first socket, even for the same
  // pet.
  _shownDBID.reset();
  _cost.forget();
}

void uipetskill::_refresh() {
  const auto selected = uipetmain::Instance().getSelectedPetDBID();
  // The first test matters when no pet is selected: two absent ids are equal, and the state would
  // not be reset. Dropping the remembered skills keeps another pet's skills from passing for
  // changes.
  if (!_shownDBID || _shownDBID != selected) {
    _selectSkillIndex = 1;
    _group_effect_skillinfo->SetActive(false);
    _shownSkills.reset();
  }
  _shownDBID = selected;
  _group_skillinfo->SetActive(selectedPet());
  _group_skilllevelupneed->SetActive(selectedPet());
  if (const ZQPetData* pet = _refreshPortrait()) _playChanges(*pet);
  refreshMoney();
  // Comes last because it fills the panel for the socket, which may have just been set back to 1.
  _onSocket(_selectSkillIndex);
}

void uipetskill::refreshSkill() {
  const ZQPetData* pet = selectedPet();
  if (!pet || !IsShow()) return;
  showPetSockets(_socketButtons(), *pet);
  _playChanges(*pet);
  _onSocket(_selectSkillIndex);
}

void uipetskill::_playChanges(const ZQPetData& pet) {
  std::array<ShownSkill, 8> skills;
  // The array counts from 0 and the sockets from 1. A closed socket keeps id 0 and level 0.
  for (int i = 0; i < std::ssize(skills); ++i) {
    if (const PetSocket socket = socketOf(pet.clientPetData, i + 1); socket.open)
      skills[i] = {socket.skill, socket.level};
    if (!_shownSkills) continue;
    const ShownSkill& before = (*_shownSkills)[i];
    // The same skill at the same or a lower level is no reason for an effect. Level 3 to 4 is, and
    // so is a different skill in the socket, whatever its level.
    if (before.id == skills[i].id && before.level >= skills[i].level) continue;
    // Showing it anew starts it over.
    _group_effect_skillinfo->SetActive(false);
    if (i + 1 == _selectSkillIndex) _group_effect_skillinfo->SetActive(true);
  }
  _shownSkills = skills;
}

void uipetskill::_onSocket(int index) {
  _selectSkillIndex = index;
  const bool filled = _fillPanel();
  // The price of the skill chosen before goes with its panel.
  for (const UIObject& control : {_group_petskill, _group_item, _text_needmoneynum})
    control->SetActive(filled);
  // Must follow _fillPanel, which sets the row that the red point depends on.
  _refreshRP();
}

bool uipetskill::_fillPanel() {
  const ZQPetData* pet = selectedPet();
  const PetSocket socket = pet && pet->petCsv ? socketOf(pet->clientPetData, _selectSkillIndex) : PetSocket{};
  // Stored even when nothing is found, so the button and the red point can't go on using the row
  // of the socket chosen before.
  _skillLevelUpCsv = findPetSkillLevel(getName(), socket.skill, socket.level);
  if (!_skillLevelUpCsv) return false;
  fillPetSkillPanel(
      {_text_skillname, _text_skilllevel, _text_skillinfo, _text_nextlevelinfo, _image_petskill_icon},
      *_skillLevelUpCsv, kDescriptionColor);
  _text_needmoneynum->SetPureText(_skillLevelUpCsv->n64NeedMoney.toString());
  refreshItem();
  return true;
}

void uipetskill::refreshItem() {
  if (_skillLevelUpCsv && IsShow())
    _cost.show(_group_item, _skillLevelUpCsv->iNeedItemID, _skillLevelUpCsv->iNeedItemNum);
}

void uipetskill::refreshMoney() {
  if (IsShow()) _text_havemoneynum->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()));
}

void uipetskill::_refreshRP() {
  // The button works for any selected pet, but the red point is kept for the battle pet.
  const ZQPetData* pet = selectedPet();
  _image_redpoint_petskilllevelup->SetActive(
      pet && ZQPetManager::Instance().getBattlePetDBID() == pet->clientPetData.dbid() &&
      socketOf(pet->clientPetData, _selectSkillIndex).open && _skillLevelUpCsv &&
      !refusalOf(*_skillLevelUpCsv));
}

void uipetskill::onbutton_skilllevelup(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (!pet) return;
  if (pet->clientPetData.seniority() == 1) return notify("uipetskill_banskilllvupbyseniority");
  // The row is tested before refusalOf, which takes it by reference.
  if (!_skillLevelUpCsv) return print("uipetskill onbutton_skilllevelup : not skillLevelUpCsv selected");
  if (const char* refusal = refusalOf(*_skillLevelUpCsv)) return notify(refusal);
  // The request names the socket and not the skill.
  ZQPetManager::Instance().reqLevelUpPetSkill(pet->clientPetData.dbid(), _selectSkillIndex);
}

void uipetskill::onbutton_learnnewskill(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (!pet) return;
  if (pet->clientPetData.seniority() == 1) return notify("uipetskill_bannewskillbyseniority");
  uipetegg::Instance().show(EItemType::ZQ_ITEM_TYPE_PETSKILLBOOK);
}

}  // namespace zq
