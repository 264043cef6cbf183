/*
 * Keeps _epartnermain as the one page on show: show and onTab set it, and refresh checks it,
 * lights its toggle and shows its dialog while hiding the others. Pages may call refresh again as
 * they appear, which _refreshing stops. Red dots go their own way, through a timer that gathers
 * the requests.
 */
#include "partner/uipartnermain.h"

#include "core/ZQGameClient.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/uipartnerlevelup.h"
#include "partner/uipartnerlottery.h"
#include "partner/uipartnermylist.h"
#include "partner/uipartnerstory.h"
#include "partner/uipartnerstoryattr.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

// An empty page equals none of the values, so everything is hidden. The story attributes belong to
// no tab and close at every call.
void showOnlyPage(std::optional<int> page) {
  uipartnermylist::Instance().SetShow(page == EPartnerMain::List);
  uipartnerstory::Instance().SetShow(page == EPartnerMain::Story);
  uipartnerstoryattr::Instance().SetShow(false);
  uipartnerlottery::Instance().SetShow(page == EPartnerMain::Lottery);
  uipartnerlevelup::Instance().SetShow(page == EPartnerMain::Level);
}

}  // namespace

void uipartnermain::onInit() {
  ZQPartnerItemManager::Instance().initReq();
  ZQPartnerStoryManager::Instance().initReq();
  ZQPartnerTaskManager::Instance().initReq();
}

void uipartnermain::show(std::optional<int> page) {
  if (page) _epartnermain = *page;
  showOrRedraw([this] { refresh(); });
}

void uipartnermain::onShow() {
  _epartnermain = EPartnerMain::List;
  refresh();
  refreshRedpoint();
}

void uipartnermain::onHide() {
  showOnlyPage(std::nullopt);
  ZQRPManager::Instance().updateRP(true);
}

const UIObject& uipartnermain::toggleOf(int page) const {
  switch (page) {
    case EPartnerMain::Lottery:
      return _toggle_lottery;
    case EPartnerMain::Story:
      return _toggle_story;
    case EPartnerMain::Level:
      return _toggle_levelup;
  }
  return _toggle_list;
}

void uipartnermain::refresh() {
  // IsShow is tested first, so a hidden hub returns without setting the flag. uipartnermylist
  // calls refresh from its onShow; that inner call finds the flag set and ends here.
  if (!IsShow() || std::exchange(_refreshing, true)) return;
  const ZQGameModule& modules = ZQGameModule::Instance();
  const bool lottery =
      modules.isUnlock(ZQGameModuleID::Partner_Lottery) && !ZQGameClient::Instance().getPaidHidden();
  // This comes before the toggle is lit, so a lottery that is locked or hidden falls back to the
  // list and its toggle is never switched on.
  if (_epartnermain == EPartnerMain::Lottery && !lottery) _epartnermain = EPartnerMain::List;
  _toggle_levelup->SetActive(modules.isUnlock(ZQGameModuleID::Partner_Level));
  toggleOf(_epartnermain)->SetToggleOn(true);
  _toggle_lottery->SetActive(lottery);
  showOnlyPage(_epartnermain);
  _refreshing = false;
}

void uipartnermain::onTab(const UIObject& toggle, int page) {
  // Lighting a toggle in refresh must not choose a page again, and a toggle that is off chooses
  // none.
  if (_refreshing || !toggle->GetToggleOn()) return;
  _epartnermain = page;
  refresh();
}

void uipartnermain::refreshRedpoint() {
  // A timer that exists means a drawing is pending, so further requests add nothing until
  // drawRedpoints clears it.
  if (IsShow() && !_refreshTimer) _refreshTimer.emplace().once(0, [this] { drawRedpoints(); });
}

void uipartnermain::drawRedpoints() {
  // Cleared before the test for a hidden hub; otherwise the timer would stay and no later request
  // could start one.
  _refreshTimer.reset();
  if (!IsShow()) return;
  ZQRPManager& badges = ZQRPManager::Instance();
  _image_redpointlist->SetActive(badges.checkRP(RPSystem::PartnerInfo, true));
  _image_redpointlottery->SetActive(badges.checkRP(RPSystem::PartnerLottery, true));
  _image_redpointstory->SetActive(badges.checkRP(RPSystem::PartnerStory, true));
  _image_redpointlevelup->SetActive(false);
}

}  // namespace zq
