/*
 * Checks how a player's look reaches the host that draws it. The tests give an actor a profession,
 * sex, weapon, title or fashion record and then read back the model, parts, colours and effects
 * its host was given. The plain setters are followed by an update call before the look is read,
 * while `setFashionByPlayerAvatar` needs none. `Doll` stands in for a screen's model and keeps a
 * log of the calls instead of their last state.
 */
#include "actor/ActorTest.h"
#include "actor/ZQActorPlayer.h"
#include "actor/ZQAvatar.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {

// What a screen's model was told, a line each.
struct Doll final : HostControl {
  void SetActorModel(const std::string& file) override { told += "model " + file + "\n"; }
  void ChangeAvatar(int part, const std::string& path) override {
    told += "part " + std::to_string(part) + " " + path + "\n";
  }
  void ChangeEmotion(const std::string& emotion, bool flag) override {
    told += "emotion " + emotion + (flag ? " on\n" : " off\n");
  }
  void PlayEffect(int effect) override { told += "effect " + std::to_string(effect) + "\n"; }
  // Both sides get a line break in front, so only a whole line matches, the first included:
  // "effect 3" isn't found in a log that holds "effect 31".
  bool heard(const std::string& line) const {
    return ("\n" + told).find("\n" + line + "\n") != std::string::npos;
  }
  std::string told;
};

class PlayerLookTest : public ActorTest {
 protected:
  // Profession and sex are set here because the body's model and its default parts follow from
  // them. The actor belongs to the fixture's manager, so the reference is good only until it is
  // removed.
  ZQActorPlayer& player(std::int64_t id) {
    auto& actor = add<ZQActorPlayer>(id, EActorType::Player);
    actor.setProfession(EProfessionID::EProfessionID_Assassin);
    actor.setSex(EActorSex::EActorSex_Female);
    return actor;
  }
  // A "-" means the host was never told about the part; an empty string means it was told to show
  // nothing there. The tests rely on the difference.
  static std::string part(const ZQActor& actor, int part) {
    const auto& parts = host(actor).parts;
    return parts.contains(part) ? parts.at(part) : "-";
  }
  static std::string color(const ZQActor& actor, int part, int slot) {
    const auto& colors = host(actor).colors;
    return colors.contains({part, slot}) ? colors.at({part, slot}) : "-";
  }
  // An id of 0 stands for no weapon or no cloth, but the cloth entry is still present in the
  // record, which is not the same as a record that leaves it out.
  static PlayerAvatar dressed(int weapon, int cloth) {
    PlayerAvatar avatar;
    avatar.set_weapon(weapon);
    avatar.mutable_cloth().set_itemid(cloth);
    return avatar;
  }
};

TEST_F(PlayerLookTest, FashionAndWeaponCoverTheBody) {
  ZQActorPlayer& actor = player(7);
  actor.refreshProperty();
  // The look before there is a fashion record: the profession's own model, parts and colours.
  EXPECT_EQ(host(actor).model, "woman");
  EXPECT_EQ(part(actor, ZQAvatarPart::Armour), "dress");
  EXPECT_EQ(part(actor, ZQAvatarPart::LWeapon), "off");
  EXPECT_EQ(color(actor, ZQAvatarPart::Ornament, 1), "gold");

  PlayerAvatar avatar = dressed(500, 701);
  avatar.mutable_cloth().add_colors(2);
  avatar.mutable_cloth().add_colors(9);  // no such dye: the slot keeps its colour
  // The colours go to slots 1, 2 and 3 in the order they were added. Slot 1 gets white from dye 2,
  // slot 2 is never sent, and 999 reaches slot 3 as a colour of zeros.
  avatar.mutable_cloth().add_colors(999);
  avatar.set_emotion(704);
  actor.setFashionByPlayerAvatar(avatar);
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "fang");
  EXPECT_EQ(part(actor, ZQAvatarPart::Armour), "silk/a");
  EXPECT_EQ(color(actor, ZQAvatarPart::Armour, 1), "white");
  EXPECT_EQ(color(actor, ZQAvatarPart::Armour, 2), "-");
  EXPECT_EQ(color(actor, ZQAvatarPart::Armour, 3), "0x00000000");
  EXPECT_EQ(part(actor, ZQAvatarPart::Hair), "braid");
  EXPECT_EQ(host(actor).emotion, "wink");

  // What a record doesn't name stays on; an unknown piece and one taken off give way to the body's own.
  PlayerAvatar hair;
  hair.mutable_hair().set_itemid(702);
  actor.setFashionByPlayerAvatar(hair);
  EXPECT_EQ(actor.getFashionID(FashionPart::Fashion_Cloth), 701);
  EXPECT_EQ(part(actor, ZQAvatarPart::Armour), "silk/a");
  EXPECT_EQ(part(actor, ZQAvatarPart::Hair), "knot");
  // Unlike the cloth, the weapon isn't kept from the earlier record: this one has none, so the
  // body's own blade replaces the fang.
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "blade");
  for (const int gone : {0, 999}) {
    // Each round first puts the silk back on, since otherwise the second would find the dress
    // already there and prove nothing.
    actor.setFashionByPlayerAvatar(dressed(0, 701));
    actor.setFashionByPlayerAvatar(dressed(0, gone));
    EXPECT_EQ(part(actor, ZQAvatarPart::Armour), "dress") << gone;
  }

  // Fashion alone touches nothing else.
  actor.setFashion(FashionPart::Fashion_Hair, 0);
  actor.setWeaponID(500);
  actor.updateAvatar(false, true);
  // Weapon 500 would show as the fang, so the blade proves that this update left the weapon alone.
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "blade");
  EXPECT_EQ(part(actor, ZQAvatarPart::Hair), "");
}

