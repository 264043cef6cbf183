/*
 * Fills the living skill dialog from the config tables and from the levels and currency that
 * ZQProduce holds. The chosen skill and the chosen output are the state that the methods share: a
 * change of skill clears the output, and refreshSelectSkill then draws whichever tab is on. The
 * buttons test level, money, currency and energy here and then only send a request, so no number
 * changes until a refresh method is called. Those public refresh methods do nothing while the
 * dialog is hidden.
 */
#include "item/uiproduce.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "item/ZQCsvLivingLevelup.h"
#include "item/ZQCsvLivingskillBase.h"
#include "item/ZQCsvOutputBase.h"
#include "item/ZQPackageMain.h"
#include "item/ZQProduce.h"
#include "login/ZQUserConfig.h"
#include "shared/ZQCondition.h"
#include "shared/ZQRPManager.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "ui/Amounts.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

int levelOf(int skill) { return ZQProduce::Instance().getLivingSkillLevel(skill); }
int energy() { return ZQActivity::Instance().nActivityEnergy; }

// Null at the highest level.
const ZQCsvLivingLevelup* nextStep(int skill) {
  // Tested before the addition below, since adding 1 to the largest int would overflow.
  const int level = levelOf(skill);
  if (level == std::numeric_limits<int>::max()) return nullptr;
  // The table has no row above a skill's last level, so the null from this lookup is how callers
  // learn that nothing is left to raise.
  return ZQCsvLivingLevelupManager::Instance().getDataBySkillID_SkillLevel(skill, level + 1);
}

void setText(const UIObject& group, const char* child, const std::string& text) {
  group->FindChild(child)->SetText(text);
}

void showLevelInList(const UIObject& row, int skill) {
  setText(
      row, "text_skilllevel",
      nextStep(skill) ? gameText("uiproduce_skilllevel", levelOf(skill)) : gameText("MaxLevelLivingSkill"));
}

// A passive or level without a row gives an empty text, so callers needn't test for it.
std::string passiveText(int passive, int level) {
  const auto* row = ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(passive, level);
  return row ? row->strSkillInfo : "";
}

// Without a next step the costs read 0 and the amounts held keep their plain colour. The test is
// strict: with a cost of 50, holding 49 counts as short and holding 50 doesn't.
void showCosts(const UIObject& group, const ZQCsvLivingLevelup* step) {
  const int coins = ZQProduce::Instance().getCurrency();
  const UInt64 money = ZQPackageMain::Instance().getMoney();
  std::string coinsText = std::to_string(coins), moneyText = ZQCommon::getMoneyText(money);
  if (step) {
    coinsText = colorIfShort(coinsText, coins < step->iContriCost, ShortColor::RedOrWhite);
    moneyText = colorIfShort(moneyText, money < step->n64MoneyCost, ShortColor::RedOrWhite);
  }
  const UIObject coinGroup = group->FindChild("group_contribution"),
                 moneyGroup = group->FindChild("group_money");
  setText(coinGroup, "text_contribution", coinsText);
  setText(coinGroup, "text_contributioncost", std::to_string(step ? step->iContriCost : 0));
  setText(moneyGroup, "text_money", moneyText);
  setText(moneyGroup, "text_moneycost", step ? step->n64MoneyCost.toString() : "0");
}

}  // namespace

void uiproduce::show() { ZQProduce::Instance().reqLivingSkillInfo(); }

