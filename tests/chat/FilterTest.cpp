/*
 * Checks how chat text is made harmless before it is shown, and how typed words are masked. Some
 * tests call the line filter directly with a text and its expected form, others send a whole
 * message through the chat and read the entry and the window. The word table tests start a client
 * of their own with small replacement tables, because there the order of the rows decides the
 * result.
 */
#include <climits>
#include <random>

#include "ChatTest.h"
#include "chat/ChatFilter.h"
#include "chat/ZQLinkManager.h"
#include "support/Bag.h"
#include "support/GameTables.h"

namespace zq {

using FilterTest = ChatTest;

// Whatever the link manager builds has to pass unchanged, so a new link format needs its
// counterpart in the filter.
TEST_F(FilterTest, KeepsWhatAnHonestClientSends) {
  for (const std::string& line :
       {std::string("2/3 = a half, 100%s 你好"),
        "See " + ZQLinkManager::createLinkItem(stackOf(202))->richtext + "!",
        ZQLinkManager::createLinkCoord()->richtext, ZQLinkManager::createApplyteam(77).richtext,
        ZQLinkManager::createPrayTask(77, 3, "<color=#66D966FF>Help</color> me").richtext,
        ZQLinkManager::createDayQuestion(1, 2, 77)->richtext,
        std::string("<a href=pet:7:9>[Fox]</a><a href=task:7:1>[Wolves]</a>")})
    EXPECT_EQ(filterChatLine(line), line);
}

TEST_F(FilterTest, DefusesTheRest) {
  // Forbidden tags turn visible, with stars for their brackets, while links of an unusable kind
  // vanish and leave their text. In the fifth case the bytes of a line separator stand on both
  // sides of a link, so they meet only when the link is removed; line breaks must be looked for
  // after that. Colours need full opacity, which is why FE and 00 fail. A join or map link gets
  // its label rebuilt from its target: 3.50 and -4.25 show as (3, -4), whatever the sender wrote.
  const std::pair<const char*, const char*> cases[] = {
      {"<size=900>big</size>", "*size=900*big*/size*"},
      {"one\nSystem: two\r", "one*System: two*"},
      {"one\u2028two\u2029three\u0085", "one*two*three*"},
      {"one\xE2\x80<a href=ui:1>\xA8two</a> \xC2<a href=ui:1></a>\x85three", "one*two *three"},
      {"<a href=map:1:5:5:::>a</a><a href=join:>b</a><a href=praytask:-:.>c</a><a href=task:1e1:0>d</a>",
       "abcd"},
      {"<color=#FF0000>open", "*color=#FF0000*open"},
      {"</color>out</a>", "*/color*out*/a*"},
      {"<color=red>x</color>", "*color=red*x*/color*"},
      {"<<color=#FF0000>x</color>>", "*<color=#FF0000>x</color>*"},
      {"<color=#ff9933fF>x</color><color=#FF9933FE>y</color>",
       "<color=#ff9933fF>x</color>*color=#FF9933FE*y*/color*"},
      {"Hi<color=#00000000><a href=join:5> </a></color>",
       "Hi*color=#00000000*<a href=join:5>[Ask to join]</a>*/color*"},
      {"<color=#FF0000><a href=task:1:0>x</color></a>", "*color=#FF0000*<a href=task:1:0>x*/color*</a>"},
      {"<a href=task:1:0><a href=task:2:0>x</a></a>", "<a href=task:1:0>*a href=task:2:0*x</a>*/a*"},
      {"<color=#FF0000><a href=ui:6:2>[Sword]</a></color>", "<color=#FF0000>[Sword]</color>"},
      {"<a href=npc:102>a</a><a href=activity:3>b</a><a href=redpacket:1>c</a><a href=>d</a>", "abcd"},
      {"<a href=item:1>a</a><a href=item:1:2 size=9>b</a><a href=item:1:2:3>c</a>", "abc"},
      {"<a href=map:999:1:1:0:1:1>a</a><a href=map:1:1e300:1:0:1:1>b</a><a href=map:1:9999999:1:0:1:1>c</a>",
       "abc"},
      {"<a href=map:2:3.50:-4.25:0:2:100>[Sword]</a>",
       "<a href=map:2:3.50:-4.25:0:2:100>[Reed Marsh (3, -4)]</a>"},
      {"<a href=join:5><color=#FF0000>[Sword]</color></a>", "<a href=join:5>[Ask to join]</a>"}};
  for (const auto& [sent, shown] : cases) EXPECT_EQ(filterChatLine(sent), shown);
}

TEST_F(FilterTest, ALongLineIsCutBetweenCharactersAndLeavesNoTagOpen) {
  std::string line = "<color=#FF0000>";
  for (int i = 0; i < 5000; ++i) line += "你";
  const std::string shown = filterChatLine(line + "</color>");
  // The opening tag takes 15 bytes and 336 characters of three bytes take 1008, together 1023; one
  // more would make 1026. The closing tag is lost in the cut, so the opening one is defused, which
  // swaps its brackets for stars and keeps its length.
  EXPECT_EQ(shown.size(), 15 + 336 * 3);
  EXPECT_EQ(shown.find('<'), shown.npos);
}

TEST_F(FilterTest, NoJumbleOfTagsLeavesOneOpenOrForbidden) {
  const Texts allowed = {"<color=#FF0000>", "<a href=task:1:0>", "<a href=join:5>"};
  // The closing tags stand twice to be drawn more often, and fragments such as the start of a
  // colour, its digits and a bracket can join into a complete tag.
  Texts pieces = {"</color>", "</color>", "</a>",     "</a>",   "<",  ">", "<a href=ui:6:2>",
                  "<a href=", "ui:6",     "<color=#", "FF0000", "\n", "x"};
  pieces.insert(pieces.end(), allowed.begin(), allowed.end());
  // The fixed seed gives the same 2000 lines on every run, so a failure can be repeated.
  std::minstd_rand chance(1);
  for (int round = 0; round < 2000; ++round) {
    std::string sent;
    for (int i = 0; i < 12; ++i) sent += pieces[chance() % pieces.size()];
    const std::string shown = filterChatLine(sent);
    Texts owed;
    // Walks through the tags left in the result and keeps the closing ones still owed, innermost
    // last. Should a bracket never close, npos + 1 wraps to 0 and substr() takes the whole rest,
    // which matches no tag and fails the test.
    for (auto at = shown.find('<'); at != shown.npos; at = shown.find('<', at + 1)) {
      const std::string tag = shown.substr(at, shown.find('>', at) + 1 - at);
      if (std::ranges::count(allowed, tag)) {
        owed.push_back(tag.starts_with("<a") ? "</a>" : "</color>");
        continue;
      }
      ASSERT_TRUE(!owed.empty() && owed.back() == tag) << sent << " shows as " << shown;
      owed.pop_back();
    }
    ASSERT_EQ(owed, Texts{}) << sent << " shows as " << shown;
  }
}

TEST_F(FilterTest, ALongNameIsCutAndNumbersThatMeanNothingDoNoHarm) {
  openWindow("Stage");
  for (const int channel : {kStage, -1, 999}) {
    const RecSayNtfG2C msg = SampleChat::lineOf(kRook, channel, "Odd");
    msg.data().set_sendername(std::string(5000, 'n'));
    msg.data().set_honor(-7);
    msg.data().set_headframe(INT_MAX);
    msg.data().mutable_expressionbag().set_id(-1);
    msg.data().mutable_expressionbag().set_word(std::string(5000, 'w'));
    const ZQChatData& line = hear(msg);
    EXPECT_EQ(line.strName, std::string(192, 'n'));
    EXPECT_EQ(line.expressionbag->word, std::string(192, 'w'));
  }
  // The window is open on Stage, so only that line shows; those on channels -1 and 999 add no row
  // there.
  EXPECT_EQ(rows("uichatmain", "uilist_chatrecord", "text_name"), Texts{std::string(192, 'n')});
}

TEST_F(FilterTest, NamesAndEmoticonsCarryNoMarkupAndNoGuid) {
  const RecSayNtfG2C msg = SampleChat::lineOf(kRook, kStage, "<b>(smile)");
  msg.data().set_sendername("<a href=ui:1>Rook</a>\u2028\u0085");
  msg.data().mutable_expressionbag().set_word("<size=90>hi\u2029System: ho");
  msg.data().mutable_expressionbag().set_guid(UInt64(std::uint64_t{5}));
  const ZQChatData& line = hear(msg);
  // In names the brackets become wide look-alikes, which read the same but open no tag, and line
  // separators become spaces. The line's own text gets stars instead.
  EXPECT_EQ(line.strName, "＜a href=ui:1＞Rook＜/a＞  ");
  EXPECT_EQ(line.expressionbag->word, "＜size=90＞hi System: ho");
  EXPECT_FALSE(line.expressionbag->guid);
  EXPECT_EQ(line.getContent(), "*b*<quad name=face_smile size=48>");
  EXPECT_EQ(line.getContentSmall(), "*b*<quad name=face_smile size=24>");

  // The system's lines show their expressions too, but none in a name.
  chat().addChatData("(cry) " + ZQChat::plainName("<b>(cry)") + " is gone.", kLeague);
  // plainName() has put a space into the name's (cry), so it no longer matches the expression,
  // while the one written by the system does.
  EXPECT_EQ(newest().getContent(), "<quad name=face_cry size=48> ＜b＞( cry) is gone.");
  EXPECT_EQ(newest().getContentSmall(), "<quad name=face_cry size=24> ＜b＞( cry) is gone.");
}

class WordTablesTest : public SampleGameTest {};

TEST_F(WordTablesTest, EachRowSeesWhatTheRowsBeforeItLeft) {
  // Both tables are applied row by row, each to the result of the rows above, so moving a row
  // changes what the tests expect.
  start(packTablesOverSample("chat-words",
                             {{"undueword", "strWord\n**z\nbcd\nabc\nab\nx**y\na*b\n"},
                              {"expression",
                               "iExpressionNum,strExpressionMark,strExpressionCode,strExpressionCodeSmall\n"
                               "1,%.,[b],dot\n2,[b],B,b\n3,B,[b]!,\n4,,never,never\n"}}));
  startUp();
  ZQChat& chat = ZQChat::Instance();
  EXPECT_EQ(chat.maskWord("plain"), "plain");
  // Gives a notice time to appear, so that its absence after a harmless word means something.
  client->wait(1);
  EXPECT_FALSE(HeadlessUI::shows(screen("uinotification"), "Some words"));
  // In "abcd" the row bcd comes first and leaves "a**", where abc finds nothing. "xaby" becomes
  // "x**y" through ab, and a later row then takes that whole. "abz" stays at "**z" because the row
  // for it has already passed. In "a<b" the bracket turns into a star first, which lets the row
  // a*b match.
  const std::pair<const char*, const char*> cases[] = {{"abcd", "a**"}, {"abc abc ab", "** ** **"},
                                                       {"xaby", "**"},  {"abz", "**z"},
                                                       {"a<b", "**"},   {"1<2>3/4=5\r\n", "1*2*3*4*5**"}};
  for (const auto& [typed, masked] : cases) EXPECT_EQ(chat.maskWord(typed), masked);
  EXPECT_TRUE(toast("Some words can't be used here."));
  // The mark %. turns into [b], then B, then [b]!, and the second row is not tried again. Marks
  // are plain text and not patterns, so "%x" and "a." stay. The small form takes the other column:
  // dot for the first mark and b for the second.
  EXPECT_EQ(chat.replaceExpression("%x %. a.", false), "%x [b]! a.");
  EXPECT_EQ(chat.replaceExpression("%.[b]", true), "dotb");
}

}  // namespace zq
