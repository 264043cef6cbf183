// Numbers that the client shares with its servers.
#pragma once

namespace zq {

// The values are compile-time constants and need no object. Since the servers use the same
// numbers, changing one here alone makes the two sides disagree.
struct ZQProtoDefine {
  // Close to the limit of a 32-bit int, 2147483647, so a larger number has little room left before
  // the type must change.
  static constexpr int GAME_VERSION = 2016042701;
  // Interval and count belong together: 12 intervals of 10 span 120 units of the interval.
  static constexpr int KeepAliveInterval = 10;
  static constexpr int KeepAliveCount = 12;
  static constexpr int MAX_BATTLE_HERO_COUNT = 6;
  static constexpr int MAX_PLAT_MSG_LENGTH = 1024;
  static constexpr int BAG_MAX_NUM = 3;
  static constexpr int Invincible_Status_ID = 907;
  static constexpr int MailTitleMaxSize = 100;
  static constexpr int MailContentMaxSize = 500;
  static constexpr int MailItemMaxCount = 5;
  static constexpr int MailLoadDBMaxCount = 80;
  static constexpr int ARENA_INIT_SCORE = 500;
  static constexpr int ARENA_RECORD_MAX = 10;
  static constexpr int ARENA_MAP_ID = 51;
  static constexpr int ARENA_REQ_PLAYER_LEVEL = 15;
  // Names ending in BY_MIN hold minutes, while playTime() runs in seconds: 2 here is 120 on that
  // clock.
  static constexpr int ARENA_REFRESH_TIME_BY_MIN = 2;
  static constexpr int ARENA_RANK_COUNT = 20;
  static constexpr int ARENA_SAVE_COUNT = 4000;
  static constexpr int ARENA_DAY_CHALLENGE_COUNT = 10;
  static constexpr int ARENA_TOTAL_TIME_BY_MIN = 1;
  static constexpr int MATERIAL_TOTAL_TIME_BY_MIN = 2;
  static constexpr int ARENA_OPPONENT_CONT = 5;
  static constexpr int FASHION_WARDROBE_OPEN_LEVEL = 17;
  static constexpr int Auction_Time_Out_1 = 24;
  static constexpr int Auction_Time_Out_2 = 72;
  static constexpr int WHITE_BOSS_NPC_MAP_ID = 6001;
  static constexpr int RED_BOSS_TASK_1_ID = 3000;
  static constexpr int RED_BOSS_TASK_2_ID = 3001;
  // Separate from the limit of 6 for random attributes below; the two must not be mixed up when
  // looping over either list.
  static constexpr int EQUIP_MAX_BASE_ATTR = 5;
  static constexpr int EQUIP_STRENGTHEN_MAX_MATERIAL_TYPE = 2;
  static constexpr int EQUIP_MAX_RANDOM_ATTR_COUNT = 6;
  static constexpr int EQUIP_MAX_SKILL_COUNT = 3;
  static constexpr int EQUIP_GEM_OPEN_LEVEL = 30;
  static constexpr int EQUIP_GEM_ADD_LEVEL = 10;
  // The values fall as the level in the name rises: 100, 50, 10. Code that compares against them
  // has to respect that direction.
  static constexpr int EFaction_Change_Level1 = 100;
  static constexpr int EFaction_Change_Level2 = 50;
  static constexpr int EFaction_Change_Level3 = 10;
  static constexpr int Max_League_Achievement_Position = 10;
  static constexpr int League_Muster_Reply_Time = 15;
  static constexpr int League_Apply_Interval = 12;
  static constexpr int League_Apply_Assign_Interval = 2;
  static constexpr int League_Apply_Echelon_Num = 10;
  static constexpr int League_Apply_Init_Score = 10000;
};

}  // namespace zq
