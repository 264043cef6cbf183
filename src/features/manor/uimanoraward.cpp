/*
 * Lists the manor awards of the chosen page by state and asks the server for one when its button
 * is clicked. Showing the dialog or changing a toggle runs refresh, which reads the page from the
 * toggles, asks ZQManor about each award of that page and redraws the rows and red points. Neither
 * page nor states are stored here, so each refresh starts from the current answers.
 */
#include "manor/uimanoraward.h"

#include "core/ZQGameString.h"
#include "manor/ManorAwardView.h"
#include "manor/ZQCsvManoraward.h"
#include "manor/ZQManor.h"
#include "shared/ZQRPManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

using GetState = uimanoraward::GetState;

// CannotGet takes the awards for which ZQManor says no to both questions.
bool isIn(GetState state, int award) {
  const bool canGet = ZQManor::Instance().canGetAward(award), got = ZQManor::Instance().hasGotAward(award);
  return state == GetState::CanGet ? canGet : state == GetState::Got ? got : !canGet && !got;
}

}  // namespace

void uimanoraward::onInit() {
  for (const UIObject& toggle : toggles())
    toggle->RegListener(UIConstants::EVENT_ToggleValueChanged, [this](const UIEvent&) { ontoggle(); });
}

void uimanoraward::onbutton_recieved(int award) { ZQManor::Instance().reqManorAward(award); }

// Pages count from 1 in the order of toggles(). The first toggle that is on decides, and with none
// on it is page 1.
int uimanoraward::selectedPage() const {
  int page = 1;
  for (const UIObject& toggle : toggles()) {
    if (toggle->GetToggleOn()) return page;
    ++page;
  }
  return 1;
}

void uimanoraward::refresh() {
  const int selected = selectedPage();
  // One pass over the table for each state groups the rows; within a state they keep the table's
  // order.
  for (const GetState state : {GetState::CanGet, GetState::CannotGet, GetState::Got})
    for (const ZQCsvManoraward* award : ZQCsvManorawardManager::Instance().getDatas())
      if (award->iToggleType == selected && isIn(state, award->iID)) addRow(*award, state);
  _uilist_award->EndTryAddListItem();

  // The points are asked for with 1 to 5, the same numbers as the pages.
  int page = 0;
  for (const UIObject& point :
       {_image_redpoint_1, _image_redpoint_2, _image_redpoint_3, _image_redpoint_4, _image_redpoint_5})
    point->SetActive(ZQRPManager::Instance().checkCondition(RPSystem::ManorAward, ++page, true));
}

void uimanoraward::addRow(const ZQCsvManoraward& award, GetState state) {
  const UIObject row = _uilist_award->TryAddListItem();
  drawManorAward(award, [&](const std::string& name) { return row->FindChild(name); });
  const UIObject button = row->FindChild("button_recieved");
  button->SetEnabled(state == GetState::CanGet);
  // The id is copied into the handler, which runs long after this call's reference is gone.
  onClick(button, [id = award.iID] { onbutton_recieved(id); });
  button->FindChild("text")->SetPureText(
      gameText("uimanoraward_getstate" + std::to_string(static_cast<int>(state))));
}

}  // namespace zq
