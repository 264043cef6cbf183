// The three lotteries' free draws, and what the last draw gave. The server decides every draw.
#pragma once

#include <vector>

#include "common/Singleton.h"
#include "protocol/partner_protocol_fwd.h"

namespace zq {

class ZQPartnerLottery final : public Singleton<ZQPartnerLottery> {
 public:
  struct Gain {
    int id, num;
  };
  struct Result {
    std::vector<int> partners;  // one won twice stands twice
    std::vector<Gain> items;
    std::vector<Gain> commonSouls;  // by grade
  };

  void reset();
  // Once for each role.
  void initReq();
  void reqPartnerLotteryInfo();
  void reqPartnerLottery(int type, int time);
  // A draw has been asked for, and what is left of the free ones isn't known yet.
  bool isUnanswered() const { return _bUnanswered; }

  int getFreeTimes(int lotteryid) const;
  // Seconds; it goes on below 0.
  double getFreeLeftTime(int lotteryid) const;
  bool isShowRedTip() const;
  const Result& getResult() const { return _msgResult; }
  void endShowLottery();

  void onPartnerLotteryInfoNtfG2C(const PartnerLotteryInfoNtfG2C& msg);
  void onParterLotteryResultNtfG2C(const ParterLotteryResultNtfG2C& msg);

 private:
  struct Info {
    int lotteryid, freetimes, freelefttime;
  };
  const Info* find(int lotteryid) const;
  double timeLeft(const Info& info) const;

  std::vector<Info> _msgInfo;
  double _fMsgTime = 0;
  Result _msgResult;
  bool _bInitReq = false, _bUnanswered = false;
};

}  // namespace zq
