// The bag of the partners' own items: experience, equipment and what that is made from.
#pragma once

#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "protocol/item_protocol_fwd.h"
#include "protocol/partner_protocol_fwd.h"

namespace zq {

class ZQPartnerItemManager final : public Singleton<ZQPartnerItemManager> {
 public:
  struct Item {
    int itemid, itemnum;
  };

  void reset();
  // Once for each role.
  void initReq();
  void reqPartnerItemBag();
  void reqComposePartnerItem(int formulaid, int composenum);

  // In the order of arrival; what is used up keeps its place.
  const std::vector<Item>& getItemList() const { return _itemList; }
  int getItemNum(int itemID) const;
  void refreshRedpoint();

  void onComposePartnerItemAckG2C(const ComposePartnerItemAckG2C& msg);
  void onPartnerItemBagAckG2C(const PartnerItemBagAckG2C& msg);
  void onPartnerItemChangeAckG2C(const PartnerItemChangeAckG2C& msg);

 private:
  void clear();

  std::vector<Item> _itemList;
  std::unordered_map<int, std::size_t> _places;  // by item id
  bool _bInitReq = false;
};

}  // namespace zq
