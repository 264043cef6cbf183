/*
 * Lists the courtyards from the server's answer with their renters and the end of each rent. show
 * keeps the answer, and refresh joins each entry with its courtyard and map rows. The button in a
 * row starts the walk to that courtyard and closes the window.
 */
#include "manor/uihouseinfo.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/dateText.h"
#include "league/ZQLeague.h"
#include "manor/ZQCsvCourtyard.h"
#include "network/protocol.enums.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"

namespace zq {
namespace {

// An entry carries only the start of the rent, so the end shown is that start plus seven days.
constexpr double kRentSeconds = 7 * ZQConstants::OneDaySceond;

// Each text is set whether or not there is a renter, so nothing from an earlier use of the row can
// remain.
void drawRenter(const UIObject& row, const ManorListEntry& entry) {
  const bool rented = entry.has_ownerbiddata();
  const ManorBidData renter = entry.ownerbiddata();
  row->FindChild("button_playername")->SetUserDataUInt64(renter.bidplayerid().bits());
  row->FindChild("text_playername")
      ->SetPureText(rented ? defuse(renter.bidplayername()) : gameText("uihouseinfo_noplayername"));
  // A renter without a faction may have the field missing or set to EFaction_PlayerNone, and both
  // hide the icon.
  const bool inFaction = renter.has_faction() && renter.faction() != EFactionID::EFaction_PlayerNone;
  const UIObject faction = row->FindChild("image_faction");
  faction->SetActive(inFaction);
  if (inFaction) faction->SetUIImage(ZQCommon::getFactionIcon(renter.faction()));
  row->FindChild("text_time")
      ->SetPureText(rented ? dateText(entry.rentbegintime().toNumber() + kRentSeconds)
                           : gameText("uihouseinfo_oneweeklater"));
}

}  // namespace

void uihouseinfo::show(const ManorInfoListAckG2C& msg) {
  if (!msg) return;
  _msg = msg;
  showAnswer();
}

void uihouseinfo::refresh() {
  for (const ManorListEntry& entry : _msg.list()) {
    const auto* courtyard = ZQCsvCourtyardManager::Instance().getDataByID(entry.manorid());
    const auto* map =
        courtyard ? ZQCsvWorldMapManager::Instance().getDataByMapID(courtyard->iMapID) : nullptr;
    // An entry unknown to either table is skipped before a list row is taken for it, which leaves
    // no blank row.
    if (!map) continue;
    const UIObject row = _uilist_houseinfo->TryAddListItem();
    row->FindChild("text_courtyardname")->SetPureText(courtyard->strName);
    row->FindChild("text_mapname")->SetPureText(map->strMapName);
    row->FindChild("text_pos")->SetPureText(gameText("uihouseinfo_pos", courtyard->iPosX, courtyard->iPosY));
    drawRenter(row, entry);
    // The click holds the table's row and not the entry, so it does not depend on _msg staying the
    // same.
    onClick(row->FindChild("button_check"), [this, courtyard] { onbutton_check(*courtyard); });
  }
  _uilist_houseinfo->EndTryAddListItem();
}

void uihouseinfo::onbutton_check(const ZQCsvCourtyard& courtyard) {
  // A league courtyard cannot be visited while league manors are closed, and the window then stays
  // open for another choice.
  if (courtyard.bIsLeague && !ZQLeague::Instance().isLeagueManorOpen())
    return notify("uicitymain_manornotopen");
  ZQActorMain::Instance().findPathToMap(courtyard.iMapID, courtyard.iFlyPosX, courtyard.iFlyPosY);
  SetShow(false);
}

}  // namespace zq
