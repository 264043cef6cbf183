/*
 * Hands the player's skill handlers the server's results, song starts, cuts and compact results,
 * and checks what the actors' host objects are told to show. A Spy takes the place of an actor's
 * host and writes down casts, dashes, effects and hurts, while the game state, such as HP, death
 * or selection, is read from the actors themselves. Replies mostly go straight to the handler, so
 * that what is told at once can be seen without a frame in between. Hits may come in two lists,
 * with and without a move of the target, and IDs like 404 stand for actors that aren't in sight.
 */
#include "PlayerFightTest.h"
#include "actor/ZQCsvMonster.h"
#include "core/ZQEventManager.h"
#include "headless/HeadlessBullets.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessSkills.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "skill/ZQCsvSkill.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

// Stands in for an actor's host object, and keeps what it is told.
class Spy final : public HostActor {
 public:
  // Puts itself in place of the present host and keeps a reference to that one. The destructor
  // puts it back, so a Spy must go before its actor does.
  explicit Spy(ZQActor& actor) : _actor(actor), _host(actor.getCSClass()) { actor.changeCSClass(this); }
  ~Spy() override { _actor.changeCSClass(&_host); }

  // Positions still come from the real host, as distances are worked out from them. The orders
  // below are written down and not passed on, so being told to move doesn't move the actor.
  ZQVector2 GetPos() override { return _host.GetPos(); }
  void SetPos(double x, double y) override { say("placed %g %g", x, y); }
  void PushFastMoveEvent(int skill, double x, double y, double speed) override {
    say("dash %d to %g %g at %g", skill, x, y, speed);
  }
  void PushSkillNormalEvent(const HostSkillEvent& event) override {
    say("cast %d on %d at %g %g", event.skill, event.target, event.pos.fX, event.pos.fY);
  }
  void PushSkillSingingStartEvent(const HostSkillEvent& event, double) override {
    say("sing %d on %d at %g %g", event.skill, event.target, event.pos.fX, event.pos.fY);
  }
  void PushSkillSingingEndEvent(int skill, int) override { say("end %d", skill); }
  void PushSkillSingingCutEvent(int skill, int) override { say("cut %d", skill); }
  int PlayEffect(int effect, std::int64_t target, double) override {
    return say("effect %d to %d", effect, target), 1;
  }
  void PushHurtEvent(const HostHurtEvent& event, int) override { hurts.push_back(event); }

  // Empties the list, so each call returns what came since the last. hurts isn't emptied, and its
  // later entries have to be picked by index.
  std::vector<std::string> told() { return std::exchange(_told, {}); }
  std::vector<HostHurtEvent> hurts;

 private:
  void say(const char* format, auto... args) { _told.push_back(formatText(format, args...)); }
  ZQActor& _actor;
  HostActor& _host;
  std::vector<std::string> _told;
};
using Told = std::vector<std::string>;

class SkillReplies : public PlayerFightTest {
 protected:
  static SkillReplyAckG2C reply(int skill, std::int64_t caster, std::int64_t target) {
    SkillReplyAckG2C ack;
    ack.set_skillid(skill);
    ack.set_attacker(Int64(caster));
    ack.set_targetid(Int64(target));
    // A fixed point, which shows up as "at 3 4" in the casts expected below.
    ack.set_skillposx(3);
    ack.set_skillposy(4);
    return ack;
  }
  // Serves both kinds of hits, with and without a move. It returns the handle, so a caller can go
  // on and set the move's position.
  template <class Hit>
  static Hit fill(Hit hit, std::int64_t target, int hp = 70, int flag = EShowFlagType::NormalHurt) {
    hit.set_targetid(Int64(target));
    hit.set_showflag(flag);
    // 30 off the 100 that the actors start with, which fits the 70 given as default.
    hit.set_changehp(-30);
    hit.set_hp(hp);
    return hit;
  }
  // Changes the row in the loaded table, where the code under test looks it up.
  static ZQCsvSkill& editable(int skill) {
    return const_cast<ZQCsvSkill&>(*ZQCsvSkillManager::Instance().getDataBySkillID(skill));
  }
  const std::int64_t me = main().getID();
  // At 2 and 3 from the player, who stands at 10, 9. They are added after the base class has
  // cleared the scene.
  ZQActor& wolf = monster(7, {12, 9});
  ZQActor& other = monster(8, {13, 9});
};

