/*
 * Shows a button on the main screen for the current phase award or, if there is none, the phase
 * activity. show decides whether it appears and keeps the info dialog in step, while refresh picks
 * icon, text and glow from the state. A click opens the info dialog, or tries to join the activity
 * if one is set.
 */
#include "award/uiphaseaward.h"

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "award/ZQCsvPhaseAward.h"
#include "award/ZQCsvPhaseAwardActivity.h"
#include "award/ZQPhaseAward.h"
#include "award/award.enums.h"
#include "award/uiphaseawardinfo.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

void joinActivity(int id, const ZQPhaseAward::TimeSlot& window) {
  // An id of 0 or less stands for no activity, and the click does nothing.
  const auto* activity = id > 0 ? ZQCsvDayactivityManager::Instance().getDataByActivityID(id) : nullptr;
  if (!activity) return;
  const int minute = ZQPhaseAward::getMinuteOfDay();
  if (window.contains(minute)) {
    notify("uiphaseaward_joinactivity", ZQActivity::getActivityName(activity));
    ZQActivity::Instance().join(id);
  } else if (minute < window.start()) {
    notify("uiphaseaward_activityopentime", formatText("%02d:%02d", window.starthour, window.startmin));
  }
}

}  // namespace

void uiphaseaward::show() {
  const ZQPhaseAward& phase = ZQPhaseAward::Instance();
  // With neither an award nor an activity, both dialogs close.
  if (phase.nPhaseAwardID <= 0 && phase.nPhaseActivityID <= 0) {
    SetShow(false);
    return uiphaseawardinfo::Instance().SetShow(false);
  }
  // The manager's timer also runs in a house, in cut scenes and while a map loads. The main screen calls
  // again when it returns.
  if (IsShow())
    refresh();
  else if (UIManager::Instance().getUIState() == UIConstants::UISTATE_MAIN)
    SetShow(true);
  // Runs even when the button stays hidden, so that the info dialog doesn't fall behind.
  uiphaseawardinfo::Instance().refresh();
}

void uiphaseaward::refresh() {
  const ZQPhaseAward& phase = ZQPhaseAward::Instance();
  // An award takes precedence over an activity.
  if (const ZQCsvPhaseAward* award = phase.getAward()) {
    const bool complete = phase.nPhaseAwardState == PhaseAwardState::PhaseAwardState_Complete;
    // Until it is complete, the text tells the condition. The glow also needs a script id above 0,
    // so a complete award may show without it.
    draw(award->strMainIcon, complete ? gameText("uiphaseaward_award") : award->strConditionInfo,
         complete && award->iScriptID > 0);
  } else if (const ZQCsvPhaseAwardActivity* activity = phase.getActivity()) {
    const bool started = phase.nPhaseActivityState == PhaseActivityState::Start;
    draw(activity->strMainIcon, started ? gameText("uiphaseaward_signuping") : activity->strConditionInfo,
         started);
  }
}

void uiphaseaward::draw(const std::string& icon, const std::string& text, bool glow) {
  _image_icon->SetSprite(icon);
  _text_info->SetPureText(text);
  _group_effect->SetActive(glow);
}

void uiphaseaward::onbutton_openinfoui(const UIObject&) {
  const ZQPhaseAward& phase = ZQPhaseAward::Instance();
  if (phase.nPhaseActivityID <= 0) return uiphaseawardinfo::Instance().show();
  // The start time may be unset, and is read only after this test.
  if (const ZQCsvPhaseAwardActivity* row = phase.getActivity(); row && phase.ActivityStartTime)
    joinActivity(row->iActivityID, *phase.ActivityStartTime);
}

}  // namespace zq
