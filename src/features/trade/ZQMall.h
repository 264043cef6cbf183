// The goods that the server offers in the mall. They are asked for by main tab, and kept until the server
// says that they have changed.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "network/RequestNotes.h"
#include "protocol/mall_protocol_fwd.h"

namespace zq {

struct MallGoods {
  static constexpr int kFullPrice = 100;
  bool isLimited() const { return purchaseid != 0; }
  bool isFashion() const { return !fashionid.empty(); }
  bool hasRebate() const { return rebate != kFullPrice; }

  int mallid, maintype, subtype;
  int serverlevel, minlevelrange;
  int maxlevelrange;  // the first level that no longer sees it
  int superscript;    // the higher, the earlier in the list
  int itemid, price, oldprice;
  int rebate;        // percent of the old price
  int currencytype;  // MallItemCurrencyType
  int purchaseid, validnum;
  std::string fashionid, description;
};

// Pointers to goods last until the next message: keep the mall id.
class ZQMall final : public Singleton<ZQMall> {
 public:
  void reset() { dicItems.clear(); }

  const MallGoods* getItem(int mallId) const;
  static bool sortMallList(const MallGoods* a, const MallGoods* b);
  // What the levels of the server and the player allow.
  std::vector<const MallGoods*> getItemListByType(int mainType, int subType) const;
  bool isShowType(int mainType, int subType) const;
  bool isNeedReq(int mainType) const;
  // Of all goods that share the limit. What the bought ones had left is the latest that is known of it.
  void lowerLimit(int purchaseId, int count, std::optional<int> boughtMallId);

  void reqMallGetList(int mainType);
  void reqMallBuy(int mallId, int count);

  void onMallGetListAckG2C(const MallGetListAckG2C& msg);
  void onMallRefreshItemListNtfG2C(const MallRefreshItemListNtfG2C& msg);
  void onMallBuyAckG2C(const MallBuyAckG2C& msg);
  void onOpenMallItemUINtfG2C(const OpenMallItemUINtfG2C& msg);

 private:
  struct Purchase {
    int itemid, count;
  };
  std::map<int, MallGoods> dicItems;
  RequestNotes<Purchase> _purchases;
};

}  // namespace zq
