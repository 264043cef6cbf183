/*
 * Pages through what one auction has sold, reading from the records that ZQActivityBoss holds.
 * Opening and turning a page both pass through a check for the page's last record: if it is there,
 * the rows are drawn, otherwise the page is requested. While hidden, show only sends the request
 * for the first page.
 */
#include "activity/uiauctionrecord.h"

#include "activity/ZQCsvWhiteBossRewardAuctionPrice.h"
#include "core/Calendar.h"
#include "core/ZQGameString.h"
#include "item/ZQItemManager.h"

namespace zq {
namespace {

ZQActivityBoss& boss() { return ZQActivityBoss::Instance(); }

std::string priceText(const BossAuctionRecord& record) {
  if (record.price <= 0) return gameText("uiauctionrecord_nodeal");
  const auto* row = ZQCsvWhiteBossRewardAuctionPriceManager::Instance().getDataByItemID(record.itemid);
  // The row's money type picks the text, so type 2 reads uiauctionrecord_dealprice2. An item
  // without a price row gets an empty text.
  return row ? gameText("uiauctionrecord_dealprice" + std::to_string(row->iMoneyType), record.price) : "";
}

}  // namespace

void uiauctionrecord::show(BossAuction auction) {
  _auction = auction;
  _pager.turnToEntry(0);
  IsShow() ? showOrRedraw([this] { tryToGetRecord(); })
           : boss().reqAuctionRecord(auction, 0, BossAuctionRecord::kPerPage - 1);
}

void uiauctionrecord::turn(int pages) {
  _pager.turn(pages);
  tryToGetRecord();
}

void uiauctionrecord::tryToGetRecord() {
  // Until a count is known, a full first page is assumed. Records are looked up from 1 but
  // requested from 0: with 10 to a page, page two tests number 20 and requests 10 to 19.
  const int last = _pager.pageCount() > 0 ? _pager.end() : BossAuctionRecord::kPerPage;
  if (boss().getAuctionRecord(_auction, last))
    refresh();
  else
    boss().reqAuctionRecord(_auction, _pager.begin(), last - 1);
}

void uiauctionrecord::refresh() {
  if (!IsShow()) return;
  _pager.setCount(boss().nMaxRecordNum);
  _text_pagenum->SetPureText(_pager.text());
  _button_previouspage->SetActive(_pager.page() > 1);
  _button_nextpage->SetActive(_pager.page() < _pager.pageCount());
  for (int i = _pager.begin(); i < _pager.end(); ++i) {
    const BossAuctionRecord* record = boss().getAuctionRecord(_auction, i + 1);
    // A record not held leaves no gap, just one row fewer.
    if (!record) continue;
    const Calendar::Date date = Calendar::toDate(record->timestamp);
    const UIObject row = _uilist_recordlist->TryAddListItem();
    row->FindChild("text_time")
        ->SetText(gameText("uiauctionrecord_timeformat", date.year, date.month, date.day, date.hour,
                           date.minute, date.second));
    row->FindChild("text_itemname")->SetText(ZQItemManager::Instance().getItemName(record->itemid));
    row->FindChild("text_price")->SetText(priceText(*record));
  }
  _uilist_recordlist->EndTryAddListItem();
}

}  // namespace zq
