/*
 * Shows the sign-in awards, and locks the page when its module is locked or all the awards have
 * been collected.
 */
#include "award/uinewevent30dayaward.h"

#include "award/AwardLists.h"
#include "award/ZQAward.h"
#include "award/award.enums.h"
#include "shared/ZQGameModule.h"

namespace zq {

void uinewevent30dayaward::refresh() {
  if (IsShow()) showSignInAwards(_uilist_signaward, _text_signtimes);
}

bool uinewevent30dayaward::getIsLock() const {
  // For an empty list all_of is true, so without awards the page is locked too.
  return !ZQGameModule::Instance().isUnlock(ZQGameModuleID::AwardLogin) ||
         std::ranges::all_of(*ZQAward::Instance().getListByAwardType(ZQAwardConstants::Login),
                             &ZQAwardData::isGotAward);
}

bool uinewevent30dayaward::getRedpoint(int) const {
  return ZQAward::Instance().hasAvailableAward(ZQAwardConstants::Login);
}

}  // namespace zq
