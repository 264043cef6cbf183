#include "ui/ZQCloseUIAction.h"

#include "ui/ZQCsvOpenui.h"
#include "ui/uibase.h"

namespace zq {

bool ZQCloseUIAction::closeUI(std::optional<int> id) {
  const auto* row = id ? ZQCsvOpenuiManager::Instance().getDataByID(*id) : nullptr;
  uibase* dialog = row ? uibase::find(row->strUIName) : nullptr;
  if (dialog) dialog->SetShow(false);
  return dialog != nullptr;
}

}  // namespace zq
