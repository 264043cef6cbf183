// One of the two like panels of the equipment tooltip: a piece as it is, or would be, on a part.
#pragma once

#include <array>

#include "host/Dialogs.h"

namespace zq {

class ItemData;
class ZQItem;
struct PartInfo;
struct ZQCsvEquip;

struct EquipTipPanel {
  struct Button {
    UIObject button, label;
    void show(const std::string& text) const;
  };
  struct Section {
    UIObject group, list;
    UIObject title = {};
  };

  // The item has an equip row. A piece that nobody holds may come without a record, any without a part.
  void fill(const ZQItem& item, const ItemData& record, const PartInfo* part) const;
  void fillRandomLines(const ZQCsvEquip& equip, const ItemData& record) const;
  // Fits the background to the content, and gives its height.
  double layOut() const;

  UIObject background, content;
  UIObject name, qualityFrame, icon, bound, score, profession, level, type;
  std::array<UIObject, 3> baseLines;
  Section randomLines, skills, gems, set;
  UIObject randomScore;
  UIObject better, worse;
  Button first, second;

 private:
  void fillHead(const ZQItem& item, const ItemData& record, int strengthen) const;
  void fillBaseLines(const ZQItem& item, const PartInfo* part) const;
  void fillSkills(const ItemData& record) const;
  void fillGems(const PartInfo* part) const;
  void fillSet(int setId) const;
};

bool isBound(const ItemData& record);

}  // namespace zq
