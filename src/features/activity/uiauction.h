// The auction of the bosses' loot: a tree of pools and activities, and the items of the one chosen.
#pragma once

#include <map>
#include <vector>

#include "activity/ZQActivityBoss.h"
#include "activity/uiauctionauto.h"
#include "common/Timer.h"
#include "ui/Pager.h"

namespace zq {

class uiauction final : public uiauctionauto<uiauction> {
 public:
  void refreshAuctionItems();
  void refreshBonus();
  void refreshListItemByItemID(int id);
  void refreshNoItemTip();
  bool isOnRecordTab();
  // Minutes and seconds.
  static std::string getTimeMiniStr(double seconds);

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onPurse.remove(); }

 private:
  // A pool's row of the tree has no activity.
  struct Branch {
    UIObject row;
    int pool;
    std::optional<int> activity;
  };

  void onInit() override;
  void onbutton_refresh(const UIObject&) override { fetchItems(); }
  void onbutton_pagedown(const UIObject&) override { turn(1); }
  void onbutton_pageup(const UIObject&) override { turn(-1); }
  void ontoggle_auction(const UIObject& toggle) override;
  void ontoggle_auctionrecord(const UIObject& toggle) override;
  void onbutton_auctiontype(int pool) { select({pool, _selected.activity}); }
  void onbutton_activity(int activity) { select({_selected.pool, activity}); }
  void onbutton_bid(int id) { offer(id, false); }
  void onbutton_fixedbid(int id) { offer(id, true); }

  void showPurse();
  void buildTree();
  void refreshTree();
  void select(BossAuction auction);
  void turn(int pages);
  void fetchItems();
  void addItem(const BossAuctionItem& item);
  // Draws something on each row whose item is still on sale.
  template <class Draw>
  void eachItem(Draw draw);
  void offer(int id, bool fixed);

  BossAuction _selected;
  std::vector<Branch> _tree;
  std::map<BossAuction, Throttle> _dicReqAuctionItemTime;
  Pager _pager{4};
  Timer _updateTimer;
  EventListener _onPurse{[this](const ZQEvent&) { showPurse(); }};
};

}  // namespace zq
