#pragma once

#include "ui/uibase.h"

class uineweventleaveexp final : public uibase, public Singleton<uineweventleaveexp> {
 public:
  uineweventleaveexp() : uibase("uineweventleaveexp") {}
  void refresh();
};
