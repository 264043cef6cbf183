// The awards that cost nothing. The role is on its first day and has taken none.
#include <set>

#include "award/OfflineExpView.h"
#include "award/ZQCsvAward.h"
#include "award/ZQCsvAwardlevel.h"
#include "award/award.enums.h"
#include "core/ZQConstants.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "protocol/award_protocol.h"
#include "protocol/reward_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SamplePurse.h"
#include "sample/servers/SampleServer.h"

namespace zq {
namespace {

constexpr int kTomorrowItem = 1102;
constexpr int kPhase = 1, kPhaseLevel = 35, kPhaseItem = 1103;

// Keeps in memory what has been taken. Each claim is checked, marked and paid in one handler, and
// the templates fill the fields that the answers to a question and to a claim have in common.
class SampleAwards final : public SampleFeature, public Singleton<SampleAwards> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onLevelChange() override { tellPhase(); }

 private:
  // Gives the award of the kind that has this number in the column, if it is `due`.
  template <class Due>
  static bool giveAward(int kind, int ZQCsvAward::*column, int number, Due due) {
    // Rows that have the number but aren't due are passed over, and the first that is due ends the
    // search, so one claim gives at most one award.
    for (const ZQCsvAward* row : ZQCsvAwardManager::Instance().getDataListByType(kind))
      if (row->*column == number && due(*row)) return giveColumns(row->listIItemID, row->listIItemNum), true;
    return false;
  }
  template <class Ack>
  Ack days(int kind) {
    Ack ack;
    ack.set_type(kind);
    ack.set_logindays(_loginDays);
    // A kind not seen before gets an entry of 0, which is why this can't be const.
    ack.set_awarddays(_taken[kind]);
    return ack;
  }
  template <class Ack>
  Ack online() const {
    Ack ack;
    ack.set_index(_onlineIndex);
    ack.set_onlinetime(onlineTime());
    return ack;
  }
  int onlineTime() const {
    // Counts a second that has begun as a full one: 599.2 seconds are 600, enough for an award
    // after 10 minutes.
    return static_cast<int>(std::ceil(HeadlessHost::Instance().getTime() - _onlineSince));
  }
  void takeOfflineExp(int mode);
  void tellPhase();

