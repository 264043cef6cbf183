/*
 * Sells a shortening of one building's work. show stores which building and what state it is in,
 * and refresh draws from those fields and starts at grade 1. Slider and grade drive each other:
 * onslider_speed turns a position into the nearest grade, and selectGrade writes that grade's
 * figures and puts the slider exactly on its mark. The button sends the stored building with the
 * grade last selected.
 */
#include "league/uileaguespeedup.h"

#include "core/ZQCommon.h"
#include "item/ZQPackageMain.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvSpeedup.h"
#include "league/ZQLeague.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/league_protocol.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kGrades = 4;

// Grade 1 lies at 0.25 and grade 4 at 1. Without the cast, integer division would put grades 1 to
// 3 at 0.
double positionOf(int grade) { return static_cast<double>(grade) / kGrades; }

}  // namespace

void uileaguespeedup::onInit() {
  _slider_speed->RegListener(UIConstants::EVENT_SliderValueChanged,
                             [this](const UIEvent&) { onslider_speed(); });
}

void uileaguespeedup::show(int building, int level, int leagueLevel, std::int64_t completetm) {
  _iId = building;
  _iLevel = level;
  _iLeagueLevel = leagueLevel;
  _iCompletetm = completetm;
  // The fields must be set before this, since refresh reads them.
  showOrRedraw();
}

void uileaguespeedup::refresh() {
  // What shows would be another building's, while the button pays for this one.
  const auto* row = league::buildingRow(_iId);
  if (!row) return SetShow(false);
  _text_titlename->SetPureText(row->strName);
  if (const auto text = league::levelText(_iId, _iLevel, _iLeagueLevel)) _text_titlelevel->SetPureText(*text);
  _text_lefttime1->SetPureText(league::timeLeftText(_iCompletetm));
  selectGrade(1);
}

void uileaguespeedup::selectGrade(int grade) {
  const auto* row = ZQCsvSpeedupManager::Instance().getDataBySpeedUpType(grade);
  // Without a row, the former grade and its price stay together. _grade is 0 until a row has been
  // found, and the button then sends nothing.
  if (!row) return;
  _grade = grade;
  _text_speeduptime->SetPureText(std::to_string(row->iCutTime));
  _text_addcontri->SetPureText(std::to_string(row->iGet));
  _text_costmoney->SetPureText(std::to_string(row->iSpend));
  _text_moneyown->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()));
  // This calls the slider's listener once more, which then finds the same grade and moves nothing.
  _slider_speed->SetSliderValue(positionOf(grade));
}

void uileaguespeedup::onslider_speed() {
  const double value = _slider_speed->GetSliderValue();
  // Starting at 1 means that a slider pulled to 0 still gives a real grade. At 0.6, grade 2 is 0.1
  // away and grade 3 is 0.15, so grade 2 wins. On a tie, as at 0.375, the lower grade stays.
  int nearest = 1;
  for (int grade = 2; grade <= kGrades; ++grade)
    if (std::abs(value - positionOf(grade)) < std::abs(value - positionOf(nearest))) nearest = grade;
  selectGrade(nearest);
}

void uileaguespeedup::onbutton_speedup(const UIObject&) {
  // Another grade would be paid for too.
  if (_grade != 0 && !ZQDrovNetwork::Instance().awaitsAnswer<LeagueBuildAccelerateReqC2M>())
    ZQLeague::Instance().reqBuildingSpeedUp(_iId, _grade);
}

}  // namespace zq
