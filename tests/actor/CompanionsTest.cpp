/*
 * Checks partners, pets, NPCs and players in a hug against their table rows and the messages they
 * cause. Where a row matters, a test sets the row ID, calls refreshProperty to apply it, and
 * compares the actor's getters with the host object that shows it. Task marks and chatter are
 * tested through static functions that need no actor. The hug test also connects to the headless
 * server, because it reads back the requests that button taps send.
 */
#include "actor/ActorTest.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQActorPartner.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQActorPlayer.h"
#include "actor/ZQCsvTalk.h"
#include "actor/uihug.h"
#include "actor/uiinteract.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "task/task.enums.h"

namespace zq {
namespace {

class CompanionsTest : public ActorTest {};

TEST_F(CompanionsTest, APartnerIsWhatItsRowSays) {
  auto& partner = add<ZQActorPartner>(7, EActorType::Partner);
  // No row has been chosen yet; the refresh must cope with that and leave quality 1.
  partner.refreshProperty();
  EXPECT_EQ(partner.getQuality(), 1);
  partner.setCsvID(7);
  partner.setOwnerID(2);
  partner.refreshProperty();
  EXPECT_EQ(partner.getName(), "Lin");
  EXPECT_EQ(partner.getProfession(), 2);
  EXPECT_EQ(host(partner).model, "lin");
  EXPECT_EQ(partner.getHPMax(), 100);  // the server's
  // Quality follows the star number without another refresh. Two stars give 4, but three give 1,
  // the same as with no row.
  partner.setStarNum(2);
  EXPECT_EQ(partner.getQuality(), 4);
  partner.setStarNum(3);
  EXPECT_EQ(partner.getQuality(), 1);

  // Offline the same refresh also fills in HP and speed, which it left to the server above.
  ZQConfig::Instance().bIsOffline = true;
  partner.refreshProperty();
  EXPECT_EQ(partner.getHP(), 640);
  EXPECT_EQ(partner.getMoveSpeed(), 300);
}

TEST_F(CompanionsTest, PetSkillsCountFromOne) {
  auto& pet = add<ZQActorPet>(8, EActorType::Pet);
  EXPECT_EQ(pet.getSkillID(1), 0);
  // The two lists may differ in length. Slot 2 has skill 12 but no level, so its level reads 0,
  // and slot 3 lies past both lists and gives 0 as well.
  pet.setSkills({11, 12}, {3});
  EXPECT_EQ(pet.getSkillCount(), 2);
  EXPECT_EQ(pet.getSkillID(2), 12);
  EXPECT_EQ(pet.getSkillLevel(1), 3);
  EXPECT_EQ(pet.getSkillLevel(2), 0);
  EXPECT_EQ(pet.getSkillID(3), 0);
}

TEST_F(CompanionsTest, AnNpcIsWhatItsRowSaysOnEveryHostObject) {
  auto& npc = add<ZQActorNpc>(7, EActorType::Npc);
  // The row ID is still 0, so the refresh logs the miss once and carries on.
  npc.refreshProperty();
  EXPECT_EQ(logged("not find npc csv 0"), 1);
  npc.setCsvID(101);
  // The row's name replaces one that was set earlier.
  npc.setName("from the server");
  npc.refreshProperty();
  EXPECT_EQ(npc.getName(), "Maren");
  EXPECT_EQ(npc.getFactionID(), 2);
  EXPECT_NEAR(npc.getDir().fY, 1, 1e-6);
  // From here the full host object is checked; model, idle animation and direction must all have
  // reached it.
  see();
  ASSERT_FALSE(host(npc).light);
  EXPECT_EQ(host(npc).model, "elder");
  EXPECT_EQ(host(npc).idleAnim, "lean");
  EXPECT_NEAR(npc.getDir().fY, 1, 1e-6);

  auto& dressed = add<ZQActorNpc>(8, EActorType::Npc);
  dressed.setCsvID(102);
  dressed.refreshProperty();
  EXPECT_EQ(host(dressed).model, "bear");
}

TEST_F(CompanionsTest, TheMarkOfATask) {
  // The states are bit flags and can be combined. When both are set, the finish mark wins: accept
  // | finish on a main task gives 10025, just as finish alone does. Task type 1 gives 0 even with
  // both flags set.
  constexpr int accept = ENpcTaskState::eCanAcceptTask, finish = ENpcTaskState::eCanDoneSuccessTask;
  struct {
    int state, type, effect;
  } const cases[] = {{accept, TaskConstant::eTaskTypeMain, 10024},
                     {finish, TaskConstant::eTaskTypeMain, 10025},
                     {accept | finish, TaskConstant::eTaskTypeMain, 10025},
                     {accept, TaskConstant::eTaskTypeLateral, 10033},
                     {finish, TaskConstant::eTaskGuide, 10034},
                     {accept | finish, TaskConstant::eTaskGuideSpecial, 10034},
                     {0, TaskConstant::eTaskTypeMain, 0},
                     {accept | finish, 1, 0}};
  for (const auto& c : cases)
    EXPECT_EQ(ZQActorNpc::getTaskEffect(c.state, c.type), c.effect) << c.state << " " << c.type;
}

TEST_F(CompanionsTest, LinesOfChatterHaveWeights) {
  // A missing line becomes an empty string, so both ends of a range can be joined and compared at
  // once.
  const auto words = [](int roll) {
    const auto* talk = ZQActorNpc::getTalk(1, roll);
    return talk ? talk->strWords : "";
  };
  // Rolls 0 to 29 pick the first line and 30 to 59 the second; from 60 on nothing is said.
  EXPECT_EQ(words(0) + words(29), "FirstFirst");
  EXPECT_EQ(words(30) + words(59), "SecondSecond");
  EXPECT_EQ(words(60) + words(100), "");
  EXPECT_EQ(ZQActorNpc::getTalk(2, 0), nullptr);
}

TEST_F(CompanionsTest, AHugShowsTheButtonThatEndsIt) {
  ZQDrovNetwork::Instance().connectToServer("game", 7001);
  client->waitUntil(2, [] { return ZQDrovNetwork::Instance().isConnected(); });
  HeadlessUI& ui = HeadlessUI::Instance();
  const auto active = [&](const std::string& name) { return ui.dialog("uihug")->child(name)->IsActive(); };
  auto& other = add<ZQActorPlayer>(2, EActorType::Player);
  auto& third = add<ZQActorPlayer>(3, EActorType::Player);
  // A hug between two others tells the hugged one who holds it, but opens no dialog for the
  // player.
  other.setInteract(EPlayerInteractStatus::EPlayerInteractStatus_Hugging, 3);
  EXPECT_EQ(third.getHuggedActorID(), 2);
  EXPECT_FALSE(uihug::Instance().IsShow());

  other.setInteract(EPlayerInteractStatus::EPlayerInteractStatus_Hugging, 1);
  EXPECT_EQ(main.getHuggedActorID(), 2);
  ASSERT_TRUE(uihug::Instance().IsShow());
  EXPECT_TRUE(active("button_stopme") && !active("button_stopother"));
  // The first hug has to end before the player changes from the one held to the one holding, which
  // swaps the buttons.
  main.stopHug();
  main.setInteract(EPlayerInteractStatus::EPlayerInteractStatus_Hugging, 3);
  EXPECT_TRUE(!active("button_stopme") && active("button_stopother"));
  EXPECT_TRUE(ui.tap("uihug", "button_stopother"));
  // The tap sends one request and leaves the dialog open; it doesn't end the hug by itself.
  EXPECT_EQ(HeadlessServer::Instance().received<QuitInteractC2G>().size(), 1u);
  EXPECT_TRUE(uihug::Instance().IsShow());

  // The invitation closes with the choice, and without a player.
  uiinteract& invitation = uiinteract::Instance();
  // The second call replaces the target, so the single request names player 3.
  invitation.show(2);
  invitation.show(3);
  EXPECT_TRUE(ui.tap("uiinteract", "button_kiss"));
  EXPECT_FALSE(invitation.IsShow());
  const auto sent = HeadlessServer::Instance().received<InteractReqC2G>();
  ASSERT_EQ(sent.size(), 1u);
  EXPECT_EQ(sent[0].targetid().value(), 3);
  EXPECT_EQ(sent[0].action(), EPlayerInteractType::EPlayerInteractType_Kiss);
  invitation.show(2);
  invitation.show(std::nullopt);
  EXPECT_FALSE(invitation.IsShow());
}

}  // namespace
}  // namespace zq
