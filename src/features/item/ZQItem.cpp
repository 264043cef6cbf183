/*
 * Tells what an item is, what its buttons do and where it may be used, from its base row and,
 * where a subclass has attached one, a row of a second table. The constructor turns the type text
 * into a number, and the kind tests compare that number. Gift, region and choice box tables are
 * searched by item id at the moment of the question. An item without the second row gets a no,
 * except in fitsProfession, where no equipment row means no restriction.
 */
#include "item/ZQItem.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/core.enums.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvGem.h"
#include "item/ZQCsvItemchoose.h"
#include "item/ZQCsvItemregionuse.h"
#include "item/ZQCsvManoritem.h"
#include "network/protocol.enums.h"
#include "relation/ZQCsvGift.h"
#include "relation/relation.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// The null test lets callers pass a table lookup or an unset row pointer straight in.
bool isOfType(const ZQCsvManoritem* row, int type) { return row && row->iManorItemType == type; }
bool isOfType(const ZQCsvGift* row, int type) { return row && row->iType == type; }

}  // namespace

// The row is kept by pointer, so it has to outlive the item. The part stays Equip_ErrorPart unless
// ZQEquipItem replaces it.
ZQItem::ZQItem(const ZQCsvItem& row)
    : iItemType(ZQCommon::getItemTypeByName(row.strType)),
      iEquipType(EquipPart::Equip_ErrorPart),
      itemCsv(&row) {}

ZQEquipItem::ZQEquipItem(const ZQCsvItem& row, const ZQCsvEquip& equip) : ZQItem(row) {
  iEquipType = ZQCommon::getEquipTypeByName(equip.strPartType);
  equipCsv = &equip;
}

ZQGiftItem::ZQGiftItem(const ZQCsvItem& row, const ZQCsvGift& gift) : ZQItem(row) {
  // Overwrites the kind that the base constructor took from strType. A giftable row of the gem
  // type thus answers no to isGem and yes to isOther, and getMainFunc treats it as other.
  iItemType = EItemType::ZQ_ITEM_TYPE_OTHER;
  giftCsv = &gift;
}

bool ZQItem::isEquip() const { return iItemType == EItemType::ZQ_ITEM_TYPE_EQUIP; }
bool ZQItem::isTask() const { return iItemType == EItemType::ZQ_ITEM_TYPE_TASK; }
bool ZQItem::isRestore() const { return iItemType == EItemType::ZQ_ITEM_TYPE_RESTORE; }
bool ZQItem::isCharm() const { return iItemType == EItemType::ZQ_ITEM_TYPE_CHARM; }
bool ZQItem::isGem() const { return iItemType == EItemType::ZQ_ITEM_TYPE_GEM; }
bool ZQItem::isPetSkillBook() const { return iItemType == EItemType::ZQ_ITEM_TYPE_PETSKILLBOOK; }
bool ZQItem::isPetEgg() const { return iItemType == EItemType::ZQ_ITEM_TYPE_PETEGG; }
bool ZQItem::isOther() const { return iItemType == EItemType::ZQ_ITEM_TYPE_OTHER; }
bool ZQItem::isVirtual() const { return iItemType == EItemType::ZQ_ITEM_TYPE_VIRTUAL; }
bool ZQItem::isStar() const { return iItemType == EItemType::ZQ_ITEM_TYPE_STAR; }
bool ZQItem::isStrengthen() const { return iItemType == EItemType::ZQ_ITEM_TYPE_STRENGTHEN; }
bool ZQItem::isPartnerEquip() const { return iItemType == EItemType::ZQ_ITEM_TYPE_PARTNEREQUIP; }
bool ZQItem::isPartnerExp() const { return iItemType == EItemType::ZQ_ITEM_TYPE_PARTNEREXP; }
bool ZQItem::isTreatureMap() const { return iItemType == EItemType::ZQ_ITEM_TYPE_TREASUREMAP; }
bool ZQItem::isPartnerStone() const { return iItemType == EItemType::ZQ_ITEM_TYPE_PARTNERSTONE; }
bool ZQItem::isDrinkItem() const { return iItemType == EItemType::ZQ_ITEM_TYPE_DRINK; }
bool ZQItem::isManorItem() const { return iItemType == EItemType::ZQ_ITEM_TYPE_MANORITEM; }
bool ZQItem::isFashion() const { return iItemType == EItemType::ZQ_ITEM_TYPE_FASHION; }
bool ZQItem::isRedPacket() const { return iItemType == EItemType::ZQ_ITEM_TYPE_REDPACKAGE; }

