// What one item id stands for, for the whole run. A kind doesn't promise the row of its second table, so
// every question is asked of ZQItem itself, and is answered with no where the row is missing.
#pragma once

#include "item/ZQCsvItem.h"

namespace zq {

struct ZQCsvDrink;
struct ZQCsvEquip;
struct ZQCsvGem;
struct ZQCsvGift;
struct ZQCsvManoritem;

class ZQItem {
 public:
  explicit ZQItem(const ZQCsvItem& row);
  virtual ~ZQItem() = default;

  int getItemType() const { return iItemType; }
  const ZQCsvItem& getBase() const { return *itemCsv; }

  bool isEquip() const;
  bool isTask() const;
  bool isRestore() const;
  bool isCharm() const;
  bool isGem() const;
  bool isPetSkillBook() const;
  bool isPetEgg() const;
  bool isOther() const;
  bool isVirtual() const;
  bool isStar() const;
  bool isStrengthen() const;
  bool isPartnerEquip() const;
  bool isPartnerExp() const;
  bool isTreatureMap() const;
  bool isPartnerStone() const;
  bool isDrinkItem() const;
  bool isManorItem() const;
  bool isFashion() const;
  bool isRedPacket() const;

  bool isCanGift() const { return itemCsv->bCanGift; }
  bool isCanTrade() const;
  // Whether it can be used in one place only, and whether the player stands there.
  bool isRegionTrigger() const;
  bool isInTriggerRegion() const;
  // What the two buttons of its tip do, of EItemFunction.
  int getMainFunc() const;
  int getSubFunc() const;

  // Equipment and gems. Parts are of EquipPart.
  const ZQCsvEquip* getEquip() const { return equipCsv; }
  int getEquipType() const { return iEquipType; }
  int getPart() const { return iEquipType; }
  // False for equipment of another profession only.
  bool fitsProfession(int profession) const;
  const ZQCsvGem* getGem() const { return gemCsv; }
  bool canInsertPart(int part) const;

  // Furnishings.
  bool isFloor() const;
  bool isWall() const;
  bool isNormal() const;
  bool isHouse() const;

  // Presents.
  bool isNormalItem() const;
  bool isSpecial() const;

  int iItemType;  // EItemType
  int iEquipType;
  const ZQCsvItem* itemCsv;
  const ZQCsvEquip* equipCsv = nullptr;
  const ZQCsvGem* gemCsv = nullptr;
  const ZQCsvManoritem* manorCsv = nullptr;
  const ZQCsvGift* giftCsv = nullptr;
};

class ZQEquipItem final : public ZQItem {
 public:
  ZQEquipItem(const ZQCsvItem& row, const ZQCsvEquip& equip);
};

class ZQGemItem final : public ZQItem {
 public:
  ZQGemItem(const ZQCsvItem& row, const ZQCsvGem& gem) : ZQItem(row) { gemCsv = &gem; }
};

class ZQManorItem final : public ZQItem {
 public:
  ZQManorItem(const ZQCsvItem& row, const ZQCsvManoritem& manor) : ZQItem(row) { manorCsv = &manor; }
};

class ZQDrinkItem final : public ZQItem {
 public:
  ZQDrinkItem(const ZQCsvItem& row, const ZQCsvDrink&) : ZQItem(row) {}
};

// Of the kind other, whatever its row says.
class ZQGiftItem final : public ZQItem {
 public:
  ZQGiftItem(const ZQCsvItem& row, const ZQCsvGift& gift);
};

}  // namespace zq
