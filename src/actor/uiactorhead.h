/*
 * Declares the singleton window for actor heads, which are added and removed by actor id, and for
 * drop items.
 */
#pragma once

#include <cstdint>
#include <string>

#include "ui/uibase.h"

class uiactorhead final : public uibase, public Singleton<uiactorhead> {
 public:
  uiactorhead() : uibase("uiactorhead") {}
  void addActor(std::int64_t actor);
  void removeActor(std::int64_t actor);
  bool bForbidAddActor = false;
  void addDropItem(int drop, const std::string& name, int quality);
};
