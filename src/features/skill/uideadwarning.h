#pragma once

#include "ui/uibase.h"

class uideadwarning final : public uibase, public Singleton<uideadwarning> {
 public:
  uideadwarning() : uibase("uideadwarning") {}
};
