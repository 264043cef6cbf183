/*
 * Fills the dialog when it opens with the server level, the date of the next unlock and one of two
 * texts, chosen by whether the player's level has reached the server's. The date comes from the
 * first table row whose day is later than the server's today.
 */
#include "ui/uiserverlevelinfo.h"

#include <ctime>

#include "actor/ZQActorMain.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvServerlevel.h"

void uiserverlevelinfo::onShow() {
  const ZQGameClient& client = ZQGameClient::Instance();
  const int level = client.getServerLevel(), today = client.getServerDay();
  _text_serverlevel->SetPureText(std::to_string(level));

  const auto& rows = ZQCsvServerlevelManager::Instance();
  const ZQCsvServerlevel* next = nullptr;
  // Indexes run from 1 to the count inclusive. The search stops at the first later day, so the
  // nearest one is found only while the rows are in ascending order of iDay.
  for (int i = 1; i <= rows.getDatasCount() && !next; ++i)
    if (const auto* row = rows.getDataByCsvIndex(i); row->iDay > today) next = row;
  if (next) {
    // With today 3 and a row for day 10, this is the server's day message time plus seven days.
    const auto time = static_cast<std::time_t>(client.getServerDayMsgTime() +
                                               1.0 * (next->iDay - today) * ZQConstants::OneDaySceond);
    std::tm date{};
    localtime_r(&time, &date);
    // tm_year counts from 1900 and tm_mon from 0, hence the two additions.
    _text_unlockday->SetText(
        gameText("uiserverlevelinfo_date", date.tm_year + 1900, date.tm_mon + 1, date.tm_mday));
  } else {
    _text_unlockday->SetText(gameText("uiserverlevelinfo_toplevel"));
  }

  const bool reached = ZQActorMain::Instance().getLevel() >= level;
  _text_serverlevelinfo1->SetActive(reached);
  _text_serverlevelinfo2->SetActive(!reached);
}
