/*
 * Builds the small game that the task tests run in and gives them their helpers. The tables are
 * packed once and shared; each test then starts a client and logs in a level 20 player. Some
 * helpers build a server message and pass it straight to the task handler, others move the player
 * and wait for the map to load, and the rest turn lists, paths, texts and sounds into plain values
 * to compare. The tables refer to each other by id, so a changed row can affect several tests.
 */
#include "TaskTest.h"

#include <fstream>
#include <sstream>

#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessEffects.h"
#include "manor/ZQManor.h"
#include "protocol/item_protocol.h"
#include "support/GameTables.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Reads the whole file as one string. A file that can't be opened gives an empty string rather
// than an error, so a wrong name shows up only later, as missing rows.
std::string sampleTable(const std::string& name) {
  std::ifstream in(std::string(SOURCE_DIR) + "/sample/table/" + name + ".csv");
  return {std::istreambuf_iterator<char>(in), {}};
}

// Makes one row to be appended below the sample's item table, so its fields must keep that table's
// column order and it must end the line itself. The two levels bound the range the scroll is meant
// for.
std::string scroll(int id, const std::string& name, int fromLevel, int toLevel) {
  return formatText("%d,task,%s,,icon,drop_bag,3,%d,1,0,1,0,0,0,0,0,0,0,0,0,0,%d,0,0,0,0,0\n", id, name,
                    fromLevel, toLevel);
}

// The sample's maps, and two copies of the marsh: both ask for the team's tab, and the first has the tasks go
// on when it is left.
std::string mapsThatSteerTheTracker() {
  std::istringstream rows(sampleTable("worldmap"));
  std::string row;
  // The header is taken off first because it gets column names, while the rows after it get
  // values.
  std::getline(rows, row);
  std::string table = row + ",iSwitchTaskArea,iSwitchTaskAreaWhenLeave,bMainTaskAuto\n";
  while (std::getline(rows, row)) {
    table += row + ",0,0,0\n";
    // Matching the comma too keeps out ids that merely begin with 2. Cutting one character removes
    // the id but leaves its comma, so 2,x becomes 1301,x and 1302,x with their own last three
    // values.
    if (row.starts_with("2,")) table += "1301" + row.substr(1) + ",2,1,1\n1302" + row.substr(1) + ",2,0,0\n";
  }
  return table;
}

}  // namespace