void uiproduce::onShow() {
  const auto skills = ZQCsvLivingskillBaseManager::Instance().getDataListByProfessionID(
      ZQActorMain::Instance().getProfession());
  // Set before the rows are made, because each row compares its id with the choice to decide
  // whether its toggle is on. An empty list leaves 0.
  _iSelectSkillID = skills.empty() ? 0 : skills.front()->iLivingskillID;
  _iSelectOutputID = 0;
  for (const ZQCsvLivingskillBase* skill : skills) {
    const UIObject row = _uilist_skilllist->TryAddListItem();
    // refreshSkillInfo finds the row again by this number.
    row->SetUserDataNumber(skill->iLivingskillID);
    row->FindChild("image_skillicon")->SetSprite(skill->strIconPath);
    setText(row, "text_skillname", skill->strSkillName);
    showLevelInList(row, skill->iLivingskillID);
    const UIObject toggle = row->FindChild("toggle_chosen");
    bindToggle(toggle, skill->iLivingskillID, [this](int chosen) { ontoggle_chosenlivingskill(chosen); });
    // If this calls the handler for the chosen row, it returns at once, as the id is already the
    // selected one.
    toggle->SetToggleOn(skill->iLivingskillID == _iSelectSkillID);
  }
  _uilist_skilllist->EndTryAddListItem();
  // The tab comes first, since refreshSelectSkill reads the produce toggle to decide what to draw.
  openLevelUpTab();
  refreshSelectSkill();
  showRedPoint();
  // The toggle is the opposite of the stored setting. Set this way, it makes ontoggle_set find no
  // difference, so opening the dialog neither writes the setting nor touches the reminder's
  // condition.
  _toggle_set->SetToggleOn(!ZQUserConfig::Instance().getCheckProduce());
}

void uiproduce::onHide() { ZQRPManager::Instance().updateRP(true); }

// Looks the choice up by profession and id on each call instead of keeping a pointer. The result
// can be null, and the callers test for that.
const ZQCsvLivingskillBase* uiproduce::selectedSkill() const {
  return ZQCsvLivingskillBaseManager::Instance().getDataByProfessionID_LivingskillID(
      ZQActorMain::Instance().getProfession(), _iSelectSkillID);
}

void uiproduce::showRedPoint() { _image_redpoint->SetActive(ZQProduce::Instance().getRedPoint()); }

// Updates the level in the row that carries this id. The open tab is drawn again only if the skill
// is the chosen one.
void uiproduce::refreshSkillInfo(int skill) {
  if (!IsShow()) return;
  for (int i = 0, rows = _uilist_skilllist->GetListItemCount(); i < rows; ++i)
    if (const UIObject row = _uilist_skilllist->GetListItemByIndex(i); numberOf(row) == skill)
      showLevelInList(row, skill);
  if (skill == _iSelectSkillID) refreshSelectSkill();
}

void uiproduce::refreshLeague() {
  if (IsShow()) refreshSelectSkill();
}

void uiproduce::refreshActivityEnergy() {
  if (!IsShow()) return;
  // The energy is shown beside an output's need, so with no output chosen there is no such line to
  // redraw. The red point is updated either way.
  if (_iSelectOutputID != 0) _refreshSelectProduceInfo();
  showRedPoint();
}

void uiproduce::ontoggle_chosenlivingskill(int skill) {
  if (skill == _iSelectSkillID) return;
  _iSelectSkillID = skill;
  // The old output belongs to the former skill. With 0, fillOutputs picks one that suits the new
  // skill.
  _iSelectOutputID = 0;
  refreshSelectSkill();
}

void uiproduce::openLevelUpTab() {
  _toggle_levelup->SetToggleOn(true);
  _toggle_produce->SetToggleOn(false);
}

void uiproduce::refreshSelectSkill() {
  // A passive skill has its produce tab hidden, so the level-up tab is forced before the toggle is
  // read. Otherwise a switch made on the produce tab would fill outputs for a skill that has no
  // such tab.
  if (const auto* skill = selectedSkill(); skill && skill->iPassiveID > 0) openLevelUpTab();
  if (_toggle_produce->GetToggleOn())
    fillOutputs();
  else
    _refreshSelectSkillInfo();
}

void uiproduce::ontoggle_levelup(const UIObject& toggle) {
  if (toggle->GetToggleOn()) _refreshSelectSkillInfo();
}

