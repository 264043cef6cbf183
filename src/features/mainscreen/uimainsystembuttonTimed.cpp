// The overlays of the strip, and the buttons that come and go with time.
#include "activity/ZQActivity.h"
#include "activity/ZQActivityBoss.h"
#include "actor/ZQActorMain.h"
#include "award/ZQAwardRecharge.h"
#include "common/Log.h"
#include "core/Calendar.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQWildKillMonster.h"
#include "ectype/uiwildkillmonster.h"
#include "equip/ZQLegendWeapon.h"
#include "login/ZQUserConfig.h"
#include "mainscreen/ZQCsvAuctiontime.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/protocol.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr int kWhiteBossActivity = 102;
constexpr int kWhiteBossMap = 100;

}  // namespace

// Both depend on the clock, so they are asked again on every update.
void uimainsystembutton::onUpdate() {
  refreshFactionAuction();
  refreshSpecialrecharge();
}

// Lays the overlay on its button of the strip. If it isn't wanted, or the button isn't there, the
// overlay is hidden and the result is false; callers that fill in its contents do so only after
// true.
bool uimainsystembutton::placeOverlay(const UIObject& overlay, int type, bool wanted) {
  const UIObject item = wanted ? stripItem(type) : UIObject();
  overlay->SetActive(bool(item));
  if (item) overlay->SetPos(item->GetPosX(), item->GetPosY());
  return bool(item);
}

void uimainsystembutton::refreshLegendWeaponButton() {
  if (!IsShow() || !placeOverlay(_group_legendweapon, EMainSystemButton::LegendWeapon)) return;
  ZQLegendWeapon& weapon = ZQLegendWeapon::Instance();
  const UIObject images[ZQConstants::LegendWeaponMaxPieceNum] = {_image_legendweapon0, _image_legendweapon1,
                                                                 _image_legendweapon2, _image_legendweapon3};
  // The count of active ids is the index of the image: with 2 active, image 2 shows and the others
  // go off. A count beyond the last index shows none.
  const int active = weapon.getListActiveIdCount();
  for (int pieces = 0; pieces < std::ssize(images); ++pieces) images[pieces]->SetActive(pieces == active);
  _fx_ui_uilegendweapon_11->SetActive(weapon.isShowRedPoint());
}

void uimainsystembutton::refreshChargeFirstButton() {
  if (!IsShow()) return;
  std::optional<bool>& effect = ZQAwardRecharge::Instance().bChargeFirstEffect;
  // Worked out once and then kept in ZQAwardRecharge, so later calls use the stored answer while
  // there is one. It is true when the saved time lies on another day than the server's present
  // one.
  if (!effect) effect = !Calendar::isSameDay(ZQUserConfig::Instance().getChargeFirstTime(), serverTime());
  placeOverlay(_group_chargefirst, EMainSystemButton::Chargefirst,
               *effect && isVisible(EMainSystemButton::Chargefirst));
}

bool uimainsystembutton::placeSpecialrecharge() {
  const std::optional<double> left = ZQAwardRecharge::Instance().getSpecialLeftTime();
  // The overlay is wanted only when there is time left, so a true result also proves that left
  // holds a value to read below.
  if (!placeOverlay(_group_specialrecharge, EMainSystemButton::Specialrecharge, left.has_value()))
    return false;
  const ZQCommon::TimeDetail time = ZQCommon::getTimeDetail(*left);
  _text_time->SetPureText(formatText("%02d:%02d", time.hours, time.minutes));
  return true;
}

// The placing renews the countdown text. It also gives false when the strip has no such button,
// which is why the button is looked up before it is refreshed.
void uimainsystembutton::refreshSpecialrecharge() {
  // A button without its overlay has outlived the last offer.
  if (IsShow() && !placeSpecialrecharge() && stripItem(EMainSystemButton::Specialrecharge))
    refreshButton(EMainSystemButton::Specialrecharge);
}

