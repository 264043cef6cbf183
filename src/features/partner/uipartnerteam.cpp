/*
 * Edits the team for battle or for the arena, depending on _teamType. _listTeam is the team as the
 * managers last gave it and _listTempTeam the player's draft, in which 0 marks a gap. The toggles
 * and the put-off buttons change the draft alone, and it is sent only by the ok button. refresh()
 * may run during editing and keeps a draft that differs from the team.
 */
#include "partner/uipartnerteam.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "csvtable/Columns.h"
#include "partner/ZQCsvPartnerTeamUnlock.h"
#include "partner/ZQPartnerManager.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {
constexpr int kSlots = 3;
}

void uipartnerteam::show(int teamType) {
  _teamType = teamType;
  showOrRedraw();
}

bool uipartnerteam::isInTeam(int partnerID) const { return std::ranges::count(_listTempTeam, partnerID) > 0; }

void uipartnerteam::onShow() {
  // Drops whatever draft was left from the last time. With the two lists equal, refresh() sees no
  // edit and takes over the current team.
  _listTempTeam = _listTeam;
  refresh();
}

void uipartnerteam::refresh() {
  if (!IsShow()) return;
  // Compared before _listTeam is overwritten, or a team changed elsewhere would look like an edit.
  // If the team was 4, 7 and the draft is 4, a new team of 4, 7, 9 leaves the draft at 4; an
  // untouched draft would follow.
  const bool changed = _listTempTeam != _listTeam;
  _listTeam = _teamType == EPartnerTeamType::Arena ? ZQArena::Instance().getPartnerList()
                                                   : ZQPartnerManager::Instance().getBattleList();
  if (!changed) _listTempTeam = _listTeam;
  refreshList();
  refreshTeam();
}

void uipartnerteam::refreshList() {
  if (!IsShow()) return;
  const auto partners = ZQPartnerManager::Instance().getEnablePartnerList();
  // The number of items is set first, because the loop fetches them by index.
  UIManager::Instance().quickSetListCount(_uilist_partnerlist, static_cast<int>(partners.size()));
  int index = 0;
  for (const ZQPartnerData* partner : partners) {
    const int id = partner->getPartnerID();
    const UIObject item = _uilist_partnerlist->GetListItemByIndex(index++);
    UIManager::Instance().quickSetPartner(item, id);
    setChoice(item->FindChild("toggle_puton"), isInTeam(id), id,
              [this](const UIObject& toggle) { onTogglePuton(toggle); });
  }
}

void uipartnerteam::refreshTeam() {
  if (!IsShow()) return;
  for (int slot = 1; slot <= kSlots; ++slot) {
    const UIObject item = _uilist_team->TryAddListItem();
    bindButton(item->FindChild("button_putoff"), slot, [this](int place) { onButtonPutoff(place); });
    const auto* row = ZQCsvPartnerTeamUnlockManager::Instance().getDataByID(slot);
    // A slot without a row in the unlock table counts as open. The text below reads the row only
    // when locked, which implies that there is one.
    const bool locked = row && ZQActorMain::Instance().getLevel() < row->iUnlockLevel;
    item->FindChild("image_lock")->SetActive(locked);
    item->FindChild("text_unlocklevel1")
        ->SetPureText(locked ? gameText("uipartnerteam_unlock", row->iUnlockLevel) : "");
    // The cell's filler leaves the name of whoever stood there.
    item->FindChild("text_name")->SetText("");
    UIManager::Instance().quickSetPartner(item, entryOf(_listTempTeam, slot));
  }
  _uilist_team->EndTryAddListItem();
}

void uipartnerteam::onButtonPutoff(int slot) {
  // An empty slot's button may lie beyond the draft and then removes nothing. Otherwise the later
  // members move up: taking slot 1 from 4, 7, 9 leaves 7, 9. The partner list is redrawn too,
  // since that partner's toggle must go off.
  if (slot >= 1 && slot <= std::ssize(_listTempTeam)) _listTempTeam.erase(_listTempTeam.begin() + slot - 1);
  refreshList();
  refreshTeam();
}

void uipartnerteam::onTogglePuton(const UIObject& toggle) {
  const int id = numberOf(toggle);
  if (!toggle->GetToggleOn()) {
    std::erase(_listTempTeam, id);
  } else if (isInTeam(id)) {
    *std::ranges::find(_listTempTeam, id) = 0;
  } else if (!putOn(id)) {
    // Nobody was added, so the toggle must not stay on.
    toggle->SetToggleOn(false);
    return notify("uipartnerteam_battle_count_limit");
  }
  _teamTimer.once(0, [this] { refreshTeam(); });
}

// Gaps do not count as members: 4, 0, 9 has two, so under a limit of 3 there is room for 12, which
// fills the gap and gives 4, 12, 9. Without a gap the partner goes to the end. When the limit is
// reached the draft stays as it was.
bool uipartnerteam::putOn(int partnerID) {
  const auto members = std::ssize(_listTempTeam) - std::ranges::count(_listTempTeam, 0);
  if (members >= ZQPartnerManager::Instance().getMaxBattleCount()) return false;
  if (const auto gap = std::ranges::find(_listTempTeam, 0); gap != _listTempTeam.end())
    *gap = partnerID;
  else
    _listTempTeam.push_back(partnerID);
  return true;
}

void uipartnerteam::onbutton_ok(const UIObject&) {
  // The draft goes to the manager that keeps this kind of team, and the panel closes without
  // waiting for an answer.
  if (_teamType == EPartnerTeamType::Default)
    ZQPartnerManager::Instance().reqPartnerSetBattle(_listTempTeam);
  else
    ZQArena::Instance().reqSetMyPartnerList(_listTempTeam);
  SetShow(false);
}

}  // namespace zq
