/*
 * Lists the martial arts of the player's profession, shows the selected one's skills and the price
 * of its next level, and sends the requests that raise it. refresh rebuilds the list, settles the
 * selection and ends in refreshSelectInfo, which compares the level of now with the one shown last
 * to decide which effects play. No level is changed here: a button press checks the tables and
 * sends a request, and a new level shows once a refresh reads it from ZQPlayerSkill.
 */
#include "skill/uiplayerskilllevelup.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "shared/ZQCondition.h"
#include "shared/ZQRPManager.h"
#include "skill/ActorSkill.h"
#include "skill/SkillPrice.h"
#include "skill/ZQCsvMartialArtLevel.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCsvSkillexpamplify.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uiplayerskill.h"
#include "skill/uiplayerskilltips.h"
#include "ui/ask.h"
#include "ui/fillParams.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kMaxExpDValue = 4;  // further above the server level it gets no dearer
constexpr double kIconEffectTime = 2;
enum Layout { OneSkill = 1, TwoSkills };

// Asked afresh on each call, so a callback that runs after a question sees the level of that
// moment.
int levelOf(int martialArt) { return ZQPlayerSkill::Instance().getMartialartLevel(martialArt); }

const ZQCsvMartialArtLevel* rowAt(int martialArt, int level) {
  return ZQCsvMartialArtLevelManager::Instance().getDataByMartialArtID_Level(martialArt, level);
}

std::string levelText(int level) { return gameText("uiplayerskilllevelup_martialartlv", level); }

// An entry counts as locked as long as its row has a text on how to unlock it. The lock thus
// depends on the row's level alone, and an empty text means unlocked.
bool isLocked(const ZQCsvMartialArtLevel& row, int entry) {
  return !isNullorEmpty(entryOf(row.listStrSkillUnlockInfo, entry));
}

// Level 52 on server level 50 gives 2; a level that the server has already passed gives a negative
// number.
int aboveServerLevel(const ZQCsvMartialArtLevel& row) {
  return row.iLevel - ZQGameClient::Instance().getServerLevel();
}

// The caller picks the result for a missing row: a factor of 1 leaves a price as it is, while 0
// tells onbutton_levelup that nothing is amplified.
double amplification(int difference, double otherwise) {
  const auto* row = ZQCsvSkillexpamplifyManager::Instance().getDataByExpDValue(difference);
  return row ? row->fCoefficient : otherwise;
}

// _group_levelupeffect serves both layouts, so it has to be moved onto the right group before it
// shows.
void showOver(const UIObject& effect, const UIObject& group) {
  effect->SetPos(group->GetPosX(), group->GetPosY());
  effect->SetActive(true);
}

// The request names no level: after a rise meanwhile it would buy another than the one asked about.
void buy(const ZQCsvMartialArtLevel& next) {
  // If next is the row of level 6, the request goes out only while the art still stands at 5.
  // Otherwise nothing is sent and no message appears.
  if (levelOf(next.iMartialArtID) == next.iLevel - 1)
    ZQPlayerSkill::Instance().reqLevelupMartialart(next.iMartialArtID);
}

// Runs as the answer to the question about an amplified price. The experience is compared again
// because it may have been spent while the question stood open.
void onCostSkillExp(const ZQCsvMartialArtLevel& next, const UInt64& needed) {
  if (ZQActorMain::Instance().getSkillExp() < needed) return notify("uiplayerskilllevelup_lackskillexp");
  buy(next);
}

}  // namespace

// Each opening starts anew: with no selection, refresh takes the first art listed, and
// _bFirstRefresh keeps effects from playing for levels gained while the window was closed.
void uiplayerskilllevelup::onShow() {
  uiplayerskill::Instance().onShowChildUI(uiplayerskill::Levelup);
  _selectMAID = 0;
  _bFirstRefresh = _bOldLock = true;
  // refreshSkills switches these off too, but it isn't reached when the selected art has no row.
  for (const UIObject& effect : {_group_levelupeffect, _group_levelupeffect2, _group_unlockeffect})
    effect->SetActive(false);
  refresh();
}

