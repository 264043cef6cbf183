/*
 * Finds the dialog through the table row of the id and hides it; one that is hidden already still
 * counts as closed.
 */
#include "ui/ZQCloseUIAction.h"

#include "ui/ZQCsvOpenui.h"
#include "ui/uibase.h"

namespace zq {

bool ZQCloseUIAction::closeUI(int id) {
  const auto* row = ZQCsvOpenuiManager::Instance().getDataByID(id);
  uibase* dialog = row ? uibase::find(row->strUIName) : nullptr;
  if (dialog) dialog->SetShow(false);
  return dialog != nullptr;
}

}  // namespace zq
