// What the pets' dialogs and tables agree on.
#pragma once

#include <array>

namespace zq {
namespace PetConstant {

inline constexpr int MaxSkillSocketCount = 8;
inline constexpr std::array ExpItemIDs = {1001, 1002, 1003};
inline constexpr int MaxStarNum = 10;
inline constexpr int Seniority1StarNum = 5;
inline constexpr int ShowEffectStarNum = 7;  // from so many stars on a pet glows
inline constexpr int BirthNPC = 583;
inline constexpr int RisingStarItemID = 1015;
inline constexpr char SeniorityImage[] = "ui:localization_seniority";  // the grade follows

}  // namespace PetConstant
}  // namespace zq
