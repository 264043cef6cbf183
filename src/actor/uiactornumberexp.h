/*
 * Declares the singleton window for experience popups.
 */
#pragma once

#include <string>

#include "ui/uibase.h"

class uiactornumberexp final : public uibase, public Singleton<uiactornumberexp> {
 public:
  /* Values for the plain int `kind` of addPopNumber. */
  enum ENumberType { Exp = 1, SkillExp = 2 };
  uiactornumberexp() : uibase("uiactornumberexp") {}
  void addPopNumber(int kind, const std::string& text);
};
