#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

class PrayTaskEntry;

class ZQPrayTask final : public Singleton<ZQPrayTask> {
 public:
  void reqPrayTaskList(std::int64_t player);
  void reset();
  // Without a player, the player's own.
  void openUI(std::optional<std::int64_t> player, std::optional<int> prayTask);

  void onPrayTaskAckG2C(const PrayTaskAckG2C& msg);
  void onPrayTaskSubmitAckG2C(const PrayTaskSubmitAckG2C& msg);
  void onPunlishPrayTaskNtfG2C(const PunlishPrayTaskNtfG2C& msg);
  bool getMyPrayTaskInProgress();
  std::vector<PrayTaskEntry> getMyPrayTaskList();
};
