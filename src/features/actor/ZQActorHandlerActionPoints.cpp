/*
 * Applies the server's action point messages to the main player and refreshes the dialogs that
 * show them. The total is stored as sent, while the buy answer changes no points and only reports
 * its result.
 */
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "ectype/uiectypebattleenter.h"
#include "network/protocol.enums.h"
#include "protocol/other_protocol.h"
#include "trade/uiapbuy.h"
#include "ui/notify.h"

namespace zq {

void ZQActorHandler::onAPNtfG2C(const APNtfG2C& msg) {
  ZQActorMain::Instance().setAP(msg.ap());
  uiectypebattleenter::Instance().refreshDetail();
  const std::int64_t offset = msg.offset();
  if (offset != 0) notify(offset > 0 ? "uiapbuy_addap" : "uiapbuy_minusap", std::abs(offset));
}

void ZQActorHandler::onAPBuyInfoNtfG2C(const APBuyInfoNtfG2C& msg) {
  ZQActorMain& player = ZQActorMain::Instance();
  // Worked out before setAP overwrites the old total: 80 held and 200 sent shows 120.
  if (const std::int64_t gain = std::int64_t{msg.ap()} - player.getAP(); gain > 0)
    notify("uiapbuy_addap", gain);
  player.setAP(msg.ap());
  player.setAPBoughtTime(msg.boughttime());
  uiapbuy::Instance().refresh();
  uiectypebattleenter::Instance().refreshDetail();
}

void ZQActorHandler::onAPBuyAckG2C(const APBuyAckG2C& msg) {
  notifyResult(EAPBuyResult::members(), msg.result());
}

}  // namespace zq
