#pragma once

#include "ui/uibase.h"

class uipetmain final : public uibase, public Singleton<uipetmain> {
 public:
  enum UIType { None, Attr, Rebirth, Strengthen, Skill };

  uipetmain() : uibase("uipetmain") {}
  void show(int page = None);
};
