/*
 * Lists the league's notices and lets those with the right publish one. refresh() fills the rows
 * from the notices the league holds; the edit group opens over a button, and its text is sent
 * through maskInput().
 */
#include "league/uileaguenotice.h"

#include "actor/ZQActorMain.h"
#include "chat/maskInput.h"
#include "common/Text.h"
#include "core/dateText.h"
#include "host/Time.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"

namespace zq {

void uileaguenotice::refresh() {
  if (!IsShow()) return;
  const ZQLeague& league = ZQLeague::Instance();
  for (const league::Notice& notice : league.listLeagueNotices) {
    const UIObject row = _uilist_notice->TryAddListItem();
    row->FindChild("text_name")->SetPureText(defuse(notice.noticemember));
    row->FindChild("text_time")->SetPureText(dateText(static_cast<double>(notice.publishtm)));
    // Unlike the name, a notice keeps its line breaks.
    row->FindChild("text_content")->SetText(defuse(notice.noticepublish, LineBreaks::Keep));
  }
  _uilist_notice->EndTryAddListItem();
  _button_edit->SetActive(league.haveRight(ELeagueRight::Member_Right_NoticePublish));
}

void uileaguenotice::onbutton_edit(const UIObject&) {
  _group_edit->SetActive(true);
  // Heads the draft with the player's name and the present time, in the form the listed notices
  // have.
  _text_name->SetPureText(defuse(ZQActorMain::Instance().getName()));
  _text_time->SetPureText(dateText(CS_GetDateTime()));
}

void uileaguenotice::onbutton_notice(const UIObject&) {
  ZQLeague::Instance().reqLeagueNotice(maskInput(_inputfield));
  // Closes only the edit group; the list is not redrawn here but at the next refresh().
  _group_edit->SetActive(false);
}

}  // namespace zq
