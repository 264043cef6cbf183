// The drawer and the strip, with their frames and red points.
#include "mainscreen/uimainsystembutton.h"

#include "actor/ZQActorMain.h"
#include "award/uisecondday.h"
#include "mainscreen/ZQCsvMainsystembutton.h"
#include "mainscreen/uifightpowerguidance.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 60;
enum ListType { Drawer = 1, FirstPage, SecondPage };

// Gives the first row of the type, counted from 0, even if later rows share it. Absence is nullopt
// because 0 is a valid position.
std::optional<int> positionOf(const std::vector<const ZQCsvMainsystembutton*>& rows, int type) {
  const auto at = std::ranges::find(rows, type, &ZQCsvMainsystembutton::iButtontype);
  return at == rows.end() ? std::nullopt : std::optional(static_cast<int>(at - rows.begin()));
}

void showRedpoint(const UIObject& list, int position, bool lit) {
  list->GetListItemByIndex(position)->FindChild("image_redpoint")->SetActive(lit);
}

}  // namespace

void uimainsystembutton::onInit() {
  for (MainSystemButton& button : mainSystemButtons()) defineButton(std::move(button));
  // Emptied because the dialog can be loaded again: definitions are replaced by type, but rows
  // would be added a second time.
  for (Rows* rows : {&_listButtonData, &_listButtonSubData, &_listButtonThirdData, &_listButtonShowing,
                     &_listButtonSubShowing})
    rows->clear();
  // The lists keep the table's order and point to the manager's rows without owning them. A row of
  // another iListtype lands in none of them.
  for (const Row* row : ZQCsvMainsystembuttonManager::Instance().getDatas()) {
    if (row->iListtype == Drawer) _listButtonData.push_back(row);
    if (row->iListtype == FirstPage) _listButtonSubData.push_back(row);
    if (row->iListtype == SecondPage) _listButtonThirdData.push_back(row);
  }
  initAuctionButtonTime();
  _dicNeedRefreshTipSub.clear();
  _dicShowKuang.clear();
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MainLevelUp, _onMainLevelUp);
  _updateTimer.repeat(kUpdateInterval, [this] { onUpdate(); });
}

void uimainsystembutton::onShow() {
  closeMainBottom();
  refresh();
}

// Under the guide's lock the player couldn't open the drawer again.
void uimainsystembutton::onTouchBeside() {
  const ZQNoviceManager& guide = ZQNoviceManager::Instance();
  const bool locked = guide.csvHelp && guide.csvHelp->bLock;
  // The guide's object counts as part of the drawer when its full path starts with the drawer's. A
  // lock that points elsewhere still lets the drawer close.
  if (!locked || !guide.uiobjHelp->GetFullPath().starts_with(_group_systembuttonshow->GetFullPath()))
    closeMainBottom();
}

void uimainsystembutton::onDestroy() {
  _onMainLevelUp.remove();
  _updateTimer.stop();
  _updateLeftOpenTimer.stop();
}

void uimainsystembutton::onEvent_MainLevelUp() {
  // Comes first because tryToShowUnlockKuang looks only at _listButtonSubShowing, and a button
  // that this level has unlocked stands there only once the strip is drawn again.
  refresh();
  tryToShowUnlockKuang();
}

void uimainsystembutton::defineButton(MainSystemButton button) {
  const int type = button.eType;
  _srcButtonData.insert_or_assign(type, std::move(button));
}

const MainSystemButton* uimainsystembutton::definition(int type) const {
  const auto at = _srcButtonData.find(type);
  return at == _srcButtonData.end() ? nullptr : &at->second;
}

// A row whose type has no definition counts as hidden. funcIsShow is called without a test, so
// each definition must set it, while hasTip and hasNews accept empty functions.
bool uimainsystembutton::isVisible(int type) const {
  const MainSystemButton* button = definition(type);
  return button && button->funcIsShow();
}

bool uimainsystembutton::hasTip(int type) const {
  const MainSystemButton* button = definition(type);
  return button &&
         (ZQRPManager::Instance().checkButtonRP(type, true) || (button->funcIsTip && button->funcIsTip()));
}

bool uimainsystembutton::hasNews(int type) const {
  const MainSystemButton* button = definition(type);
  return button && button->funcIsNews && button->funcIsNews();
}

void uimainsystembutton::refresh() {
  refreshOtherButton();
  refreshFactionAuction();
  refreshWhiteBoss();
  refreshSystemButton();
  refreshSystemButtonSub();
  refreshRedpoint();
  refreshMultiExp();
}

