#include "item/ZQItem.h"

#include "core/ZQCommon.h"
#include "network/protocol.enums.h"

ZQItem::ZQItem(const ZQCsvItem& row) : iItemType(ZQCommon::getItemTypeByName(row.strType)), itemCsv(&row) {}

bool ZQItem::isEquip() const { return iItemType == EItemType::ZQ_ITEM_TYPE_EQUIP; }
bool ZQItem::isVirtual() const { return iItemType == EItemType::ZQ_ITEM_TYPE_VIRTUAL; }
bool ZQItem::isPartnerEquip() const { return iItemType == EItemType::ZQ_ITEM_TYPE_PARTNEREQUIP; }
