/*
 * One shared object that takes the faction messages by const reference and offers a friend test on
 * plain numbers, with no actor object needed.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQFaction final : public Singleton<ZQFaction> {
 public:
  void load();

  void onChangeFactionAckG2C(const ChangeFactionAckG2C& msg);
  void onChangeFactionNtfG2C(const ChangeFactionNtfG2C& msg);
  void onJoinFactionAckG2C(const JoinFactionAckG2C& msg);
  void onFactionChangeAckG2C(const FactionChangeAckG2C& msg);
  void onFactionChangeCoinNtfG2C(const FactionChangeCoinNtfG2C& msg);
  bool isFriend(int campType, int faction, int otherFaction);
};
