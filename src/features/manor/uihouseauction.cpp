/*
 * Shows one courtyard and takes bids for it. show stores the server's answer, and refresh draws it
 * together with the courtyard's table rows and proposes the next bid, which the plus and minus
 * buttons then change. _offerUnseenUntil holds back the bid button while a bid is under way and
 * just after the offer has changed. An accepted bid makes the open window ask for the courtyard
 * again, and that answer returns through show.
 */
#include "manor/uihouseauction.h"

#include "common/Text.h"
#include "core/LateTouch.h"
#include "core/Throttle.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/dateText.h"
#include "item/ZQPackageMain.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQCsvHouselevelup.h"
#include "manor/ZQManor.h"
#include "manor/uihouse.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"

namespace zq {
namespace {

// Names from the server pass through defuse, while the game's own text for an empty name does not
// need to.
std::string nameOr(const std::string& name, std::string_view key) {
  return name.empty() ? gameText(key) : defuse(name);
}

bool mayEditHere() {
  const ZQManor& manor = ZQManor::Instance();
  return manor.isInMyCourtyard() &&
         ZQCsvCourtyardManager::Instance().getDataByID(manor.iMyCourtyardID)->bCanEdit;
}

}  // namespace

void uihouseauction::show(const ManorInfoAckG2C& msg) {
  if (!msg) return;
  // Courtyard, renter and price make up what a player bids on. If the price goes from 500 to 600,
  // a tap already on its way was meant for 500.
  const auto offer = [this] {
    return std::tuple(_msg.manorid(), _msg.ownerid().value(), _msg.currentprice());
  };
  // This has to be taken before _msg is overwritten, or the two offers would always be equal.
  const auto before = offer();
  _msg = msg;
  showAnswer([&] {
    // refresh sets the waiting time to 0, so the new one can only be set after it.
    refresh();
    if (offer() != before) _offerUnseenUntil = playTime() + LateTouch::kSeconds;
  });
}

// Null before the first answer and for a courtyard that the table does not have.
const ZQCsvCourtyard* uihouseauction::courtyard() const {
  return _msg ? ZQCsvCourtyardManager::Instance().getDataByID(_msg.manorid()) : nullptr;
}

void uihouseauction::refresh() {
  // What is drawn from here on is the current offer, so the wait for it ends.
  _offerUnseenUntil = 0;
  const ZQCsvCourtyard* row = courtyard();
  const auto* map = row ? ZQCsvWorldMapManager::Instance().getDataByMapID(row->iMapID) : nullptr;
  if (!map) return SetShow(false);
  _text_courtyardname->SetPureText(row->strName);
  _text_mapname->SetPureText(map->strMapName);
  _text_pos->SetPureText(gameText("UIHouseAuction_Pos", row->iPosX, row->iPosY));
  _image_courtyard->SetUIImage(row->strIcon);

  // An owner id of 0 means that the courtyard is free. The bid buttons' steps and the renter's
  // details are then hidden.
  const bool rented = _msg.ownerid().value() != 0;
  for (const UIObject& control :
       {_group_masterinfo, _group_empty, _button_auctionpriceplus, _button_auctionpriceminus})
    control->SetActive(rented);
  _image_rent->SetActive(!rented);
  _text_defultprice->SetActive(!rented);
  _text_time->SetPureText(rented ? dateText(_msg.rentendtime().toNumber())
                                 : gameText("uihouseinfo_oneweeklater"));
  _text_buttonauction->SetPureText(gameText(rented ? "uihouseauction_bid" : "uihouseauction_rent"));
  if (rented) drawRenter();

  // A price of 0 means that there is no bid yet, and the base price itself is proposed. With a
  // base of 1000 and a step of 100, price 0 proposes 1000 and price 1000 proposes 1100. The sum is
  // made in 64 bits so that a high price cannot overflow.
  const int price = _msg.currentprice();
  _text_havegoldnum->SetPureText(std::to_string(price == 0 ? row->iPriceBase : price));
  propose(price == 0 ? row->iPriceBase : std::int64_t{price} + row->iPriceAdd);
  _text_gold->SetPureText(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()));
  _button_edit->SetActive(mayEditHere());
  drawHouse(row->iHouseLevel);
}

