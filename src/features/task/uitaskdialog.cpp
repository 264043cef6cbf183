#include "task/uitaskdialog.h"

#include "common/NotBuilt.h"

void uitaskdialog::close() { NOT_BUILT; }
void uitaskdialog::autoShow() { NOT_BUILT; }
