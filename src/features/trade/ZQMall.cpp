/*
 * Holds the goods of the mall in one map by mall id, which list answers fill one main type at a
 * time and which the pages read through filtered, sorted lists. A purchase spans two messages: the
 * request leaves a note of the item and the count, and the answer takes it to tell the player what
 * was bought. A notice of change empties the map. Goods with the same purchase id share a limit,
 * so lowerLimit() changes them together.
 */
#include "trade/ZQMall.h"

#include <limits>

#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/mall_protocol.h"
#include "trade/uimallmain.h"
#include "trade/uimallshop.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Missing fields get a meaning here: no upper level means that no level is too high, and no rebate
// means the full price. A negative remaining number becomes 0.
MallGoods goodsOf(const MallItem& item) {
  return {.mallid = item.mallid(),
          .maintype = item.maintype(),
          .subtype = item.subtype(),
          .serverlevel = item.serverlevel(),
          .minlevelrange = item.minlevelrange(),
          .maxlevelrange = item.has_maxlevelrange() ? item.maxlevelrange() : std::numeric_limits<int>::max(),
          .superscript = item.superscript(),
          .itemid = item.itemid(),
          .price = item.price(),
          .oldprice = item.oldprice(),
          .rebate = item.has_rebate() ? item.rebate() : MallGoods::kFullPrice,
          .currencytype = item.currencytype(),
          .purchaseid = item.purchaseid(),
          .validnum = std::max(item.validnum(), 0),
          .fashionid = item.fashionid(),
          .description = item.description()};
}

// Lets the window tell a value that wasn't sent from one that was sent as 0.
std::optional<int> ifSent(bool sent, int value) { return sent ? std::optional(value) : std::nullopt; }

}  // namespace

const MallGoods* ZQMall::getItem(int mallId) const {
  const auto found = dicItems.find(mallId);
  return found == dicItems.end() ? nullptr : &found->second;
}

bool ZQMall::sortMallList(const MallGoods* a, const MallGoods* b) {
  // The mall id breaks ties, since this sort doesn't keep equal elements in order. Goods with
  // superscripts 5, 5 and 3 and ids 12, 9 and 1 come out as 9, 12, 1.
  return a->superscript != b->superscript ? a->superscript > b->superscript : a->mallid < b->mallid;
}

std::vector<const MallGoods*> ZQMall::getItemListByType(int mainType, int subType) const {
  const int serverLevel = ZQGameClient::Instance().getServerLevel(),
            level = ZQActorMain::Instance().getLevel();
  std::vector<const MallGoods*> listed;
  for (const auto& [id, goods] : dicItems) {
    if (goods.maintype != mainType || goods.subtype != subType || serverLevel < goods.serverlevel) continue;
    // The lower level is included and the upper is not: a range of 10 to 20 shows the goods to
    // levels 10 through 19.
    if (level >= goods.minlevelrange && level < goods.maxlevelrange) listed.push_back(&goods);
  }
  std::ranges::sort(listed, sortMallList);
  return listed;
}

// Pays no heed to levels, unlike getItemListByType(), so it can be true for a type whose list is
// empty for this player.
bool ZQMall::isShowType(int mainType, int subType) const {
  return std::ranges::any_of(dicItems, [&](const auto& held) {
    return held.second.maintype == mainType && held.second.subtype == subType;
  });
}

// Judges by the goods that are held, so a main type for which the server sent none still counts as
// not asked for.
bool ZQMall::isNeedReq(int mainType) const {
  return std::ranges::none_of(dicItems, [&](const auto& held) { return held.second.maintype == mainType; });
}

void ZQMall::lowerLimit(int purchaseId, int count, std::optional<int> boughtMallId) {
  std::optional<int> left;
  // Copied before the loop, which lowers the bought goods too and would otherwise pass a lowered
  // number on to those after them. If they had 5 left and 2 were bought, all that share the limit
  // end at 3, even one that still showed 7. Without them, each is lowered from its own number.
  if (const MallGoods* bought = boughtMallId ? getItem(*boughtMallId) : nullptr) left = bought->validnum;
  for (auto& [id, goods] : dicItems)
    if (goods.purchaseid == purchaseId) goods.validnum = std::max(left.value_or(goods.validnum) - count, 0);
}

void ZQMall::reqMallGetList(int mainType) {
  MallGetListReqC2G req;
  req.set_maintype(mainType);
  send(req);
}

void ZQMall::reqMallBuy(int mallId, int count) {
  MallBuyReqC2G req;
  req.set_mallid(mallId);
  req.set_count(count);
  const MallGoods* goods = getItem(mallId);
  // The item is noted now because the goods may have left the map by the time the answer comes.
  // Goods that aren't held are noted as item 0.
  _purchases.add(send(req), {goods ? goods->itemid : 0, count});
}

void ZQMall::onMallGetListAckG2C(const MallGetListAckG2C& msg) {
  // Goods in the answer replace those with the same mall id; the others stay, so that main types
  // already fetched are kept.
  for (const MallItem& item : msg.mallitemlist()) dicItems.insert_or_assign(item.mallid(), goodsOf(item));
  uimallshop::Instance().refresh();
}

// A request to buy names no price, so the old ones must leave the screen at once.
void ZQMall::onMallRefreshItemListNtfG2C(const MallRefreshItemListNtfG2C&) {
  dicItems.clear();
  uimallshop& page = uimallshop::Instance();
  // A hidden page asks for nothing. With the map empty, isNeedReq() is true for every main type
  // until a list arrives.
  if (page.IsShow()) reqMallGetList(page.getMainType());
  page.refresh();
}

void ZQMall::onMallBuyAckG2C(const MallBuyAckG2C& msg) {
  const bool bought = !refused(msg.errorcode());
  // Taken even when the purchase was refused, or its note would be left for the next answer.
  const auto purchase = _purchases.take();
  if (bought && purchase) uimallshop::Instance().showBuySuccess(purchase->itemid, purchase->count);
}

void ZQMall::onOpenMallItemUINtfG2C(const OpenMallItemUINtfG2C& msg) {
  uimallmain::Instance().show(ifSent(msg.has_type(), msg.type()), ifSent(msg.has_subtype(), msg.subtype()),
                              ifSent(msg.has_mallid(), msg.mallid()));
}

}  // namespace zq
