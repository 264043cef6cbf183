/*
 * Checks the mail page of the friends window against the sample mail server: the order of the
 * list, reading, taking attachments, deleting and the red point. A test delivers mails, calls
 * open() to let them arrive and show, then taps or passes in server messages with hear(). Mails
 * are listed newest first, so a row's index shifts with each delivery while its id stays the same.
 */
#include "RelationTest.h"
#include "core/ZQConfig.h"
#include "core/ZQGameManager.h"
#include "item/ZQPackageMain.h"
#include "relation/ZQMail.h"
#include "relation/uifriends.h"
#include "sample/servers/SampleMail.h"

namespace zq {
namespace {

class MailTest : public RelationTest {
 protected:
  // The body is made from the title, so a test can tell from "About First" which mail is on
  // display. Without a sender the mail counts as the system's. The returned record still belongs
  // to the delivered mail, so attachments set on it before open() reach the client.
  static MailInfo deliver(const std::string& title, const std::string& sender = {}) {
    return SampleMail::Instance().deliver(title, "About " + title, sender);
  }
  // The first settle() lets delivered mails arrive before the window picks one to show, and the
  // second lets the window's own requests be answered.
  void open() {
    settle();
    uifriends::Instance().show(EFriends::Mail);
    settle();
  }
  static Texts titles() { return column("uifriends", "uilist_mail", "text_title"); }
  // Reads the text of the detail pane, which is the body made by deliver(): "About First" for the
  // mail titled "First".
  static std::string shownTitle() { return text("uifriends", "group_detail/text_text"); }
};

TEST_F(MailTest, AttachmentsShowInOrderAndTakingThemDeletesTheMail) {
  deliver("Old");
  MailAttachment attached = deliver("Gifts").mutable_attachment();
  // Five thousand million is more than 32 bits can hold, so the expected "5000000000" fails if the
  // sum is narrowed on its way to the screen.
  attached.set_money(UInt64(std::uint64_t{5'000'000'000}));
  attached.set_lockgold(30);
  attached.add_item(role().newStack(421, 2));
  open();
  EXPECT_EQ(titles(), (Texts{"Gifts", "Old"}));
  EXPECT_EQ(column("uifriends", "uilist_rewards", "text_name"), (Texts{"Money", "Bound Gold", "Marsh Rose"}));
  EXPECT_EQ(column("uifriends", "uilist_rewards", "text_num"), (Texts{"5000000000", "30", "2"}));
  EXPECT_TRUE(text("uifriends", "text_sendfrom").starts_with("System\n2026"));
  // The window chooses the topmost mail by itself, and only that one is marked as opened. Its
  // delete button stays hidden while it holds attachments.
  EXPECT_TRUE(control("uifriends", "uilist_mail/0/toggle_isopen").GetToggleOn());
  EXPECT_FALSE(control("uifriends", "uilist_mail/1/toggle_isopen").GetToggleOn());
  EXPECT_FALSE(sees("uifriends", "button_delete"));
  act("tap uifriends uilist_rewards/2/button_item\nawait uiiteminfo Marsh Rose");

  act("tap uifriends button_getattach\nwait 0.5");
  EXPECT_EQ(ZQPackageMain::Instance().getItemNumber(421), 2);
  EXPECT_EQ(titles(), Texts{"Old"});
  EXPECT_EQ(control("uifriends", "uilist_rewards").rowCount(), 0);
  EXPECT_FALSE(sees("uifriends", "image_redpoint_m"));
  // Nothing was tapped in the list since Gifts went away, so the choice must have moved on to Old
  // by itself for this to delete it.
  act("tap uifriends button_delete");
  EXPECT_TRUE(sees("uifriends", "group_nomail") && sees("uifriends", "group_noselect"));
}

TEST_F(MailTest, TheChoiceStaysOnItsMailWhateverArrives) {
  const UInt64 first = deliver("First").mailid();
  deliver("Second");
  open();
  act("tap uifriends uilist_mail/[First]/toggle_mail");
  deliver("Third");
  settle();
  // A list without the isfirst flag adds to what is there. Being empty, it must change neither the
  // rows nor the choice.
  hear(MailListNtfG2C());
  EXPECT_EQ(shownTitle(), "About First");
  // Third has pushed First down from row 1 to row 2. The toggle has to follow the mail and not the
  // row, or the deletion below would hit another mail.
  EXPECT_TRUE(control("uifriends", "uilist_mail/2/toggle_mail").GetToggleOn());
  EXPECT_TRUE(sees("uifriends", "image_redpoint_m"));
  act("tap uifriends button_delete");
  EXPECT_EQ(sent<MailDeleteReqC2G>().back().mailid(), first);
  EXPECT_EQ(shownTitle(), "About Third");

  MailListNtfG2C anew;
  // With isfirst set the list starts over, so an empty one leaves no mail and no detail pane.
  anew.set_isfirst(true);
  hear(anew);
  EXPECT_FALSE(sees("uifriends", "group_detail"));
}

TEST_F(MailTest, AMailWithoutItsBodyCanBeNeitherTakenNorDeleted) {
  // The read request gets no reply, so the client knows the title but never the body or whether
  // there are attachments. Both buttons stay hidden until it does.
  leaveUnanswered<MailReadReqC2G>();
  const UInt64 id = deliver("Sealed").mailid();
  open();
  EXPECT_EQ(sent<MailReadReqC2G>().back().mailid(), id);
  EXPECT_FALSE(sees("uifriends", "button_delete") || sees("uifriends", "button_getattach"));

  // One that was read on another day isn't new for lacking its body.
  MailAddNtfG2C again;
  // This is the id already listed, so the record is updated in place and the list still has one
  // row.
  again.mutable_mailtitleinfo().set_mailid(id);
  again.mutable_mailtitleinfo().set_mailstate(EMailState::EMailState_HadRead);
  hear(again);
  EXPECT_EQ(titles().size(), 1);
  EXPECT_FALSE(ZQMail::Instance().getRedpoint());
}

TEST_F(MailTest, OnlyTheSystemsMailKeepsItsMarkup) {
  deliver("<a href=ui:1>Bag</a>");
  // A player could write a link that looks like the system's. Mail with a sender therefore has the
  // markup in its text and in the sender's name turned into plain characters.
  deliver("<a href=ui:19002:19004>Free</a>", "<b>Rook");
  open();
  EXPECT_EQ(screen("uifriends").find("<a href=ui:19002"), std::string::npos);
  EXPECT_TRUE(text("uifriends", "text_sendfrom").starts_with("＜b＞Rook\n"));
  act("tap uifriends uilist_mail/1/toggle_mail");
  EXPECT_EQ(shownTitle(), "About <a href=ui:1>Bag</a>");
}

TEST_F(MailTest, RefusalsAreToldAndChangeNothing) {
  MailInfo mail = deliver("Heavy");
  mail.mutable_attachment().set_lockgold(5);
  open();
  MailGetAttachmentAckG2C full;
  full.set_mailid(mail.mailid());
  full.set_result(EGetAttachmentResult::EGetAttachmentResult_BagFull);
  hear(full);
  EXPECT_TRUE(toast("Your bag has no room for the attachments."));
  MailDeleteAckG2C kept;
  kept.set_mailid(mail.mailid());
  kept.set_result(EDeleteMailResult::EDeleteMailResult_HaveAccessory);
  hear(kept);
  EXPECT_TRUE(toast("Take its attachments first."));
  // An answer with default fields means success but names no mail in the list. The toast appears,
  // while the shown mail keeps its attachments and no deletion is sent.
  hear(MailGetAttachmentAckG2C());
  EXPECT_TRUE(toast("The attachments are yours."));
  EXPECT_TRUE(sees("uifriends", "button_getattach"));
  EXPECT_TRUE(sent<MailDeleteReqC2G>().empty());
}

TEST_F(MailTest, TheListStopsAtItsLimitCountsAllAndGoesWithItsRole) {
  // Limits only the rows drawn. The counter still says 3, and the oldest mail, A, is the one left
  // out.
  ZQConfig::Instance().nMailShowCount = 2;
  for (const char* title : {"A", "B", "C"}) deliver(title);
  open();
  EXPECT_EQ(titles(), (Texts{"C", "B"}));
  EXPECT_EQ(text("uifriends", "text_num"), "Mails: 3");
  EXPECT_TRUE(toast("Older mails show once you have deleted some."));
  act("tap uifriends button_close");
  // A new login must not show the previous role's mails.
  ZQGameManager::Instance().resetWhenLogin();
  open();
  EXPECT_EQ(titles(), Texts{});
}

TEST_F(MailTest, GlobalMailIsClaimedOnceWhenTheWindowOpens) {
  hear(MailGlobalNtfM2C());
  // Two notices before the first opening lead to a single request. Nothing is asked until the
  // window opens, and opening it again asks nothing more.
  hear(MailGlobalNtfM2C());
  EXPECT_TRUE(sees("uichat", "group_newmail"));
  EXPECT_TRUE(sent<MailGlobalReqC2M>().empty());
  act("tap uichat button_mail\ntap uifriends button_close\ntap uichat button_mail");
  EXPECT_EQ(sent<MailGlobalReqC2M>().size(), 1);
  EXPECT_FALSE(ZQMail::Instance().getRedpoint());
}

}  // namespace
}  // namespace zq
