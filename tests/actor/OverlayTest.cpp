// What lies over the world: heads, floating numbers, and the frame of the selected actor.
#include "actor/ActorTest.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQActorPlayer.h"
#include "actor/uiactorhead.h"
#include "actor/uiactornumber.h"
#include "actor/uiactornumberexp.h"
#include "actor/uitargetmonster.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameString.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessDrops.h"
#include "headless/HeadlessUI.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ZQCsvStatus.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using Control = std::shared_ptr<HeadlessControl>;

// Reads the dialogs through HeadlessUI, by the names of dialog and control. Lists keep hidden
// items for later use, so the helpers below leave those out.
class OverlayTest : public ActorTest {
 protected:
  static Control control(const uibase& dialog, const std::string& name) {
    return HeadlessUI::Instance().dialog(dialog.getName())->child(name);
  }
  // The items of a list that show.
  static std::vector<Control> items(const uibase& dialog, const std::string& list) {
    std::vector<Control> found;
    for (const auto& item : control(dialog, list)->items())
      if (item->isVisible()) found.push_back(item);
    return found;
  }
  // The visible items that follow one actor. An item that follows nobody compares unequal and is
  // dropped too.
  static std::vector<Control> over(std::int64_t actor, const uibase& dialog, const std::string& list) {
    auto found = items(dialog, list);
    std::erase_if(found, [&](const Control& item) { return item->traced() != actor; });
    return found;
  }
  // Most changes reach the dialogs on a later update, so tests wait a moment before they read.
  void tick() { client->wait(0.2); }
};

class ActorHeadTest : public OverlayTest {
 protected:
  // Hides the base class's function of the same name, hence the qualified call.
  std::vector<Control> over(std::int64_t actor, const std::string& list) {
    return OverlayTest::over(actor, head, list);
  }
  uiactorhead& head = uiactorhead::Instance();
};

TEST_F(ActorHeadTest, AHeadComesAndGoesWithItsActor) {
  tick();
  // Taken before any monster exists. The pool must have the same size at the end, which shows that
  // items were reused and none were added.
  const auto made = control(head, "list_hpbar")->items().size();
  ZQActorMonster& wolf = monster(7, Wolf);
  monster(8, Wolf);
  // Actor 8 is gone before the first update and actor 9 doesn't exist, so neither may get a head.
  actors.removeActor(8);
  head.addActor(9);
  tick();
  ASSERT_EQ(over(7, "list_hpbar").size(), 1u);
  ASSERT_EQ(over(7, "list_name_mid").size(), 1u);
  EXPECT_EQ(over(7, "list_name_mid")[0]->GetText(), "");
  wolf.setName("Grey");
  tick();
  EXPECT_EQ(over(7, "list_name_mid")[0]->GetText(), "Grey");
  EXPECT_TRUE(over(8, "list_hpbar").empty());
  EXPECT_TRUE(over(9, "list_hpbar").empty());

  // Dead monsters have none, and what is free is used again.
  for (int i = 0; i < 40; ++i) {
    // Adding an actor that already has a head must not give it a second one; forty rounds would
    // make a growing pool visible.
    head.addActor(7);
    tick();
    EXPECT_EQ(over(7, "list_hpbar").size(), 1u);
  }
  wolf.die();
  // Read without a tick: the head goes as soon as the monster dies.
  EXPECT_TRUE(over(7, "list_hpbar").empty());
  EXPECT_EQ(control(head, "list_hpbar")->items().size(), made);
}

TEST_F(ActorHeadTest, TheBarShowsWhereTheTableWantsIt) {
  ZQActorMonster& wolf = monster(7, Wolf);
  monster(8, Warden);
  tick();
  const Control bar = over(7, "list_hpbar")[0]->child("slider_hpbar");
  // An unhurt wolf hides its bar. The warden's is in the list for bosses and shows from the start.
  EXPECT_FALSE(bar->IsActive());
  EXPECT_TRUE(over(8, "list_hpbarboss")[0]->child("slider_hpbar")->IsActive());
  wolf.setHP(25);
  tick();
  EXPECT_TRUE(bar->IsActive());
  EXPECT_EQ(bar->slider(), 0.25);
  // A new maximum alone moves the bar: 25 of 50 is 0.5.
  wolf.setHPMax(50);
  tick();
  EXPECT_EQ(bar->slider(), 0.5);
}

