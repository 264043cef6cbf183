// The one league of the sample game, the Reeds, which the role may join.
#pragma once

#include <cstdint>
#include <vector>

#include "common/Singleton.h"
#include "protocol/league_protocol.h"
#include "protocol/login_protocol_fwd.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleLeague final : public SampleFeature, public Singleton<SampleLeague> {
 public:
  static constexpr int kLeagueID = 31, kCity = 100;
  // The leader, and two who are never in sight. Linnet and Rook are members too.
  static constexpr std::int64_t kAlder = 20001, kTansy = 20002, kPipit = 20003;

  SampleLeague();
  void serve() override;
  void addLines(Terminal& terminal) override;
  void fillRole(RoleData& data) override;
  void onEnterWorld() override;
  bool onGive(int item, std::int64_t count, int reason) override;

  bool isMember() const { return _position != 0; }
  // Makes the role a member, or gives the member another position. Without `welcome` no dialog shows.
  void join(int position, bool welcome = false);
  void leave();
  // The role's contribution.
  int offer() const { return _offer; }
  void addOffer(int change);
  // Tells the league's data as they are now, with the buildings.
  void refresh();

  // The league, its buildings and its courtyards, as a member gets them.
  LeagueDataNtfG2C state;

 private:
  void serveJoining();
  void serveMembers();
  void serveSettings();
  void serveWelfare();
  void addOfficeLines(Terminal& terminal);
  void addQuizLines(Terminal& terminal);
  void admitPipit();
  bool perform(int activity);
  static bool payLockGold(int amount);
  void sendMembers();
  void sendTitle();
  void describeTitle(LeagueTitle title) const;
  // Empty for a stranger.
  LeagueMemberData find(std::int64_t player) const;
  void report(const LeagueMemberData& member);
  void remove(std::int64_t player);

  std::vector<LeagueMemberData> _members;
  int _position = 0;  // the role's; 0 outside
  int _offer = 0;
  LeagueCanReplyListAckG2C _founding;
  LeagueNoticePublishListAckG2C _notices;
  LeagueRecommendInfoAckG2C _election;
  LeagueGetMergeStatusAckG2C _merge;
  bool _pipitApplies = false, _salaryPaid = false;
  int _donations = 0, _signIns = 2, _round = 0, _rightAnswers = 0;
  double _nextSignIn = 0, _answerEnd = 0;
};

}  // namespace zq
