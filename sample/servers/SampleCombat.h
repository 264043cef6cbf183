// Fights on the sample game's server: the player's casts hit the monsters of the map, and a monster that was
// hit strikes back for as long as the player stays near. Nothing misses, and no monster walks. Where
// everybody stands, and the player's own HP, MP and rage, it takes from the client.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>

#include "common/ZQVector2.h"
#include "protocol/login_protocol_fwd.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class DoSkillReqC2G;
class ZQActor;
struct ZQCsvSkill;

class SampleCombat final : public SampleFeature, public Singleton<SampleCombat> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void fillRole(RoleData& data) override;
  void onEnterWorld() override;
  void onEnterMap(int map) override;

  // False when the table has no such status.
  bool addStatus(std::int64_t actor, int status);

 private:
  struct Cast {
    std::int64_t caster;
    const ZQCsvSkill* skill;
    int level;
    std::int64_t target;
    ZQVector2 pos;
    int damage;
  };
  void onCast(const DoSkillReqC2G& req);
  void collect(const Cast& cast);
  void begin(const Cast& cast);
  void resolve(const Cast& cast);
  void cutSing(std::int64_t caster);
  void strikeBack(std::int64_t monster, int serial, int turn);
  void sendEffects(std::int64_t actor);
  bool isStunned(std::int64_t actor) const;
  std::uint32_t effectsOn(std::int64_t actor) const;
  int hpOf(const ZQActor& actor) const;
  void onPlayerKilled();
  void revive(int type);
  static void tellRevivePrice();
  // Unless the player is on another map by then.
  void later(double seconds, std::function<void()> call);

  int _visit = 0;                      // counts the maps entered
  std::map<std::int64_t, int> _hp;     // of the monsters that were hit
  std::map<std::int64_t, int> _angry;  // those that strike back, with the serial of that fight
  struct Sing {
    int skill, serial;
  };
  std::map<std::int64_t, Sing> _sings;
  std::map<std::int64_t, std::map<int, int>> _statuses;  // by actor and status: its serial
  int _serial = 0;
  int _deaths = 0;
};

}  // namespace zq
