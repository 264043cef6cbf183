#pragma once

#include "ui/uibase.h"

class uipetgallery final : public uibase, public Singleton<uipetgallery> {
 public:
  uipetgallery() : uibase("uipetgallery") {}
};
