/*
 * Shows the items up for auction in the league and faction pools and takes the player's bids. A
 * tree of pools and activities sets _selected, and refreshTree() then leads to fetchItems(), which
 * asks the server when enough time has passed and draws what is already known. Rows carry only an
 * item's id, so the timer, the bid updates and the buttons look the item up again in the current
 * auction. Bids and fixed prices both go through offer(), which checks time and purse before it
 * asks for confirmation.
 */
#include "activity/uiauction.h"

#include <algorithm>
#include <climits>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "activity/ZQCsvWhiteBossRewardAuctionPrice.h"
#include "activity/uiauctionrecord.h"
#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/dateText.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQCondition.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kListInterval = 5;
constexpr int kStepPercent = 10;

ZQActivityBoss& boss() { return ZQActivityBoss::Instance(); }

const ZQCsvWhiteBossRewardAuctionPrice* priceRowOf(const BossAuctionItem& item) {
  return ZQCsvWhiteBossRewardAuctionPriceManager::Instance().getDataByItemID(item.itemid);
}

bool isMine(const BossAuctionItem& item) { return item.ownerid == ZQActorMain::Instance().getID(); }

// Stays at 0 once the item's time has run out.
double secondsLeft(const BossAuctionItem& item) { return std::max(0.0, item.locktime - serverTime()); }

// Bids are taken only in the last part of an item's time. Below 0 once that has begun.
double secondsToBidding(const BossAuctionItem& item, int pool) {
  const ZQCsvWhiteBossCfg* cfg = boss().cfgCsv;
  // Without the configuration the result is never below 0, so bidding counts as not yet begun.
  if (!cfg) return secondsLeft(item);
  // With a sale time of 300 seconds, 1000 seconds left give a wait of 700, while 200 left give
  // -100, and bids are taken.
  return secondsLeft(item) -
         (pool == BossAuction::kLeague ? cfg->iLeagueAuctionSaleTime : cfg->iFactionAuctionSaleTime);
}

// In whole numbers: with fractions, 200 raised 13 times would be 459.
int nextBid(const BossAuctionItem& item) {
  // The cap on the raises keeps the product within 64 bits for any price that fits an int. Each
  // raise adds a tenth of the first price, not of the last one: 200 raised 3 times is 200 * 130 /
  // 100 = 260. A fraction is dropped, so 55 raised once is 60.
  const std::int64_t raises = std::clamp(item.looptimes, 0, 1'000'000);
  return static_cast<int>(
      std::clamp<std::int64_t>(item.initprice * (100 + kStepPercent * raises) / 100, 0, INT_MAX));
}

const char* questionFor(const BossAuctionItem& item, bool fixed, bool money) {
  // The fixed price is tested first, so its question is also used when the player already holds
  // the highest bid.
  if (fixed) return money ? "uiauction_confirmfixedbid" : "uiauction_confirmfixedbidlockgold";
  if (isMine(item)) return money ? "uiauction_confirmmybid" : "uiauction_confirmmybidlockgold";
  return money ? "uiauction_confirmbid" : "uiauction_confirmbidlockgold";
}

struct BranchDesign {
  const char *row, *button, *label;
};
constexpr BranchDesign kPoolRow{"template_tradetype1", "button_type1name", "text_type1name"};
constexpr BranchDesign kActivityRow{"template_tradetype2", "button_type2name", "text_type2name"};

UIObject addBranch(const UIObject& tree, const BranchDesign& design, int number, const std::string& name,
                   std::function<void()> act) {
  const UIObject row = tree->AddMultiItem(design.row);
  const UIObject button = row->FindChild(design.button);
  row->SetUserDataNumber(number);
  row->FindChild(design.label)->SetText(name);
  button->SetUserDataNumber(number);
  onClick(button, std::move(act));
  return row;
}