TEST_F(ActorHeadTest, APlayersLinesDontStayForTheNext) {
  auto& heron = add<ZQActorPlayer>(7, EActorType::Player);
  LeagueTitle league;
  league.set_leaguename("Reed");
  heron.setName("Heron");
  heron.setLeagueTitle(league);
  heron.setSpouseName("Lark");
  heron.setHonorID(5);
  heron.setStatusTitleID(3);
  tick();
  EXPECT_EQ(over(7, "list_name_big").at(0)->GetText(), "Heron");
  // Kept to find out below whether the first pet is given this very control.
  const Control line = over(7, "list_name_league").at(0);
  const Control honor = over(7, "list_title").at(0)->child("image_honorarytitle");
  EXPECT_EQ(line->GetText().find("Reed - "), 0u);
  EXPECT_EQ(over(7, "list_name_mate").at(0)->GetText(), "Husband of Lark");
  EXPECT_EQ(honor->image(), "title:hero");
  EXPECT_EQ(honor->GetPosX(), -27);
  EXPECT_TRUE(over(7, "list_nbtitle").at(0)->child("image_sequence")->IsActive());
  // Title 0 switches the picture off, but its list item stays.
  heron.setStatusTitleID(0);
  tick();
  EXPECT_FALSE(over(7, "list_nbtitle").at(0)->child("image_sequence")->IsActive());

  // Frees the items, so that the pets can take them over with the player's texts still in them.
  actors.removeActor(7);
  for (const int level : {0, 1}) {
    auto& fox = add<ZQActorPet>(8 + level, EActorType::Pet);
    fox.setName("Fox");
    fox.setStrengthLvl(level);
    tick();
    EXPECT_EQ(over(8 + level, "list_name_league").at(0)->GetText(), level ? "Keen" : "");
    EXPECT_EQ(over(8 + level, "list_name_mid").at(0)->GetText(), " Fox 0 stars");
    // The first pet reuses the player's league line. Its empty text above therefore proves that
    // "Reed" was cleared, not merely that a new item was made.
    if (level == 0) {
      EXPECT_EQ(over(8, "list_name_league").at(0), line);
    }
  }
}

