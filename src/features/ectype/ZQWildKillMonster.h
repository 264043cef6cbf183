// The hunting grounds by level, and the time of multiple experience that the server keeps for them.
#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "common/Singleton.h"
#include "ectype/ectype.enums.h"
#include "network/protocol.enums.h"
#include "protocol/player_protocol_fwd.h"

namespace zq {

struct ZQCsvWildkillmonster;

// As the servers tell it to whoever enters the world.
struct ToldHunt {
  double iLeftOpenTime = 0;  // the frame time at which it ends
  int iNotUsedTime = 0;
  std::int64_t iLeftNotUseExp = 0;
  int eFrozenType = MultipleExpFrozenType::MultipleExp_Use;
  int eFrozenBtnType = FuctionOpenType::EFuction_Open;
  int eActiveType = EZQWildKillMonsterActiveType::GoOn;
  int iCurMiddleIndex = 2;  // of the page of grounds
};

class ZQWildKillMonster final : public Singleton<ZQWildKillMonster>, public ToldHunt {
 public:
  void reset() { static_cast<ToldHunt&>(*this) = {}; }

  // ---- the grounds, up to three on a page
  using Page = std::vector<const ZQCsvWildkillmonster*>;
  Page getCsvListByLv();
  // Around a position of the table, from 1.
  Page getCsvListByIndex(int position);
  Page getCsvListByAdd();
  Page getCsvListByMinus();
  // One for the player's level, where no other player attacks.
  static bool isRecommended(const ZQCsvWildkillmonster& ground);
  // The lowest and highest level of the player's hunting ground; 0 and 0 without one.
  static std::pair<int, int> getTeamLevelRange();

  // ---- multiple experience, in seconds
  double getLeftOpenTime() const;
  bool isShowButton() const;
  void reqMultipleExpInfo();
  void reqAddMultipleExp();
  void reqFrozenMultipleExp();
  void onMultipleExpNtfG2C(const MultipleExpNtfG2C& msg);
  void onAddMultipleExpAckG2C(const AddMultipleExpAckG2C& msg);
  void onFrozenMultipleExpAckG2C(const FrozenMultipleExpAckG2C& msg);

 private:
  void addCurMiddleIndex();
  void minusCurMiddleIndex();
  void setLeft(int seconds);
  static void refreshViews();
};

}  // namespace zq
