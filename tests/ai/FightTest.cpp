/*
 * Builds the world that the fight tests run in. Small functions write the game's tables as text,
 * which is packed once and handed to the client; rows refer to each other by number, from monsters
 * to phases, skills, bullets and behaviours. For each test the fixture then empties the actors,
 * creates the player, enters the den and puts its own formula in place of number 1, so that a
 * skill that lands adds to the list of hits instead of hurting. Tests add monsters with spawn() or
 * provoke() and read that list.
 */
#include "FightTest.h"

#include "common/Format.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"
#include "support/GameTables.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

std::string monsters() {
  std::string table =
      "iMonsterID,bActiveAttack,iFightRange,iChaseRange,iAICSV,iBehaviorID,iClientAI,bCanTurnAround,"
      "iMonsterLevel,iMonsterLevelRate,iCountdownTime,fBornIdleTime,iMonsterType,iFactionID,iMaxHP,"
      "iRangeOnSight,iHatredRadius,fFightSpeed,fPeaceSpeed,fBodyScale,bCheckFight\n";
  // A row brings the first eleven columns, up to iCountdownTime; the rest is the same for all
  // monsters: type 1, faction 4, 300 HP, sight 5, hatred 8, speeds 400 and 150.
  const auto add = [&](const std::string& row, int bornIdleTime = 0) {
    table += formatText("%s,%d,1,4,300,5,8,400,150,1,1\n", row, bornIdleTime);
  };
  add("1,1,15,10,1,0,0,1,1,0,0");
  add("2,0,15,10,1,0,0,1,1,0,0");
  add("3,0,99,99,0,0,0,1,1,0,0");
  add("4,0,99,99,0,0,0,0,7,2,45");
  add("5,0,99,99,1,0,0,1,1,0,0", 2);
  for (const int added : {89, 91}) add(formatText("%d,0,99,99,0,0,0,1,1,0,0", added));
  // Row 100 + n uses group n of the phases, as row 102 uses group 2; the loop below does the same
  // for behaviours from 200 on.
  for (int group = 1; group < 20; ++group) add(formatText("%d,0,99,99,%d,0,0,1,1,0,0", 100 + group, group));
  for (int group = 1; group < 40; ++group) add(formatText("%d,0,99,99,0,%d,0,1,1,0,0", 200 + group, group));
  for (const int script : {1, 2, 95, 96, 15102, 15115, 15120})
    add(formatText("%d,0,99,99,1,0,%d,1,1,0,0", 1000 + script, script));
  return table;
}

// The lists of a row run in parallel: in group 2, skill 13 is followed by behaviour 41, 11 by 42
// and 12 by 43. A 0 holds a place, so in group 4 skill 21 goes with 42. Group 2 isn't sorted by
// reach, so a choice by range can't pass for one by order. Group 5 has a row for each of its three
// bars of HP, counted down from 3; 31 with 50 means that skill 31 comes at 50 % of the bar.
constexpr const char* kPhases =
    "iUniqueID,iHPNum,iSkillRegular,listISkill,listISkillFinishBH,listISkillCDBH,listISkillCutBH,"
    "strParmaOfRegular2,listIHPTriggerSkill,listIHPSkillParam,listIHPFinishBH,iFriendSkillID,"
    "iFriendSkillParamHP\n"
    "1,1,3,11;0;0,,,,,,,,0,0\n"
    "2,1,1,13;11;12,41;42;43,,,,,,,0,0\n"
    "3,1,2,11;12;13,,,,30;30;,,,,0,0\n"
    "4,1,3,0;21;22,,41;42;43,,,,,,0,0\n"
    "5,3,3,13,,,,,0;31,0;50,0;44,0,0\n"
    "5,2,3,12,,,,,31,50,45,0,0\n"
    "5,1,3,11,,,,,,,,0,0\n"
    "6,1,3,13,,,,,,,,32,30\n"
    "7,1,3,13,,,,,,,,34,888\n"
    "8,1,3,31,41,42,43,,,,,0,0\n"
    "9,1,1,0;99;0,,,,,,,,0,0\n"
    "10,1,3,33,,,,,,,,0,0\n"
    "11,1,3,35,41,,,,,,,0,0\n"
    "12,1,3,36,41,,,,,,,0,0\n";

// Each of these gets a behaviour that speaks and a line whose voice bears its number. A group
// missing here gets neither from the loops below, and heard() would stay at 0 for it.
constexpr int kSpoken[] = {8, 41, 42, 43, 44, 45, 112, 119, 120, 121, 122, 200, 202, 203, 15115, 15120};

