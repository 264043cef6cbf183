#pragma once

#include <string>

#include "protocol/other_define.h"

namespace zq {

struct ZQCsvPet;

// One pet, the player's or another's: the server's record and the row of its kind.
class ZQPetData {
 public:
  explicit ZQPetData(const ClientPetData& record);

  // By ECharAttr; 0 for one that the record lacks.
  double getAttr(int attrType) const;
  // With the strengthen level behind it, and not defused.
  std::string getName() const;
  void setPosition(int position);

  ClientPetData clientPetData;
  const ZQCsvPet* petCsv;  // null when the table lacks the kind
};

}  // namespace zq