  int _loginDays = 1, _onlineIndex = 1;
  std::map<int, int> _taken;  // by kind
  // 0 means that the count hasn't begun. onEnterWorld() then starts it.
  double _onlineSince = 0;
  std::set<int> _levelsTaken;
  bool _rested = false, _tomorrow = false, _phaseTaken = false;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleAwards>("award");

void SampleAwards::serve() {
  on([this](const LoginAwardInfoReqC2G& req) { send(days<LoginAwardInfoAckG2C>(req.type())); });
  on([this](const LoginAwardReqC2G& req) {
    // Asks for the number after the last one taken, so the awards go in order. With two taken on
    // the third day, number 3 is given, and a second claim fails because 4 is above 3.
    const bool given = giveAward(req.type(), &ZQCsvAward::iLoginTotal, _taken[req.type()] + 1,
                                 [this](const ZQCsvAward& row) { return row.iLoginTotal <= _loginDays; });
    // Adds 1 or 0, and has to come before the answer is built so that it shows the new count.
    _taken[req.type()] += given;
    auto ack = days<LoginAwardAckG2C>(req.type());
    ack.set_success(given);
    send(ack);
  });
  on([this](const OnLineAwardInfoReqC2G&) { send(online<OnLineAwardInfoAckG2C>()); });
  on([this](const OnLineAwardReqC2G&) {
    const bool given =
        giveAward(ZQAwardConstants::Online, &ZQCsvAward::iSaveIndex, _onlineIndex,
                  [this](const ZQCsvAward& row) { return row.iTimeSpan * 60 <= onlineTime(); });
    _onlineIndex += given;
    auto ack = online<OnLineAwardAckG2C>();
    ack.set_success(given);
    send(ack);
  });
  on([this](const FetchLevelAwardReqC2G& req) {
    for (const ZQCsvAwardlevel* row : ZQCsvAwardlevelManager::Instance().getDatas()) {
      // The insertion comes last here too, so a level that the role hasn't reached isn't marked as
      // taken. A second claim finds it marked and gets nothing.
      if (row->iLevel != req.level() || row->iLevel > role().level ||
          !_levelsTaken.insert(row->iLevel).second)
        continue;
      giveColumns(row->listIRewardItemID, row->listIRewardItemNum);
      FetchLevelAwardAckG2C ack;
      ack.set_level(row->iLevel);
      send(ack);
    }
  });
  on([this](const FetchTomorrowAwardReqC2G&) {
    // The exchange lets the item be given once for each announcement. The notice is hidden in
    // either case.
    if (std::exchange(_tomorrow, false)) role().give(kTomorrowItem, 1);
    send(HideTomorrowLoginAwardNtfG2C());
  });
  on([this](const GetOfflineExpReqC2G& req) { takeOfflineExp(req.type()); });
  on([this](const PhaseRewardGetReqC2G&) {
    // The level is tested first. Otherwise a claim made too early would mark the reward as taken,
    // and it could not be had later.
    if (role().level < kPhaseLevel || std::exchange(_phaseTaken, true)) return;
    role().give(kPhaseItem, 1);
    send(PhaseRewardInfoNtfG2C());
  });
}

void SampleAwards::takeOfflineExp(int mode) {
  const auto offer = OfflineExpOffer::of(static_cast<OfflineExpMode>(mode));
  // A free offer skips the payment. Without rest gathered nothing is charged, whatever the mode.
  const bool paid = _rested && (offer.price == 0 || role().pay({{ZQConstants::LockGoldItemID, offer.price}}));
  if (paid) role().give(ZQConstants::ExpItemID, static_cast<std::int64_t>(offer.exp.value()));
  // A failed payment leaves the rest in place, so the player can try again or choose another mode.
  _rested = _rested && !paid;
  GetOfflineExpAckG2C ack;
  ack.set_result(paid ? ESysErrorType::ESuccess : SampleItems::kRefused);
  send(ack);
}

void SampleAwards::onEnterWorld() {
  // Coming back on the same day keeps the earlier beginning, so the time online goes on counting.
  if (_onlineSince == 0) _onlineSince = HeadlessHost::Instance().getTime();
  LevelAwardListAckG2C levels;
  for (const int level : _levelsTaken) levels.add_fetchedlist(level);
  send(levels);
  if (_tomorrow) send(ShowTomorrowLoginAwardNtfG2C());
  tellPhase();
}

// Called on entering the world and on each change of level, so the reward shows as soon as level
// 35 is reached and stays announced until it is taken.
void SampleAwards::tellPhase() {
  if (role().level < kPhaseLevel || _phaseTaken) return;
  PhaseRewardInfoNtfG2C ntf;
  ntf.set_phaserewardid(kPhase);
  ntf.set_phaserewardstate(PhaseAwardState::PhaseAwardState_Complete);
  send(ntf);
}

void SampleAwards::addLines(Terminal& terminal) {
  terminal.add("nextday", "a day passes, and the player is back at the choice of a role", [this] {
    SampleServer& server = SampleServer::Instance();
    // Takes the clock before it is moved on, so the last login lies a day back.
    server.lastLogin = server.now();
    server.setClock(server.now() + ZQConstants::OneDaySceond);
    ++_loginDays;
    _onlineIndex = 1;
    // Makes the next entry into the world start the online time afresh, to go with the first
    // online award.
    _onlineSince = 0;
    HeadlessServer::Instance().disconnect();
  });
  terminal.add("rested EXP", "so much experience has gathered offline", [this](std::int64_t exp) {
    // 0 or less takes the rest away again, and the client is then told 0.
    _rested = exp > 0;
    OfflineExpPlusNtfG2C ntf;
    ntf.set_doubleexp(Int64(std::max<std::int64_t>(exp, 0)));
    send(ntf);
  });
  terminal.add("tomorrow", "the award for coming back tomorrow is announced", [this] {
    _tomorrow = true;
    ShowTomorrowLoginAwardNtfG2C ntf;
    ntf.set_isshow(true);
    send(ntf);
  });
}

}  // namespace
}  // namespace zq
