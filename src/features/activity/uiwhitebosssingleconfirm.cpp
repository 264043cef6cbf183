/*
 * Offers two ways on: the team panel for this activity, or a join request with the type that show
 * stored; either choice closes the dialog.
 */
#include "activity/uiwhitebosssingleconfirm.h"

#include "activity/ZQActivity.h"
#include "activity/activity.enums.h"
#include "network/protocol.enums.h"
#include "team/ZQTeam.h"

namespace zq {

void uiwhitebosssingleconfirm::show(int joinType) {
  _nJoinType = joinType;
  SetShow(true);
}

void uiwhitebosssingleconfirm::onbutton_team(const UIObject&) {
  ZQTeam::Instance().showUI(eTeamAutoOption::eTeamAutoActive, ZQActivityID::WhiteBoss);
  SetShow(false);
}

void uiwhitebosssingleconfirm::onbutton_single(const UIObject&) {
  ZQActivity::Instance().reqOnJoinActivityForScript(_nJoinType);
  SetShow(false);
}

}  // namespace zq
