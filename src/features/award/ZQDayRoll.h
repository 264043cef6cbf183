// The wheel of ten slots, which is turned for stars. The server picks the slot and counts the stars; each of
// its notices is the whole record.
#pragma once

#include <cstdint>
#include <optional>

#include "common/Singleton.h"
#include "protocol/award_protocol_fwd.h"

namespace zq {

class ZQDayRoll final : public Singleton<ZQDayRoll> {
 public:
  static constexpr int kSlots = 10;

  void reset() { msgDayRollInfo.reset(); }
  void reqDayRoll();
  void reqDayRollReset();
  // Slots count from 1.
  bool isGotAward(int slot) const;
  int getWonCount() const;
  std::int64_t getStarNum() const;
  bool getRedpoint() const;
  void checkRedpoint();

  void onDayRollInfoNtfG2C(const DayRollInfoNtfG2C& msg);
  void onDayRollAckG2C(const DayRollAckG2C& msg);

 private:
  struct Info {
    std::uint32_t mask;
    std::int64_t starnum, chargestarnum;
  };
  std::optional<Info> msgDayRollInfo;
};

}  // namespace zq
