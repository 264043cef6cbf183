#pragma once

#include "ui/uibase.h"

class ClientPartnerData;

class uipartnerwatching final : public uibase, public Singleton<uipartnerwatching> {
 public:
  uipartnerwatching() : uibase("uipartnerwatching") {}
  void show(const ClientPartnerData& partner);
};
