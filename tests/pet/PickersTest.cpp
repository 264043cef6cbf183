/*
 * Covers two ways of picking a pet: the chooser for a team, and the training dialog with its list
 * of pets. The chooser must send a request only when the pick differs from what is set, and which
 * request depends on the team. In training a picked pet only waits in its slot until the button is
 * pressed, and it counts as training once the server agrees. Rows on the screen count from 0,
 * while the slots in messages count from 1.
 */
#include "PetTest.h"
#include "arena/ZQArena.h"
#include "manor/ZQManor.h"
#include "pet/pet.enums.h"
#include "pet/uipetchose.h"
#include "protocol/arena_protocol.h"
#include "protocol/manor_protocol.h"
#include "support/GameTables.h"

namespace zq {
namespace {

class PetChooserTest : public PetTest {
 protected:
  // One level below 20, at which the first test is allowed to lead a pet.
  PetChooserTest() { logIn({.level = 19}); }
  // Works as a switch: picking the pet that is chosen already leaves none chosen.
  void pick(int row) {
    play("tap uipetchose uilist_petlist/" + std::to_string(row) + "/group_pet/button_head");
  }
  void confirm() {
    play("tap uipetchose button_ok");
    settle();
  }
  static uipetchose& chooser() { return uipetchose::Instance(); }
};

TEST_F(PetChooserTest, TheOwnTeamSendsOnlyAChangeThatThePlayersLevelAllows) {
  sendToBattle(givePet());
  const ClientPetData crane = givePet({.kind = Crane});
  chooser().show(EPetTeamType::Self);
  EXPECT_TRUE(control("uipetchose", "uilist_petlist/0/toggle_chosen").GetToggleOn());
  confirm();
  // The one request comes from sendToBattle. Confirming without a change adds none.
  EXPECT_EQ(sent<SetBattleReqC2G>().size(), 1u);

  chooser().show(EPetTeamType::Self);
  pick(1);
  // A new pet makes the list change while a pick is open, and the pick of the crane must survive
  // that.
  givePet({.kind = Lamb});
  EXPECT_FALSE(control("uipetchose", "uilist_petlist/0/toggle_chosen").GetToggleOn());
  EXPECT_TRUE(chooser().GetUIObject("group_pet")->FindChild("image_icon")->IsActive());
  confirm();
  // The refusal leaves the dialog and its pick as they are, so the same pick can be confirmed
  // again after the level rises.
  EXPECT_TRUE(toast("level is too low to lead"));
  play("level 20");
  settle();
  confirm();
  EXPECT_EQ(pets().getBattlePetDBID(), crane.dbid());

  chooser().show(EPetTeamType::Self);
  // The crane fights now, so this unpicks it, and confirming calls it back instead of sending
  // another to battle.
  pick(1);
  EXPECT_FALSE(chooser().GetUIObject("group_pet")->FindChild("image_icon")->IsActive());
  confirm();
  EXPECT_EQ(sent<CallBackReqC2G>().size(), 1u);
  EXPECT_FALSE(isShown("uipetchose"));
}

TEST_F(PetChooserTest, TheArenaIsToldOfNoPetByTheZeroIdEvenWhenItHasNone) {
  const ClientPetData fox = givePet(), lamb = givePet({.kind = Lamb});
  chooser().show(EPetTeamType::Arena);
  confirm();
  // Sets the arena's pet by hand, so the next confirm finds nothing changed and sends nothing.
  ZQArena::Instance().myPetDBID = fox.dbid();
  chooser().show(EPetTeamType::Arena);
  confirm();
  chooser().show(EPetTeamType::Arena);
  pick(1);
  confirm();
  const auto requests = sent<SetMyArenaPetReqC2G>();
  // Three confirms make two requests: the first names no pet, the second changes nothing and the
  // third names the lamb.
  ASSERT_EQ(requests.size(), 2u);
  // The field has to be present with the value zero, not just left out, since a reader gets zero
  // in both cases.
  EXPECT_TRUE(requests[0].has_petdbid());
  EXPECT_EQ(requests[0].petdbid(), UInt64::zero);
  EXPECT_EQ(requests[1].petdbid(), lamb.dbid());
  EXPECT_TRUE(sent<SetBattleReqC2G>().empty());
}

class PetTrainingTest : public PetTest {
 protected:
  // Opens the dialog by a message with one occupied slot, which counts from 1. The house level is
  // set first because it decides how many rows there are: level 2 gives two.
  void open(int houseLevel, int slot, const UInt64& dbid) {
    ZQManor::Instance().iMyHouseLevel = houseLevel;
    ManorShowPetsAckG2C ack;
    ManorPetData pet = ack.add_petdata();
    pet.set_index(slot);
    pet.set_dbid(dbid);
    pet.set_time(3700);
    pet.set_exp(420);
    ManorPetDrop drop = pet.add_dropitem();
    drop.set_id(Pie);
    drop.set_num(6);
    receive(ack);
  }
  static std::string row(int index, const std::string& path) {
    return "uilist_train/" + std::to_string(index) + "/" + path;
  }
  static std::string text(int index, const std::string& path) {
    return control("uipettrain", row(index, path)).GetText();
  }
  void tap(int index, const std::string& path) {
    play("tap uipettrain " + row(index, path));
    settle();
  }
  // Here the slot is a row counted from 0. The list of pets must close after the choice, even if
  // the pet is refused.
  void pick(int pet, int slot = 1) {
    tap(slot, "image_plus");
    play("tap uipetlist uilist_petlist/" + std::to_string(pet) + "/button_petitem");
    EXPECT_FALSE(isShown("uipetlist"));
  }
};

TEST_F(PetTrainingTest, APickedPetWaitsForTheServerAndThenItsTimeRuns) {
  logIn({.level = 40});
  // An empty handler replaces the server's, so the slot stays waiting until the test sends its own
  // answer.
  server().on<ManorTrainPetReqC2G>([](const ManorTrainPetReqC2G&) {});
  const ClientPetData trainee = givePet();
  sendToBattle(givePet());
  const ClientPetData lamb = givePet({.kind = Lamb});
  open(2, 1, trainee.dbid());
  EXPECT_EQ(control("uipettrain", "uilist_train").GetListItemCount(), 2);
  // The 3700 seconds of open() are 1 hour, 1 minute and 40 seconds.
  EXPECT_EQ(text(0, "text_traintime"), "1:01:40");
  EXPECT_EQ(text(0, "text_getexpnum"), "420");
  EXPECT_EQ(text(0, "list_harvest/0/text_num"), "6");
  EXPECT_EQ(control("uipettrain", row(0, "uiactor_pet")).model.animation, "run");
  EXPECT_THAT(control("uipettrain", row(0, "uiactor_pet")).model.rotation, testing::ElementsAre(0, 130, 0));
  EXPECT_THAT(control("uipettrain", row(0, "uiactor_monster")).model.rotation,
              testing::ElementsAre(0, 210, 0));
  // The time counts up in whole seconds, so 2.4 seconds add 2.
  client->wait(2.4);
  EXPECT_EQ(text(0, "text_traintime"), "1:01:42");

  // The slot is still empty, so this sends nothing; the single request counted below comes from
  // the later tap.
  tap(1, "button_train");
  // The roster holds the trainee in row 0, the fighting pet in row 1 and the lamb in row 2. The
  // first two are refused for different reasons.
  pick(0);
  EXPECT_TRUE(toast("trains already"));
  pick(1);
  EXPECT_TRUE(toast("in battle cannot train"));
  pick(2);
  EXPECT_EQ(control("uipettrain", row(1, "image_pethead")).image(), "head_lamb");
  EXPECT_FALSE(ZQManor::Instance().isPetTraining(lamb.dbid()));
  tap(1, "button_train");
  const auto requests = sent<ManorTrainPetReqC2G>();
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(requests[0].dbid(), lamb.dbid());
  EXPECT_EQ(requests[0].index(), 2);

  ManorTrainPetAckG2C ack;
  ack.set_index(2);
  ack.set_dbid(lamb.dbid());
  // Anything but success leaves the slot as it was, with the lamb still waiting.
  ack.set_result(3);
  receive(ack);
  EXPECT_EQ(text(1, "text_train"), "Train");
  ack.set_result(EManorRet::eManor_Success);
  receive(ack);
  EXPECT_EQ(text(1, "text_train"), "Take back");
  EXPECT_EQ(text(1, "text_traintime"), "0:00:00");
  EXPECT_TRUE(ZQManor::Instance().isPetTraining(lamb.dbid()));
}

TEST_F(PetTrainingTest, APetWaitsInOneSlotOnly) {
  logIn({.level = 40});
  givePet();
  givePet({.kind = Lamb});
  open(3, 3, UInt64(7, 7));
  // The same lamb is picked for both free slots in turn. It moves to the second, and the first
  // shows its plus again.
  for (const int slot : {0, 1}) pick(1, slot);
  EXPECT_TRUE(control("uipettrain", row(0, "image_plus")).IsActive());
  EXPECT_EQ(control("uipettrain", row(1, "image_pethead")).image(), "head_lamb");
}

TEST_F(PetTrainingTest, ASlotBehindAGapGivesBackAPetThatTheRosterLacks) {
  // The table skips id 2, so row 1 stands for slot 3. Taking the row plus one for the slot would
  // give 2 and miss the pet.
  start(packTablesOverSample("pettrain", {{"house/pettrain", "iID,strName\n1,Yard\n3,Pit\n"}}));
  logIn({.level = 40});
  const UInt64 stranger(7, 7);
  open(3, 3, stranger);
  EXPECT_EQ(text(1, "text_positionname"), "Pit");
  // The id comes from the slot, so a pet that the roster does not list can still be taken back.
  tap(1, "button_train");
  const auto requests = sent<ManorGetBackPetReqC2G>();
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(requests[0].dbid(), stranger);
  ManorGetBackPetAckG2C ack;
  ack.set_dbid(stranger);
  receive(ack);
  // The answer has emptied the slot, so the plus works again.
  tap(1, "image_plus");
  EXPECT_TRUE(isShown("uipetlist"));
  // The list of pets belongs to this dialog and must close with it.
  play("tap uipettrain button_close");
  EXPECT_FALSE(isShown("uipetlist"));
}

}  // namespace
}  // namespace zq
