// The activities of the day, those with time slots in a list of their own, and the chests of the day's score.
#pragma once

#include <optional>
#include <vector>

#include "activity/uiactivitylistauto.h"

namespace zq {

struct ZQCsvDayactivity;

class uiactivitylist final : public uiactivitylistauto<uiactivitylist> {
 public:
  enum UIType { All = 1, Exp, Money, Item, TimeLimit, Festival, Max = Festival };

  // The activity's row is brought into the middle of its list.
  void show(std::optional<int> category = std::nullopt, std::optional<int> activity = std::nullopt);
  void refresh();
  void refreshCategoryList();
  void refreshActivityList();
  void refreshTimelimitList();
  void refreshScoreReward();
  void refreshActivityEnergy();
  void refreshFindBackRP();
  // The position of its row in the list, from 1.
  std::optional<int> findListLoopIndexByID(const UIObject& list, int activity);

  void onShow() override;
  void onHide() override;

 private:
  using Row = ZQCsvDayactivity;
  using Rows = std::vector<const Row*>;

  void onInit() override;
  void onbutton_reminder(const UIObject&) override {}
  void onbutton_rewardgetback(const UIObject&) override;
  void onbutton_chest1(const UIObject& chest) override { onChest(chest); }
  void onbutton_chest2(const UIObject& chest) override { onChest(chest); }
  void onbutton_chest3(const UIObject& chest) override { onChest(chest); }
  void onbutton_chest4(const UIObject& chest) override { onChest(chest); }
  void onbutton_chest5(const UIObject& chest) override { onChest(chest); }
  void ontoggle_all(const UIObject& toggle) override { onCategory(toggle, All); }
  void ontoggle_category_exp(const UIObject& toggle) override { onCategory(toggle, Exp); }
  void ontoggle_category_money(const UIObject& toggle) override { onCategory(toggle, Money); }
  void ontoggle_category_item(const UIObject& toggle) override { onCategory(toggle, Item); }
  void onbutton_join(int activity);
  void onbutton_showdetail(int activity);
  void onbutton_new(int activity, const UIObject& mark);
  void onChest(const UIObject& chest);
  void onCategory(const UIObject& toggle, int category);
  void onLoopSetDataActivity(const UIEvent& event);
  void onLoopSetDataTime(const UIEvent& event);

  void showCategory();
  void showRows(const UIObject& list, const Rows& rows);
  void _setActivityListItem(const UIObject& item, const Row& row);
  void synchroniseFrames();
  void select(int activity);
  void _refreshNewState();

  int _nSelectCategory = All;
  std::optional<int> _nAutoSelectActivity;
  int _selectActivityID = 0;
  Rows _listActivity, _listActivityTime;
  const Row* _openSoon = nullptr;
  // Which lists have all their items, until their frames have been made to pulse in step.
  struct Filled {
    bool activity = false, time = false;
  };
  std::optional<Filled> _bNeedAdjust;
};

}  // namespace zq