TEST_F(SkillReplies, TheNumbersStyleFollowsTheHitAndWhoDealtIt) {
  add(20, EActorType::Player, {9, 9});
  add(21, EActorType::Partner, {9, 9});
  add(22, EActorType::Pet, {9, 9});
  // A monster owned by the player: its blows are shown in the player's own style.
  monster(23, {9, 9}).setOwnerID(me);
  add(24, EActorType::Player, {9, 9});
  TeamInfoSyncG2C team;
  for (const std::int64_t id : {me, std::int64_t{24}}) team.add_members().set_playerid(Int64(id));
  ZQTeam::Instance().onTeamInfoSyncG2C(team);
  using Flag = EShowFlagType;
  using Text = EFlytextType;
  struct Case {
    std::int64_t caster;
    int flag;
    // Empty means that no hurt event comes at all. That differs from Text::None, where the event
    // arrives but shows no number.
    std::optional<int> text;
    int change = -30;
  };
  // The caster chooses the group: own, partner's, pet's or others'. A team member's hit shows no
  // number, a lucky critical has the plain style of others even for the player's own blow, and a
  // miss reports a change of 0 although the message says -30. Healing MP, an unknown flag and an
  // unseen caster give no event.
  const Case cases[] = {{me, Flag::NormalHurt, Text::NormalHurtFromRole},
                        {23, Flag::CriticalHurt, Text::CriticalHurtFromRole},
                        {21, Flag::NormalHurt, Text::NormalHurtFromPartner},
                        {21, Flag::CriticalHurt, Text::CriticalHurtFromPartner},
                        {22, Flag::NormalHurt, Text::NormalHurtFromPet},
                        {22, Flag::CriticalHurt, Text::CriticalHurtFromPet},
                        {20, Flag::NormalHurt, Text::NormalHurtFromOthers},
                        {24, Flag::CriticalHurt, Text::None},
                        {7, Flag::CriticalHurt, Text::CriticalHurtFromOthers},
                        {me, Flag::LuckyCritical, Text::NormalHurtFromOthers},
                        {me, Flag::HealHP, Text::HealHP},
                        {me, Flag::Miss, Text::Miss, 0},
                        {me, Flag::HealMP, std::nullopt},
                        {me, 42, std::nullopt},
                        {404, Flag::NormalHurt, std::nullopt}};
  for (const Case& one : cases) {
    SCOPED_TRACE(testing::Message() << one.caster << " " << one.flag);
    // A new Spy for each case, so that hurts starts empty.
    Spy spy(main());
    SkillReplyAckG2C ack = reply(Bolt, one.caster, me);
    fill(ack.add_targetfighter(), me, 70, one.flag);
    player().onSkillReplyAckG2C(ack);
    ASSERT_EQ(spy.hurts.size(), one.text ? 1u : 0u);
    if (!one.text) continue;
    const HostHurtEvent& hurt = spy.hurts[0];
    EXPECT_EQ(std::tuple(hurt.caster, hurt.skill, hurt.showFlag, hurt.flyText, hurt.changeHP, hurt.currentHP),
              std::tuple(one.caster, int{Bolt}, one.flag, *one.text, one.change, 70));
  }
  EXPECT_EQ(logged("attacker 404"), 1);
}