void uiproduce::ontoggle_produce(const UIObject& toggle) {
  if (!toggle->GetToggleOn()) return;
  // Opening the tab thus starts from the default output and not from the one looked at last.
  _iSelectOutputID = 0;
  fillOutputs();
}

void uiproduce::_refreshSelectSkillInfo() {
  const ZQCsvLivingskillBase* skill = selectedSkill();
  if (!skill)
    return print(
        formatText("uiproduce._refreshSelectSkillInfo SelectSkillID : %d   not found", _iSelectSkillID));
  const bool passive = skill->iPassiveID > 0;
  _group_livingskillinfo->SetActive(!passive);
  _group_passiveskillinfo->SetActive(passive);
  _toggle_produce->SetActive(!passive);
  _group_produceinfo->SetActive(false);

  // Both groups name their children alike, so the common part is written once, for whichever group
  // is visible.
  const UIObject& group = passive ? _group_passiveskillinfo : _group_livingskillinfo;
  const UIObject info = group->FindChild("group_skillinfo");
  const int level = levelOf(_iSelectSkillID);
  const ZQCsvLivingLevelup* step = nextStep(_iSelectSkillID);
  setText(info, "text_skillname", skill->strSkillName);
  setText(info, "text_skilllevel", gameText("uiproduce_skilllevel", level));
  info->FindChild("group_skillicon")->FindChild("image_skillicon")->SetSprite(skill->strIconPath);
  info->FindChild("group_lockinfo")->SetActive(level <= 0);
  if (passive) {
    // At level 0 a passive skill shows the lock text for now, the text of level 1 as next, and the
    // cost of reaching level 1. At the highest level the next text says so instead.
    setText(info, "text_now",
            level > 0 ? passiveText(skill->iPassiveID, level) : gameText("LivingSkillLock"));
    setText(info, "text_next",
            step ? passiveText(skill->iPassiveID, level + 1) : gameText("MaxLevelLivingSkill"));
  } else {
    setText(info, "text_skilldescription", skill->strDescription);
  }
  showCosts(group->FindChild("group_costinfo"), step);
}

void uiproduce::levelUp() {
  const ZQCsvLivingLevelup* step = nextStep(_iSelectSkillID);
  const ZQCondition& condition = ZQCondition::Instance();
  // The step must be tested before its costs are read. Only the first obstacle is told, in the
  // order of highest level, money and contribution.
  if (!step) return notify("MaxLevelLivingSkillTip");
  if (!condition.checkMoney(step->n64MoneyCost)) return notify("uiproduce_lackmoney");
  if (!condition.checkValue(ZQProduce::Instance().getCurrency(), step->iContriCost))
    return notify("uiproduce_lackcontribution");
  ZQProduce::Instance().reqLevelUpLivingSkill(_iSelectSkillID);
}

void uiproduce::fillOutputs() {
  _group_livingskillinfo->SetActive(false);
  _group_passiveskillinfo->SetActive(false);
  _group_produceinfo->SetActive(true);

  const auto outputs = ZQCsvOutputBaseManager::Instance().getDataListBySkillID(_iSelectSkillID);
  const int level = levelOf(_iSelectSkillID);
  // A choice that is among this skill's outputs is kept. Otherwise the highest id that the level
  // unlocks is taken: at level 3, with output 11 unlocked at 1, 12 at 3 and 13 at 5, that is 12.
  // It stays 0 if none is unlocked.
  if (std::ranges::count(outputs, _iSelectOutputID, &ZQCsvOutputBase::iOutputID) == 0) {
    _iSelectOutputID = 0;
    for (const ZQCsvOutputBase* output : outputs)
      if (level >= output->iUnlockLevel) _iSelectOutputID = std::max(_iSelectOutputID, output->iOutputID);
  }
  for (const ZQCsvOutputBase* output : outputs) {
    const UIObject row = _uilist_fomula->TryAddListItem(), cell = row->FindChild("group_item");
    // The output id travels as the cell's user data, and ontoggle_chosenoutput reads it back with
    // numberOf.
    UIManager::Instance().quickSetItemByItemID(
        cell, output->iOutputItemID,
        {.onClick = [this](const UIEvent& event) { ontoggle_chosenoutput(event.control); },
         .userData = output->iOutputID});
    cell->FindChild("toggle_chosen")->SetToggleOn(output->iOutputID == _iSelectOutputID);
    // Locked outputs stay in the list under this mark, and onbutton_do tests the level again
    // before it sends anything.
    row->FindChild("image_unavailable")->SetActive(level < output->iUnlockLevel);
  }
  _uilist_fomula->EndTryAddListItem();
  _refreshSelectProduceInfo();
}

