/*
 * Declares the singleton window for numbers that pop up at an actor, with a public switch that
 * forbids them.
 */
#pragma once

#include <cstdint>
#include <string>

#include "ui/uibase.h"

class uiactornumber final : public uibase, public Singleton<uiactornumber> {
 public:
  uiactornumber() : uibase("uiactornumber") {}
  void addPopupNumber(int flyText, const std::string& text, std::int64_t actor);
  void showFightingStatus(std::int64_t actor);
  // No number pops up while this is set.
  bool bForbidAddPopup = false;
  // Unlike addPopupNumber it takes a number and the causer.
  void addPopupNumberHurt(int flyText, int showFlag, int value, std::int64_t actor, std::int64_t causer);
};
