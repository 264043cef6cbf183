/*
 * Shows the selected row's description and records the row as read.
 */
#include "award/uineweventtext.h"

#include "award/ZQCsvNeweventuimain.h"
#include "award/ZQNewEvent.h"
#include "award/uineweventmain.h"

namespace zq {

void uineweventtext::refresh() {
  if (!IsShow()) return;
  const std::optional<int> id = uineweventmain::Instance().nSelectID;
  const auto* row = id ? ZQCsvNeweventuimainManager::Instance().getDataByID(*id) : nullptr;
  _text_text->SetText(row ? row->strDescription : "");
  // Recorded as soon as it is drawn, which clears the red point; onHide saves the records.
  if (row) ZQNewEvent::Instance().record(row->iID);
}

void uineweventtext::onHide() { ZQNewEvent::Instance().saveRecord(); }

bool uineweventtext::getRedpoint(int row) const { return !ZQNewEvent::Instance().hasRecord(row); }

}  // namespace zq