TEST_F(PlayerLookTest, ANewBodyWearsWhatTheOldOneWore) {
  ZQActorPlayer& actor = player(7);
  PlayerAvatar avatar = dressed(500, 701);
  avatar.set_emotion(704);
  actor.setFashionByPlayerAvatar(avatar);
  // A change of sex changes the model, and parts put on the old model have to be sent again for
  // the new one.
  actor.setSex(EActorSex::EActorSex_Male);
  actor.updateAvatar();
  EXPECT_EQ(host(actor).model, "man");
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "fang");
  EXPECT_EQ(part(actor, ZQAvatarPart::Armour), "silk/a");
  EXPECT_EQ(host(actor).emotion, "wink");
}

// In the world the weapon's effect wins: weapon 500 with title 5 gives 31, and only weapon 501,
// which adds none, lets the title's 45 through. On a screen the title passed in goes first: 5
// gives 45 even with weapon 500, while title 6 has no effect and falls back to 31.
TEST_F(PlayerLookTest, TheWeaponsEffectComesBeforeTheTitles) {
  ZQActorPlayer& actor = player(7);
  struct {
    int weapon, title, screenTitle, inWorld, onScreen;
  } const cases[] = {{500, 5, 0, 31, 31}, {501, 5, 0, 45, 45}, {0, 6, 0, 0, 0},
                     {0, 99, 0, 0, 0},    {500, 0, 5, 31, 45}, {500, 0, 6, 31, 31}};
  for (const auto& c : cases) {
    // One actor serves all cases, so an id of 0 has to clear the effect that the case before left
    // on.
    actor.setWeaponID(c.weapon);
    actor.setHonorWeaponEffectID(c.title);
    actor.equipWeaponEffect();
    EXPECT_EQ(host(actor).weaponEffect, c.inWorld) << c.weapon << " " << c.title;
    const auto doll = std::make_shared<Doll>();
    actor.flushAvatarUIActor(doll, c.screenTitle);
    EXPECT_TRUE(doll->heard("effect " + std::to_string(c.onScreen))) << doll->told;
  }
}

TEST_F(PlayerLookTest, TheSameLookDressesAScreenAndOtherActors) {
  const auto doll = std::make_shared<Doll>();
  // No actor is involved here: profession, sex and record are enough to dress a screen.
  ZQActorPlayer::flushAvatarDataUIActor(doll, 2, EActorSex::EActorSex_Male, dressed(500, 701), 0, false,
                                        false);
  for (const char* line :
       {"model man", "part 0 fang", "part 1 silk/a", "part 3 face", "emotion calm off", "effect 31"})
    EXPECT_TRUE(doll->heard(line)) << line << " isn't in\n" << doll->told;

  ZQActor& monster = add<ZQActor>(9, EActorType::Monster);
  ZQActorPlayer::flushAvatarToActor(monster, 2, EActorSex::EActorSex_Male, dressed(500, 701));
  EXPECT_EQ(host(monster).model, "man");
  EXPECT_EQ(part(monster, ZQAvatarPart::Weapon), "fang");
  // The other actor gets the body and the weapon but not the weapon's effect, which the screen
  // above did get as 31.
  EXPECT_EQ(host(monster).weaponEffect, 0);
  // A profession without a body leaves things as they are.
  ZQActorPlayer::flushAvatarToActor(monster, 77, 0, PlayerAvatar(), true);
  EXPECT_EQ(host(monster).model, "man");
}

