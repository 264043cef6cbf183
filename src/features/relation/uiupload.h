#pragma once

#include "ui/uibase.h"

class uiupload final : public uibase, public Singleton<uiupload> {
 public:
  uiupload() : uibase("uiupload") {}
};
