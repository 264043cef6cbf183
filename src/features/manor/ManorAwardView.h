#pragma once

#include <functional>

#include "host/Dialogs.h"

namespace zq {

struct ZQCsvManoraward;

// An award with what it gives. A row of the list and the notice name their controls alike.
void drawManorAward(const ZQCsvManoraward& award,
                    const std::function<UIObject(const std::string& name)>& control);

}  // namespace zq