TEST_F(ActorHeadTest, TheMapColorsNamesAndHidesBars) {
  // Static, because the scene keeps pointers to both objects and they must outlive the test body.
  static ZQCsvWorldMap map;
  static ZQCsvEctypeBaseInfo dungeon;
  ZQSceneManager& scene = ZQSceneManager::Instance();
  scene.csvWorldMap = &map;
  auto& heron = add<ZQActorPlayer>(7, EActorType::Player);
  heron.setName("Heron");
  heron.setHP(50);
  main.setPvpFaction(1);
  main.setFactionID(EFactionID::EFaction_PlayerA);
  // The player is in PvP faction 1 and faction PlayerA. Without a dungeon, names are colored by
  // faction on map 2000 and stay plain on map 1. In ePvp the PvP faction decides: 1 is a friend, 2
  // an enemy, 0 gets no color. In eLeagueWar the faction decides instead, so PlayerA is a friend
  // even with PvP faction 2. The bar shows in the one case with camp type 2.
  const struct {
    int mode, mapID, campType, pvpFaction, faction;
    const char* color;
    const char* bar;  // null: none
  } cases[] = {{0, 1, 1, 2, EFactionID::EFaction_PlayerB, "", nullptr},
               {0, 1, 2, 2, EFactionID::EFaction_PlayerB, "", "hpbar:enemyplayer"},
               {0, 2000, 1, 2, EFactionID::EFaction_PlayerA, "458af2", nullptr},
               {0, 2000, 1, 2, EFactionID::EFaction_PlayerB, "e54668", nullptr},
               {EEctypeMode::ePvp, 1, 1, 1, EFactionID::EFaction_PlayerB, "60c0ffff", nullptr},
               {EEctypeMode::ePvp, 1, 1, 2, EFactionID::EFaction_PlayerA, "ff6050ff", nullptr},
               {EEctypeMode::ePvp, 1, 1, 0, EFactionID::EFaction_PlayerA, "", nullptr},
               {EEctypeMode::eLeagueWar, 1, 1, 2, EFactionID::EFaction_PlayerA, "60c0ffff", nullptr},
               {EEctypeMode::eLeagueWar, 1, 1, 1, EFactionID::EFaction_PlayerB, "ff6050ff", nullptr}};
  for (const auto& one : cases) {
    dungeon.iPlayGameMode = one.mode;
    // Mode 0 stands for being outside a dungeon, which the scene expresses with a null pointer.
    scene.csvEctypeBaseInfo = one.mode ? &dungeon : nullptr;
    scene.iCurMapID = one.mapID;
    map.iCampType = one.campType;
    heron.setPvpFaction(one.pvpFaction);
    heron.setFactionID(one.faction);
    heron.setHP(50);
    // The fields above are written directly, so nothing tells the heads about a new map until this
    // event is posted.
    ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MapChangeFinish);
    tick();
    EXPECT_EQ(over(7, "list_name_big").at(0)->GetText(), UIManager::getColorString("Heron", one.color));
    const Control bar = over(7, "list_hpbar").at(0)->child("slider_hpbar");
    EXPECT_EQ(bar->IsActive(), one.bar != nullptr) << one.campType;
    if (one.bar) {
      EXPECT_EQ(bar->child("fill")->image(), one.bar);
    }
  }
}

TEST_F(ActorHeadTest, WhenThePlayerChangesSidesEverybodysColorsFollow) {
  static ZQCsvWorldMap map;
  static ZQCsvEctypeBaseInfo dungeon;
  dungeon.iPlayGameMode = EEctypeMode::ePvp;
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  ZQSceneManager::Instance().csvWorldMap = &map;
  auto& heron = add<ZQActorPlayer>(7, EActorType::Player);
  heron.setName("Heron");
  heron.setPvpFaction(2);
  monster(8, Wolf).setPvpFaction(2);
  // The factions of the other player and the wolf stay at 2 while the player moves from 1 to 2.
  // Name color, the other player's bar and the picture of the wolf's bar must all follow a change
  // that happened on neither of them.
  for (const bool friends : {false, true}) {
    main.setPvpFaction(friends ? 2 : 1);
    heron.setHP(50);
    tick();
    EXPECT_EQ(over(7, "list_name_big").at(0)->GetText(),
              UIManager::getColorString("Heron", friends ? "60c0ffff" : "ff6050ff"));
    EXPECT_EQ(over(7, "list_hpbar").at(0)->child("slider_hpbar")->IsActive(), !friends);
    EXPECT_EQ(over(8, "list_hpbar").at(0)->child("slider_hpbar")->child("fill")->image(),
              gameText(friends ? "uiactorhead_hp_monster" : "uiactorhead_hp_enemymonster"));
  }
}

