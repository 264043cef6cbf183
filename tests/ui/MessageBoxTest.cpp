/*
 * Shows the game's message dialogs in a headless client, taps their controls by name and lets
 * simulated time pass with client->wait. The callbacks made by note collect what each dialog
 * answers in answers, and the tests compare that list with what the taps and the run-out times
 * should give. The dialogs are singletons, so a question shown later replaces the one before it in
 * the same dialog. For the server choice, the messages that reached the headless server are
 * compared instead.
 */
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"
#include "support/ClientTest.h"
#include "task/uimessageboxfaction.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uimessageboxconfirm.h"
#include "ui/uimessageboxcountdown.h"
#include "ui/uimessageboxspecial.h"

namespace zq {

class MessageBoxTest : public ClientTest {
 protected:
  // The texts are there when the start-up is through.
  MessageBoxTest() { startUp(); }
  static std::string text(const std::string& dialog, const std::string& control) {
    return HeadlessUI::Instance().dialog(dialog)->child(control)->GetText();
  }
  static bool tap(const std::string& dialog, const std::string& control) {
    return HeadlessUI::Instance().tap(dialog, control);
  }
  std::function<void(int)> note(const std::string& name = "") {
    // The name is captured by value because the callback runs long after note has returned.
    // Whatever isn't Answer_OK is recorded as "cancel", so Answer_Close can't be told apart here;
    // the last test keeps the raw results for that.
    return [this, name](int result) {
      answers.push_back(name + (result == UIConstants::Answer_OK ? "ok" : "cancel"));
    };
  }
  std::vector<std::string> answers;
  uimessagebox& box = uimessagebox::Instance();
  uimessageboxcountdown& countdown = uimessageboxcountdown::Instance();
  uimessageboxspecial& special = uimessageboxspecial::Instance();
};

TEST_F(MessageBoxTest, EveryButtonAnswersOnceAndHides) {
  const auto askAll = [this] {
    box.show("Sell it?", note());
    countdown.showContent("Invitation", "Join?", 10, note(), true);
    special.show("Accept?", note(), 60);
  };
  askAll();
  EXPECT_EQ(text("uimessagebox", "text_message"), "Sell it?");
  EXPECT_EQ(text("uimessagebox", "text_ok"), "OK");
  EXPECT_EQ(text("uimessagebox", "text_cancel"), "Cancel");
  for (const char* button : {"button_ok", "button_cancel", "button_close"}) {
    // Each round asks afresh, since the taps of the round before have hidden the dialogs. The 0.6
    // s outlast the short time after a replacement in which a tap on OK isn't accepted.
    askAll();
    client->wait(0.6);
    answers.clear();
    const std::string expected = button == std::string("button_ok") ? "ok" : "cancel";
    for (const char* dialog : {"uimessagebox", "uimessageboxcountdown", "uimessageboxspecial"}) {
      if (dialog == std::string("uimessageboxspecial") && button == std::string("button_close")) continue;
      EXPECT_TRUE(tap(dialog, button)) << dialog << button;
      // The first tap has hidden the dialog, so the second finds nothing to hit. The single entry
      // in answers then shows that the callback ran once.
      EXPECT_FALSE(tap(dialog, button)) << dialog << button;
      EXPECT_EQ(answers, std::vector{expected}) << dialog << button;
      answers.clear();
    }
  }
}

TEST_F(MessageBoxTest, ATouchMeantForTheQuestionBeforeAcceptsNothing) {
  const auto invite = [this] {
    box.show("Sell it?", note("sell "));
    box.show("Join them?", note("join "));
  };
  // Two different questions follow each other at once, so a tap on OK may have been meant for the
  // first. It gives no answer, and the question stays open for the tap after 0.6 s, which gives
  // "join ok".
  invite();
  tap("uimessagebox", "button_ok");
  EXPECT_EQ(answers, std::vector<std::string>{});
  client->wait(0.6);
  tap("uimessagebox", "button_ok");
  invite();
  // Cancel isn't held back like OK: it answers at once, for the question now shown.
  tap("uimessagebox", "button_cancel");
  // The same text shown again is no new question to the player, so OK counts without a wait. The
  // callback is still the latest one, hence "buy ok" and not plain "ok".
  for (const char* tapped : {"", "buy "}) box.show("Buy it?", note(tapped));
  tap("uimessagebox", "button_ok");
  EXPECT_EQ(answers, (std::vector<std::string>{"join ok", "join cancel", "buy ok"}));
}

TEST_F(MessageBoxTest, ACountdownHiddenWithoutAnAnswerCallsNobody) {
  countdown.showContent("Invitation", "Join?", 2, note(), true);
  countdown.SetShow(false);
  // Three seconds go past the 2 s of the countdown, which would have answered "ok" if hiding
  // hadn't ended it.
  client->wait(3);
  EXPECT_TRUE(answers.empty());
}

TEST_F(MessageBoxTest, AQuestionAskedFromTheCallbackStays) {
  // The callback shows the very dialog whose answer is being handled. Hiding must therefore come
  // before the callback, or the new question would vanish with the old one.
  const auto again = [this](int) { box.show("Really?", note()); };
  box.show("Sell it?", again);
  tap("uimessagebox", "button_ok");
  EXPECT_EQ(text("uimessagebox", "text_message"), "Really?");
  EXPECT_TRUE(box.IsShow());

  // The same holds when the time answers instead of a tap. After 2 s the callback asks "Really?",
  // and its button reads "OK" again, with neither "Yes" nor a countdown left over.
  box.showMore("", "Sell it?", "No", "Yes", again, 2);
  client->wait(3);
  EXPECT_TRUE(box.IsShow());
  EXPECT_EQ(text("uimessagebox", "text_ok"), "OK");

  const auto next = [this](int) { countdown.showContent("", "Next?", 5, note(), true); };
  countdown.showContent("", "First?", 2, next, true);
  client->wait(3);
  EXPECT_TRUE(countdown.IsShow());
  EXPECT_EQ(text("uimessageboxcountdown", "text_message"), "Next?");
  // "Next?" began about 2 s into the wait before, so some 4 of its 5 s are left. Its "ok" is the
  // only entry, as next itself records nothing and "Really?" was never answered.
  client->wait(5);
  EXPECT_FALSE(countdown.IsShow());
  EXPECT_EQ(answers, std::vector<std::string>{"ok"});
}

TEST_F(MessageBoxTest, ACountdownRunsOnOneButton) {
  struct Case {
    std::optional<double> ok, cancel;
    const char *okText, *cancelText, *answer;
  };
  // When both buttons have a time, OK's 5 s win and Cancel's 3 s are ignored. A time of 0 counts
  // as none, so in the second case Cancel counts down. Without times the box waits for the player.
  for (const Case& one : {Case{5, 3, "Yes(5s)", "No", "ok"}, Case{0, 3, "Yes", "No(3s)", "cancel"},
                          Case{{}, {}, "Yes", "No", nullptr}}) {
    answers.clear();
    box.showMore("Title", "Go on?", "No", "Yes", note(), one.ok, one.cancel);
    EXPECT_EQ(text("uimessagebox", "text_ok"), one.okText);
    EXPECT_EQ(text("uimessagebox", "text_cancel"), one.cancelText);
    client->wait(2.2);
    EXPECT_TRUE(answers.empty());
    // By now 5.2 s have passed, enough for either countdown. If Cancel's 3 s had also run in the
    // first case, "cancel" would stand before "ok".
    client->wait(3);
    EXPECT_EQ(answers, one.answer ? std::vector<std::string>{one.answer} : std::vector<std::string>{});
    EXPECT_EQ(box.IsShow(), !one.answer);
  }
}

TEST_F(MessageBoxTest, NobodySaysYesUnderACutScene) {
  UIManager& manager = UIManager::Instance();
  box.showMore("", "Go on with this scroll?", "No", "Yes", note(), 5);
  client->wait(2.2);
  // The question has used 2.2 of its 5 s when the scene begins. Neither it nor the call shown
  // during the scene loses time in the next 20 s.
  manager.enterTemporaryState(UIConstants::UISTATE_WATCH);
  countdown.showContent("Call", "Come?", 10, note("called "), true);
  client->wait(20);
  EXPECT_TRUE(answers.empty());
  manager.leaveTemporaryState(UIConstants::UISTATE_WATCH);
  // The remaining 2.8 s run out within these 3 s. The call has then used 3 of its 10 s, and the
  // next 7.5 s bring it to 10.5.
  client->wait(3);
  EXPECT_EQ(answers, std::vector<std::string>{"ok"});
  client->wait(7.5);
  EXPECT_EQ(answers, (std::vector<std::string>{"ok", "called ok"}));
}

TEST_F(MessageBoxTest, ANoticeClosesItselfAfterItsSeconds) {
  auto& notice = uimessageboxconfirm::Instance();
  notice.show("Banned", 10);
  EXPECT_EQ(text("uimessageboxconfirm", "text_ok"), "OK(10s)");
  client->wait(9.5);
  EXPECT_TRUE(notice.IsShow());
  client->wait(1.1);
  EXPECT_FALSE(notice.IsShow());
  // Zero seconds means no limit: the notice stays, and its button carries no countdown.
  notice.show("Stays", 0);
  client->wait(20);
  EXPECT_TRUE(notice.IsShow());
  EXPECT_EQ(text("uimessageboxconfirm", "text_ok"), "OK");
}

TEST_F(MessageBoxTest, ANewQuestionStartsTheTimeAnewAndDropsTheOldOne) {
  countdown.showContent("Follow", "Come?", 10, note("first "), true);
  client->wait(4);
  // The new question gets its full 10 s, though the first had 6 left. The last argument picks the
  // answer given when the time is up: true answers OK, false Cancel.
  countdown.showContent("Hurry", "Come now?", 10, note("second "), false);
  EXPECT_EQ(text("uimessageboxcountdown", "text_title"), "Hurry");
  EXPECT_EQ(text("uimessageboxcountdown", "text_lefttime"), "10s");
  // The first question would have been due after 6 s, so an empty list shows that its callback was
  // dropped.
  client->wait(9.5);
  EXPECT_TRUE(answers.empty());
  client->wait(1);
  EXPECT_EQ(answers, std::vector<std::string>{"second cancel"});
}

TEST_F(MessageBoxTest, AClosingTimeAnswersCancel) {
  special.show("Share experience?", note(), 60);
  EXPECT_EQ(text("uimessageboxspecial", "text_message"), "Share experience?(60s)");
  client->wait(10.5);
  // 49.5 s are left, and the text shows 49, without the part of a second.
  EXPECT_EQ(text("uimessageboxspecial", "text_message"), "Share experience?(49s)");
  client->wait(51);
  EXPECT_EQ(answers, std::vector<std::string>{"cancel"});
  EXPECT_FALSE(special.IsShow());
}

TEST_F(MessageBoxTest, AServerChoiceIsSentOrRunsOut) {
  auto& choice = uimessageboxfaction::Instance();
  // Gives the button indexes of the choices the server has received so far, in their order.
  const auto sent = [] {
    std::vector<int> buttons;
    for (const auto& msg : HeadlessServer::Instance().received<DefaultUIButtonSelectReqC2G>())
      buttons.push_back(msg.buttonindex());
    return buttons;
  };
  ZQDrovNetwork::Instance().connectToServer("server", 1);
  client->wait(1);
  choice.show("Join the war?");
  EXPECT_EQ(text("uimessageboxfaction", "text_canceltime"), "5");
  client->wait(3);
  // Showing the choice again starts its 5 s anew: 4 s later, 7 s after the first, it is still
  // open. When the time runs out it hides and sends nothing.
  choice.show("Join the war now?");
  client->wait(4);
  EXPECT_TRUE(choice.IsShow());
  client->wait(1);
  EXPECT_FALSE(choice.IsShow());
  EXPECT_EQ(sent(), std::vector<int>{});
  // OK sends 1 and Cancel sends 2, while the close button adds no message.
  for (const char* button : {"button_ok", "button_cancel", "button_close"}) {
    choice.show("Join the war?");
    tap("uimessageboxfaction", button);
    choice.SetShow(false);
  }
  EXPECT_EQ(sent(), (std::vector{1, 2}));
}

TEST_F(MessageBoxTest, ClosingIsToldApartOnlyForTheQuestionThatAsks) {
  std::vector<int> results;
  const auto keep = [&](int result) { results.push_back(result); };
  for (const char* button : {"button_close", "button_cancel"}) {
    box.show("Keep the better one?", keep);
    // tellClose applies to the question now shown, so it has to follow each show. The third
    // question goes without it and gets Answer_Cancel for the same close button.
    box.tellClose();
    tap("uimessagebox", button);
  }
  box.show("Sell it?", keep);
  tap("uimessagebox", "button_close");
  EXPECT_EQ(results, (std::vector<int>{UIConstants::Answer_Close, UIConstants::Answer_Cancel,
                                       UIConstants::Answer_Cancel}));
}

}  // namespace zq
