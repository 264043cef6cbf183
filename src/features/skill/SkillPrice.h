// The price of a skill's growth: money, skill experience and an item. A player who has reached the server
// level may make up for skill experience with their own.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "common/ZQInt64.h"
#include "host/Dialogs.h"

namespace zq {
namespace SkillPrice {

// The price beside what the player has.
struct Panel {
  UIObject costMoney, costExp, ownMoney, ownExp, skillExpIcon, playerExpIcon;

  // `neededExp` is what will be taken, which may be more than the price says.
  void show(const UInt64& money, const UInt64& exp, const UInt64& neededExp) const;
  // At the highest level.
  void showNone(std::string_view color = {}) const;
};

// A row asks for an item with exactly two entries, its id and count.
bool lacksItem(const std::vector<int>& need);
// The next level's item; without a next level, the one that the last took.
void showItem(const UIObject& cell, const std::vector<int>& last, const std::vector<int>* next);

bool mayUsePlayerExp();
// Asks whether the player's own experience shall cover what the skill experience leaves of `needed`.
void askForPlayerExp(const UInt64& needed, const std::string& notice, std::function<void()> buy);

}  // namespace SkillPrice
}  // namespace zq
