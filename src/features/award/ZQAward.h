// The awards that cost nothing: for signing in, for the first seven days, for time online and for levels. The
// server grants them; this asks, and tells what can be taken. Kinds are of ZQAwardConstants.
#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "award/ZQAwardData.h"
#include "common/Singleton.h"
#include "core/ZQEventManager.h"
#include "protocol/award_protocol_fwd.h"

namespace zq {

// As the servers tell it to whoever enters the world.
struct ToldAwards {
  // The award center's level page is to centre its list at its next drawing.
  bool bInitLvUI = false;

 protected:
  struct Days {
    int logindays = 0, awarddays = 0;
  };
  struct OnlineInfo {
    int index, onlinetime;
  };
  std::unordered_map<int, Days> _msgLoginAwardInfoDic;
  std::optional<OnlineInfo> _msgOnlineAwardInfo;
  double _fTimeMsgOnlineAwardInfo = 0;
  std::vector<int> _listLevelAwardFetched;
  bool _bInitLogin = false;
};

class ZQAward final : public Singleton<ZQAward>, public ToldAwards {
 public:
  void reset();
  // Not every entry into the world is a login: a lost connection comes back.
  void initReq(bool login);
  // The notice of tomorrow's award outlives an entry into the world, but not its role.
  void onRoleList() { _msgShowTomorrow = false; }

  // In the order of taking. Null for a kind that has no list.
  const std::vector<ZQAwardData>* getListByAwardType(int kind) const;
  int getLoginLoginDays(int kind) const { return daysOf(kind).logindays; }
  int getLoginAwardDays(int kind) const { return daysOf(kind).awarddays; }
  // The save index of the next online award.
  int getOnlineAwardIndex() const { return _msgOnlineAwardInfo ? _msgOnlineAwardInfo->index : 0; }
  // Seconds online, counted on from the server's last word.
  double getOnlineAwardTimeSpan() const;
  double getTotalOnlineTime() const { return getOnlineAwardTimeSpan(); }
  bool hasAvailableAward(int kind) const;
  bool is7DayShow() const;
  bool getAward7DayRedpoint() const;
  // The position from 1 of the last seven-day award that is taken; 0 for none.
  int getMaxGotReward7Day() const;
  bool getLevelAwardGot(int level) const;
  // Whether the module is open plays no part.
  bool hasLevelAward() const;
  bool hasOfflineExp() const;
  bool getSecondDay() const { return _msgShowTomorrow; }
  bool getAwardRedpoint() const;
  bool isShowRP() const;

  // Opens the sign-in page after the first login of a day, as soon as the main screen shows.
  void checkLoginAward();
  void checkRedpoint();
  // The screen that a row of the recharge table names.
  void openUI(int rechargeId);

  void reqLoginAwardInfo(int kind);
  // The server hands out the next of the kind.
  void reqLoginAward(int kind);
  void reqOnlineAwardInfo();
  void reqOnlineAward();
  void reqFetchLevelAward(int level);
  void reqFetchTomorrowAward();

  void onLoginAwardInfoAckG2C(const LoginAwardInfoAckG2C& msg);
  void onLoginAwardAckG2C(const LoginAwardAckG2C& msg);
  void onOnLineAwardInfoAckG2C(const OnLineAwardInfoAckG2C& msg);
  void onOnLineAwardAckG2C(const OnLineAwardAckG2C& msg);
  void onFetchLevelAwardAckG2C(const FetchLevelAwardAckG2C& msg);
  void onLevelAwardListAckG2C(const LevelAwardListAckG2C& msg);
  void onShowTomorrowLoginAwardNtfG2C(const ShowTomorrowLoginAwardNtfG2C& msg);
  void onHideTomorrowLoginAwardNtfG2C(const HideTomorrowLoginAwardNtfG2C& msg);

 private:
  void init();
  Days daysOf(int kind) const;
  void setOnlineInfo(OnlineInfo info);
  void onAwardsChanged();

  std::vector<ZQAwardData> _listLoginAward, _listOnlineAward, _list7DayAward;
  bool _msgShowTomorrow = false;
  EventListener _onMapChangeFinish{[this](const ZQEvent&) { checkLoginAward(); }};
};
extern template class Singleton<ZQAward>;

}  // namespace zq
