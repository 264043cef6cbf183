// Online a cast is a request, and a lock on the player for the skill's time.
#include "network/ZQDrovNetwork.h"
#include "protocol/skill_protocol.h"
#include "skill/SkillTest.h"

namespace zq {
namespace {

using Centre = ECenterPosChoseType;

class CastRequestTest : public SkillTest {
 protected:
  CastRequestTest() {
    // The connection has to stand before a request can arrive. The mana of 100 set at the end is
    // what the tests compare with later.
    goOnline();
    ZQDrovNetwork::Instance().connectToServer("game", 1);
    wait(0.5);
    player().setAttr(ECharAttr::CharAttr_MaxHP, 1000);
    player().setAttr(ECharAttr::CharAttr_MaxMP, 100);
  }
  // Hands out the requests since the last call and clears them, so that each case counts its own.
  static std::vector<DoSkillReqC2G> sent() {
    auto requests = HeadlessServer::Instance().received<DoSkillReqC2G>();
    HeadlessServer::Instance().forget();
    return requests;
  }
  ActorSkill& skills = player().getActorSkill();
};

TEST_F(CastRequestTest, TheKindOfSkillDecidesWhatIsSent) {
  ZQActor& wolf = monster(7, {7, 8});
  // The expected request holds target, x and y; an empty one means that nothing is sent. A plain
  // target skill sends no point. An area around a target needs that target, while one around the
  // caster names it for a normal attack and sends 0 otherwise.
  const struct {
    int type, centre;
    bool normal, withTarget;
    std::optional<std::tuple<std::int64_t, double, double>> request;
  } cases[] = {{ESkillType::Target, 0, false, true, {{7, 0, 0}}},
               {ESkillType::Target, 0, false, false, {}},
               {ESkillType::Collection, 0, false, true, {{7, 0, 0}}},
               {ESkillType::Seekpos, 0, false, true, {{7, 0, 0}}},
               {ESkillType::Range, Centre::Target, false, true, {{7, 3, 4}}},
               {ESkillType::Range, Centre::Target, false, false, {}},
               {ESkillType::Range, Centre::Self, true, true, {{7, 3, 4}}},
               {ESkillType::Range, Centre::Self, true, false, {{0, 3, 4}}},
               {ESkillType::Range, Centre::Self, false, true, {{0, 3, 4}}},
               {ESkillType::Marriage, 0, false, true, {{0, 0, 0}}},
               {ESkillType::Drink, 0, false, true, {}}};
  ZQCsvSkill& row = skill(A);
  row.iMPUse = 10;
  for (const auto& [type, centre, normal, withTarget, request] : cases) {
    SCOPED_TRACE(formatText("type %d, centre %d, normal %d, target %d", type, centre, +normal, +withTarget));
    std::tie(row.iSkillType, row.iCenterPosChoseType, row.bNormalAttack) = std::tuple(type, centre, normal);
    // Goes straight to the actor's skills, past the checks for range and cost.
    skills.cast(row, 1, withTarget ? &wolf : nullptr, ZQVector2{3, 4});
    // The lock comes with each cast, even if nothing is sent. The row has no skill time here, so
    // the first update lifts it.
    EXPECT_FALSE(player().canMove());
    skills.update();
    EXPECT_TRUE(player().canMove());
    const auto requests = sent();
    ASSERT_EQ(requests.size(), request ? 1u : 0u);
    if (!request) continue;
    EXPECT_EQ(requests[0].skillid(), A);
    EXPECT_EQ(std::tuple(requests[0].dstid().value(), requests[0].targetx(), requests[0].targety()),
              *request);
  }
  row.iSkillType = ESkillType::Target;
  // A monster sends nothing and strikes nobody. The mana below is untouched although the skill
  // costs 10: online, the client does not take it.
  wolf.getActorSkill().cast(row, 1, &player(), std::nullopt);
  EXPECT_TRUE(sent().empty());
  EXPECT_TRUE(strikes.empty());
  EXPECT_EQ(player().getMP(), 100);
}

TEST_F(CastRequestTest, TheRequestCarriesTheFacingOfTheTurnBeforeIt) {
  monster(7, {5, 6});
  skill(A).bTurnFace = true;
  // The facing has now been read once in this frame, and the turn of the cast must still reach the
  // request: from 5, 8 down to 5, 6 is 0, -1.
  player().getDir();
  cast(player(), A, 7);
  const auto requests = sent();
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(std::pair(requests[0].dirx(), requests[0].diry()), std::pair(0.0, -1.0));
}

TEST_F(CastRequestTest, TheLockLastsTheSkillsTimeOrHalfASecondOfADashOrUntilTheMapChanges) {
  monster(7, {7, 8});
  skill(A).iMeMoveType = EMeMoveType::Assault;
  skill(B).iSkillTimeAll = 1000;
  // Lengths are in frames: 8 for half a second, 16 for 1000 ms.
  for (const auto& [id, length] : {std::pair(A, 8), {B, 16}}) {
    cast(player(), id, 7);
    frames(length - 1);
    skills.update();
    // One frame before its end the lock still holds and a second cast is refused as silenced. The
    // refusal does not lengthen the lock, which is gone a frame later.
    EXPECT_EQ(cast(player(), C, 7), ESkillResultCode::Silence);
    frames(1);
    skills.update();
    EXPECT_TRUE(player().canMove());
  }
  cast(player(), B, 7);
  // Lifts the lock at once, with the whole second still to run.
  skills.onMapChangeStart();
  EXPECT_TRUE(player().canMove());
}

}  // namespace
}  // namespace zq
