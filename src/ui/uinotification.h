#pragma once

#include "ui/uibase.h"

class uinotification final : public uibase, public Singleton<uinotification> {
 public:
  uinotification() : uibase("uinotification") {}
  void addText(const std::string& text);
};
