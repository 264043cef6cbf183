#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQAward final : public Singleton<ZQAward> {
 public:
  void reset();
  void initReq();
  bool is7DayShow();
  bool getAward7DayRedpoint();
  bool getSecondDay();
  void reqFetchTomorrowAward();

  void onLoginAwardInfoAckG2C(const LoginAwardInfoAckG2C& msg);
  void onLoginAwardAckG2C(const LoginAwardAckG2C& msg);
  void onOnLineAwardInfoAckG2C(const OnLineAwardInfoAckG2C& msg);
  void onOnLineAwardAckG2C(const OnLineAwardAckG2C& msg);
  void onFetchLevelAwardAckG2C(const FetchLevelAwardAckG2C& msg);
  void onLevelAwardListAckG2C(const LevelAwardListAckG2C& msg);
  void onShowTomorrowLoginAwardNtfG2C(const ShowTomorrowLoginAwardNtfG2C& msg);
  void onHideTomorrowLoginAwardNtfG2C(const HideTomorrowLoginAwardNtfG2C& msg);
  void checkRedpoint();
};
