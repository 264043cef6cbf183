// Speech bubbles and head expressions over actors: at most one of each for an actor, placed ten times a
// second.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "chat/uichatbubbleauto.h"
#include "common/Timer.h"
#include "ui/ListItemPool.h"

namespace zq {

class uichatbubble final : public uichatbubbleauto<uichatbubble> {
 public:
  void onShow() override;
  void onHide() override { _timer.stop(); }
  void onDestroy() override;

  void addBubble(std::int64_t actor, const std::string& text, std::optional<double> seconds,
                 bool pet = false);
  // A bubble is shown or asked for.
  bool exist(std::int64_t actor) const;
  void removeBubble(std::int64_t actor);
  void addHeadExpression(std::int64_t actor, int id) { _dicAddHeadData[actor] = id; }
  void removeHeadExpression(std::int64_t actor);

 private:
  struct Request {
    std::string content;
    double duration;
    bool bPetBubble;
  };
  struct Overlay {
    UIObject ui;
    ListItemPool* pool;
    double endtime;
  };
  using Overlays = std::map<std::int64_t, Overlay>;

  void onInit() override;
  void updateBubbles(double now);
  void updateHeadExpressions(double now);
  // In the item that the actor has already, if he has one.
  static UIObject place(Overlays& shown, ListItemPool& pool, std::int64_t actor, double endtime);
  static Overlays::iterator takeDown(Overlays& shown, Overlays::iterator overlay);

  std::map<std::int64_t, Request> _dicAddBubbleData;
  std::map<std::int64_t, int> _dicAddHeadData;
  Overlays _dicUIBubble, _dicUIHeadExpression;
  ListItemPool _listCachedItem, _listCachedPetItem, _listCachedHeadExpressionItem;
  Timer _timer;
};

}  // namespace zq
