// The main screen's dialogs with tables of the tests' own.
#pragma once

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"

namespace zq {

// Packs small tables in place of the sample's and brings up a main actor to go with them. The odd
// rows are there for the tests: a button type without a definition, a type listed twice, an
// auction window that is no time, thresholds of 0, and a buff with show order 0. Changing a row's
// order, level or flag moves the strings that the tests expect.
class MainScreenTables : public SampleGameTest {
 protected:
  MainScreenTables() {
    // Static, so the tables are packed once per process and later tests reuse the result.
    static const std::string game = packTables(
        "mainscreen-tables",
        {{"mainsystembutton",
          "iListtype,iButtontype,strMainsystembuttonicon,iUnlockmodule,bIsEffectShow\n"
          "1,4,skill,0,0\n1,99,undefined,0,0\n1,5,pet,40,1\n1,13,setting,0,0\n"
          "2,20,mall,0,0\n2,15,trade,67,1\n2,21,activity,45,1\n2,20,mall_again,0,0\n2,14,award,56,0\n"
          "3,27,journey,84,1\n3,28,legend,0,0\n3,18,first,0,0\n3,31,special,0,0\n"
          "4,26,nowhere,0,0\n"},
         {"unlockmodule", "iID,iUnlockLevel\n40,20\n67,20\n45,21\n56,20\n84,20\n71,30\n85,1\n"},
         {"boss/auctiontime",
          "iAuctionButtonShowLevel,strAuctionButtonShowTime,listIAuctionButtonShowDay\n"
          "1,noon,1;2;3;4;5;6;7\n30,20:00:00-20:30:00,6;7\n"},
         {"legendweapon", "iID,iLevel,iTaskID\n1,0,10\n2,0,20\n3,0,30\n4,0,40\n"},
         {"award/specialrecharge", "iID,iBuyTimes\n1,2\n2,1\n"},
         {"growthup/level", "iPlayerLevel,iFightPower\n30,1001\n31,1000\n40,2000\n"},
         {"openui", "iID,strUIName\n1,uisetting\n"},
         {"fightpowerguidance",
          "iType,strMainName,strName,strIcon,iSortID,iUnlocklevel,iLevelborder,listIPower,strDescription,"
          "iOpenUI,strButtonText\n"
          "4,Skills later,,,1,30,50,1000;2000;3000,,0,\n"
          "7,Gems,,,5,1,50,0;0;0,,0,\n"
          "3,Pets,,,4,1,50,10,No pets yet,77,Nowhere\n"
          "4,Skills,Arts,icon_arts,9,1,50,100;200;300,Train more,1,Go\n"
          "4,Skills twice,,,1,1,50,1;2;3,,0,\n"
          "5,Partners,,,1,1,30,1;2;3,,0,\n"},
         {"skill/status",
          "iStatusID,iShowOrder,strIconName,strUIIconName\n"
          "1,1,image1,sprite1\n2,2,,sprite2\n3,3,image3,\n4,4,image4,\n5,5,image5,\n6,6,image6,\n"
          "7,7,image7,\n8,8,image8,\n9,0,unseen,\n"}});
    // The tables are loaded before the start-up that reads them, and the main actor comes last.
    start(game);
    startUp();
    ZQConfig::Instance().bIsOffline = false;
    ZQActorManager::Instance().createMain(1);
  }
};

class MainScreenTest : public MainScreenTables {
 protected:
  // The player member is already bound when this body runs, because the base constructor and the
  // member initialisers come first.
  MainScreenTest() { player.setProfession(1); }

  // The images of a list's rows, joined by blanks.
  static std::string images(const std::string& dialog, const std::string& list, const std::string& child) {
    std::string all;
    for (const auto& item : control(dialog, list).items())
      all += (all.empty() ? "" : " ") + item->child(child)->image();
    return all;
  }
  // The level is set before the event is posted, so listeners read the new value. The frame gives
  // them their turn before the caller checks anything.
  void reachLevel(int level) {
    player.setLevel(level);
    ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainLevelUp);
    client->frame();
  }

  ZQActorMain& player = ZQActorMain::Instance();
};

}  // namespace zq
