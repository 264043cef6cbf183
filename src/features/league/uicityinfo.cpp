/*
 * Names one building on a label pinned to the tip point of the spot it stands on; show() stores id
 * and spot, and refresh() draws from them.
 */
#include "league/uicityinfo.h"

#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguecitypos.h"
#include "league/ZQLeague.h"
#include "league/uicitybuilding.h"

namespace zq {

void uicityinfo::show(int id) {
  const league::Building* building = ZQLeague::Instance().getBuildingInfo(id);
  // The spot is compared as well as the id, because a moved building keeps its id and the label
  // has to follow it.
  if (!building || (id == _id && building->position == _position && IsShow())) return;
  _id = id;
  _position = building->position;
  showOrRedraw();
}

void uicityinfo::hide() {
  if (isRegistered() && IsShow()) SetShow(false);
}

void uicityinfo::refresh() {
  const auto* row = league::buildingRow(_id);
  if (!row) return;
  _text_name->SetPureText(row->strName);
  if (const auto* spot = league::spotRow(_position))
    _group_tip->SetTraceWorldPos(spot->fTipX, spot->fTipHeight, spot->fTipY);
}

void uicityinfo::onbutton_check(const UIObject&) { uicitybuilding::Instance().show(_id); }

}  // namespace zq
