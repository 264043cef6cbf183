/*
 * Filters the table's rows by kind, by whether they may show and by their page's lock, then shows
 * the page of the selected row. The show methods set the kind and an optional row to jump to, and
 * refresh works through list, red points and page in turn. Pages read nSelectID to learn which row
 * they stand for, so it has to be set before a page is shown. Red points come from the pages,
 * which are asked even while hidden.
 */
#include "award/uineweventmain.h"

#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvNeweventuimain.h"
#include "award/ZQNewEvent.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "mainscreen/uimainsystembutton.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

using Row = ZQCsvNeweventuimain;

// By iSignal, from 1.
constexpr const char* kTags[] = {"group_purple", "group_red", "group_blue"};

uibase* dialogOf(const Row& row) { return UIManager::Instance().getDlgByName(row.strUIGroup); }

bool isListed(const Row& row, std::optional<int> type) {
  // An unset type equals no row's type, so nothing is listed before a kind is chosen.
  if (row.iType != type || !ZQNewEvent::Instance().canShow(&row)) return false;
  const uibase* page = dialogOf(row);
  return page && !page->getIsLock();
}

bool hasRedpoint(const Row& row) {
  const uibase* page = dialogOf(row);
  // The row's id goes along, because one page may serve several rows and answer differently for
  // each.
  return page && page->getRedpoint(row.iID);
}

void hidePage(const Row& row) {
  if (uibase* page = UIManager::Instance().getDlgByName(row.strUIGroup, true)) page->SetShow(false);
}

}  // namespace

// The main screen's badge follows the purse while the hub is unloaded, too.
uineweventmain::uineweventmain() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::LockGold, _onPurse);
}

void uineweventmain::onInit() {
  onFillRow(_uilist_award, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

void uineweventmain::setType(int type) {
  // A selection belongs to the list of its kind; choosing the same kind again keeps it.
  if (std::exchange(_nShowType, type) != type) nSelectID.reset();
}

void uineweventmain::showByType(int type) {
  setType(type);
  // Drops a jump that an earlier show may have left behind.
  _nAutoJumpID.reset();
  showOrRedraw([this] { refresh(); });
}

// An unknown or limited row leaves the hub as it is. Without a row, the hub keeps its last kind,
// or takes Event the first time.
void uineweventmain::show(std::optional<int> id) {
  if (id) {
    const Row* row = ZQCsvNeweventuimainManager::Instance().getDataByID(*id);
    if (!row) return printError("uineweventmain.show not found csvid %d", *id);
    if (!ZQNewEvent::Instance().canShow(row)) {
      if (ZQConfig::Instance().bIsDebug) print(formatText("uineweventmain.show limited %d", *id));
      return;
    }
    setType(row->iType);
  }
  if (!_nShowType) setType(Event);
  // The row may still be missing from the list if its page is locked; then refreshList falls back
  // on the last selection.
  _nAutoJumpID = id;
  showOrRedraw([this] { refresh(); });
}

void uineweventmain::onShow() {
  ZQNewEvent::Instance().reqNewEventReqC2G();
  ZQAwardRecharge::Instance().reqLuckCatID();
  // Draws what is known already, without waiting for the two answers.
  refresh();
}

void uineweventmain::onHide() {
  for (const Row* row : _listShow) hidePage(*row);
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Award);
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::NewEvent);
}

void uineweventmain::refresh() {
  if (!IsShow()) return;
  _image_titlenewevent->SetActive(_nShowType == Event);
  _image_titleaward->SetActive(_nShowType == Award);
  refreshList();
  refreshRedpoint();
  refreshDetail();
}

uineweventmain::Rows uineweventmain::listedRows() const {
  Rows rows = ZQNewEvent::Instance().getNewEventList();
  std::erase_if(rows, [this](const Row* row) { return !isListed(*row, _nShowType); });
  return rows;
}

std::optional<int> uineweventmain::positionOf(std::optional<int> id) const {
  const auto at = std::ranges::find_if(_listShow, [&](const Row* row) { return row->iID == id; });
  return at == _listShow.end() ? std::nullopt : std::optional(static_cast<int>(at - _listShow.begin()));
}