TEST_F(SkillReplies, SideTargetsAreLinkedAndAnAreaHasNoMainTarget) {
  // 77 is Bolt's iSkillEffect. As a linking effect it is drawn from the caster to the side target,
  // and the main target 7 gets none of it here.
  HeadlessEffects::Instance().types[77] = EEffectType::SpaceLink;
  Spy caster(main()), first(wolf), second(other);
  SkillReplyAckG2C ack = reply(Bolt, me, 7);
  for (const int target : {7, 404, 8}) fill(ack.add_targetfighter(), target);
  player().onSkillReplyAckG2C(ack);
  EXPECT_EQ(caster.told(), (Told{"cast 40 on 7 at 3 4", "effect 77 to 8"}));
  EXPECT_FALSE(first.hurts.at(0).sideTarget);
  EXPECT_TRUE(second.hurts.at(0).sideTarget);
  EXPECT_EQ(second.hurts.at(0).mainTarget, 7);

  ack.set_skillid(Sweep);
  player().onSkillReplyAckG2C(ack);
  EXPECT_EQ(caster.told(), Told{"cast 30 on 7 at 3 4"});
  // Sweep is an area skill, so no victim is the main one and none is at the side, even though the
  // reply still names 7.
  EXPECT_EQ(second.hurts.at(1).mainTarget, 0);
  EXPECT_FALSE(second.hurts.at(1).sideTarget);

  // That a bullet ID is there is what counts, not its value: 0 is enough. The cast isn't played
  // again on the caster, and the named target is the main one once more.
  ack.set_bulletid(Int64(0));
  player().onSkillReplyAckG2C(ack);
  EXPECT_EQ(caster.told(), Told{});
  EXPECT_EQ(second.hurts.at(2).mainTarget, 7);
}

TEST_F(SkillReplies, ANormalAttackAtNobodyTurnsToItsFirstVictimAndMovesTheChainOn) {
  // Makes Blink a second normal attack, so that together with Cut there is a chain to move on.
  editable(Blink).bNormalAttack = true;
  skills().addMainSkill(Blink, 1);
  Spy caster(main());
  SkillReplyAckG2C ack = reply(Cut, me, 0);
  for (const int target : {8, 7}) fill(ack.add_targetfighter(), target);
  player().onSkillReplyAckG2C(ack);
  // The reply names nobody, so the first in the list of hits is taken: 8, although 7 is nearer.
  EXPECT_EQ(caster.told(), Told{"cast 11 on 8 at 3 4"});
  EXPECT_TRUE(skills().isMainSkill(Blink));

  player().onSkillCallActionAckG2C(singStart(Blink, me));
  // The start of a song moves the chain on just as a result does, here from the last attack back
  // to the first.
  EXPECT_TRUE(skills().isMainSkill(Cut));
}

TEST_F(SkillReplies, TheChainEffectReachesAllInSightAndAMonstersRowSaysHowItFlinches) {
  editable(Sweep).iCastChainType = 3;  // from the caster to each
  editable(Sweep).iCastChainEffect = 55;
  const_cast<ZQCsvMonster*>(static_cast<ZQActorMonster&>(wolf).getDataCsv())->bHitActionFirst = true;
  ZQActor& rival = add(20, EActorType::Player, {9, 9});
  Spy caster(main()), beast(wolf), person(rival);
  SkillReplyAckG2C ack = reply(Sweep, me, 0);
  fill(ack.add_targetfighterwithmove(), 7);
  for (const int target : {404, 20}) fill(ack.add_targetfighter(), target);
  player().onSkillReplyAckG2C(ack);
  // Hits without a move are handled before those with one, so 20 comes before 7 although 7 was
  // added first. The unseen 404 is left out.
  EXPECT_EQ(caster.told(), (Told{"cast 30 on 0 at 3 4", "effect 55 to 20", "effect 55 to 7"}));
  EXPECT_TRUE(beast.hurts.at(0).monsterFlag);
  // The flag comes from a monster's row, and a player has none.
  EXPECT_FALSE(person.hurts.at(0).monsterFlag);
}