void uiplayerskilllevelup::refresh() {
  if (!IsShow()) return;
  const int profession = ZQActorMain::Instance().getProfession();
  // The rows of level 0 only tell which arts the profession has. The row of the art's real level
  // fills the item, and an art without one is left out of the list.
  for (const auto* unlearnt :
       ZQCsvMartialArtLevelManager::Instance().getDataListByLevel_Profession(0, profession)) {
    const int art = unlearnt->iMartialArtID;
    const ZQCsvMartialArtLevel* row = rowAt(art, levelOf(art));
    if (!row) continue;
    const UIObject item = _uilist_martialartlist->TryAddListItem();
    // playLevelupEffect finds the item again by this number.
    item->SetUserDataNumber(art);
    item->FindChild("text_name")->SetPureText(row->strMartialArtName);
    item->FindChild("text_level")
        ->SetPureText(row->iLevel > 0 ? levelText(row->iLevel) : gameText("uiplayerskilllevelup_lock"));
    item->FindChild("image_martialarticon")->SetSprite(row->strMartialArtIcon);
    item->FindChild("image_redpoint")
        ->SetActive(ZQRPManager::Instance().checkCondition(RPSystem::SkillLevelup, art));
    // This also ends a flash that is still running, so playLevelupEffect has to come after a
    // refresh, not before it.
    item->FindChild("group_levelupiconeffect")->SetActive(false);
    const UIObject toggle = item->FindChild("toggle_chosen");
    bindToggle(toggle, art, [this](int chosen) { ontoggle_chosen(chosen); });
    // Only an empty selection is filled, so a refresh after a purchase keeps the player's choice.
    if (_selectMAID == 0) _selectMAID = art;
    // _selectMAID already equals art here, so if switching the toggle on calls ontoggle_chosen,
    // that returns at once.
    if (_selectMAID == art) toggle->SetToggleOn(true);
  }
  _uilist_martialartlist->EndTryAddListItem();
  _uilist_martialartlist->SetListReposition(true);
  refreshSelectInfo();
}

void uiplayerskilllevelup::ontoggle_chosen(int art) {
  if (art == _selectMAID) return;
  _selectMAID = art;
  // _shownLevel and _bOldLock still belong to the art shown before. Comparing the new one with
  // them could play effects for a rise that never happened.
  _bFirstRefresh = true;
  refreshSelectInfo();
}

void uiplayerskilllevelup::refreshSelectInfo() {
  const ZQCsvMartialArtLevel* row = IsShow() ? rowAt(_selectMAID, levelOf(_selectMAID)) : nullptr;
  if (!row) return;
  const ZQCsvMartialArtLevel* next = rowAt(_selectMAID, row->iLevel + 1);
  // An art at level 0 shows the lock text instead of the step from one level to the next, even if
  // it has a next row.
  const bool rising = row->iLevel != 0 && next;
  _text_martialartname->SetPureText(row->strMartialArtName);
  _text_lock->SetActive(row->iLevel == 0);
  _text_lvmax->SetActive(!next);
  for (const UIObject& part : {_text_curlv, _text_nextlv, _image_arrow}) part->SetActive(rising);
  if (rising) {
    _text_curlv->SetPureText(levelText(row->iLevel));
    _text_nextlv->SetPureText(levelText(next->iLevel));
  }
  // This has to come before the two assignments below: it needs the previous _shownLevel and
  // _bFirstRefresh to recognise a rise.
  refreshSkills(*row);
  _bFirstRefresh = false;
  _shownLevel = row->iLevel;
  _refreshCostInfo(next);
  refreshRedpoints();
}

void uiplayerskilllevelup::refreshSkills(const ZQCsvMartialArtLevel& row) {
  _group_skillinfo1->SetActive(row.iUIType == OneSkill);
  _group_skillinfo2->SetActive(row.iUIType == TwoSkills);
  _group_skillinfo3->SetActive(row.iUIType == TwoSkills);
  for (const UIObject& effect : {_group_levelupeffect, _group_levelupeffect2, _group_unlockeffect})
    effect->SetActive(false);
  // Going from 3 to 4 is a rise, as 4 > 3. Going from 0 to 1 is not, as the lower bound makes it 1
  // > 1, so learning an art plays no level-up effect.
  const bool risen = !_bFirstRefresh && row.iLevel > std::max(_shownLevel, 1);
  if (row.iUIType == OneSkill) {
    _refreshGroupSkillInfo(_group_skillinfo1, 1, row);
    if (risen) showOver(_group_levelupeffect, _group_skillinfo1);
  } else if (row.iUIType == TwoSkills) {
    _refreshGroupSkillInfo(_group_skillinfo2, 1, row);
    _refreshGroupSkillInfo(_group_skillinfo3, 2, row);
    const bool locked = isLocked(row, 2);
    // The second skill was locked at the last refresh of this same art and isn't any more.
    const bool justUnlocked = !_bFirstRefresh && _bOldLock && !locked;
    if (justUnlocked) _group_unlockeffect->SetActive(true);
    if (risen) showOver(_group_levelupeffect, _group_skillinfo2);
    // On the second skill the unlock effect takes the place of the level-up effect, so the two
    // never play there together.
    if (risen && !locked && !justUnlocked) showOver(_group_levelupeffect2, _group_skillinfo3);
    // Stored on a first refresh too, so that the next one compares with this art and not with the
    // one before.
    _bOldLock = locked;
  }
}