TEST_F(ActorHeadTest, OneButtonGoesToTheNearestHerb) {
  main.syncPos({10, 5});
  // The actor that the visible button belongs to, or 0 when there is none.
  const auto button = [&]() -> std::int64_t {
    for (const auto& item : items(head, "list_button_interact"))
      if (item->traced()) return *item->traced();
    return 0;
  };
  monster(7, Herb, {11.2, 5});
  monster(8, Herb, {10, 5.8});
  // From (10, 5), herb 8 is 0.8 away and herb 7 is 1.2 away, so 8 gets the button. The wait is
  // longer than a tick to give the search for the nearest time to run.
  client->wait(1.2);
  EXPECT_EQ(button(), 8);
  // Now herb 7 is 0.8 away and herb 8 more than 2.
  main.syncPos({12, 5});
  client->wait(1.2);
  EXPECT_EQ(button(), 7);
  EXPECT_EQ(over(7, "list_button_interact")[0]->child("button_interact")->child("text_interact")->GetText(),
            "Pick");
  // Herb 7 is still the nearest at 1.8, but that is too far for a button.
  main.syncPos({13, 5});
  client->wait(1.2);
  EXPECT_EQ(button(), 0);
  main.syncPos({12, 5});
  client->wait(1.2);
  EXPECT_EQ(button(), 7);
  // Read without a wait: the button must not outlive its herb.
  actors.removeActor(7);
  EXPECT_EQ(button(), 0);
}

TEST_F(ActorHeadTest, AnNpcsButtonShowsNearIt) {
  ZQConfig::Instance().fNPCInteractDist = 3;
  main.syncPos({10, 5});
  auto& well = add<ZQActorNpc>(7, EActorType::Npc, {16, 5});
  well.setCsvID(103);
  well.setName("Well");
  client->wait(1.2);
  // The NPC is 6 units away, twice the distance allowed, yet its item exists already. Coming near
  // switches the button inside it on and off, so one control can be followed through the loop.
  const Control button = over(7, "list_button_interact").at(0)->child("button_interact");
  EXPECT_EQ(button->child("text_interact")->GetText(), "Draw");
  for (const bool near : {false, true, false}) {
    main.syncPos({near ? 14.0 : 10.0, 5});
    client->wait(1.2);
    EXPECT_EQ(button->IsActive(), near);
  }
}

TEST_F(ActorHeadTest, ModelsHideWhileAnNpcsAnimationPlays) {
  ZQConfig::Instance().fNPCInteractDist = 3;
  main.syncPos({10, 5});
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  const HeadlessCamera& camera = HeadlessCamera::Instance();
  // A value that was not set yet counts as not hidden.
  const auto hidden = [&] {
    return camera.values.contains("hidemodel") && camera.values.at("hidemodel") != 0;
  };
  // Both rows offer the "Look" button, but models are hidden for the first alone. The second shows
  // that a tap without an animation leaves them visible.
  constexpr int kMirror = 105, kNoAnimation = 106;
  for (const int npc : {kMirror, kNoAnimation}) {
    add<ZQActorNpc>(npc, EActorType::Npc, {12, 5}).setCsvID(npc);
    client->wait(1.2);
    ASSERT_TRUE(HeadlessUI::Instance().tap("uiactorhead", "list_button_interact/[Look]/button_interact"));
    EXPECT_EQ(hidden(), npc == kMirror);
    // Waits just past the end of the animation, when the models have to be back.
    client->wait(camera.animationTime + 0.1);
    EXPECT_FALSE(hidden());
    actors.removeActor(npc);
  }
}

TEST_F(ActorHeadTest, AnNpcsBubbleShowsNearItOrAlways) {
  ZQConfig::Instance().fNPCInteractDist = 3;
  // Row 101 shows no bubble, 102 shows one when the player is near, and 104 shows one at either
  // distance. The NPCs stand at x 10, so the player is 1 unit away at x 9 and 8 units away at x 2,
  // with a limit of 3.
  const struct {
    int row;
    bool far, near;
  } cases[] = {{101, false, false}, {102, false, true}, {104, true, true}};
  for (const auto& one : cases) {
    auto& npc = add<ZQActorNpc>(one.row, EActorType::Npc, {10, 5});
    npc.setCsvID(one.row);
    npc.refreshProperty();
  }
  for (const bool near : {false, true, false}) {
    main.syncPos({near ? 9.0 : 2.0, 5});
    client->wait(1.2);
    for (const auto& one : cases)
      EXPECT_EQ(over(one.row, "list_button_common").at(0)->child("button_common")->IsActive(),
                near ? one.near : one.far)
          << one.row;
  }
  EXPECT_NE(over(102, "list_name_league").at(0)->GetText().find("Smith"), std::string::npos);
  // An NPC without a title has no line at all, not an empty one.
  EXPECT_TRUE(over(101, "list_name_league").empty());
}

