// Actors with tables of the tests' own.
#pragma once

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessActors.h"
#include "login/ZQGameSetting.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"

namespace zq {

// Starts the client on a small game of its own, written out as CSV with the column names in the
// first row of each table. Rows refer to each other by id, so a change to one can affect another:
// npc 102 takes avatar 90, monster 20 has level 10 and strengthen id 1, monster 23 names 20 as its
// summon, and the camera rows belong to npcs 105 and 106. Semicolons separate the entries of a
// list, and nothing between two commas is an empty field.
class ActorTables : public ClientTest {
 protected:
  ActorTables() {
    // The test framework builds a new fixture for each test; being static, the tables are packed
    // only for the first one and shared by the rest.
    static const std::string game = packTables(
        "actor-tables",
        {{"avatar",
          "iID,strSkeleton,strWeapon,strWeaponHD,strLWeapon,strArmour,listStrArmourColor,strHair,strOrnament,"
          "strOrnamentColor,strFace,strFaceHD,strEmotion\n"
          "11,man,sword,sword_hd,,coat,red,hair,,none,face,face_hd,calm\n"
          "12,woman,blade,blade_hd,off,dress,blue,braid,pin,gold,face_w,face_w_hd,smile\n"
          "90,bear,claw,,,fur,brown,,,,snout,,\n"},
         {"defaultavatar", "iProfessional,iAvatarMale,iAvatarFemale\n2,11,12\n"},
         {"item/fashion",
          "iID,iPartType,strName,strModel,strModelCreateRole,strTextureTile,strDscName,strDscNameCreateRole\n"
          "701,1,Silk,silk\\a,silk_hd,waves,dyes,dyes_hd\n"
          "702,2,Knot,knot,knot_hd,,,\n"
          "704,4,Wink,wink,wink_hd,,,\n"},
         {"dyeskinconfig",
          "strName,iDyePartNum,listStrPartColor1,listStrPartColor2\ndyes,2,green;white,black;grey\n"},
         {"equip/equip",
          "iEquipID,strEquipName,strModel,strLModel,iEffect\n500,Fang,fang,fang_l,31\n501,Stick,stick,,0\n"},
         {"honorarytitle",
          "iID,strName,strTitleEffect,listIWeaponEffectPro\n5,Hero,title:hero,0;45;0;0\n"
          "6,Saint,title:saint,0;0;0;0\n"},
         {"partner/partner",
          "iPartnerID,strPartnerName,iPartnerProfession,iMaxHP,fMoveSpeed,strModel,fBodyScale,"
          "listICommonAttack\n"
          "7,Lin,2,640,300,lin,1.5,11;12\n"},
         {"partner/partnerstar", "iStarLevel,iProfessional,iQuality\n2,2,4\n3,1,5\n"},
         {"skill/statusuieffect", "iId,strSequence\n3,glow\n"},
         {"pet/petgrowthstrengthen", "iLevel,strTitle\n1,Keen\n"},
         {"pet/pet", "iPetID,strName,strModel,fScale\n8,Fox,fox,0.5\n"},
         {"npc",
          "iUniqueID,strNpcName,strModel,bChangeAvatar,iAvatarID,iFaction,fScale,fDirection,strIdleAnim,"
          "iType,strInteractName,iInteractiveBubbleType,strTitle,iInteractType\n"
          "101,Maren,elder,0,0,2,1.5,90,lean,1,,0,,0\n"
          "102,Orrin,,1,90,0,1,0,,1,,1,Smith,0\n"
          "103,Well,well,0,0,0,1,0,,3,Draw,0,,0\n"
          "104,Sela,elder,0,0,0,1,0,,1,,2,,0\n"
          "105,Mirror,glass,0,0,0,1,0,,3,Look,0,,4\n"
          "106,Shard,glass,0,0,0,1,0,,3,Look,0,,4\n"},
         {"npccamera", "iNpcID,strCameraAmin,bIsHideMode\n105,reflection,1\n106,,1\n"},
         {"monster/monster",
          "iMonsterID,strName,iMonsterType,strModel,fBodyScale,iMaxHP,iPhyAtk,iAtkSpeed,iHit,fFightSpeed,"
          "fPeaceSpeed,iMonsterLevel,iStrengthenID,bCanTurnAround,bIsBornAnimation,fBornIdleTime,bCheckFight,"
          "bIsHPBarShow,bFullHPBarShow,iBossType,bIsNameAlwaysShow,bIsRemove,fRemoveTime,iSummonID\n"
          "10,Target,1,target,1,10,0,0,0,0,0,1,0,0,0,0,0,0,0,0,0,0,0,0\n"
          "20,Wolf,1,wolf,1.5,200,30,7,5,400,150,10,1,1,1,2,1,1,0,0,1,0,0,0\n"
          "21,Spikes,4,spikes,1,10,1,0,0,0,0,1,0,0,0,0,0,0,0,0,0,1,5,0\n"
          "22,Herb,5,herb,1,1,0,0,0,0,0,1,0,0,0,0,0,0,0,0,0,0,0,0\n"
          "23,Warden,2,warden,3,900,1,0,0,0,0,1,0,1,0,0,0,1,1,1,0,0,0,20\n"},
         {"monster/monsterlevel", "iLevel,iPhysicalattack,iHP,iHitrate\n10,40,1000,60\n"},
         {"monster/monsterlevelrate", "iID,fPhysicalattack,fHP,fHitrate\n1,1.5,0.5,2\n"},
         {"monster/monsterstrengthen", "iStrengthenID,iProbability,iStrengthenType\n1,30,1\n1,30,2\n"},
         {"monster/monsterstrengthentype",
          "iStrengthenType,strName,strEffectColor,fBodyScale,fPhysicalattack,fHP,fRunSpeed\n"
          "1,Savage,red,2,3,2,1\n"},
         {"monster/collection", "iMonsterID,fDuration,bNeedInteract,strInteractName\n22,3,1,Pick\n"},
         {"ai/talk", "iUniqueID,iProToSet,strWords,fLastTime\n1,30,First,2\n1,30,Second,3\n"}});
    // The tables are handed over before startUp, so that the client comes up with these.
    start(game);
    startUp();
  }
};

// Adds a main actor with id 1 to those tables, outside single mode, and helpers that put living
// actors into the world.
class ActorTest : public ActorTables {
 protected:
  // Rows of the monster table.
  enum { Wolf = 20, Spikes, Herb, Warden };