void uimainsystembutton::refreshButton(int type) {
  if (positionOf(_listButtonData, type)) refreshSystemButton();
  if (positionOf(_listButtonSubData, type) || positionOf(_listButtonThirdData, type))
    refreshSystemButtonSub();
}

// Keeps the visible rows, sizes the list to match and fills item i from shown row i. Callers must
// store the returned rows: later passes use them to get from a position to its type, and stale
// ones would put red points and frames on the wrong items.
uimainsystembutton::Rows uimainsystembutton::fillList(const UIObject& list, const Rows& rows,
                                                      const std::string& button, const std::string& icon) {
  Rows shown;
  std::ranges::copy_if(rows, std::back_inserter(shown),
                       [this](const Row* row) { return isVisible(row->iButtontype); });
  UIManager::Instance().quickSetListCount(list, static_cast<int>(shown.size()));
  for (int i = 0; i < std::ssize(shown); ++i) {
    showRedpoint(list, i, hasTip(shown[i]->iButtontype));
    const UIObject item = list->GetListItemByIndex(i);
    const UIObject control = item->FindChild(button);
    control->SetUserDataNumber(shown[i]->iButtontype);
    onClick(control, [this, control] { onButton(numberOf(control)); });
    item->FindChild(icon)->SetUIImage(shown[i]->strMainsystembuttonicon);
  }
  list->SetListReposition(true);
  return shown;
}

void uimainsystembutton::refreshSystemButton() {
  if (!IsShow()) return;
  _listButtonShowing =
      fillList(_uilist_systembutton, _listButtonData, "button_systembutton", "image_systembutton");
}

void uimainsystembutton::refreshSystemButtonSub() {
  if (!IsShow()) return;
  // On is the first page, off the second.
  const Rows& page = _toggle_control->GetToggleOn() ? _listButtonSubData : _listButtonThirdData;
  // Must precede the calls below: refreshKuang sizes the frames by _listButtonSubShowing, and the
  // effect group copies the width of the refilled strip.
  _listButtonSubShowing = fillList(_uilist_activity, page, "button_activity", "image_content");
  _group_buttoneffect->SetWidth(_uilist_activity->GetWidth());
  refreshLegendWeaponButton();
  refreshChargeFirstButton();
  placeSpecialrecharge();
  refreshKuang();
  uisecondday::Instance().onStripChanged();
}

void uimainsystembutton::refreshKuang() {
  if (!IsShow()) return;
  UIManager::Instance().quickSetListCount(_uilist_kuang, static_cast<int>(_listButtonSubShowing.size()));
  for (int i = 0; i < std::ssize(_listButtonSubShowing); ++i) {
    const int type = _listButtonSubShowing[i]->iButtontype;
    const UIObject frame = _uilist_kuang->GetListItemByIndex(i);
    frame->SetUserDataNumber(type);
    frame->SetActive(_dicShowKuang.contains(type) || hasNews(type));
  }
}

void uimainsystembutton::refreshActivityNew() { refreshKuang(); }

void uimainsystembutton::tryToShowUnlockKuang() {
  if (!IsShow()) return;
  const int level = ZQActorMain::Instance().getLevel();
  // The level must equal the unlock level: at level 30 a module that opens at 30 gets a frame, and
  // one that opened at 29 doesn't. The mark lasts until the button is pressed or the hub hides.
  for (const Row* row : _listButtonSubShowing)
    if (row->bIsEffectShow && ZQGameModule::Instance().getUnlockLevel(row->iUnlockmodule) == level)
      _dicShowKuang.insert(row->iButtontype);
  refreshKuang();
}

void uimainsystembutton::onButton(int type) {
  const MainSystemButton* pressed = definition(type);
  if (!pressed) return;
  // A copy: what it opens may load the hub anew.
  const auto click = pressed->funcClick;
  click();
  // The definition isn't touched after the click, which may have replaced it; type is a copy and
  // still holds.
  _dicShowKuang.erase(type);
  refreshKuang();
}

UIObject uimainsystembutton::stripItem(int type) const {
  const auto position = positionOf(_listButtonSubShowing, type);
  return position ? _uilist_activity->GetListItemByIndex(*position) : UIObject();
}

