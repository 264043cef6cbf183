/*
 * Holds the server's last record of the wheel and answers from it which slots are won, how many
 * stars there are and whether the button needs a red point. Requests change nothing here; a notice
 * replaces the record, then redraws window and badge. The answer to a roll only stops the wheel,
 * on its slot or after a refusal.
 */
#include "award/ZQDayRoll.h"

#include "award/uiluckdraw.h"
#include "common/Masks.h"
#include "core/ZQConfig.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/award_protocol.h"
#include "ui/notify.h"

namespace zq {

void ZQDayRoll::reqDayRoll() { send(DayRollReqC2G()); }
void ZQDayRoll::reqDayRollReset() { send(DayRollResetReqC2G()); }

bool ZQDayRoll::isGotAward(int slot) const {
  // Slot 1 is bit 0, so a mask of 5 means that slots 1 and 3 are won. Before the first notice no
  // slot is.
  return msgDayRollInfo && hasBit(msgDayRollInfo->mask, std::int64_t{slot} - 1);
}

int ZQDayRoll::getWonCount() const {
  int won = 0;
  for (int slot = 1; slot <= kSlots; ++slot) won += isGotAward(slot);
  return won;
}

std::int64_t ZQDayRoll::getStarNum() const {
  return msgDayRollInfo ? msgDayRollInfo->starnum + msgDayRollInfo->chargestarnum : 0;
}

bool ZQDayRoll::getRedpoint() const { return getStarNum() >= ZQConfig::Instance().nLuckDrawPrice; }

void ZQDayRoll::checkRedpoint() {
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::LuckDraw);
}

void ZQDayRoll::onDayRollInfoNtfG2C(const DayRollInfoNtfG2C& msg) {
  // Must run before the record is replaced: a mask that falls from nonzero to 0 is how a reset is
  // recognised.
  if (msgDayRollInfo && msgDayRollInfo->mask != 0 && msg.mask() == 0) notify("uiluckdraw_reset_success");
  msgDayRollInfo = {msg.mask(), msg.starnum(), msg.chargestarnum()};
  uiluckdraw::Instance().refresh();
  checkRedpoint();
}

void ZQDayRoll::onDayRollAckG2C(const DayRollAckG2C& msg) {
  if (refused(msg.result())) return uiluckdraw::Instance().stop();
  uiluckdraw::Instance().stopRoll(msg.rollid());
}

}  // namespace zq
