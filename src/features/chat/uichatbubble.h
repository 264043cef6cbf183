#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "ui/uibase.h"

class uichatbubble final : public uibase, public Singleton<uichatbubble> {
 public:
  uichatbubble() : uibase("uichatbubble") {}
  void addBubble(std::int64_t actor, const std::string& text, std::optional<double> seconds,
                 bool pet = false);
  bool exist(std::int64_t actor);
  void removeBubble(std::int64_t actor);
  void removeHeadExpression(std::int64_t actor);
};