TEST_F(SkillReplies, TheCasterMovesOnceAndItsHitsWaitForIt) {
  Spy caster(wolf), target(other);
  // Generic because results and song starts have the same two fields for the caster's new place.
  const auto moveTo = [](auto ack) {
    ack.set_attackermoveposx(12);
    ack.set_attackermoveposy(5);
    return ack;
  };
  const auto play = [&](int skill) {
    SkillReplyAckG2C ack = moveTo(reply(skill, 7, 8));
    SkillMoveHitData hit = fill(ack.add_targetfighterwithmove(), 8);
    hit.set_moveposx(15);
    hit.set_moveposy(6);
    player().onSkillReplyAckG2C(ack);
    return caster.told();
  };
  EXPECT_EQ(play(Lunge), (Told{"cast 72 on 8 at 3 4", "dash 72 to 12 5 at 8"}));
  // The way from 12, 9 to 12, 5 is 4 long, which takes 0.5 seconds at Lunge's speed of 8. The hit
  // waits until the caster has arrived.
  EXPECT_DOUBLE_EQ(target.hurts.back().delay, 0.5);
  // Shove's row moves the target and not the caster, so the caster's new place in the message is
  // left unused.
  EXPECT_EQ(play(Shove), Told{"cast 73 on 8 at 3 4"});
  EXPECT_EQ(target.hurts.back().forceMove, ETargetMoveType::PushOther);
  EXPECT_EQ(target.hurts.back().forceMovePos, (ZQVector2{15, 6}));
  // Move type 2 puts the caster there at once, without a dash.
  EXPECT_EQ(play(Blink), (Told{"cast 71 on 8 at 3 4", "placed 12 5"}));

  player().onSkillCallActionAckG2C(moveTo(singStart(Charge, 7, 8)));
  EXPECT_EQ(caster.told(), Told{"dash 70 to 12 5 at 12"});
  // Charge has made its way at the start of its song. The result must not send it off a second
  // time, and as there is nothing to wait for, the hit has no delay.
  EXPECT_EQ(play(Charge), Told{"end 70"});
  EXPECT_EQ(target.hurts.back().delay, 0);
  EXPECT_TRUE(wolf.getFightingStatus());
}

TEST_F(SkillReplies, TheFirstSurvivorIsSelectedAndTheSlainIsNot) {
  main().setSelectActorID(7);
  SkillReplyAckG2C ack = reply(Sweep, me, 0);
  fill(ack.add_targetfighter(), 7, 0);
  player().onSkillReplyAckG2C(ack);
  EXPECT_EQ(main().getSelectActorID(), 0);
  // With 0 HP the wolf is deselected at once, but it dies later, within the half second waited
  // below.
  EXPECT_FALSE(wolf.isDead());
  fill(ack.add_targetfighterwithmove(), 8, 55);
  receive(ack);
  // The message still lists the slain 7 first, and the selection passes on to 8, found in the
  // other list.
  EXPECT_EQ(main().getSelectActorID(), 8);
  client->wait(0.5);
  EXPECT_TRUE(wolf.isDead());
  EXPECT_EQ(other.getHP(), 55);
}

