#pragma once

#include <string>

#include "protocol/pet_protocol.h"

struct ZQCsvPet;

// One pet as the client holds it.
class ZQPetData {
 public:
  std::string getName() const;
  ClientPetData clientPetData;
  const ZQCsvPet* petCsv = nullptr;
};
