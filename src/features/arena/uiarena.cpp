#include "arena/uiarena.h"

#include "common/NotBuilt.h"

void uiarena::refresh() { NOT_BUILT; }
