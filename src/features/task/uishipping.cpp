/*
 * Draws a league member's shipping from the lists held by ZQPrayTask and sends the player's
 * actions back through it. refresh first chooses among three groups, for no league, a running
 * shipping or a coming one, and then fills the active one. On the running board _nSelectIndex, a
 * position in the server's list and not on the board, links the cells to the detail panel and to
 * the pack and help buttons. A timer renews the time left each second, and a change of items
 * redraws the board.
 */
#include "task/uishipping.h"

#include "chat/uichatmain.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "item/ZQPackageMain.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "task/ZQCsvPraytask.h"
#include "task/ZQCsvPraytaskposition.h"
#include "task/ZQCsvPraytaskreward.h"
#include "task/ZQPrayTask.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kHelp = PrayTaskStatusType::PrayTaskStatus_Help;

ZQPrayTask& shipping() { return ZQPrayTask::Instance(); }
const ZQConfig& config() { return ZQConfig::Instance(); }

// Null for an empty entry as well as for a task without a row, so callers need one check for both.
const ZQCsvPraytask* rowOf(const PrayTaskEntry& entry) {
  return entry ? ZQCsvPraytaskManager::Instance().getDataByID(entry.praytaskid()) : nullptr;
}

// On another member's list, only where he has asked.
bool isFillable(const PrayTaskEntry& entry) {
  const auto* row = rowOf(entry);
  return row && !ZQPrayTask::isFinished(entry) &&
         (shipping().isOwnList() || entry.praytaskstatus() == kHelp) &&
         ZQPackageMain::Instance().getItemNumber(row->iItemID) >= row->iItemNum;
}

// The board's slots as indexes of the server's list: each weekday has an order of its own.
std::vector<int> boardOrder(int count) {
  const auto* today =
      ZQCsvPraytaskpositionManager::Instance().getDataByWeek(ZQCommon::getWeekDay(serverTime()));
  std::vector<int> order;
  // Indexes outside 1 to count are dropped, which is what lets refreshMain read entries[index - 1]
  // without a check of its own.
  for (int slot = 1; slot <= count; ++slot)
    if (const int index = today ? entryOf(today->listIPosition, slot) : slot; index >= 1 && index <= count)
      order.push_back(index);
  return order;
}

}  // namespace

void uishipping::show(std::optional<int> prayTask) {
  autojumppraytaskid = prayTask;
  showAnswer([this] { refresh(); });
}

