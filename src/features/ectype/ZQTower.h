// The climb of the tower: its floors are dungeons of the server, and the partners keep their wounds from one
// to the next.
#pragma once

#include <utility>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/tower_protocol_fwd.h"

namespace zq {

class ZQTower final : public Singleton<ZQTower> {
 public:
  void reset();
  void onMapChangeStart();

  // Those on offer, and the chosen one: 0 for none.
  const std::vector<int>& getTowerBuffList() const { return _listBuff; }
  int getTowerBuffID() const { return _nSelBuff; }
  // True once after the day's first word of the tower.
  bool checkResetNoti() { return std::exchange(_bIsTodayfirst, false); }

  void reqChallengeNextFloor();
  // Since the last floor's end, and without a refusal.
  bool hasAskedForNextFloor() const { return _hasAskedForNextFloor; }
  void reqTowerBuff();
  void reqTowerBuffSelect(int buff);
  void reqTowerOpenUI();
  void reqSweepTower();

  void onSendTowerInfoNtfG2C(const SendTowerInfoNtfG2C& msg);
  void onChallengeNextFloorAckG2C(const ChallengeNextFloorAckG2C& msg);
  void onSendChallengeResultAckG2C(const SendChallengeResultAckG2C& msg);
  void onTowerBuffAckG2C(const TowerBuffAckG2C& msg);
  void onTowerBuffSelectAckG2C(const TowerBuffSelectAckG2C& msg);
  void onSweepTowerAckG2C(const SweepTowerAckG2C& msg);

  // The last one passed in this climb, and in any.
  int nCurFloor = 0, nHighestFloor = 0;

 private:
  void setFloors(int current, int highest);
  template <class Answer>
  void setBuffs(const Answer& msg);
  static void addResultMessage(int code);
  static void delayShowFailure();

  bool _bIsTodayfirst = false, _hasAskedForNextFloor = false;
  std::vector<int> _listBuff;
  int _nSelBuff = 0;
  Timer _failureDelay;
};

}  // namespace zq
