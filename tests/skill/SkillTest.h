// Single mode on a small floor, with rows that are blank until a test fills them.
#pragma once

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessSkills.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCsvStatus.h"
#include "skill/ZQSkillManager.h"
#include "support/ClientTest.h"

namespace zq {

class SkillTest : public ClientTest {
 protected:
  using Lines = std::vector<std::string>;
  // Skills: at an enemy within 5, for 10 damage. The player has the last two on buttons 2 and 6.
  enum { A = 101, B, C, D, OnButton2, OnButton6 };
  // Statuses, at levels 1 and 2: one second long, one stack, no effect.
  enum { X = 501, Y, Z, QuickRun = 922 };
  // Rows of the monster table. The floor is 30 by 12; along y = 1 a wall stands at x = 10, along y = 2 a
  // step, and along y = 3 a wall with a drop behind it, at x = 12.
  enum { Wolf = 20, Statue, Monument };
  static constexpr double kFrame = 1.0 / 16;
  static constexpr std::int64_t kPlayer = 1;

  SkillTest();

  // A row's texts are read at its first use: fill it before that.
  static ZQCsvSkill& skill(int id);
  static ZQCsvSkill& areaSkill(int id, int centre, float radius);
  static ZQCsvSkill& singing(int id, int milliseconds);
  static ZQCsvStatus& status(int id, int level = 1);
  // Ids 1 to 8, at levels 1 and 2.
  static ZQCsvPassiveSkill& passive(int id, int level = 1);

  // Everybody has 1000 HP and 100 MP. The player stands at (5, 8) and faces east; monsters are enemies.
  ZQActor& add(std::int64_t id, int type, const ZQVector2& pos);
  ZQActor& monster(std::int64_t id, const ZQVector2& pos, int row = Wolf);
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  static HeadlessActor& host(const ZQActor& actor) { return *HeadlessActors::Instance().find(actor.getID()); }
  static ZQSkillManager& rules() { return ZQSkillManager::Instance(); }
  static void goOnline() { ZQConfig::Instance().bIsOffline = false; }

  // The result code.
  static int cast(const ZQActor& caster, int skill, std::int64_t target = 0,
                  std::optional<ZQVector2> pos = std::nullopt, int level = 1);
  static bool addBuff(ZQActor& holder, int status, int level = 1);
  void frames(int count);
  void wait(double seconds) { frames(static_cast<int>(std::ceil(seconds / kFrame))); }
  // What the host was given to play since the last call.
  static Lines played();

  // Each run of a formula. Formula 1 takes 10 HP and formula 2 takes 25.
  struct Strike {
    int skill, level;
    std::int64_t caster, target;
    double ratio;
    bool operator==(const Strike&) const = default;
    friend std::ostream& operator<<(std::ostream& out, const Strike& s) {
      return out << s.skill << " level " << s.level << ", " << s.caster << " on " << s.target << " at "
                 << s.ratio;
    }
  };
  using Strikes = std::vector<Strike>;
  std::vector<int> struckSkills() const;
  Strikes strikes;
  std::set<std::int64_t> dodging;
  FormulaSkill::Formula formula;
};

#define EXPECT_AT(position, x, y)     \
  do {                                \
    const ZQVector2 at_ = (position); \
    EXPECT_NEAR(at_.fX, x, 1e-6);     \
    EXPECT_NEAR(at_.fY, y, 1e-6);     \
  } while (false)

}  // namespace zq
