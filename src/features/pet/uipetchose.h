#pragma once

#include "ui/uibase.h"

class uipetchose final : public uibase, public Singleton<uipetchose> {
 public:
  uipetchose() : uibase("uipetchose") {}
  void refresh();
};
