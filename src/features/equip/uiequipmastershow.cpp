#include "equip/uiequipmastershow.h"

#include "common/NotBuilt.h"

void uiequipmastershow::show(ShowType type) { NOT_BUILT; }
