/*
 * Drives the ranking dialog through its labels, pages and buttons and checks both what it shows
 * and which requests it sends. The sample server answers from its own list unless answerWith()
 * puts a single known entry in its place, which open() then loads by showing a list and letting it
 * settle. Fetched lists are kept for a minute, so a test that wants a fresh answer opens another
 * list or lets that time pass.
 */
#include "ArenaTest.h"
#include "arena/uirank.h"
#include "core/ZQCommon.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "protocol/item_protocol.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

class RankingTest : public ArenaTest {
 protected:
  void open(int mainLabel = 1, int subLabel = 1) {
    uirank::Instance().show(mainLabel, subLabel);
    settle();
  }
  // Each request as list type, first and last place, with places counted from 0.
  static std::vector<std::array<int, 3>> requests() {
    std::vector<std::array<int, 3>> all;
    for (const auto& req : sent<RankListReqC2M>())
      all.push_back({req.ranktype(), req.beginrank(), req.endrank()});
    return all;
  }
  // Every list is this one entry, which is also the player's own.
  static void answerWith(const RankData& entry, bool mine = true) {
    server().on<RankListReqC2M>([=](const RankListReqC2M& req) {
      RankListAckM2C ack;
      ack.set_ranktype(req.ranktype());
      ack.add_rankdata(entry);
      if (mine) ack.set_myrankdata(entry);
      server().send(ack);
    });
  }
  // The values differ so that a column shows which one it took. The last, 2^60 + 5, would not
  // survive a 32-bit integer or a double, whose steps are 256 wide there.
  static RankData firstPlace(std::int64_t id = 901) {
    RankData entry;
    entry.set_rank(1);
    entry.set_id(Int64(id));
    entry.set_text1("Kite");
    entry.set_text2("Wardens");
    entry.set_value1(Int64(1));
    entry.set_value2(Int64(2));
    entry.set_value3(Int64(3));
    entry.set_value4(Int64(std::int64_t{1} << 60 | 5));
    return entry;
  }
};

TEST_F(RankingTest, PagesComeAtTheListsEndAndStayForAMinute) {
  using Request = std::array<int, 3>;
  open();
  play("scroll uirank uilist_rank 1\nwait 0.2");
  EXPECT_THAT(requests(), ElementsAre(Request{1, 0, 9}));
  EXPECT_EQ(sent<RankListReqC2M>().at(0).playerid().value(), role().id);
  // Row 9 ends the first page and fetches the next. Row 19 ends that one only 0.2 seconds later
  // and fetches nothing; the same scroll 2 seconds on does.
  play("scroll uirank uilist_rank 9\nwait 0.2\nscroll uirank uilist_rank 19\nwait 2");
  EXPECT_THAT(requests(), ElementsAre(Request{1, 0, 9}, Request{1, 10, 19}));
  play("scroll uirank uilist_rank 19\nwait 3\nscroll uirank uilist_rank 24\nwait 0.2");
  // A full page would run to 29, but the range is cut at 25.
  EXPECT_EQ(requests().back(), (Request{1, 20, 25}));
  EXPECT_EQ(control("uirank", "uilist_rank").rowCount(), SampleArena::kRanked);
  EXPECT_EQ(text("uirank", "uilist_rank/24/text_info1"), "25");

  // Rank 1 is already held, so this entry must not add a row.
  RankListAckM2C repeated;
  repeated.set_ranktype(1);
  repeated.add_rankdata(firstPlace());
  receive(repeated);
  EXPECT_EQ(control("uirank", "uilist_rank").rowCount(), SampleArena::kRanked);

  server().forget();
  open();
  EXPECT_EQ(text("uirank", "uilist_rank/0/text_info2"), "Kite");
  EXPECT_TRUE(requests().empty());
  // With the minute over, the list starts again at its first page, though three had been loaded.
  client->wait(60);
  open();
  EXPECT_THAT(requests(), ElementsAre(Request{1, 0, 9}));
}

