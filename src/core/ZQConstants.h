// Fixed numbers that every feature reads.
#pragma once

#include <cstdint>

namespace zq {

// Compile-time numbers shared between features: numeric limits, factors, byte sizes, platform
// codes, ids and screen measures. The members are static constexpr, so no instance is needed and
// nothing changes at run time. ZQGameClient, for one, chooses its directories by the OS codes and
// caps the server level with MaxInt16.
struct ZQConstants {
  // The unsigned limits are one above the largest value, 256 for 8 bits, while the signed ones are
  // the largest value itself, 127.
  static constexpr int MaxUint8 = 256;
  static constexpr int MaxInt8 = 127;
  static constexpr int MaxUint16 = 65536;
  static constexpr int MaxInt16 = 32767;
  // Needs 64 bits, as 4294967296 doesn't fit in a 32-bit int.
  static constexpr std::int64_t MaxUint32 = 4294967296;
  static constexpr int MaxInt32 = 2147483647;
  // Factors to multiply by: 1500 * TimeBase is 1.5, and 2500 * ParamBase is 0.25.
  static constexpr double TimeBase = 0.001;
  static constexpr double ParamBase = 0.0001;
  static constexpr int BoolLen = 1;
  static constexpr int Int8Len = 1;
  static constexpr int Int16Len = 2;
  static constexpr int Int32Len = 4;
  static constexpr int Int64Len = 8;
  static constexpr int FloatLen = 4;
  static constexpr double Pi = 3.14159265359;
  // Compared with the runtime number that ZQGameClient holds, so the values must match what the
  // host passes at launch.
  static constexpr int OS_Win = 1;
  static constexpr int OS_Editor = 2;
  static constexpr int OS_iOS = 3;
  static constexpr int OS_Android = 4;
  static constexpr int Scene_MainCityId = 7;
  static constexpr int MaxEquipAttrNum = 5;
  static constexpr int MaxPackSize_Player = 24;
  static constexpr int KeyCodeSpace = 32;
  static constexpr int MaxEquipStar = 10;
  static constexpr int MaxTeacherTaskNum = 8;
  static constexpr int MoneyItemID = 1;
  static constexpr int ParterExpItemID = 2;
  static constexpr int LockGoldItemID = 3;
  static constexpr int GoldItemID = 4;
  static constexpr int ExpItemID = 10;
  static constexpr int SkillExpItemID = 13;
  static constexpr int LeagueOfferItemID = 12;
  static constexpr int SoulValueItemID = 17;
  static constexpr bool CheckCondition = true;
  static constexpr int LeagueBuildingMain = 1;
  static constexpr int ScreenWidth = 1920;
  static constexpr int ScreenHeight = 1080;
  static constexpr int OneMinuteSecond = 60;
  // 60 * 60 seconds; the day below is 24 of these.
  static constexpr int OneHourSceond = 3600;
  static constexpr int OneDaySceond = 86400;
  static constexpr int MaxNameLength = 6;
  static constexpr int PausedQuitToLoginTime = 600;
  static constexpr int ChatInputLength = 50;
  static constexpr int ArenaMapID = 51;
  static constexpr int SpecialFbMapID = 66;
  static constexpr int GuildFbMapID = 100;
  static constexpr int LegendWeaponMaxPieceNum = 4;
};

}  // namespace zq
