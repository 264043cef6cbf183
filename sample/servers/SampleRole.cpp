/*
 * Does the bookkeeping for the shared role: level, power, purse, bag and experience. Each change
 * is made in the fields first and then told, by a message to the client or through the hooks of
 * the features, so that listeners read the new state. Item ids that purse knows lead to a currency
 * field, and all others to stacks in the bag. Bag changes end in report, apart from put and lift,
 * which stay silent.
 */
#include "sample/servers/SampleRole.h"

#include "core/ZQConstants.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/vip_protocol.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SampleGame.h"

namespace zq {

// The header declares this instantiation extern, so exactly one source file has to provide it or
// linking fails.
template class Singleton<SampleRole>;

namespace {

constexpr int kPowerPerLevel = 40;

void send(const Record& message) { HeadlessServer::Instance().send(message); }
const std::vector<SampleFeature*>& features() { return SampleGame::Instance().features(); }

// A pointer to the member, so that callers can both read and change the field. Null marks an item
// that belongs in the bag.
std::int64_t SampleRole::*purse(int item) {
  switch (item) {
    case ZQConstants::MoneyItemID:
      return &SampleRole::money;
    case ZQConstants::GoldItemID:
      return &SampleRole::gold;
    case ZQConstants::LockGoldItemID:
      return &SampleRole::lockGold;
    case ZQConstants::ExpItemID:
      return &SampleRole::exp;
  }
  return nullptr;
}

// Adds up costs that name the same item. Two entries of 3 become 6, so a bag of 4 can't pass by
// covering each entry alone. Counts of 0 or less are dropped.
std::map<int, std::int64_t> sums(const std::vector<SampleCost>& costs) {
  std::map<int, std::int64_t> sum;
  for (const SampleCost& cost : costs)
    if (cost.count > 0) sum[cost.item] += cost.count;
  return sum;
}

}  // namespace

bool SampleRole::isCurrency(int item) { return purse(item) != nullptr; }

void SampleRole::setLevel(int value) {
  // exchange stores the new level and returns the old one. From 10 to 12 the gain is 2, worth 80
  // power; a lower level takes power away, down to 0 at the least.
  const int gained = value - std::exchange(level, value);
  LevelUpNtfG2C ntf;
  ntf.set_level(level);
  ntf.set_exp(Int64(exp));
  send(ntf);
  setFightPower(std::max(0, fightPower + gained * kPowerPerLevel));
  for (SampleFeature* feature : features()) feature->onLevelChange();
}

void SampleRole::setFightPower(int value) {
  FightPowerNtfG2C ntf;
  ntf.set_fightpower(fightPower = value);
  send(ntf);
}

void SampleRole::setVip(int value) {
  ChangeVIPLevelNtfG2C ntf;
  ntf.set_charid(Int64(id));
  ntf.set_viplevel(vip = value);
  send(ntf);
}

std::int64_t SampleRole::count(int item) const {
  if (isCurrency(item)) return this->*purse(item);
  std::int64_t sum = 0;
  for (const ItemData& stack : bag)
    if (stack.itemid() == item) sum += stack.itemnum();
  return sum;
}

void SampleRole::give(int item, std::int64_t count, int reason) {
  if (count <= 0) return;
  // The first feature to return true has taken the gift over, and neither purse nor bag sees it.
  for (SampleFeature* feature : features())
    if (feature->onGive(item, count, reason)) return;
  if (isCurrency(item)) return changePurse(item, count, reason);
  // A stack counts in int while gifts come in 64 bits, so the sum is capped instead of wrapping
  // round.
  const auto fitting = [](std::int64_t number) {
    return static_cast<int>(std::min<std::int64_t>(number, std::numeric_limits<int>::max()));
  };
  const auto stack = std::ranges::find(bag, item, &ItemData::itemid);
  if (stack == bag.end()) return addStack(newStack(item, fitting(count)), reason);
  stack->set_itemnum(fitting(stack->itemnum() + count));
  report({*stack}, reason);
}

bool SampleRole::has(const std::vector<SampleCost>& costs) const {
  return std::ranges::all_of(sums(costs),
                             [this](const auto& cost) { return count(cost.first) >= cost.second; });
}

bool SampleRole::pay(const std::vector<SampleCost>& costs, int reason) {
  if (!has(costs)) return false;
  std::vector<ItemData> changed;
  for (auto [item, left] : sums(costs)) {
    if (isCurrency(item)) {
      changePurse(item, -left, reason);
      continue;
    }
    // An item may lie in several stacks, which are used up in bag order. To pay 7 from stacks of 5
    // and 4, the first is emptied and the second keeps 2.
    for (ItemData& stack : bag) {
      if (stack.itemid() != item || left == 0) continue;
      const int taken = static_cast<int>(std::min<std::int64_t>(left, stack.itemnum()));
      stack.set_itemnum(stack.itemnum() - taken);
      left -= taken;
      changed.push_back(stack);
    }
  }
  // Must wait until the loop is over, as report erases empty stacks from the bag being walked.
  if (!changed.empty()) report(changed, reason);
  return true;
}

ItemData SampleRole::find(const UInt64& guid) const {
  const auto stack = std::ranges::find_if(bag, [&](const ItemData& one) { return one.guid() == guid; });
  return stack == bag.end() ? ItemData(noRecord) : *stack;
}

ItemData SampleRole::newStack(int item, int count) {
  ItemData stack;
  stack.set_guid(UInt64(++_lastGuid));
  stack.set_itemid(item);
  stack.set_itemnum(count);
  return stack;
}

void SampleRole::addStack(const ItemData& stack, int reason) {
  put(stack);
  report({stack}, reason);
}

bool SampleRole::takeFrom(const UInt64& guid, int count, int reason) {
  ItemData stack = find(guid);
  if (count <= 0 || stack.itemnum() < count) return false;
  stack.set_itemnum(stack.itemnum() - count);
  report({stack}, reason);
  return true;
}

ItemData SampleRole::lift(const UInt64& guid) {
  const ItemData stack = find(guid);
  std::erase(bag, stack);
  return stack;
}

// The currency must be one that purse knows, since its result is used unchecked.
void SampleRole::changePurse(int currency, std::int64_t change, int reason) {
  this->*purse(currency) += change;
  if (currency != ZQConstants::ExpItemID) {
    for (SampleFeature* feature : features()) feature->onPurseChange(currency, reason);
    return;
  }
  ExpedNtfG2C ntf;
  ntf.set_exp(Int64(exp));
  ntf.set_expchange(Int64(change));
  ntf.set_reason(reason);
  send(ntf);
}

// Empty stacks go first, so features see the bag as it now is, while the list they are handed
// still names the stacks that ran out.
void SampleRole::report(const std::vector<ItemData>& stacks, int reason) {
  std::erase_if(bag, [](const ItemData& stack) { return stack.itemnum() == 0; });
  for (SampleFeature* feature : features()) feature->onBagChange(stacks, reason);
}

}  // namespace zq
