/*
 * Sorts the fighters of an ended fight into the player's side and the other, and draws a fighter's
 * head in a row. read turns three lists into entries that share one running index, and keeps the
 * highest damage and the MVP as it goes. showFighterHead then goes by an entry's type to pick the
 * child group to fill.
 */
#include "ectype/DamageReport.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "ectype/ectype.enums.h"
#include "partner/ZQCsvPartner.h"
#include "pet/ZQCsvPet.h"
#include "ui/UIManager.h"

namespace zq {

void DamageReport::read(const EctypeEndNtfG2C& msg, bool won) {
  *this = {};
  bResult = won;
  const ZQActorMain& main = ZQActorMain::Instance();
  const std::string id = std::to_string(main.getID());
  int index = 0;
  std::int64_t best = 0;
  const auto add = [&](int type, const RecordList<FighterStatistics>& fighters) {
    for (const FighterStatistics& data : fighters) {
      const DamageEntry entry{type, data, ++index};
      // A player is matched by name, a companion by its master's id, which comes as text. Whoever
      // matches neither lands in the enemy list.
      const bool own = type == DpsType::Player ? data.name() == main.getName() : data.mastername() == id;
      (own ? listSelfHurtPart : listEnemyHurtPart).push_back(entry);
      // Taken over both sides, so that the bars of the two lists share one scale.
      iTotalDamage = std::max(iTotalDamage, entry.damage());
      // The comparison is strict and starts from 0: companions with 50, 80 and 80 at indexes 3, 4
      // and 5 give 4, and one without damage is never chosen.
      if (won && own && type != DpsType::Player && entry.damage() > best) {
        best = entry.damage();
        iMvpIndex = index;
      }
    }
  };
  add(DpsType::Player, msg.playerstatisticslist());
  add(DpsType::Partner, msg.partnerstatisticslist());
  add(DpsType::Pet, msg.petstatisticslist());
}

void showFighterHead(const UIObject& row, const DamageEntry& entry) {
  // Has to run for all three groups, since it also hides those of the other types. The empty
  // object it returns for them skips their filling.
  const auto group = [&](const char* name, int type) {
    const UIObject child = row->FindChild(name);
    child->SetActive(entry.dpstype == type);
    return entry.dpstype == type ? child : UIObject();
  };
  const FighterStatistics& data = entry.data;
  if (const UIObject player = group("group_player", DpsType::Player))
    player->FindChild("image_head")->SetUIImage(ZQCommon::getPlayerHeadIcon(data.profession(), data.sex()));
  if (const UIObject cell = group("group_partnerhead", DpsType::Partner);
      cell && ZQCsvPartnerManager::Instance().getDataByPartnerID(data.id()))
    UIManager::Instance().quickSetPartner(cell, data.id());
  if (const UIObject pet = group("group_pet", DpsType::Pet))
    if (const auto* csv = ZQCsvPetManager::Instance().getDataByPetID(data.id()))
      pet->FindChild("image_icon")->SetSprite(csv->strPetHeadIcon);
}

}  // namespace zq
