/*
 * Shows what letting a pet go costs and asks the manager to remove it once confirmed. show keeps
 * the id and not the record, so drawing and confirming each look the pet up again and cope with
 * its having gone.
 */
#include "pet/uipetsetfree.h"

#include "item/ZQPackageMain.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "shared/ZQCondition.h"
#include "ui/notify.h"

namespace zq {

void uipetsetfree::show(const UInt64& dbid) {
  const ZQPetData* pet = ZQPetManager::Instance().getPetByDBID(dbid);
  if (!pet || !pet->petCsv) return;
  _dbid = dbid;
  showOrRedraw();
}

const ZQCsvPet* uipetsetfree::_getKind() const {
  const ZQPetData* pet = ZQPetManager::Instance().getPetByDBID(_dbid);
  return pet ? pet->petCsv : nullptr;
}

void uipetsetfree::onShow() {
  const ZQCsvPet* kind = _getKind();
  if (!kind) return;
  _cost.show(_group_item, kind->iRemoveNeedItemID, kind->iRemoveNeedItemNum);
  _text_needmoney->SetPureText(kind->n64RemoveNeedMoney.toString());
}

void uipetsetfree::onbutton_confirm(const UIObject&) {
  // Money is checked before items, and a shortfall leaves the window open. If the pet has gone,
  // nothing is requested and the window just closes.
  if (const ZQCsvPet* kind = _getKind()) {
    if (!ZQCondition::Instance().checkMoney(kind->n64RemoveNeedMoney))
      return notify("uipetsetfree_notenoughmoney");
    if (ZQPackageMain::Instance().getItemNumber(kind->iRemoveNeedItemID) < kind->iRemoveNeedItemNum)
      return notify("uipetsetfree_notenoughitem");
    ZQPetManager::Instance().reqRemovePet(*_dbid);
  }
  SetShow(false);
}

}  // namespace zq
