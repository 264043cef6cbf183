#pragma once

#include "ui/uibase.h"

class uiequipmastershow final : public uibase, public Singleton<uiequipmastershow> {
 public:
  enum class ShowType { Strengthen = 1, Star, Gem };

  uiequipmastershow() : uibase("uiequipmastershow") {}
  void show(ShowType type);
};