TEST_F(SkillReplies, ThePlayersSingHoldsItUntilTheResultOrTheCut) {
  SkillCallCutAckG2C cut;
  cut.set_skillid(Kiss);
  cut.set_attacker(Int64(me));
  // A song can end by its result or by a cut. Both must undo the same state, and differ in what
  // the host is told.
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"end 75", [&] { player().onSkillReplyAckG2C(reply(Kiss, me, 8)); }},
      {"cut 75", [&] { player().onSkillCallCutAckG2C(cut); }}};
  const auto singing = [&] {
    // The four signs of a song: the skill sings, the player is held, the bar is shown and the
    // partner of the kiss is known.
    return std::tuple(skills().isSing(Kiss), !main().canMove(), isShown("uising"), main().nKissActorID);
  };
  for (const auto& [told, end] : ends) {
    Spy caster(main());
    SkillCallActionAckG2C start = singStart(Kiss, me, 8);
    start.set_posx(1);
    start.set_posy(2);
    player().onSkillCallActionAckG2C(start);
    EXPECT_EQ(singing(), std::tuple(true, true, true, 8));
    EXPECT_EQ(main().getSelectActorID(), 8);
    end();
    EXPECT_EQ(singing(), std::tuple(false, false, false, 0));
    EXPECT_EQ(caster.told(), (Told{"sing 75 on 8 at 1 2", told}));
  }

  receive(singStart(Toast, 7));
  // Another actor's song doesn't put up the player's bar.
  EXPECT_FALSE(isShown("uising"));
  receive(singStart(Toast, me));
  EXPECT_EQ(ZQManor::Instance().iCurDrinkSkillCount, 1);
  cut.set_skillid(Toast);
  // A cut with a bullet ID concerns the bullet, so the player's own song goes on.
  cut.set_bulletid(Int64(5));
  receive(cut);
  EXPECT_TRUE(skills().isSing(Toast));
}

TEST_F(SkillReplies, AnAreaSingEndsFacingItsFirstVictimAndInItsEndAction) {
  ZQCsvSkill& row = editable(Sweep);
  row.iIntonateType = EIntonateType::Normal;
  row.bTurnFace = true;
  row.strEndAction = "sheathe";
  HeadlessSkills::Instance().animationLengths["sheathe"] = 1;
  // Straight above the player at 10, 9, which makes the direction after turning 0, -1. The unseen
  // 404 stands first in the hits and can't be faced.
  other.syncPos({10, 6}, true);
  SkillReplyAckG2C ack = reply(Sweep, me, 0);
  fill(ack.add_targetfighter(), 404);
  fill(ack.add_targetfighterwithmove(), 8);
  receive(ack);
  EXPECT_EQ(main().getDir(), (ZQVector2{0, -1}));
  client->wait(0.8);
  // The end action lasts 1 second: at 0.8 the player is still held, at 1.1 free again.
  EXPECT_FALSE(main().canMove());
  client->wait(0.3);
  EXPECT_TRUE(main().canMove());
}

TEST_F(SkillReplies, ThePlayersFlightIsAnnouncedAtBothEnds) {
  int announced = 0;
  EventListener listener([&](const ZQEvent&) { ++announced; });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::DoFlyMapSkill, listener);
  receive(singStart(Fly, 7));
  receive(singStart(Fly, me));
  // One of the two flights is the player's, and the other actor's isn't announced. The same holds
  // for the two results below.
  EXPECT_EQ(announced, 1);
  receive(reply(Fly, 7, 0));
  receive(reply(Fly, me, 0));
  EXPECT_EQ(announced, 2);
}

TEST_F(SkillReplies, ABulletsActionPlaysOnTheBulletAlone) {
  BulletEnterViewNtfG2C bullet;
  bullet.set_id(5);
  bullet.set_csvid(1);
  bullet.set_lefttime(9000);
  receive(bullet);
  Spy shooter(wolf);
  SkillCallActionAckG2C ack = singStart(Bolt, 7);
  // Bullet 5 has entered the view and 6 hasn't. The missing one is logged, and the shooter isn't
  // used in its place.
  for (const int id : {5, 6}) {
    ack.set_bulletid(Int64(id));
    player().onSkillCallActionAckG2C(ack);
  }
  EXPECT_EQ(HeadlessEffects::Instance().name(HeadlessBullets::Instance().all.at(5).effects.back()), "77");
  EXPECT_EQ(logged("bullet not found : 6"), 1);
  EXPECT_EQ(shooter.told(), Told{});
}

