/*
 * Pushes teaching asks into the client as the server would, presses the buttons of
 * uimessageboxspecial and compares the answers that go out. Those answers are collected in the
 * order of sending as pairs of request id and agreement, so an expectation checks the order too.
 * An ask that is neither answered nor replaced stays queued, and later steps of a test rely on
 * that.
 */
#include "ActivityTest.h"
#include "protocol/relation_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"

namespace zq {
namespace {

const std::string kBox = "uimessageboxspecial";

class Transmit : public ActivityTest {
 protected:
  using Answers = std::vector<std::pair<std::int64_t, int>>;

  // The level decides the wording: 50 makes the asker offer to teach, 20 makes him ask for a
  // lesson.
  void asked(std::int64_t request, const std::string& name, int level = 50) {
    AskExpTransmitReqG2C ask;
    ask.set_requestid(Int64(request));
    ask.set_requestname(name);
    ask.set_requestlevel(level);
    receive(ask);
  }
  static Answers answers() {
    Answers all;
    for (const auto& req : sent<AnswerExpTransmitReqC2M>())
      all.emplace_back(req.requestid().value(), req.agree());
    return all;
  }
  // The role channels a skill of this kind, for longer than a test takes.
  static void channel(int type) {
    // The loaded table row itself is changed, so whoever reads index 1 afterwards finds this kind
    // and time.
    auto& row = *const_cast<ZQCsvSkill*>(ZQCsvSkillManager::Instance().getDataByCsvIndex(1));
    row.iSkillType = type;
    row.iSkillTimeAll = 1'000'000;
    player().getActorSkill().beginSkillSing(row);
  }
  void press(const std::string& button) { act("tap uimessageboxspecial button_" + button); }
};

TEST_F(Transmit, AsksWaitInTurnAndAcceptingOneRefusesTheRest) {
  asked(1, "Wren");
  asked(kLongID, "Moss", 20);
  asked(3, "Lark");
  asked(4, "Moss");
  client->wait(20);
  asked(5, "Wren");
  client->wait(1);
  // Wren's request 5 has taken the place of request 1 and restarted its countdown near 60, keeping
  // the first turn.
  EXPECT_TRUE(says(kBox, "Wren offers to teach you.(58s)") || says(kBox, "Wren offers to teach you.(59s)"));
  press("cancel");
  // A waiting ask keeps counting: about 21 of Moss's 60 seconds are gone. His ask 4, at another
  // level, didn't replace this one.
  EXPECT_TRUE(says(kBox, "Moss asks you for a lesson.(38s)")) << screen(kBox);
  press("ok");
  EXPECT_EQ(answers(), (Answers{{5, 0}, {kLongID, 1}, {3, 0}, {4, 0}}));
  EXPECT_FALSE(isShown(kBox));
}

TEST_F(Transmit, ARefusalGoesOutEvenWhereAnAcceptanceIsHeldBack) {
  player().setFightingStatus(true);
  asked(1, "Wren");
  press("ok");
  EXPECT_TRUE(told("uicheckfriend_exptransmit_infighting"));
  asked(2, "Moss");
  press("cancel");
  // The cancel answers one ask, and the wait outlasts the countdown of the other, which is refused
  // as well.
  client->wait(62);
  EXPECT_EQ(answers(), (Answers{{1, 0}, {2, 0}}));
}

TEST_F(Transmit, ADrinkerIsWarnedOnlyWhenHeAccepts) {
  channel(ESkillType::Drink);
  EXPECT_FALSE(activities().isExptransmiting());
  asked(1, "Wren");
  press("cancel");
  EXPECT_FALSE(isShown("uimessagebox"));
  asked(2, "Moss");
  press("ok");
  EXPECT_TRUE(says("uimessagebox", gameText("uihouse_leave_drinkingwarn")));
  // His second ask takes the place of the one that the warning is about.
  asked(3, "Moss");
  act("tap uimessagebox button_ok");
  EXPECT_EQ(answers(), (Answers{{1, 0}, {2, 1}, {3, 0}}));
  EXPECT_FALSE(isShown(kBox));
  channel(ESkillType::Exptransmit);
  EXPECT_TRUE(activities().isExptransmiting());
}

TEST_F(Transmit, AnAskReturnsOnAMapThatAllowsIt) {
  goTo(2);
  asked(1, "Wren");
  press("ok");
  EXPECT_TRUE(told("uicheckfriend_exptransmit_maplimit"));
  // A held back acceptance sends nothing, so the same ask can be accepted after the return to map
  // 1.
  EXPECT_TRUE(answers().empty());
  goTo(1);
  press("ok");
  EXPECT_EQ(answers(), (Answers{{1, 1}}));
}

TEST_F(Transmit, RefusalsAreToldAndATeacherMayBecomeAFriend) {
  activities().reqExpTransmitReq(kLongID);
  EXPECT_TRUE(told("uicheckfriend_exptransmit_sent"));
  EXPECT_EQ(last<ExpTransmitReqC2G>().targetid().value(), kLongID);
  EXPECT_EQ(std::pair(activities().getExptransmitCount(), activities().getExptransmitedCount()),
            std::pair(1, 0));
  ExpTransmitAckM2C ack;
  ack.set_result(EExpTransmitResult::eExpTransmitResult_Busy);
  receive(ack);
  EXPECT_TRUE(told("eExpTransmitResult_Busy"));

  ExpTransmitFinishNtfM2C done;
  done.set_playerid(Int64(kLongID));
  done.set_playername("Wren");
  done.set_playerlevel(35);
  receive(done);
  EXPECT_FALSE(isShown("uimessagebox"));
  // The offer of friendship starts between the levels 35 and 36 here.
  done.set_playerlevel(36);
  receive(done);
  act("tap uimessagebox button_ok");
  EXPECT_EQ(last<AddFriendReqC2G>().playerid().value(), kLongID);
}

}  // namespace
}  // namespace zq
