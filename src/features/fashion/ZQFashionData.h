// A piece of the wardrobe. The server's answers replace it: keep its only id.
#pragma once

#include <vector>

namespace zq {

class FashionData;
struct ZQCsvFashion;

struct ZQFashionData {
  explicit ZQFashionData(const FashionData& record);
  // The wardrobe lists it: it has a row, and is made for the role's sex.
  bool isListed() const;

  int nOnlyID;
  int nItemID;
  std::vector<int> listIColor;  // by dye slot
  bool bEquip;
  bool bNew;
  bool bAddAttr = false;           // as of the last listing of its part
  const ZQCsvFashion* FashionCsv;  // null when the table has no such row
};

}  // namespace zq
