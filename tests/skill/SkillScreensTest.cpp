/*
 * Drives the skill windows of a headless client with taps and simulated server answers, and checks
 * what is shown and which requests are sent. Generated tables supply arts, skills, talents and
 * costs by simple formulas, so an expected text can be worked out from an id and a level. One
 * fixture starts the client on those tables, and a second adds helpers that set what the player
 * has learnt and owns. Tests usually put that state in place, open a page, tap and compare.
 * Opening a page forgets earlier requests, so state must be ready before it and requests counted
 * after it.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "login/ZQUserConfig.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/item_define.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uiplayerskill.h"
#include "skill/uiplayerskillshow.h"
#include "skill/uiplayerskilltalent.h"
#include "skill/uiplayerskilltips.h"
#include "support/Bag.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"
#include "ui/fillParams.h"
#include "ui/uinotification.h"

namespace zq {
namespace {

constexpr char kWindow[] = "uiplayerskill", kLevelup[] = "uiplayerskilllevelup",
               kAdvance[] = "uiplayerskilladvance", kSet[] = "uiplayerskillset",
               kTalent[] = "uiplayerskilltalent", kTips[] = "uiplayerskilltips";
// The art rows stop at level 9, so an art at this level has no next row and the screens must treat
// it as finished.
constexpr int kScroll = 3001, kTopArtLevel = 9;

// Button b has martial art 10 + b and skill 1b0, from button 4 on also the variant 1b5, which comes at
// level 3. Each star adds 1 to a skill's id. Level n of an art asks for player level n + 10, 100 n money and
// 10 n skill experience.
std::map<std::string, std::string> growthTables() {
  // Skill 110 sits on button 1 and names art 11, which gets no rows in the art table. Its
  // description therefore keeps |Param1| as written when the tips show it.
  std::string skills = "iSkillID,strName,strIcon,iCD\n110,Slash,icon110,0\n";
  std::string lines =
      "iSkillID,iProfession,iAdvanceID,iAdvanceLv,iButtonID,iButtonIndex,iMartialArtID,iNeedMartialArtLv,"
      "listINeedItem,iBreakCountLimit,strSkillDesc,listStrAdvanceLvDesc,strSimpleDesc,strChanceText\n"
      "110,1,1,0,1,1,11,0,,0,Plain |Param1|,,,\n";
  // Art 22 belongs to profession 2. A player of profession 1 must not see it, which is why the art
  // list is expected to have 5 rows, arts 12 to 16.
  std::string arts =
      "iMartialArtID,iLevel,iProfession,strMartialArtName,iNeedPlayerLv,n64CostMoney,n64CostSkillExp,iUIType,"
      "strMartialArtIcon,listStrSkillName,listISkillID,listStrSkillDesc,listStrSkillUnlockInfo,"
      "listStrDescParam\n22,0,2,Foreign,0,0,0,1,,,,,,\n";
  int line = 2;
  for (int button = 2; button <= 6; ++button) {
    const int variants = button < 4 ? 1 : 2, art = 10 + button, first = 100 + 10 * button;
    for (int variant = 0; variant < variants; ++variant, ++line)
      for (int star = 0; star <= 4; ++star) {
        // For button 4, variant 1 and star 2 this gives 140 + 5 + 2 = 147. Five stars fill the gap
        // between variants exactly, 140 to 144 and 145 to 149, so a sixth star would collide with
        // the next variant.
        const int id = first + 5 * variant + star;
        skills += formatText("%d,Skill%d,icon%d,8000\n", id, id, id);
        // A star's row holds the price of reaching it: art level 2 * star and star + 1 scrolls.
        // Its try limit, star + 3, counts while the player stands on that star. With skill 121 the
        // screens thus take 4 tries from its own row, but art level 4 and 3 scrolls from the row
        // of 122.
        lines +=
            formatText("%d,1,%d,%d,%d,%d,%d,%d,%d;%d,%d,Hits for |Param2|,one;two;three;four,Brief,Likely\n",
                       id, line, star, button, variant + 1, art, 2 * star, kScroll, star + 1, star + 3);
      }
    // Row n holds the cost of the step from n - 1 to n. Row 0 gives values to an art that is not
    // learnt yet, so the second parameter of art 15 is then 0 + 70 = 70.
    for (int level = 0; level <= kTopArtLevel; ++level)
      arts += formatText(
          "%d,%d,1,Art%d,%d,%d,%d,%d,art%d,First;Second,%d;%d,A |Param1|;B |Param2|,null;%s,%d;%d\n", art,
          level, art, level + 10, 100 * level, 10 * level, variants, art, first, first + 5,
          level < 3 ? "Comes at 3" : "null", level + 50, level + 70);
  }
  // The amplify table is looked up by the art's target level minus the server level. Going from 5
  // to 6, server level 6 gives 0 and factor 1.5, and server level 1 gives 5, past the last row,
  // and factor 3. Factor 0 at a difference of 1 leaves the price alone, and so does a negative
  // difference, despite the 9 in the row for -1.
  return {{"skill/skill", skills},
          {"skill/proskilladvance", lines},
          {"skill/martialartlevel", arts},
          {"skill/sectname", "iProID,strSectName1,strSectName2\n1,River,Peak\n"},
          {"growthup/skillexpamplify", "iExpDValue,fCoefficient\n-1,9\n0,1.5\n1,0\n4,3\n"},
          {"skill/talent",
           "iTalentID,iTalentLv,iProfession,strName,strAddAttr,n64CostExp,n64CostMoney,iNeedPlayerLv,"
           "listINeedItem,strIcon,strInfo\n"
           "1,1,1,Vigour,HPMax;0;0,0,0,0,,heart,More health\n"
           "1,2,1,Vigour,HPMax;25;0,40,300,15,3001;2,heart,More health\n"
           "2,1,2,Foreign,HPMax;1;0,0,0,0,,,\n"
           "3,1,1,Edge,PhysicalAttack;0;2,0,0,0,,blade,Sharper\n"
           "3,2,1,Edge,PhysicalAttack;0;5,10,10,1,3001;2;7,blade,Sharper\n"},
          {"item/item", "iItemID,strType,strName,strIcon,iQuality\n3001,other,Scroll,scroll,1\n"},
          {"mainsystembutton", "iListtype,iButtontype\n1,4\n"},
          {"unlockmodule", "iID,iUnlockLevel\n34,1\n"},
          {"config", "iResetAdvanceFreeLevel,iResetAdvanceCost\n25,60\n"}};
}

// Starts an online client on the growth tables with main actor 1. Tests that need these tables but
// none of the helpers for learnt skills and means can derive from it directly.
class GrowthTables : public SampleGameTest {
 protected:
  GrowthTables() {
    // Being static, the tables are packed when the first test is constructed and reused by later
    // tests in the same process, so a test must not expect changes to growthTables() per case.
    static const std::string game = packTables("growth-tables", growthTables());
    start(game);
    startUp();
    // The client is switched to online and given its main actor before it connects, and settle()
    // runs last, so a test body starts with the connection already made.
    ZQConfig::Instance().bIsOffline = false;
    ZQActorManager::Instance().createMain(1);
    ZQDrovNetwork::Instance().connectToServer("test", 1);
    settle();
  }
};

// Learnt skills and level rises enter through the client's own message handlers, so the windows
// react to them as to server messages. Player level, purse, experience and bag are set directly
// instead.
class SkillScreensTest : public GrowthTables {
 protected:
  struct Learnt {
    std::map<int, int> arts = {{12, 2}, {14, 2}};
    std::vector<int> installed = {110, 120, 140}, spare = {};
    std::map<int, int> tries = {}, talents = {};
    bool opened = true;
  };
  // The defaults pay for the usual next step, art 12 or 14 from 2 to 3 at player level 13, 300
  // money and 30 skill experience. Player level 20 lies below server level 30, and in that state
  // player experience does not make up for missing skill experience.
  struct Means {
    int level = 20, serverLevel = 30, money = 5000, skillExp = 500, exp = 0, scrolls = 0, lockGold = 0;
  };

  // Profession 1 is the one that the generated rows belong to; the rows named Foreign belong to
  // profession 2 and must stay hidden.
  SkillScreensTest() { player.setProfession(1); }

  // Sends a complete set of data, so fields left out of the argument go back to their defaults. A
  // later learn({.installed = {122}}) also puts arts 12 and 14 back to level 2 and drops spare
  // skills, tries and talents.
  void learn(const Learnt& learnt) {
    SkillDataNtfG2C data;
    for (const auto& [art, level] : learnt.arts) set(data.add_martialart(), art, level);
    for (const int skill : learnt.installed) data.add_installskill().set_skillid(skill);
    for (const int skill : learnt.spare) data.add_leftskill(skill);
    for (const auto& [line, count] : learnt.tries) set(data.add_advancetime(), line, count);
    for (const auto& [talent, level] : learnt.talents) set(data.add_talent(), talent, level);
    data.set_open(learnt.opened);
    skills.onSkillDataNtfG2C(data);
  }
  // The target is taken by value, so these helpers rely on the message accessors handing out
  // handles that write into the parent message.
  static void set(MartialartData to, int art, int level) { to.set_martialartid(art), to.set_level(level); }
  static void set(AdvanceTimeData to, int line, int count) { to.set_advanceid(line), to.set_trytime(count); }
  static void set(IDLevelData to, int id, int level) { to.set_id(id), to.set_level(level); }
  // Sets all the means at once: a field left out returns to its default instead of keeping the
  // value of the last call. Zero scrolls means an empty bag, not a stack of none.
  void have(const Means& means) {
    player.setLevel(means.level);
    player.setSkillExp(UInt64(means.skillExp));
    player.setExp(Int64(means.exp));
    ZQGameClient::Instance().setServerLevel(means.serverLevel);
    setPurse(means.money, 0, means.lockGold);
    fillBag(means.scrolls > 0 ? std::vector{stackOf(kScroll, means.scrolls)} : std::vector<ItemData>{});
  }
  // Delivers a successful answer for one art, with the skills it brought, whether or not a request
  // went out before. That lets a test raise an art while a question is open or while another page
  // is showing.
  void rise(int art, int level, const std::vector<int>& granted = {}) {
    LevelupMartialartAckG2C ack;
    ack.set_ret(ESysErrorType::ESuccess);
    set(ack.add_data(), art, level);
    for (const int skill : granted) ack.add_skillid(skill);
    skills.onLevelupMartialartAckG2C(ack);
  }
  // From a clean screen, with nothing sent yet.
  void open(int tab) {
    // The message box is closed too, since a question left from the previous case would otherwise
    // be read as the answer to the next tap.
    for (const char* name : {kLevelup, kAdvance, kSet, kWindow, "uimessagebox"})
      uibase::find(name)->SetShow(false);
    // The notices must be on show for told() to find their words.
    uinotification::Instance().SetShow(true);
    window.show(tab);
    server().forget();
  }

  // An empty result means that no question is open, so comparing with "" checks that a tap went
  // through or was refused without asking.
  static std::string question() {
    return isShown("uimessagebox") ? text("uimessagebox", "text_message") : "";
  }
  static std::string param(const std::string& value) { return "<color=#66D966FF>" + value + "</color>"; }
  static std::string white(const std::string& value) { return "<color=#FFFFFFFF>" + value + "</color>"; }
  // One digit for each page in the order level-up, advance, set: "010" means that the advance page
  // alone is shown.
  static std::string tabs() {
    return formatText("%d%d%d", isShown(kLevelup), isShown(kAdvance), isShown(kSet));
  }
  // The notice comes, and has gone again before the next case.
  bool told(const std::string& words) {
    return toast(words) &&
           client->waitUntil(30, [&] { return !HeadlessUI::shows(screen("uinotification"), words); });
  }

  // Members are initialised after the base class, so these references are taken once GrowthTables
  // has started the client and created the main actor.
  ZQActorMain& player = ZQActorMain::Instance();
  ZQPlayerSkill& skills = ZQPlayerSkill::Instance();
  uiplayerskill& window = uiplayerskill::Instance();
};

// With two values given, |Param3| becomes blank while |Param9| stays as written. The third
// argument limits how many placeholders are touched: with 1, |Param2| stays although a value for
// it exists. Once the colour setting is cleared, values appear without colour tags.
TEST_F(SkillScreensTest, DescriptionsTakeTheValuesOfTheLevel) {
  EXPECT_EQ(fillParams("|Param2| and |Param2|, |Param3|; |Param9| |Param1|%", {"5%", "7"}),
            param("7") + " and " + param("7") + ", ; |Param9| " + param("5%") + "%");
  ZQConfig::Instance().strColorSkillParam.clear();
  EXPECT_EQ(fillParams("|Param1| |Param2|", {"a", "b"}, 1), "a |Param2|");
}

TEST_F(SkillScreensTest, TheWindowOpensWhereThereIsSomethingToDo) {
  // The first case leads to the advance page although a level-up is affordable, because the data
  // says the skills were not opened before. After that a possible level-up wins over a possible
  // advance, and with nothing to do the level-up page is the fallback. Two scrolls are exactly
  // what the step from 120 to 121 costs.
  const struct {
    bool opened;
    int money, scrolls;
    const char* tabs;
  } cases[] = {{false, 5000, 0, "010"}, {true, 5000, 2, "100"}, {true, 0, 2, "010"}, {true, 0, 0, "100"}};
  for (const auto& one : cases) {
    have({.money = one.money, .scrolls = one.scrolls});
    learn({.opened = one.opened});
    open(uiplayerskill::None);
    EXPECT_EQ(tabs(), one.tabs) << &one - cases;
    EXPECT_EQ(sees(kWindow, "image_redpoint_levelup"), one.money > 0);
    EXPECT_EQ(sees(kWindow, "image_redpoint_advance"), one.scrolls > 0);
    // The flag is expected to be set after opening in all four cases, including the one where the
    // server data said false.
    EXPECT_TRUE(skills.bFirstOpenSkillUI);
  }

  // Here the page is asked for by name, so the choice by red points does not apply, and the tab's
  // toggle has to follow the page.
  window.show(uiplayerskill::Set);
  EXPECT_EQ(tabs(), "001");
  EXPECT_TRUE(control(kWindow, "toggle_set").GetToggleOn());
  play("tap uiplayerskill toggle_advance");
  EXPECT_EQ(tabs(), "010");
  play("tap uiplayerskill toggle_levelup");
  EXPECT_EQ(tabs(), "100");
  play("tap uiplayerskill button_close");
  EXPECT_EQ(tabs(), "000");
  EXPECT_FALSE(window.IsShow());
}

// The means change while the set page is open, so marks worked out on opening would be stale. With
// 200 money art 14 can go from 1 to 2, but art 12 would need 300 for level 3.
TEST_F(SkillScreensTest, RedPointsAreFreshOnEachTabAndOnTheMainScreenAfterwards) {
  have({.money = 0});
  learn({.arts = {{12, 2}, {14, 1}}});
  uimainsystembutton& hub = uimainsystembutton::Instance();
  hub.SetShow(true);
  open(uiplayerskill::Set);
  have({.money = 200, .scrolls = 2});
  play("tap uiplayerskill toggle_levelup");
  EXPECT_FALSE(sees(kLevelup, "uilist_martialartlist/[Art12]/image_redpoint"));
  EXPECT_TRUE(sees(kLevelup, "uilist_martialartlist/[Art14]/image_redpoint"));
  play("tap uiplayerskill toggle_advance");
  // Two scrolls suffice for both lines, yet 141 also needs art 14 at level 2 and it is at 1, so
  // just the line of skill 120 is marked.
  EXPECT_TRUE(sees(kAdvance, "group_skill01/image_redpoint"));
  EXPECT_FALSE(sees(kAdvance, "group_skill03/image_redpoint"));

  // Closing the window has to bring the main screen up to date, because a level-up and an advance
  // are still possible at this point.
  hub.refreshMainRedPoint({});
  window.SetShow(false);
  EXPECT_TRUE(hub.isMainRedpoint());
}

TEST_F(SkillScreensTest, ShowsEachMartialArtAsFarAsItIsLearnt) {
  // Level 3 of art 12 costs 300 money and 30 skill experience, so the money is one short and shown
  // red while the experience is exactly enough and shown white.
  have({.money = 299, .skillExp = 30});
  learn({.arts = {{12, 2}, {13, kTopArtLevel}, {14, 2}}, .installed = {120, 130, 142}});
  open(uiplayerskill::Levelup);
  EXPECT_EQ(control(kLevelup, "uilist_martialartlist").rowCount(), 5);
  EXPECT_EQ(text(kLevelup, "text_martialartname"), "Art12");
  EXPECT_EQ(text(kLevelup, "text_curlv") + text(kLevelup, "text_nextlv"), "Level 2Level 3");
  // Level 2 gives the first parameter 2 + 50 = 52. An art with one variant uses group_skillinfo1,
  // one with two uses groups 2 and 3.
  EXPECT_EQ(text(kLevelup, "group_skillinfo1/text_skilldescription"), "A " + param("52"));
  EXPECT_FALSE(sees(kLevelup, "group_skillinfo2"));
  EXPECT_EQ(text(kLevelup, "text_costmoney") + " " + text(kLevelup, "text_costexp"), "300 30");
  EXPECT_EQ(text(kLevelup, "text_money") + text(kLevelup, "text_exp"), red("299") + white("30"));

  play("tap uiplayerskilllevelup uilist_martialartlist/[Art14]/toggle_chosen");
  // The learnt star 142 decides the first icon. Nothing of the second variant is learnt, so its
  // starting skill 145 stands in, with the hint that it comes at level 3.
  EXPECT_EQ(control(kLevelup, "group_skillinfo2/image_skillicon").image(), "icon142");
  EXPECT_EQ(control(kLevelup, "group_skillinfo3/image_skillicon").image(), "icon145");
  EXPECT_EQ(text(kLevelup, "group_skillinfo3/text_skilldescription"), "B " + param("72"));
  EXPECT_EQ(text(kLevelup, "group_skillinfo3/text_lockinfo"), "Comes at 3");
  EXPECT_FALSE(sees(kLevelup, "group_skillinfo2/group_lockinfo"));
  EXPECT_FALSE(sees(kLevelup, "group_levelupeffect"));
  play("tap uiplayerskilllevelup group_skillinfo2/button_opentips");
  EXPECT_EQ(text(kTips, "text_skillname"), "Skill142");

  // A finished art and one not learnt refuse both buttons on the client, each with its own notice,
  // so no request may have been sent at the end.
  for (const auto& [art, note, refusal] : {std::tuple{"Art13", "text_lvmax", "uiplayerskilllevelup_maxlv"},
                                           {"Art15", "text_lock", "uiplayerskilllevelup_locktip"}}) {
    play(formatText("tap uiplayerskilllevelup uilist_martialartlist/[%s]/toggle_chosen", art));
    EXPECT_TRUE(sees(kLevelup, note));
    EXPECT_FALSE(sees(kLevelup, "text_nextlv"));
    EXPECT_FALSE(sees(kLevelup, "image_redpoint_levelup"));
    for (const char* button : {"button_levelup", "button_onekeylevelup"}) {
      play(formatText("tap uiplayerskilllevelup %s", button));
      EXPECT_TRUE(told(gameText(refusal)));
    }
  }
  EXPECT_EQ(text(kLevelup, "uilist_martialartlist/3/text_level"), "Not learnt");
  play("tap uiplayerskilllevelup uilist_martialartlist/[Art13]/toggle_chosen");
  EXPECT_EQ(text(kLevelup, "text_costmoney") + " " + text(kLevelup, "text_costexp"), "0 0");
  // With no next level the price shows as 0 and the player's own amounts lose their colour, since
  // there is nothing to compare them with.
  EXPECT_EQ(text(kLevelup, "text_money") + " " + text(kLevelup, "text_exp"), "299 30");
  EXPECT_TRUE(sent<LevelupMartialartReqC2G>().empty());

  // A skill that is learnt but not chosen counts for the icon as well: star 2 of the second
  // variant, 147, replaces the starting 145.
  learn({.spare = {147}});
  play("tap uiplayerskilllevelup uilist_martialartlist/[Art14]/toggle_chosen");
  EXPECT_EQ(control(kLevelup, "group_skillinfo3/image_skillicon").image(), "icon147");
}

// From level 5 to 6: player level 16, 600 money and 60 skill experience.
TEST_F(SkillScreensTest, ALevelUpIsCheckedAndAskedAboutBeforeItIsSent) {
  const auto amplified = [](double factor) { return gameText("uiplayerskill_ampskillexp", factor); };
  const auto shortBy = [](const char* amount) { return gameText("uiplayerskill_needcostplayerexp", amount); };
  // Each refused case among the first three would also fail a later check, which fixes the order:
  // player level, then money, then skill experience. Player experience fills a gap once the
  // player's level has reached the server level, so 900 of it does not help the third case, at 20
  // against 30. In the last case the price is 60 * 1.5 = 90, 70 are there, 20 are missing and 19
  // are left to cover them.
  const struct {
    Means means;
    std::string question, refusal;
  } cases[] = {
      {{.level = 15, .money = 0}, "", "Reach level 16 first."},
      {{.money = 599, .skillExp = 0}, "", gameText("uiplayerskilllevelup_lackmoney")},
      {{.skillExp = 59, .exp = 900}, "", gameText("uiplayerskilllevelup_lackskillexp")},
      {{.level = 16, .serverLevel = 7, .money = 600, .skillExp = 60}, "", ""},
      {{.serverLevel = 6, .skillExp = 90}, amplified(1.5), ""},
      {{.serverLevel = 5, .skillExp = 60}, "", ""},
      {{.serverLevel = 1, .skillExp = 180}, amplified(3), ""},
      {{.serverLevel = 20, .skillExp = 45, .exp = 15}, shortBy("15"), ""},
      {{.serverLevel = 6, .skillExp = 70, .exp = 19},
       amplified(1.5) + "\n" + shortBy("20"),
       gameText("uiplayerskilllevelup_lackplayerexp")},
  };
  learn({.arts = {{12, 5}}, .installed = {120}});
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    client->wait(3.1);  // the last one's answer never comes
    have(one.means);
    open(uiplayerskill::Levelup);
    play("tap uiplayerskilllevelup button_levelup");
    ASSERT_EQ(question(), one.question);
    // Where something is asked, nothing may be sent before the OK. The last case also shows that
    // player experience is checked after the question, not before it.
    if (!one.question.empty()) {
      EXPECT_TRUE(sent<LevelupMartialartReqC2G>().empty());
      play("tap uimessagebox button_ok");
    }
    const auto requests = sent<LevelupMartialartReqC2G>();
    ASSERT_EQ(requests.size(), one.refusal.empty());
    if (requests.empty())
      EXPECT_TRUE(told(one.refusal));
    else
      EXPECT_EQ(std::pair(requests[0].martialartid(), requests[0].akey()), std::pair(12, 0));
  }

  // The one-key request leaves even without the level, money or experience for a single step; it
  // differs from the normal one by akey 1 instead of 0.
  have({.level = 1, .money = 0, .skillExp = 0});
  play("tap uiplayerskilllevelup button_onekeylevelup");
  EXPECT_EQ(sent<LevelupMartialartReqC2G>().at(0).akey(), 1);
}

TEST_F(SkillScreensTest, AnOKBuysOnlyTheLevelThatWasAskedAbout) {
  // Level 3 at server level 3 costs 30 * 1.5 = 45 skill experience. The 44 set while the question
  // is open are one short, so the OK has to check the price again.
  have({.serverLevel = 3});
  learn({});
  open(uiplayerskill::Levelup);
  play("tap uiplayerskilllevelup button_levelup");
  player.setSkillExp(UInt64(44));
  play("tap uimessagebox button_ok");
  EXPECT_TRUE(told(gameText("uiplayerskilllevelup_lackskillexp")));

  have({.serverLevel = 3});
  play("tap uiplayerskilllevelup button_levelup");
  // The art reaches level 3 while the question about that level is open. Sending now would buy
  // level 4, which the player was never asked about, so the OK must do nothing.
  rise(12, 3);
  play("tap uimessagebox button_ok");
  EXPECT_TRUE(sent<LevelupMartialartReqC2G>().empty());
}

TEST_F(SkillScreensTest, AtTheServerLevelOnlyTheSingleStepIsPointedAt) {
  // The step from 2 to 3 at server level 2 has a difference of 1 and factor 0, so 30 skill
  // experience pay for it. It is affordable, yet neither the one-key button nor the overall red
  // point is lit.
  have({.serverLevel = 2, .skillExp = 30});
  learn({});
  open(uiplayerskill::Levelup);
  EXPECT_TRUE(sees(kLevelup, "image_redpoint_levelup"));
  EXPECT_FALSE(sees(kLevelup, "image_redpoint_onekeylevelup"));
  EXPECT_FALSE(skills.getRedPoint());

  // Without skill experience the page switches to player experience as the currency. The price is
  // 30 * 1.5 = 45, so 44 are shown in red.
  have({.serverLevel = 3, .skillExp = 0, .exp = 44});
  open(uiplayerskill::Levelup);
  EXPECT_TRUE(sees(kLevelup, "image_exp"));
  EXPECT_FALSE(sees(kLevelup, "image_skillexp"));
  EXPECT_EQ(text(kLevelup, "text_exp"), red("44"));
}

TEST_F(SkillScreensTest, ARiseIsCelebratedAndItsNewSkillPresented) {
  have({});
  learn({});
  open(uiplayerskill::Levelup);
  // The two groups get different positions, so the x of an effect tells which group it was placed
  // on.
  control(kLevelup, "group_skillinfo2").SetPos(20, 2);
  control(kLevelup, "group_skillinfo3").SetPos(30, 3);
  play("tap uiplayerskilllevelup uilist_martialartlist/[Art14]/toggle_chosen");
  // Level 3 brings the second variant. Its group gets the unlock effect in place of the level-up
  // effect, while the first group, which already had its skill, gets the ordinary one at x 20.
  rise(14, 3, {145});
  EXPECT_EQ(text(kLevelup, "text_curlv"), "Level 3");
  EXPECT_TRUE(sees(kLevelup, "group_unlockeffect"));
  EXPECT_TRUE(sees(kLevelup, "group_levelupeffect"));
  EXPECT_EQ(control(kLevelup, "group_levelupeffect").GetPosX(), 20);
  EXPECT_FALSE(sees(kLevelup, "group_levelupeffect2"));
  EXPECT_TRUE(sees(kLevelup, "uilist_martialartlist/2/group_levelupiconeffect"));
  EXPECT_FALSE(sees(kLevelup, "uilist_martialartlist/0/group_levelupiconeffect"));
  EXPECT_TRUE(sees(kWindow, "image_redpoint_set"));
  EXPECT_EQ(text("uiplayerskillshow", "group_skillinfo/text_skillname"), "Skill145");
  // The new skill is described with the level just reached, 3 + 70 = 73, not with the level before
  // the rise.
  EXPECT_EQ(text("uiplayerskillshow", "text_skilldescription"), "Hits for " + param("73"));
  EXPECT_EQ(text("uiplayerskillshow", "text_advancetext4"), "four");
  uiplayerskillshow::Instance().show(0);
  uiplayerskillshow::Instance().show(120);
  EXPECT_EQ(control("uiplayerskillshow", "image_skillicon").image(), "icon120");
  // The effect on the list icon ends by itself after a while; the effects on the skill groups are
  // taken away by choosing another art.
  client->wait(2.2);
  EXPECT_FALSE(sees(kLevelup, "uilist_martialartlist/2/group_levelupiconeffect"));

  play("tap uiplayerskilllevelup uilist_martialartlist/[Art12]/toggle_chosen");
  EXPECT_FALSE(sees(kLevelup, "group_unlockeffect"));
  EXPECT_FALSE(sees(kLevelup, "group_levelupeffect"));
  play("tap uiplayerskilllevelup uilist_martialartlist/[Art14]/toggle_chosen");
  // No skill comes with this rise, so both groups now get the level-up effect and the second one
  // is placed at x 30.
  rise(14, 4);
  EXPECT_FALSE(sees(kLevelup, "group_unlockeffect"));
  EXPECT_TRUE(sees(kLevelup, "group_levelupeffect2"));
  EXPECT_EQ(control(kLevelup, "group_levelupeffect2").GetPosX(), 30);
  // A successful answer to something else must not leave the level-up effect on the page or start
  // it again.
  LevelUpTalentAckG2C other;
  other.set_ret(ESysErrorType::ESuccess);
  skills.onLevelUpTalentAckG2C(other);
  EXPECT_FALSE(sees(kLevelup, "group_levelupeffect"));

  // The answer finds the player on another page.
  open(uiplayerskill::Set);
  const std::string variant = "group_skillselect5/group_skillselectoption2/group_skillicon/text_locktext";
  EXPECT_TRUE(sees(kSet, variant));
  rise(15, 3, {155});
  EXPECT_FALSE(sees(kSet, variant));
}

TEST_F(SkillScreensTest, TipsMarkTheStarsReached) {
  learn({});
  uiplayerskilltips& tips = uiplayerskilltips::Instance();
  // An id without an advance row leaves the window closed and logs one line, so callers need not
  // check the id first.
  tips.show(999);
  EXPECT_FALSE(tips.IsShow());
  EXPECT_EQ(logged("advanceCsv not found : 999"), 1);
  // Art 15 is not learnt, so the description uses level 0 and shows 70. Skill 122 belongs to art
  // 12 at level 2 and shows 72.
  tips.show(154);
  EXPECT_EQ(text(kTips, "text_skilldescription"), "Hits for " + param("70"));
  tips.show(122);
  EXPECT_EQ(text(kTips, "text_skilldescription"), "Hits for " + param("72"));
  // The tips are for star 2: stars 1 and 2 are lit and their texts are fully opaque, while those
  // of stars 3 and 4 are at half strength.
  for (int star = 1; star <= 4; ++star) {
    for (const char* stars : {"group_starlist", "group_advance"})
      EXPECT_EQ(sees(kTips, formatText("%s/image_star%d", stars, star)), star <= 2);
    EXPECT_EQ(control(kTips, formatText("text_advancetext%d", star)).alpha, star <= 2 ? 1 : 0.5);
  }
  EXPECT_EQ(text(kTips, "text_advancetext3"), "three");
}

TEST_F(SkillScreensTest, ShowsEachLineWithItsStarsAndPlaysANewOne) {
  have({.scrolls = 2});
  learn({.arts = {{12, 4}, {14, 3}}, .installed = {121, 140}, .spare = {149}, .tries = {{2, 3}}});
  open(uiplayerskill::Advance);
  EXPECT_EQ(text(kAdvance, "text_sectname1") + text(kAdvance, "text_sectname2"), "RiverPeak");
  EXPECT_EQ(text(kAdvance, "group_skill02/text_skillname"), "Skill130");
  EXPECT_EQ(text(kAdvance, "group_skill04/text_skilladvancelv"), "+4");
  EXPECT_EQ(text(kAdvance, "group_skillinfo/text_skilldescription"), "Hits for " + param("74"));
  EXPECT_EQ(text(kAdvance, "text_advance") + " " + text(kAdvance, "text_trycount"), "1/4 3/4");
  EXPECT_EQ(text(kAdvance, "group_costitem/text_num"), red("2/3"));
  EXPECT_TRUE(sees(kAdvance, "group_star1/image_star"));
  EXPECT_FALSE(sees(kAdvance, "group_star2/image_star"));

  // Skill 149 is at star 4, so there is no next row to take a price from: the item count becomes
  // dashes and the try counter gives way to the full mark.
  play("tap uiplayerskilladvance group_skill04/toggle_chosen");
  EXPECT_EQ(text(kAdvance, "group_costitem/text_num"), "-/-");
  EXPECT_TRUE(sees(kAdvance, "group_advancecount_full"));
  EXPECT_FALSE(sees(kAdvance, "group_advancecount"));
  EXPECT_FALSE(sees(kAdvance, "group_advanceeffect"));

  play("tap uiplayerskilladvance group_skill01/toggle_chosen");
  // The star group gets its own position, so the y of the effect shows that it was placed on star
  // 2, the one just reached.
  control(kAdvance, "group_starinfo2").SetPos(7, 8);
  AdvanceSkillAckG2C ack;
  ack.set_ret(ESysErrorType::ESuccess), ack.set_skillid(121), ack.mutable_newskill().set_skillid(122);
  set(ack.mutable_advancetime(), 2, 4);
  skills.onAdvanceSkillAckG2C(ack);
  EXPECT_EQ(text(kAdvance, "text_advance") + " " + text(kAdvance, "text_trycount"), "2/4 4/5");
  EXPECT_TRUE(sees(kAdvance, "group_advanceeffect"));
  EXPECT_EQ(control(kAdvance, "group_advanceeffect").GetPosY(), 8);
}

TEST_F(SkillScreensTest, AnAdvanceIsCheckedAndAskedAboutBeforeItIsSent) {
  // The order of the checks is learnt skill, top star, tries, art level, scrolls. The third case
  // has an art level too low and no scrolls either, yet reports the tries, because 4 reaches the
  // limit of 121.
  const struct {
    int skill, artLevel, tries, scrolls;
    std::string refusal;
  } cases[] = {{110, 9, 0, 9, gameText("uiplayerskilladvance_skilllocked")},
               {124, 9, 0, 9, gameText("uiplayerskilladvance_advancelvmax")},
               {121, 3, 4, 0, gameText("ELearnSkill_LimitTime")},
               {121, 3, 3, 0, gameText("uiplayerskilladvance_needmalevel", 4)},
               {121, 4, 3, 2, gameText("uiplayerskilladvance_lackitem")},
               {121, 4, 3, 3, ""}};
  for (const auto& one : cases) {
    have({.scrolls = one.scrolls});
    learn({.arts = {{12, one.artLevel}}, .installed = {one.skill}, .tries = {{2, one.tries}}});
    open(uiplayerskill::Advance);
    // The red point has to agree with the checks behind the button: it is lit exactly in the case
    // that is not refused.
    EXPECT_EQ(sees(kAdvance, "image_redpoint_advance"), one.refusal.empty());
    play("tap uiplayerskilladvance button_advance");
    EXPECT_EQ(question(), one.refusal.empty() ? "Try to advance Skill121?" : "");
    EXPECT_TRUE(one.refusal.empty() || told(one.refusal)) << one.refusal;
  }
  // Cancel sends nothing, so one request in total proves that it came from the second question's
  // OK.
  play("tap uimessagebox button_cancel\ntap uiplayerskilladvance button_advance\ntap uimessagebox button_ok");
  ASSERT_EQ(sent<AdvanceSkillReqC2G>().size(), 1);
  EXPECT_EQ(sent<AdvanceSkillReqC2G>()[0].skillid(), 121);

  // The skill becomes 122 while the question still names 121. The OK must not send then, so the
  // count stays at one.
  play("tap uiplayerskilladvance button_advance");
  learn({.installed = {122}});
  play("tap uimessagebox button_ok");
  EXPECT_EQ(sent<AdvanceSkillReqC2G>().size(), 1);
}

TEST_F(SkillScreensTest, AResetNamesItsPrice) {
  const std::string asked = "Take Skill120 back to its beginning? ";
  // A line without tries at its first skill has nothing to take back, and a line at star 4 cannot
  // be reset either, so both are refused before any question.
  const struct {
    int skill, tries, level, lockGold;
    std::string question, refusal;
  } cases[] = {{120, 0, 20, 60, "", "uiplayerskilladvance_cannotreset1"},
               {124, 5, 20, 60, "", "uiplayerskilladvance_cannotreset2"},
               {120, 1, 24, 59, asked + red("Free below level 25."), "uiplayerskilladvance_lacklockgold"},
               {120, 1, 25, 60, asked + red("It costs 60 bound gold."), ""}};
  for (const auto& one : cases) {
    have({.level = one.level, .lockGold = one.lockGold});
    learn({.installed = {one.skill}, .tries = {{2, one.tries}}});
    open(uiplayerskill::Advance);
    play("tap uiplayerskilladvance button_reset");
    ASSERT_EQ(question(), one.question);
    if (!one.question.empty()) play("tap uimessagebox button_ok");
    ASSERT_EQ(sent<ResetSkillReqC2G>().size(), one.refusal.empty());
    EXPECT_TRUE(one.refusal.empty() || told(gameText(one.refusal))) << one.refusal;
  }
  EXPECT_EQ(sent<ResetSkillReqC2G>()[0].skillid(), 120);

  // The question was about 120, but the line has moved to 121 by the time of the OK, so no second
  // request may follow.
  play("tap uiplayerskilladvance button_reset");
  learn({.installed = {121}});
  play("tap uimessagebox button_ok");
  EXPECT_EQ(sent<ResetSkillReqC2G>().size(), 1);
}

TEST_F(SkillScreensTest, TheSetShowsBothVariantsOfAButtonInTheirPlaces) {
  // Whether a variant is locked follows from the learnt skills, not from the art level. Art 16 is
  // at level 3, but 165 is neither installed nor spare and stays locked; 141 is spare, so it is
  // open but not on.
  learn({.arts = {{14, 3}, {16, 3}}, .installed = {110, 146, 160}, .spare = {141}});
  open(uiplayerskill::Set);
  const auto option = [](int button, int index) {
    const std::string path = formatText("group_skillselect%d/group_skillselectoption%d/", button, index);
    return text(kSet, path + "text_skillname") + (sees(kSet, path + "group_on") ? " on" : "") +
           (sees(kSet, path + "text_locktext") ? " locked" : "");
  };
  EXPECT_EQ(option(4, 1) + ", " + option(4, 2), "Skill141, Skill146 on");
  EXPECT_EQ(option(5, 1) + ", " + option(5, 2), "Skill150 locked, Skill155 locked");
  EXPECT_EQ(option(6, 1) + ", " + option(6, 2), "Skill160 on, Skill165 locked");
  EXPECT_EQ(control(kSet, "button_skill4/image_skill").image(), "icon146");
  // Without the spare 141 the first variant of button 4 has no learnt skill, so the page falls
  // back to the starting skill 140 and locks it.
  learn({.arts = {{14, 3}, {16, 3}}, .installed = {110, 146, 160}});
  open(uiplayerskill::Set);
  EXPECT_EQ(option(4, 1) + ", " + option(4, 2), "Skill140 locked, Skill146 on");

  // These three taps must have no effect: the first option is already on, the second is locked,
  // and button 2 has no skill installed.
  play(
      "tap uiplayerskillset group_skillselect6/group_skillselectoption1/button_chosen\n"
      "tap uiplayerskillset group_skillselect6/group_skillselectoption2/button_chosen\n"
      "tap uiplayerskillset button_skill2");
  EXPECT_TRUE(sent<SelectSkillReqC2G>().empty());
  EXPECT_FALSE(isShown(kTips));
  play("tap uiplayerskillset button_skill1\ntap uiplayerskillset button_skill6");
  EXPECT_EQ(text("uiplayerskilltipsnormal", "text_skilldescription"), "Plain |Param1|");
  EXPECT_EQ(text(kTips, "text_skillname"), "Skill160");
  // The tips button works for a locked skill too, so the player can read about 155 before learning
  // it.
  play("tap uiplayerskillset group_skillselect5/group_skillselectoption2/button_skilltips");
  EXPECT_EQ(text(kTips, "text_skillname"), "Skill155");
}

TEST_F(SkillScreensTest, APickWaitsForPeaceAndClearsItsButtonsMark) {
  learn({.spare = {145}});
  // Both buttons carry a mark for something new; the test clears the one for button 4 and leaves
  // the one for button 6.
  skills.addSkillSetUserConfig(4);
  skills.addSkillSetUserConfig(6);
  open(uiplayerskill::Set);
  const std::string option = "group_skillselect4/group_skillselectoption2/";
  const std::string pick = "tap uiplayerskillset " + option + "button_chosen";
  player.setFightingStatus(true);
  play(pick);
  EXPECT_TRUE(told(gameText("uiplayerskillset_infighting")));
  player.setFightingStatus(false);
  // The cooldown is put on 140, the skill that would be replaced, and that is enough to refuse the
  // pick of 145.
  player.getActorSkill().setSkillCD(140, 5000);
  play(pick);
  EXPECT_TRUE(told(gameText("uiplayerskillset_skillcd")));
  // A refused pick leaves the mark in place; it goes once the request has been sent, without
  // waiting for an answer.
  EXPECT_TRUE(sees(kSet, option + "image_redpoint"));

  player.getActorSkill().resetCD();
  play(pick);
  const auto requests = sent<SelectSkillReqC2G>();
  ASSERT_EQ(requests.size(), 1);
  EXPECT_EQ(std::pair(requests[0].skillid(), requests[0].oldskillid()), std::pair(145, 140));
  EXPECT_FALSE(sees(kSet, option + "image_redpoint"));
  play("tap uiplayerskill button_close");
  // After closing, the stored setting has lost button 4 and still holds 6, so clearing one mark
  // does not wipe the others.
  EXPECT_EQ(ZQUserConfig::Instance().getSkillSet(), "1:6");
}

TEST_F(SkillScreensTest, TalentsShowTheirBonusNowAndNext) {
  // Vigour's second level costs 300 money, 40 skill experience and 2 scrolls, so the experience is
  // one short while money and scrolls match exactly.
  have({.money = 300, .skillExp = 39, .scrolls = 2});
  learn({});
  uiplayerskilltalent::Instance().SetShow(true);
  const auto bonus = [] {
    return text(kTalent, "text_curattrvalue") + " " + text(kTalent, "text_nextattrvalue");
  };
  EXPECT_EQ(control(kTalent, "uilist_talentlist").rowCount(), 2);
  // A talent that is not learnt shows its level 1 row as the present one. In the attribute text
  // the second value is a flat bonus, the third a percentage: HPMax;25;0 reads +25 and
  // PhysicalAttack;0;2 reads +2%.
  EXPECT_EQ(bonus(), "+0 +25");
  EXPECT_TRUE(sees(kTalent, "image_attriconhp"));
  EXPECT_EQ(text(kTalent, "text_money") + text(kTalent, "text_exp"), white("300") + red("39"));
  EXPECT_EQ(text(kTalent, "group_costitem/text_num"), "2/2");

  play("tap uiplayerskilltalent uilist_talentlist/[Edge]/toggle_chosen");
  EXPECT_EQ(bonus(), "+2% +5%");
  EXPECT_TRUE(sees(kTalent, "image_attriconatk"));
  EXPECT_FALSE(sees(kTalent, "image_attriconhp"));
  // Edge's next row lists three values for its item instead of two, and the page shows no item
  // price for it.
  EXPECT_FALSE(sees(kTalent, "group_costitem"));

  play("tap uiplayerskilltalent button_levelup");
  EXPECT_EQ(sent<LevelUpTalentReqC2G>().at(0).talentid(), 3);
  LevelUpTalentAckG2C ack;
  ack.set_ret(ESysErrorType::ESuccess);
  set(ack.mutable_talent(), 3, 2);
  skills.onLevelUpTalentAckG2C(ack);
  // Level 2 is the last row of this talent, so the next bonus reads as mastered and the price
  // group disappears.
  EXPECT_EQ(bonus(), "+5% Mastered");
  EXPECT_EQ(text(kTalent, "uilist_talentlist/1/text_talentlv"), "Level 2");
  EXPECT_TRUE(sees(kTalent, "text_lvmax"));
  EXPECT_FALSE(sees(kTalent, "group_costinfo"));
}

TEST_F(SkillScreensTest, ATalentIsCheckedBeforeItIsBought) {
  // The order is top level, player level, money, scrolls, skill experience, and then the question
  // about player experience. Player level 30 equals the server level, which allows the gap of 40 -
  // 33 = 7 to be filled: 6 are refused after the OK, 7 go through. The last case has exactly what
  // the step costs and is not asked.
  const struct {
    int talentLevel;
    Means means;
    bool asks;
    std::string refusal;
  } cases[] = {{2, {.scrolls = 2}, false, gameText("uiplayerskilltalent_maxlvtip")},
               {1, {.level = 14, .money = 0}, false, gameText("uiplayerskilltalent_needplayerlevel", 15)},
               {1, {.money = 299}, false, gameText("uiplayerskilltalent_lackmoney")},
               {1, {.skillExp = 0, .scrolls = 1}, false, gameText("uiplayerskilladvance_lackitem")},
               {1, {.skillExp = 39, .scrolls = 2}, false, gameText("uiplayerskilltalent_lackskillexp")},
               {1,
                {.level = 30, .skillExp = 33, .exp = 6, .scrolls = 2},
                true,
                gameText("uiplayerskilllevelup_lackplayerexp")},
               {1, {.level = 30, .skillExp = 33, .exp = 7, .scrolls = 2}, true, ""},
               {1, {.level = 15, .money = 300, .skillExp = 40, .scrolls = 2}, false, ""}};
  uiplayerskilltalent::Instance().SetShow(true);
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    client->wait(3.1);  // the last one's answer never comes
    have(one.means);
    learn({.talents = {{1, one.talentLevel}}});
    server().forget();
    play("tap uiplayerskilltalent button_levelup");
    ASSERT_EQ(question(), one.asks ? gameText("uiplayerskill_needcostplayerexp", "7") : "");
    if (one.asks) play("tap uimessagebox button_ok");
    EXPECT_EQ(sent<LevelUpTalentReqC2G>().size(), one.refusal.empty());
    EXPECT_TRUE(one.refusal.empty() || told(one.refusal));
  }

  // The level that was asked about has come meanwhile.
  have({.level = 30, .skillExp = 33, .exp = 7, .scrolls = 2});
  server().forget();
  play("tap uiplayerskilltalent button_levelup");
  // Talent 1 is now at its top level, so the OK to the older question must not send a request.
  learn({.talents = {{1, 2}}});
  play("tap uimessagebox button_ok");
  EXPECT_TRUE(sent<LevelUpTalentReqC2G>().empty());
}

}  // namespace
}  // namespace zq