void uiplayerskilllevelup::_refreshGroupSkillInfo(const UIObject& group, int entry,
                                                  const ZQCsvMartialArtLevel& row) {
  // A learnt art shows the variant that the player really has, which changes as it is advanced; at
  // level 0 the row itself names the skill.
  const int skillID = row.iLevel > 0 ? getSkillIDByMAID_ButtonIndex(row.iMartialArtID, entry)
                                     : entryOf(row.listISkillID, entry);
  const ZQCsvSkill* skill = ZQCsvSkillManager::Instance().getDataBySkillID(skillID);
  if (!skill)
    return printError("uiplayerskilllevelup._refreshGroupSkillInfo skillCsv not found : %d", skillID);
  group->FindChild("text_skillname")->SetPureText(entryOf(row.listStrSkillName, entry));
  // Both entries of a row fill their descriptions from the same parameter list.
  group->FindChild("text_skilldescription")
      ->SetText(fillParams(entryOf(row.listStrSkillDesc, entry), row.listStrDescParam));

  const bool locked = isLocked(row, entry);
  const UIObject icon = group->FindChild("group_skillicon");
  icon->FindChild("image_skillicon")->SetUIImage(skill->strIcon);
  icon->FindChild("image_skilliconbglock")->SetActive(locked);
  const UIObject lock = icon->FindChild("group_lockinfo");
  lock->SetActive(locked);
  if (locked) lock->FindChild("text_lockinfo")->SetPureText(entryOf(row.listStrSkillUnlockInfo, entry));
  const UIObject tips = icon->FindChild("button_opentips");
  // onbutton_opentips reads the skill back from the button, so this number decides whose tips
  // open.
  tips->SetUserDataNumber(skillID);
  onClick(tips, [this, tips] { onbutton_opentips(tips); });
}

// Looks through the main skills first, then through those that are on no button, and last takes
// the profession's row at advance level 0. An advanced skill is thus found before its basic form,
// and a variant that the player doesn't have yet still yields an ID.
int uiplayerskilllevelup::getSkillIDByMAID_ButtonIndex(int martialArt, int buttonIndex) {
  const auto& table = ZQCsvProSkillAdvanceManager::Instance();
  const auto matches = [&](int skill) {
    const ZQCsvProSkillAdvance* row = table.getDataBySkillID(skill);
    return row && row->iMartialArtID == martialArt && row->iButtonIndex == buttonIndex;
  };
  const ZQActorMain& player = ZQActorMain::Instance();
  for (const ActorSkillData& skill : player.getActorSkill().getMainSkills())
    if (matches(skill.getSkillCsv()->iSkillID)) return skill.getSkillCsv()->iSkillID;
  for (const auto& [button, skill] : ZQPlayerSkill::Instance().getUninstalledSkillList())
    if (matches(skill)) return skill;
  const auto* base = table.getDataByProfession_AdvanceLv_ButtonIndex_MartialArtID(player.getProfession(), 0,
                                                                                  buttonIndex, martialArt);
  return base ? base->iSkillID : 0;
}

void uiplayerskilllevelup::_refreshCostInfo(const ZQCsvMartialArtLevel* next) {
  const SkillPrice::Panel panel{_text_costmoney, _text_costexp,   _text_money,
                                _text_exp,       _image_skillexp, _image_exp};
  if (!next) return panel.showNone();
  panel.show(next->n64CostMoney, next->n64CostSkillExp,
             next->n64CostSkillExp * amplification(aboveServerLevel(*next), 1));
}

// One key stops at the server level; a single step may go beyond it.
void uiplayerskilllevelup::refreshRedpoints() {
  ZQRPManager& badges = ZQRPManager::Instance();
  const auto recheck = [&] { return badges.checkCondition(RPSystem::SkillLevelup, _selectMAID, true); };
  _image_redpoint_onekeylevelup->SetActive(recheck());
  const auto condition = badges.getCondition(RPSystem::SkillLevelup, _selectMAID);
  // Without a condition there is no check to exchange, so the badge of the single step stays dark.
  if (!condition) return _image_redpoint_levelup->SetActive(false);
  // The condition belongs to ZQRPManager, so the looser check may stay in it for one recheck only.
  // If it weren't put back, later checks of this art would ignore the server level as well.
  condition->needs.check = ZQPlayerSkill::checkSkillLevelupCondWithoutServerLevel;
  _image_redpoint_levelup->SetActive(recheck());
  condition->needs.check = ZQPlayerSkill::checkSkillLevelupCond;
}

