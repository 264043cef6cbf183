/*
 * Sets the player's fight power beside the figure that the level table gives, and lists the
 * systems behind it by how far each has come. refresh rebuilds _listShow through gatherEntries and
 * measure, and fillList draws it. A press on an item stores its position, and the tip's button
 * later looks the row up again through selected, so the items and _listShow must stand in the same
 * order.
 */
#include "mainscreen/uifightpowerguidance.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGameString.h"
#include "equip/ZQEquipMain.h"
#include "mainscreen/ZQCsvFightpowerguidance.h"
#include "partner/ZQCsvLevel.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"

namespace zq {
namespace {

// Thresholds after the third count neither for the grade nor for the highest threshold.
constexpr int kBestGrade = 3;
// The table's iType.
enum System { Equipment = 1, Strengthening, Pets, Skills, Partners, Stars, Gems, RandomAttrs, EquipSkills };

// With 1000 recommended, 499 gives b, 500 to 999 a, 1000 to 1499 s, and 1500 or more ss.
const char* scoreIcon(double power, double recommended) {
  if (power < 0.5 * recommended) return "uifightpowerguidance_icon_b";
  if (power < recommended) return "uifightpowerguidance_icon_a";
  return power < 1.5 * recommended ? "uifightpowerguidance_icon_s" : "uifightpowerguidance_icon_ss";
}

}  // namespace

double uifightpowerguidance::getCurPowerByType(int type) {
  ZQEquipMain& equipment = ZQEquipMain::Instance();
  switch (type) {
    case Equipment:
      return equipment.getAllEquipFightPower();
    case Strengthening:
      return equipment.getTotalStrengthenLevel();
    case Pets:
      return ZQPetManager::Instance().getMaxFightPower();
    case Skills:
      return ZQPlayerSkill::Instance().getFightPower();
    case Partners:
      return ZQPartnerManager::Instance().getPartnerScore();
    case Stars:
      return equipment.getTotalStarLevel();
    case Gems:
      return equipment.getTotalGemScore();
    case RandomAttrs:
      return equipment.getAllEquipRandomAttrFightPower();
    case EquipSkills:
      return equipment.getAllEquipSkillScore();
  }
  return 0;
}

void uifightpowerguidance::onShow() {
  _group_tips->SetActive(false);
  refresh();
}

void uifightpowerguidance::refresh() {
  if (!IsShow()) return;
  const int power = ZQActorMain::Instance().getFightPower(), level = ZQActorMain::Instance().getLevel();
  const ZQCsvLevel* row = ZQCsvLevelManager::Instance().getDataByPlayerLevel(level);
  _text_mypower->SetPureText(std::to_string(power));
  _text_targetpower->SetPureText(row ? std::to_string(row->iFightPower) : "");
  _text_levelpower->SetPureText(row ? gameText("uifightpowerguidance_levelpower", level) : "");
  _image_score->SetActive(row != nullptr);
  // Emptied before the row is tested, so that a level without one draws no entries instead of the
  // last ones.
  _listShow.clear();
  if (row) {
    _image_score->SetUIImage(gameText(scoreIcon(power, row->iFightPower)));
    gatherEntries(level);
  }
  fillList();
}

void uifightpowerguidance::gatherEntries(int level) {
  // Both level bounds are exclusive: an unlock level of 10 and a border of 20 admit levels 11 to
  // 19. A type enters the set only when its row fits the level, so a row out of range doesn't use
  // up its type, and the first fitting row of the table wins.
  std::unordered_set<int> listed;
  for (const ZQCsvFightpowerguidance* row : ZQCsvFightpowerguidanceManager::Instance().getDatas())
    if (row->iUnlocklevel < level && level < row->iLevelborder && listed.insert(row->iType).second)
      _listShow.push_back(measure(*row));
  std::ranges::stable_sort(_listShow, sort);
}

// Thresholds of 100, 200 and 400 with a current value of 250 give index 2, power 400 and precent
// 0.625.
uifightpowerguidance::Entry uifightpowerguidance::measure(const ZQCsvFightpowerguidance& row) {
  Entry entry{&row, getCurPowerByType(row.iType)};
  for (int grade = 1; grade <= kBestGrade && grade <= std::ssize(row.listIPower); ++grade) {
    const int threshold = row.listIPower[grade - 1];
    if (threshold <= entry.curPower) entry.index = grade;
    entry.power = std::max(entry.power, threshold);
  }
  // Left uncapped, so that entries beyond their highest threshold still sort among themselves;
  // fillList caps the bar at 1. Without a threshold above 0 it stays 0.
  if (entry.power > 0) entry.precent = entry.curPower / entry.power;
  return entry;
}

bool uifightpowerguidance::sort(const Entry& a, const Entry& b) {
  return a.precent != b.precent ? a.precent > b.precent : a.csv->iSortID < b.csv->iSortID;
}

void uifightpowerguidance::fillList() {
  int position = 0;
  for (const Entry& entry : _listShow) {
    const UIObject item = _uilist_system->TryAddListItem();
    const std::string grade = std::to_string(entry.index);
    item->FindChild("text_name")->SetPureText(entry.csv->strMainName);
    item->FindChild("image_icon")->SetUIImage(entry.csv->strIcon);
    item->FindChild("text_equipname")->SetPureText(entry.csv->strName);
    item->FindChild("text_grade")->SetText(gameText("uifightpowerguidance_power" + grade));
    item->FindChild("slider_bar")->SetSliderValue(std::min(entry.precent, 1.0));
    item->FindChild("fill_color")->SetUIImage(gameText("icons_fight_slider_" + grade));
    const UIObject button = item->FindChild("button_howtonb");
    button->SetUserDataNumber(++position);
    onClick(button, [this, button] { onButtonClick(numberOf(button)); });
  }
  _uilist_system->EndTryAddListItem();
}

const ZQCsvFightpowerguidance* uifightpowerguidance::selected() const {
  // Position 0, which holds before the first press, gives null, and so does one past the end of a
  // list that has since become shorter.
  return _nSelectIndex >= 1 && _nSelectIndex <= std::ssize(_listShow) ? _listShow[_nSelectIndex - 1].csv
                                                                      : nullptr;
}

void uifightpowerguidance::onButtonClick(int position) {
  _nSelectIndex = position;
  const ZQCsvFightpowerguidance* row = selected();
  if (!row) return;
  _text_message->SetText(row->strDescription);
  _text_ok->SetPureText(row->strButtonText);
  _group_tips->SetActive(true);
}

void uifightpowerguidance::onbutton_ok(const UIObject&) {
  _group_tips->SetActive(false);
  const ZQCsvFightpowerguidance* row = selected();
  // The window stays open when openUI reports that nothing was opened.
  if (row && ZQOpenUIAction::Instance().openUI(row->iOpenUI)) SetShow(false);
}

}  // namespace zq
