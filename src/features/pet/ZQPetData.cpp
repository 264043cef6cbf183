/*
 * Pairs a pet's server record with the table row of its kind, looked up once on construction, and
 * reads attributes and the display name from the record.
 */
#include "pet/ZQPetData.h"

#include "common/Format.h"
#include "network/protocol.enums.h"
#include "pet/ZQCsvPet.h"

namespace zq {

ZQPetData::ZQPetData(const ClientPetData& record)
    : clientPetData(record), petCsv(ZQCsvPetManager::Instance().getDataByPetID(record.petid())) {}

double ZQPetData::getAttr(int attrType) const {
  for (const PetAttrData& attr : clientPetData.attrdata())
    if (attr.attrtype() == attrType) return attr.attrvalue();
  return 0;
}

std::string ZQPetData::getName() const {
  // Level 3 puts " +3" behind the name; at 0 it stands alone.
  const int strengthened = clientPetData.strengthlvl();
  return strengthened > 0 ? formatText("%s +%d", clientPetData.name(), strengthened) : clientPetData.name();
}

void ZQPetData::setPosition(int position) {
  // Bag is the lowest position allowed and Max lies just past the highest. Others leave the record
  // as it was.
  if (clientPetData && position >= EPetPosition::ePetPos_Bag && position < EPetPosition::ePetPos_Max)
    clientPetData.set_position(position);
}

}  // namespace zq