void showTime(const UIObject& row, const BossAuctionItem& item, int pool) {
  // Counts down to the start of bidding first, then to the end of the item. A wait of exactly 0
  // still counts as waiting, as it does in offer().
  const double wait = secondsToBidding(item, pool);
  row->FindChild("text_remaintime")
      ->SetText(wait >= 0
                    ? formatText("%s %s", uiauction::getTimeMiniStr(wait), gameText("uiauction_startbid"))
                    : uiauction::getTimeMiniStr(secondsLeft(item)));
}

void showBid(const UIObject& row, const BossAuctionItem& item) {
  row->FindChild("text_highest")->SetActive(isMine(item));
  row->FindChildEX("group_currentprice/text_currentprice")->SetPureText(std::to_string(item.price));
}

void hideRecords() {
  if (uiauctionrecord& records = uiauctionrecord::Instance(); records.IsShow()) records.SetShow(false);
}

}  // namespace

std::string uiauction::getTimeMiniStr(double seconds) {
  // Limited before the cast, because casting a double outside the range of int is undefined.
  const int whole = static_cast<int>(std::clamp<double>(seconds, 0, INT_MAX));
  return minutesText(whole);
}

template <class Draw>
void uiauction::eachItem(Draw draw) {
  for (int i = 0; i < _uilist_itemlist->GetListItemCount(); ++i) {
    const UIObject row = _uilist_itemlist->GetListItemByIndex(i);
    // A row whose item has left the auction is skipped and keeps its last text until the list is
    // drawn again.
    if (const auto* item = boss().getAuctionItemData(_selected, numberOf(row))) draw(row, *item);
  }
}

void uiauction::onInit() {
  for (const int event : {ZQEventConstants::Money, ZQEventConstants::LockGold})
    ZQEventManager::Instance().addEventListener(event, _onPurse);
}

void uiauction::onShow() {
  _toggle_auction->SetToggleOn(true);
  _group_auction->SetActive(true);
  _selected = {BossAuction::kLeague};
  // Forgets the times of earlier requests, so the interval does not hold back the lists of a newly
  // opened dialog.
  _dicReqAuctionItemTime.clear();
  _pager.turnToEntry(0);
  // Only the time texts change here; bids are redrawn when refreshListItemByItemID() is called.
  _updateTimer.repeat(0.5, [this] {
    eachItem(
        [this](const UIObject& row, const BossAuctionItem& item) { showTime(row, item, _selected.pool); });
  });
  showPurse();
  // The tree has to be built first: it also picks the activity that refreshTree() marks and
  // fetches.
  buildTree();
  refreshTree();
}

void uiauction::onHide() {
  _updateTimer.stop();
  hideRecords();
}

void uiauction::showPurse() {
  _text_money->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()));
  _text_bondgold->SetPureText(std::to_string(ZQPackageMain::Instance().getLockGold()));
}

bool uiauction::isOnRecordTab() { return IsShow() && _toggle_auctionrecord->GetToggleOn(); }

void uiauction::ontoggle_auction(const UIObject& toggle) {
  // The toggle that goes off reports too, and must not undo what the other one has just shown.
  if (!toggle->GetToggleOn()) return;
  hideRecords();
  _group_auction->SetActive(true);
}

void uiauction::ontoggle_auctionrecord(const UIObject& toggle) {
  if (!toggle->GetToggleOn()) return;
  _group_auction->SetActive(false);
  uiauctionrecord::Instance().show(_selected);
}

// ---- the tree

