// Every partner opens with two common attacks, and then prefers its own two skills.
#include "ai/ZQDesignerScriptRegistry.h"
#include "ai/serverfunc.h"

namespace zq {
namespace {

constexpr int kThoughts = 1;  // the AI variable that counts them
constexpr int kOpening = 2;
constexpr int kNoBehavior = 0;

struct Preference {
  int script;
  std::array<int, 2> skills;
};
// The order of the two skills is their priority. Rows 51 to 59 hold 0 twice, yet they still give
// their ids a script, while an id without a row gets none.
constexpr Preference kPreferences[] = {
    {1, {42003, 42004}},  {2, {42005, 42006}},  {3, {42007, 42008}},  {4, {42009, 42010}},
    {5, {42019, 42021}},  {6, {42013, 42014}},  {7, {42015, 42016}},  {8, {42047, 42056}},
    {9, {42011, 42012}},  {10, {42022, 42023}}, {11, {42024, 42025}}, {12, {42026, 42027}},
    {13, {42028, 42029}}, {14, {42030, 42031}}, {15, {42017, 42018}}, {16, {42035, 42036}},
    {17, {42037, 42038}}, {18, {42039, 42040}}, {19, {42041, 42042}}, {20, {42043, 42044}},
    {21, {42045, 42046}}, {22, {42055, 42048}}, {23, {42049, 42050}}, {24, {42052, 42053}},
    {25, {42033, 42034}}, {26, {42057, 42058}}, {51, {0, 0}},         {52, {0, 0}},
    {53, {0, 0}},         {54, {0, 0}},         {55, {0, 0}},         {56, {0, 0}},
    {57, {0, 0}},         {58, {0, 0}},         {59, {0, 0}}};

// The count lives in the partner's AI variable, because this function keeps no state between
// calls. The calls that raise it to 1 and 2 skip the skills; from 3 on, the first skill that
// passes both checks is used.
ScriptAnswer attack(const Preference& preference, std::int64_t partner, std::int64_t target) {
  const double thoughts = C_GetAIVar(partner, kThoughts) + 1;
  C_SetAIVar(partner, kThoughts, thoughts);
  if (thoughts > kOpening)
    for (const int skill : preference.skills)
      if (C_IsHaveSkill(partner, skill) == ScriptAnswer::Yes &&
          C_IsSkillCoolDown(partner, skill) == ScriptAnswer::Yes)
        return C_AIDoSkillByID(partner, target, skill);
  // Also the way out when neither skill passes, so a call still ends in an attack order.
  return C_AIDoCommonAttack(partner, target, kNoBehavior);
}

}  // namespace

std::optional<DesignerScript> makePartnerScript(int id) {
  const auto preference = std::ranges::find(kPreferences, id, &Preference::script);
  if (preference == std::end(kPreferences)) return std::nullopt;
  // The script keeps a reference to the row, which stays valid because the table has static
  // storage.
  return DesignerScript{.OnThinkingAttack = std::bind_front(attack, std::cref(*preference))};
}

}  // namespace zq
