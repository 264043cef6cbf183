// The numbers and words of a fight, which rise over the actors. They come by the dozen each second, so every
// kind has items of its own that are used again.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "actor/uiactornumberauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "skill/skill.enums.h"
#include "ui/ListItemPool.h"

namespace zq {

class uiactornumber final : public uiactornumberauto<uiactornumber> {
 public:
  // `flyText` is of EFlytextType, `showFlag` of EShowFlagType.
  void addPopupNumber(int flyText, const std::string& text, std::int64_t actor);
  // Called by the host when it plays a hit.
  void addPopupNumberHurt(int flyText, int showFlag, int value, std::int64_t actor, std::int64_t causer);
  void showFightingStatus(std::int64_t actor);

  bool IsPersist() const override { return true; }
  void onDestroy() override;

  // No number pops up while this is set.
  bool bForbidAddPopup = false;

 private:
  struct Number {
    int kind;
    std::int64_t actor;
    UIObject item, animation;
  };
  void onInit() override;
  void animate(Number& number);
  void update();
  void gc();

  std::array<ListItemPool, EFlytextType::Max> _pools;
  std::vector<Number> _numbers;  // on the screen, the oldest first
  std::unordered_map<std::int64_t, Number> _lastNormal;
  std::vector<decltype(_lastNormal)::node_type> _spareNodes;
  Timer _updateTimer;
  EventListener _gc{[this](const ZQEvent&) { gc(); }};
};

}  // namespace zq