// The test for level 0 comes first because an art not learnt yet may have a next row, which would
// otherwise be returned. A missing row for the current level goes to the log; the other two
// refusals are told to the player.
const ZQCsvMartialArtLevel* uiplayerskilllevelup::levelToReach() const {
  const int level = levelOf(_selectMAID);
  if (level == 0)
    notify("uiplayerskilllevelup_locktip");
  else if (!rowAt(_selectMAID, level))
    printError("uiplayerskilllevelup.onbutton_levelup maCsv not found : %d, %d", _selectMAID, level);
  else if (const auto* next = rowAt(_selectMAID, level + 1))
    return next;
  else
    notify("uiplayerskilllevelup_maxlv");
  return nullptr;
}

void uiplayerskilllevelup::onbutton_levelup(const UIObject&) {
  const ZQCsvMartialArtLevel* next = levelToReach();
  if (!next) return;
  if (!ZQCondition::Instance().checkLevel(next->iNeedPlayerLv))
    return notify("uiplayerskilllevelup_needplayerlevel", next->iNeedPlayerLv);
  if (!ZQCondition::Instance().checkMoney(next->n64CostMoney))
    return notify("uiplayerskilllevelup_lackmoney");

  // Level 57 on server level 50 is 7 above and counts as 4. Below the server level the difference
  // is negative, the factor becomes 0 and the price stays plain.
  const int above = std::min(aboveServerLevel(*next), kMaxExpDValue);
  const double factor = above >= 0 ? amplification(above, 0) : 0;
  const bool amplified = factor > 0;
  const std::string notice = amplified ? gameText("uiplayerskill_ampskillexp", factor) : "";
  // A cost of 1000 with a coefficient of 1.5 becomes 1500; without amplification it stays 1000.
  const UInt64 needed = amplified ? UInt64(next->n64CostSkillExp * factor) : next->n64CostSkillExp;

  // The notice about the amplified price goes into the question about the player's experience, so
  // one answer covers both and the question further down isn't reached.
  if (ZQActorMain::Instance().getSkillExp() < needed) {
    if (!SkillPrice::mayUsePlayerExp()) return notify("uiplayerskilllevelup_lackskillexp");
    // The callback keeps a pointer to the table row, which therefore has to outlive the question.
    return SkillPrice::askForPlayerExp(needed, notice, [next] { buy(*next); });
  }
  // A plain price that the player can pay is bought without a question.
  if (!amplified) return buy(*next);
  ask(notice, [next, needed] { onCostSkillExp(*next, needed); });
}

// The row that levelToReach finds serves only as a yes; the price isn't checked before this
// request is sent.
void uiplayerskilllevelup::onbutton_onekeylevelup(const UIObject&) {
  if (levelToReach()) ZQPlayerSkill::Instance().reqLevelupMartialart(_selectMAID, true);
}

void uiplayerskilllevelup::onbutton_opentips(const UIObject& button) {
  uiplayerskilltips::Instance().show(numberOf(button));
}

void uiplayerskilllevelup::playLevelupEffect(const std::set<int>& martialArts) {
  if (!IsShow()) return;
  for (int i = 0, count = _uilist_martialartlist->GetListItemCount(); i < count; ++i) {
    const UIObject item = _uilist_martialartlist->GetListItemByIndex(i);
    if (!martialArts.contains(numberOf(item))) continue;
    const UIObject effect = item->FindChild("group_levelupiconeffect");
    effect->SetActive(true);
    effect->ReplayParticle();
  }
  // One timer serves all the flashing items; onHide stops it.
  _playEffectTimer.once(kIconEffectTime, [this] { updateEffect(); });
}

// The list may have been rebuilt since the flash began, so this goes through the items there now
// instead of remembering which ones were lit.
void uiplayerskilllevelup::updateEffect() {
  for (int i = 0, count = _uilist_martialartlist->GetListItemCount(); i < count; ++i)
    _uilist_martialartlist->GetListItemByIndex(i)->FindChild("group_levelupiconeffect")->SetActive(false);
}

}  // namespace zq
