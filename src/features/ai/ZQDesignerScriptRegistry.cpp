/*
 * Finds a designer script by kind and number: a map answers for those already made, and the maker
 * of that kind is asked for the rest.
 */
#include "ai/ZQDesignerScriptRegistry.h"

#include "common/Log.h"
#include "core/ZQConfig.h"

namespace zq {
namespace {

// By EDesignerScriptKind.
constexpr struct {
  const char* module;
  const char* name;
  std::optional<DesignerScript> (*make)(int id);
} kKinds[] = {{"monster.monsterfunction_%d", "MonsterFunction_%d", makeMonsterScript},
              {"partner.partneraifunction_%d", "PartnerAIFunction_%d", makePartnerScript},
              {"pet.petfunction_%d", "PetFunction_%d", makePetScript}};

}  // namespace

const DesignerScript* ZQDesignerScriptRegistry::load(EDesignerScriptKind kind, int id) {
  if (const auto at = _scripts.find({kind, id}); at != _scripts.end()) return &at->second;
  // The kind is the index, so kKinds must keep the order of the enum.
  const auto& source = kKinds[static_cast<int>(kind)];
  auto script = source.make(id);
  // A miss isn't remembered: the next load of that number asks the maker again.
  if (!script) {
    if (ZQConfig::Instance().bIsDebug) printError("there is no script %s", formatText(source.name, id));
    return nullptr;
  }
  printInfo("Load scriptfile: %s", formatText(source.module, id));
  return add(kind, id, std::move(*script));
}

const DesignerScript* ZQDesignerScriptRegistry::add(EDesignerScriptKind kind, int id, DesignerScript script) {
  // Map nodes stay put, so pointers given out earlier survive; the same key again replaces the
  // script behind them.
  return &(_scripts[{kind, id}] = std::move(script));
}

}  // namespace zq