// The deal flag is needed in any case. A giftable item also needs a gift row of type Item, so one
// without a gift row can't be traded. The table is asked instead of giftCsv, which only a
// ZQGiftItem has filled.
bool ZQItem::isCanTrade() const {
  if (!itemCsv->bCanDeal) return false;
  return !isCanGift() ||
         isOfType(ZQCsvGiftManager::Instance().getDataByID(itemCsv->iItemID), EZQPresentItemType::Item);
}

bool ZQItem::isRegionTrigger() const {
  return ZQCsvItemregionuseManager::Instance().getDataByID(itemCsv->iItemID) != nullptr;
}

// The map is compared first, since coordinates mean nothing on another one. fLength and fWidth are
// half extents around the centre, edges included: with fX 100 and fLength 5, positions from 95 to
// 105 pass.
bool ZQItem::isInTriggerRegion() const {
  const auto* region = ZQCsvItemregionuseManager::Instance().getDataByID(itemCsv->iItemID);
  if (!region || ZQSceneManager::Instance().getMapID() != region->iMap) return false;
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  return std::abs(pos.fX - region->fX) <= region->fLength && std::abs(pos.fY - region->fY) <= region->fWidth;
}

// Kinds not named here, such as charms, drinks and partner items, end with None.
int ZQItem::getMainFunc() const {
  if (isEquip()) return EItemFunction::Equip;
  if (isGem()) return EItemFunction::Insert;
  if (isStrengthen()) return EItemFunction::Strengthen;
  if (isTask() || isRestore() || isPetSkillBook() || isPetEgg() || isStar() || isTreatureMap() ||
      isManorItem() || isFashion() || isRedPacket())
    return EItemFunction::Use;
  // An item of the kind other is usable when it has a script or is a choice box. The row with
  // index 1 stands for the whole list, so the choices of a box have to include that index.
  if (isOther() &&
      (itemCsv->iScript > 0 || ZQCsvItemchooseManager::Instance().getDataByItemID_Index(itemCsv->iItemID, 1)))
    return EItemFunction::Use;
  return EItemFunction::None;
}

// The order decides where several tests hold. A gem with iRecipe 0 that can be dealt gets Auction,
// and reaches Synthetise only when it can't be dealt.
int ZQItem::getSubFunc() const {
  if (itemCsv->iRecipe > 0) return EItemFunction::Synthetise;
  if (itemCsv->bCanDeal) return EItemFunction::Auction;
  if (isRestore()) return EItemFunction::Restore;
  if (isGem()) return EItemFunction::Synthetise;
  if (isPetSkillBook() || isPetEgg()) return EItemFunction::Auction;
  return EItemFunction::None;
}

// Profession 0 in the row fits everyone. A row with 2 fits a player of profession 2 but not 3.
bool ZQItem::fitsProfession(int profession) const {
  return !equipCsv || equipCsv->iProfessional == 0 || equipCsv->iProfessional == profession;
}

// Each part has its own flag in the gem row. A part without a case here, Equip_ErrorPart included,
// takes no gem.
bool ZQItem::canInsertPart(int part) const {
  if (!gemCsv) return false;
  switch (part) {
    case EquipPart::Equip_Weapon:
      return gemCsv->bWeapon;
    case EquipPart::Equip_Armour:
      return gemCsv->bArmour;
    case EquipPart::Equip_Trousers:
      return gemCsv->bTrousers;
    case EquipPart::Equip_Helmet:
      return gemCsv->bHelmet;
    case EquipPart::Equip_Glove:
      return gemCsv->bGlove;
    case EquipPart::Equip_Shoe:
      return gemCsv->bShoe;
    case EquipPart::Equip_Ring:
      return gemCsv->bRing;
    case EquipPart::Equip_Bracelet:
      return gemCsv->bBracelet;
    case EquipPart::Equip_Neck:
      return gemCsv->bNeck;
    case EquipPart::Equip_Amulet:
      return gemCsv->bAmulet;
  }
  return false;
}

// These four read manorCsv, which is set by ZQManorItem, so they are false for an item of the
// manor kind that has no furnishing row.
bool ZQItem::isFloor() const { return isOfType(manorCsv, EManorItemType::ZQ_MANOR_ITEM_TYPE_TERRAIN); }
bool ZQItem::isWall() const { return isOfType(manorCsv, EManorItemType::ZQ_MANOR_ITEM_TYPE_WALL); }
bool ZQItem::isNormal() const { return isOfType(manorCsv, EManorItemType::ZQ_MANOR_ITEM_TYPE_NORMAL); }
bool ZQItem::isHouse() const { return isOfType(manorCsv, EManorItemType::ZQ_MANOR_ITEM_TYPE_HOUSE); }

bool ZQItem::isNormalItem() const { return isOfType(giftCsv, EZQPresentItemType::Item); }
bool ZQItem::isSpecial() const { return isOfType(giftCsv, EZQPresentItemType::Present); }

}  // namespace zq
