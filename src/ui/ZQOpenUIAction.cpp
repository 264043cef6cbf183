#include "ui/ZQOpenUIAction.h"

#include "common/NotBuilt.h"

void ZQOpenUIAction::reset() { NOT_BUILT; }
void ZQOpenUIAction::onMapChangeStart() { NOT_BUILT; }
void ZQOpenUIAction::onMapChangeFinish() { NOT_BUILT; }
