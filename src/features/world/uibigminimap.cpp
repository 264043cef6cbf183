/*
 * Shows the map window: a picture of the current map with the player, the target of the path,
 * characters and transfer points, and a big map from which to fly to others. Showing the window
 * picks the picture's row for the current map, and all placing of marks depends on that row, which
 * may be missing. A timer then moves the marks, while a tap runs the same projection backwards to
 * find a path. Flights and changes of line may pass through questions before anything is sent. The
 * list of lines comes as an answer from the server and opens only while this window waits for it.
 */
#include "world/uibigminimap.h"

#include "activity/ZQActivity.h"
#include "activity/ZQActivityBlindDate.h"
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvConfig.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/uiectypebattlemain.h"
#include "host/Scene.h"
#include "login/ZQLogin.h"
#include "manor/ZQManor.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQCsvMapBig.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQCsvMinimap.h"
#include "world/ZQCsvMinimaplist.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.1;
constexpr int kMonsterEntry = 1;

// A size of 0 in the table gives 0 and not infinity; onMiniMapClick then sees an area of 0 and
// ignores the tap.
double perUnit(double pixels, int size) { return size != 0 ? pixels / size : 0; }

// One unit of the world on the picture, upwards.
ZQVector2 axisX(const ZQCsvMinimap& map) {
  // The table counts pixels downwards, so y is subtracted the other way round. With zero at (100,
  // 300), the second point at (200, 250) and a size of 50, one unit along x is (2, 1) on the
  // picture.
  return {perUnit(map.iSecx - map.iZerox, map.iMapsizex), perUnit(map.iZeroy - map.iSecy, map.iMapsizex)};
}
ZQVector2 axisY(const ZQCsvMinimap& map) {
  return {perUnit(map.iFirstx - map.iZerox, map.iMapsizey), perUnit(map.iZeroy - map.iFirsty, map.iMapsizey)};
}

}  // namespace

void uibigminimap::onInit() {
  initBigMap();
  _image_minimap->RegListener(UIConstants::EVENT_PointerClick,
                              [this](const UIEvent& event) { onMiniMapClick(event.x, event.y); });
  // Taken once, before any offset is applied: refreshToggle adds each map's offset to these, and
  // reading the position anew there would pile the offsets up.
  _initX = _image_minimap->GetPosX();
  _initY = _image_minimap->GetPosY();
}

void uibigminimap::onShow() {
  _updateTimer.repeat(kUpdateInterval, [this] { updatePos(); });
  // Set before refreshToggle, which reads it to choose between the two groups; so the window opens
  // on the small map.
  _toggle_bigorminimap->SetToggleOn(false);
  refreshCreateCity();
  // Has to run before refreshPins, which places its pins by the row chosen here.
  refreshToggle();
  refreshNpc();
  refreshPins();
  refreshBigMap();
}

void uibigminimap::onHide() {
  // Also ends the waiting, so an answer that arrives after closing doesn't open the list.
  hideLines();
  _updateTimer.stop();
}

void uibigminimap::refreshCreateCity() {
  // With the city due on day 7 and the server at day 5, 2 days are left; from day 7 on the group
  // is hidden.
  const int daysLeft = ZQConfig::Instance().nCreateCityDay - ZQGameClient::Instance().getServerDay();
  _group_createcity->SetActive(daysLeft > 0);
  if (daysLeft <= 0) return;
  _group_off->SetActive(true);
  _group_on->SetActive(false);
  _text_countdown->SetText(gameText("uibigminimap_createcity", daysLeft));
}

void uibigminimap::refreshToggle() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  _csvMiniMap = map ? ZQCsvMinimapManager::Instance().getDataByMinimapid(map->iMiniMapID) : nullptr;
  _image_minimap->SetActive(_csvMiniMap);
  _group_nomap->SetActive(!_csvMiniMap);
  const bool big = _toggle_bigorminimap->GetToggleOn();
  _group_minimap->SetActive(!big);
  _group_bigmap->SetActive(big);
  if (_csvMiniMap) {
    _image_minimap->SetPos(_initX + _csvMiniMap->iOffsetX, _initY + _csvMiniMap->iOffsetY);
    _image_minimap->SetSprite(_csvMiniMap->strMapfile);
    _image_minimap->SetWidth(_csvMiniMap->iFilesizex);
    _image_minimap->SetHeight(_csvMiniMap->iFilesizey);
  }
  // Places the marks on the new picture at once instead of at the next tick of the timer.
  updatePos();
}

ZQVector2 uibigminimap::getImagePos(double x, double y, double height) const {
  // Callers must have checked the row. The world's offset from the map's zero is spread over both
  // axes, and height shifts the point upwards. With zero at pixel (100, 300), axes (2, 1) and (-2,
  // 1) and map zero (0, 0), the point (10, 5) at height 0 lands at (100 + 20 - 10, -300 + 10 + 5)
  // = (110, -285).
  const ZQCsvMinimap& map = *_csvMiniMap;
  return ZQVector2(map.iZerox, -map.iZeroy) + axisX(map) * (x - map.iMapzerox) +
         axisY(map) * (y - map.iMapzeroy) +
         ZQVector2(0, perUnit(map.iZeroy - map.iHeighty, map.iMapsizeheight)) * height;
}