void uishipping::onInit() {
  // The listener stays registered while the dialog is hidden; refreshMain returns early then, and
  // onDestroy removes it.
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uishipping::onShow() {
  uichatmain::Instance().SetShow(false);
  _updateTimer.repeat(1, [this] { onUpdate(); });
  refresh();
}

void uishipping::onHide() {
  _updateTimer.stop();
  // A jump that was never carried out must not affect the next opening.
  autojumppraytaskid.reset();
}

void uishipping::refresh() {
  if (!IsShow()) return;
  const bool member = ZQLeague::Instance().IsInLeague(), running = shipping().getPrayTaskInProgress();
  _group_noship->SetActive(!member);
  // The groups must be switched before the calls below, since refreshMain and refreshNext return
  // unless their own group is active.
  _group_main->SetActive(member && running);
  _group_next->SetActive(member && !running);
  if (!member) return;
  _group_onlymyself->SetActive(shipping().isOwnList());
  _group_onlyother->SetActive(!shipping().isOwnList());
  refreshMain();
  refreshNext();
  // Called here as well, so that the time and the start button are right at once and not a second
  // later.
  onUpdate();
}

void uishipping::refreshMain() {
  if (!IsShow() || !_group_main->IsActive()) return;
  const std::vector<PrayTaskEntry> entries = shipping().getPrayTaskList();
  const std::vector<int> order = boardOrder(static_cast<int>(entries.size()));
  // The wish is taken out as it is read, so it moves the selection once and later redraws keep the
  // player's own choice. An empty wish equals no task's id.
  const auto wanted = std::exchange(autojumppraytaskid, std::nullopt);
  for (const int index : order)
    if (entries[index - 1].praytaskid() == wanted) _nSelectIndex = index;

  for (const int index : order) {
    const UIObject cell = _uilist_itemlist->TryAddListItem(), toggle = cell->FindChild("toggle_chosen");
    setGroupItem(cell, entries[index - 1]);
    onToggleOn(toggle, [this, index] { onToggle(index); });
    toggle->SetToggleOn(index == _nSelectIndex);
  }
  _uilist_itemlist->EndTryAddListItem();

  // An empty row stands in for a missing reward, so both lists are still drawn and lose what they
  // showed before.
  const ZQCsvPraytaskreward none{};
  const auto *current = shipping().getCurRewardData(), *total = shipping().getTotalRewardData();
  if (!current) current = &none;
  if (!total) total = &none;
  fillItemCells(_uilist_reward_normal, current->listIRewardItemID, current->listIRewardItemNum);
  fillItemCells(_uilist_reward_all, total->listIFullRewardID, total->listIFullRewardNum);
  _button_final->SetActive(shipping().isOwnList());
  _button_final->SetEnabled(canFinish());
  showSelected();
}

void uishipping::setGroupItem(const UIObject& cell, const PrayTaskEntry& entry) {
  const auto* row = rowOf(entry);
  if (entry && !row) print("not find data.praytaskid " + std::to_string(entry.praytaskid()));
  const bool finished = row && ZQPrayTask::isFinished(entry);
  ItemCell show;
  if (finished) {
    show.countText = gameText("uishipping_full");
  } else if (row) {
    // The bag's number is capped at the need: 12 items for a need of 5 show as 5/5.
    const int have = std::min(ZQPackageMain::Instance().getItemNumber(row->iItemID), row->iItemNum);
    show.countText = formatText("%d/%d", have, row->iItemNum);
    show.needCount = std::int64_t{row->iItemNum};
  }
  // Without a row the cell is emptied: it may have shown another task.
  UIManager::Instance().quickSetItemByItemID(cell, row ? row->iItemID : 0, show);
  cell->FindChild("text_status")->SetPureText(show.countText.value_or(""));
  cell->FindChild("image_status")->SetActive(finished);
  cell->FindChild("image_redpoint")->SetActive(isFillable(entry));
  cell->FindChild("group_help")->SetActive(row && ZQPrayTask::hasAskedHelp(entry));
}

void uishipping::onToggle(int index) {
  // Choosing the selected cell again changes nothing, so the detail panel is not drawn twice.
  if (std::exchange(_nSelectIndex, index) != index) showSelected();
}

PrayTaskEntry uishipping::selected() const {
  const std::vector<PrayTaskEntry> entries = shipping().getPrayTaskList();
  // The selection starts at 1 and survives a change of list, so it can point past the end of a
  // shorter one; the empty record is given then.
  return _nSelectIndex <= std::ssize(entries) ? entries[_nSelectIndex - 1] : noRecord;
}

void uishipping::showSelected() {
  setGroupItem(_group_item_need, selected());
  const auto* row = rowOf(selected());
  // Without a row the number is cleared, as the panel may still show the last task's.
  _text_addexp->SetPureText(row ? std::to_string(row->iPowerItemNum) : "");
  // The first number is the requests still left: with a maximum of 3 and one used, it reads 2 of
  // 3.
  _text_help->SetText(gameText("uishipping_helpbutton",
                               config().nShippingHelpMaxCount - shipping().getHelpPrayTaskCount(),
                               config().nShippingHelpMaxCount));
  _button_pack->SetEnabled(canPack());
  _button_packhelp->SetEnabled(canPack());
}

void uishipping::refreshNext() {
  if (!IsShow() || !_group_next->IsActive()) return;
  std::vector<PrayTaskEntry> entries = shipping().getPrayTaskList();
  std::ranges::sort(entries, {}, [](const PrayTaskEntry& entry) {
    const auto* row = rowOf(entry);
    // Highest score first, then the lower id. The score is widened to 64 bits before its sign is
    // turned, so that even the smallest int has a valid opposite.
    return std::pair(-std::int64_t{row ? row->iScore : 0}, entry.praytaskid());
  });
  std::size_t at = 0;
  for (const UIObject& cell : {_group_item1, _group_item2, _group_item3}) {
    const auto* row = at < entries.size() ? rowOf(entries[at]) : nullptr;
    UIManager::Instance().quickSetItemByItemID(
        cell, row ? row->iItemID : 0,
        {.countText = row ? gameText("uishipping_nextnum", row->iItemNum) : ""});
    // Steps over every second task: the three cells take ranks 1, 3 and 5. With four tasks the
    // third cell is left empty.
    at += 2;
  }
}

void uishipping::onUpdate() {
  const double left = shipping().getCurPrayTaskLeftTime();
  (_group_main->IsActive() ? _text_time : _text_time_next)->SetPureText(ZQCommon::getTimeStr(left));
  // Starting is allowed once no time is left, whichever group is on show.
  _button_start->SetEnabled(left == 0);
}

bool uishipping::canPack() const { return isFillable(selected()); }

bool uishipping::canHelp() const {
  // A request needs a task that is still in the Empty status, the player's own list and a request
  // left to spend.
  return shipping().isOwnList() && selected().praytaskstatus() == PrayTaskStatusType::PrayTaskStatus_Empty &&
         shipping().getHelpPrayTaskCount() < config().nShippingHelpMaxCount;
}

bool uishipping::canFinish() {
  return shipping().isOwnList() &&
         shipping().getFinishedPrayTaskCount() >= config().nShippingFinalFinishedTaskCount;
}

void uishipping::onbutton_start(const UIObject&) { shipping().reqPrayTaskDoIt(); }

void uishipping::onbutton_pack(const UIObject&) {
  // Tested again at the press, since the items or the list may have changed after the button was
  // enabled. The helper's button ends up here too.
  if (canPack())
    shipping().reqPrayTaskSubmit(selected().praytaskid(), PrayTaskSubmitType::PrayTaskSubmit_Put);
}

void uishipping::onbutton_help(const UIObject&) {
  const PrayTaskEntry entry = selected();
  if (!entry || !shipping().isOwnList()) return;
  if (shipping().getFinishedPrayTaskCount() < config().nShippingHelpMinFinishedTaskCount)
    return notify("uishipping_notenoughhelp");
  // A task that already asks for help is announced again. This has to come before canHelp, which
  // would refuse it for no longer being Empty.
  if (entry.praytaskstatus() == kHelp) return shipping().sendMyPraytaskHelp(entry.praytaskid(), false);
  if (canHelp()) shipping().reqPrayTaskSubmit(entry.praytaskid(), PrayTaskSubmitType::PrayTaskSubmit_Help);
}

void uishipping::onbutton_final(const UIObject&) {
  // Another member's list may have come while the question was open.
  const auto finish = [] {
    // The finish concerns the whole shipping, so 0 is sent in place of a task's id.
    if (canFinish()) shipping().reqPrayTaskSubmit(0, PrayTaskSubmitType::PrayTaskSubmit_Finish);
  };
  if (!canFinish()) return;
  // With all tasks done it finishes at once; otherwise the player is asked first, as enough of
  // them are done but not all.
  shipping().getIsAllFinishedPrayTask() ? finish() : ask(gameText("uishipping_notfull"), finish);
}

void uishipping::onbutton_ok(const UIObject&) {
  UIManager::Instance().onDlgClose(*this);
  ZQLeague::Instance().openUI();
}

}  // namespace zq
