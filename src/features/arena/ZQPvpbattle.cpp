/*
 * Adds up the partial notices of a running battle into one record and swaps it for the result when
 * the battle ends, redrawing the dialogs each time.
 */
#include "arena/ZQPvpbattle.h"

#include "arena/uipvpbattleend.h"
#include "arena/uipvpbattleinfo.h"

namespace zq {

void ZQPvpbattle::reset() {
  msgPvpBattleInfo = noRecord;
  msgPvpEnd = noRecord;
}

void ZQPvpbattle::onPvpBattleInfoNtfG2C(const PvpBattleInfoNtfG2C& msg) {
  PvpBattleInfoNtfG2C& info = msgPvpBattleInfo;
  // The setters need a real record to write to.
  if (!info) info = PvpBattleInfoNtfG2C();
  // An absent field keeps its earlier value: a notice with only feverA leaves the score standing.
  if (msg.has_score()) info.set_score(msg.score());
  if (msg.has_towerstatus()) info.set_towerstatus(msg.towerstatus());
  if (msg.has_factionAbasehp()) info.set_factionAbasehp(msg.factionAbasehp());
  if (msg.has_factionBbasehp()) info.set_factionBbasehp(msg.factionBbasehp());
  if (msg.has_feverA()) info.set_feverA(msg.feverA());
  if (msg.has_feverB()) info.set_feverB(msg.feverB());
  uipvpbattleinfo::Instance().showOrRedraw();
}

void ZQPvpbattle::onPvpEndNtfG2C(const PvpEndNtfG2C& msg) {
  // Dropped so that the next battle's sum starts empty.
  msgPvpBattleInfo = noRecord;
  msgPvpEnd = msg;
  uipvpbattleend::Instance().showOrRedraw();
  uipvpbattleinfo::Instance().SetShow(false);
}

}  // namespace zq
