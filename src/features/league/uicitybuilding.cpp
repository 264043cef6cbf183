/*
 * Draws one city building and offers its upgrade and downgrade. show picks the building, and
 * refresh joins its live state from ZQLeague with two table rows, one for the building and one for
 * its current level; if any of the three is missing, the window closes. The level that was drawn
 * is remembered, because a downgrade is confirmed later and must still apply to what the player
 * saw.
 */
#include "league/uicitybuilding.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguelevelup.h"
#include "league/ZQLeague.h"
#include "league/uicityupgrade.h"
#include "network/protocol.enums.h"
#include "ui/ask.h"

namespace zq {
namespace {

// What stands between the building and its next level; empty when nothing does.
std::string levelNeeds(const league::Building& building) {
  const int level = league::leagueLevel();
  const auto* now = ZQCsvLeaguelevelupManager::Instance().getDataByLevel(level);
  // The league can rise only if the table has rows for both its present level and the next. This
  // also guards the use of now below, which may be null.
  const bool leagueCanRise = now && ZQCsvLeaguelevelupManager::Instance().getDataByLevel(level + 1);
  if (building.buildingid == ELeagueBuildingType::eLeagueBuilding_Hall)
    return leagueCanRise
               ? gameText("uicitybuilding_hall_need", now->iNeedBuildingCount, now->iNeedBuildingLevel)
               : gameText("uicitybuilding_hall_levelmax");
  // Below the cap for the league's level nothing stands in the way: level 3 under a cap of 5 gives
  // an empty text, level 5 names the next league level. A building without a cap counts as capped
  // at 0 and so gets a text too.
  if (building.buildinglevel < league::levelCap(building.buildingid, level).value_or(0)) return {};
  return leagueCanRise ? gameText("uicitybuilding_needlevel", level + 1)
                       : gameText("uicitybuilding_needlevelmax");
}

}  // namespace

void uicitybuilding::show(int building) {
  _id = building;
  showOrRedraw();
}

void uicitybuilding::refresh() {
  const league::Building* building = ZQLeague::Instance().getBuildingInfo(_id);
  const auto* row = league::buildingRow(_id);
  const auto* level = building ? league::levelRow(*building) : nullptr;
  if (!row || !level) return SetShow(false);
  // Kept for the downgrade, which compares it with the live level.
  _level = building->buildinglevel;
  _text_level->SetPureText(gameText("uicitybuilding_level", building->buildinglevel));
  _text_name->SetPureText(gameText("uicitybuilding_name", row->strName));
  _image_buildingbig->SetUIImage(level->strIconCity);
  const std::string needs = levelNeeds(*building);
  _text_needlevel->SetActive(!needs.empty());
  _text_needlevel->SetPureText(needs);
  _text_detail->SetText(row->strDescription);
  _text_description->SetText(level->strDescription);
  drawFunctions(*row);

  const bool wheel = _id == ELeagueBuildingType::eLeagueBuilding_FerrisWheel;
  const bool well = _id == ELeagueBuildingType::eLeagueBuilding_WishingWell;
  _group_comfort->SetActive(wheel);
  _group_recovertime->SetActive(well);
  if (wheel) _text_comfort->SetPureText(gameText("uicitybuilding_addcomfort", level->iAddComfort));
  // The servers tell of no time for the well.
  if (well) _text_recovertime->SetPureText(gameText("uicitybuilding_recover", ZQCommon::getTimeShortStr(0)));
  // A level 1 building can't be lowered further, nor can one whose row has 0 in iOriginalBuilding.
  _button_downgrade->SetActive(row->iOriginalBuilding != 0 && building->buildinglevel > 1);
}

void uicitybuilding::drawFunctions(const ZQCsvLeaguebuilding& row) {
  // A first index of 0 marks a building without functions. An empty list isn't that case: it shows
  // the list with no entries.
  const bool none = !row.listIFunctionIndex.empty() && row.listIFunctionIndex.front() == 0;
  _text_noshop->SetActive(none);
  _uilist_functions->SetActive(!none);
  if (none) return;
  // Counts from 1 because entryOf does; the same number is stored on the button to tell which
  // function was tapped.
  for (int n = 1; n <= std::ssize(row.listIFunctionIndex); ++n) {
    const UIObject entry = _uilist_functions->TryAddListItem();
    entry->FindChild("image_functions")->SetUIImage(entryOf(row.listStrFunctionIcon, n));
    entry->FindChild("text_functions")->SetPureText(entryOf(row.listStrFunctionText, n));
    entry->FindChild("button_functions")->SetUserDataNumber(n);
  }
  _uilist_functions->EndTryAddListItem();
}

void uicitybuilding::onbutton_upgrade(const UIObject&) { uicityupgrade::Instance().show(_id); }

void uicitybuilding::onbutton_downgrade(const UIObject&) {
  // The id and level are captured by value, since the window may show another building by the time
  // the player replies.
  ask(gameText("uicitybuilding_destroybuilding"), [this, id = _id, level = _level] {
    const league::Building* building = ZQLeague::Instance().getBuildingInfo(id);
    // If the level has changed meanwhile, from 4 to 5 for example, the consent was for something
    // else. The current state is shown instead and no request is sent.
    if (!building || building->buildinglevel != level) return show(id);
    ZQLeague::Instance().reqBuildingLevelUp(id, LeagueBuildLevelUpType::LeagueBuildLevelUp_Down);
  });
}

}  // namespace zq
