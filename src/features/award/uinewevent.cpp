/*
 * Keeps a list of events together with the content of the one selected. Opening runs refreshTab,
 * which builds the list, picks an event and passes it to ontoggle_chosennewevent; that stores the
 * id and group, draws through refresh and may ask for newer data. refresh can be called again to
 * redraw the same selection. The flags for centring the steps live in ZQNewEvent, not here:
 * selecting an event sets its flag and refreshSteps uses it up.
 */
#include "award/uinewevent.h"

#include "award/AwardViews.h"
#include "award/EventViews.h"
#include "award/ZQCsvNeweventuimain.h"
#include "award/ZQNewEvent.h"
#include "award/award.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr double kRequestSpacing = 5;
constexpr const char* kGroups[] = {"group_levelevent", "group_leagueevent", "group_champion", "group_text",
                                   "group_one_test"};

// Of an event that has steps.
bool& centringFlag(int event) {
  ZQNewEvent& events = ZQNewEvent::Instance();
  if (event == ZQNewEventCsvID::Level) return events.bInitLevel;
  // Whatever is neither Level nor Chuangong gets the chest flag, so ask hasEventSteps first.
  return event == ZQNewEventCsvID::Chuangong ? events.bInitChuangong : events.bInitChest;
}

}  // namespace

void uinewevent::show() {
  ZQNewEvent& events = ZQNewEvent::Instance();
  events.bHasReqData ? SetShow(true) : events.reqNewEventReqC2G();
}

void uinewevent::onShow() {
  _bOnShow = true;
  _dicReqTime.clear();
  refreshTab();
}

void uinewevent::onHide() {
  for (int i = 0, count = _uilist_eventlist->GetListItemCount(); i < count; ++i)
    _uilist_eventlist->GetListItemByIndex(i)->FindChild("toggle_chosen")->SetToggleOn(false);
  ZQNewEvent::Instance().saveRecord();
}

void uinewevent::refreshTab() {
  const ZQNewEvent& events = ZQNewEvent::Instance();
  auto rows = events.getNewEventList();
  std::erase_if(rows, [&](const auto* row) { return !events.canShow(row); });
  const bool news = events.isShowRP();
  _iSelectNewEventID = rows.empty() ? std::nullopt : std::optional(rows.front()->iID);
  // The first row is the default, but without news the level event is preferred if it is among the
  // rows.
  if (!news && std::ranges::count(rows, int{ZQNewEventCsvID::Level}, &ZQCsvNeweventuimain::iID) > 0)
    _iSelectNewEventID = ZQNewEventCsvID::Level;

  _bRefresh = true;
  for (const ZQCsvNeweventuimain* row : rows) {
    const UIObject item = _uilist_eventlist->TryAddListItem();
    item->SetUserDataNumber(row->iID);
    item->FindChild("text_eventname")->SetPureText(row->strTitle);
    item->FindChild("image_redpoint")->SetActive(news);
    const UIObject toggle = item->FindChild("toggle_chosen");
    bindToggle(toggle, row->iID, [this](int id) { ontoggle_chosennewevent(id); });
    toggle->SetToggleOn(row->iID == _iSelectNewEventID);
  }
  _uilist_eventlist->EndTryAddListItem();
  _bRefresh = false;
  // The toggles were muted while the list was built, so the selection is made by hand, and only
  // after _bRefresh is off; earlier the call would return at once.
  if (_iSelectNewEventID) ontoggle_chosennewevent(*_iSelectNewEventID);
}

void uinewevent::ontoggle_chosennewevent(int id) {
  const auto* row = ZQCsvNeweventuimainManager::Instance().getDataByID(id);
  if (_bRefresh || !row) return;
  _iSelectNewEventID = id;
  _strSelectGroup = row->strUIGroup;
  if (hasEventSteps(id)) centringFlag(id) = true;
  refresh();
  const bool first = std::exchange(_bOnShow, false);
  ZQNewEvent& events = ZQNewEvent::Instance();
  // The first selection after opening asks only if bHasReqData is set, later ones regardless, and
  // each event has its own spacing. The throttle stands last so that a request held back by the
  // first test does not touch it.
  if ((!first || events.bHasReqData) && _dicReqTime[id].atLeast(kRequestSpacing)) events.reqNewEventByID(id);
}

void uinewevent::refresh() {
  if (!IsShow() || !_iSelectNewEventID) return;
  const int id = *_iSelectNewEventID;
  for (const char* group : kGroups) controlOf(*this, group)->SetActive(_strSelectGroup == group);
  _uilist_reward_levelevent->SetActive(_strSelectGroup == "group_levelevent");

  if (_strSelectGroup == "group_text") {
    _text_text->SetText(ZQCsvNeweventuimainManager::Instance().getDataByID(id)->strDescription);
  } else if (hasEventSteps(id)) {
    refreshSteps(id);
  } else if (id == ZQNewEventCsvID::League) {
    showLeagueEvent(*this);
  } else if (id == ZQNewEventCsvID::Champion) {
    _group_champion->SetActive(showChampions(*this));
  } else if (id == ZQNewEventCsvID::BetaWelfare) {
    // This event borrows the head of the level group without its list of steps, whatever group its
    // row names.
    _group_levelevent->SetActive(true);
    _uilist_reward_levelevent->SetActive(false);
    showEventHead(*this, id);
  }

  for (int i = 0, count = _uilist_eventlist->GetListItemCount(); i < count; ++i)
    if (const UIObject item = _uilist_eventlist->GetListItemByIndex(i); item->GetUserDataNumber() == id)
      item->FindChild("image_redpoint")->SetActive(ZQNewEvent::Instance().isShowRP());
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::NewEvent);
}

void uinewevent::refreshSteps(int event) {
  showEventHead(*this, event);
  const std::vector<EventStep> steps = eventSteps(event);
  for (const EventStep& step : steps) showEventStep(_uilist_reward_levelevent->TryAddListItem(), event, step);
  _uilist_reward_levelevent->EndTryAddListItem();
  // The flag is read and cleared in one go, so centring happens once per selection and later
  // refreshes do not move the list. With no step due it goes to the first.
  if (!std::exchange(centringFlag(event), false)) return;
  _uilist_reward_levelevent->SetListReposition(true);
  _uilist_reward_levelevent->SetListItemInMaskCenter(firstDueStep(steps).value_or(0));
}

void uinewevent::onbutton_reward(const UIObject&) { ZQNewEvent::Instance().reqBetaWelfare(); }

}  // namespace zq
