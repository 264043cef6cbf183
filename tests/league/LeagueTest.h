// The role in the sample league, with Alder (its leader), Linnet (an officer), Rook and Tansy.
#pragma once

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "league/ZQLeague.h"
#include "league/uileaguemain.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"
#include "support/SampleGameTest.h"

namespace zq {

// Base of the league tests, which run the client against the sample servers. A test begins with
// logIn() or joinAs(), brings about a state with open(), arrive() or changeMember(), and reads
// requests(). These helpers settle before they return, so the state can be checked right after
// them.
class LeagueTest : public SampleGameTest {
 protected:
  // The numbers as they stand in the messages. They leave gaps: 5, for one, is the warden
  // appointed in MembersTest.
  static constexpr int kLeader = 1, kDeputy = 2, kOfficer = 3, kMember = 8, kNovice = 9;
  static constexpr std::int64_t kAlder = SampleLeague::kAlder, kTansy = SampleLeague::kTansy,
                                kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
  // The value is 81064793292668929. Doubles of this size lie 16 apart, so one would turn it into
  // 81064793292668928.
  static constexpr std::int64_t kWide = std::int64_t{9} << 53 | 1;  // more than a double holds
  static constexpr int kRefused = 1000;

  static ZQLeague& model() { return ZQLeague::Instance(); }

  void joinAs(int position, int level = 30) {
    logIn({.level = level});
    become(position);
  }
  void become(int position) {
    SampleLeague::Instance().join(position);
    settle();
    // Drops what was sent so far, so requests() afterwards tells only what the test itself caused.
    // This also holds when the position changes in the middle of a test.
    server().forget();
  }
  void open(int page) {
    model().openUI(page);
    settle();
  }
  void arrive(const Record& message) {
    server().send(message);
    settle();
  }
  // One that `fill` writes.
  template <class Message>
  void arrive(auto fill) {
    Message message;
    fill(message);
    arrive(message);
  }
  void changeMember(std::int64_t player, auto fill) {
    LeagueMemberChangeNtfG2C ntf;
    // This is a handle into ntf, not a copy, so what `fill` sets through it goes out. Fields left
    // unset keep their value in a known member, and an unknown id adds one.
    LeagueMemberData change = ntf.add_changemembers();
    change.set_playerid(Int64(player));
    fill(change);
    arrive(ntf);
  }
  void removeMember(std::int64_t player) {
    arrive<LeagueMemberChangeNtfG2C>([&](auto& ntf) { ntf.add_removemembers(Int64(player)); });
  }
  void changeLeague(auto fill) {
    arrive<LeagueRefreshNtfG2C>([&](auto& ntf) { fill(ntf.mutable_data()); });
  }
  // The role channels a skill of this kind, for longer than a test takes.
  static void channel(int type) {
    // This writes to the table's own row, so the changed kind and time stay there for later
    // readers.
    auto& row = *const_cast<ZQCsvSkill*>(ZQCsvSkillManager::Instance().getDataByCsvIndex(1));
    row.iSkillType = type;
    row.iSkillTimeAll = 1'000'000;
    ZQActorMain::Instance().getActorSkill().beginSkillSing(row);
  }
  // Those sent by now, as text, joined by "|".
  template <class Request>
  std::string requests() {
    // Lets requests that are still under way arrive before they are counted.
    settle();
    std::string all;
    int count = 0;
    for (const Request& req : sent<Request>()) {
      std::string text = req.debugText();
      std::ranges::replace(text, '\n', ' ');
      while (text.ends_with(' ')) text.pop_back();
      // Two requests read as "playerid: 42|playerid: 43". An empty one becomes "{}", so that it
      // can be told from none at all, which gives "".
      all += (count++ ? "|" : "") + (text.empty() ? "{}" : text);
    }
    return all;
  }
  static std::string lastChatLine() {
    const auto& history = ZQChat::Instance().getChatHistory();
    return history.empty() ? "" : history.back()->strContent;
  }
};

}  // namespace zq
