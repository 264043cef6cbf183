/*
 * Draws the revive dialog from the current map's row and sends the player's choice. Each refresh
 * decides which controls are visible and starts two countdowns: one holds the buttons back, the
 * other closes the dialog. The revive button passes a check of the player's gold, which may answer
 * later through callbackLockGold(), before a request leaves; the city button sends its request
 * directly.
 */
#include "skill/uirevive.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "skill/ZQCsvReviveCost.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

const char* factionInfoKey(int faction) {
  switch (faction) {
    case EFactionID::EFaction_PlayerNone:
      return "uirevive_revivefactionnone";
    case EFactionID::EFaction_PlayerA:
      return "uirevive_revivefactiona";
    case EFactionID::EFaction_PlayerB:
      return "uirevive_revivefactionb";
    default:
      return nullptr;
  }
}

// An unknown type, or an unknown faction under type 1, gives null; showTerms() then leaves the
// text as it was.
const char* infoKey(int reviveType) {
  switch (reviveType) {
    case 0:
      return "uirevive_reviveinplace";
    case 1:
      return factionInfoKey(ZQActorMain::Instance().getFactionID());
    case 2:
      return "uirevive_revivemap";
    case 3:
      return "uirevive_revivetype3";
    default:
      return nullptr;
  }
}

void sendRelive(int type) {
  ReliveReqC2G req;
  req.set_relivetype(type);
  send(req);
}

}  // namespace

void uirevive::_refresh() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().csvWorldMap;
  if (!map) return;
  for (const UIObject& text :
       {_text_countdown, _text_countdownvalue, _text_revivecount, _text_revivecountvalue, _text_reviveinfo})
    text->SetActive(map->bCanRevive);
  _button_revive->SetEnabled(map->bCanRevive);
  _button_backcity->SetActive(!map->bHideBackCityOnRevive);
  _text_cannotrevive->SetActive(!map->bCanRevive);
  if (map->bCanRevive)
    showTerms(*map);
  else
    _text_revive->SetText(gameText("uirevive_cannotrevive"));

  // Until the delay has run out, the count stands in place of the buttons. Rounding up shows 2.3
  // seconds as 3, so the count doesn't read 0 while the buttons are still hidden.
  _timerButton.start(map->fReviveDelay, [this](double left) {
    _group_buttons->SetActive(left <= 0);
    _group_count->SetActive(left > 0);
    _text_count->SetPureText(numberText(std::ceil(left)));
  });
  _timerDelay.start(
      map->fReviveTime,
      [this](double left) {
        _text_countdownvalue->SetPureText(formatText("%d%s", left, gameText("TimeStr_Sec")));
      },
      [this] { SetShow(false); });
}

void uirevive::showTerms(const ZQCsvWorldMap& map) {
  const ZQActorMain& player = ZQActorMain::Instance();
  const auto freeRows = ZQCsvReviveCostManager::Instance().getDataListByCostBindGold(0);
  // The last row that costs nothing sets the number of free times, so the order of the rows
  // matters. With 3 free and 1 used, 2/3 is shown; with 4 used, -1 is raised to 0 and the button
  // names the cost.
  const std::int64_t free = freeRows.empty() ? 0 : freeRows.back()->iReviveCount;
  const std::int64_t left = std::max<std::int64_t>(0, free - player.getReliveTimes());
  _text_revive->SetText(left > 0 ? gameText("uirevive_freerevive")
                                 : gameText("uirevive_bandgoldrevive", player.getReliveCost()));
  _text_revivecountvalue->SetPureText(formatText("%d/%d", left, free));
  if (const char* key = infoKey(map.iReviveType)) _text_reviveinfo->SetText(gameText(key));
}

void uirevive::onbutton_revive(const UIObject&) {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().csvWorldMap;
  if (!map) return;
  if (!map->bCanRevive) return notify("uirevive_cannotrevive");
  // When the check returns true nothing is sent here, and the request depends on the answer given
  // to the callback.
  if (!ZQPackageMain::Instance().checkExchangeLockGold(ZQActorMain::Instance().getReliveCost(),
                                                       [this](int answer) { callbackLockGold(answer); }))
    _doSendRelive();
}

void uirevive::callbackLockGold(int answer) {
  // The dialog may have closed by the time the answer comes; such an answer is dropped.
  if (IsShow() && answer == UIConstants::Answer_OK) _doSendRelive();
}

void uirevive::_doSendRelive() {
  if (!isSingleMode()) sendRelive(EReliveType::EReliveType_Perfect);
}

void uirevive::onbutton_backcity(const UIObject&) {
  // Unlike _doSendRelive(), this sends its request in single mode too, after asking to quit.
  if (isSingleMode()) ZQEctypeManager::Instance().reqQuit();
  sendRelive(EReliveType::EReliveType_Common);
}

}  // namespace zq
