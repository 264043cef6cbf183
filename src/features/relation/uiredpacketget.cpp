/*
 * Draws one red packet from a kept record joined with its table row: who took how much, the
 * player's own share, and the opened part of the totals.
 */
#include "relation/uiredpacketget.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "protocol/league_protocol.h"
#include "relation/ZQCsvRedpacket.h"

namespace zq {

void uiredpacketget::show(const RedPacketInfo& info) {
  if (!info) return;
  _info = info;
  showAnswer();
}

void uiredpacketget::refresh() {
  const RedPacketInfo info(_info);
  const auto* row = ZQCsvRedpacketManager::Instance().getDataByRedPacketID(info.base().csvid());
  _text_description->SetText(row ? row->strDescription : "");
  _text_sourcename->SetPureText(defuse(info.base().ownername()));

  // Stays empty unless the player is among the picks, so a pick of 0 still differs from none.
  std::optional<int> own;
  for (const RedPacketRecord& pick : info.record()) {
    const UIObject line = _uilist_benefit->TryAddListItem();
    line->FindChild("text_name")->SetPureText(defuse(pick.playername()));
    line->FindChild("text_benefits")->SetPureText(std::to_string(pick.cash()));
    if (pick.playername() == ZQActorMain::Instance().getName()) own = pick.cash();
  }
  _uilist_benefit->EndTryAddListItem();
  _text_youget->SetPureText(own ? std::to_string(*own) : "");

  // Cash or no cash for him, a packet with something left counts as benefit; only a used-up one he
  // missed shows the other group.
  const bool benefit = info.leftnum() > 0 || own;
  _group_benefit->SetActive(row && benefit);
  _group_nothing->SetActive(row && !benefit);
  if (!row) return;
  (benefit ? _text_moneytotal : _text_moneytotal_nothing)
      ->SetPureText(std::to_string(row->iLockMoneyInclude));
  (benefit ? _text_numtotal : _text_numtotal_nothing)->SetPureText(std::to_string(row->iNum));
  // Widened before subtracting. With 100 in the table and 30 left, 70 shows as opened.
  _text_moneyopen->SetPureText(std::to_string(std::int64_t{row->iLockMoneyInclude} - info.leftcash()));
  _text_numopen->SetPureText(std::to_string(std::int64_t{row->iNum} - info.leftnum()));
}

}  // namespace zq
