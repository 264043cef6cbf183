// Behaviour of a client-run dungeon beyond its flow. The dungeon's row names the script; this class itself is
// the default one, which does nothing.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "common/Singleton.h"

namespace zq {

class ZQEctypeScript {
 public:
  virtual ~ZQEctypeScript() = default;

  // While the dungeon is still paused.
  virtual void create() {}
  // After each timed pass of the flow.
  virtual void main() {}
  // These come after the flow has heard of the event.
  virtual void onPlayerDead() {}
  virtual void onPlayerEnter() {}
  virtual void onPlayerLeave() {}
  virtual void onPlayerUseItem(int itemId) {}
  virtual void onPlayerUseSkill(int skillId) {}
  virtual void onPlayerUI(std::string_view uiName) {}
  virtual void onMonsterDead(int monsterId, std::int64_t actorId) {}
};

class ZQEctypeScriptRegistry final : public Singleton<ZQEctypeScriptRegistry> {
 public:
  static constexpr const char* kDefault = "default";

  ZQEctypeScriptRegistry() { add(kDefault, std::make_unique<ZQEctypeScript>()); }
  // A name keeps its first script for the whole run.
  void add(const std::string& name, std::unique_ptr<ZQEctypeScript> script) {
    _scripts.try_emplace(name, std::move(script));
  }
  ZQEctypeScript* find(const std::string& name) const {
    const auto at = _scripts.find(name);
    return at == _scripts.end() ? nullptr : at->second.get();
  }

 private:
  std::map<std::string, std::unique_ptr<ZQEctypeScript>> _scripts;
};

}  // namespace zq