TEST_F(RankingTest, EachKindOfListHasItsColumns) {
  answerWith(firstPlace());
  const std::string first = ZQCommon::getActorProfessionText(1), second = ZQCommon::getActorProfessionText(2);
  const struct {
    int mainLabel, subLabel;
    Texts columns;
    const char* title;
  } cases[] = {{1, 1, {"Kite", first, "2"}, "title:honor_3"},
               {1, 2, {"Kite", "Wardens", "1"}, "title:honor_2"},
               {2, 1, {"III Mist Crane", "Kite", "1"}, nullptr},
               {2, 2, {"Kite", "Wardens", "1"}, nullptr},
               {4, 1, {"Kite", "1", ""}, nullptr},
               {5, 1, {"Kite", "1", "2"}, nullptr}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.mainLabel * 10 + c.subLabel);
    open(c.mainLabel, c.subLabel);
    // The entry is also the player's own, so its row and the player's line have to show the same
    // three columns.
    for (const std::string cell : {"uilist_rank/0/text_info", "text_playerinfo"})
      EXPECT_EQ((Texts{text("uirank", cell + "2"), text("uirank", cell + "3"), text("uirank", cell + "4")}),
                c.columns);
    ASSERT_EQ(sees("uirank", "uilist_rank/0/image_honorarytitle"), c.title != nullptr);
    EXPECT_TRUE(!c.title || control("uirank", "image_playerinfohonorarytitle").image() == c.title);
  }
  EXPECT_EQ(text("uirank", "text_tips4"), "Members");

  const auto& dungeon = *ZQCsvEctypechapteruiManager::Instance().getDatas().at(1);
  RankData entry = firstPlace();
  // This list reads value1 as a dungeon's iEnterID and names its chapter and section, while the
  // profession comes from value2, here 2.
  entry.set_value1(Int64(dungeon.iEnterID));
  answerWith(entry);
  open(1, 3);
  EXPECT_EQ(text("uirank", "text_playerinfo3"), second);
  EXPECT_THAT(text("uirank", "text_playerinfo4"),
              testing::EndsWith(formatText(" %d-%d", dungeon.iChapterID, dungeon.iSectionID)));
}

TEST_F(RankingTest, LabelsOpenTheirListsAndTheChoiceIsKept) {
  open();
  play("tap uirank uilist_ranktype/[Renown]/toggle_ranktype\nwait 0.2");
  EXPECT_THAT(screen("uirank"), testing::AllOf(HasSubstr("Beauties"), Not(HasSubstr("Swordsmen"))));
  EXPECT_TRUE(sees("uirank", "text_noranking"));
  play("tap uirank uilist_ranktype/[Beauties]/toggle_ranktype\nwait 0.2");
  EXPECT_FALSE(sees("uirank", "text_noranking") || sees("uirank", "group_playerinfo"));
  EXPECT_EQ(requests().size(), 3u);
  EXPECT_EQ(requests().back()[0], ERankListType::eRankListType_PopularityFemale);

  int returns = 0;
  ZQOpenUIAction::Instance().setUIBackFunc([&] { ++returns; });
  play("tap uirank button_close\nwait 1");
  EXPECT_EQ(returns, 1);
  // Shown without labels, the dialog returns to the last choice.
  uirank::Instance().SetShow(true);
  EXPECT_TRUE(control("uirank", "uilist_ranktype/[Beauties]/toggle_ranktype").GetToggleOn());

  // Labels that don't exist give an empty list and ask the server for nothing, so the count stays
  // at 3.
  open(9, 9);
  EXPECT_EQ(control("uirank", "uilist_rank").rowCount(), 0);
  EXPECT_EQ(requests().size(), 3u);
}

TEST_F(RankingTest, TheCheckButtonAsksForAnotherPlayerOrAnyPet) {
  server().on<CatPlayerBaseInfoReqC2G>([](const auto&) {});
  const auto check = [&](std::int64_t id, int mainLabel) {
    answerWith(firstPlace(id));
    open(mainLabel, 1);
    play("tap uirank uilist_rank/0/button_check\nwait 0.2");
  };
  // The role's own entry in list 1 and any entry in list 5 send nothing. List 4 asks for the
  // player, and list 2 for the pet even though it is the role's own.
  check(role().id, 1);
  check(901, 5);
  check(902, 4);
  check(role().id, 2);
  ASSERT_EQ(sent<CatPlayerBaseInfoReqC2G>().size(), 1u);
  EXPECT_EQ(sent<CatPlayerBaseInfoReqC2G>()[0].playerid().value(), 902);
  ASSERT_EQ(sent<CatPlayerPetReqC2G>().size(), 1u);
  EXPECT_EQ(sent<CatPlayerPetReqC2G>()[0].petguid(), firstPlace().value4());
}

TEST_F(RankingTest, RewardedPlacesShowTheirItemsAndARowWithoutAnEntryNothing) {
  open();
  EXPECT_TRUE(sees("uirank", "uilist_rank/1/image_top2"));
  EXPECT_FALSE(sees("uirank", "uilist_rank/2/button_reward"));
  play("tap uirank uilist_rank/0/button_reward");
  EXPECT_THAT(column("uirankreward", "uilist_item", "text_num"), ElementsAre("", "5"));
  play("tap uirankreward button_close\nwait 1");

  RankData second = firstPlace();
  second.set_rank(2);
  answerWith(second, false);
  open(3, 1);
  // Entries are placed by rank, not by arrival: rank 2 alone goes to row 1 and leaves row 0 blank.
  EXPECT_EQ(text("uirank", "uilist_rank/0/text_info2"), "");
  EXPECT_FALSE(sees("uirank", "uilist_rank/0/button_check"));
}

}  // namespace
}  // namespace zq