void uiauction::buildTree() {
  _uilist_tradetype->RemoveAllListItem();
  // The entries refer to rows of the list, so both are emptied together.
  _tree.clear();
  for (const int pool : {BossAuction::kLeague, BossAuction::kFaction}) {
    const std::string title = gameText("uiauction_auctiontype" + std::to_string(pool));
    const auto choosePool = [this, pool] { onbutton_auctiontype(pool); };
    _tree.push_back({addBranch(_uilist_tradetype, kPoolRow, pool, title, choosePool), pool});
    for (const ZQCsvDayactivity* row : ZQActivity::Instance().getCsvList()) {
      const int id = row->iActivityID;
      // An activity that names both pools gets a branch under each, and the pool kept beside it in
      // _tree tells them apart.
      if (std::ranges::count(row->listIAuctionType, pool) == 0 || !boss().canShowAuction(id)) continue;
      // A negative activity means that none is chosen yet, so the first one that can be shown is
      // taken.
      if (_selected.activity < 0) _selected.activity = id;
      const std::string name = ZQActivity::getActivityName(row);
      const auto chooseActivity = [this, id] { onbutton_activity(id); };
      _tree.push_back({addBranch(_uilist_tradetype, kActivityRow, id, name, chooseActivity), pool, id});
    }
  }
}

void uiauction::refreshTree() {
  for (const auto& [row, pool, activity] : _tree) {
    // An entry without an activity is the heading of a pool, which stays visible. The activities
    // below it are hidden and shown instead of being rebuilt, and are asked again whether they may
    // be shown.
    if (!activity) {
      row->FindChild("toggle_selecttype1")->SetToggleOn(pool == _selected.pool);
      continue;
    }
    row->SetActive(pool == _selected.pool && boss().canShowAuction(*activity));
    row->FindChild("toggle_selecttype2")->SetToggleOn(BossAuction{pool, *activity} == _selected);
  }
  _uilist_tradetype->SetListReposition(true);
  fetchItems();
}

void uiauction::select(BossAuction auction) {
  // Choosing the current auction again changes nothing, so the page the player is on is kept.
  // Another auction starts at its first page.
  if (std::exchange(_selected, auction) == auction) return;
  _pager.turnToEntry(0);
  refreshTree();
}

// ---- the items

void uiauction::turn(int pages) {
  _pager.turn(pages);
  fetchItems();
}

void uiauction::fetchItems() {
  // The time is kept for each auction, so switching to another one is not held back by the last
  // request. Page turns come through here as well, and within the 5 seconds they just redraw the
  // known items.
  if (_dicReqAuctionItemTime[_selected].atLeast(kListInterval)) boss().reqBossAuctionItemList(_selected);
  refreshAuctionItems();
}

void uiauction::refreshAuctionItems() {
  if (!IsShow()) return;
  refreshBonus();
  const std::vector<BossAuctionItem>& items = boss().getAuctionItems(_selected);
  // The pager needs the new count before its page count, text and range are read, or a shrunken
  // list could be read past its end.
  _pager.setCount(static_cast<int>(items.size()));
  _group_changepage->SetActive(_pager.pageCount() > 1);
  _text_page->SetPureText(_pager.text());
  refreshNoItemTip();
  for (int i = _pager.begin(); i < _pager.end(); ++i) addItem(items[i]);
  _uilist_itemlist->EndTryAddListItem();
}

void uiauction::addItem(const BossAuctionItem& item) {
  // Both lookups come before the row is added, so that an item with missing data leaves no blank
  // row.
  if (!ZQItemManager::Instance().getItem(item.itemid))
    return printError("uiauction: there is no item %d", item.itemid);
  const auto* priceRow = priceRowOf(item);
  if (!priceRow) return printError("uiauction: item %d has no price row", item.itemid);
  const UIObject row = _uilist_itemlist->TryAddListItem();
  // This is the id of the entry in the auction, not the itemid, which says what kind of item it
  // is.
  row->SetUserDataNumber(item.id);
  row->FindChild("text_itemname")->SetText(ZQItemManager::Instance().getItemName(item.itemid));
  UIManager::Instance().quickSetItemByItemID(row->FindChild("group_item"), item.itemid);
  const UIObject current = row->FindChild("group_currentprice"), fixed = row->FindChild("group_fixedprice");
  for (const UIObject& group : {current, fixed}) {
    group->FindChild("image_money")->SetActive(priceRow->iMoneyType == BossAuctionItem::kMoney);
    group->FindChild("image_lockgold")->SetActive(priceRow->iMoneyType != BossAuctionItem::kMoney);
  }
  showBid(row, item);
  showTime(row, item, _selected.pool);
  fixed->FindChild("text_fixedprice")->SetPureText(std::to_string(item.maxprice));
  bindButton(current->FindChild("button_bid"), item.id, [this](int id) { onbutton_bid(id); });
  bindButton(fixed->FindChild("button_fixedbid"), item.id, [this](int id) { onbutton_fixedbid(id); });
}

