/*
 * Asks the server to raise the title or its weapon effect and, once it agrees, stores the new
 * level on the role and sets up the badge for the level after it. The badge conditions are worked
 * out from the levels on the role, so those must be stored before a refresh. Each refresh first
 * removes the old condition, so an early return leaves that badge with none.
 */
#include "fashion/ZQHonararyTitle.h"

#include "actor/ZQActorMain.h"
#include "fashion/TitleLevel.h"
#include "fashion/ZQCsvHonorarytitle.h"
#include "fashion/uihonorarytitle.h"
#include "fashion/uihonorarytitlelevelup.h"
#include "mainscreen/mainscreen.enums.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/achievement_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {
namespace {
ZQRPManager& badges() { return ZQRPManager::Instance(); }
}  // namespace

void ZQHonararyTitle::reqLevelupTitle() { send(HonorTitleUpgradeReqC2G()); }
void ZQHonararyTitle::reqLevelupEffect() { send(HonorEquipActiveReqC2G()); }

void ZQHonararyTitle::onHonorTitleUpgradeAckG2C(const HonorTitleUpgradeAckG2C& msg) {
  if (refused(msg.result())) return;
  notify("honor_titleupgradesuccess");
  player().setHonorID(msg.honorid());
  initRPCondition();
  uihonorarytitle::Instance().refresh();
  uihonorarytitlelevelup::Instance().show();
}

void ZQHonararyTitle::onHonorEquipActiveAckG2C(const HonorEquipActiveAckG2C& msg) {
  if (refused(msg.result())) return;
  notify("honor_equipactivesuccess");
  player().setHonorWeaponEffectID(msg.honorequipid());
  refreshRPEffectLevelup();
  player().equipWeaponEffect();
  uihonorarytitle::Instance().refresh();
}

void ZQHonararyTitle::initRPCondition() {
  refreshRPTitleLevelup();
  refreshRPEffectLevelup();
}

void ZQHonararyTitle::refreshRPTitleLevelup() {
  badges().removeConditions(RPSystem::HonoraryTitle);
  const int title = player().getHonorID();
  const TitleLevel next(title + std::int64_t{1});
  if (!next) return;
  // The power needed is copied into the check, while the role's own power is read whenever it
  // runs, so the condition follows the role.
  RPNeeds needs{.check = [power = next->iNeedFightPower](const RPCondition&, bool) {
    return power <= player().getFightPower();
  }};
  // Without an item or an amount, the condition rests on fight power alone.
  if (next->iNeedItemId > 0 && next->iNeedItemNum > 0) needs.items[next->iNeedItemId] = next->iNeedItemNum;
  badges().updateCondition(RPSystem::HonoraryTitle, title, std::move(needs));
}

void ZQHonararyTitle::refreshRPEffectLevelup() {
  badges().removeConditions(RPSystem::HonoraryEffect);
  const auto first = getMinWeaponHonorID();
  if (!first) return;
  const int title = player().getHonorID(), effect = player().getHonorWeaponEffectID();
  // If effects begin at level 5, a role without one aims at max(5, 1) = 5, and a role with effect
  // 7 at 8.
  const std::int64_t id = std::max<std::int64_t>(*first, effect + std::int64_t{1});
  if (effect != 0 && id >= title) return;
  const TitleLevel next(id);
  if (next && next->iWeaponEffectItemId > 0 && next->iWeaponEffectItemNum > 0)
    badges().updateCondition(RPSystem::HonoraryEffect, title,
                             {.items = {{next->iWeaponEffectItemId, next->iWeaponEffectItemNum}}});
}

bool ZQHonararyTitle::getRedPoint() { return badges().checkButtonRP(EMainSystemButton::HonorTitle, true); }

// Goes through the rows in table order, counted from 1, and stops at the first with an effect.
std::optional<int> ZQHonararyTitle::getMinWeaponHonorID() const {
  auto& table = ZQCsvHonorarytitleManager::Instance();
  for (int i = 1; i <= table.getDatasCount(); ++i)
    if (const auto* row = table.getDataByCsvIndex(i); row && TitleLevel(row->iID).weaponEffect() > 0)
      return row->iID;
  return std::nullopt;
}

}  // namespace zq
