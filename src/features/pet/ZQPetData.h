#pragma once

#include "protocol/pet_protocol.h"

struct ZQCsvPet;

// One pet as the client holds it.
class ZQPetData {
 public:
  ClientPetData clientPetData;
  const ZQCsvPet* petCsv = nullptr;
};
