#include "pet/ZQPetData.h"

#include "common/NotBuilt.h"

std::string ZQPetData::getName() const { NOT_BUILT; }
