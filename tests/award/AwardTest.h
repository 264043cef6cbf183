// The sample game on Wednesday, 2026-03-11 at 10:00, the server's third day, with a role of level 30.
#pragma once

#include "award/award.enums.h"
#include "award/uineweventmain.h"
#include "core/ZQGameClient.h"
#include "protocol/award_protocol.h"
#include "protocol/charge_protocol.h"
#include "support/GameTables.h"
#include "trade/TradeTest.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {

using testing::Not;

class AwardTest : public TradeTest {
 protected:
  // Rows of the hub in the sample game.
  enum Page { SevenDays = 19, Online, Levels, Rest, Cards, Fund, Cat, DailySum, DailyPacks };
  static constexpr const char* kHub = "uineweventmain";

  void SetUp() override {
    logIn({.level = 30});
    client->wait(1);
  }
  // In place of SetUp's login.
  void logInWith(const std::string& name, std::map<std::string, std::string> tables) {
    start(packTablesOverSample("award-" + name, std::move(tables)));
    // Start-up is counted in frames, which a test may have made long.
    client->waitUntil(3000 * frame, [] { return isShown("uilogin"); });
    AwardTest::SetUp();
  }

  template <class Message, class Fill>
  void tell(Fill fill) {
    Message message;
    fill(message);
    receive(message);
  }
  void openPage(int row) {
    // The cat's page is listed only once the hub has asked for it.
    for (int times = row == Cat ? 2 : 1; times > 0; --times) {
      uineweventmain::Instance().show(row);
      settle();
    }
  }
  void open(const std::string& dialog) {
    ASSERT_TRUE(ZQOpenUIAction::Instance().open(dialog));
    settle();
  }
  static bool isNotified(const std::string& words) {
    return HeadlessUI::shows(screen("uinotification"), words);
  }
  // "Copper Ore 3"
  static std::string cell(const std::string& dialog, const std::string& path,
                          Place place = Place::current()) {
    return sees(dialog, path)
               ? text(dialog, path + "/text_name", place) + " " + text(dialog, path + "/text_num", place)
               : "";
  }
  // Which rows of a list show this child, and which can be tapped there.
  static std::vector<int> rowsWith(const std::string& dialog, const std::string& list,
                                   const std::string& child, bool enabledOnly = false) {
    std::vector<int> rows;
    for (int row = 0, count = control(dialog, list).rowCount(); row < count; ++row)
      if (const auto shown =
              HeadlessUI::Instance().findVisible(dialog, list + "/" + std::to_string(row) + "/" + child);
          shown && (!enabledOnly || shown->isEnabled()))
        rows.push_back(row);
    return rows;
  }
  static std::vector<int> rowsToTap(const std::string& dialog, const std::string& list,
                                    const std::string& child) {
    return rowsWith(dialog, list, child, true);
  }
  static bool hasButton(const std::string& icon) {
    return HeadlessUI::shows(screen("uimainsystembutton"), icon);
  }
};

}  // namespace zq
