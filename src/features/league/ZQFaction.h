// The sides that split players and monsters. What they make of each other depends on the camp type of the
// map.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <unordered_set>

#include "common/Singleton.h"
#include "protocol/faction_protocol_fwd.h"
#include "protocol/gameworld_protocol_fwd.h"

namespace zq {

class ZQActor;

class ZQFaction final : public Singleton<ZQFaction> {
 public:
  // After the tables.
  void load();
  // Whether `actor` regards the other as a friend; the other may see it differently.
  bool isFriend(int campType, const ZQActor* actor, const ZQActor* other) const;

  void reqJoinFaction(int faction);
  void reqFactionChange();
  void onChangeFactionAckG2C(const ChangeFactionAckG2C& msg);
  void onChangeFactionNtfG2C(const ChangeFactionNtfG2C& msg);
  void onJoinFactionAckG2C(const JoinFactionAckG2C& msg);
  void onFactionChangeAckG2C(const FactionChangeAckG2C& msg);
  void onFactionChangeCoinNtfG2C(const FactionChangeCoinNtfG2C& msg);

 private:
  struct Rule {
    std::unordered_set<int> friends;
    bool team = false, league = false;  // whether these make friends of any two
  };
  static std::int64_t getFactionKey(int campType, int faction) {
    return std::int64_t{campType} << 32 | static_cast<std::uint32_t>(faction);
  }
  void onChangeCallback(int answer, int price);

  std::unordered_map<std::int64_t, Rule> _rules;
};

}  // namespace zq