const std::string& TaskTest::game() {
  // The static makes the packing run once, on the first call, and keeps the string alive for the
  // reference that is returned. The tests share it, so nothing in it may depend on a single test.
  static const std::string packed = [] {
    std::map<std::string, std::string> files = {
        {"npc",
         "iUniqueID,iMapId,iFmapId,strNpcName,iType,iInteractType,fMapX,fMapY,fFmapX,fFmapY,strModel,"
         "bChangeAvatar,iAvatarID,fUIScale,listFUIOffset,iScript,listStrOption,strTalk,strDescription,"
         "listStrSound,iBubbleTalkID,fProbability\n"
         "102,1,1,Maren,1,0,16.5,6.5,15.5,6.5,elder,0,0,1.5,1;2;3,0,,,Good day.,hello;hail;null;never,0,0\n"
         "103,1,1,Orrin,1,0,30.5,11.5,31.5,11.5,,1,101,0,4;5,1,Shop;NULL;Repair;Gossip,,Iron?,,0,0\n"
         "104,1,1,Crier,1,0,12.5,2.5,0,0,crier,0,0,0,,0,,Hear ye!,,,0,0\n"
         "105,1,1,Dreamer,1,4,18.5,2.5,0,0,,0,0,0,,0,,,,,0,0\n"
         "106,1,1,Silent,1,0,3.5,11.5,0,0,,0,0,0,,0,,,,,0,0\n"
         "107,2,2,Gossip,1,0,18.5,2.5,0,0,,0,0,0,,0,,,,,13,60\n"
         "5,2,2,Bell,3,1,16.5,6.5,0,0,,0,0,0,,0,,,,,0,0\n"},
        {"ai/talk", "iUniqueID,iProToSet,strWords,fLastTime\n13,30,Rain again.,2\n13,70,Have you heard?,2\n"},
        {"worldmap", mapsThatSteerTheTracker()},
        {"npccamera", "iNpcID,strCameraAmin\n105,dream\n"},
        {"plotdialog",
         "iID,iNextID,iUIType,strName,strModel,bIsSelf,bHeadPos,fDuration,strContent,listStrOptions,"
         "strSound\n"
         "1,2,1,Maren,elder,0,0,0,One for <name> the <sex>,,voice_one\n"
         "2,3,1,,,1,1,0,Two,Unseen,\n"
         "3,0,1,Ghost,,0,0,0,Three,Stay<continue>;Leave;null;Unseen,\n"
         "4,0,1,Maren,elder,0,0,2.5,Four,,\n"
         "5,6,1,Maren,elder,0,0,0,Round,,\n6,5,1,Maren,elder,0,0,0,And round,,voice_round\n"
         "7,99,1,Maren,elder,0,0,0,Broken,,\n"
         "11,12,2,Isk,ferrywoman,0,0,3,Hush <name> <sex>,,voice_hush\n12,0,2,,,1,0,2,Why?,,\n"
         "13,99,2,Isk,,0,0,1,Short,,voice_short\n14,0,3,Cupid,,0,0,1,Dance,,voice_dance\n"},
        {"taskplay",
         "iID,fDelay,listIResult,listStrResultParam\n"
         "1,2000,618,late;1|\n1,1000,618,early;1|\n1,0,618;618,now;1|now;10\n"
         "2,0,618;683;618,a;1|3|b;1\n2,0,618,dropped;1|\n3,0,618,c;1|\n3,500,618,d;1|\n"
         "4,0,618;683;683,turns;1|4|4\n"},
        {"taskinteract",
         "iTaskInteractID,strIcon,strIconText,fProgressTime,strProgressText,strAction,iEffect,fDirection,"
         "iFullScreenDialogID,strEctypeVar,iAddMonsterID,bAutoFinish\n"
         "1,bucket,Fill,1,Filling,scoop,0,-1,0,,303,1\n2,well,Draw,2,Drawing,pull,77,90,0,drawn,0,0\n"
         "3,well,Look,0,Looking,peer,0,-1,1,,0,1\n"},
        {"item/itemregionuse",
         "iID,iMap,fX,fY,fLength,fWidth,iTaskInteractID\n321,1,12,11,2,1,1\n2350,1,18,11,1,1,3\n"},
        {"taskfullscreendialog",
         "iFullScreenDialogID,iIndex,iDelayTime,iPosition,iBgPictureType,fBgAlpha,bForbidSkip,strPicture,"
         "iPicturePos,"
         "strVoice,strText\n"
         "1,1,0,1,2,128,1,moon,3,story_one,First\n1,2,1000,1,9,0,0,null,3,,Second\n1,2,0,1,0,0,0,,0,,Twin\n"
         "1,3,2000,0,1,0,0,,0,story_none,Nowhere\n1,4,5000,5,1,256,0,sun,1,story_two,Last\n"},
        {"taskchapter", "iID,iTaskID,strChapterImage,strNameImage\n7,1001,chapter_two,the_blade\n"},
        {"ectype/ectypebaseinfo",
         "iUniqueID,iMapID,iEnterLevel,iEnterPeopleType,iClientOrServer,iPlayGameMode,bCanUsePartner,"
         "bCanRevivePartner,iTaskNoGuideID,listINoCompleteImageTaskID,bEnterFightUIIsOpen\n"
         "3,3,1,2,1,1,1,1,0,3,1\n1401,1401,1,0,0,1,1,1,1,,1\n1402,1402,1,0,0,1,1,0,0,,1\n"
         "1410,1410,1,0,1,4,1,0,0,,0\n"},
        {"ectype/ectypeflowpath",
         "iUniqueID,iFlowID,iFrontFlowID,listICondition,listStrConditionParam,listIResult,listStrResultParam,"
         "strTaskGuideInfo\n1401,1,0,,,686,3;301;;304|,Wolves %d of %d\n"},
        {"monster/monster",
         "iMonsterID,strName,iMonsterType,iMapId,fMapX,fMapY,iMaxHP\n301,Grey Wolf,1,1,18,10,200\n"
         "303,Silverleaf,5,2,4.5,4.5,9\n312,Den Wolf,1,3,9,9,100\n"},
        {"item/item", sampleTable("item/item") + scroll(2350, "Outgrown", 1, 20) +
                          scroll(2340, "Fitting", 20, 21) + scroll(2330, "Too Hard", 21, 99) +
                          scroll(2320, "Easy", 1, 99)},
    };
    // Each entry holds a task's id and the fields that set it apart. Ids in the fields must match
    // the tables above: npc numbers the NPC rows, plot the dialogue lines, play the plays and
    // interact the interactions. Some values sit on a limit on purpose: for the level 20 player,
    // Dungeon's 20 is just reached and Veteran's 21 is not.
    const std::pair<int, const char*> definitions[] = {
        {Hunt,
         "type 0\nwalk\nwalk.ready\ntake.npc 102\nfulfil.npc 103\nkill 301 3\naward.money 11\naward.lockgold "
         "22\n"
         "award.exp 33\naward.skillpoints 44\naward.items 201:5 0:0 88888:1 10001:1\naward.shown "
         "212\nchoice.type 1\n"
         "TaskDesc \"For <name>, a <sex>\"\nFulfilDesc Thanks\nMoneyDesc Plenty\nExpDesc null\nFulfilGuide "
         "null\n"
         "DialogueUntake0 \"<play=wolves />Wolves, <name>!\"\nDialogueUntake1 \"<me>I am <name>. <accept>\"\n"
         "DialogueUntake2 NULL\nDialogueUntake3 Unheard\nDialogueSuccess0 \"Well <play=done\""},
        {SecondMain, "type 0\nwalk\nwalk.taken\nfulfil.npc 106"},
        {Ore,
         "type 5\nwalk\ntake.npc 103\ntake.levels 9\nfulfil.npc 102\nbring 0 202\nbring.count 3\nFulfilGuide "
         "Deliver"},
        {Herbs, "type 5\nwalk\nwalk.taken\ntake.npc 103\ntake.levels 4\nfulfil.npc 102\ndrop 303 201 2"},
        {Errand,
         "type 8\nwalk\ntake.npc 102\nfulfil.npc 102\nbring 202\nbring.count 1\nDialogueSuccess0 Good\n"
         "DialogueSuccess1 Next"},
        {Timed, "type 4\nwalk\ntimelimit 3825\ntake.npc 103\nfulfil.npc 103\nTaskName \"Round %d\""},
        {Sword, "type 5\nwalk\nfulfil.npc 103\nbring 10001\nbring.count 1\nautocomplete 60"},
        {Quiz,
         "type 5\ntalk\ntake.npc 106\nfulfil.npc 106\nanswers.count 1\nDialogueUntake0 "
         "Listen\nDialogueUntake1 Which?\n"
         "Answer0 This\nAnswer1 That\nDialogueSuccess0 Right"},
        {Mute, "type 5\ntake.npc 106\nanswers.count 1\nDialogueUntake0 Well?"},
        {Plotted,
         "type 5\nwalk\nwalk.taken\nfulfil.npc 106\nplot.taken 1\nplot.ready 4\nplot.done 11\nplay.taken 3"},
        {Lost, "type 5\nfulfil.npc 106\nplot.ready 99"},
        {Automatic, "type 5\nnocard\ntake.npc 104\nfulfil.npc 104"},
        {Well, "type 5\nwalk\narea 1 4 6 9 2\ninteract 2"},
        {WellStory, "type 5\nwalk\narea 1 4 6 9 2\ninteract 3"},
        {WellPlot, "type 5\nwalk\narea 1 4 6 9 2\ninteract 2\nplot.ready 4"},
        {Screen, "type 5\nwalk\nopenui 1\nlevel 99\nhelp 13010"},
        {Veteran, "type 5\nwalk\nlevel 21\nectype 1401"},
        {Dungeon, "type 5\nwalk\nlevel 20\nectype 1402\nkill 301 1"},
        {Bucket, "type 5\nwalk\nitems 0:0 321:1\nkill 301 1"},
        {DenWolf, "type 5\nwalk\nkill 312 1\nfulfil.npc 106"},
        {Scroll, "type 2\nwalk\nfulfil.mode 1\nkill 0 5\nkill.place 2 12 4"},
        {Walkless, "type 6\nfulfil.npc 102"},
        {Scripted, "type 5\nscript\nfulfil.npc 4444"},
        {Guide, "type 13\nhelp.ready 13010"},
        {SpecialGuide, "type 14"},
        {Odd, "type 9"},
        {Filmed, "type 5\nfulfil.npc 105\nnocard\nDialogueSuccess0 Look"},
        {Either, "type 5\nbring 201 202\nbring.count 1"},
        {Sweep, "type 5\narea 1000 1 6 6 1\ninteract 2"},
        {Farewell, "type 5\nfulfil.npc 106\nplot.ready 3"},
        {Ringing, "type 5\nwalk\nfulfil.npc 5"},
        {Legend, "type 0\neffect\nplay.done 3"},
    };
    // Name and guide come first for every task, so Timed's own TaskName follows the common one.
    // Its fields arrive as an argument, not as part of the format, so the %d in that name stays in
    // the file. A task without an entry here gets no file from this loop.
    for (const auto& [id, fields] : definitions)
      files["task/" + std::to_string(id)] =
          formatText("TaskName \"Task %d\"\nGuide \"Do %d\"\n%s\n", id, id, fields);
    return packTablesOverSample("task", files);
  }();
  return packed;
}

