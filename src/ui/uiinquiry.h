#pragma once

#include "ui/uibase.h"

class uiinquiry final : public uibase, public Singleton<uiinquiry> {
 public:
  uiinquiry() : uibase("uiinquiry") {}
  void show(std::string_view dialog, const UIObject& button);
};
