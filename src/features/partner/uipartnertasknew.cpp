/*
 * Lets the player put together a party for one offered task and send it. _listSelected holds the
 * chosen partner IDs and _listPartner the IDs on offer, in the order of the list items. onShow()
 * starts with nobody chosen; after that the toggles and the auto button change _listSelected, and
 * refreshTaskPartner() redraws the places, rate and specialities from it. The go button sends the
 * request, and onAccepted() ends the matter.
 */
#include "partner/uipartnertasknew.h"

#include "csvtable/Columns.h"
#include "partner/PartnerViews.h"
#include "partner/TaskCard.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerTask.h"
#include "partner/ZQPartnerManager.h"
#include "partner/ZQPartnerTaskManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {
ZQPartnerManager& roster() { return ZQPartnerManager::Instance(); }
}  // namespace

// From the table, since the next list replaces the task's record.
const ZQCsvPartnerTask* uipartnertasknew::task() const {
  return ZQCsvPartnerTaskManager::Instance().getDataByID(_nTaskID);
}

void uipartnertasknew::show(int taskId) {
  const ZQPartnerTaskData* offered = ZQPartnerTaskManager::Instance().getPartnerTaskByID(taskId);
  // Checked before the ID is stored, so that a task no longer offered leaves the panel on its
  // present one.
  if (!offered || !offered->getCsv()) return;
  _nTaskID = taskId;
  showOrRedraw();
}

void uipartnertasknew::onShow() {
  // Has to come before the partner list is drawn, since its toggles are set from the selection.
  _listSelected.clear();
  refresh();
  refreshPartnerList();
  refreshTaskPartner();
}

bool uipartnertasknew::isTaskNeedSpec(int spec) const {
  // Zero and negative values do not count as specialities, even if the task's list holds one.
  return spec > 0 && task() && std::ranges::count(task()->listISpec, spec) > 0;
}

bool uipartnertasknew::isSelectPartner(int partnerID) const {
  return std::ranges::count(_listSelected, partnerID) > 0;
}

void uipartnertasknew::onAccepted(int taskId) {
  if (taskId == _nTaskID) return SetShow(false);
  // Must precede both redraws, which take the toggles and the places from what remains selected.
  std::erase_if(_listSelected, [](int id) { return ZQPartnerTaskManager::Instance().isInTaskProgress(id); });
  refreshPartnerList();
  refreshTaskPartner();
}

void uipartnertasknew::refresh() {
  if (!IsShow() || !task()) return;
  const TaskCard card(*this);
  card.showTask(*task());
  card.showTime(ZQPartnerTaskData::getDuration(*task()));
}

void uipartnertasknew::refreshPartnerList() {
  if (!IsShow() || !task()) return;
  _listPartner.clear();
  for (const ZQPartnerData* partner : ZQPartnerTaskManager::Instance().getEnablePartnerList(task())) {
    // Skipping the partner before both the ID and the item are added keeps the two in step, and
    // setToggles() relies on the ID at an index belonging to the item at that index.
    if (!partner->getCsv()) continue;
    _listPartner.push_back(partner->getPartnerID());
    const UIObject item = _uilist_partner->TryAddListItem();
    showPartnerHead(item, *partner->getCsv(), partner->getQuality());
    // Works on a copy and keeps only what this task asks for: a partner with 3 and 5 shows just 5
    // if the task requires 5 but not 3.
    std::vector<int> useful = partner->getSpeciality();
    std::erase_if(useful, [this](int spec) { return !isTaskNeedSpec(spec); });
    TaskCard(item).showSpecialities(useful);
  }
  _uilist_partner->EndTryAddListItem();
  setToggles();
}

void uipartnertasknew::setToggles() {
  int index = 0;
  // The toggle carries the partner's ID, which onToggleChange() reads back.
  for (const int id : _listPartner)
    setChoice(_uilist_partner->GetListItemByIndex(index++)->FindChild("toggle_chosen"), isSelectPartner(id),
              id, [this](const UIObject& toggle) { onToggleChange(toggle); });
}

void uipartnertasknew::refreshTaskPartner() {
  if (!IsShow() || !task()) return;
  const TaskCard card(*this);
  for (int place = 1; place <= TaskCard::kPlaces; ++place) {
    const ZQPartnerData* partner = roster().getPartner(entryOf(_listSelected, place));
    const ZQCsvPartner* row = partner ? partner->getCsv() : nullptr;
    const UIObject group = card.place(place);
    // A place is beyond the party's size, open or taken. With iPartnerNum 2 and one partner
    // chosen, place 1 is taken, place 2 is open and the later ones are out of use.
    group->FindChild("image_bgnone")->SetActive(place > task()->iPartnerNum);
    group->FindChild("group_none")->SetActive(!row && place <= task()->iPartnerNum);
    group->FindChild("group_have")->SetActive(row);
    if (row) group->FindChild("image_partnerhead")->SetUIImage(row->strHead);
  }
  const auto party = roster().getPartners(_listSelected);
  card.showRate(ZQPartnerTaskManager::getSuccessRate(*task(), party));
  const std::vector<int> required = ZQPartnerTaskManager::getRequiredSpecs(*task());
  card.showSpecialities(required, ZQPartnerTaskManager::getLackingSpecs(required, party));
}

void uipartnertasknew::onToggleChange(const UIObject& toggle) {
  const int id = numberOf(toggle);
  // Removed in either case, so that a repeated signal for a chosen partner cannot enter the ID
  // twice or count it against the limit. Switching on then appends it as the last.
  std::erase(_listSelected, id);
  if (toggle->GetToggleOn()) {
    if (!task() || std::ssize(_listSelected) >= task()->iPartnerNum || !roster().getPartner(id))
      return toggle->SetToggleOn(false);
    _listSelected.push_back(id);
  }
  refreshTaskPartner();
}

void uipartnertasknew::onbutton_auto(const UIObject&) {
  if (!task()) return;
  // Replaces the whole selection with the best party among the listed partners, so the toggles
  // have to be set anew before the places are redrawn.
  _listSelected = ZQPartnerTaskManager::getHighestRate(*task(), roster().getPartners(_listPartner)).partners;
  setToggles();
  refreshTaskPartner();
}

void uipartnertasknew::onbutton_go(const UIObject&) {
  if (!task()) return;
  // The toggles prevent a party that is too large, but one too small is still possible here. After
  // a valid request the panel stays open until onAccepted() is told of the task.
  if (std::ssize(_listSelected) != task()->iPartnerNum) return notify("uipartnertasknew_invalidnum");
  ZQPartnerTaskManager::Instance().reqPartnerTaskAccept(_nTaskID, _listSelected);
}

}  // namespace zq