void uibigminimap::updatePos() {
  const ZQActorMain& player = ZQActorMain::Instance();
  const ZQVector2 pos = player.getPos();
  _text_coord->SetPureText(gameText("uibigminimap_posformat", pos.fX, pos.fY));
  // The coordinates above are shown even for a map without a picture; the marks need one.
  if (!_csvMiniMap) return;
  const ZQVector2 marker = getImagePos(pos.fX, pos.fY, player.getPosY());
  _group_playerlocation->SetPos(marker.fX, marker.fY);
  const std::optional<ZQVector2> target = player.getPathDestPos();
  _group_targetlocation->SetActive(target.has_value());
  if (!target) return;
  const ZQVector2 mark = getImagePos(target->fX, target->fY, CS_GetTerrainY(target->fX, target->fY));
  _group_targetlocation->SetPos(mark.fX, mark.fY);
}

void uibigminimap::onMiniMapClick(double x, double y) {
  if (!_csvMiniMap) return;
  const ZQCsvMinimap& map = *_csvMiniMap;
  // Moves the tap from the middle of the picture to its top left corner, with y downwards like the
  // table's pixels: in the middle of a picture of 400 by 300 it gives (200, 150).
  const double pixelX = x + _image_minimap->GetWidth() / 2 - _image_minimap->GetUICameraPosX();
  const double pixelY = -y + _image_minimap->GetHeight() / 2 + _image_minimap->GetUICameraPosY();
  const ZQVector2 offset{pixelX - map.iZerox, map.iZeroy - pixelY}, right = axisX(map), up = axisY(map);
  // Heights are left out: the ground under the tap counts.
  const double area = ZQVector2::cross(right, up);
  // Axes that are parallel or zero can't be inverted, and the division below would fail.
  if (area == 0) return;
  // Solves offset = right * worldX + up * worldY by cross products. With right (2, 1) and up (-2,
  // 1) the area is 4; the offset (10, 15) gives 40 / 4 = 10 and 20 / 4 = 5, the point that
  // getImagePos started from.
  const double worldX = ZQVector2::cross(offset, up) / area, worldY = ZQVector2::cross(right, offset) / area;
  CS_GetMiniMapHit(worldX, worldY, map.iMapsizeheight, map.fCamerarotx, map.fCameraroty);
  // The solution counts from the map's zero, so that is added back for the world position.
  ZQActorMain::Instance().findPathPos(worldX + map.iMapzerox, worldY + map.iMapzeroy);
}

void uibigminimap::refreshNpc() {
  const int map = ZQSceneManager::Instance().getMapID();
  for (const ZQCsvMinimaplist* row : ZQCsvMinimaplistManager::Instance().getDataListByMapID(map)) {
    // The kind is part of the names of template, text and button, so the window's layout must have
    // all three for both kinds.
    const std::string kind = row->iListType == kMonsterEntry ? "monster" : "npc";
    const UIObject item = _uilist_npc->TryAddMultiItem("template_" + kind);
    item->FindChild("text_" + kind)->SetText(row->strButtonName);
    onClick(item->FindChild("button_" + kind), [this, row] { walkTo(*row); });
  }
  _uilist_npc->EndTryAddListItem();
}

void uibigminimap::walkTo(const ZQCsvMinimaplist& entry) {
  ZQActorMain& player = ZQActorMain::Instance();
  const bool found = entry.iListType == kMonsterEntry
                         ? player.findPathCsv(entry.iMonsterID, EDstCharType::Monster)
                         : player.findPathCsv(entry.iNpcID, EDstCharType::NPC);
  // Without a path the window stays open, so that the player can choose something else.
  if (!found) return;
  // A position counts only when both coordinates are set; it then replaces the target that was
  // found by id.
  if (entry.fPosX != 0 && entry.fPosY != 0)
    player.startPath(ZQSceneManager::Instance().getMapID(), entry.fPosX, entry.fPosY);
  SetShow(false);
}

void uibigminimap::refreshPins() {
  for (const ZQCsvMapChange* transfer : ZQSceneManager::Instance().getMapChangeList()) {
    const UIObject pin = _uilist_minimappin->TryAddListItem();
    const auto* target = ZQCsvWorldMapManager::Instance().getDataByMapID(transfer->iNewMapId);
    pin->FindChild("text_pin")->SetText(target ? target->strMapName : "");
    // Without a picture the pin keeps its text but gets no position.
    if (!_csvMiniMap) continue;
    // The pin marks the middle of the transfer area: from 10 to 14 it stands at 12.
    const double x = (transfer->fAreaStartPosX + transfer->fAreaEndPosX) / 2;
    const double y = (transfer->fAreaStartPosY + transfer->fAreaEndPosY) / 2;
    const ZQVector2 pos = getImagePos(x, y, CS_GetEditPosHeight(x, y));
    pin->SetPos(pos.fX, pos.fY);
  }
  _uilist_minimappin->EndTryAddListItem();
}

