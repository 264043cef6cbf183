/*
 * Shows the current phase award from its table row and lets the player ask for it. The opening
 * call goes through show, which needs a positive award id, while refresh reads the award anew at
 * each drawing and leaves the widgets untouched when the dialog is hidden or the row is missing.
 */
#include "award/uiphaseawardinfo.h"

#include "award/ZQCsvPhaseAward.h"
#include "award/ZQPhaseAward.h"
#include "award/award.enums.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"

namespace zq {

void uiphaseawardinfo::show() {
  ZQPhaseAward::Instance().nPhaseAwardID > 0 ? showOrRedraw() : SetShow(false);
}

void uiphaseawardinfo::refresh() {
  const ZQPhaseAward& phase = ZQPhaseAward::Instance();
  const ZQCsvPhaseAward* award = IsShow() ? phase.getAward() : nullptr;
  if (!award) return;
  _text_conditiondown->SetText(award->iConditionType == PhaseAwardCondType::Level
                                   ? gameText("PhaseAward_NeedLevel", award->iConditionValue) +
                                         gameText("PhaseAward_Get")
                                   : award->strConditionInfo);
  _text_awardname->SetPureText(award->strAwardName);
  _text_description->SetText(award->strDescription);
  _image_award->SetSprite(award->strAwardIcon);
  // Obtaining needs both a script behind the award and the completed state; with only one of them
  // the button stays hidden.
  _button_obtain->SetActive(award->iScriptID > 0 &&
                            phase.nPhaseAwardState == PhaseAwardState::PhaseAwardState_Complete);
}

void uiphaseawardinfo::onbutton_obtain(const UIObject&) {
  ZQPhaseAward::Instance().reqPhaseAward();
  SetShow(false);
}

}  // namespace zq
