// Equipment, stars, advance, experience and souls: the screens decide what to ask for, the server what
// happens.
#include "item/uiitemfly.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQCsvItemsoulstone.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartneradvancesuccess.h"
#include "partner/uipartnercompose.h"
#include "partner/uipartnerlevelup.h"
#include "partner/uipartnerlottery.h"
#include "partner/uipartnershow.h"
#include "partner/uipartnerstar.h"
#include "partner/uipartnerstarsuccess.h"
#include "protocol/partner_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The lottery presents what it gives by itself.
bool isAnnounced(int reason) {
  // The reason covers lottery gains that arrive while the screen is closed; the second test
  // silences any other gain while it is open.
  return reason != EItemChange::EItemChange_PartnerItem_Lottery && !uipartnerlottery::Instance().IsShow();
}

// One entry with a count of one: {A x1} is a piece, while {A x2} and {A x1, B x1} are not.
bool isPiece(const PartnerAddExpReqC2G& meal) {
  return meal.itemlist().size() == 1 && meal.itemlist()[0].itemnum() == 1;
}

// A copy is needed because store writes into the same map entry: a pointer kept across it would
// show the new values as the old ones. An unknown partner gives no copy.
std::optional<ZQPartnerData> copyOf(const ZQPartnerData* partner) {
  return partner ? std::optional(*partner) : std::nullopt;
}

}  // namespace

void ZQPartnerManager::reqPartnerAddEquip(int partnerID, int itemID, int index) {
  PartnerAddEquipReqC2G req;
  req.set_partnerid(partnerID);
  req.set_equipid(itemID);
  req.set_equipindex(index);
  send(req);
}

// The result is announced whether it is a success or not, but only a success that carries a record
// changes the roster.
void ZQPartnerManager::onPartnerAddEquipAckG2C(const PartnerAddEquipAckG2C& msg) {
  notifyMember(EPartnerAddEquipResult::members(), msg.result());
  if (msg.result() != EPartnerAddEquipResult::ePartnerAddEquip_Success || !msg.has_partnerdata()) return;
  store(msg.partnerdata());
  onRosterChange();
}

// While an earlier star request is unanswered, a further one is dropped, for whichever partner it
// is meant.
void ZQPartnerManager::reqPartnerAddStar(int partnerID, bool usecommonsoul) {
  // With common souls or without, the next star costs more than is shown.
  if (ZQDrovNetwork::Instance().awaitsAnswer<PartnerAddStarReqC2G>()) return;
  PartnerAddStarReqC2G req;
  req.set_partnerid(partnerID);
  req.set_usecommonsoul(usecommonsoul);
  send(req);
}

void ZQPartnerManager::onPartnerAddStarAckG2C(const PartnerAddStarAckG2C& msg) {
  if (msg.result() != EPartnerAddStarResult::ePartnerAddStar_Success)
    return notifyMember(EPartnerAddStarResult::members(), msg.result());
  if (!msg.has_partnerdata()) return;
  // The copy must be taken before store, or the success screen would compare the partner with
  // itself. The souls are set before onRosterChange, so that the star screen refreshes with the
  // new counts. For a partner not known before, there is nothing to compare and the success screen
  // is left out.
  const auto old = copyOf(getPartner(msg.partnerdata().partnerid()));
  const ZQPartnerData& partner = store(msg.partnerdata());
  if (!msg.commonsoullist().empty()) setCommonSouls(msg.commonsoullist());
  if (old) uipartnerstarsuccess::Instance().show(partner, *old);
  onRosterChange();
}

void ZQPartnerManager::reqPartnerAdvanced(int partnerID) {
  PartnerAdvancedReqC2G req;
  req.set_partnerid(partnerID);
  send(req);
}

void ZQPartnerManager::onPartnerAdvancedAckG2C(const PartnerAdvancedAckG2C& msg) {
  if (msg.result() != EPartnerAdvancedResult::ePartnerAdvanced_Success)
    return notifyMember(EPartnerAdvancedResult::members(), msg.result());
  if (!msg.has_partnerdata()) return;
  // Same order as for a star: copy, store, show, then refresh.
  const auto old = copyOf(getPartner(msg.partnerdata().partnerid()));
  const ZQPartnerData& partner = store(msg.partnerdata());
  if (old) uipartneradvancesuccess::Instance().show(partner, *old);
  onRosterChange();
}

void ZQPartnerManager::reqPartnerAddExp(int partnerID, const std::vector<ItemData>& items) {
  PartnerAddExpReqC2G req;
  req.set_partnerid(partnerID);
  for (const ItemData& item : items) req.add_itemlist(item);
  // Each touch feeds another piece, but none to a partner who is being filled up.
  ZQDrovNetwork::Instance().sendAfter(req, [partnerID](const PartnerAddExpReqC2G& other) {
    // True for a larger meal of the same partner. With {A x1} as the other request it is false,
    // with {A x5} true, and a request for another partner never counts.
    return other.partnerid() == partnerID && !isPiece(other);
  });
}

