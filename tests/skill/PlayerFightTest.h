// A swordman online in an empty marsh, with skills of the tests' own. The server takes casts without
// answering.
#pragma once

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "headless/HeadlessActors.h"
#include "network/protocol.enums.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

// Each test gets a logged in client of level 30 with the player at 10, 9 and 100 MP, and the
// distances in the tests are measured from there. Later tables refer to skills by the numbers of
// the enums, so a change there must be made in pack() too.
class PlayerFightTest : public SampleGameTest {
 protected:
  // On buttons 1 to 6. Lob is button 4's other variant, and is aimed.
  enum { Cut = 11, Chant = 20, Chant1, Sweep = 30, Bolt = 40, Lob = 45, Lob1, Mend = 50, Fury = 60 };
  // The first seven have a button ID of 0 and no advance row, so they reach the player by other
  // ways than a button press.
  enum { Charge = 70, Blink, Lunge, Shove, Toast, Kiss, Serenade, Fly = 994, Gather = 998 };
  enum { Stun = 1, LongStun, Frost, Hush, Gag, HiddenStun, Might, Shadows = 2006 };
  enum { Wolf = 301, Herb = 303 };

  PlayerFightTest() {
    // Packed once and shared by the tests of one run, as the tables don't depend on the test.
    static const std::string game = pack();
    start(game);
    logIn({.level = 30});
    play("map 2\nwait 5");
    // Requests are still recorded for sent() with this handler in place, but no reply follows, so
    // a test decides by itself what the server says.
    server().on<DoSkillReqC2G>([](const DoSkillReqC2G&) {});
    actors().removeAllExceptMain();
    // The scene is pointed at a copy, so a test can change the map's row without touching the
    // table.
    map = *ZQSceneManager::Instance().csvWorldMap;
    ZQSceneManager::Instance().csvWorldMap = &map;
    main().syncPos({10, 9}, true);
    main().setMP(100);
    settle();
    // Drops what logging in and moving have sent, so that a test counts its own requests from
    // zero.
    server().forget();
  }
  // The client goes first, while map still exists. As a member of this class map is destroyed
  // before the base class, and a client left to the base would outlive the row its scene points
  // to.
  ~PlayerFightTest() override { client.reset(); }

  static ZQActorMain& main() { return ZQActorMain::Instance(); }
  static ZQActorManager& actors() { return ZQActorManager::Instance(); }
  static ZQPlayerSkill& player() { return ZQPlayerSkill::Instance(); }
  static ActorSkill& skills() { return main().getActorSkill(); }

  static ZQActor& add(std::int64_t id, int type, const ZQVector2& pos) {
    ZQActor& actor = *actors().addActor(id, type);
    actor.setHPMax(100);
    actor.setHP(100);
    actor.syncPos(pos, true);
    return actor;
  }
  static ZQActor& monster(std::int64_t id, const ZQVector2& pos, int row = Wolf) {
    ZQActor& actor = add(id, EActorType::Monster, pos);
    actor.setCsvID(row);
    actor.refreshProperty();
    // Set after the refresh, so the faction holds whatever the row brings and the monster counts
    // as an enemy.
    actor.setFactionID(EFactionID::EFaction_MonsterA);
    return actor;
  }
  // Takes the way over the network and waits one frame for the client to handle the message. Tests
  // that call a handler of player() directly skip both.
  void receive(const Record& message) {
    server().send(message);
    client->wait(frame);
  }
  // StatusData is a handle on its part of the message, so writes through this copy reach the
  // record it came from. Seconds become whole milliseconds: 4.5 is sent as 4500.
  static void fill(StatusData data, int status, double seconds, int count = 1) {
    data.set_statusid(status);
    data.set_level(1);
    data.set_count(count);
    data.set_remaintime(static_cast<int>(seconds * 1000));
  }
  void addStatus(const ZQActor& actor, int status, double seconds, int count = 1) {
    AddStatusAckG2C ack;
    ack.set_charid(Int64(actor.getID()));
    fill(ack.mutable_statusinfo(), status, seconds, count);
    receive(ack);
  }
  // Builds the message without sending it, so a caller can add a position or a bullet first. A
  // target of 0 means nobody.
  SkillCallActionAckG2C singStart(int skill, std::int64_t caster, std::int64_t target = 0) {
    SkillCallActionAckG2C ack;
    ack.set_skillid(skill);
    ack.set_srcid(Int64(caster));
    ack.set_dstid(Int64(target));
    return ack;
  }
  // The skills asked for since the last call.
  std::vector<int> casts() {
    // Lets requests under way arrive before they are read.
    settle();
    std::vector<int> ids;
    for (const auto& req : sent<DoSkillReqC2G>()) ids.push_back(req.skillid());
    // Clears the record of the server, so a second call returns just the newer casts. Requests of
    // other kinds have to be read before this.
    server().forget();
    return ids;
  }
  // Button 4 gets the aimed variant.
  void installLob() {
    // Plays the server's consent to a choice, without a request before it.
    SelectSkillAckG2C ack;
    ack.set_skillid(Bolt);
    ack.mutable_newskill().set_skillid(Lob);
    receive(ack);
  }

