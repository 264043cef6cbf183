/*
 * Shows two rewards from the configuration and requests each with its own button.
 */
#include "award/uineweventonetest.h"

#include "award/ZQNewEvent.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "login/ZQLogin.h"
#include "login/ZQServerList.h"
#include "ui/UIManager.h"

namespace zq {

void uineweventonetest::onShow() {
  UIManager::Instance().quickSetItemByItemID(_reward_item_1, ZQConfig::Instance().nFirstTestReward);
  UIManager::Instance().quickSetItemByItemID(_reward_item_2, ZQConfig::Instance().nChargeReward);
}

bool uineweventonetest::getIsLock() const {
  // Locked where paid content is hidden, or where the server the player is logged in to, looked up
  // by name, gives nothing back.
  return ZQGameClient::Instance().getPaidHidden() ||
         !ZQServerList::Instance().isCanBackAward(ZQLogin::Instance().strServerName);
}

void uineweventonetest::onbutton_1(const UIObject&) { ZQNewEvent::Instance().reqBetaWelfare(); }
void uineweventonetest::onbutton_2(const UIObject&) { ZQNewEvent::Instance().reqChargeWelfare(); }

}  // namespace zq