// Changes the stored record in place, without store, since the message brings one value and no
// whole record. Unknown partners are ignored.
void ZQPartnerManager::onPartnerAddExpNtfG2C(const PartnerAddExpNtfG2C& msg) {
  const ZQPartnerData* partner = getPartner(msg.partnerid());
  if (!partner) return;
  partner->getClientPartnerData().set_exp(msg.curexp());
  uipartnerlevelup::Instance().refreshPartner(msg.partnerid());
  refreshRedTip();
}

void ZQPartnerManager::onPartnerLevelUpNtfG2C(const PartnerLevelUpNtfG2C& msg) {
  const ZQPartnerData* partner = getPartner(msg.partnerid());
  if (!partner) return;
  // Both values are set before the screen refreshes, so that it can't show the new level with the
  // old experience.
  partner->getClientPartnerData().set_level(msg.level());
  partner->getClientPartnerData().set_exp(msg.curexp());
  uipartnerlevelup::Instance().refreshPartner(msg.partnerid());
  refreshRedTip();
}

void ZQPartnerManager::reqPartnerActive(int partnerID) {
  PartnerActiveReqC2G req;
  req.set_partnerid(partnerID);
  send(req);
}

// Any other result ends here without a message. The success message appears even while the lottery
// is open; only the presentation of the partner is held back.
void ZQPartnerManager::onPartnerActiveAckG2C(const PartnerActiveAckG2C& msg) {
  if (msg.result() != EPartnerActiveResult::ePartnerActiveResult_Success || !msg.has_partnerdata()) return;
  notify("ePartnerActiveResult_Success");
  const int id = store(msg.partnerdata()).getPartnerID();
  if (!uipartnerlottery::Instance().IsShow()) uipartnershow::Instance().show(id);
  onRosterChange();
}

// The message carries totals, so the gain is the difference from the stored count: 30 before and
// 50 now is a gain of 20. A partner not yet in the roster is entered as unowned first.
void ZQPartnerManager::onPartnerAddSoulNtfG2C(const PartnerAddSoulNtfG2C& msg) {
  for (const PartnerSoulData& souls : msg.partnersoullist()) {
    const ZQPartnerData* known = getPartner(souls.partnerid());
    const ZQPartnerData& partner = known ? *known : storeUnowned(souls.partnerid());
    // Must be read before set_soulnum, which writes to the very record that partner refers to.
    const std::int64_t before = partner.getSoulNum(), now = souls.soulnum();
    partner.getClientPartnerData().set_soulnum(souls.soulnum());
    const ZQCsvPartner* row = partner.getCsv();
    // The new total is already stored here, so this skips the announcement alone: for a partner
    // without a table row, for a total that hasn't grown, or when the lottery does the presenting.
    if (!row || now <= before || !isAnnounced(msg.reason())) continue;
    if (msg.reason() == EItemChange::EItemChange_PartnerItem_Split) {
      uipartnershow::Instance().show(row->iPartnerID);
      notify("PartnerAddSoulSplit_Success", row->strPartnerName, now - before);
    } else {
      noteGain(row->iSoulStone, before, now);
    }
  }
  // Once after the loop, not for each partner in the message.
  uiitemfly::Instance().show();
  if (!msg.partnersoullist().empty()) onRosterChange();
}

void ZQPartnerManager::onPartnerAddCommonSoulNtfG2C(const PartnerAddCommonSoulNtfG2C& msg) {
  // The gains are noted before setCommonSouls, while getCommonSoul still gives the old counts. The
  // other way round, old and new would be equal. A grade without a stone in the table is stored
  // but not noted.
  if (isAnnounced(msg.reason())) {
    for (const PartnerSoulData& souls : msg.commonsoullist())
      if (const auto* stone = ZQCsvItemsoulstoneManager::Instance().getDataByStoneLevel(souls.partnerid()))
        noteGain(stone->iID, getCommonSoul(souls.partnerid()), souls.soulnum());
    uiitemfly::Instance().show();
  }
  setCommonSouls(msg.commonsoullist());
  uipartnerstar::Instance().refresh();
  uipartnercompose::Instance().refreshPrice();
}

void ZQPartnerManager::reqPartnerStoneComose(int formulaid, int num) {
  PartnerStoneComoseReqC2G req;
  req.set_formulaid(formulaid);
  req.set_num(num);
  send(req);
}

// Only the result is read here. The handler stores no soul counts, and a refusal leaves the screen
// as it was.
void ZQPartnerManager::onPartnerStoneComoseAckG2C(const PartnerStoneComoseAckG2C& msg) {
  if (refused(msg.result())) return;
  notify("uipartnercompose_success");
  uipartnercompose::Instance().refresh();
}

}  // namespace zq