  ActorTest() {
    // Clears the list before the main actor is created; the other way round it would be removed
    // again.
    actors.removeAll();
    actors.createMain(1);
    ZQConfig& config = ZQConfig::Instance();
    config.bIsOffline = false;
    config.nMaxModelActorRange = 30;
    config.nMaxUpdateLightActorCountOnce = config.nMaxUpdateActorCountOnce = 100;
    // Far more places than a test has actors, so that the range of 30 decides who gets a full
    // model, not the crowd.
    ZQGameSetting::Instance().nMaxVisibleActors = 100;
  }
  // Actor has to be the class that belongs to type, and type one that the manager knows: the cast
  // isn't checked, and a wrong pair would be undefined behaviour.
  template <class Actor>
  Actor& add(std::int64_t id, int type, const ZQVector2& pos = {}) {
    auto& actor = static_cast<Actor&>(*actors.addActor(id, type));
    actor.setHPMax(100);
    actor.setHP(100);
    actor.syncPos(pos);
    return actor;
  }
  // row is an iMonsterID of the table. The names above count up from Wolf = 20, so Spikes is 21,
  // Herb 22 and Warden 23, and they have to be kept in step with the rows.
  ZQActorMonster& monster(std::int64_t id, int row, const ZQVector2& pos = {}) {
    auto& one = add<ZQActorMonster>(id, EActorType::Monster, pos);
    // The row has to be named before the properties are refreshed from it. This follows add(), so
    // what the row sets comes after the 100 HP given there.
    one.setCsvID(row);
    one.refreshProperty();
    return one;
  }
  // The actor must have a host object. That object is exchanged when the actor changes between
  // light and full, so ask again after see() and don't keep the reference across it.
  static const HeadlessActor& host(const ZQActor& actor) {
    return *HeadlessActors::Instance().find(actor.getID());
  }
  // Lets the actors in sight change to full models, and those out of sight back.
  void see() {
    actors.preUpdate();
    // Some frames for the manager to carry out the changes.
    client->wait(0.3);
  }

  // These references are set before the constructor's body runs but after the base class has
  // started the client, so the body can already use them.
  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActorMain& main = ZQActorMain::Instance();
};

}  // namespace zq