TEST_F(PlayerLookTest, AReusedActorShowsNothingOfItsFormerPlayer) {
  ZQActorPlayer& first = player(7);
  LeagueTitle title;
  title.set_leagueid(3);
  title.set_leaguename("Reeds");
  first.setLeagueTitle(title);
  first.setSpouseName("Isk");
  first.setHonorWeaponEffectID(5);
  first.setFashionByPlayerAvatar(dressed(500, 701));
  actors.removeActor(7);

  ZQActorPlayer& next = player(8);
  // The manager hands the removed object out again. If it didn't, the checks below would pass
  // without testing the reset.
  ASSERT_EQ(&next, &first);
  EXPECT_EQ(next.getLeagueID(), 0);
  EXPECT_EQ(next.getLeagueName() + next.getSpouseName(), "");
  EXPECT_FALSE(next.getPlayerAvatar());
  PlayerAvatar plain;
  // This record names only hair. As unnamed pieces stay on, a cloth left over from the first
  // player would show here as "silk/a" instead of the dress.
  plain.mutable_hair().set_itemid(702);
  next.setFashionByPlayerAvatar(plain);
  EXPECT_EQ(part(next, ZQAvatarPart::Armour), "dress");
  EXPECT_EQ(part(next, ZQAvatarPart::Weapon), "blade");
  EXPECT_EQ(host(next).weaponEffect, 0);
}

TEST_F(PlayerLookTest, ADisguiseLeavesNothingBehind) {
  ZQActor& actor = add<ZQActor>(9, EActorType::Monster);
  actor.setModelFile("wolf");
  actor.getAvatar().startDisguise(12);
  EXPECT_EQ(part(actor, ZQAvatarPart::Hair), "braid");
  actor.getAvatar().endDisguise();
  EXPECT_EQ(host(actor).model, "wolf");
  // The wolf has no hair of its own to put back, so the part must be emptied and its colour zeroed
  // explicitly.
  EXPECT_EQ(part(actor, ZQAvatarPart::Hair), "");
  EXPECT_EQ(color(actor, ZQAvatarPart::Hair, 1), "00000000");
}

TEST_F(PlayerLookTest, ANewHostObjectShowsTheDisguiseAndItsEndTheLook) {
  ZQActorPlayer& actor = player(7);
  actor.setFashionByPlayerAvatar(dressed(500, 701));
  actor.getAvatar().startDisguise(90);
  actor.setHP(40);
  // Read after the change of HP, so that the later comparison shows whether building the new host
  // object moved the index.
  const int index = actor.getCurHPIndex();
  ASSERT_TRUE(host(actor).light);
  // Until now the host was a light one; being seen replaces it with a full one, which must be
  // given the whole look again.
  see();
  ASSERT_FALSE(host(actor).light);
  EXPECT_EQ(host(actor).model, "bear");
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "claw");
  EXPECT_EQ(actor.getHP(), 40);
  EXPECT_EQ(actor.getCurHPIndex(), index);
  // A change of weapon meanwhile shows later.
  actor.setWeaponID(501);
  actor.updateAvatar();
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "claw");
  EXPECT_EQ(host(actor).weaponEffect, 0);

  // The dead keep their disguise until they revive.
  actor.setHP(0);
  // The request is made while the actor is dead, so it has to be remembered: `relive` carries it
  // out without a second call.
  actor.getAvatar().endDisguise();
  EXPECT_EQ(host(actor).model, "bear");
  actor.relive();
  EXPECT_EQ(host(actor).model, "woman");
  // The weapon set during the disguise, 501, appears now, not the 500 that was worn when it began.
  EXPECT_EQ(part(actor, ZQAvatarPart::Weapon), "stick");
  EXPECT_EQ(part(actor, ZQAvatarPart::Armour), "silk/a");
}

}  // namespace
}  // namespace zq
