// The badges that tell a player what can be done now. Features register conditions for each badge system;
// cheap tests (items, money, level) come before a feature's own check, and a cycle every few seconds looks
// again only at the systems whose inputs changed.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <unordered_map>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "protocol/common_protocol_fwd.h"
#include "shared/shared.enums.h"

namespace zq {

struct RPCondition;
// `first` is set for the check at registration only.
using RPCheck = std::function<bool(const RPCondition& condition, bool first)>;

// What a condition asks for; what isn't set is not asked for.
struct RPNeeds {
  int level = 0;
  UInt64 money = {};
  std::unordered_map<int, int> items = {};  // by item id
  RPCheck check = nullptr;
};

struct RPCondition {
  std::int64_t id;
  RPNeeds needs;
  bool achieve = false;
  std::unordered_map<int, bool> itemachieves = {};
  bool checkedByUpdate = false;
};

// What follows from all that the servers tell whoever enters the world.
struct ToldBadges {
  using Conditions = std::map<std::int64_t, std::shared_ptr<RPCondition>>;

 protected:
  // What the player had at the last cycle.
  struct Snapshot {
    UInt64 money;
    int level = 0, activityEnergy = 0, fightPower = 0;
  };
  std::unordered_map<int, Conditions> _conditions;
  Snapshot _snapshot;
  unsigned _reasons = 0;   // a bit for each RPReason reported since the last cycle
  std::uint64_t _due = 0;  // a bit for each RPSystem that a change concerns, and that was locked since
  std::unordered_map<int, int> _changedItems;
  bool _inCycle = false;
  double _cycleEnd = 0;
};

class ZQRPManager final : public Singleton<ZQRPManager>, public ToldBadges {
 public:
  // Systems are of RPSystem; a system counts only while its module is open. An id is whatever the feature
  // tells its conditions apart by.
  void updateCondition(int system, std::int64_t id, RPNeeds needs);
  void removeCondition(int system, std::int64_t id);
  void removeConditions(int system);
  std::shared_ptr<RPCondition> getCondition(int system, std::int64_t id) const;

  // With `recheck` conditions are evaluated anew, else their last results count.
  bool checkCondition(int system, std::int64_t id, bool recheck = false);
  // Whether any condition of the system is met, and which.
  bool checkRP(int system, bool recheck = false, Conditions* met = nullptr);
  // Whether a system is met that lights this button of the main screen, of EMainSystemButton.
  bool checkButtonRP(int button, bool recheck = false);
  bool checkEquipRP(bool recheck = false);
  bool checkLeagueRP(bool recheck = false);

  // The bag now holds `count` of the item, all its entries together.
  void onItemChange(int item, int count);
  void onAllBagItem();
  void onPartnerChange() { raise(RPReason::PartnerChange); }
  void onPartnerItem() { raise(RPReason::PartnerItem); }
  void onPartnerStory() { raise(RPReason::PartnerStory); }
  void onFashionChange() { raise(RPReason::FashionChange); }

  // One cycle; unless forced, not before its time.
  void updateRP(bool force = false);
  void init();
  void reset();
  void onSystemStateNtfM2C(const SystemStateNtfM2C& msg);

 private:
  static Snapshot takeSnapshot();
  void raise(int reason) { _reasons |= 1u << reason; }
  bool evaluate(RPCondition& condition, bool recheck, bool first);
  bool isMet(RPCondition& condition, bool first);
  void noteChangedItems(RPCondition& condition) const;

  Timer _timer;
};
extern template class Singleton<ZQRPManager>;

}  // namespace zq
