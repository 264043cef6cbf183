#include "skill/SkillTest.h"

#include <fstream>

#include "headless/HeadlessScene.h"
#include "support/GameTables.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// The rows hold little more than their keys, and tests set the other columns as needed. An id
// missing here has no row that the helpers below could hand out. Statuses and passive skills exist
// at levels 1 and 2.
std::string packBlankRows() {
  std::string skills = "iSkillID,iSkillType,listITargetType,fRangeForClient,iFormula\n";
  for (const int id : {101, 102, 103, 104, 105, 106, 994, 998}) skills += formatText("%d,1,3,5,1\n", id);
  std::string statuses = "iStatusID,iLv,iMaxNum,iKeepCounts,iInterTime\n", passives = "iID,iLv\n";
  for (const int level : {1, 2}) {
    for (const int id : {501, 502, 503, 922}) statuses += formatText("%d,%d,1,1,1000\n", id, level);
    for (int id = 1; id <= 8; ++id) passives += formatText("%d,%d\n", id, level);
  }
  return packTables(
      "skill-rules",
      {{"skill/skill", skills},
       {"skill/status", statuses},
       {"skill/passiveskill", passives},
       {"skill/skillformula", "iFormulaID,listFParameter\n1,99\n1,10\n2,25;3\n"},
       {"skill/negativeother", "iNegativeConditionID,bTargetUnstoppable\n1,1\n2,0\n"},
       {"skill/resistancedecay", "iLevelDiff,iChance\n3,2500\n4,1000\n"},
       {"skill/proskilladvance", "iSkillID,iButtonID,iMartialArtID\n105,2,12\n106,6,16\n"},
       {"faction", "iFactionType,iFactionID,listIFriendFactions\n1,1,1;2\n1,2,1;2\n1,4,4\n"},
       {"worldmap", "iMapID,strModelPath,strFloorInfo,iCampType,iLvMax\n2,yard,floor_1,1,100\n"},
       {"monster/monster",
        "iMonsterID,iMonsterType,iMonsterLevel,iMaxHP,fFightSpeed,bCanBeHit,bCanTurnAround,bResistChange,"
        "strModel\n"
        "20,1,1,1000,200,1,1,0,wolf\n21,1,1,1000,200,0,0,1,statue\n22,6,1,1000,0,0,0,0,monument\n"}});
}

void layFloor(const std::string& folder) {
  // The folder name is joined without a separator, so it has to end with one.
  std::filesystem::create_directories(folder + "world");
  std::ofstream floor(folder + "world/yard.txt");
  floor << "floor floor_1\n";
  // The rows are written from y = 11 down to 0, so the first line of the map is the highest y.
  // Column 10 holds marks for y 1 to 3, column 12 one at y = 3.
  for (int y = 11; y >= 0; --y) {
    std::string line(30, '.');
    if (y >= 1 && y <= 3) line[10] = y == 2 ? '1' : '#';
    if (y == 3) line[12] = 'd';
    floor << line << "\n";
  }
  HeadlessScene::Instance().dataPath = folder;
}

}  // namespace

SkillTest::SkillTest() {
  static const std::string game = packBlankRows();
  frame = kFrame;
  start(game);
  startUp();
  client->wait(2);
  // The floor file must exist before changeMap(2) loads the yard.
  layFloor(folder());
  ZQConfig& config = ZQConfig::Instance();
  config.bIsOffline = true;
  config.nMaxUpdateLightActorCountOnce = 0;  // everybody keeps the first host object
  config.fAssualtParam = 1.5;
  config.fResetNormalSkillDuration = 3;
  config.fResetNormalSkillDurationPartner = 2;
  ZQActorManager::Instance().removeAll();
  ZQActorManager::Instance().createMain(kPlayer);
  ZQSceneManager::Instance().changeMap(2);
  // Both conditions are needed: the load has to be finished, and the scene has to be the yard and
  // not an earlier one.
  EXPECT_TRUE(client->waitUntil(10, [] {
    return ZQSceneManager::Instance().bLoadFinished && HeadlessScene::Instance().sceneName() == "yard";
  }));

  ZQActorMain& main = player();
  main.setFixedAttr(ECharAttr::CharAttr_MaxHP, 1000);
  main.setFixedAttr(ECharAttr::CharAttr_MaxMP, 100);
  main.setFixedAttr(ECharAttr::CharAttr_MaxRage, 100);
  main.setFixedAttr(ECharAttr::CharAttr_MoveSpeed, 400);
  main.syncMoveSpeed(400);
  main.setHP(1000);
  main.setMP(100);
  main.setFactionID(1);
  main.syncPos({5, 8});
  main.setDirVec({1, 0});

  // A strike is recorded before dodging is looked up, so a missed target still appears in strikes
  // but keeps its HP.
  formula = [this](const ZQCsvSkill& row, int level, ZQActor& caster, ZQActor& target,
                   const ZQSkillParams& params, double ratio) {
    strikes.push_back({row.iSkillID, level, caster.getID(), target.getID(), ratio});
    if (dodging.contains(target.getID())) return target.setShowFlag(EShowFlagType::Miss);
    target.setShowFlag(EShowFlagType::NormalHurt);
    target.modifyHP(-params.getParam(1));
  };
  rules().setFormula(1, &formula);
  rules().setFormula(2, &formula);
  // The journal begins and the log is emptied last, so a test finds nothing in them from the
  // set-up.
  HeadlessSkills::Instance().journal.emplace();
  log.clear();
}