// ---- the big map

void uibigminimap::initBigMap() {
  for (const ZQCsvMapBig* row : ZQCsvMapBigManager::Instance().getDatas())
    onClick(GetUIObject("button_" + row->strUIID), [this, map = row->iMapID] { onButtonMapFly(map); });
}

void uibigminimap::refreshBigMap() {
  const ZQCsvMapBig* row =
      ZQCsvMapBigManager::Instance().getDataByMapID(ZQSceneManager::Instance().iCurMapID);
  // A map that isn't on the big map has no button, and the marker then stays where it was.
  const UIObject button = row ? GetUIObject("button_" + row->strUIID) : UIObject();
  if (button) _group_now_location->SetPos(button->GetPosX(), button->GetPosY());
}

void uibigminimap::onButtonMapFly(int map) {
  // Handed to ask, this runs only once the player agrees; the method itself returns at once. Only
  // the first state that applies is dealt with.
  const auto fly = [this, map] { tryFly(map); };
  if (ZQManor::Instance().isDrinking()) return ask(gameText("uihouse_leave_drinkingwarn"), fly);
  if (ZQActivity::Instance().isExptransmiting()) return ask(gameText("uicheckfriend_exptransmit_stop"), fly);
  if (ZQActivityBlindDate::Instance().isMatched()) return notify("blinddate_cannotchangemap");
  fly();
}

void uibigminimap::tryFly(int map) {
  const ZQCsvMapBig* row = ZQCsvMapBigManager::Instance().getDataByMapID(map);
  if (!row) return;
  const auto fly = [this, row] { dofly(*row); };
  // The row's own warning goes before the question about the dungeon, so the player is never asked
  // both.
  if (row->bWarning) return ask(gameText("uibigminimap_warning"), fly);
  if (!ZQEctypeManager::Instance().isSingle()) return fly();
  const ZQCsvWorldMap* target = ZQCsvWorldMapManager::Instance().getDataByMapID(map);
  ask(gameText("uibigminimap_ectype_changemap", target ? target->strMapName : ""), fly);
}

void uibigminimap::dofly(const ZQCsvMapBig& row) {
  if (row.bCanFly) {
    // Ends the path under way first, so that walking and flying don't compete.
    ZQActorMain::Instance().cutPathFind();
    ZQActorMain::Instance().startFlyMapSkill(row.iMapID);
  }
  SetShow(false);
}

void uibigminimap::onbutton_tocity(const UIObject&) {
  if (const ZQCsvConfig* config = ZQCommon::getSharedConfig())
    ZQActorMain::Instance().reqChangeMap(config->iCreateCityMap);
}

void uibigminimap::onbutton_ectype(const UIObject&) {
  SetShow(false);
  uiectypebattlemain::Instance().show();
}

// ---- lines

void uibigminimap::onbutton_line(const UIObject&) {
  // Set before asking, so that the answer finds the window waiting.
  _awaitsLines = true;
  ZQLogin::Instance().reqLineInfo();
}

void uibigminimap::hideLines() {
  _awaitsLines = false;
  _uilist_line->SetActive(false);
}

void uibigminimap::refreshLineInfo(const StageListAckM2C& msg) {
  if (!msg) return;
  _lines.clear();
  for (const StageData& line : msg.stagelist()) _lines.push_back(line);
  // The lines are put in order of their ids, whatever order the server sent; equal ids keep
  // theirs.
  std::ranges::stable_sort(_lines, {}, [](const StageData& line) { return line.lineid(); });
  // Another window asks for them too.
  if (_lines.empty() || !_awaitsLines) return;
  _uilist_line->SetActive(true);
  for (const StageData& line : _lines) {
    const UIObject item = _uilist_line->TryAddListItem();
    item->FindChild("text")->SetText(gameText("uibigminimap_line", line.lineid() + std::int64_t{1}));
    // The button keeps the number and not the element, as the next answer replaces the whole list.
    onClick(item->FindChild("button_white"), [this, number = line.lineid()] { chooseLine(number); });
  }
  _uilist_line->EndTryAddListItem();
}

void uibigminimap::chooseLine(int line) {
  if (ZQActivityBlindDate::Instance().isMatched()) return notify("blinddate_cannotswitchline");
  if (ZQEctypeManager::Instance().isSingle())
    ask(gameText("uibigminimap_ectype_changeline", line + std::int64_t{1}),
        [this, line] { switchLine(line); });
  else
    switchLine(line);
  // The list closes even while the question is still open; switchLine needs only the number and
  // _lines.
  hideLines();
}

// The list may be a newer one by the time that the player answers.
void uibigminimap::switchLine(int line) {
  // The map and server are looked up at this moment; if the line is gone from the list, nothing is
  // sent.
  for (const StageData& stage : _lines)
    if (stage.lineid() == line) return ZQLogin::Instance().reqSwitchLine(stage.mapid(), stage.serverid());
}

}  // namespace zq
