// Teams in the sample game. Linnet leads one and invites; Rook has none, and applies to the player's.
#pragma once

#include <cstdint>
#include <vector>

#include "common/ZQVector2.h"
#include "protocol/team_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleTeam final : public SampleFeature, public Singleton<SampleTeam> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onEnterMap(int map) override;

  // The first one leads.
  void form(std::vector<std::int64_t> members);
  static void describe(TeamMemberData member, std::int64_t id);
  void invite();
  void apply();
  // What Linnet does as the leader.
  void call();
  void walk(const ZQVector2& pos);
  void jump(int map, int line = 0);

 private:
  void serveMembership();
  void serveMatching();
  void serveNearby();
  void join(std::int64_t player);
  void joinLinnet();
  template <class Answer>
  void leave();
  template <class Notice>
  void tellPlace();

  std::vector<std::int64_t> _members;
  int _map = 1, _line = 0;  // where Linnet is
  ZQVector2 _pos = {14, 6};
};

}  // namespace zq