void TaskTest::SetUp() {
  start(game());
  // The level decides which scrolls, dungeons and level tasks are within reach, so changing it
  // shifts the expectations of many tests.
  logIn({.level = 20});
  // These four requests get empty handlers, so the server gives no answer of its own and each test
  // supplies the one it wants. The requests can still be read back with sent.
  server().on<TaskNpcReqC2G>([](const auto&) {});
  server().on<TaskAcceptReqC2G>([](const auto&) {});
  server().on<TaskDoneReqC2G>([](const auto&) {});
  server().on<UseItemReqC2G>([](const auto&) {});
}

// Turns entries into an update and keeps their order, which matters because the later of two tasks
// of one rank is listed first. An entry of Ore, Open, 0, 1 means no kills and one item.
TaskUpdateTaskNtfG2C TaskTest::notice(const std::vector<Entry>& entries) {
  TaskUpdateTaskNtfG2C ntf;
  for (const Entry& entry : entries) {
    TaskUpdateInfo info = ntf.add_taskupdateinfo();
    info.set_taskid(entry.task);
    info.set_taskstate(entry.state);
    info.set_needmonster(entry.kills);
    info.set_needitem(entry.items);
  }
  return ntf;
}

void TaskTest::have(const std::vector<Entry>& entries) {
  TaskUpdateTaskNtfG2C ntf = notice(entries);
  // The flag marks tasks the player already had, so they arrive without toasts or plots. Tests use
  // this to set a scene; an ordinary update is the one that shows its effects.
  ntf.set_firstupdate(1);
  tasks().onTaskUpdateTaskNtfG2C(ntf);
}

