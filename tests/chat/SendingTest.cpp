/*
 * Sends lines through the chat singleton, the chat window, the horn dialog and other dialogs with
 * an input, then compares what the sample server was sent with what the player still sees. Scripts
 * given to play() do the typing and tapping, said() returns the lines that went out, and toast()
 * looks for the notice that explains a refusal. Where the answer itself matters, the server is
 * silenced and a test feeds in acknowledgements by hand. Chat, windows and configuration are
 * singletons, so the steps within a test build on one another and can't be reordered freely.
 */
#include <fstream>

#include "ChatTest.h"
#include "chat/ZQLinkManager.h"
#include "chat/uichatmain.h"
#include "core/ZQConfig.h"
#include "protocol/friendspace_protocol.h"
#include "protocol/relation_protocol.h"
#include "relation/uipresent.h"
#include "sample/servers/SampleRelation.h"
#include "sample/servers/SampleTeam.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {

class SendingTest : public ChatTest {
 protected:
  // Joins the debug text of the captured requests of one type. Each instantiation is a plain
  // function without arguments, so a table can hold one per request type and search for words
  // without knowing which field carries them.
  template <class Request>
  static std::string wordsOf() {
    std::string words;
    for (const Request& req : sent<Request>()) words += req.debugText();
    return words;
  }
};

TEST_F(SendingTest, TheWorldHasALevelAndACooldownAndTheCampItsOwn) {
  play("level 9\nwait 0.2");
  EXPECT_FALSE(chat().sendMsgUserChat(kWorld, "too young"));
  EXPECT_TRUE(toast("from level 10"));
  play("level 10\nwait 0.2");
  EXPECT_FALSE(chat().sendMsgEmoticon(kWorld, "no pictures", "", 1));
  EXPECT_TRUE(toast("Emoticons can't be sent to the world."));
  EXPECT_TRUE(chat().sendMsgUserChat(kWorld, "one"));
  // Puts the next attempt 7.9 s after "one". With a cooldown of about 10 s, 2.1 s are left, which
  // the notice rounds up to 3.
  client->wait(7.9);
  EXPECT_TRUE(chat().sendMsgUserChat(kCamp, "two"));
  // A reset must not wipe the cooldowns, or it would be a way round them; the refusals that follow
  // rely on this.
  chat().reset();
  EXPECT_FALSE(chat().sendMsgUserChat(kWorld, "too soon"));
  // Words and emoticons share the cooldown of a channel: the camp was last used for the text
  // "two".
  EXPECT_FALSE(chat().sendMsgEmoticon(kCamp, "too soon", "", 1));
  EXPECT_TRUE(toast("the world again in 3 seconds"));
  EXPECT_TRUE(toast("your camp again in 15 seconds"));
  // 7.9 + 2.2 = 10.1 s after "one", just past the world's cooldown.
  client->wait(2.2);
  EXPECT_TRUE(chat().sendMsgUserChat(kWorld, "three"));
  Texts texts;
  for (const ChatMsgData& line : said()) texts.push_back(line.text());
  EXPECT_EQ(texts, (Texts{"one", "two", "three"}));
}

TEST_F(SendingTest, TheRequestCarriesWhatWasGivenAndNoMore) {
  const std::string path = chat().getNewVoiceFullPath();
  // The path is only a name so far, since no file has been written there. A line whose voice can't
  // be read is dropped whole, not sent as bare words.
  EXPECT_FALSE(chat().sendMsgUserChat(kCamp, "lost", "", path));
  EXPECT_EQ(logged("open Voice failed"), 1);
  // The attempt that failed has already started the camp's cooldown, so the check refuses.
  EXPECT_FALSE(chat().checkSendMsg(kCamp));
  // The length has to be given because the first byte is a NUL, which would otherwise end the
  // literal. NUL, 255 and a newline are bytes that handling the voice as text could lose or
  // change.
  std::ofstream(path) << std::string("\0\xFF\n", 3);
  chat().sendMsgUserChat(kWhisper, "Psst", "Rook", path, 1, 42);
  chat().sendMsgEmoticon(kLeague, "Hooray", "", 7);
  const auto lines = said();
  // Two lines, not three: the one with the missing voice never reached the server.
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(std::tuple(lines[0].channel(), lines[0].text(), lines[0].recername(), lines[0].functiontype(),
                       lines[0].functionopt()),
            std::tuple(kWhisper, "Psst", "Rook", 1, 42));
  const auto bytes = lines[0].voicefile();
  EXPECT_EQ(std::vector(bytes.begin(), bytes.end()), (std::vector{0, 255, 10}));
  EXPECT_EQ(std::tuple(lines[1].channel(), lines[1].expressionbag().id(), lines[1].expressionbag().word()),
            std::tuple(kLeague, 7, "Hooray"));
  // An emoticon's word travels in its expression bag, so the text and function fields must stay
  // unset, not merely empty.
  EXPECT_FALSE(lines[1].has_text() || lines[1].has_functiontype());
}