void uimainsystembutton::initAuctionButtonTime() {
  if (_auctionWorkTime) return;
  // Made before the rows are read, so that even a table without one usable row isn't parsed again.
  _auctionWorkTime.emplace();
  for (const ZQCsvAuctiontime* row : ZQCsvAuctiontimeManager::Instance().getDatas()) {
    if (const auto slot = Calendar::parseSlot(row->strAuctionButtonShowTime))
      _auctionWorkTime->push_back(
          {row->iAuctionButtonShowLevel, row->listIAuctionButtonShowDay, slot->from, slot->to});
    else
      printError("uimainsystembutton: \"%s\" is no auction window", row->strAuctionButtonShowTime);
  }
}

bool uimainsystembutton::_isShowFactionAuction() const {
  const ZQActorMain& player = ZQActorMain::Instance();
  if (!_auctionWorkTime || player.getFactionID() == EFactionID::EFaction_PlayerNone) return false;
  const double now = serverTime();
  const int weekday = Calendar::weekday(now), second = Calendar::secondOfDay(now);
  // One matching window is enough. Level, weekday and time must all fit, and both ends belong to
  // the window: one from 68400 to 72000 still shows at second 72000 and no longer at 72001.
  return std::ranges::any_of(*_auctionWorkTime, [&](const AuctionWindow& window) {
    return window.level <= player.getLevel() && std::ranges::count(window.weekday, weekday) > 0 &&
           window.starttime <= second && second <= window.endtime;
  });
}

void uimainsystembutton::refreshFactionAuction(bool force) {
  if (!IsShow()) return;
  const bool open = force || _isShowFactionAuction() || ZQActivityBoss::Instance().isLootOnSale();
  // Set first, because refreshAuctionRP lights the red point only while this button is active.
  _button_factionauction->SetActive(open);
  if (open)
    ZQActivityBoss::Instance().refreshAuctionRP();
  else
    _image_auction_redpoint->SetActive(false);
}

void uimainsystembutton::refreshAuctionRP() {
  if (!IsShow()) return;
  const ZQActivityBoss& boss = ZQActivityBoss::Instance();
  const bool any = !boss.listAliveLeagueAuction.empty() || !boss.listAliveCampAuction.empty();
  _image_auction_redpoint->SetActive(any && _button_factionauction->IsActive());
}

void uimainsystembutton::onbutton_factionauction(const UIObject&) {
  if (uibase* auction = find("uiauction")) auction->SetShow(true);
}

void uimainsystembutton::refreshWhiteBoss() {
  if (!IsShow()) return;
  const bool open = ZQActivityBoss::Instance().canShowMainButton();
  _button_whiteboss->SetActive(open);
  // The group needs both an open button and the map kWhiteBossMap; on other maps the button shows
  // without it.
  _group_whitebossjoin->SetActive(open && ZQSceneManager::Instance().getMapID() == kWhiteBossMap);
}

void uimainsystembutton::onbutton_whiteboss(const UIObject&) {
  ZQActivity::Instance().join(kWhiteBossActivity);
}

void uimainsystembutton::refreshMultiExp() {
  if (!IsShow()) return;
  const ZQWildKillMonster& hunt = ZQWildKillMonster::Instance();
  const bool running = hunt.isShowButton() && hunt.eFrozenType != MultipleExpFrozenType::MultipleExp_Frozen;
  _button_multiexp->SetActive(running);
  if (!running) return _updateLeftOpenTimer.stop();
  _text_multiexpleft->SetPureText(std::to_string(hunt.iLeftNotUseExp));
  // The timer starts before the direct call, which fills in the text without waiting for a tick.
  // If no time is left, that call stops the timer; in the reverse order the timer would start
  // after its stop.
  _updateLeftOpenTimer.repeat(1, [this] { _refreshLeftOpenTime(); });
  _refreshLeftOpenTime();
}

void uimainsystembutton::_refreshLeftOpenTime() {
  if (const double left = ZQWildKillMonster::Instance().getLeftOpenTime(); left > 0)
    return _text_timeleft->SetPureText(ZQCommon::getColonTimeStr(left));
  // When the time is up, the tick takes the button away and ends its own timer.
  _button_multiexp->SetActive(false);
  _updateLeftOpenTimer.stop();
}

void uimainsystembutton::onbutton_multiexp(const UIObject&) { uiwildkillmonster::Instance().show(); }

}  // namespace zq
