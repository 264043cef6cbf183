/*
 * Lists the equipment dungeons of the chosen difficulty and shows how many runs with an award are
 * left. onShow sends its requests and then draws at once from what is already held; refresh can be
 * called from outside to draw again later. The toggles change etype through choose, and refresh
 * goes through the table and builds a row for each entry of that difficulty whose dungeon is
 * known. A row's buttons carry their own map or row id, so a click doesn't depend on what is
 * selected.
 */
#include "ectype/uiectypeequip.h"

#include "actor/ZQActorMain.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "team/ZQCsvEctypeequip.h"
#include "team/ZQTeam.h"
#include "trade/ZQVip.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kLeastMembers = 2;

// The runs of all of them are counted on this one.
const ZQCsvEctypeequip* countedRow() { return ZQCsvEctypeequipManager::Instance().getDataByCsvIndex(1); }

}  // namespace

void uiectypeequip::onShow() {
  if (!ZQVip::Instance().clientVIPData) ZQVip::Instance().reqVIPInfo();
  if (const auto* row = countedRow()) ZQActorEctype::Instance().reqEctypeAwardTimes(row->iEctypeID);
  (etype == Common ? _toggle_common : _toggle_challenge)->SetToggleOn(true);
  refresh();
}

void uiectypeequip::choose(const UIObject& toggle, EType difficulty) {
  // The toggle that goes off is ignored, so only the one that came on sets the difficulty.
  if (!toggle->GetToggleOn()) return;
  etype = difficulty;
  refresh();
}

void uiectypeequip::refresh() {
  if (!IsShow()) return;
  refreshTimes();
  for (const ZQCsvEctypeequip* row : ZQCsvEctypeequipManager::Instance().getDatas())
    if (row->iDifficulty == etype) addRow(*row);
  _uilist_chapter->EndTryAddListItem();
  _uilist_chapter->SetListReposition(true);
}

void uiectypeequip::refreshTimes() {
  const ZQActorEctype& records = ZQActorEctype::Instance();
  const ZQVip& vip = ZQVip::Instance();
  const std::int64_t allowed = records.getEctypeAwardTime();
  const int used = countedRow() ? records.getEctypeAwardTimes(countedRow()->iEctypeID) : 0;
  // The used count may be above the allowance, so the rest is held at 0: with 3 allowed and 5
  // used, 0 is left and not -2.
  const std::int64_t left = std::max<std::int64_t>(0, allowed - used);
  // The purchase line replaces the run count once no run is left, and only if the VIP data grants
  // purchases at all.
  const bool buying = left == 0 && vip.getEctypeEquipBuy() > 0;
  _text_vip->SetActive(buying);
  _text_vip->SetPureText(formatText("%d/%d", vip.getEctypeEquipBuyLeft(), vip.getEctypeEquipBuy()));
  _text_times->SetActive(!buying);
  _text_times->SetPureText(formatText("%d/%d", left, allowed));
}

void uiectypeequip::addRow(const ZQCsvEctypeequip& row) {
  const auto* dungeon = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(row.iEctypeID);
  if (!dungeon) return;
  const UIObject item = _uilist_chapter->TryAddMultiItem(etype == Common ? "template_chapter_common"
                                                                         : "template_chapter_challenge");
  const bool open = ZQActorMain::Instance().getLevel() >= dungeon->iEnterLevel;
  // An item holds both looks and one is hidden. The widgets of the off group have their own names,
  // so the same flag must pick the group and the names.
  const UIObject on = item->FindChild("group_on"), off = item->FindChild("group_off");
  on->SetActive(open);
  off->SetActive(!open);
  const UIObject look = open ? on : off;
  look->FindChild(open ? "text_name" : "text_nameoff")->SetPureText(row.strName);
  look->FindChild(open ? "text_decription" : "text_decriptionoff")->SetText(dungeon->strReminder);
  look->FindChild(open ? "text_level" : "text_leveloff")->SetPureText(std::to_string(dungeon->iEnterLevel));
  look->FindChild(open ? "image_head" : "image_headoff")->SetUIImage(open ? row.strHead : row.strUnlockHead);

  const UIObject enter = item->FindChild("button_enter"), team = item->FindChild("button_team");
  enter->SetActive(open);
  onClick(enter, [map = dungeon->iMapID] { onButtonEnter(map); });
  team->SetActive(open);
  onClick(team, [this, id = row.iID] { onButtonTeam(id); });
}

void uiectypeequip::onButtonEnter(int map) {
  if (ZQTeam::Instance().getMemberCount() < kLeastMembers) return notify("uiectypeequip_teamlimit");
  ZQActorMain::Instance().reqChangeMap(map);
}

void uiectypeequip::onButtonTeam(int id) {
  ZQTeam::Instance().showEctypeEquip(id);
  SetShow(false);
}

}  // namespace zq
