/*
 * Lets the player make several of the day's remaining donations at once and shows their summed
 * price and gain. The slider counts from the donations already made, so chosenCount() subtracts
 * those to get the number wanted. onbutton_donate() goes straight to donate(), or by way of a
 * question about exchanging money, whose answer comes to onCallbackLockGold().
 */
#include "league/uileaguedonate.h"

#include <algorithm>
#include <cmath>

#include "common/Format.h"
#include "core/ZQCommon.h"
#include "item/ZQPackageMain.h"
#include "league/ZQCsvLeaguedonate.h"
#include "league/ZQLeague.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/league_protocol.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

int timesDone() { return ZQLeague::Instance().iDonateTimes; }

// Never negative, even if more were made than the limit now allows.
int timesLeft() { return std::max(ZQLeague::Instance().getCanDonateTimes() - timesDone(), 0); }

struct Sums {
  std::int64_t contribution = 0, cost = 0;
};

// Each of a day's donations has its own price.
Sums _canGetInfos(int count) {
  Sums sums;
  // With 2 already made and a count of 3, this adds up the rows for donations 3, 4 and 5. A number
  // without a row adds nothing.
  for (int i = 1; i <= count; ++i)
    if (const auto* row = ZQCsvLeaguedonateManager::Instance().getDataByDonateTimes(timesDone() + i)) {
      sums.contribution += row->iConGet;
      sums.cost += row->iLockGoldSpend;
    }
  return sums;
}

}  // namespace

void uileaguedonate::onInit() {
  _slider_donate->RegListener(UIConstants::EVENT_SliderValueChanged,
                              [this](const UIEvent&) { onslider_donate(); });
}

void uileaguedonate::refresh() {
  if (!IsShow()) return;
  // One donation is chosen beforehand, or none if the day's limit is reached.
  const int count = std::min(timesLeft(), 1);
  _button_donate->SetEnabled(count > 0);
  _image_gift->SetActive(timesDone() == 0);
  _text_own->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getLockGold()));
  // With 2 made and a limit of 5, the slider runs from 2 to 5 and stands at 3.
  _slider_donate->SetSliderMin(timesDone());
  _slider_donate->SetSliderMax(timesDone() + timesLeft());
  _slider_donate->SetSliderValue(timesDone() + count);
  refreshDonateTimes(count);
}

void uileaguedonate::refreshDonateTimes(int count) {
  const Sums sums = _canGetInfos(count);
  _text_addcontri->SetPureText(std::to_string(sums.contribution));
  _text_cost->SetPureText(std::to_string(sums.cost));
  _text_times->SetPureText(formatText("%d/%d", timesLeft(), ZQLeague::Instance().getCanDonateTimes()));
  _text_donatetimes->SetPureText(std::to_string(count));
}

// Turns the slider's place into a count: 4.6 rounds to 5, and less 2 already made gives 3. The
// clamp keeps the count within what is left, even if the slider was set before the last donation.
int uileaguedonate::chosenCount() const {
  return static_cast<int>(
      std::clamp<double>(std::round(_slider_donate->GetSliderValue()) - timesDone(), 0, timesLeft()));
}

void uileaguedonate::onbutton_donate(const UIObject&) {
  const int count = chosenCount();
  if (count == 0) return;
  // After another donation the price that was agreed to is no longer the price.
  const auto onAnswer = [count, done = timesDone()](int answer) {
    if (timesDone() == done) Instance().onCallbackLockGold(answer, count);
  };
  // False means that no question was asked, so the donation goes out at once.
  if (!ZQPackageMain::Instance().checkExchangeLockGold(_canGetInfos(count).cost, onAnswer)) donate(count);
}

void uileaguedonate::donate(int count) {
  // Until the answer, the next donation would cost more than is shown.
  if (!ZQDrovNetwork::Instance().awaitsAnswer<LeagueDonateC2G>()) ZQLeague::Instance().reqDonate(count);
}

void uileaguedonate::onCallbackLockGold(int answer, int count) {
  if (IsShow() && answer == UIConstants::Answer_OK) donate(count);
}

}  // namespace zq