TEST_F(ActorHeadTest, SurplusItemsGoWhenMemoryIsWanted) {
  for (int id = 100; id < 170; ++id) monster(id, Wolf);
  tick();
  for (int id = 100; id < 112; ++id) actors.removeActor(id);
  // Removed actors leave their items in the pool, so it still holds 70. The GC event drops the 12
  // free ones, 70 - 12 = 58, and must not touch those in use.
  EXPECT_EQ(control(head, "list_name_mid")->items().size(), 70u);
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::GC);
  tick();
  EXPECT_EQ(control(head, "list_name_mid")->items().size(), 58u);
  EXPECT_EQ(over(120, "list_name_mid").size(), 1u);
}

TEST_F(ActorHeadTest, LabelsGoWithTheirDropsAndAreUsedAgain) {
  // Adds a drop with the given lifetime and its label, and returns the last visible label. That is
  // the new one as long as the list grows; for "Leaf", which reuses an older item, the result is
  // not used.
  const auto label = [&](const std::string& name, double life) {
    head.addDropItem(CS_AddDrop({.life = life}), name, 1);
    const auto shown = items(head, "list_dorpitem");
    return shown.empty() ? nullptr : shown.back();
  };
  // Without a drop behind it, a label is not made; the count at the end would reveal it.
  head.addDropItem(0, "Nothing", 1);
  const Control coin = label("Coin", 1), root = label("Root", 5);
  ASSERT_TRUE(coin && root && coin != root);
  EXPECT_EQ(coin->child("text_name")->GetText(), "Coin");
  // Two seconds outlast the coin's life of 1 but not the root's 5.
  client->wait(2);
  EXPECT_EQ(items(head, "list_dorpitem"), std::vector{root});
  label("Leaf", 5);
  // The coin's old control now carries the new text, and the list still has two items.
  EXPECT_EQ(coin->child("text_name")->GetText(), "Leaf");
  EXPECT_EQ(control(head, "list_dorpitem")->items().size(), 2u);
}

class ActorNumberTest : public OverlayTest {
 protected:
  // The texts of the visible numbers that follow an actor.
  std::vector<std::string> texts(const std::string& list) {
    std::vector<std::string> all;
    for (const auto& item : items(numbers, list))
      if (item->traced()) all.push_back(item->child("text_value")->GetText());
    return all;
  }
  uiactornumber& numbers = uiactornumber::Instance();
};

TEST_F(ActorNumberTest, HitsShowWhatConcernsThePlayer) {
  monster(7, Wolf);
  monster(8, Wolf);
  using Fly = EFlytextType;
  using Show = EShowFlagType;
  // Hits by the player, whose ID is 1, show, but not with a value of 0. A pet's critical hit shows
  // though actor 8 is named as its cause, while a hit of kind None from 8 doesn't. Healing shows
  // on the player and not on the wolf. A miss shows an item with empty text whatever its value.
  // Thorns show nothing here, nor does a hit on actor 404, who doesn't exist.
  const struct {
    int kind, flag, value;
    std::int64_t actor, causer;
    const char* list;
    std::vector<std::string> shown;
  } cases[] = {{Fly::NormalHurtFromRole, Show::NormalHurt, -40, 7, 1, "multilist_normal", {"-40"}},
               {Fly::NormalHurtFromRole, Show::NormalHurt, 0, 7, 1, "multilist_normal", {}},
               {Fly::None, Show::NormalHurt, -40, 7, 8, "multilist_normal", {}},
               {Fly::CriticalHurtFromPet, Show::CriticalHurt, -9, 7, 8, "multilist_critial", {"-9"}},
               {Fly::HealHP, Show::HealHP, 250, 7, 8, "multilist_critial", {}},
               {Fly::HealHP, Show::HealHP, 250, 1, 8, "multilist_critial", {"+250"}},
               {Fly::Miss, Show::Miss, 5, 7, 1, "multilist_critial", {""}},
               {Fly::NormalHurtFromRole, Show::Thorns, 5, 7, 1, "multilist_normal", {}},
               {Fly::NormalHurtFromRole, Show::NormalHurt, 5, 404, 1, "multilist_normal", {}}};
  for (const auto& one : cases) {
    numbers.addPopupNumberHurt(one.kind, one.flag, one.value, one.actor, one.causer);
    EXPECT_EQ(texts(one.list), one.shown) << one.kind << " " << one.flag << " " << one.value;
    // After a second the number is gone, so the next case starts with an empty list.
    client->wait(1);
    EXPECT_TRUE(texts(one.list).empty());
  }
  // The switch holds for direct calls too, not just for hits.
  numbers.bForbidAddPopup = true;
  numbers.addPopupNumber(Fly::Exp, "1", 1);
  EXPECT_TRUE(texts("multilist_critial").empty());
}

