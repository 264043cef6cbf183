#pragma once

#include "ui/uibase.h"

class ClientPetData;

class uipetwatching final : public uibase, public Singleton<uipetwatching> {
 public:
  uipetwatching() : uibase("uipetwatching") {}
  void show(const ClientPetData& pet);
};
