#pragma once

#include "host/Dialogs.h"
#include "skill/ZQCsvStatus.h"

namespace zq {

// A row that names no icon leaves the image as it is.
inline void showBuffIcon(const UIObject& image, const ZQCsvStatus& row) {
  if (!row.strIconName.empty())
    image->SetUIImage(row.strIconName);
  else if (!row.strUIIconName.empty())
    image->SetSprite(row.strUIIconName);
}

}  // namespace zq
