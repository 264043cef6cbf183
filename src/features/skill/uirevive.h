#pragma once

#include "ui/uibase.h"

class uirevive final : public uibase, public Singleton<uirevive> {
 public:
  uirevive() : uibase("uirevive") {}
};
