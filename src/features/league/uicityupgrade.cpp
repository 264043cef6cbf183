/*
 * Checks whether a building may rise by a level, asks the player, and sends the request. show()
 * does the checks, refresh() draws the question and notes the level it was asked for, and
 * onbutton_ok() sends only if that level still holds.
 */
#include "league/uicityupgrade.h"

#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "ui/notify.h"

namespace zq {

void uicityupgrade::show(int id) {
  const ZQLeague& model = ZQLeague::Instance();
  const league::Building* building = model.getBuildingInfo(id);
  if (!building) return;
  // The hall depends on canHallLevelUp() alone; cap, right and one-at-a-time apply to the others.
  // A missing cap counts as 0 and so refuses.
  if (id == ELeagueBuildingType::eLeagueBuilding_Hall) {
    if (!model.canHallLevelUp()) return;
  } else if (building->buildinglevel >= league::levelCap(id, league::leagueLevel()).value_or(0)) {
    return notify("uicityupgrade_cantlevelup_errorlevel");
  } else if (!model.haveRight(ELeagueRight::Member_Right_BuildingLevelup)) {
    return notify("uicityupgrade_cantlevelup_errorright");
  } else if (model.isBuildingLevelUping()) {
    return notify("uicityupgrade_onlycanbuildonebuiling");
  }
  _id = id;
  showOrRedraw();
}

void uicityupgrade::refresh() {
  const league::Building* building = ZQLeague::Instance().getBuildingInfo(_id);
  const auto* row = league::buildingRow(_id);
  const auto* level = building ? league::levelRow(*building) : nullptr;
  if (!row || !level) return SetShow(false);
  _level = building->buildinglevel;
  _text_title->SetPureText(row->strName);
  _text_level->SetPureText(std::to_string(building->buildinglevel));
  _text_levelup->SetPureText(std::to_string(building->buildinglevel + 1));
  _text_textinfo->SetText(level->strLevelUpInfo);
  _text_textinfo2->SetText(level->strLevelUpInfo2);
}

void uicityupgrade::onbutton_ok(const UIObject&) {
  SetShow(false);
  // If the question was about level 3 and the building is now at 4, show() checks again and asks
  // about 5. The window is already closed by then, so a refusal leaves no stale question.
  const league::Building* building = ZQLeague::Instance().getBuildingInfo(_id);
  // Another officer was quicker: the next level is another question.
  if (!building || building->buildinglevel != _level) return show(_id);
  ZQLeague::Instance().reqBuildingLevelUp(_id, LeagueBuildLevelUpType::LeagueBuildLevelUp_Up);
}

}  // namespace zq
