#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPresent final : public Singleton<ZQPresent> {
 public:
  void onShowEffectNtfG2C(const ShowEffectNtfG2C& msg);
  void onGiftAckG2C(const GiftAckG2C& msg);
  void onPopularityNtfG2C(const PopularityNtfG2C& msg);
  void onFriendlinessNtfG2C(const FriendlinessNtfG2C& msg);
  void onGiftAckM2C(const GiftAckM2C& msg);
  void onGenerousNtfG2C(const GenerousNtfG2C& msg);
  struct FriendlinessLevel {
    std::optional<int> level;
    std::string text;
  };
  static FriendlinessLevel getLvByFriendliness(std::optional<int> friendliness);
  static bool isPresentItem(int item);
  int iCurChoseItemId = 0;
};