std::string behaviors() {
  std::string table =
      "iUniqueID,iProToSet,iBehaviorID,listStrData\n"
      "11,101,1,0;0|3\n"
      "12,101,2,0;0|5|2\n"
      "14,101,4,0;0|3\n"
      "15,101,5,0;0|3\n"
      "16,101,6,0;0|4\n"
      "17,101,7,11;12;13;14;15|\n"
      "20,101,10,0;0|10\n"
      "21,101,11,50|2|4\n"
      "22,101,12,0;0|\n"
      "23,30,9,2;5|41\n"
      "23,70,9,0;0|42\n";
  for (const int group : kSpoken) table += formatText("%d,101,9,0;0|%d\n", group, group);
  return table;
}

std::string talks() {
  std::string table = "iUniqueID,iProToSet,strWords,fLastTime,strVoice\n";
  for (const int group : kSpoken) table += formatText("%d,101,Grr,2,voice%d\n", group, group);
  return table;
}

std::string skills() {
  std::string table =
      "iSkillID,iSkillType,iCenterPosChoseType,listITargetType,fRangeForClient,iCD,iIntonateType,"
      "iSkillTimeAll,"
      "iCastIntervalTime,strNextSkill,listFAOERange,listIBullets,iGridListID,iSummonNumLimit,"
      "fHeightDifference,"
      "iMPUse,iCasterEffect,iAOETargetShapeType,iAOEAngle,iAOETargetNum,iFormula,listISummonMonsterID,"
      "listISummonMonsterAttrRate\n";
  // Only the skills with a radius have an area.
  const auto add = [&](const std::string& row, bool area = false, const std::string& summons = ",") {
    // Completes the seventeen columns of a row. Formula 1 stands in every one, which is what
    // brings each hit to the fixture's list; the default "," leaves both summon columns empty.
    table += row + (area ? ",1" : ",0") + ",361,9,1," + summons + "\n";
  };
  add("11,1,0,3,2,0,0,0,0,,,,0,0,-1,0,0");
  add("12,1,0,3,5,0,0,0,0,,,,0,0,-1,0,0");
  add("13,1,0,3,8,0,0,0,0,,,,0,0,-1,0,0");
  add("21,1,0,3,8,5000,0,0,0,,,,0,0,-1,0,0");
  add("22,1,0,3,8,5000,0,0,0,,,,0,0,-1,0,0");
  add("31,1,0,3,8,0,1,1000,0,,,,0,0,-1,0,0");
  add("32,1,0,5,8,0,0,0,0,,,,0,0,-1,0,0");
  add("33,2,1,3,2,0,0,0,0,,2,,0,0,-1,0,0", true);
  add("34,2,1,1,8,0,0,0,0,,1,,0,0,-1,0,0", true);
  // It costs 50 MP, so that a cast can be refused.
  add("35,1,0,3,8,0,0,0,0,,,,0,0,-1,50,0");
  add("36,1,0,3,8,0,0,3000,0,,,,0,0,-1,0,0");
  // What launches bullets: at a target, around the caster, at a target's place, at a point, and nowhere.
  add("51,1,0,3,30,0,0,0,0,,,,0,0,-1,0,0");
  add("52,2,1,3,30,0,0,0,0,,,,0,0,0.5,0,0");
  add("53,2,2,3,30,0,0,0,0,,,,0,0,-1,0,0");
  add("54,2,3,3,30,0,0,0,0,,,,0,0,-1,0,0");
  add("55,3,0,3,30,0,0,0,0,,,,0,0,-1,0,0");
  add("56,1,0,3,30,0,0,0,0,,,3,0,2,-1,0,0");
  add("57,2,1,3,30,0,0,0,0,,,,0,1,-1,0,0");
  // What bullets cast.
  add("61,2,1,3,0,0,0,0,0,,1.5,,0,0,-1,0,761", true);
  add("62,2,1,3,0,0,0,0,0,,1.5,,0,0,-1,0,0", true);
  add("63,2,1,3,0,1000,0,0,0,,1.5,,0,0,-1,0,0", true);
  add("64,2,1,3,0,0,0,0,0,,,9,1,0,-1,0,0");
  // The entries after the cast interval chain skills: 65 leads on to 11, 12, 13 and 21, and 67 to
  // itself.
  add("65,1,0,3,5,9000,0,1000,300,11;100;0|12;100;1|13;100;2|21;100,,,0,0,-1,0,0");
  add("66,1,0,3,5,9000,0,1000,300,,,,0,0,-1,0,0");
  add("67,1,0,3,5,9000,0,0,0,67;100;0,,,0,0,-1,0,0");
  add("68,2,1,3,0,0,0,0,0,,,13,0,0,-1,0,0");
  add("69,2,1,3,0,0,0,0,0,,,,0,0,-1,0,0", false, "3,1");
  for (const int boss : {20062, 20065, 20093, 20095, 20099, 20100, 20119, 20127})
    add(formatText("%d,1,0,3,50,0,0,0,0,,,,0,0,-1,0,0", boss));
  add("20129,1,0,1,1,0,0,0,0,,,,0,0,-1,0,0");
  return table;
}