// Ids go in as given, repeats included, so dropping a duplicate is left to the handler under test.
void TaskTest::offer(const std::vector<int>& ids) {
  TaskListAckG2C list;
  for (const int id : ids) list.add_taskid(id);
  tasks().onTaskListAckG2C(list);
}

// Hands over the answer without any request before it. Result 0 completes the task; 1 is a refusal
// that leaves it unfinished.
void TaskTest::done(int task, int result) {
  TaskDoneAckG2C ack;
  ack.set_result(result);
  ack.set_taskid(task);
  tasks().onTaskDoneAckG2C(ack);
}

void TaskTest::talk(int npc, const std::vector<Entry>& entries, const std::vector<int>& script,
                    bool byClick) {
  // The request has to come first: the answer built below names no NPC, so the client can tell
  // whom it belongs to only from what was asked last. Tests of late answers send the two parts
  // themselves.
  tasks().reqTaskNpc(npc, byClick);
  TaskNpcAckG2C ack;
  for (const Entry& entry : entries) {
    TaskNpcEntry one = ack.add_task();
    one.set_taskid(entry.task);
    one.set_taskstate(entry.state);
  }
  // These are the NPC's option numbers, passed on unchecked so that tests can include ones that
  // don't exist.
  for (const int option : script) ack.add_script(option);
  tasks().onTaskNpcAckG2C(ack);
}

