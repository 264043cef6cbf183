/*
 * Edits a working copy of the tower team and hands it to ZQPartnerManager only on confirmation.
 * refreshTeam takes the copy, _refreshTeamUI draws both lists from it, and the toggle and put-off
 * handlers change it and then ask for a redraw through a timer. Closing without confirming leaves
 * the manager's team as it was.
 */
#include "ectype/uitowerpartner.h"

#include <algorithm>

#include "ectype/TowerCells.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {

// The callback is replaced on each call, so opening without one also drops the one left from an
// earlier opening.
void uitowerpartner::show(std::function<void()> callback) {
  _funcCallback = std::move(callback);
  SetShow(true);
}

void uitowerpartner::refresh() {
  if (IsShow()) refreshTeam();
}

void uitowerpartner::refreshTeam() {
  if (!_group_team->IsActive()) return;
  ZQPartnerManager& roster = ZQPartnerManager::Instance();
  // Both lists are taken anew, so a refresh while the dialog is open discards picks that weren't
  // confirmed.
  _listAllPartner.clear();
  for (const ZQPartnerData* partner : roster.getEnablePartnerList())
    _listAllPartner.push_back(partner->getPartnerID());
  _listTempTeam = roster.getTowerList();
  // One that isn't shown couldn't be taken off.
  std::erase_if(_listTempTeam, [&](int id) { return !roster.getPartner(id); });
  _refreshTeamUI();
}

void uitowerpartner::_refreshTeamUI() {
  const auto addCell = [](const UIObject& list, int id) {
    const ZQPartnerData* partner = ZQPartnerManager::Instance().getPartner(id);
    const UIObject cell = partner ? list->TryAddListItem() : UIObject();
    fillTowerPartner(cell, partner, true);
    return cell;
  };
  for (const int id : _listAllPartner) {
    const UIObject toggle = addCell(_uilist_partnerlist, id)->FindChild("toggle_puton");
    toggle->RegListener(UIConstants::EVENT_ToggleValueChanged,
                        [this, id](const UIEvent& event) { onTogglePuton(event.control, id); });
    setToggle(toggle, std::ranges::count(_listTempTeam, id) > 0);
  }
  _uilist_partnerlist->EndTryAddListItem();
  for (const int id : _listTempTeam)
    onClick(addCell(_uilist_teampartner, id)->FindChild("button_putoff"), [this, id] { onButtonPutoff(id); });
  _uilist_teampartner->EndTryAddListItem();
}

void uitowerpartner::setToggle(const UIObject& toggle, bool on) {
  // SetToggleOn may raise the same event as a click. While the flag is up onTogglePuton ignores
  // it, so drawing the list doesn't alter the team.
  _settingToggle = true;
  toggle->SetToggleOn(on);
  _settingToggle = false;
}

void uitowerpartner::onTogglePuton(const UIObject& toggle, int id) {
  if (_settingToggle) return;
  // Switching on a partner who is already picked takes him off too, which keeps an id from
  // entering the team twice.
  if (!toggle->GetToggleOn() || std::ranges::count(_listTempTeam, id) > 0) return onButtonPutoff(id);
  const auto refuse = [&](std::string_view key) {
    // The team hasn't changed and no redraw follows, so the toggle must be put back here.
    setToggle(toggle, false);
    notify(key);
  };
  ZQPartnerManager& roster = ZQPartnerManager::Instance();
  const ZQPartnerData* partner = roster.getPartner(id);
  if (!partner || partner->getTowerHP() <= 0) return refuse("uitower_partner_dead");
  // The check comes before the push: with a limit of 3, a team of 2 still takes one more and a
  // team of 3 refuses.
  if (std::ssize(_listTempTeam) >= roster.getMaxBattleCount())
    return refuse("uipartnerteam_battle_count_limit");
  _listTempTeam.push_back(id);
  redrawSoon();
}

void uitowerpartner::onButtonPutoff(int id) {
  std::erase(_listTempTeam, id);
  redrawSoon();
}

void uitowerpartner::redrawSoon() {
  _redrawTimer.once(0, [this] { _refreshTeamUI(); });
}

void uitowerpartner::onbutton_teamok(const UIObject&) {
  if (_listTempTeam.empty()) return notify("uitower_no_partner");
  ZQPartnerManager::Instance().reqPartnerSetTower(_listTempTeam);
  SetShow(false);
  // Runs a local copy, so a callback that opens this dialog again can replace _funcCallback
  // without destroying the function being run.
  if (const auto callback = _funcCallback) callback();
}

}  // namespace zq
