// What items set off in the features around the bag.
#include <gmock/gmock.h>

#include "chat/ZQChat.h"
#include "chat/ZQChatData.h"
#include "item/ZQCsvItemsource.h"
#include "item/ZQPackageMain.h"
#include "item/item.enums.h"
#include "item/uiitemsource.h"
#include "league/ZQLeague.h"
#include "protocol/player_protocol.h"
#include "support/SampleGameTest.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/uibase.h"

namespace zq {
namespace {

using testing::HasSubstr;
using testing::Not;

// Drives a logged-in sample role through script lines, direct calls or server notices, then reads
// what another feature shows of it: a window's text, a toast or the chat. Each test first makes
// sure of the state before the change, or uses a number that only the change can produce, so that
// an older text can't pass for the new one.
class ItemSeamsTest : public SampleGameTest {
 protected:
  static void open(const char* name) { ASSERT_TRUE(ZQOpenUIAction::Instance().open(name)); }
  // The result is taken before settle(), which lets the game react, so a caller can check toasts
  // and windows right after this returns.
  bool followSource(int type, int id) {
    const bool followed = uiitemsource::Instance().doSourceFunction({.iType = type, .listIParam = {id}}, 0);
    settle();
    return followed;
  }
};

TEST_F(ItemSeamsTest, SourcesLeadToOpenDungeonsAndToActivities) {
  logIn({.level = 30});
  EXPECT_FALSE(followSource(ItemSourceType::MultiEctype, 1404));
  EXPECT_TRUE(toast("That dungeon is still locked."));
  EXPECT_FALSE(isShown("uiectypebattlemain"));

  EXPECT_TRUE(followSource(ItemSourceType::SingleEctype, 1401));
  EXPECT_THAT(screen("uiectypebattlemain"), HasSubstr("The Wilds"));
  EXPECT_TRUE(followSource(ItemSourceType::Activity, 103));
  EXPECT_THAT(screen("uiactivitylist"), HasSubstr("Green Warden"));
}

TEST_F(ItemSeamsTest, BoundGoldDoesNotGiveAwayWhereAWheelWillStop) {
  logIn({.level = 30});
  // The notice carries the new total, not the gain, so the amount is added to what the bag holds:
  // with 100 bound gold, gain(71) sends 171.
  const auto gain = [this](int amount) {
    LockGoldChangeNtfG2C ntf;
    ntf.set_lockgold(ZQPackageMain::Instance().getLockGold() + amount);
    server().send(ntf);
    return toast(formatText("You gain %d bound gold.", amount));
  };
  open("uiluckdraw");
  // The two amounts differ, so the toast for 72 can't be mistaken for a late one for 71.
  EXPECT_FALSE(gain(71));
  uibase::find("uiluckdraw")->SetShow(false);
  EXPECT_TRUE(gain(72));
}

TEST_F(ItemSeamsTest, TheGiftListCountsWhatIsLeftAfterAGift) {
  logIn({.level = 30});
  play("befriend\ngive 421 4\nwait 1");
  open("uipresent");
  play("screen uipresent uilist_present/[Marsh Rose]\nexpect text_num: 4\ntap uipresent button_send");
  ASSERT_TRUE(toast("Your gift has arrived."));
  play("screen uipresent uilist_present/[Marsh Rose]\nexpect text_num: 3");
}

TEST_F(ItemSeamsTest, WhatAPartnerGainsIsToldInTheChat) {
  logIn({.level = 30});
  for (const auto& [item, name] :
       {std::pair{15101, "Linen Cap"}, {15202, "Sable's Soul"}, {15301, "Dim Soul"}}) {
    // Two gifts of different size: only the second can leave "You gain 3 x" as the last line, when
    // the role has already been given the item.
    play(formatText("give %d 2\nwait 1\ngive %d 3\nwait 1", item, item));
    const auto& history = ZQChat::Instance().getChatHistory();
    ASSERT_FALSE(history.empty());
    EXPECT_THAT(history.back()->strContent, testing::AllOf(HasSubstr("You gain 3 x"), HasSubstr(name)));
  }
}

TEST_F(ItemSeamsTest, AnOpenLeagueShopFollowsTheContribution) {
  logIn({.level = 30});
  play("league 3\nwait 1");
  ZQOpenUIAction::Instance().open("uishop", {220});
  settle();
  // Without this check the last one would prove nothing. The shop isn't opened again in between,
  // so it has to follow by itself.
  ASSERT_THAT(screen("uishop"), Not(HasSubstr("4321")));
  ZQLeague::Instance().setOffer(4321);
  EXPECT_THAT(screen("uishop"), HasSubstr("4321"));
}

}  // namespace
}  // namespace zq
