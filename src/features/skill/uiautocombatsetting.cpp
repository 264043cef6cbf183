#include "skill/uiautocombatsetting.h"

#include "common/NotBuilt.h"

void uiautocombatsetting::refresh() { NOT_BUILT; }
