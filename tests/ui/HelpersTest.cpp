/*
 * Checks the small helpers that dialogs share: notices for results, countdowns, bindings of
 * buttons and toggles, parsing of table columns and the defusing of foreign text. The tests run
 * against the in-memory controls, and time passes only as the client is told to wait, so texts and
 * ticks can be compared closely.
 */
#include <gmock/gmock.h>

#include "common/Text.h"
#include "csvtable/Columns.h"
#include "network/protocol.enums.h"
#include "ui/Countdown.h"
#include "ui/UITest.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/uiboardleft.h"

namespace zq {
namespace {

using testing::DoubleNear;
using testing::ElementsAre;
using testing::HasSubstr;

using HelpersTest = UITest;

TEST_F(HelpersTest, NoRefusalPassesInSilence) {
  // The long wait lets earlier notices fade, so the text returned belongs to this call.
  const auto told = [&](const std::function<void()>& tell) {
    client->wait(10);
    tell();
    client->wait(0.5);
    return HeadlessUI::Instance().screenText();
  };
  static constexpr EnumMember kCodes[] = {{"Day", 4}, {"Fortnight", 5}};
  const std::string general = gameText("Unknown_Error");
  EXPECT_THAT(told([] { notifyResult(EnumMembers(kCodes), 4, "TimeStr_"); }),
              testing::AllOf(HasSubstr(gameText("TimeStr_Day")), testing::Not(HasSubstr(general))));
  // Code 5 has a name but no text for it, and 6 has not even a name. Both end in the general
  // notice.
  EXPECT_THAT(told([] { notifyResult(EnumMembers(kCodes), 5, "TimeStr_"); }), HasSubstr(general));
  EXPECT_THAT(told([] { notifyResult(EnumMembers(kCodes), 6); }), HasSubstr(general));
  EXPECT_THAT(told([] { notifyResult("faction_name_", 2); }), HasSubstr(gameText("faction_name_2")));
  EXPECT_THAT(told([] { notifyResult("faction_name_", 99); }), HasSubstr(general));
  EXPECT_THAT(told([] { EXPECT_TRUE(refused(4711)); }), HasSubstr(general));
  EXPECT_THAT(told([] { EXPECT_FALSE(refused(ESysErrorType::ESuccess)); }), testing::Not(HasSubstr(general)));
}

TEST_F(HelpersTest, ACountdownRunsOnlyWhileItsDialogShows) {
  uibase& dialog = uiboardleft::Instance();
  Countdown countdown(dialog);
  std::vector<double> drawn;
  int ends = 0;
  const auto start = [&] {
    dialog.SetShow(true);
    countdown.start(
        2.5, [&](double left) { drawn.push_back(left); }, [&] { ++ends; });
  };
  start();
  client->wait(5);
  // The first drawing comes at once and the next ones a second apart. The last step is shorter, so
  // 0 is drawn instead of a negative rest.
  EXPECT_THAT(drawn, ElementsAre(2.5, DoubleNear(1.5, 0.11), DoubleNear(0.5, 0.15), 0));
  EXPECT_EQ(ends, 1);

  // Shown again before the next tick, it doesn't go on with the old time.
  for (const bool unloaded : {false, true}) {
    drawn.clear();
    start();
    // Both ways of leaving come before the first tick, so neither another drawing nor another end
    // may follow.
    unloaded ? dialog.Unload() : dialog.SetShow(false);
    dialog.SetShow(true);
    client->wait(5);
    EXPECT_THAT(drawn, ElementsAre(2.5)) << unloaded;
    EXPECT_EQ(ends, 1);
  }
}

TEST_F(HelpersTest, ARowsControlHandsOnItsNumberAndMayRefillItsRow) {
  const auto button = std::make_shared<HeadlessControl>("button"),
             toggle = std::make_shared<HeadlessControl>("toggle");
  std::vector<std::string> heard;
  // Each handler binds its own control anew while it is still running and reads its row
  // afterwards. The running handler must therefore outlive its replacement.
  const std::function<void(int, std::string)> fill = [&](int key, std::string row) {
    bindButton(button, key, [&, row](int number) {
      fill(number + 1, "next");
      heard.push_back(formatText("click %s %d", row, number));
    });
    setChoice(toggle, key != 7, key, [&, row](const UIObject& changed) {
      fill(7, "again");
      heard.push_back(formatText(changed->GetToggleOn() ? "on %s %d" : "off %s %d", row, numberOf(changed)));
    });
  };
  fill(3, "a row with a long name");
  button->raise(UIConstants::EVENT_ButtonClick);
  // The first click bound number 4 with the row "next", which this one reports.
  button->raise(UIConstants::EVENT_ButtonClick);
  EXPECT_THAT(heard, ElementsAre("click a row with a long name 3", "click next 4"));

  heard.clear();
  toggle->SetToggleOn(false);
  // The refill with key 7 turns the toggle off again before its state is read, hence "off"
  // although it was switched on. Setting it this way doesn't call the handler, or the two would
  // recurse.
  toggle->SetToggleOn(true);
  EXPECT_THAT(heard, ElementsAre("off next 7", "off again 7"));

  heard.clear();
  bindToggle(toggle, 8, [&](int number) { heard.push_back(std::to_string(number)); });
  toggle->SetToggleOn(true);
  // A handler bound like this hears only the switching on.
  toggle->SetToggleOn(false);
  EXPECT_THAT(heard, ElementsAre("8"));
}

TEST_F(HelpersTest, ColumnsOfSeveralValues) {
  // Bars part the groups and semicolons the values. What isn't a number counts as 0, and the bar
  // at the end opens no further group.
  EXPECT_EQ(numberGroups("1;2.5|x;4|"), (NumberGroups{{1, 2.5}, {0, 4}}));
  EXPECT_TRUE(numberGroups("null").empty());
  const std::vector<int> list{7, 8};
  // Entries count from 1, and positions outside the list give 0.
  EXPECT_THAT((std::array{entryOf(list, 0), entryOf(list, 1), entryOf(list, 2), entryOf(list, 3)}),
              ElementsAre(0, 7, 8, 0));
}

TEST_F(HelpersTest, OtherPlayersWordsAreNoMarkup) {
  // Angle brackets become their full-width forms, and the line break and the tab each become one
  // space.
  EXPECT_EQ(defuse("<a href=1>林</a>\n\t!"), "＜a href=1＞林＜/a＞  !");
  // Even where line breaks are kept, the carriage return turns into a space.
  EXPECT_EQ(defuse("one\r\ntwo\u2028", LineBreaks::Keep), "one \ntwo\u2028");
}

}  // namespace
}  // namespace zq
