// The five star balls, each of which raises two parts, and the star master that they wait for every ten
// levels. The levels and the star points themselves are ZQEquipMain's.
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "protocol/common_protocol_fwd.h"
#include "protocol/item_protocol_fwd.h"

namespace zq {

struct ZQCsvStarballtopart;

class ZQEquipStarNew final : public Singleton<ZQEquipStarNew> {
 public:
  static constexpr int BallCount = 5;
  static constexpr int Cycle = 10;
  // Stands for the star points in item cells.
  static constexpr int StarPointItem = 2005;

  static constexpr bool isBall(int ball) { return ball >= 1 && ball <= BallCount; }
  // Null unless it names its two parts.
  static const ZQCsvStarballtopart* getBallRow(int ball);

  void reset() {}

  struct BallValue {
    double fill;
    std::string text;
  };
  BallValue getValueByStarLv(int level) const;
  // A ball of this level has ended its cycle, and the star master hasn't followed yet.
  static bool isWaiting(int level);
  bool isCanBreakMaster() const;
  // The level that a break-through would bring.
  static int getNextMaster();
  // The first ball that can be raised, else the first.
  int getSelectIndex() const;

  bool isShowQiFuRedPointByLv(int level) const;
  bool isShowStarBreakRedPointByLv(int master) const;
  bool isShowRedPoint() const;

  void reqStartStarMaster();
  // The server time at which the role's own effect began, for others to play it in step.
  void reqSyncClientEffectTime(double timestamp);
  void onStartStarMasterAckG2C(const StartStarMasterAckG2C& msg);
  void onSyncClientEffectTimeAckG2C(const SyncClientEffectTimeAckG2C& msg);

 private:
  std::optional<int> _findRaisableBall() const;
};

}  // namespace zq
