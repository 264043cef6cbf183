#include "pet/ZQPetData.h"

#include "common/Format.h"

std::string ZQPetData::getName() const {
  const int strengthened = clientPetData.strengthlvl();
  return strengthened > 0 ? formatText("%s +%d", clientPetData.name(), strengthened) : clientPetData.name();
}