void uiauction::refreshListItemByItemID(int id) {
  if (!IsShow()) return;
  eachItem([id](const UIObject& row, const BossAuctionItem& item) {
    // Despite the method's name, the id is matched against the auction entry, so other entries of
    // the same item are not touched.
    if (item.id == id) showBid(row, item);
  });
}

void uiauction::refreshBonus() {
  if (!IsShow()) return;
  const bool league = _selected.pool == BossAuction::kLeague;
  // Outside the league pool both dividends are shown as 0.
  _text_dividendvalue->SetPureText(std::to_string(league ? boss().getBonus(_selected) : 0));
  _text_dividendvalue_lockgold->SetPureText(std::to_string(league ? boss().getBonusLockGold(_selected) : 0));
}

void uiauction::refreshNoItemTip() {
  if (!IsShow()) return;
  const bool empty = boss().getAuctionItems(_selected).empty();
  _text_noitem->SetActive(empty);
  if (!empty) return;
  const char* tip = "uiauction_defaultnoitemtip";
  // The default tip stays for a league auction whose records have not been asked for; the request
  // is made then. Once asked, a missing first record changes the tip. The faction pool looks only
  // at whether the league auction has an end time.
  if (_selected.pool != BossAuction::kLeague) {
    if (boss().getLeagueAuctionEndTime() > 0) tip = "uiauction_factionauctiontip";
  } else if (!boss().hasReqAuctionRecord(_selected)) {
    boss().reqAuctionRecordByUIAuction(_selected);
  } else if (!boss().getAuctionRecord(_selected, 1)) {
    tip = "uiauction_leagueauctiontip";
  }
  _text_noitem->SetText(gameText(tip));
}

void uiauction::offer(int id, bool fixed) {
  const BossAuctionItem* item = boss().getAuctionItemData(_selected, id);
  if (!item) return;
  // The wait must be below 0, so a bid at exactly 0 is turned down.
  if (secondsToBidding(*item, _selected.pool) >= 0) return notify("WhiteBossBidClosed");
  const auto* priceRow = priceRowOf(*item);
  if (!priceRow) return;
  const bool money = priceRow->iMoneyType == BossAuctionItem::kMoney;
  // The price is settled before the question is asked, and the same number is checked against the
  // purse, shown and sent.
  const int price = fixed ? item->maxprice : nextBid(*item);
  const ZQCondition& purse = ZQCondition::Instance();
  if (!(money ? purse.checkMoney(Int64(price)) : purse.checkLockGold(price))) {
    if (fixed) return notify(money ? "uiauction_lackmoneyfixed" : "uiauction_lacklockgoldfixed");
    return notify(money ? "uiauction_lackmoney" : "uiauction_lacklockgold");
  }
  // The answer can come after the list or the selection has changed. So the auction, id and price
  // are kept by value, and the item is looked up again instead of keeping a pointer that may no
  // longer be valid. The itemid is compared too, in case the id now stands for another item.
  ask(gameText(questionFor(*item, fixed, money), price, ZQItemManager::Instance().getItemName(item->itemid)),
      [auction = _selected, id, itemid = item->itemid, price, fixed] {
        const BossAuctionItem* still = boss().getAuctionItemData(auction, id);
        if (!still || still->itemid != itemid) return notify("WhiteBossBidClosed");
        boss().reqBidBossAuctionItem(auction, id, price, fixed);
      });
}

}  // namespace zq
