#include "ui/uiintroduction.h"

#include "common/NotBuilt.h"

void uiintroduction::show(int number, const UIObject& button) { NOT_BUILT; }
