/*
 * Shows the proposal it was last given and sends the player's yes or no through ZQMarriage,
 * closing once that request returns true.
 */
#include "relation/uianswermarriage.h"

#include "common/Text.h"
#include "network/protocol.enums.h"
#include "relation/ZQMarriage.h"
#include "ui/ItemCells.h"

namespace zq {

void uianswermarriage::show(const Proposal& proposal) {
  _proposal = proposal;
  showOrRedraw();
}

void uianswermarriage::refresh() {
  if (!_proposal) return;
  _text_name->SetPureText(defuse(_proposal->spousename));
  _textnew->SetText(defuse(_proposal->context));
  fillItemCell(_group_item, _proposal->itemid, 1);
}

void uianswermarriage::onbutton_yes(const UIObject&) { answer(EMarriageReplyType::EMarriageReplyType_Agree); }
void uianswermarriage::onbutton_no(const UIObject&) { answer(EMarriageReplyType::EMarriageReplyType_Reject); }

void uianswermarriage::answer(int result) {
  // With no proposal held, the window just closes. A false from reqAnswerPropose leaves it open.
  if (!_proposal || ZQMarriage::Instance().reqAnswerPropose(_proposal->spouseid, result)) SetShow(false);
}

}  // namespace zq
