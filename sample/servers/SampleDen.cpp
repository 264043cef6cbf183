/*
 * Sends the role's detailed attributes when it enters a single-player dungeon that the client
 * runs, some of them fixed and some worked out from the role's level. Nothing is kept between
 * calls: the message is built anew from the map's table row and the current level.
 */
#include "sample/servers/SampleDen.h"

#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "network/protocol.enums.h"
#include "protocol/character_define.h"
#include "protocol/player_protocol.h"

namespace zq {
namespace {
const SampleFeature::Entry entry = SampleFeature::enter<SampleDen>("den");
}

void SampleDen::onEnterMap(int map) {
  const auto* dungeon = ZQCsvEctypeBaseInfoManager::Instance().getDataByMapID(map);
  // SampleDungeons acts on the rows where iClientOrServer is not 0, so no map gets both this
  // message and its begin notice.
  if (!dungeon || dungeon->iEnterPeopleType != EEnterPeopleType::eSingle || dungeon->iClientOrServer != 0)
    return;
  const int level = role().level;
  // At level 10 Hit is 200, both attacks are 30 and both defences 3. The division is whole, so
  // below level 3 the defences are 0.
  const std::pair<int, int> attributes[] = {{ECharAttr::CharAttr_MaxHP, 500},
                                            {ECharAttr::CharAttr_MaxMP, 100},
                                            {ECharAttr::CharAttr_MaxRage, 100},
                                            {ECharAttr::CharAttr_MoveSpeed, 500},
                                            {ECharAttr::CharAttr_AttackSpeed, 100},
                                            {ECharAttr::CharAttr_Hit, 20 * level},
                                            {ECharAttr::CharAttr_PhysicalAttack, 3 * level},
                                            {ECharAttr::CharAttr_MagicAttack, 3 * level},
                                            {ECharAttr::CharAttr_PhysicalDefence, level / 3},
                                            {ECharAttr::CharAttr_MagicDefence, level / 3}};
  DetailAttributeNtfG2C ntf;
  for (const auto& [type, value] : attributes) {
    AttributeDetailData attribute = ntf.add_attrdetaildata();
    attribute.set_attrtype(type);
    attribute.set_attrfixedvalue(value);
  }
  send(ntf);
}

}  // namespace zq
