/*
 * Lists who has done how much damage to the current boss, as bars measured against the first
 * place. Main sections use one group, title and list, the others a second set, and isMainSection
 * picks between them at each step. The list is closed when the dialog appears; _showInfo opens or
 * closes it and then calls refresh, which draws only while it is open.
 */
#include "league/uileaguewarectype.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQCsvMonster.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "league/ZQLeagueWar2.h"

namespace zq {
namespace {

bool isMainSection() { return ZQLeagueWar2::Instance().iCurSection > ZQLeagueWar2::BaseMainSectionID; }

// `kind` is how the row's children are named: league or faction.
void fillRow(const UIObject& row, const std::string& kind, const std::string& name, bool mine,
             std::int64_t damage, std::int64_t topDamage) {
  row->FindChild("text_name" + kind)->SetPureText(name);
  row->FindChild("text_progress")->SetText(gameText("uileaguewarectype_damage", damage));
  // The row holds a bar for the player's own side and one for others. Both are set, and exactly
  // one is made visible.
  for (const bool own : {true, false}) {
    const UIObject bar = row->FindChild((own ? "slider_my" : "slider_other") + kind);
    // Damage of 50 against a top of 200 fills a quarter. If the top is 0, the bar is full and no
    // division by zero takes place.
    bar->SetSliderValue(topDamage != 0 ? static_cast<double>(damage) / static_cast<double>(topDamage) : 1);
    bar->SetActive(own == mine);
  }
}

}  // namespace

void uileaguewarectype::_showInfo(bool show) {
  // Must be set before refresh, which reads it to decide whether to draw.
  _bShowInfo = show;
  _group_bosstype1->SetActive(show && !isMainSection());
  _group_bosstype2->SetActive(show && isMainSection());
  refresh();
}

void uileaguewarectype::refresh() {
  if (!IsShow() || !_bShowInfo) return;
  const UIObject& list = isMainSection() ? _uilist_progressfaction : _uilist_progressleague;
  if (const ZQLeagueWar2::BossInfo* boss = ZQLeagueWar2::Instance().getCurBossInfo()) {
    const auto* monster = ZQCsvMonsterManager::Instance().getDataByMonsterID(boss->monster_id);
    (isMainSection() ? _text_bossname2 : _text_bossname)->SetPureText(monster ? monster->strName : "");
    const ZQActorMain& me = ZQActorMain::Instance();
    // The first place sets the full length of the bars, so places needs at least one entry and the
    // greatest damage in front.
    const std::int64_t top = boss->places.front().damage;
    for (const auto& [league, faction, damage] : boss->places) {
      // A place with a faction is drawn as a faction even if it also has a league name. One with
      // neither is passed over.
      if (faction != 0)
        fillRow(list->TryAddListItem(), "faction", ZQCommon::getFactionText(faction),
                faction == me.getFactionID(), damage, top);
      else if (!isNullorEmpty(league))
        fillRow(list->TryAddListItem(), "league", defuse(league), league == me.getLeagueName(), damage, top);
    }
  }
  list->EndTryAddListItem();
}

}  // namespace zq
