/*
 * Draws the running battle's score, towers, base HP and fever into the layout of the player's
 * faction. Any faction other than 1 gets the second layout.
 */
#include "arena/uipvpbattleinfo.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQPvpbattle.h"
#include "common/Masks.h"

namespace zq {
namespace {
constexpr int kTowers = 4;
// As a double it keeps the division below from being an integer one: a base at 250 fills the
// slider to 0.25.
constexpr double kFullBase = 1000;
}  // namespace

void uipvpbattleinfo::refresh() {
  if (!IsShow()) return;
  const bool first = ZQActorMain::Instance().getPvpFaction() == 1;
  _group_faction1->SetActive(first);
  _group_faction2->SetActive(!first);
  const UIObject& layout = first ? _group_faction1 : _group_faction2;

  // A field that the message lacks leaves its control as it was. Towers are bits 0 to 3 in the
  // status but 1 to 4 in the control names.
  const PvpBattleInfoNtfG2C& info = ZQPvpbattle::Instance().msgPvpBattleInfo;
  if (info.has_score()) layout->FindChild("text_score")->SetPureText(std::to_string(info.score()));
  if (info.has_towerstatus())
    for (int tower = 0; tower < kTowers; ++tower)
      layout->FindChild("toggle_tower" + std::to_string(tower + 1))
          ->SetToggleOn(hasBit(info.towerstatus(), tower));
  if (info.has_factionAbasehp())
    layout->FindChild("slider_bar1")->SetSliderValue(info.factionAbasehp() / kFullBase);
  if (info.has_factionBbasehp())
    layout->FindChild("slider_bar2")->SetSliderValue(info.factionBbasehp() / kFullBase);
  if (info.has_feverA()) layout->FindChild("text_fever1")->SetPureText(std::to_string(info.feverA()));
  if (info.has_feverB()) layout->FindChild("text_fever2")->SetPureText(std::to_string(info.feverB()));
}

}  // namespace zq