void TaskTest::goTo(int map) {
  play("map " + std::to_string(map));
  arrive(map);
}

void TaskTest::stand(double x, double y) {
  // Puts the player at the place directly instead of walking there, then lets two frames run so
  // that code working once a frame has seen the new position.
  player().syncPos({x, y}, true);
  client->frame();
  client->frame();
}

void TaskTest::enter(int dungeon) {
  ZQEctypeManager::Instance().start(dungeon);
  // Waits for a map with the dungeon's own id, so this works only for dungeons whose two ids are
  // equal, as in the rows of the dungeon table above.
  arrive(dungeon);
}

void TaskTest::visitHouse(std::int64_t owner) {
  // One assignment raises the level on both sides: the role's stored level becomes 35 and the same
  // value goes to the client's player.
  player().setLevel(role().level = 35);
  ZQManor::Instance().reqEnter(owner);
  settle();
  arrive(1000);
  // All houses share map 1000, so arriving there doesn't prove whose house it is; the owner has to
  // be checked as well.
  ASSERT_EQ(ZQManor::Instance().getCurHouseOwnerID(), owner);
}

void TaskTest::arrive(int map) {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // Both conditions are needed, since the map's id alone doesn't say that loading has finished.
  // After 15 seconds the test fails, but the assertion leaves only this helper, and the lines
  // after the call still run.
  ASSERT_TRUE(client->waitUntil(15, [&] { return scene.getMapID() == map && scene.bLoadFinished; }));
}

std::vector<int> TaskTest::listed(int state, int type) {
  std::vector<int> ids;
  // The two filters go in the opposite order from this helper's own parameters. The ids keep the
  // order of the task list, which the ranking tests rely on.
  for (const ZQTaskData* task : tasks().getTaskDatas(type, state)) ids.push_back(task->getID());
  return ids;
}

std::string TaskTest::destination() {
  // Gives map and place as in 1: 30.5, 11.5, or nowhere without a path. A path that has no map of
  // its own shows as map 0.
  const auto pos = player().getPathDestPos();
  return pos ? formatText("%d: %s, %s", player().getPathDestMapID().value_or(0), numberText(pos->fX),
                          numberText(pos->fY))
             : "nowhere";
}

TaskTest::Texts TaskTest::column(const std::string& dialog, const std::string& list,
                                 const std::string& child) {
  Texts texts;
  // Looks up the child in each row by a path such as uilist_options/0/text_option. Rows where it
  // isn't visible are left out, so a position in the result can differ from the row number used
  // for a tap.
  for (int row = 0; row < control(dialog, list).rowCount(); ++row)
    if (const auto cell =
            HeadlessUI::Instance().findVisible(dialog, formatText("%s/%d/%s", list, row, child)))
      texts.push_back(cell->GetText());
  return texts;
}

// Counts how many sounds of this name are running now, so one that was stopped gives 0 even if it
// was heard before.
int TaskTest::playing(const std::string& name) { return HeadlessEffects::Instance().count(name); }

int TaskTest::variable(const std::string& name) {
  // Reads what task plays leave behind, such as c set to 1 by play 3, as a whole number for easy
  // comparison.
  return static_cast<int>(ZQEctypeManager::Instance().getVar(name));
}

}  // namespace zq