TEST_F(ActorNumberTest, NumbersPushEachOtherAndGrowTheirPoolForAWhile) {
  monster(7, Wolf);
  // The list is made up of items from named templates, so those of one kind have to be counted by
  // name.
  const auto kind = [&](const Control& item) { return item->name == "template_normal_role"; };
  const auto made = [&] {
    const auto& all = control(numbers, "multilist_normal")->items();
    return std::count_if(all.begin(), all.end(), kind);
  };
  numbers.addPopupNumber(EFlytextType::NormalHurtFromRole, "1", 7);
  const Control first = items(numbers, "multilist_normal").at(0)->child("animation_offset");
  EXPECT_EQ(first->animator(), "anim_normalhit_01");
  // A new number over the same actor pushes the older one on to its next animation.
  numbers.addPopupNumber(EFlytextType::NormalHurtFromRole, "2", 7);
  EXPECT_EQ(first->animator(), "anim_normalhit_02");
  // With the two above this makes 40 at once, and each needs an item of its own because none has
  // finished.
  for (int i = 0; i < 38; ++i) numbers.addPopupNumber(EFlytextType::NormalHurtFromRole, "3", 7);
  EXPECT_EQ(made(), 40);
  client->wait(1);
  // By now all 40 are free, and the event shrinks the pool to 30 rather than to nothing.
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::GC);
  tick();
  EXPECT_EQ(made(), 30);
}

TEST_F(OverlayTest, TheLastTenGainsSlideUpAndFade) {
  uiactornumberexp& gains = uiactornumberexp::Instance();
  // Two more than can be shown: 1 and 2 must give way, leaving 3 to 12.
  for (int i = 1; i <= 12; ++i) gains.addPopNumber(uiactornumberexp::Exp, std::to_string(i));
  tick();
  const auto lines = items(gains, "uilist_actornumberexp");
  ASSERT_EQ(lines.size(), 10u);
  // Sorted by height, so the first entry has the smallest Y. The newest gain, 12, ends at 60 and
  // the oldest, 3, at 600, which makes 60 for each of the ten lines.
  std::map<double, std::string> byHeight;
  client->wait(2);
  for (const auto& line : lines) byHeight[line->GetPosY()] = line->child("text_value")->GetText();
  EXPECT_EQ(byHeight.begin()->first, 60);
  EXPECT_EQ(byHeight.begin()->second, "12");
  EXPECT_EQ(byHeight.rbegin()->first, 600);
  EXPECT_EQ(byHeight.rbegin()->second, "3");
  // Once the last line has faded, the dialog closes itself. The next gain opens it again, with one
  // line and none of the old ones.
  client->wait(2);
  EXPECT_FALSE(gains.IsShow());
  gains.addPopNumber(uiactornumberexp::SkillExp, "5");
  EXPECT_TRUE(gains.IsShow());
  tick();
  EXPECT_EQ(items(gains, "uilist_actornumberexp").size(), 1u);
}

