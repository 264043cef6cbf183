// The designers' scripts, by the kind of actor and the number in its table row. One script serves every actor
// that names it, so it keeps no state: that lives in the dungeon's variables and the actor's (serverfunc.h).
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>

#include "common/Singleton.h"

namespace zq {

class ZQActorPet;

enum class EDesignerScriptKind { Monster, Partner, Pet };

// The handlers of a script; it may lack any of them.
struct DesignerScript {
  std::function<void(std::int64_t actor)> HeartBeat;
  std::function<void(std::int64_t actor, std::int64_t target)> OnThinkingAttack;
  std::function<void(ZQActorPet&)> onSetBattle, onDoSkill, onMove, onDead;
};

// Each kind's own file makes its scripts; nothing for a number that has none.
std::optional<DesignerScript> makeMonsterScript(int id);
std::optional<DesignerScript> makePartnerScript(int id);
std::optional<DesignerScript> makePetScript(int id);

class ZQDesignerScriptRegistry final : public Singleton<ZQDesignerScriptRegistry> {
 public:
  // Made on first use and kept for the whole run; null when there is no such script.
  const DesignerScript* load(EDesignerScriptKind kind, int id);
  const DesignerScript* add(EDesignerScriptKind kind, int id, DesignerScript script);

 private:
  std::map<std::pair<EDesignerScriptKind, int>, DesignerScript> _scripts;
};

}  // namespace zq