// The rows are the client's own, and each test has a new client.
ZQCsvSkill& SkillTest::skill(int id) {
  // The lookup result is used without a check, so the id must be one of those packed above; the
  // same holds for statuses and passive skills.
  return const_cast<ZQCsvSkill&>(*ZQCsvSkillManager::Instance().getDataBySkillID(id));
}

ZQCsvStatus& SkillTest::status(int id, int level) {
  return const_cast<ZQCsvStatus&>(*ZQCsvStatusManager::Instance().getDataByStatusID_Lv(id, level));
}

ZQCsvPassiveSkill& SkillTest::passive(int id, int level) {
  return const_cast<ZQCsvPassiveSkill&>(*ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(id, level));
}

// With centre None the skill type stays as it was, otherwise the row becomes a Range skill. The
// limit of 20 targets applies unless a test lowers it afterwards.
ZQCsvSkill& SkillTest::areaSkill(int id, int centre, float radius) {
  ZQCsvSkill& row = skill(id);
  if (centre != ECenterPosChoseType::None) row.iSkillType = ESkillType::Range;
  row.iCenterPosChoseType = centre;
  row.iAOETargetShapeType = ETargetRangeType::Circle;
  row.listFAOERange = {radius};
  row.iAOEAngle = 361;
  row.iAOETargetNum = 20;
  return row;
}

ZQCsvSkill& SkillTest::singing(int id, int milliseconds) {
  ZQCsvSkill& row = skill(id);
  row.iIntonateType = EIntonateType::Normal;
  row.iSkillTimeAll = milliseconds;
  return row;
}

ZQActor& SkillTest::add(std::int64_t id, int type, const ZQVector2& pos) {
  ZQActor& actor = *ZQActorManager::Instance().addActor(id, type);
  actor.setFactionID(1);
  actor.setHPMax(1000);
  actor.setHP(1000);
  actor.setMPMax(100);
  actor.setMP(100);
  actor.syncPos(pos);
  return actor;
}

// Faction and maximum MP are set after refreshProperty(), so they hold whatever the refresh
// writes. Monsters get faction 4, which is not among the friends of the player's faction 1; a
// Monument joins the player's side.
ZQActor& SkillTest::monster(std::int64_t id, const ZQVector2& pos, int row) {
  ZQActor& actor = add(id, EActorType::Monster, pos);
  actor.setCsvID(row);
  actor.refreshProperty();
  actor.setFactionID(row == Monument ? 1 : 4);
  actor.setMPMax(100);
  return actor;
}

// Returns the result code and checks on the way that doSkill reports true exactly when that code
// is Success.
int SkillTest::cast(const ZQActor& caster, int skill, std::int64_t target, std::optional<ZQVector2> pos,
                    int level) {
  const bool done = rules().doSkill(caster.getID(), skill, level, target, pos);
  EXPECT_EQ(done, rules().getLastSkillCode() == ESkillResultCode::Success);
  return rules().getLastSkillCode();
}

// The player is the caster for any holder, so effects that depend on the caster go back to the
// player.
bool SkillTest::addBuff(ZQActor& holder, int status, int level) {
  return ZQBuffManager::Instance().addBuff(player(), status, level, holder);
}

void SkillTest::frames(int count) {
  while (count-- > 0) client->frame();
}

// Hands over the journal and leaves an empty one, so a second call returns just what was played
// since the first.
SkillTest::Lines SkillTest::played() { return std::exchange(*HeadlessSkills::Instance().journal, {}); }

// Lists the skill ids in the order of the strikes, with one entry per target struck, dodged ones
// included.
std::vector<int> SkillTest::struckSkills() const {
  std::vector<int> skills;
  for (const Strike& strike : strikes) skills.push_back(strike.skill);
  return skills;
}

}  // namespace zq
