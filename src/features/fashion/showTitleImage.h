#pragma once

#include "fashion/ZQCsvHonorarytitle.h"
#include "host/Dialogs.h"

namespace zq {

// A player's honorary title beside his name. The image is hidden when he has none.
inline void showTitleImage(const UIObject& image, int title) {
  const ZQCsvHonorarytitle* row = ZQCsvHonorarytitleManager::Instance().getDataByID(title);
  image->SetActive(row != nullptr);
  if (row) image->SetUIImage(row->strTitleEffect);
}

}  // namespace zq
