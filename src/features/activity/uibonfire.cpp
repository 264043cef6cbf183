#include "activity/uibonfire.h"

#include "common/NotBuilt.h"

void uibonfire::refreshQuestionProgress() { NOT_BUILT; }
