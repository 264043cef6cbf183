#include "skill/uibattlenofight.h"

#include "common/NotBuilt.h"

void uibattlenofight::onbutton_jump(const UIObject&) { NOT_BUILT; }