// Skills and bullets refer to each other both ways: bullet 4 casts 61 on collision and 62 at its
// end. Some go round in a circle: bullet 9 ends with skill 64, which launches bullet 9, and bullet
// 13 keeps casting 68, which launches 13. Bullets 65 to 67 and 69 carry the skill of their own
// number, 69 at its end and the others while they last. Times are in milliseconds.
constexpr const char* kBullets =
    "iBulletID,iBulletType,iMoveType,listFRelativePos,fRelativeAngle,fShowDelayTime,fMoveDelayTime,fSpeed,"
    "fLifeTime,"
    "strModel,fScale,fHeightOffset,iBornEffect,iKeepEffect,iDeadEffect,fCollisionR,iCollisionType,"
    "iCollisionSkill,"
    "iKeepSkill,iDeadSkill\n"
    "1,1,1,,0,0,0,6,2000,arrow,2,0,0,702,0,0,0,0,0,0\n"
    "2,1,1,1;2,90,0,0,6,2000,null,1,1.5,0,0,0,0,0,0,0,0\n"
    "3,1,0,,0,0,0,0,9000,mine,1,0,0,702,703,0,0,0,0,62\n"
    "4,1,2,,0,0,0,10,3000,dart,1,0,0,0,0,1,1,61,0,62\n"
    "5,1,3,,0,0,0,10,3000,dart,1,0,0,0,0,0,0,0,0,0\n"
    "6,1,1,,0,500,300,6,1000,arrow,1,0,701,702,703,0,0,0,0,0\n"
    "7,1,0,,0,0,0,0,1200,fog,1,0,0,0,0,1,2,61,0,0\n"
    "8,1,1,,0,0,0,10,500,shell,1,2,0,0,0,0,0,0,0,64\n"
    "9,1,0,,0,0,0,0,9000,shard,1,1,0,702,0,0,0,0,0,64\n"
    "10,2,0,,0,100,0,0,1500,,1,0,0,710,0,0,0,0,63,0\n"
    "11,2,0,,0,0,0,0,500,,1,0,0,711,0,0,0,0,0,0\n"
    "12,7,0,,0,0,0,0,500,,1,0,0,0,0,0,0,0,0,0\n"
    "13,1,0,,0,0,0,0,9000,swarm,1,0,0,0,0,0,0,0,68,0\n"
    "65,1,0,,0,0,0,0,3000,,1,0,0,0,0,0,0,0,65,0\n"
    "66,1,0,,0,0,0,0,3000,,1,0,0,0,0,0,0,0,66,0\n"
    "67,1,0,,0,0,0,0,3000,,1,0,0,0,0,0,0,0,67,0\n"
    "69,1,0,,0,0,0,0,3000,,1,0,0,0,0,0,0,0,0,69\n";

}  // namespace