void uiproduce::ontoggle_chosenoutput(const UIObject& toggle) {
  // A toggle going off and a toggle for the current output are both passed over, so only a real
  // change redraws the details.
  if (!toggle->GetToggleOn() || numberOf(toggle) == _iSelectOutputID) return;
  _iSelectOutputID = numberOf(toggle);
  _refreshSelectProduceInfo();
}

void uiproduce::_refreshSelectProduceInfo() {
  const ZQCsvLivingskillBase* skill = selectedSkill();
  const ZQCsvOutputBase* output = ZQCsvOutputBaseManager::Instance().getDataByOutputID(_iSelectOutputID);
  const UIObject info = _group_produceinfo->FindChild("group_skillinfo");
  // This and the rare items are set before the early returns, so that a missing row doesn't leave
  // the former output's details on view.
  info->SetActive(skill && output);
  fillItemCells(_uilist_rare, output ? std::span(output->listIAdditionalItem) : std::span<const int>());
  if (!skill)
    return print(
        formatText("uiproduce._refreshSelectProduceInfo SelectSkillID : %d   not found", _iSelectSkillID));
  if (!output)
    return print(
        formatText("uiproduce._refreshSelectProduceInfo SelectOutputID : %d   not found", _iSelectOutputID));
  setText(info, "text_skillname", skill->strSkillName);
  setText(info, "text_skilldescription", output->strDescription);
  setText(info, "text_needlevel",
          colorIfShort(std::to_string(output->iUnlockLevel), levelOf(_iSelectSkillID) < output->iUnlockLevel,
                       ShortColor::RedOrWhite));
  setText(info, "text_needhuoli", std::to_string(output->iNeedVital));
  setText(info, "text_havehuoli",
          colorIfShort(std::to_string(energy()), energy() < output->iNeedVital, ShortColor::RedOrWhite));
  UIManager::Instance().quickSetItemByItemID(info->FindChild("group_item"), output->iOutputItemID);
}

// Uses the same strict comparisons that colour the texts, so a number shown as short is also one
// that is refused here. A missing skill or output ends it without a notice.
void uiproduce::onbutton_do(const UIObject&) {
  const ZQCsvOutputBase* output = ZQCsvOutputBaseManager::Instance().getDataByOutputID(_iSelectOutputID);
  if (!selectedSkill() || !output) return;
  if (levelOf(_iSelectSkillID) < output->iUnlockLevel) return notify("uiproduce_notenoughlevel");
  if (energy() < output->iNeedVital) return notify("uiproduce_lackvital");
  ZQProduce::Instance().reqDoLivingSkill(_iSelectOutputID);
}

// The toggle is on for a player who wants no reminder.
void uiproduce::ontoggle_set(const UIObject& toggle) {
  const bool remind = !toggle->GetToggleOn();
  if (remind == ZQUserConfig::Instance().getCheckProduce()) return;
  ZQUserConfig::Instance().setCheckProduce(remind);
  if (remind)
    ZQProduce::Instance().addRPCondition();
  else
    ZQProduce::Instance().removeRPCondition();
  // Drawn last, so that it reflects the condition just added or removed.
  showRedPoint();
}

}  // namespace zq
