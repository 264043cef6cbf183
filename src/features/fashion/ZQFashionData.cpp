/*
 * Builds a piece from the server's record, joined to its table row, and tells whether it suits the
 * role's sex.
 */
#include "fashion/ZQFashionData.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "fashion/ZQCsvFashion.h"
#include "network/protocol.enums.h"
#include "protocol/fashion_define.h"

namespace zq {

// The row is looked up by nItemID, which must therefore stay declared before FashionCsv. A missing
// row is logged and the piece kept.
ZQFashionData::ZQFashionData(const FashionData& record)
    : nOnlyID(record.onlyid()),
      nItemID(record.itemid()),
      bEquip(record.show()),
      bNew(!record.hit()),
      FashionCsv(ZQCsvFashionManager::Instance().getDataByID(nItemID)) {
  for (const int color : record.colors()) listIColor.push_back(color);
  if (!FashionCsv) printLog("ERR", "there is no fashion %d", nItemID);
}

bool ZQFashionData::isListed() const {
  return FashionCsv && (FashionCsv->iSex == EFashionSex::EFashion_All ||
                        FashionCsv->iSex == ZQActorMain::Instance().getSex());
}

}  // namespace zq
