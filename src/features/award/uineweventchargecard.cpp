/*
 * Finds the week card and the month card once in onInit and shows for both either a buy button or
 * a collect button, depending on the days left. showCard does this for one card, building the
 * names of its controls from "week" or "month", so the controls must keep to that pattern. The
 * buttons only send requests.
 */
#include "award/uineweventchargecard.h"

#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvDalityreturn.h"
#include "award/ZQCsvRecharge.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }

void buy(const ZQCsvRecharge* card) {
  if (card) recharge().reqCharge(card->iRechargeID);
}

void collect(const ZQCsvRecharge* card) {
  if (card) recharge().reqFetchMonthCardAwdReqC2G(card->iRechargeID);
}

}  // namespace

void uineweventchargecard::onInit() {
  for (const ZQCsvDalityreturn* row : ZQCsvDalityreturnManager::Instance().getDatas()) {
    const auto* card = ZQCsvRechargeManager::Instance().getDataByRechargeID(row->iID);
    // Cards are told apart by type; if two rows have the same type, the later one stays.
    if (card && card->iType == EChargeType::eChargeType_Week) csvWeek = card;
    if (card && card->iType == EChargeType::eChargeType_Month) csvMonth = card;
  }
}

bool uineweventchargecard::getIsLock() const {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // Without the shared config the page counts as locked.
  return ZQGameClient::Instance().getPaidHidden() || !shared || !shared->bDalityReturn;
}

bool uineweventchargecard::getRedpoint(int) const {
  return (recharge().getLeftDayWeekCard() > 0 && recharge().bCanFetchWeekCard) ||
         (recharge().getLeftDayMonthCard() > 0 && recharge().bCanFetchMonthCard);
}

void uineweventchargecard::refresh() {
  if (!IsShow()) return;
  const auto week = showCard("week", csvWeek, recharge().getLeftDayWeekCard(), recharge().bCanFetchWeekCard);
  const auto month =
      showCard("month", csvMonth, recharge().getLeftDayMonthCard(), recharge().bCanFetchMonthCard);
  // The tip adds up what both cards pay a day, bought or not: 50 and 120 give 170.
  _text_info->SetText(gameText("uineweventchargecard_tip", week + month));
}

std::int64_t uineweventchargecard::showCard(const std::string& name, const ZQCsvRecharge* card, int days,
                                            bool canFetch) {
  controlOf(*this, "button_buyrecharge" + name)->SetActive(card && days <= 0);
  const UIObject button = controlOf(*this, "button_" + name + "get");
  button->SetActive(days > 0);
  button->SetInteractable(canFetch);
  controlOf(*this, "image_redpoint_" + name)->SetActive(days > 0 && canFetch);
  controlOf(*this, "text_" + name + "time")->SetPureText(std::to_string(days));
  // The return comes after the buttons, so that a missing card still has its buy button hidden; it
  // adds 0 to the sum.
  if (!card) return 0;
  const ZQCsvDalityreturn& row = *ZQCsvDalityreturnManager::Instance().getDataByID(card->iRechargeID);
  // Widened before multiplying, so the product is formed in 64 bits: 120 a day for 30 days gives
  // 3600.
  const std::int64_t total = std::int64_t{row.iGetMoney} * row.iTime;
  controlOf(*this, "text_" + name + "gold")
      ->SetText(gameText("uineweventchargecard_content", card->iRechargeGold, row.iGetMoney, total));
  controlOf(*this, "text_" + name + "goldtotalmoney")->SetPureText(std::to_string(total));
  return row.iGetMoney;
}

void uineweventchargecard::onbutton_buyrechargeweek(const UIObject&) { buy(csvWeek); }
void uineweventchargecard::onbutton_buyrechargemonth(const UIObject&) { buy(csvMonth); }
void uineweventchargecard::onbutton_weekget(const UIObject&) { collect(csvWeek); }
void uineweventchargecard::onbutton_monthget(const UIObject&) { collect(csvMonth); }

}  // namespace zq