void uineweventmain::refreshList() {
  // Has to use the old list: a row that drops out of it would leave its page on screen.
  for (const Row* row : _listShow) hidePage(*row);
  _listShow = listedRows();
  // Taken out as it is read, so that a later refresh doesn't jump again.
  const std::optional<int> jump = positionOf(std::exchange(_nAutoJumpID, std::nullopt));
  // The jump comes first, then the last selection, then the top row. With rows 4, 7 and 9 and 7
  // selected, a jump to 9 gives 2 and no jump gives 1.
  const int selected = jump.value_or(positionOf(nSelectID).value_or(0));
  nSelectID = _listShow.empty() ? std::nullopt : std::optional(_listShow[selected]->iID);
  _uilist_award->SetListLoopModeCount(static_cast<int>(_listShow.size()));
  if (jump) _uilist_award->SetListItemInMaskCenter(*jump);
}

void uineweventmain::onLoopSetData(const UIObject& item, int index) {
  if (!IsShow() || index < 0 || index >= std::ssize(_listShow)) return;
  const Row& row = *_listShow[index];
  // Setting the toggle below may call onToggleItem, which must not take that for the player's
  // choice.
  _bRefresh = true;
  // Counts from 1; _refreshRedpoint uses it to find the row that an item shows.
  item->SetUserDataNumber(index + 1);
  // A signal of 2 shows group_red, and one outside 1 to 3 shows no tag.
  for (int signal = 0; const char* tag : kTags) item->FindChild(tag)->SetActive(++signal == row.iSignal);
  item->FindChild("text")->SetPureText(row.strTitle);
  const UIObject toggle = item->FindChild("toggle_aorb");
  bindToggle(toggle, row.iID, [this](int id) { onToggleItem(id); });
  toggle->SetToggleOn(row.iID == nSelectID);
  item->FindChild("image_redpoint")->SetActive(hasRedpoint(row));
  _bRefresh = false;
}

void uineweventmain::onToggleItem(int id) {
  if (!IsShow() || _bRefresh) return;
  nSelectID = id;
  refreshDetail();
}

// A page that several rows share is hidden too, and so sets itself up anew.
void uineweventmain::refreshDetail() {
  for (const Row* row : _listShow)
    if (row->iID != nSelectID) hidePage(*row);
  // No null test is needed for the dialog, as isListed lets no row in without one.
  if (const auto selected = positionOf(nSelectID)) dialogOf(*_listShow[*selected])->SetShow(true);
}

void uineweventmain::onLockGold(const ZQEvent&) {
  refreshRedpoint();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::NewEvent);
}

void uineweventmain::refreshRedpoint() {
  if (!std::exchange(_bRedpointPending, true)) _timerRedpoint.once(0, [this] { _refreshRedpoint(); });
}

void uineweventmain::_refreshRedpoint() {
  // Cleared before the test below; otherwise a pass that finds the hub hidden would block all
  // later ones.
  _bRedpointPending = false;
  if (!IsShow()) return;
  for (int i = 0, count = _uilist_award->GetListItemCount(); i < count; ++i) {
    const UIObject item = _uilist_award->GetListItemByIndex(i);
    // An item may still carry a number from a longer list.
    if (const auto position = numberOf(item); position >= 1 && position <= std::ssize(_listShow))
      item->FindChild("image_redpoint")->SetActive(hasRedpoint(*_listShow[position - 1]));
  }
}

void uineweventmain::onMsgLock() {
  if (!IsShow()) return;
  const Rows before = std::exchange(_listShow, listedRows());
  // With the same rows, the list and the open page stay untouched.
  if (before == _listShow) return;
  const std::optional<int> selected = positionOf(nSelectID);
  for (const Row* row : before) {
    // A page that the selected row shares with a row now gone has to stay.
    const bool inUse = selected && _listShow[*selected]->strUIGroup == row->strUIGroup;
    if (!positionOf(row->iID) && !inUse) hidePage(*row);
  }
  if (!selected && !_listShow.empty()) nSelectID = _listShow.front()->iID;
  _uilist_award->SetListLoopModeCount(static_cast<int>(_listShow.size()));
  // A selection that is still listed keeps its page as it is, without setting it up anew.
  if (!selected) refreshDetail();
}

bool uineweventmain::getRedPoint(int type) const {
  // Goes through the whole table, not the rows shown, so it can answer for a kind that isn't open.
  return std::ranges::any_of(ZQCsvNeweventuimainManager::Instance().getDatas(),
                             [type](const Row* row) { return isListed(*row, type) && hasRedpoint(*row); });
}

}  // namespace zq
