/*
 * Translates goals between option and value pairs and the named fields of the settings record, and
 * works out the levels that a goal recruits. One table links each option to its field, so reading
 * and writing use the same pairing. levelRange makes the pair of levels and levelRangeText puts it
 * into words, with an empty text when there is no range.
 */
#include "team/TeamGoals.h"

#include <algorithm>

#include "activity/ZQCsvDayactivity.h"
#include "activity/activity.enums.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "ectype/ZQWildKillMonster.h"
#include "network/protocol.enums.h"
#include "protocol/team_protocol.h"
#include "team/ZQCsvEctypeequip.h"

namespace zq {
namespace {

using Settings = AutoTeamSettings;

// One option with the accessors of its field, held as member pointers so that readGoals and
// writeGoal can loop over them.
struct GoalField {
  int option;
  bool (Settings::*has)() const;
  int (Settings::*get)() const;
  void (Settings::*set)(int);
};

// The order counts: readGoals returns goals in it, and invitationText in ZQTeam.cpp names the last
// one with a positive value.
constexpr GoalField kFields[] = {
    {eTeamAutoOption::eTeamAutoDragon, &Settings::has_optionone, &Settings::optionone,
     &Settings::set_optionone},
    {eTeamAutoOption::eTeamAutoBounty, &Settings::has_optiontwo, &Settings::optiontwo,
     &Settings::set_optiontwo},
    {eTeamAutoOption::eTeamAutoActive, &Settings::has_optionthree, &Settings::optionthree,
     &Settings::set_optionthree},
    {eTeamAutoOption::eTeamAutoMapSet, &Settings::has_optionfour, &Settings::optionfour,
     &Settings::set_optionfour},
    {eTeamAutoOption::eTeamAutoFairylandTraining, &Settings::has_optionalfairylandtraining,
     &Settings::optionalfairylandtraining, &Settings::set_optionalfairylandtraining},
    {eTeamAutoOption::eTeamAutoDrink, &Settings::has_optionaldrink, &Settings::optionaldrink,
     &Settings::set_optionaldrink},
};

constexpr int kBountyBand = 20, kAboveServerLevel = 5;

using Levels = std::optional<std::pair<int, int>>;

// The top is five above the server's level unless a case sets its own: at server level 60, a
// dungeon goal that isn't narrow reaches 65.
Levels levelRange(const TeamGoal& goal, bool narrow, int level) {
  const int top = ZQGameClient::Instance().getServerLevel() + kAboveServerLevel;
  const auto from = [top](std::optional<int> lowest) {
    return lowest ? Levels({*lowest, top}) : std::nullopt;
  };
  switch (goal.option) {
    case eTeamAutoOption::eTeamAutoDragon: {
      const ZQCsvEctypeequip* row = ZQCsvEctypeequipManager::Instance().getDataByID(goal.value);
      if (!row) return std::nullopt;
      return std::pair(row->iMakeTeamLvmin, narrow ? row->iMakeTeamLvmax : top);
    }
    case eTeamAutoOption::eTeamAutoBounty: {
      const std::optional<int> lowest = activityLevel(ZQActivityID::Bounty);
      if (!lowest || !narrow) return from(lowest);
      // Integer division finds the band: level 47 gives 40 to 59, or 45 to 59 when the activity
      // opens at 45. Level 15 falls in band 0, which starts no lower than 1 and ends at 19.
      const int band = level / kBountyBand * kBountyBand;
      return std::pair(std::max({band, 1, *lowest}), band + kBountyBand - 1);
    }
    case eTeamAutoOption::eTeamAutoFairylandTraining:
      return ZQWildKillMonster::getTeamLevelRange();
    case eTeamAutoOption::eTeamAutoActive:
      return from(activityLevel(goal.value));
    case eTeamAutoOption::eTeamAutoDrink:
      return from(activityLevel(ZQActivityID::Drink));
    default:
      return std::nullopt;
  }
}

}  // namespace

bool needsPick(int option) {
  return option == eTeamAutoOption::eTeamAutoDragon || option == eTeamAutoOption::eTeamAutoActive;
}

std::vector<TeamGoal> readGoals(const AutoTeamSettings& settings) {
  std::vector<TeamGoal> goals;
  // The presence test decides, not the value: a field set to 0 is still returned.
  for (const GoalField& field : kFields)
    if ((settings.*field.has)()) goals.push_back({field.option, (settings.*field.get)()});
  return goals;
}

void writeGoal(AutoTeamSettings& settings, const TeamGoal& goal) {
  // An option outside the table writes nothing, and the fields of other options keep their values.
  for (const GoalField& field : kFields)
    if (field.option == goal.option) (settings.*field.set)(goal.value);
}

std::optional<int> activityLevel(int activity) {
  const ZQCsvDayactivity* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  return row ? std::optional(row->iActivityLv) : std::nullopt;
}

std::string levelRangeText(const TeamGoal& goal, int range, int level) {
  // Only eTeamAutoLevelOne narrows; every other range is treated as the wide one.
  const Levels levels = levelRange(goal, range == eTeamAutoLevel::eTeamAutoLevelOne, level);
  return levels ? gameText("uiteam_teamlevel", levels->first, levels->second) : std::string();
}

}  // namespace zq
