/*
 * Checks the player's level and power against a dungeon's needs, and starts a dungeon at once or
 * after a question.
 */
#include "ectype/EntryChecks.h"

#include "actor/ZQActorMain.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "ectype/ZQEctypeManager.h"
#include "ui/ask.h"
#include "ui/notify.h"

namespace zq {

bool meetsEntryNeeds(const ZQCsvEctypeBaseInfo& dungeon) {
  const ZQActorMain& main = ZQActorMain::Instance();
  // Level comes first, and only the first shortfall is told. A value equal to the need passes.
  if (main.getLevel() < dungeon.iEnterLevel)
    notify("uiectypebattleenter_level_limit", dungeon.iEnterLevel);
  else if (main.getFightPower() < dungeon.iEnterPowerNeed)
    notify("uiectypebattleenter_power_limit", dungeon.iEnterPowerNeed);
  else
    return true;
  return false;
}

bool startAsAdvised(const ZQCsvEctypechapterui& place) {
  // Copies the id instead of referring to the row, because the answer may come after this function
  // has returned.
  const auto start = [dungeon = place.iEnterID] { ZQEctypeManager::Instance().start(dungeon); };
  const bool strong = ZQActorMain::Instance().getFightPower() >= place.iPowerAdvice;
  strong ? start() : ask(gameText("uiectypefinish_next_confrim", place.iPowerAdvice), start);
  return strong;
}

}  // namespace zq
