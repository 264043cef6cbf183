// The designers' numbers.
#include "ai/formula/FormulaCore.h"

namespace zq {
namespace {

// Level damage rises evenly up to level 22, by a fixed step up to 39, and by hand from there.
struct LevelCurve {
  // at22 is the damage at level 22 and step the gain per level from there up to 39. from40[0]
  // belongs to level 40, so its 81 entries reach exactly level 120.
  double at22, step;
  std::array<int, 81> from40;

  // The clamp keeps the table index between 0 and 80. For the skill curve, level 11 gives about
  // 100.95, level 30 gives 190 + 24 * 8 = 382, level 39 gives 598, and level 40 reads 628 from the
  // list.
  double at(int level) const {
    level = std::clamp(level, 1, 120);
    if (level >= 40) return from40[level - 40];
    if (level >= 22) return at22 + step * (level - 22);
    // Both formulas give at22 at level 22, so the curve has no jump there. Level 2 of the skill
    // curve is rounded to 28.09524.
    return std::round((20 + (level - 1) * (at22 - 20) / 21) * 1e5) / 1e5;
  }
};

// The list must keep all 81 numbers: a shorter one still compiles, and the last levels would then
// do 0 level damage.
constexpr LevelCurve kSkillLevels = {
    190, 24, {628,  629,  629,  630,  690,  834,  835,  836,  837,  837,  953,  970,  971,  972,
              973,  1195, 1197, 1198, 1245, 1201, 1503, 1503, 1512, 1513, 1592, 1742, 1743, 1752,
              1766, 1767, 1995, 1997, 2007, 2019, 2014, 2192, 2194, 2204, 2207, 2197, 2879, 2882,
              2896, 2885, 2887, 3020, 3038, 3229, 3232, 3277, 3597, 3612, 3615, 3619, 3635, 3760,
              3778, 3783, 3787, 3853, 4630, 4641, 4719, 4731, 4742, 4962, 4974, 5002, 4992, 5001,
              5411, 5444, 5492, 5573, 5608, 5824, 5859, 5922, 5958, 6011, 7300}};

constexpr LevelCurve kBuffLevels = {
    193, 15, {470,  471,  471,  472,  474,  627,  627,  628,  628,  630,  761,  777,  778,  778,
              780,  880,  885,  893,  894,  895,  1069, 1070, 1206, 1207, 1220, 1341, 1342, 1343,
              1356, 1359, 1637, 1638, 1640, 1641, 1637, 1750, 1748, 1749, 1751, 1756, 2113, 2138,
              2158, 2164, 2186, 2389, 2426, 2449, 2473, 2561, 2761, 2787, 2813, 2841, 2887, 2993,
              3023, 3053, 3084, 3166, 3651, 3687, 3772, 3809, 3895, 4234, 4274, 4315, 4332, 4380,
              4652, 4741, 4832, 4970, 5163, 5388, 5487, 5612, 5715, 5960, 6381}};

constexpr int Debufflist[] = {
    1031,  1431,  1132,  1232,  1021,  1221,  1122,  1422,  1126,  1226,  1326,  1141,  1241,  1341,
    1442,  2026,  2326,  2031,  2131,  2331,  2112,  2412,  3022,  3122,  3222,  3322,  3422,  3026,
    3126,  3226,  3326,  3426,  3031,  3131,  3231,  3331,  3431,  3041,  3141,  3241,  3341,  3441,
    4026,  4041,  4141,  4241,  4341,  4147,  4247,  4048,  4348,  20001, 20037, 20066, 20074, 20077,
    20084, 20094, 20099, 20122, 20139, 20141, 20202, 20205, 20216, 20220, 20222, 20251, 20359, 20416,
    20417, 20418, 20419, 20420, 20638, 20764, 21000, 21001, 21002, 21003, 40006, 40009, 40011, 40013,
    40018, 40128, 40129, 40130, 40131, 40132, 40147, 40148, 40149, 40150, 40151, 40518, 40519, 40520,
    40521, 40522, 42000, 42001, 42002, 42003, 42004, 42005, 42008, 42009, 42010, 42013, 43022};

// By the percentage that the fight power falls short.
constexpr double kTowerScale[] = {
    1.154,  1.206,  1.286,  1.396,  1.538, 1.71,   1.914,  2.151,  2.421,  2.723,  3.059,  3.429,  3.833,
    4.271,  4.743,  5.251,  5.793,  6.371, 6.984,  7.632,  8.316,  9.037,  9.793,  10.586, 11.414, 12.28,
    13.182, 14.121, 15.097, 16.11,  17.16, 18.248, 19.373, 20.536, 21.736, 22.974, 24.25,  25.564, 26.916,
    28.306, 29.734, 31.201, 32.706, 34.25, 35.833, 37.454, 39.114, 40.813, 42.551, 44.328, 99};

// A shortfall of 49 percent or more reads the last entry, 1000.
constexpr double kGemScale[] = {
    7.022,  7.054,  7.093,  7.137,  7.187, 7.242, 7.301,  7.365,  7.432,  7.502,  7.577,  7.654,  7.735,
    7.818,  7.905,  7.994,  8.087,  8.181, 8.279, 8.379,  8.481,  8.586,  8.693,  8.803,  8.915,  9.029,
    9.145,  9.263,  9.384,  9.506,  9.631, 9.757, 9.886,  10.016, 10.148, 10.283, 10.419, 10.556, 10.696,
    10.837, 10.981, 11.126, 11.272, 11.42, 11.57, 11.722, 11.875, 12.03,  12.187, 1000};

// The 40 entries belong to maps 106 to 145 in order, so a number inserted in the middle moves all
// maps after it.
constexpr int kFirstGemMap = 106;
constexpr int kGemFightPower[] = {
    2700,  2880,  5940,  6210,  6570,   10260,  10800,  13950,  14670,  15480,  18180,  19170, 26280, 27630,
    39780, 41850, 42660, 43560, 48510,  49500,  33300,  36000,  39600,  42300,  43200,  51300, 55800, 63000,
    67500, 73800, 85500, 94500, 105300, 115200, 124200, 144000, 152100, 163800, 180000, 192600};

// The shortfall in whole percent is the index: 900 of a required 1000 is 10 percent, which gives
// 3.059 for the tower and 7.577 for the gem maps. A shortfall under 1 percent already reads entry
// 0, not 1. The cap at 49 keeps the index inside the shorter table, which has 50 entries.
double scaleOf(std::span<const double> scale, double fightPower, double required) {
  if (!(required > 0 && fightPower < required)) return 1;
  return scale[static_cast<int>(std::min(49.0, (required - fightPower) * 100 / required))];
}

}  // namespace

double FormulaSkill::LevelBasicDamage(int level) { return kSkillLevels.at(level); }
// Level 30 gives 193 + 15 * 8 = 313 here, against 382 for a skill.
double BuffFormula::LevelBasicDamage(int level) { return kBuffLevels.at(level); }

double FormulaSkill::TowerDamageScale(double fightPower, double required) {
  return scaleOf(kTowerScale, fightPower, required);
}

double FormulaSkill::GemDamageScale(double fightPower, double required) {
  return scaleOf(kGemScale, fightPower, required);
}

// The 0 for other maps is read by scaleOf as no requirement, which leaves the damage unscaled.
int FormulaSkill::GemEctypeFightPower(int map) {
  return map >= kFirstGemMap && map - kFirstGemMap < std::ssize(kGemFightPower)
             ? kGemFightPower[map - kFirstGemMap]
             : 0;
}

void FormulaSkill::CommonCutDebuff(ZQActor& actor) {
  for (const int status : Debufflist) actor.cutBuff(status);
}

}  // namespace zq
