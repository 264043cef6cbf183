// Money, gold and lock gold.
#include "award/uiluckdraw.h"
#include "award/uineweventluckycat.h"
#include "chat/ZQChat.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQEventManager.h"
#include "csvtable/ZQCsvConfig.h"
#include "equip/uiequipmain.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "pet/uipetrebirth.h"
#include "pet/uipetskill.h"
#include "protocol/player_protocol.h"
#include "trade/ZQShop.h"
#include "trade/uimallmain.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

// The setters store the new amount before they call this, so whatever reads the purse during the
// redraw finds the new count.
void redrawPurse() {
  ZQShop::onCurrencyChange();
  uiequipmain::Instance().refresh();
}

void writeToChat(const std::string& text, bool quiet = false) {
  ZQChat::Instance().addChatData(text, EChatChannel::EChatChannel_Person, quiet);
}

// Speaks for the two chat reasons alone and stays silent for the rest, or while the shared config
// is missing.
void tellPriceOfChat(int reason) {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  if (!shared) return;
  if (reason == EItemChange::EItemChange_ChatFaction)
    notify("uichat_sendchat_money", shared->iFactionChatMoney);
  if (reason == EItemChange::EItemChange_ChatWorld) notify("uichat_sendchat_money", shared->iWorldChatMoney);
}

}  // namespace

void ZQPackageMain::setMoney(const UInt64& money) {
  _u64Money = money;
  redrawPurse();
  uipetskill::Instance().refreshMoney();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::Money);
}

void ZQPackageMain::setGold(int gold) {
  _nGold = gold;
  redrawPurse();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::Gold);
}

void ZQPackageMain::setLockGold(int gold) {
  _nBandGold = gold;
  redrawPurse();
  uipetrebirth::Instance().refreshLockGold();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::LockGold);
}

void ZQPackageMain::onMoneyNtfG2C(const MoneyNtfG2C& msg) {
  // Taken before setMoney overwrites the old amount. The difference means a gain only when the new
  // amount is larger, so the test below compares the amounts first.
  const UInt64 money = msg.money(), gain = money - _u64Money;
  const int reason = msg.reason();
  // The threshold holds back both the notice and the chat line here. With lock gold it holds back
  // the notice alone.
  if (money > _u64Money && gain.toNumber() >= ZQConfig::Instance().nChatShowStartMoney) {
    const std::string text = gameText("package_addmoney", gain.toString());
    if (reason != EItemChange::EItemChange_DayRoll && reason != EItemChange::EItemChange_LuckCat)
      uinotification::Instance().addText(text, ZQConstants::MoneyItemID);
    writeToChat(text, true);
  }
  // Stands outside the gain branch, so a price is told whether the money rose or fell.
  tellPriceOfChat(reason);
  setMoney(money);
}

void ZQPackageMain::onLockGoldChangeNtfG2C(const LockGoldChangeNtfG2C& msg) {
  // Widened to 64 bits, so that subtracting two ints cannot overflow. From 300 to 450 is a gain of
  // 150; a loss is negative and passes without a word.
  if (const std::int64_t gain = std::int64_t{msg.lockgold()} - _nBandGold; gain > 0) {
    const std::string text = gameText("package_addlockgold", std::to_string(gain));
    writeToChat(text);
    if (gain >= ZQConfig::Instance().nChatShowStartLockgold && !uiluckdraw::Instance().IsShow() &&
        !uineweventluckycat::Instance().IsShow())
      uinotification::Instance().addText(text, ZQConstants::LockGoldItemID);
  }
  // Must come last, because the gain above is measured against the old count.
  setLockGold(msg.lockgold());
}

void ZQPackageMain::onGoldChangeNtfG2C(const GoldChangeNtfG2C& msg) {
  if (const std::int64_t gain = std::int64_t{msg.gold()} - _nGold; gain > 0) {
    const std::string text = gameText("package_addgold", std::to_string(gain));
    writeToChat(text);
    uinotification::Instance().addText(text);
  }
  setGold(msg.gold());
}

bool ZQPackageMain::checkExchangeLockGold(std::int64_t need, std::function<void(int result)> callback) {
  if (_nBandGold >= need) return false;
  // Never below 1, since the next line divides by it.
  const std::int64_t rate = std::max(ZQConfig::Instance().nGoldToLockGold, 1);
  // Rounds up, so that the gold covers the whole gap. With 250 needed, 100 held and a rate of 100,
  // (150 + 99) / 100 gives 2 gold, and the question names the 200 lock gold they buy.
  const std::int64_t gold = (need - _nBandGold + rate - 1) / rate;
  const std::string question = gameText("package_exchangelockgold", gold * rate, gold);
  // With enough gold the callback goes to the message box. Otherwise it is dropped, and two
  // questions in a row lead to the recharge page.
  if (_nGold >= gold)
    uimessagebox::Instance().show(question, std::move(callback));
  else
    ask(question,
        [] { ask(gameText("package_exchangelackgold"), [] { uimallmain::Instance().jumpToRecharge(); }); });
  // True also when the gold is short, so a caller must stop here and go on only from the callback.
  return true;
}

}  // namespace zq