TEST_F(SendingTest, ALineShowsWhenTheServerEchoesItAndComesBackWhenItIsRefused) {
  // Without money a line to the world is refused by the server, not by the client, which is what
  // lets the input empty first and fill again later.
  role().money = 0;
  chat().reset();
  openWindow("World");
  const auto input = [] { return text("uichatmain", "inputfield_type"); };
  play("type uichatmain inputfield_type unpaid\ntap uichatmain button_send");
  // The input is cleared on sending, before the answer is in. The words return to it with the
  // refusal, and the history stays empty because a line enters it by the server's echo.
  EXPECT_EQ(input(), "");
  EXPECT_TRUE(toast("an unknown error"));
  EXPECT_TRUE(chat().getChatHistory().empty());
  EXPECT_EQ(input(), "unpaid");
  openWindow("Stage");
  play("tap uichatmain button_send\nwait 0.2");
  // Adding the two strings checks both at once: had the words reached the history and also stayed
  // in the input, the sum would be "unpaidunpaid".
  EXPECT_EQ(newest().strContent + input(), "unpaid");
  // Offline there is no echo to wait for, so the line is expected in the list at once, above the
  // older one.
  ZQConfig::Instance().bIsOffline = true;
  chat().sendMsgUserChat(kStage, "alone");
  EXPECT_EQ(rows("uichatmain", "uilist_chatrecord", "text_chatself"), (Texts{"alone", "unpaid"}));
}

TEST_F(SendingTest, OnlyTheLineThatWasRefusedComesBack) {
  silenceServer();
  // Delivers one acknowledgement with the given result and returns what the input holds
  // afterwards. The acknowledgement names no line, so which line it answers has to follow from the
  // order of sending.
  const auto answer = [this](int result) {
    SayAckG2C ack;
    ack.mutable_data().set_result(result);
    receive(ack);
    return text("uichatmain", "inputfield_type");
  };
  openWindow("World");
  play("type uichatmain inputfield_type unpaid\ntap uichatmain button_send");
  openWindow("Stage");
  play("type uichatmain inputfield_type free\ntap uichatmain button_send");
  // The first answer belongs to the first line sent, so "unpaid" comes back although "free" was
  // sent later and another tab is open. The success that follows answers "free" and must leave the
  // input as it is.
  EXPECT_EQ(answer(1000), "unpaid");
  EXPECT_EQ(answer(EChatErrorType::EChatErrorType_Success), "unpaid");
  // After 4 s the line no longer waits for an answer, so a late refusal is not taken to be its
  // own.
  play("tap uichatmain button_send\nwait 4");
  EXPECT_EQ(answer(1000), "") << "of a line that was sent elsewhere";
}

TEST_F(SendingTest, WordsWaitForALostConnectionsReturn) {
  openWindow("Stage");
  play("type uichatmain inputfield_type Wait for me\nhiccup\nwait 0.1\ntap uichatmain button_send\nwait 8");
  EXPECT_TRUE(said().empty());
  // Nothing is typed again here: what goes out are the words that were kept when the first tap met
  // the broken connection.
  play("tap uichat button_openchatmain\ntap uichatmain button_send\nwait 0.2");
  EXPECT_EQ(newest().strContent, "Wait for me");

  // Opens the horn's dialog, which has to keep its words in the same way.
  ASSERT_TRUE(ZQOpenUIAction::Instance().openUI(315));
  play("type uibroadcastchat inputfield_type All of you\nhiccup\nwait 0.1\ntap uibroadcastchat button_send");
  EXPECT_EQ(text("uibroadcastchat", "inputfield_type"), "All of you");
}

