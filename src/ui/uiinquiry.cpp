#include "ui/uiinquiry.h"

#include "common/NotBuilt.h"

void uiinquiry::show(std::string_view dialog, const UIObject& button) { NOT_BUILT; }
