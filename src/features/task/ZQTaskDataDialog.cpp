#include "task/ZQTaskDataDialog.h"

#include "common/NotBuilt.h"

std::string ZQTaskDataDialog::getName() const { NOT_BUILT; }
