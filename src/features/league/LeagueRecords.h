// What the league's model keeps. Names and texts are as the servers sent them: defuse them for display.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace zq {
namespace league {

// Moments are in seconds since 1970.
struct Info {
  int leagueid = 0;
  std::string leaguename;
  std::string leadername;
  int level = 0;
  std::int64_t assets = 0, birthday = 0;
  int healthdegree = 0;
  int memnum = 0, memtotal = 0, studentnum = 0, studenttotal = 0;
  int studentslevel = 0;     // the entry level
  std::int64_t voicetm = 0;  // when voice management ends; 0 while it is off
  int credits = 0;
  std::string declaration;
};

struct Member {
  std::int64_t playerid = 0;
  std::string name;
  int profession = 0, sex = 0, level = 0;
  int position = 0;  // ELeaguePosition: the lower, the higher the rank
  int offertotal = 0;
  int online = 0;
  std::int64_t offline = 0;  // since when
  int silence = 0, honor = 0, credits = 0, viplevel = 0, vip = 0;
  int transmittime = 0, transmittedtime = 0;  // how often today
  std::int64_t lasttransmittime = 0;
  int istransmitting = 0, praytaskhelpnum = 0;
};

// A league to apply to, or to second.
struct Listing {
  int leagueid = 0;
  std::string name, leadername;
  int memnum = 0, memtotal = 0, convokernum = 0;
  std::string declaration;
};

struct Applicant {
  std::int64_t playerid = 0;
  std::string name;
  int level = 0, profession = 0, sex = 0;
  std::string offername;  // who recommended them
};

struct Notice {
  std::string noticemember;
  std::int64_t publishtm = 0;
  std::string noticepublish;
};

struct Election {
  std::int64_t playerid = 0;  // the candidate; 0 for none
  int lefttime = 0, voted = 0;
  double startTime = 0;  // when lefttime was told
};

struct Achievement {
  int achievementID = 0, currentvalue = 0;
};

struct Building {
  int buildingid = 0, buildinglevel = 1;
  int position = 0;  // a row of leaguecitypos
  std::int64_t completetm = 0;
  int buildcount = 0;
};

struct Manor {
  int id = 0;  // a row of courtyard
  std::int64_t ownerid = 0;
  std::string name;  // the owner's
};

struct DayTask {
  struct Step {
    int step = 0, finishstep = 0;
  };
  int day = 0;
  int state = 0;  // EActivityAwardState
  std::vector<Step> taskstep;
};

}  // namespace league
}  // namespace zq
