/*
 * Shows the lottery cards with what a draw on each costs now, and plays a draw as a chain of timed
 * steps: the card comes, shakes and bursts, and then the request is sent. priceOf works out the
 * means of payment afresh for drawing a card, for accepting a tap and for the request itself. What
 * the card showed when the player agreed is kept in _agreedMeans, so that a draw which has become
 * dearer during the animations isn't sent. While the dialog is shown, a timer redraws the cards
 * every second.
 */
#include "partner/uipartnerlottery.h"

#include "core/ZQCommon.h"
#include "core/core.enums.h"
#include "item/ZQCsvItem.h"
#include "item/ZQPackageMain.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartnerlottery.h"
#include "partner/ZQPartnerLottery.h"
#include "partner/uipartneractor.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnermain.h"
#include "ui/Amounts.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kCards = 3;
constexpr double kComeSeconds = 0.5, kShakeSeconds = 1.3, kBurstSeconds = 0.6;

// The cost types of the table, and one more. A draw takes the first that it can.
enum Means { Free = -1, Ticket, Money, LockGold, Gold };

struct Price {
  int means;
  std::int64_t amount = 0;  // of tickets, those held
  bool isShort = false;
};

ZQPartnerLottery& draws() { return ZQPartnerLottery::Instance(); }
const ZQCsvPartnerlottery* rowOf(int lottery) {
  return ZQCsvPartnerlotteryManager::Instance().getDataByID(lottery);
}

// A free draw goes before a ticket, and that before the lottery's currency.
Price priceOf(const ZQCsvPartnerlottery& row) {
  // A free draw needs both one left and its waiting time over.
  if (draws().getFreeTimes(row.iID) > 0 && draws().getFreeLeftTime(row.iID) <= 0) return {Free};
  const ZQPackageMain& bag = ZQPackageMain::Instance();
  const int tickets = bag.getItemNumber(row.iItem);
  // A lottery whose own cost type is Ticket stays here with no tickets and counts as short. The
  // other types go on to their currency.
  if (tickets > 0 || row.iCostType == Ticket) return {Ticket, tickets, tickets <= 0};
  if (row.iCostType == Money) {
    const auto cost = static_cast<std::uint32_t>(row.iCost);
    return {Money, cost, bag.getMoney().value() < cost};
  }
  return {row.iCostType, row.iCost,
          (row.iCostType == LockGold && bag.getLockGold() < row.iCost) ||
              (row.iCostType == Gold && bag.getGold() < row.iCost)};
}

}  // namespace

void uipartnerlottery::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::LockGold, _onLockGold);
}

void uipartnerlottery::onShow() {
  _updateTimer.repeat(1, [this] { onUpdate(); });
  GetSelfDlg()->StopAnimator();
  draws().reqPartnerLotteryInfo();
  refresh();
}

void uipartnerlottery::onHide() {
  _updateTimer.stop();
  // This breaks the chain of a draw, so hiding the dialog before the burst has ended sends no
  // request.
  _doudongTimer.stop();
}

void uipartnerlottery::refresh() {
  refreshLockgold();
  onUpdate();
}

void uipartnerlottery::refreshLockgold() {
  if (IsShow()) _text_lockgold->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getLockGold()));
}

void uipartnerlottery::onUpdate() {
  for (int lottery = 1; lottery <= kCards && IsShow(); ++lottery) drawCard(lottery);
}

UIObject uipartnerlottery::ofCard(const char* control, int lottery) {
  return GetUIObject(control + std::to_string(lottery));
}

void uipartnerlottery::drawCard(int lottery) {
  const ZQCsvPartnerlottery* row = rowOf(lottery);
  if (!row) return;
  const Price price = priceOf(*row);
  // Kept as what the player has seen; setSelectIndex and goAgain take their agreement from it.
  _shownMeans[lottery] = price.means;
  // A free draw can be left and still have to wait. The countdown then shows the time, while the
  // coin text shows what a draw costs until then.
  const bool hasFree = draws().getFreeTimes(lottery) > 0;
  const UIObject countdown = ofCard("text_countdown", lottery), coin = ofCard("text_coin", lottery);
  countdown->SetActive(hasFree);
  ofCard("image_countdownbg", lottery)->SetActive(hasFree && price.means != Free);
  ofCard("image_redpoint", lottery)
      ->SetActive(price.means == Free || (price.means == Ticket && !price.isShort));
  if (price.means == Free) {
    for (const UIObject& text : {countdown, coin}) text->SetPureText(gameText("uipartnerlottery_free"));
    return;
  }
  if (hasFree)
    countdown->SetPureText(gameText("uipartnerlottery_freetime",
                                    ZQCommon::getTimeShortStr(std::ceil(draws().getFreeLeftTime(lottery)))));
  // For tickets the amount is the number held, against the one needed: 3 held reads 3/1. For a
  // currency it is the cost.
  coin->SetPureText(redIf(price.isShort, formatText(price.means == Ticket ? "%d/1" : "x %d", price.amount)));
  if (price.means != Ticket)
    ofCard("image_coin", lottery)->SetUIImage(row->strIcon);
  else if (const auto* ticket = ZQCsvItemManager::Instance().getDataByItemID(row->iItem))
    ofCard("image_coin", lottery)->SetSprite(ticket->strIcon);
}

