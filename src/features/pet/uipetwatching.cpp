#include "pet/uipetwatching.h"

#include "common/NotBuilt.h"

void uipetwatching::show(const ClientPetData& pet) { NOT_BUILT; }