class TargetFrameTest : public OverlayTest {
 protected:
  // The frame has to be open before any of its panels can be checked.
  TargetFrameTest() { frame.SetShow(true); }
  Control panel(const std::string& name) { return control(frame, name); }
  uitargetmonster& frame = uitargetmonster::Instance();
};

TEST_F(TargetFrameTest, FollowsTheSelectedActor) {
  ZQActorMonster& wolf = monster(7, Wolf);
  wolf.setName("Grey");
  wolf.setLevel(12);
  wolf.setHP(40);
  add<ZQActor>(8, EActorType::Player).setName("<b>Heron");
  tick();
  // Actors alone don't fill the frame; one has to be selected first.
  EXPECT_FALSE(panel("anchor_target")->IsActive());
  main.setSelectActorID(7);
  tick();
  const Control target = panel("anchor_target");
  EXPECT_TRUE(target->IsActive());
  EXPECT_EQ(target->child("text_name")->GetText(), "Grey");
  EXPECT_EQ(target->child("text_level")->GetText(), "12");
  EXPECT_EQ(target->child("slider_hpbar")->slider(), 0.4);
  // With a maximum of 0 the bar is full, so no division by zero reaches the slider.
  wolf.setHPMax(0);
  tick();
  EXPECT_EQ(target->child("slider_hpbar")->slider(), 1);

  main.setSelectActorID(8);
  tick();
  EXPECT_FALSE(target->IsActive());
  // Angle brackets in a name are turned into their full-width forms, so the text can't act as
  // markup.
  EXPECT_EQ(panel("anchor_player")->child("text_name")->GetText(), "＜b＞Heron");
  // The selection is not cleared here; the frame must notice by itself that its actor is gone.
  actors.removeActor(8);
  tick();
  EXPECT_FALSE(panel("anchor_player")->IsActive());
}

// The second of nine buffs is marked for the special bar, and the same list is shown once for a
// monster and once for a player.
TEST_F(TargetFrameTest, AMonstersMarkedBuffHasABarOfItsOwn) {
  // Both vectors get their full size at once, since pointers to their elements are kept. The buffs
  // go on reading their rows: the marks below are set after reset() and still count.
  std::vector<ZQCsvStatus> rows(9);
  std::vector<ActorBuffData> data(9);
  std::vector<const ActorBuffData*> buffs;
  for (int i = 0; i < 9; ++i) {
    rows[i].strIconName = "icon" + std::to_string(i + 1);
    data[i].reset(rows[i], main, nullptr, false);
    buffs.push_back(&data[i]);
  }
  rows[1].bSpecialBar = true;
  rows[1].strName = "Rage";
  // Four rounds of 3000 ms make 12 seconds in full, so the 3 seconds left give 3 / 12 = 0.25 on
  // the slider.
  rows[1].iKeepCounts = 4;
  rows[1].iInterTime = 3000;
  monster(7, Wolf);
  add<ZQActor>(8, EActorType::Player);
  for (const bool isMonster : {true, false}) {
    main.setSelectActorID(isMonster ? 7 : 8);
    tick();
    data[1].setDuration(3);
    frame.showBuffs(buffs, isMonster);
    const auto icons = panel(isMonster ? "anchor_target" : "anchor_player")->child("uilist_buff")->items();
    // Neither panel has room for all nine: a monster's shows 6 icons, a player's 7. For the
    // monster the marked buff leaves the row, so icon3 moves up to second place; for the player it
    // stays there as icon2.
    EXPECT_EQ(icons.size(), isMonster ? 6u : 7u);
    EXPECT_EQ(icons.at(1)->child("image_buff")->image(), isMonster ? "icon3" : "icon2");
    EXPECT_EQ(panel("group_specialbuff")->IsActive(), isMonster);
  }
  // The group is hidden after the player's round, but its controls still hold what the monster's
  // round wrote.
  EXPECT_EQ(panel("text_buffname")->GetText(), "Rage");
  EXPECT_EQ(panel("slider_time")->slider(), 0.25);
}

}  // namespace
}  // namespace zq