FightTables::FightTables() {
  // Static, so the tables are packed for the first test and shared by the rest; nothing in them
  // may depend on a single test. Dungeon rows point to maps 3 to 6, and map 1 has none, which
  // makes it the town.
  static const std::string game = packTables(
      "fight-tables",
      {{"worldmap",
        "iMapID,strModelPath,strFloorInfo,fFlyInX,fFlyInY,iCampType,fPlayerFace\n"
        "1,town,floor_1,12,4,1,0\n"
        "3,den,floor_1,20,15,1,0\n"
        "4,den,floor_1,8,9,1,0\n"
        "5,den,floor_1,8,9,1,90\n"
        "6,den,floor_1,8,9,1,180\n"},
       {"ectype/ectypebaseinfo",
        "iUniqueID,iMapID,iClientOrServer,bEnterFightUIIsOpen,iAddMonsterLevelType,"
        "iAddMonsterLevel,iCloseTime,iPlayGameMode,bStoryEnterKeepPos,bIsBornAnimation,strRaceVar\n"
        "30,3,0,1,1,9,2,1,0,0,\n"
        "40,4,1,1,0,0,0,1,0,1,\n"
        "50,5,0,1,2,9,0,1,1,0,\n"
        "60,6,0,0,0,9,0,2,1,1,laps\n"},
       {"faction", "iFactionType,iFactionID,listIFriendFactions\n1,1,1\n1,4,4\n"},
       {"monster/monster", monsters()},
       {"monster/monsterhatred", "iProfessional,iDamageRatio,iHealRatio,iFirstHatred\n2,1,1,25\n"},
       {"monster/monsterlevel", "iLevel,iHP\n7,70\n9,90\n"},
       {"monster/monsterlevelrate", "iID,fHP\n2,2\n3,3\n"},
       {"ai/monsterhpai", kPhases},
       {"ai/behavior", behaviors()},
       {"ai/talk", talks()},
       {"skill/skill", skills()},
       {"skill/bullet", kBullets},
       {"skill/gridlist",
        "iListID,iDelay,strGridList,iBulletID,bIsFollowDir\n"
        "1,0,0;0,11,0\n"
        "2,0,1;2,11,1\n"
        "3,0,0;0|7|1;2;3|1;0,11,0\n3,400,0;2,10,1\n"
        "4,0,0;0|1;0|-1;0,11,0\n"},
       {"partner/partner",
        "iPartnerID,iPartnerProfession,iMaxHP,fMoveSpeed,iAICSV,iScript,listICommonAttack\n"
        "1,2,500,400,1,0,\n2,1,500,400,1,1,12;13\n"},
       {"partner/partnerpos", "iProfessional,listIPos\n2,2\n12,3;2\n"},
       {"partner/partnerpospara", "iPosIndex,fPosX,fPosY\n1,2,0\n2,-2,0\n3,0,2\n"},
       {"pet/pet", "iPetID,iTalkScript\n1,7\n"}});
  start(game);
  startUp();
}

FightTest::FightTest() {
  // The singletons outlive a test, so settings and actors are put back here. Both monster settings
  // are 0 to keep chance out; a test that needs them sets its own.
  config.bIsOffline = false;
  config.fMonsterOverlapCheckPercent = config.fMonsterMoveRandomAngle = 0;
  actors.removeAll();
  actors.createMain(1);
  main.setFactionID(EFactionID::EFaction_PlayerNone);
  enter(Den);
  main.initAttrs();
  main.syncMoveSpeed(main.getMoveSpeed());
  // The manager is given the address of this formula, so it is a member and not a local. It leaves
  // the target's HP alone: a fight ends only when a test sets HP itself.
  _note = [this](const ZQCsvSkill& skill, int level, ZQActor& caster, ZQActor& target, const ZQSkillParams&,
                 double) {
    hits.push_back(
        {skill.iSkillID, level, caster.getID(), target.getID(), ZQGameClient::Instance().getTime()});
  };
  ZQSkillManager::Instance().setFormula(1, &_note);
}

// Returns void because ASSERT_TRUE needs that; when loading takes over ten seconds it ends this
// function alone, and the caller goes on.
void FightTest::enter(int map) {
  ZQSceneManager::Instance().changeMap(map);
  ASSERT_TRUE(client->waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; }));
}

ZQActorMonster& FightTest::spawn(int row, const ZQVector2& pos) {
  // Unlike addMonster, this gives the monster at once, without a frame in between. The row must
  // exist, as the result is dereferenced.
  ZQActorMonster& monster = *dungeon.addLevelMonster(row, 1, 0, pos.fX, pos.fY);
  monster.setHP(monster.getHPMax());
  return monster;
}

ZQActorMonster& FightTest::provoke(int row, const ZQVector2& pos) {
  ZQActorMonster& monster = spawn(row, pos);
  // Aggro given by hand rouses even monsters that don't attack by themselves. A test that wants
  // another target to win must give it more than 10.
  ai(monster).addAggro(main, 10);
  return monster;
}

std::vector<int> FightTest::skillsHit() const {
  std::vector<int> ids;
  for (const Hit& hit : hits) ids.push_back(hit.skill);
  return ids;
}

}  // namespace zq
