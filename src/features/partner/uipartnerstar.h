#pragma once

#include "ui/uibase.h"

class uipartnerstar final : public uibase, public Singleton<uipartnerstar> {
 public:
  uipartnerstar() : uibase("uipartnerstar") {}
};