bool uipartnerlottery::canPlay(int lottery) const {
  constexpr const char* kRefusals[] = {"uipartnerlottery_costtype0", "uipartnerlottery_costtype1",
                                       "uipartnerlottery_costtype2", "uipartnerlottery_costtype3"};
  const ZQCsvPartnerlottery* row = rowOf(lottery);
  if (!row) return false;
  const Price price = priceOf(*row);
  // The means serves as the index. Free is -1 but priceOf doesn't mark it short, and the means it
  // can mark are Ticket to Gold, 0 to 3.
  if (price.isShort) notify(kRefusals[price.means]);
  return !price.isShort;
}

void uipartnerlottery::setSelectIndex(int lottery) {
  if (!IsShow() || !canPlay(lottery)) return;
  _curSelectIndex = lottery;
  // Taken from the card and not from a new priceOf, as the player agreed to what was on display.
  _agreedMeans = _shownMeans[lottery];
  GetSelfDlg()->PlayAnimator(formatText("fx_ui_uipartnerlottery_%d_come", lottery));
  _doudongTimer.once(kComeSeconds, [this] { onbutton_open(); });
}

void uipartnerlottery::goAgain() {
  if (!IsShow()) return;
  // The card is already out, so the chain starts at the shaking, with the agreement renewed from
  // what the card shows now.
  _agreedMeans = _shownMeans[_curSelectIndex];
  onbutton_open();
}

void uipartnerlottery::onbutton_open() {
  ofCard("fx_ui_partnershow_", _curSelectIndex)->PlayAnimator("doudong");
  // One timer carries all steps, each starting the next, so stopping it at any point ends the
  // draw.
  _doudongTimer.once(kShakeSeconds, [this] { playBaozha(); });
}

void uipartnerlottery::playBaozha() {
  ofCard("fx_ui_partnershow_", _curSelectIndex)->PlayAnimator("baozha");
  _doudongTimer.once(kBurstSeconds, [this] { reqLottery(); });
}

// The request names no price: after the last free draw or ticket it would buy one.
void uipartnerlottery::reqLottery() {
  const ZQCsvPartnerlottery* row = rowOf(_curSelectIndex);
  // A draw still without its answer may have used up the free draw or ticket that is counted here,
  // so another one on those means has to wait.
  const bool spent = _agreedMeans <= Ticket && draws().isUnanswered();
  // The means are numbered in order of preference, so a higher one is dearer. Agreed on Ticket, 0,
  // and now at Money, 1, the draw is dropped; agreed on Money and now Free, -1, it goes ahead.
  if (row && !spent && priceOf(*row).means <= _agreedMeans)
    return draws().reqPartnerLottery(_curSelectIndex, 1);
  // Its answer may have been lost.
  if (spent) draws().reqPartnerLotteryInfo();
  // The cards are redrawn first, so the player sees the present price as the card goes back.
  onUpdate();
  onbutton_return();
}

void uipartnerlottery::onbutton_return() {
  if (IsShow()) GetSelfDlg()->PlayAnimator(formatText("fx_ui_uipartnerlottery_%d_return", _curSelectIndex));
  _doudongTimer.stop();
}

void uipartnerlottery::onbutton_close(const UIObject&) {
  // Opened over one of these dialogs, it hides and leaves that one in view. Otherwise it leads
  // back to the hub's list.
  if (uipartneradvance::Instance().IsShow() || uipartneractor::Instance().IsShow()) return SetShow(false);
  uipartnermain::Instance().show(EPartnerMain::List);
}

}  // namespace zq
