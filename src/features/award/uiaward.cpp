/*
 * Runs a tabbed window whose tabs come from a table and whose pages are filled by helpers and by
 * two member views. Showing it picks a page first and draws after, since tabs and page both read
 * _nSelectType. select only records the choice, so its callers redraw afterwards. A timer ticks
 * once a second from onShow to onHide and moves on the online page alone.
 */
#include "award/uiaward.h"

#include "award/AwardLists.h"
#include "award/AwardViews.h"
#include "award/ZQAward.h"
#include "award/ZQCsvAwardlevel.h"
#include "award/ZQCsvAwardtype.h"
#include "award/award.enums.h"
#include "shared/ZQGameModule.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kTypes[] = {ZQAwardType::ELogin, ZQAwardType::EOnline, ZQAwardType::ELevel,
                          ZQAwardType::EOffline};

bool isOpen(int type) {
  const ZQGameModule& modules = ZQGameModule::Instance();
  if (type == ZQAwardType::ELogin) return modules.isUnlock(ZQGameModuleID::AwardLogin);
  if (type == ZQAwardType::EOnline) return modules.isUnlock(ZQGameModuleID::AwardOnline);
  // Offline experience has no module to unlock, so it and unknown types count as open.
  return type != ZQAwardType::ELevel || modules.isUnlock(ZQGameModuleID::AwardLevel);
}

bool hasAward(int type) {
  const ZQAward& awards = ZQAward::Instance();
  if (type == ZQAwardType::ELogin) return awards.hasAvailableAward(ZQAwardConstants::Login);
  if (type == ZQAwardType::EOnline) return awards.hasAvailableAward(ZQAwardConstants::Online);
  if (type == ZQAwardType::ELevel) return awards.hasLevelAward();
  return type == ZQAwardType::EOffline && awards.hasOfflineExp();
}

}  // namespace

void uiaward::onShow() {
  // The order of kTypes is the priority: with online and level awards both due, the online page
  // opens. With nothing due the sign-in page does.
  const int* due = std::ranges::find_if(kTypes, hasAward);
  select(due == std::end(kTypes) ? ZQAwardType::ELogin : *due);
  _updateTimer.repeat(1, [this] { onUpdate(); });
  refresh();
}

void uiaward::onHide() {
  _updateTimer.stop();
  for (int i = 0, count = _uilist_award->GetListItemCount(); i < count; ++i)
    _uilist_award->GetListItemByIndex(i)->FindChild("toggle_aorb")->SetToggleOn(false);
}

void uiaward::select(int type) {
  _nSelectType = type;
  if (type == ZQAwardType::EOffline) _offline.choose(OfflineExpMode::Free);
  // Asks centreLevelAwards to scroll once, on the next draw of the level page.
  if (type == ZQAwardType::ELevel) ZQAward::Instance().bInitLvUI = true;
}

void uiaward::refresh() {
  if (!IsShow()) return;
  refreshTabs();
  refreshPage();
}

void uiaward::refreshTabs() {
  // Setting a toggle below may report back through onToggleType, which ignores it while this flag
  // is up. Otherwise building the tabs could change the choice they are drawn from.
  _bRefresh = true;
  for (const ZQCsvAwardtype* row : ZQCsvAwardtypeManager::Instance().getDatas()) {
    if (!isOpen(row->iType)) continue;
    const UIObject item = _uilist_award->TryAddListItem();
    item->SetUserDataNumber(row->iType);
    for (const char* label : {"text_a", "text_b"}) item->FindChild(label)->SetText(row->strName);
    const UIObject toggle = item->FindChild("toggle_aorb");
    bindToggle(toggle, row->iType, [this](int type) { onToggleType(type); });
    toggle->SetToggleOn(row->iType == _nSelectType);
    item->FindChild("image_redpoint")->SetActive(hasAward(row->iType));
  }
  _uilist_award->EndTryAddListItem();
  _bRefresh = false;
}

void uiaward::onToggleType(int type) {
  if (_bRefresh) return;
  select(type);
  refreshPage();
}

void uiaward::refreshPage() {
  for (const int type : kTypes) controlOf(*this, "group_type", type)->SetActive(type == _nSelectType);
  if (!isOpen(_nSelectType)) return;
  switch (_nSelectType) {
    case ZQAwardType::ELogin:
      return showSignInAwards(_uilist_signaward, _text_signtimes);
    case ZQAwardType::EOnline:
      return _online.refresh();
    case ZQAwardType::ELevel:
      showLevelAwards(_uilist_levelupaward);
      return centreLevelAwards();
    case ZQAwardType::EOffline:
      return refreshOffline();
  }
}

// The choice outlasts a redraw: the button claims without a question.
void uiaward::refreshOffline() {
  const auto offer = _offline.chosen();
  _offline.refresh(offer ? offer->mode : OfflineExpMode::Free);
}

void uiaward::centreLevelAwards() {
  ZQAward& awards = ZQAward::Instance();
  // The flag is taken and cleared in one step, so later redraws leave the player's scrolling
  // alone.
  if (!std::exchange(awards.bInitLvUI, false)) return;
  const auto& rows = ZQCsvAwardlevelManager::Instance().getDatas();
  // The position counts from 0: with the first two levels taken, open points at the third row and
  // 2 is centred. When every level is taken, 1 is used.
  const auto open =
      std::ranges::find_if(rows, [&](const auto* row) { return !awards.getLevelAwardGot(row->iLevel); });
  _uilist_levelupaward->SetListReposition(true);
  _uilist_levelupaward->SetListItemInMaskCenter(open == rows.end() ? 1
                                                                   : static_cast<int>(open - rows.begin()));
}

void uiaward::onUpdate() {
  if (_nSelectType == ZQAwardType::EOnline && isOpen(_nSelectType)) _online.onUpdate();
}

void uiaward::onbutton_getexp(const UIObject&) {
  // Without a chosen offer, or when checkAffordable says no, the press claims nothing.
  if (const auto offer = _offline.chosen(); offer && offer->checkAffordable()) offer->claim();
}

}  // namespace zq
