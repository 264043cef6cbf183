/*
 * Closes the guide's step on hiding if its type is eScreenZoom; a step of another type is left
 * alone.
 */
#include "task/uiscreenzoom.h"

#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "task/task.enums.h"

namespace zq {

void uiscreenzoom::onHide() {
  ZQNoviceManager& guide = ZQNoviceManager::Instance();
  if (guide.csvHelp && guide.csvHelp->iHelpType == EHelpType::eScreenZoom) guide.closeHelp(true);
}

}  // namespace zq
