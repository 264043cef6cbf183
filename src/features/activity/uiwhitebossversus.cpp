/*
 * Fills four slots for each side and closes itself after four seconds. The player's team always
 * goes to the side of his faction, built from ZQTeam's members. The other side shows the opponents
 * held by ZQActivityBoss or, if there are none, guards derived from the player's team.
 */
#include "activity/uiwhitebossversus.h"

#include <array>
#include <cmath>

#include "activity/ZQActivityBoss.h"
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

constexpr double kShowTime = 4;

using Side = std::array<UIObject, 4>;

// Walks the slots, not the fighters: with two fighters, slots three and four say that there is no
// member and hide the other controls. Fighters beyond the fourth are not drawn.
void showFighters(const Side& side, const std::vector<WhiteBossFighter>& fighters) {
  for (std::size_t i = 0; i < side.size(); ++i) {
    const WhiteBossFighter* fighter = i < fighters.size() ? &fighters[i] : nullptr;
    const UIObject head = side[i]->FindChild("image_prohead"), level = side[i]->FindChild("text_lv"),
                   profession = side[i]->FindChild("text_pro");
    side[i]
        ->FindChild("text_name")
        ->SetPureText(fighter ? defuse(fighter->name) : gameText("uiwhitebossversus_nomember"));
    for (const UIObject& control : {head, level, profession}) control->SetActive(fighter != nullptr);
    if (!fighter) continue;
    head->SetUIImage(ZQCommon::getPlayerHeadIcon(fighter->prof, fighter->sex));
    level->SetPureText(std::to_string(fighter->level));
    profession->SetText(ZQCommon::getActorProfessionText(fighter->prof));
  }
}

// Where no team was found, the other faction sends guards as strong as the player's own.
void showGuards(const Side& side, const std::string& name, const std::vector<WhiteBossFighter>& own) {
  double levels = 0;
  for (const WhiteBossFighter& fighter : own) levels += fighter.level;
  // Rounded up: levels 50 and 53 average 51.5 and give 52. An empty team gives 0 instead of a
  // division by zero.
  const double average = own.empty() ? 0 : std::ceil(levels / static_cast<double>(own.size()));
  for (const UIObject& slot : side) {
    slot->FindChild("text_name")->SetPureText(name);
    slot->FindChild("text_lv")->SetPureText(formatText("%d", average));
    slot->FindChild("text_pro")->SetText("");
  }
}

}  // namespace

void uiwhitebossversus::onShow() {
  // Started before the faction test, so that the panel also closes for a player of neither
  // faction, for whom nothing is drawn.
  _updateTimer.once(kShowTime, [this] { SetShow(false); });
  const int faction = ZQActorMain::Instance().getFactionID();
  const bool inA = faction == EFactionID::EFaction_PlayerA;
  if (!inA && faction != EFactionID::EFaction_PlayerB) return;
  Side ours{_group_t1_member1, _group_t1_member2, _group_t1_member3, _group_t1_member4};
  Side theirs{_group_t2_member1, _group_t2_member2, _group_t2_member3, _group_t2_member4};
  // Group t1 belongs to faction A and t2 to faction B. Swapping the handles lets the code below
  // speak of own and opposing side without asking again.
  if (!inA) std::swap(ours, theirs);

  // Team members are converted to the opponents' type so that showFighters serves both sides. The
  // order of the values must follow that struct's fields.
  std::vector<WhiteBossFighter> own;
  for (const TeamMember& member : ZQTeam::Instance().getMembers())
    own.push_back({member.name, member.level, member.profession, member.sex});
  showFighters(ours, own);
  if (const auto& opponents = ZQActivityBoss::Instance().OpponentTeamMembers; !opponents.empty())
    showFighters(theirs, opponents);
  else
    showGuards(theirs, gameText(inA ? "uiwhitebossversus_faction3name" : "uiwhitebossversus_faction2name"),
               own);
}

}  // namespace zq
