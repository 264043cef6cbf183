#pragma once

#include "fashion/ZQCsvHonorarytitle.h"
#include "host/Dialogs.h"

namespace zq {

// A player's honorary title. The image is hidden when he has none.
inline void showTitleImage(const UIObject& image, const ZQCsvHonorarytitle* row) {
  image->SetActive(row != nullptr);
  if (row) image->SetUIImage(row->strTitleEffect);
}
inline void showTitleImage(const UIObject& image, int title) {
  showTitleImage(image, title > 0 ? ZQCsvHonorarytitleManager::Instance().getDataByID(title) : nullptr);
}

}  // namespace zq
