/*
 * Prices and draws the three ways of taking experience gathered offline. An offer is worked out
 * afresh from what the role holds and the table row for its level. The view keeps no choice of its
 * own: the toggles hold it, choose sets them and chosen reads them back. So refresh must set the
 * toggles before it has the price drawn.
 */
#include "award/OfflineExpView.h"

#include "actor/ZQActorMain.h"
#include "award/AwardViews.h"
#include "award/ZQCsvOfflineexp.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "shared/ZQCondition.h"
#include "trade/ZQVip.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr std::pair<OfflineExpMode, const char*> kToggles[] = {{OfflineExpMode::Free, "toggle_free"},
                                                               {OfflineExpMode::Pay, "toggle_pay"},
                                                               {OfflineExpMode::Vip, "toggle_vip"}};

// Rates are reckoned in whole parts: in single precision 1000 x 1.3 falls short of 1300.
constexpr std::uint64_t kRateParts = 10000;
// These caps keep the casts to whole numbers in range: a rate comes to at most 1e10 parts, and
// 1e15 is still exact in a double.
constexpr double kTopRate = 1e6, kTopPrice = 1e15;

// Both ends of a range count. A level that no range holds, above or below, gets the last row.
const ZQCsvOfflineexp* rowOfLevel() {
  const int level = ZQActorMain::Instance().getLevel();
  const auto& rows = ZQCsvOfflineexpManager::Instance().getDatas();
  for (const ZQCsvOfflineexp* row : rows)
    if (entryOf(row->listILevel, 1) <= level && level <= entryOf(row->listILevel, 2)) return row;
  return rows.empty() ? nullptr : rows.back();
}

// Of `whole` at the row's limit. Multiplied first, so that what comes out even does so here.
double shareOf(double whole, const ZQCsvOfflineexp* row) {
  // This guards the division too. A share of 0 makes the price 0.
  if (!row || row->n64ExpTopLimit == UInt64::zero) return 0;
  return ZQActorMain::Instance().getOfflineExp().toNumber() * whole / row->n64ExpTopLimit.toNumber();
}

}  // namespace

OfflineExpOffer OfflineExpOffer::of(OfflineExpMode mode) {
  const std::uint64_t held = ZQActorMain::Instance().getOfflineExp().value();
  const ZQCsvOfflineexp* row = rowOfLevel();
  // The defaults stand here: rate 1, price 0, and all that is held.
  if (mode == OfflineExpMode::Free || !row) return {.mode = mode, .exp = UInt64(held)};
  const bool vip = mode == OfflineExpMode::Vip;
  const double rate = vip ? row->fVIPPayExpRate : row->fPayExpRate;
  const auto parts =
      static_cast<std::uint64_t>(rate > 0 ? roundHalfUp(std::min(rate, kTopRate) * kRateParts) : 0);
  const double price = shareOf(vip ? row->iVIPPayValueBase : row->iPayValueBase, row);
  // The held amount is split so that the products stay smaller than held times parts. 12345 at 1.3
  // is 1 x 13000 plus 2345 x 13000 / 10000, so 13000 + 3048 = 16048. A price above 0 but under 1
  // is raised to 1, and other fractions are dropped: 0.4 costs 1, 12.9 costs 12.
  return {.mode = mode,
          .rate = static_cast<double>(parts) / kRateParts,
          .exp = UInt64(held / kRateParts * parts + held % kRateParts * parts / kRateParts),
          .price = price > 0 ? static_cast<std::int64_t>(std::clamp(price, 1.0, kTopPrice)) : 0};
}

bool OfflineExpOffer::checkAffordable() const {
  if (price == 0 || ZQCondition::Instance().checkLockGold(static_cast<double>(price))) return true;
  notify("uiaward_offlineexp_lacklockgold");
  return false;
}

// Only the mode is sent, not the amount or the price shown.
void OfflineExpOffer::claim() const { ZQActorMain::Instance().reqGetOfflineExp(static_cast<int>(mode)); }

void OfflineExpView::refresh(OfflineExpMode mode) {
  const bool vip = ZQVip::Instance().getOfflineExpVip() && !ZQGameClient::Instance().getPaidHidden();
  controlOf(_dialog, "group_vip")->SetActive(vip);
  // Vip falls back to Free while its group is hidden, so that no hidden toggle is left on.
  const bool offered = mode == OfflineExpMode::Pay || (mode == OfflineExpMode::Vip && vip);
  choose(offered ? mode : OfflineExpMode::Free);

  const UInt64& held = ZQActorMain::Instance().getOfflineExp();
  controlOf(_dialog, "text_offlineexpvalue")->SetPureText(held.toString());
  controlOf(_dialog, "slider_bar")->SetSliderValue(shareOf(1, rowOfLevel()));
  controlOf(_dialog, "text_free")->SetText(gameText("uiaward_offlineexp_free"));
  controlOf(_dialog, "text_pay")
      ->SetText(gameText("uiaward_offlineexp_pay", OfflineExpOffer::of(OfflineExpMode::Pay).rate));
  if (vip)
    controlOf(_dialog, "text_vip")
        ->SetText(gameText("uiaward_offlineexp_vip", OfflineExpOffer::of(OfflineExpMode::Vip).rate));
  controlOf(_dialog, "button_getexp")->SetEnabled(held != UInt64::zero);
  refreshOfflineExpPrice();
}

void OfflineExpView::choose(OfflineExpMode mode) {
  for (const auto& [one, toggle] : kToggles) controlOf(_dialog, toggle)->SetToggleOn(one == mode);
}

std::optional<OfflineExpOffer> OfflineExpView::chosen() const {
  for (const auto& [mode, toggle] : kToggles)
    if (controlOf(_dialog, toggle)->GetToggleOn()) return OfflineExpOffer::of(mode);
  return std::nullopt;
}

void OfflineExpView::refreshOfflineExpPrice() {
  const auto offer = chosen();
  if (!offer) return;
  controlOf(_dialog, "text_finalofflineexp")->SetPureText(offer->exp.toString());
  controlOf(_dialog, "text_pay_value")->SetPureText(std::to_string(offer->price));
}

}  // namespace zq