TEST_F(SkillReplies, ACompactResultMovesHurtsAndKills) {
  ZQActor& third = monster(9, {14, 8});
  Spy caster(main()), moved(wolf), hurt(other);
  SimplifySkillReplyAckG2C ack;
  ack.set_skillid(Chant);
  ack.set_charid(Int64(me));
  ack.add_deadfighter(Int64(404));
  player().onSimplifySkillReplyAckG2C(ack);
  // With an unseen actor as its one entry the result shows nothing at all, not even the end of the
  // song.
  EXPECT_EQ(caster.told(), Told{});

  MoveFighterData mover = ack.add_movefighter();
  mover.set_fighterid(Int64(7));
  mover.set_moveposx(16);
  mover.set_moveposy(2);
  MoveFighterData victim = ack.add_movefighter();
  victim.set_fighterid(Int64(8));
  victim.set_curhp(35);
  player().onSimplifySkillReplyAckG2C(ack);
  EXPECT_EQ(caster.told(), Told{"end 20"});
  // Chant has no forced move in its row, so the actor is placed. The same entry played with Shove
  // below becomes a dash at that row's speed of 6.
  EXPECT_EQ(moved.told(), Told{"placed 16 2"});
  EXPECT_EQ(hurt.told(), Told{});
  // Fields that aren't set change nothing: 7 keeps its 100 HP and 8 its place.
  EXPECT_EQ(std::pair(wolf.getHP(), other.getHP()), std::pair(100, 35));

  ack.set_skillid(Shove);
  ack.add_deadfighter(Int64(9));
  player().onSimplifySkillReplyAckG2C(ack);
  EXPECT_EQ(moved.told(), Told{"dash 73 to 16 2 at 6"});
  EXPECT_TRUE(third.isDead());
  // The compact message carries neither target nor point, so the cast takes both from an actor in
  // it that is in sight: 9, at 14, 8.
  EXPECT_EQ(caster.told(), Told{"cast 73 on 9 at 14 8"});
}

TEST_F(SkillReplies, CollectingTakesTheSourcesTimeAndItsHelpings) {
  ZQActor& herb = monster(9, {11, 9}, Herb);
  const auto named = [&](auto ntf) {
    ntf.set_srcid(Int64(me));
    ntf.set_dstid(Int64(9));
    ntf.set_skillid(Gather);
    return ntf;
  };
  receive(named(CollectStartNtfG2C()));
  client->wait(1);
  // The herb takes 2.5 seconds, not the 9 in Gather's own row, so after 1 second the bar stands at
  // 0.4. The margin allows for the length of a frame.
  EXPECT_NEAR(control("uising", "slider_sing").slider(), 1 / 2.5, 0.04);
  EXPECT_FALSE(main().canMove());
  EXPECT_EQ(main().getSelectActorID(), 9);

  CollectFinishNtfG2C finish = named(CollectFinishNtfG2C());
  receive(finish);
  EXPECT_FALSE(isShown("uising"));
  EXPECT_TRUE(main().canMove());
  EXPECT_FALSE(herb.isDead());
  // Without this field the herb stays. A 0 says that nothing is left to collect, and it goes.
  finish.set_leftcollecttimes(0);
  receive(finish);
  EXPECT_TRUE(herb.isDead());
}

TEST_F(SkillReplies, OnlyRefusalsThatThePlayerCanActOnAreTold) {
  SkillErrorAckG2C ack;
  // A cool down and an unknown code are both passed over in silence. The whole notification screen
  // is compared, so a text of whatever wording would be noticed.
  for (const int silent : {int{ESkillErrorInf::eSkillEr_Cool_Down}, 99}) {
    ack.set_errorinf(silent);
    const std::string before = screen("uinotification");
    receive(ack);
    settle();
    EXPECT_EQ(screen("uinotification"), before);
  }
  ack.set_errorinf(ESkillErrorInf::eSkillEr_Not_Enough_MP);
  receive(ack);
  EXPECT_TRUE(toast("enough MP"));
}

}  // namespace
}  // namespace zq
