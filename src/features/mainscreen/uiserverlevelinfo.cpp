/*
 * Fills the window each time it is shown: the server's level, the date on which the next level
 * comes, and one of two texts for whether the player has reached the present one.
 */
#include "mainscreen/uiserverlevelinfo.h"

#include "actor/ZQActorMain.h"
#include "core/Calendar.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvServerlevel.h"

namespace zq {

void uiserverlevelinfo::onShow() {
  const ZQGameClient& client = ZQGameClient::Instance();
  const int level = client.getServerLevel(), today = client.getServerDay();
  _text_serverlevel->SetPureText(std::to_string(level));

  const auto& rows = ZQCsvServerlevelManager::Instance();
  const ZQCsvServerlevel* next = nullptr;
  // Takes the first row with a later day, so the rows must be in order of day.
  for (int i = 1; i <= rows.getDatasCount() && !next; ++i)
    if (const auto* row = rows.getDataByCsvIndex(i); row->iDay > today) next = row;
  if (next) {
    // With today at 10 and the next row at day 13, three days are added.
    const Calendar::Date date = Calendar::toDate(client.getServerDayMsgTime() +
                                                 1.0 * (next->iDay - today) * ZQConstants::OneDaySceond);
    _text_unlockday->SetText(gameText("uiserverlevelinfo_date", date.year, date.month, date.day));
  } else {
    _text_unlockday->SetText(gameText("uiserverlevelinfo_toplevel"));
  }

  const bool reached = ZQActorMain::Instance().getLevel() >= level;
  _text_serverlevelinfo1->SetActive(reached);
  _text_serverlevelinfo2->SetActive(!reached);
}

}  // namespace zq