TEST_F(SendingTest, AnInputTakesOneLinkAndSendsItsMarkup) {
  silenceServer();
  openWindow("Stage");
  uichatmain& window = uichatmain::Instance();
  const ChatLink first = ZQLinkManager::createPrayTask(5, 6, "[A]"),
                 second = ZQLinkManager::createPrayTask(7, 8, "[B]");
  EXPECT_TRUE(window.addInputLink(first));
  EXPECT_FALSE(window.addInputLink(second));
  EXPECT_TRUE(toast("A line takes one link."));
  // Typing replaces the text and with it the label [A], so the link that belonged to it no longer
  // counts.
  play("type uichatmain inputfield_type 你好");
  // In UTF-8 the two characters take 6 bytes, and "[B]" or "abc" adds 3. That makes 9, over the
  // limit of 8, though it is only 5 characters.
  control("uichatmain", "inputfield_type").characterLimit = 8;
  EXPECT_FALSE(window.addInputLink(second));
  EXPECT_FALSE(window.addInputLink("abc"));
  EXPECT_TRUE(toast("There is no more room in this line."));
  // Zero means no limit.
  control("uichatmain", "inputfield_type").characterLimit = 0;
  EXPECT_TRUE(window.addInputLink(second));
  // The label [B] is still in the new text, so its link stays, also while the window is closed and
  // opened again. The second tap on send finds an empty input and sends nothing. Picking the line
  // from the history must bring back its link along with its words.
  play(R"(type uichatmain inputfield_type /[A] [B] [B]
          tap uichatmain button_shrink
          tap uichat button_openchatmain
          tap uichatmain button_send
          tap uichatmain button_send
          tap uichatmain button_historicalinput
          tap uichathistoricalinput uilist_historicalinput/0/button_void
          tap uichatmain button_send)");
  auto lines = said();
  ASSERT_EQ(lines.size(), 2);
  // The slash becomes a star, [A] is plain text since its link is gone, and the markup goes to the
  // first [B] alone.
  for (const ChatMsgData& line : lines) EXPECT_EQ(line.text(), "*[A] <a href=praytask:7:8>[B]</a> [B]");

  // What the game itself calls a thing is no forbidden word.
  window.addInputLink(ZQLinkManager::createPrayTask(5, 6, "[1/2 freegold]"));
  play("type uichatmain inputfield_type 1/2 [1/2 freegold] freegold\ntap uichatmain button_send");
  lines = said();
  // Outside the link the slash and the forbidden word are replaced; the same characters inside its
  // label are left alone.
  EXPECT_EQ(lines.back().text(), "1*2 <a href=praytask:5:6>[1/2 freegold]</a> **");
  EXPECT_FALSE(isShown("uichathistoricalinput"));
}

TEST_F(SendingTest, WithoutATeamOrLeagueNothingGoesToTheirChannelsAndTheWordsStay) {
  openWindow("Stage");
  play("type uichatmain inputfield_type Anybody?");
  // The words typed on the Stage tab have to outlast both changes of tab and both refusals.
  for (const auto& [tab, refusal] : {std::pair("Team", "in no team."), {"League", "in no league."}}) {
    openWindow(tab);
    // As if he had left while the input was showing.
    control("uichatmain", "group_normalinput").SetActive(true);
    play("tap uichatmain button_send");
    EXPECT_TRUE(toast(refusal));
  }
  EXPECT_EQ(said().size(), 0);
  EXPECT_EQ(control("uichatmain", "inputfield_type").GetText(), "Anybody?");
}

