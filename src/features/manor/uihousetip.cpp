/*
 * Shows the label over a courtyard with its owner, league and faction. show compares the request
 * with what is already displayed and redraws only on a difference, and refresh then fills the
 * label from the table row and places it in the world. A tap opens the matching screen.
 */
#include "manor/uihousetip.h"

#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQManor.h"
#include "manor/uihouse.h"

namespace zq {

// An unknown owner is replaced by an empty one, so the comparison and the copy need no null case.
// A hidden label is shown again even if nothing else has changed.
void uihousetip::show(int courtyard, const CourtyardOwnerInfo* owner) {
  static const CourtyardOwnerInfo nobody;
  if (!owner) owner = &nobody;
  if (courtyard == _id && *owner == _owner && IsShow()) return;
  _id = courtyard;
  _owner = *owner;
  showOrRedraw();
}

void uihousetip::hide() {
  if (isRegistered() && IsShow()) SetShow(false);
}

void uihousetip::refresh() {
  const auto* row = ZQCsvCourtyardManager::Instance().getDataByID(_id);
  if (!row) return SetShow(false);
  const auto& [name, league, faction] = _owner;
  // An absent name leaves the courtyard's own name as the title. Absent and empty names both count
  // as free to rent.
  _text_courtyardname->SetPureText(name ? gameText("uihousetip_name", defuse(*name)) : row->strName);
  if (!name || isNullorEmpty(*name))
    _text_leaguename->SetPureText(gameText("uihousetip_canrent"));
  else
    _text_leaguename->SetPureText(isNullorEmpty(league) ? gameText("uihousetip_noleague") : defuse(league));
  _image_leagueicon->SetActive(faction > 0);
  if (faction > 0) _image_leagueicon->SetUIImage(ZQCommon::getFactionIcon(faction));
  _group_tip->SetTraceWorldPos(row->fTipX, row->fTipHeight, row->fTipY);
}

void uihousetip::onbutton_check(const UIObject&) {
  if (_id > 0) openCourtyard(_id);
}

void uihousetip::openCourtyard(int courtyard) {
  // For another courtyard only the request goes out here, and the auction window opens when the
  // answer arrives.
  if (courtyard == ZQManor::Instance().iMyCourtyardID)
    uihouse::Instance().openForCourtyard();
  else
    ZQManor::Instance().reqManorInfo(courtyard);
}

}  // namespace zq
