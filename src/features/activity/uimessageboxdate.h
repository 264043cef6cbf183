#pragma once

#include "ui/uibase.h"

class uimessageboxdate final : public uibase, public Singleton<uimessageboxdate> {
 public:
  uimessageboxdate() : uibase("uimessageboxdate") {}
  void show();
  void showComeFirst();
  void showWait();
};
