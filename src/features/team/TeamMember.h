#pragma once

#include <cstdint>
#include <string>

namespace zq {

struct TeamMember {
  std::int64_t playerid = 0;  // his actor's id too
  std::string name, leaguename;
  int level = 0, profession = 0, sex = 0, viplevel = 0;
  int hp = 1, hpmax = 1;  // known only of those who have been in sight
  bool hasHonorinfo = false;
  int honorid = 0, honorequipid = 0;
  bool online = false;
  int csvmapid = 0, headframe = 0, headexpression = 0;
};

// An invitation or an application that waits for its answer.
struct TeamRequest {
  std::int64_t cbd = 0;  // the server's token, which the answer returns
  TeamMember sourcemember;
};

}  // namespace zq
