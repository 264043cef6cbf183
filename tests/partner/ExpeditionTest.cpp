/*
 * Plays partner tasks from the proposed team through the start dialog, the countdown and the
 * finish to the activation of a library. Apart from the first test, which asks the manager
 * directly, the tests act through console lines given to play() and messages given to receive(),
 * then read the controls and the requests sent. Partners have to join before a dialog can offer
 * them. Whoever is on a task stays busy until a later task list says otherwise, so the order of
 * the messages matters.
 */
#include "PartnerTest.h"
#include "partner/ZQCsvPartnerTask.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/uipartnertask.h"

namespace zq {
namespace {

const std::string kTasks = "uipartnertask", kStart = "uipartnertasknew", kLibraries = "uipartnertasklib";

class ExpeditionTest : public PartnerTest {
 protected:
  enum Task { Mail = 1, Pedlar, Fair };
  static ZQPartnerTaskManager& tasks() { return ZQPartnerTaskManager::Instance(); }
  void open() {
    uipartnertask::Instance().SetShow(true);
    settle();
  }
  void choose(const std::string& name, const char* state = "on") {
    play("toggle uipartnertasknew uilist_partner/[" + name + "]/toggle_chosen " + state);
  }
};

TEST_F(ExpeditionTest, TheProposalCoversTheMostAndThenTakesTheStrongest) {
  const auto propose = [](const Ints& specs, int places) {
    ZQCsvPartnerTask row{};
    row.listISpec = specs;
    row.iPartnerNum = places;
    const auto [rate, ids] = ZQPartnerTaskManager::getHighestRate(row, tasks().getEnablePartnerList());
    return std::pair(rate, ids);
  };
  // An empty list rates 0.0, unlike the {0} at the end, which rates 1.0 and proposes nobody
  // because a zero asks for nothing.
  EXPECT_EQ(propose({}, 1), std::pair(0.0, Ints{}));
  join(Bram, 1, 4);  // boating and talking
  join(Lark, 10);    // talking
  join(Sable, 20);   // stealth
  // Bram is the weakest but covers 1 and 2 alone, so he comes first. The places left over go by
  // strength: Sable at 20, then Lark at 10.
  EXPECT_EQ(propose({1, 2}, 3), std::pair(1.0, Ints{Bram, Sable, Lark}));
  // One talker covers both 2s and the zero isn't counted. Bram talks too, so the tie goes to
  // Lark's higher level.
  EXPECT_EQ(propose({2, 0, 2}, 1), std::pair(1.0, Ints{Lark}));
  // Repeated entries count one by one: Sable covers both 3s, 2 of 4, where Bram would cover just
  // the 1.
  EXPECT_EQ(propose({3, 5, 3, 1}, 1), std::pair(0.5, Ints{Sable}));
  EXPECT_EQ(propose({0}, 2), std::pair(1.0, Ints{}));
}

TEST_F(ExpeditionTest, ExactlyAsManyAreSentAsTheTaskTakes) {
  join(Bram, 20);
  join(Sable, 1, 4);
  join(Lark, 10);
  open();
  EXPECT_THAT(column(kTasks, "uilist_newtask", "text_tasktime"),
              ElementsAre("0 h 0 min", "1 h 30 min", "4 h 0 min"));
  EXPECT_EQ(text(kTasks, "uilist_newtask/0/group_reward2/text_num"), "300");
  EXPECT_FALSE(sees(kTasks, "uilist_newtask/1/group_reward2"));
  play("tap uipartnertask uilist_newtask/1/button_void");
  // The order isn't that of the levels: Bram has the highest, 20, and comes last.
  EXPECT_THAT(column(kStart, "uilist_partner", "text_partnername"), ElementsAre("Sable", "Lark", "Bram"));
  choose("Sable");
  // Two of the three specialities are covered, and 2/3 is rounded up to 67. The third keeps its
  // grey image.
  EXPECT_EQ(text(kStart, "text_taskrate"), "Success 67%");
  EXPECT_TRUE(control(kStart, "uilist_speciality/2/image_speciality").isGray());
  EXPECT_FALSE(control(kStart, "uilist_speciality/1/image_speciality").isGray());
  play("tap uipartnertasknew button_go");
  EXPECT_TRUE(toast("Choose as many partners as it takes."));
  // Bram takes the second and last place, so Lark's toggle has to spring back until Sable is taken
  // out.
  choose("Bram");
  choose("Lark");
  EXPECT_FALSE(control(kStart, "uilist_partner/[Lark]/toggle_chosen").GetToggleOn());
  choose("Sable", "off");
  choose("Lark");
  // Bram was chosen second and moves up when Sable leaves, which is also the order in the request.
  EXPECT_EQ(control(kStart, "group_partner1/image_partnerhead").image(), "head_bram");

  // A new roster and a new task list arrive while the dialog is open. Neither may clear the
  // choice, or the request below would not be sent.
  partnerServer().sendRoster();
  tasks().reqPartnerTaskList();
  play("wait 0.2\ntap uipartnertasknew button_go\nwait 0.2");
  const auto requests = sent<PartnerTaskAcceptReqC2G>();
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(requests[0].taskid(), Pedlar);
  EXPECT_THAT(ints(requests[0].partneridlist()), ElementsAre(Bram, Lark));
  EXPECT_FALSE(isShown(kStart));
  EXPECT_THAT(tasks().getEnablePartnerList(), ElementsAre(&partner(Sable)));
  EXPECT_EQ(text(kTasks, "text_tasknew"), "(2)");
  EXPECT_EQ(text(kTasks, "text_tasking"), "(1)");
}

TEST_F(ExpeditionTest, AnAnswerLeavesTheNextTasksWindowOpen) {
  // Without an answer the first task is still pending when the second one's window opens.
  leaveUnanswered<PartnerTaskAcceptReqC2G>();
  join(Bram);
  join(Lark);
  open();
  play("tap uipartnertask uilist_newtask/0/button_void");
  choose("Bram");
  play("tap uipartnertasknew button_go\ntap uipartnertasknew button_close");
  play("tap uipartnertask uilist_newtask/1/button_void");
  choose("Bram");
  choose("Lark");
  // The late answer belongs to Mail. It must not close Pedlar's window, but it does take Bram out
  // of the list and out of the choice, so one of two is left and the start is refused.
  PartnerTaskAcceptAckG2C ack;
  ack.set_taskid(Mail);
  ack.add_partneridlist(Bram);
  receive(ack);
  EXPECT_THAT(column(kStart, "uilist_partner", "text_partnername"), ElementsAre("Lark"));
  play("tap uipartnertasknew button_go");
  EXPECT_TRUE(toast("Choose as many partners as it takes."));
}

TEST_F(ExpeditionTest, ARunningTaskCountsDownByTheServersClockAndThenChangesItsTab) {
  join(Sable);
  open();
  const auto runFor = [this](int passed) {
    PartnerTaskListAckG2C list;
    ClientPartnerTaskData task = list.add_taskdatalist();
    task.set_taskid(Pedlar);
    // This is above 2147483647, the largest signed 32-bit number, so a time kept as an int would
    // turn negative.
    task.set_starttime(3'000'000'000u);
    // Moss is named first but this test never joins it, so Sable's head takes the first place.
    for (const int id : {Moss, Sable}) task.add_partneridlist(id);
    list.set_servertime(3'000'000'000u + passed);
    receive(list);
  };
  play("toggle uipartnertask toggle_tasking on");
  // Pedlar lasts 1 h 30 min, 5400 s. After 1350 s a quarter is done and 4050 s are left, 67.5
  // minutes, shown as 1 h 7 min.
  runFor(1350);
  EXPECT_EQ(text(kTasks, "uilist_tasking/0/text_tasktime"), "1 h 7 min");
  EXPECT_NEAR(control(kTasks, "uilist_tasking/0/slider_progress").slider(), 0.25, 0.001);
  EXPECT_EQ(text(kTasks, "uilist_tasking/0/text_taskrate"), "Success 33%");
  EXPECT_EQ(control(kTasks, "uilist_tasking/0/group_partner1/image_partnerhead").image(), "head_sable");
  EXPECT_FALSE(sees(kTasks, "uilist_tasking/0/group_partner2") || sees(kTasks, "button_getreward"));
  // Three seconds are left, too few for a minute to show. The wait below runs past the end without
  // another message, so the client's own clock has to move the task to the other tab.
  runFor(5397);
  EXPECT_EQ(text(kTasks, "uilist_tasking/0/text_tasktime"), "Almost back");
  EXPECT_FALSE(tasks().isShowRedTip());
  client->wait(4.5);
  EXPECT_TRUE(sees(kTasks, "text_finish") && !sees(kTasks, "text_tasking"));

  PartnerTaskDoneAckG2C done;
  done.add_noawardtaskid(Pedlar);
  receive(done);
  EXPECT_TRUE(sees(kTasks, "image_redpointfinish"));
  EXPECT_TRUE(tasks().isInTaskProgress(Sable)) << "until the next list";
}

TEST_F(ExpeditionTest, ALibraryCanBeActivatedFromItsTargetOn) {
  open();
  play("toggle uipartnertask toggle_finish on");
  EXPECT_TRUE(sees(kTasks, "text_none"));
  play("toggle uipartnertask toggle_lib on\nwait 0.2");
  EXPECT_FALSE(sees(kTasks, "text_none"));
  EXPECT_EQ(text(kLibraries, "uilist_tasklib/0/group_reward2/text_name"), "Hide Scrap");
  EXPECT_FALSE(sees(kLibraries, "uilist_tasklib/1/group_reward2"));
  EXPECT_TRUE(sees(kLibraries, "uilist_tasklib/1/group_rare3"));
  EXPECT_FALSE(sees(kLibraries, "uilist_tasklib/1/group_rare1"));
  // The request is swallowed, so the button goes away through the answer sent by hand below.
  server().on<PartnerTaskLibActiveReqC2G>([](const auto&) {});
  PartnerUnlockTaskLibNtfG2C libraries;
  PartnerTaskLibData journeys = libraries.add_liblist();
  journeys.set_libid(2);
  // The target is 10: 4 fills 0.4 of the bar, and 11 stays at 1.0. The entry is changed in place,
  // so the same message can be sent again each time.
  for (const auto& [progress, share, ready] : {std::tuple{4, 0.4, false}, {10, 1.0, true}, {11, 1.0, true}}) {
    journeys.set_progressvar(progress);
    receive(libraries);
    EXPECT_DOUBLE_EQ(control(kLibraries, "uilist_tasklib/1/slider_progress").slider(), share);
    EXPECT_EQ(sees(kLibraries, "uilist_tasklib/1/button_active"), ready) << progress;
  }
  play("tap uipartnertasklib uilist_tasklib/1/button_active\nwait 0.2");
  EXPECT_EQ(sent<PartnerTaskLibActiveReqC2G>().at(0).libid(), 2);
  PartnerTaskLibActiveAckG2C ack;
  ack.set_libid(2);
  receive(ack);
  EXPECT_FALSE(sees(kLibraries, "uilist_tasklib/1/button_active"));
  play("tap uipartnertask button_close");
  EXPECT_TRUE(isShown("uipartnermylist") && !isShown(kLibraries));
}

}  // namespace
}  // namespace zq