TEST_F(SendingTest, ForbiddenWordsStayInHoweverLateAnEditEnds) {
  // The friend, the team and the items are there so that the dialogs in the table have someone to
  // address and something to send.
  SampleRelation::Instance().relate(kLinnet, ERelationType::eRelationFriend, 0);
  SampleTeam::Instance().form({role().id});
  role().give(421, 1);
  role().give(19011, 1);
  settle();
  silenceServer();
  // Leaves these requests without a reply, so no answer can change or close a dialog during its
  // case.
  leaveUnanswered<StoreExpressionBagReqC2G, GiftReqC2G, MarriageProposeReqC2G, FindFriendReqC2G>();
  // An edit now ends half a second after the typing, later than the tap on the button. A filter
  // that ran only at the end of an edit would let the raw words out.
  HeadlessUI::Instance().editDelay = 0.5;

  // One input to try: where to type, what to tap, the script that brings the input into view, and
  // the function that reads the words from the request it sends.
  struct Case {
    const char *dialog, *field, *button, *opening;
    std::string (*sentWords)();
  };
  const Case cases[] = {
      {"uichatmain", "inputfield_type", "button_send", "", wordsOf<SayReqC2G>},
      {"uibroadcastchat", "inputfield_type", "button_send", "", wordsOf<SayReqC2G>},
      {"uifriends", "inputfield_type", "button_send",
       "tap uifriends toggle_contacts\ntap uifriends uilist_friends_contacts/0/toggle_chosen",
       wordsOf<SayReqC2G>},
      {"uifriends", "inputfield_find", "button_find", "tap uifriends toggle_addnew",
       wordsOf<FindFriendReqC2G>},
      {"uiemoticoncreate", "inputfield_string", "button_save",
       "tap uiemoticoncreate uilist_emoticon/0/toggle_chosen", wordsOf<StoreExpressionBagReqC2G>},
      {"uiteam", "inputfield_type", "button_send_chat", "tap uiteam button_open_chat\ntap uiteam button_team",
       wordsOf<SayReqC2G>},
      {"uipresent", "inputfield_type", "button_send", "", wordsOf<GiftReqC2G>},
      {"uiaskformarriage", "inputfield", "button_yes", "courtship\nwait 0.2",
       wordsOf<MarriageProposeReqC2G>}};
  for (const Case& one : cases) {
    const std::string dialog = std::string(one.dialog) + " ";
    // A present needs a receiver, so its dialog is opened for a friend instead of merely being
    // shown.
    if (dialog == "uipresent ")
      uipresent::Instance().showFriend(kLinnet, std::nullopt);
    else
      uibase::find(one.dialog)->SetShow(true);
    play(one.opening);
    // Several cases send the same type of request. Without this, the words of an earlier case
    // would satisfy the search of a later one.
    server().forget();
    // The second of waiting is longer than the edit delay, so the late end of the edit falls
    // within the case.
    play("type " + dialog + one.field + " Get freegold here\ntap " + dialog + one.button + "\nwait 1");
    EXPECT_NE(one.sentWords().find("Get ** here"), std::string::npos) << dialog << one.field;
    uibase::find(one.dialog)->SetShow(false);
  }
}

TEST_F(SendingTest, ElevenInputsAreKeptAndTheFiveNewestOffered) {
  for (int i = 1; i <= 11; ++i) chat().addSendHistory(std::to_string(i));
  // The twelfth entry pushes out "1", which leaves "2" at the front. Its 24 letters are also too
  // long for a row, which shows the first 13 and three dots.
  chat().addSendHistory("abcdefghijklmnopqrstuvwx");
  EXPECT_EQ(chat().getSendHistory().size(), 11);
  EXPECT_EQ(chat().getSendHistory().front().content, "2");
  openWindow("World");
  play("tap uichatmain button_historicalinput");
  EXPECT_EQ(rows("uichathistoricalinput", "uilist_historicalinput", "text"),
            (Texts{"abcdefghijklm...", "11", "10", "9", "8"}));
  // Rows count from 0 with the newest on top, so row 2 is "10".
  play("tap uichathistoricalinput uilist_historicalinput/2/button_void");
  EXPECT_EQ(control("uichatmain", "inputfield_type").GetText(), "10");
  chat().forgetRole();
  EXPECT_TRUE(chat().getSendHistory().empty());
}

TEST_F(SendingTest, TheHornCountsCharactersAndTakesExpressionsOnly) {
  std::string fifty;
  for (int i = 0; i < 50; ++i) fifty += "你";
  ASSERT_TRUE(ZQOpenUIAction::Instance().openUI(315));
  // The first tap comes with an empty input and must send nothing. The "<" before the fifty makes
  // 51 characters, hence -1 left. Counted in bytes, the fifty alone would be 150.
  play("tap uibroadcastchat button_send\ntype uibroadcastchat inputfield_type <" + fifty + R"(
        screen uibroadcastchat
        expect At most 50 characters, -1 left
        tap uibroadcastchat button_send
        await uinotification That is too long for the horn.
        type uibroadcastchat inputfield_type Hi
        tap uibroadcastchat button_emoji
        tap uichatexpression uilist_expression/[face_wink]/button_icon
        screen
        expect inputfield_type: Hi(wink)
        expect uichatexpression
        expect no toggle_item
        expect no toggle_coord
        expect no toggle_emoticon)");
  // Exactly fifty still goes. It is the one line sent in this test, so the empty and the overlong
  // attempts are ruled out too.
  play("type uibroadcastchat inputfield_type " + fifty + "\ntap uibroadcastchat button_send");
  const auto lines = said();
  ASSERT_EQ(lines.size(), 1);
  EXPECT_EQ(std::tuple(lines[0].channel(), lines[0].text()), std::tuple(kHorn, fifty));
  EXPECT_FALSE(isShown("uibroadcastchat"));
  // Sending has emptied the input, so the count starts afresh.
  EXPECT_EQ(control("uibroadcastchat", "text_count").GetText(), "At most 50 characters, 50 left");
}

}  // namespace zq
