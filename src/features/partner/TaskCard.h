// What the expedition dialogs show of a task or a library alike.
#pragma once

#include <string>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

class uibase;
struct ZQCsvPartnerTask;

// A list's item, or a whole dialog with controls of the same names.
class TaskCard {
 public:
  static constexpr int kPlaces = 3, kRewards = 2;

  explicit TaskCard(const UIObject& item) : _item(item) {}
  explicit TaskCard(uibase& dialog) : _dialog(&dialog) {}

  UIObject child(const std::string& name) const;
  // Both count from 1.
  UIObject place(int place) const;
  void showReward(int reward, int itemID, const std::string& count) const;

  void showTitle(const std::string& name, int rare) const;
  // Its title and rewards.
  void showTask(const ZQCsvPartnerTask& task) const;
  void showTime(double seconds) const;
  void showRate(double rate) const;
  // In its list of them; those among `lacking` are grey.
  void showSpecialities(const std::vector<int>& specs, const std::vector<int>& lacking = {}) const;

 private:
  UIObject _item;
  uibase* _dialog = nullptr;
};

}  // namespace zq