// The drawer counts only while it is open. A type that stands in a closed drawer is still looked
// for in the strip, and the pair is empty if neither shows it.
std::pair<UIObject, const uimainsystembutton::Row*> uimainsystembutton::getButtonUIObj(int type) {
  if (!IsShow()) return {};
  if (const auto at = positionOf(_listButtonShowing, type); at && isShowMainBottom())
    return {_uilist_systembutton->GetListItemByIndex(*at), _listButtonShowing[*at]};
  if (const auto at = positionOf(_listButtonSubShowing, type))
    return {_uilist_activity->GetListItemByIndex(*at), _listButtonSubShowing[*at]};
  return {};
}

bool uimainsystembutton::isShowMainBottom() { return IsShow() && _group_systembuttonshow->IsActive(); }

void uimainsystembutton::showMainBottom() {
  if (IsShow()) onbutton_system({});
}

void uimainsystembutton::closeMainBottom() {
  if (IsShow()) onbutton_systembuttonshow({});
}

void uimainsystembutton::onbutton_system(const UIObject&) {
  _group_systembuttonshow->SetActive(true);
  _button_system->SetActive(false);
  // _refreshRedpoint passes over a closed drawer, so its points may be out of date when it opens.
  refreshRedpoint();
}

void uimainsystembutton::onbutton_systembuttonshow(const UIObject&) {
  _group_systembuttonshow->SetActive(false);
  _button_system->SetActive(true);
}

void uimainsystembutton::showMainTop1() {
  if (IsShow()) _toggle_control->SetToggleOn(true);
}

void uimainsystembutton::showMainTop2() {
  if (IsShow()) _toggle_control->SetToggleOn(false);
}

void uimainsystembutton::ontoggle_control(const UIObject&) {
  // Only schedules the pass, which therefore finds the strip already filled with the new page.
  refreshRedpoint();
  refreshSystemButtonSub();
}

void uimainsystembutton::refreshOtherButton() {
  if (!IsShow()) return;
  _button_fightpowerguidance->SetActive(
      ZQGameModule::Instance().isUnlock(ZQGameModuleID::Fightpowerguidance));
}

void uimainsystembutton::onbutton_fightpowerguidance(const UIObject&) {
  uifightpowerguidance::Instance().SetShow(true);
}

void uimainsystembutton::addRefreshRedpoint(int type) {
  if (!IsShow()) return;
  // The pass redraws strip points only for marked types, so a plain refreshRedpoint leaves the
  // unmarked ones as they are.
  _dicNeedRefreshTipSub[type] = true;
  refreshRedpoint();
}

// Ten calls in a row lead to one pass: the first sets the flag and starts the timer, the rest find
// it set and return. While the hub is hidden the flag isn't touched.
void uimainsystembutton::refreshRedpoint() {
  if (!IsShow() || std::exchange(_bRedpointPending, true)) return;
  _refreshRedpointTimer.once(0, [this] { _refreshRedpoint(); });
}

void uimainsystembutton::_refreshRedpoint() {
  // Cleared before the visibility test: if the hub had hidden in the meantime and the flag stayed
  // set, refreshRedpoint would never start another pass.
  _bRedpointPending = false;
  if (!IsShow()) return;
  if (isShowMainBottom())
    for (int i = 0; i < std::ssize(_listButtonShowing); ++i)
      showRedpoint(_uilist_systembutton, i, hasTip(_listButtonShowing[i]->iButtontype));

  // A type may stand in several rows, so the marks go when all are drawn.
  for (int i = 0; i < std::ssize(_listButtonSubShowing); ++i)
    if (const int type = _listButtonSubShowing[i]->iButtontype; _dicNeedRefreshTipSub[type])
      showRedpoint(_uilist_activity, i, hasTip(type));
  for (const Row* row : _listButtonSubShowing) _dicNeedRefreshTipSub[row->iButtontype] = false;

  // The toggle's point speaks for the page out of view. fillList hasn't filtered these rows, so
  // visibility is tested here.
  const Rows& otherPage = _toggle_control->GetToggleOn() ? _listButtonThirdData : _listButtonSubData;
  _image_redpoint_control->SetActive(std::ranges::any_of(
      otherPage, [this](const Row* row) { return isVisible(row->iButtontype) && hasTip(row->iButtontype); }));
}

// Types without a drawer row are ignored, so a list of strip types alone, or an empty one, puts
// the point out.
void uimainsystembutton::refreshMainRedPoint(const std::vector<int>& types) {
  _image_redpoint->SetActive(
      std::ranges::any_of(types, [this](int type) { return positionOf(_listButtonData, type).has_value(); }));
}

bool uimainsystembutton::isMainRedpoint() { return IsShow() && _image_redpoint->IsActive(); }

}  // namespace zq