// Called only for a rented courtyard. There may still be no league and no bidder, and those two
// names have texts to replace them.
void uihouseauction::drawRenter() {
  _text_mastername->SetPureText(defuse(_msg.ownername()));
  _text_masterlevel->SetPureText(std::to_string(_msg.playerlevel()));
  _text_masterpro->SetPureText(ZQCommon::getActorProfessionText(_msg.profession()));
  _text_guildname->SetPureText(nameOr(_msg.leaguename(), "uihouseauction_noleague"));
  _image_ownerfaction->SetUIImage(ZQCommon::getFactionIcon(_msg.faction()));
  _button_mastername->SetUserDataUInt64(_msg.ownerid().bits());
  _text_auctionplayername->SetPureText(nameOr(_msg.currentpriceowner(), "uihouseauction_noonebid"));
  _button_auctionplayername->SetUserDataUInt64(_msg.currentpriceid().bits());
  _image_auctionplayerfaction->SetUIImage(ZQCommon::getFactionIcon(_msg.bidfaction()));
}

void uihouseauction::drawHouse(int level) {
  const auto* house = ZQCsvHouselevelupManager::Instance().getDataByLevel(level);
  if (!house) return;
  _text_housearea->SetPureText(gameText("uihouseauction_area", house->iWidth, house->iLength));
  _text_comfortlimit->SetPureText(gameText("uihouseauction_comfortlimit", house->iComfortLimit));
  _text_effectivemanor->SetPureText(gameText("uihouseauction_effectmanor", house->iEffectiveManor));
  _text_courtyardcomfortadd->SetPureText(gameText("uihouseauction_comfort", house->iComfort));
}

// The bid is limited to the range from 0 to MaxInt32 before it is narrowed to int. Callers must
// add in 64 bits for this to work.
void uihouseauction::propose(std::int64_t bid) {
  _bid = static_cast<int>(std::clamp<std::int64_t>(bid, 0, ZQConstants::MaxInt32));
  _text_mygold->SetPureText(std::to_string(_bid));
}

void uihouseauction::onbutton_auctionpriceplus(const UIObject&) {
  if (const ZQCsvCourtyard* row = courtyard()) propose(std::int64_t{_bid} + row->iPriceAdd);
}

// The lowest bid to step down from lies above the current price plus one step. At a price of 1000
// and a step of 100, 1200 goes down to 1100, and 1100 is refused with a notice.
void uihouseauction::onbutton_auctionpriceminus(const UIObject&) {
  const ZQCsvCourtyard* row = courtyard();
  if (!row) return;
  // Whether less than the opening price will do is the server's to say.
  if (_bid <= std::int64_t{_msg.currentprice()} + row->iPriceAdd) return notify("uihouseauction_minprice");
  propose(std::int64_t{_bid} - row->iPriceAdd);
}

void uihouseauction::onbutton_auction(const UIObject&) {
  if (playTime() < _offerUnseenUntil) return;
  // After renting, the same again would bid for the next week, until that shows. It may never do so.
  _offerUnseenUntil = playTime() + Throttle::kAnswerWait;
  ZQManor::Instance().reqBid(_msg.manorid(), _bid);
}

// A refusal frees the button at once. Success starts the wait anew, and the redraw with the new
// offer ends it early.
void uihouseauction::onBidAnswered(bool taken) {
  _offerUnseenUntil = taken ? playTime() + Throttle::kAnswerWait : 0;
  // The price and the renter are others now.
  if (taken && IsShow()) ZQManor::Instance().reqManorInfo(_msg.manorid());
}

// The house is requested by its renter's id, not by the courtyard's.
void uihouseauction::onbutton_enter(const UIObject&) {
  SetShow(false);
  ZQManor::Instance().reqEnter(_msg.ownerid().value());
}

// The player may have walked out since the button was drawn, so the place is checked again.
void uihouseauction::onbutton_edit(const UIObject&) {
  if (ZQManor::Instance().isInMyCourtyard()) uihouse::Instance().openForCourtyard();
}

void uihouseauction::onbutton_checkallhouseinfo(const UIObject&) {
  ZQManor::Instance().reqManorListInfo();
  SetShow(false);
}

}  // namespace zq
