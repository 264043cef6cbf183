// A caster and a target with round numbers, statuses that do nothing, and rolls that the test dictates.
#pragma once

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "ai/formula/FormulaCore.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillParams.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"

namespace zq {

using enum ECharAttr::Value;
using Ids = std::vector<int>;

// Shared ground for the formula tests: it builds small game tables, starts the client offline and
// keeps a current caster and target. Tests change attributes and statuses first, then run a
// formula inside withRolls, and read flags and HP changes from the actors.
class FormulaTest : public ClientTest {
 protected:
  // Whoever carries it is missed by everything that can miss.
  static constexpr int kElusive = 7;

  FormulaTest() {
    // Being static, the tables are packed once for all tests of the process, while each test
    // starts its own client with them.
    static const std::string game = packTables("formula-tables", tables());
    start(game);
    startUp();
    ZQConfig::Instance().bIsOffline = true;
    ZQActorManager::Instance().createMain(1);
    newActors();
  }

  // The base is 715 for physical damage and 215 for magic.
  void newActors(int casterType = EActorType::Monster, int targetType = EActorType::Monster) {
    // The earlier actors are not removed; the pointers just move on to new ones with new IDs. The
    // bases follow from 1000 - 285 = 715 and 800 - 585 = 215.
    caster = &add(casterType, 2000, 1000);
    set(*caster, {{CharAttr_PhysicalAttack, 1000}, {CharAttr_MagicAttack, 800}});
    target = &add(targetType, 10000, 5000);
    set(*target, {{CharAttr_PhysicalDefence, 285}, {CharAttr_MagicDefence, 585}});
  }
  ZQActor& add(int type, int maxHP = 100, int hp = 100) {
    ZQActor& actor = *ZQActorManager::Instance().addActor(++_lastID, type);
    set(actor, {{CharAttr_MaxHP, maxHP}, {CharAttr_MaxMP, 200}, {CharAttr_MaxRage, 100}});
    actor.setHP(hp);
    return actor;
  }
  // Only the listed attributes change, so a test can adjust one value and keep the others from
  // newActors.
  static void set(ZQActor& actor, std::initializer_list<std::pair<int, double>> attributes) {
    for (const auto& [attribute, value] : attributes) actor.setAttr(attribute, value);
  }
  // A status that stands twice stacks.
  static void put(ZQActor& actor, const Ids& statuses) {
    for (const int status : statuses) {
      actor.addBuff(status, 1);
      // A status that didn't take hold would make a case pass or fail for the wrong reason, so it
      // is checked at once.
      ASSERT_TRUE(actor.isExistBuff(status)) << status;
    }
  }
  static void teach(ZQActor& actor, const Ids& passives) {
    for (const int passive : passives) actor.getActorPassiveSkill().addPassiveSkill(passive, 1);
  }

  // Exactly these are drawn.
  static void withRolls(std::vector<double> rolls, const std::function<void()>& work) {
    // The extra 0 is a sentinel. One roll left afterwards means that the formula drew exactly the
    // given ones; more left means it drew fewer, and none left means it drew too many.
    rolls.push_back(0);
    presetRolls(rolls);
    work();
    EXPECT_EQ(presetRollsLeft(), 1u) << "another number of rolls was drawn";
    presetRolls({});
  }
  // Every call refills the same row and the same object, so a reference from an earlier call shows
  // the newest values.
  const ZQSkillParams& paramsOf(std::vector<float> values) {
    _row.listFParameter = std::move(values);
    _params.setData(&_row);
    return _params;
  }

  ZQActor* caster = nullptr;
  ZQActor* target = nullptr;

 private:
  static std::map<std::string, std::string> tables() {
    // Status 7 is the only one with an effect. The others below may stack up to nine times.
    std::string statuses = "iStatusID,iLv,iMaxNum,iKeepCounts,iInterTime,listIEffectType\n7,1,1,1,60000,7\n";
    for (const int id :
         {120,  121,  910,  911,  1012, 1031, 1036, 1112, 1132, 1136, 1212, 1216,  1232,  1316, 1412,
          2006, 2007, 2008, 2112, 2126, 2226, 2412, 3021, 3041, 3106, 3111, 3121,  3122,  3321, 3322,
          3326, 4051, 4129, 4136, 4151, 4206, 4236, 4251, 4348, 4351, 4451, 21000, 40015, 43022})
      statuses += std::to_string(id) + ",1,9,1,60000,\n";
    std::string passives = "iID,iLv\n";
    for (int first = 10000; first <= 13000; first += 1000)
      for (int id = first; id <= first + 45; ++id) passives += std::to_string(id) + ",1\n";
    // Skills 104 and 206 last long enough to be interrupted, and 4426 and 4427 have a cool-down
    // that can be ended. The first three partners each have an element of their own, and the
    // fourth has 0.
    return {{"skill/status", statuses},
            {"skill/passiveskill", passives},
            {"skill/skill",
             "iSkillID,iCD,iSkillType,iIntonateType,iSkillTimeAll\n"
             "104,0,1,1,9000\n206,0,1,1,9000\n4426,9000,1,0,0\n4427,9000,1,0,0\n"},
            {"partner/partner", "iPartnerID,iPartnerElement\n1,1\n2,2\n3,3\n4,0\n"}};
  }

  // Added actors get IDs from 11 upwards, clear of the main actor's 1.
  std::int64_t _lastID = 10;
  ZQCsvSkillFormula _row = {};
  ZQSkillParams _params;
};

}  // namespace zq
