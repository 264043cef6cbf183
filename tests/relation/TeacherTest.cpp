/*
 * Tests the page for teachers and apprentices: its lists, task views, reports, requests and stage
 * rewards. The page's information request is left unanswered in SetUp, so it shows just the
 * relations a test builds and lets the client hear. What is chosen on the page matters throughout,
 * because task notices name no player and are applied to whoever is chosen. The same answer is
 * often heard twice to check that new data doesn't move the choice.
 */
#include "RelationTest.h"
#include "core/ZQGameClient.h"
#include "login/ZQGameSetting.h"
#include "protocol/activity_protocol.h"
#include "relation/ZQTeacher.h"
#include "relation/uifriends.h"

namespace zq {
namespace {

// Teacher and student belong to a running apprenticeship; master and prentice are what they become
// once it is finished, and the page shows those in its "out" views.
constexpr int kTeacher = ERelationType::eRelationTeacher, kMaster = ERelationType::eRelationMaster,
              kStudent = ERelationType::eRelationStudent, kPrentice = ERelationType::eRelationPrentice;

class TeacherTest : public RelationTest {
 protected:
  void SetUp() override {
    // The login has to come first, and the request must be silenced before the page is shown,
    // since showing it sends the request.
    RelationTest::SetUp();
    leaveUnanswered<ShiTuInfoReqC2G>();
    uifriends::Instance().show(EFriends::Master);
  }
  static ZQTeacher& teacher() { return ZQTeacher::Instance(); }
  // Three tasks, one in each state.
  static ShiTuRelationData add(ShiTuInfoAckG2C& ack, std::int64_t id, const char* name, int relation,
                               int stage = 1) {
    // The entry lives inside ack. Name, relation and stage are set after describe, so that they
    // replace what the sample filled in.
    ShiTuRelationData entry = SampleRelation::describe(ack.add_relations(), id);
    entry.set_name(name);
    entry.set_relation(relation);
    entry.set_studentachievepage(stage);
    for (int status = 0; status < 3; ++status) {
      // The tasks are 101, 102 and 103 with the states 0, 1 and 2. State 2 counts as finished, so
      // one of three is done from the start.
      StudentTaskData task = entry.add_studentachieves();
      task.set_achievementid(101 + status);
      task.set_status(status);
      task.set_currentvalue(4);
    }
    // Still refers to the entry in ack, so callers can set a report or the online flag on the
    // result before the message is heard.
    return entry;
  }
  // The notice holds a task and its state but no player, so the client has to decide whose task it
  // changes.
  void finishTask(int id) {
    StudentTaskStateNtfG2C ntf;
    ntf.mutable_data().set_achievementid(id);
    ntf.mutable_data().set_status(EAchievementStatus::EAchievementStatus_GetAward);
    hear(ntf);
  }
  static Texts students() { return column("uiteacher", "uilist_student", "text_name"); }
};

TEST_F(TeacherTest, ThePageComesAndGoesWithItsTab) {
  EXPECT_TRUE(isShown("uiteacher"));
  act("tap uifriends toggle_mail");
  EXPECT_FALSE(isShown("uiteacher"));
  act("tap uifriends toggle_teacher\ntap uifriends button_close");
  EXPECT_FALSE(isShown("uiteacher"));
  // One request from SetUp and one from coming back to the tab; leaving the tab or closing the
  // window sends none.
  EXPECT_EQ(sent<ShiTuInfoReqC2G>().size(), 2);
  // At server level 29 the tab's toggle is hidden, yet showing the window on that page still
  // works.
  ZQGameClient::Instance().setServerLevel(29);
  uifriends::Instance().show(EFriends::Master);
  EXPECT_TRUE(isShown("uiteacher") && !sees("uifriends", "toggle_teacher"));
}

TEST_F(TeacherTest, EachRelationHasItsOwnViewOfTheTasks) {
  ShiTuInfoAckG2C ack;
  // Named first and still a student, so Pupil is the one chosen when the answer arrives. Stage 2
  // gives the title Adept.
  add(ack, kFar, "Pupil", kStudent, 2).set_isreport(1);
  add(ack, 7, "Grown", kPrentice);
  add(ack, kLinnet, "Linnet", kTeacher).set_online(true);
  hear(ack);
  EXPECT_EQ(text("uiteacher", "text_target_title") + text("uiteacher", "text_target_num"), "Adept1/3");
  EXPECT_EQ(column("uiteacher", "uilist_studing_t", "text_title_3"),
            (Texts{"500", "<color=#fd8f23>800</color>", "<color=#21dd56>300</color>"}));
  EXPECT_EQ(text("uiteacher", "uilist_studing_t/0/text_title_num"), "4/10");
  EXPECT_TRUE(sees("uiteacher", "uilist_studing_t/1/text_title_report"));
  EXPECT_TRUE(sees("uiteacher", "uilist_student/[Grown]/text_out"));
  EXPECT_FALSE(sees("uiteacher", "uilist_student/[Pupil]/text_out"));
  act("tap uiteacher button_agree_report_in");
  EXPECT_EQ(sent<AnswerReportTaskReqC2M>().back().studentid().value(), kFar);
  EXPECT_FALSE(sees("uiteacher", "button_agree_report_in"));
  // Pupil is chosen, so the notice finishes Pupil's task 102 in row 1. Drawing the page again must
  // not bring the answered report's button back.
  finishTask(102);
  EXPECT_TRUE(sees("uiteacher", "uilist_studing_t/1/text_title_finish"));
  EXPECT_FALSE(sees("uiteacher", "button_agree_report_in")) << "the report has been answered";

  act("tap uiteacher uilist_student/[Grown]/toggle_chosen");
  EXPECT_TRUE(sees("uiteacher", "group_out_t") && !sees("uiteacher", "group_studing_t"));
  // Looking at a finished apprentice changes the view, but the student for reports stays the
  // running one.
  EXPECT_EQ(teacher().curReportStudentId, kFar);
  // The repeated answer names Pupil first again, and the page must still stay with Grown.
  hear(ack);
  EXPECT_TRUE(sees("uiteacher", "group_out_t") && !sees("uiteacher", "group_studing_t"));
  act("tap uiteacher group_teacher/toggle_chosen");
  hear(ack);
  EXPECT_EQ(text("uiteacher", "uilist_studing_s/0/text_title_3"), "20");
  // With the player's own teacher chosen, the same kind of notice changes the player's own task:
  // 101 goes from state 0 to finished, and the count from 1/3 to 2/3.
  finishTask(101);
  EXPECT_TRUE(sees("uiteacher", "uilist_studing_s/0/text_title_finish"));
  EXPECT_EQ(text("uiteacher", "text_target_num"), "2/3");
  act("tap uifriends button_close");
  EXPECT_FALSE(teacher().curReportStudentId);
}

TEST_F(TeacherTest, ANewsOfAnotherReportTurnsThePageBeforeItCanBeConfirmed) {
  ShiTuInfoAckG2C ack;
  add(ack, kFar, "Pupil", kStudent).set_isreport(1);
  add(ack, 7, "Wren", kStudent).set_isreport(1);
  hear(ack);
  // The news leads to student 7 while Pupil's report is on the page. The button stays hidden until
  // a fresh answer has turned the page to Wren; otherwise a tap could confirm Pupil's report in
  // place of hers.
  NoticeActivityNtfG2C news;
  news.set_newsid(13);
  news.set_optvalue(Int64(7));
  hear(news);
  act("tap uinews button_news\ntap uinews uilist_activity/0/button_yellow");
  EXPECT_FALSE(sees("uiteacher", "button_agree_report_in"));
  hear(ack);
  EXPECT_TRUE(control("uiteacher", "uilist_student/[Wren]/toggle_chosen").GetToggleOn());
  act("tap uiteacher button_agree_report_in");
  EXPECT_EQ(sent<AnswerReportTaskReqC2M>().back().studentid().value(), 7);
}

TEST_F(TeacherTest, AFullAnswerKeepsWhomItLeavesOutAndAPartialOneAdds) {
  ShiTuInfoAckG2C partial, full;
  // With isrefresh set, an answer adds to the known students. Without it, the answer is a full one
  // and replaces them.
  partial.set_isrefresh(1);
  add(partial, 9, "Late", kStudent);
  add(full, kLinnet, "Linnet", kMaster);
  add(full, 7, "Pupil", kStudent);
  hear(full);
  EXPECT_TRUE(sees("uiteacher", "group_no")) << "an apprentice who isn't named first isn't chosen";
  act("tap uiteacher group_teacher/toggle_chosen");
  EXPECT_TRUE(sees("uiteacher", "group_out_s") && sees("uiteacher", "group_text_out"));
  hear(partial);
  EXPECT_EQ(students(), (Texts{"Pupil", "Late"}));
  // A full answer without any relation leaves everything as it was.
  hear(ShiTuInfoAckG2C());
  EXPECT_EQ(students(), (Texts{"Pupil", "Late"}));
  ShiTuInfoAckG2C another;
  // Names a student but no master: the list of students is replaced by Wren alone, while the
  // master is kept.
  add(another, 8, "Wren", kStudent);
  hear(another);
  EXPECT_EQ(students(), Texts{"Wren"});
  EXPECT_TRUE(teacher().MasterInfo);

  // After a reset there is nothing a partial answer could add to, and it doesn't start a list of
  // its own.
  teacher().reset();
  hear(partial);
  EXPECT_FALSE(teacher().dicStudentInfo);
}

TEST_F(TeacherTest, ATaskNoticeWithNobodyChosenChangesOneTaskOfThePlayersOwn) {
  // Comes before any relation is known, so there is no task it could change.
  finishTask(101);
  ShiTuInfoAckG2C ack;
  // The teacher is added first on purpose: a student who isn't named first isn't chosen, and the
  // notice then goes to the player's own tasks. Their states go from 012 to 212, and the pupil's
  // stay 012.
  add(ack, kLinnet, "Linnet", kTeacher);
  add(ack, 7, "Pupil", kStudent);
  hear(ack);
  finishTask(101);
  const auto states = [](const ShiTuRelation& entry) {
    std::string all;
    for (const StudentTask& task : entry.studentachieves) all += std::to_string(task.status);
    return all;
  };
  EXPECT_EQ(states(*teacher().MasterInfo), "212");
  EXPECT_EQ(states(teacher().dicStudentInfo->at(7)), "012");
}

TEST_F(TeacherTest, OnlyARunningRelationIsDissolved) {
  ShiTuInfoAckG2C ack;
  // Rook is a running student and Linnet a finished master, so only Rook's popup offers to end it.
  // Afterwards he leaves the list and is no longer the student for reports, while the master
  // stays.
  add(ack, kRook, "Rook", kStudent);
  add(ack, kLinnet, "Linnet", kMaster);
  hear(ack);
  act("tap uiteacher group_teacher/button_more\nscreen uicheckfriend\nexpect no End apprenticeship");
  act(R"(tap uiteacher uilist_student/0/button_more
         tap uicheckfriend uilist_buttons/[End apprenticeship]/button_white
         await uimessagebox End the apprenticeship with Rook?
         tap uimessagebox button_ok)");
  EXPECT_EQ(last<DeleteShituReqC2G>(), "targetid: 2002 relation: 16");
  EXPECT_EQ(students(), Texts{});
  EXPECT_TRUE(sees("uiteacher", "group_no"));
  EXPECT_TRUE(teacher().MasterInfo && !teacher().curReportStudentId);
}

TEST_F(TeacherTest, TheAcceptedRequestMarksItsOwnRow) {
  leaveUnanswered<AddStudentReqC2M>();
  act("tap uiteacher button_find_student");
  EXPECT_EQ(last<ShiTuPlayerListReqC2M>(), "type: 2");
  ShiTuPlayerListAckM2C found;
  found.set_type(EApplyRelationType::eApplyRelationType_Shoutu);
  // Two neighbouring ids that a double couldn't tell apart, so a row matched through one would be
  // the wrong row.
  for (const std::int64_t id : {kFar, kFar + 1}) SampleRelation::describe(found.add_list(), id);
  hear(found);
  act("tap uiteacher uilist_search_student/0/button_remind\ntap uiteacher "
      "uilist_search_student/1/button_remind");
  // These answers name no player and are matched with the requests in the order they were made:
  // the first marks row 0 as asked, and the refusal leaves row 1 with its offer.
  AddStudentAckG2C answer;
  hear(answer);
  answer.set_result(kRefused);
  hear(answer);
  EXPECT_EQ(column("uiteacher", "uilist_search_student", "text_apply"),
            (Texts{"Asked", "Take as apprentice"}));
}

TEST_F(TeacherTest, TheBoxAnswersWithTheSameKindAndThePageWithTheOpposite) {
  // Closing the box counts as a refusal, and the answer repeats the request's type 1.
  act("apprentice\nawait uimessagebox Rook wants to be your apprentice.\ntap uimessagebox button_close");
  EXPECT_EQ(last<AnswerShituReqC2G>(), "sourceid: 2002 type: 1 isagree: 0");
  act("tap uiteacher toggle_apply_info");
  ApplyListAckM2C waiting;
  SampleRelation::describe(waiting.add_sourceplayer(), kRook).set_type(1);
  SampleRelation::describe(waiting.add_sourceplayer(), kLinnet).set_type(2);
  hear(waiting);
  // Heard twice, the waiting list must not show its two entries doubled.
  hear(waiting);
  EXPECT_EQ(column("uiteacher", "uilist_apply", "text_apply"), (Texts{"Teach", "Learn"}));
  // On the page the type is turned round: Rook's entry of type 1 is answered with 2. His row then
  // leaves, so row 0 is Linnet's, whose type 2 is answered with 1.
  act("tap uiteacher uilist_apply/[Rook]/button_remind");
  EXPECT_EQ(last<AnswerShituReqC2G>(), "sourceid: 2002 type: 2 isagree: 1");
  act("tap uiteacher uilist_apply/0/button_refuse");
  EXPECT_EQ(last<AnswerShituReqC2G>(), "sourceid: 2001 type: 1 isagree: 0");
  EXPECT_EQ(control("uiteacher", "uilist_apply").rowCount(), 0);
}

TEST_F(TeacherTest, RewardsWaitForTheirStageAndARefusedOneComesBack) {
  ShiTuInfoAckG2C ack;
  // Being in stage 2 means that stage 1, Novice, is passed and its reward is open, while the one
  // for Adept is still grey.
  add(ack, kLinnet, "Linnet", kTeacher, 2);
  hear(ack);
  act("tap uiteacher toggle_apply_info\ntap uiteacher button_reward_apply");
  EXPECT_EQ(column("uiteacherreward", "uilist_stage_reward", "text_condition"),
            (Texts{"Pass the stage Novice", "Pass the stage Adept"}));
  EXPECT_EQ(column("uiteacherreward", "uilist_stage_reward/0/uilist_item", "text_num"), (Texts{"200", "2"}));
  EXPECT_TRUE(control("uiteacherreward", "uilist_stage_reward/1/button_reward").isGray());
  act("tap uiteacherreward uilist_stage_reward/1/button_reward");
  EXPECT_TRUE(toast("You haven't passed this stage yet."));
  // The server knows of no stage passed.
  play("tap uiteacherreward uilist_stage_reward/0/button_reward");
  EXPECT_FALSE(sees("uiteacherreward", "uilist_stage_reward/0/button_reward"));
  settle();
  EXPECT_EQ(last<FetchShituTaskStageAwdReqC2G>(), "stage: 1");
  EXPECT_TRUE(sees("uiteacherreward", "uilist_stage_reward/0/button_reward"));

  act("tap uiteacherreward toggle_out_reward");
  EXPECT_EQ(text("uiteacherreward", "group_student_normal_item/text_num"), "100");
  EXPECT_EQ(text("uiteacherreward", "group_teacher_perfect_item/text_num"), "400");
  ShituTaskStageAwdInfoAckG2C taken;
  // The bit number is the stage: the 2 sets bit 1 for stage 1, and the shift sets bit 40. Row 0
  // therefore loses its button and row 1, stage 2, keeps it.
  taken.set_mask(UInt64(std::uint64_t{1} << 40 | 2));
  hear(taken);
  EXPECT_TRUE(sees("uiteacherreward", "group_student_normal_item")) << "an answer turned the page";
  act("tap uiteacherreward toggle_stage_reward");
  EXPECT_FALSE(sees("uiteacherreward", "uilist_stage_reward/0/button_reward"));
  EXPECT_TRUE(sees("uiteacherreward", "uilist_stage_reward/1/button_reward"));
  // Stage 40 shows that the upper half of the mask is read too. Stage 65 lies outside the 64 bits
  // and must not wrap round to bit 1, which is set.
  EXPECT_TRUE(teacher().isStageRewardTaken(40) && !teacher().isStageRewardTaken(65));
}

TEST_F(TeacherTest, TheWishForApprenticesIsAGameSetting) {
  EXPECT_TRUE(control("uiteacher", "toggle_want").GetToggleOn());
  // The setting holds the opposite of the toggle: not wanting apprentices stores bRefuseStudent as
  // true, and the page shown later has to start from that.
  act("tap uiteacher toggle_unwant\ntap uifriends button_close");
  EXPECT_TRUE(ZQGameSetting::Instance().bRefuseStudent);
  client->wait(15);
  uifriends::Instance().show(EFriends::Master);
  EXPECT_TRUE(control("uiteacher", "toggle_unwant").GetToggleOn());
}

}  // namespace
}  // namespace zq
