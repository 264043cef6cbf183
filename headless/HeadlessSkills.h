// The host's side of a fight: it plays hits and reports them, chases a target for the player, and keeps what
// the logic last told of each skill's presentation, by skill id.
#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Format.h"
#include "common/Singleton.h"
#include "host/Actors.h"
#include "host/Skills.h"

namespace zq {

class HeadlessSkills final : public Singleton<HeadlessSkills> {
 public:
  void tick();
  void playHit(std::int64_t actor, const HostHurtEvent& event, int hpIndex);
  // Walks the player into range and casts there. Any other order to move or to stop ends it.
  void chase(std::int64_t target, int skill);
  void stopChase();
  std::int64_t chased() const { return _chase.target; }

  // What the actors play, a line each, for a test that has started the list: "7 casts 1020 at 1".
  std::optional<std::vector<std::string>> journal;
  template <class... Args>
  void note(std::int64_t actor, std::string_view format, const Args&... args) {
    if (journal) journal->push_back(std::to_string(actor) + " " + formatText(format, args...));
  }
  std::map<std::string, double> animationLengths;  // the others have none

  // A text that outlives the call that brought it.
  std::string_view keep(std::string_view text);

  std::unordered_map<int, HostSkillMove> moves;
  std::unordered_map<int, HostSkillCast> casts;
  std::unordered_map<int, HostSkillSing> sings;
  std::unordered_map<int, HostSkillHurt> hurts;
  std::unordered_map<int, HostSkillDead> deaths;

 private:
  struct Hit {
    double time;
    std::int64_t actor;
    HostHurtEvent event;
    int hpIndex;
  };
  struct Chase {
    std::int64_t target = 0;
    int skill = 0;
    ZQVector2 goal;
    int orders = 0;  // of the player's actor, when the chase gave its last
  };
  static void report(const Hit& hit);
  void walkTo(const ZQVector2& goal);
  void updateChase();

  std::vector<Hit> _hits;
  Chase _chase;
  std::set<std::string, std::less<>> _texts;
};

}  // namespace zq
