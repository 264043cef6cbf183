#include "ui/uinotification.h"

#include "common/NotBuilt.h"

void uinotification::addText(const std::string& text) { NOT_BUILT; }