  // The current map's row, for a test to change.
  ZQCsvWorldMap map;

 private:
  // Columns go by position: in Chant's row 6, -1, 0, 10 and 4000 are range, height difference,
  // normal attack, MP and cool down. A new column therefore needs a value in each row of its
  // table. The rows are adjacent string literals that join into one text, so each must keep its
  // own line break at the end, and lists within a cell are parted by semicolons.
  static std::string pack() {
    return packTablesOverSample(
        "player-fight-tables",
        {{"skill/skill",
          "iSkillID,strName,strIcon,iSkillType,listITargetType,fRangeForClient,fHeightDifference,"
          "bNormalAttack,iMPUse,iCD,iIntonateType,iSkillTimeAll,bShowTimeLine,listICannotCastAct,"
          "iCenterPosChoseType,listFAOERange,iSkillControlType,iSkillAideEffect,iSkillEffect,bCostRage,"
          "iMeMoveType,fMeMoveSpeed,iForceMoveTargetType,fForceMoveTargetSpeed,iButtonID\n"
          "11,Cut,cut,1,3,3,-1,1,0,0,0,0,0,,0,,0,0,0,0,0,0,0,0,1\n"
          "20,Chant,chant,1,3,6,-1,0,10,4000,1,1000,1,3,0,,0,0,0,0,0,0,0,0,2\n"
          "21,Chant I,chant1,1,3,6,-1,0,10,4000,1,1000,1,3,0,,0,0,0,0,0,0,0,0,2\n"
          "30,Sweep,sweep,2,3,4,-1,0,20,2000,0,0,0,,1,4,0,0,0,0,0,0,0,0,3\n"
          "40,Bolt,bolt,1,3,9,-1,0,5,3000,0,0,0,,0,,0,0,77,0,0,0,0,0,4\n"
          "45,Lob,lob,2,3,8,-1,0,5,3000,0,0,0,,3,2,2,88,0,0,0,0,0,0,4\n"
          "46,Lob I,lob1,2,3,8,-1,0,5,3000,0,0,0,,3,2,2,88,0,0,0,0,0,0,4\n"
          "50,Mend,mend,1,1,1,-1,0,0,9000,0,0,0,,0,,0,0,0,0,0,0,0,0,5\n"
          "60,Fury,fury,2,3,4,-1,0,0,0,0,0,0,,1,4,0,0,0,1,0,0,0,0,6\n"
          "70,Charge,,1,3,9,-1,0,0,0,3,0,0,,0,,0,0,0,0,1,12,0,0,0\n"
          "71,Blink,,1,3,9,-1,0,0,0,0,0,0,,0,,0,0,0,0,2,0,0,0,0\n"
          "72,Lunge,,1,3,9,-1,0,0,0,0,0,0,,0,,0,0,0,0,1,8,0,0,0\n"
          "73,Shove,,1,3,9,-1,0,0,0,0,0,0,,0,,0,0,0,0,0,0,1,6,0\n"
          "74,Toast,,5,1,1,-1,0,0,0,1,2000,1,1,0,,0,0,0,0,0,0,0,0,0\n"
          "75,Kiss,,8,5,2,-1,0,0,0,1,2000,1,1,0,,0,0,0,0,0,0,0,0,0\n"
          "76,Serenade,,9,1,2,-1,0,0,0,1,30000,1,,0,,0,0,0,0,0,0,0,0,0\n"
          "994,Fly,,7,1,2,-1,0,0,0,1,2000,1,,0,,0,0,0,0,0,0,0,0,0\n"
          "998,Gather,,3,3,3,-1,0,0,0,1,9000,0,1,0,,0,0,0,0,0,0,0,0,0\n"},
         {"skill/proskilladvance",
          "iSkillID,iProfession,iAdvanceID,iAdvanceLv,iButtonID,iButtonIndex,iMartialArtID,iNeedMartialArtLv,"
          "iBreakCountLimit\n"
          "11,1,1,0,1,1,1,1,0\n20,1,2,0,2,1,2,1,2\n21,1,2,1,2,1,2,2,2\n30,1,3,0,3,1,3,1,0\n"
          "40,1,4,0,4,1,4,1,0\n45,1,5,0,4,2,4,2,2\n46,1,5,1,4,2,4,2,2\n"
          "50,1,6,0,5,1,5,1,0\n60,1,8,0,6,1,6,1,0\n"},
         {"skill/martialartlevel",
          "iMartialArtID,iLevel,iProfession,iNeedPlayerLv,n64CostMoney,n64CostSkillExp\n"
          "1,0,1,0,0,0\n1,1,1,1,0,0\n2,0,1,0,0,0\n2,1,1,1,0,0\n2,2,1,20,0,300\n3,0,1,0,0,0\n3,1,1,1,0,0\n"
          "4,0,1,0,0,0\n4,1,1,1,0,0\n4,2,1,40,0,10\n5,0,1,0,0,0\n5,1,1,50,0,0\n6,0,1,0,0,0\n6,1,1,1,0,0\n"},
         {"skill/status",
          "iStatusID,iLv,strName,strShowInfo,strIconName,strUIIconName,iShowOrder,bShowUIDebuff,"
          "listIEffectType\n"
          "1,1,Stun,Sees stars,stun,,9,1,2;3;12\n2,1,Long stun,,,long,8,1,12\n3,1,Frost,,frost,,7,1,1;12\n"
          "4,1,Hush,,hush,,6,1,2;3\n5,1,Gag,,gag,,5,1,3\n6,1,Hidden stun,,,,4,0,13\n"
          "7,1,Might,Hits harder,might,,3,0,\n2006,1,Shadows,,,,2,0,\n"},
         {"skill/passiveskill", "iID,iLv\n1,1\n1,2\n2,1\n"},
         {"autocombat",
          "iProID,iButtonID,iOrder,iPreBehavior,fPreParam,iPostBehavior,iFriendHPLessThan,iMPMoreThan,"
          "fEnemyDistance,iTargetLessThan,iTargetMoreThan,iButtonIDInCD,fExtraCD\n"
          "1,1,1,0,0,0,0,0,0,0,0,0,0\n1,2,3,0,0,1,0,0,0,0,0,0,0\n1,4,2,0,0,0,0,0,0,0,0,0,0\n"
          "1,6,4,0,0,0,0,0,0,0,0,0,0\n"
          // One row each, for a test that takes the profession's number.
          "11,3,1,0,0,0,30,0,0,0,0,0,0\n12,3,1,0,0,0,0,40,0,0,0,0,0\n13,3,1,0,0,0,0,0,2,0,0,0,0\n"
          "14,3,1,0,0,0,0,0,0,2,3,0,0\n15,3,1,0,0,0,0,0,0,0,0,4,0\n16,4,1,1,5,0,0,0,0,0,0,0,0\n"
          "17,4,1,2,5,0,0,0,0,0,0,0,0\n18,1,1,0,0,0,0,0,0,0,0,0,2500\n2,4,1,0,0,0,0,0,0,0,0,0,0\n"},
         {"seekposfly", "iIndex,iMapid,fMapidposx,fMapidposy\n91,3,3.5,3.5\n"},
         {"revivecost", "iCostBindGold,iReviveCount\n0,1\n15,4\n0,3\n"}});
  }
};

}  // namespace zq
