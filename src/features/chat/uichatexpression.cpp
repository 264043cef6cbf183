/*
 * Fills the tabs from which the player picks something for a chat input, and hands each pick to
 * the callbacks given to show. Every change of tab or page ends in refresh, which lets each tab's
 * method show or hide its own list; only the current one goes on to fill it. All tabs share
 * _nPageIndex, which pageOf corrects against the current tab's number of entries. A link or
 * emoticon closes the window when its callback accepts it, while an expression leaves it open.
 */
#include "chat/uichatexpression.h"

#include "chat/ChatRows.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvExpression.h"
#include "chat/ZQLinkManager.h"
#include "chat/uiemoticonbag.h"
#include "chat/uiemoticoncreate.h"
#include "core/ZQGameString.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "login/ZQLogin.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/task.enums.h"
#include "task/taskViews.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

// It may have left the bag since it was shown.
std::optional<ChatLink> linkToItem(const UInt64& guid) {
  // Worn equipment is searched first, then the bag. If neither has the item the result is empty,
  // and pickLink ignores it.
  ItemData item = ZQEquipMain::Instance().getEquipByOnlyId(guid);
  if (!item) item = ZQPackageMain::Instance().getItemByOnlyId(guid);
  return item ? ZQLinkManager::createLinkItem(item) : std::nullopt;
}

}  // namespace

void uichatexpression::show(OnLink onLink, bool expressionsOnly, OnEmoticon onEmoticon) {
  _funcCallback = std::move(onLink);
  _funcEmoticonCallback = std::move(onEmoticon);
  _bEmotiononly = expressionsOnly;
  // Otherwise the tab of the last time stays open. The callbacks and the tab must be set before
  // the redraw, which depends on them.
  if (expressionsOnly) echatexpression = EChatExpression::Expression;
  showOrRedraw();
  // For the link to the player's position.
  ZQLogin::Instance().reqLineInfo();
}

void uichatexpression::refresh() {
  if (!IsShow()) return;
  refreshTabs();
  refreshExpression();
  refreshItem();
  refreshPet();
  refreshTask();
  refreshEmoticon();
}

void uichatexpression::refreshTabs() {
  // Setting a toggle can call onTab, which would start another refresh from within this one; the
  // flag makes onTab ignore these changes.
  _settingTabs = true;
  _toggle_expression->SetToggleOn(echatexpression == EChatExpression::Expression);
  _toggle_emoticon->SetToggleOn(echatexpression == EChatExpression::Emoticon);
  _toggle_item->SetToggleOn(echatexpression == EChatExpression::Item);
  _toggle_pet->SetToggleOn(echatexpression == EChatExpression::Pet);
  _toggle_task->SetToggleOn(echatexpression == EChatExpression::Task);
  // The position is an action and not a tab, so its toggle goes off at each refresh and can be
  // switched on again.
  _toggle_coord->SetToggleOn(false);
  _settingTabs = false;
  for (const UIObject& toggle : {_toggle_item, _toggle_pet, _toggle_task, _toggle_coord})
    toggle->SetActive(!_bEmotiononly);
  // Without a callback for emoticons there is nobody to take one, so the tab isn't offered.
  _toggle_emoticon->SetActive(!_bEmotiononly && _funcEmoticonCallback);
}

void uichatexpression::onTab(const UIObject& toggle, EChatExpression tab) {
  // The toggle that goes off reports here too; only the one that goes on may choose the tab.
  if (_settingTabs || !toggle->GetToggleOn()) return;
  echatexpression = tab;
  // The page belonged to the tab just left, and another list may not be as long.
  _nPageIndex = 1;
  refresh();
}

void uichatexpression::ontoggle_coord(const UIObject& toggle) {
  if (toggle->GetToggleOn()) pickLink(ZQLinkManager::createLinkCoord());
}

void uichatexpression::turn(int pages) {
  // May step outside the range for a moment; pageOf puts it right during the refresh.
  _nPageIndex += pages;
  refresh();
}

bool uichatexpression::showList(const UIObject& list, EChatExpression tab) const {
  list->SetActive(tab == echatexpression);
  return tab == echatexpression;
}

Pager uichatexpression::pageOf(std::size_t entries, int pageSize) {
  Pager pager(pageSize);
  pager.setCount(static_cast<int>(entries));
  // The pager starts on page 1, hence the minus 1. With 70 entries at 33 a page there are 3 pages,
  // so an index of 4 comes back as 3 and is stored for the next turn.
  pager.turn(_nPageIndex - 1);
  _nPageIndex = pager.page();
  return pager;
}

void uichatexpression::pickLink(const std::optional<ChatLink>& link) {
  // A refused link leaves the window open, so the player can pick something else.
  if (link && _funcCallback && _funcCallback(*link)) SetShow(false);
}

void uichatexpression::refreshExpression() {
  if (!showList(_uilist_expression, EChatExpression::Expression)) return;
  const auto& rows = ZQCsvExpressionManager::Instance().getDatas();
  const Pager page = pageOf(rows.size(), PAGESIZE_Expression);
  for (int i = page.begin(); i < page.end(); ++i) {
    const UIObject cell = _uilist_expression->TryAddListItem();
    cell->FindChild("image_icon")->SetUIImage(rows[i]->strExpressionName);
    onClick(cell->FindChild("button_icon"), [this, row = rows[i]] {
      // The answer is ignored and the window stays, so several expressions can be picked in a row.
      if (_funcCallback) _funcCallback(row->strExpressionMark);
    });
  }
  _uilist_expression->EndTryAddListItem();
}

void uichatexpression::refreshItem() {
  if (!showList(_uilist_item, EChatExpression::Item)) return;
  std::vector<ItemData> items;
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part)
    if (const ItemData piece = ZQEquipMain::Instance().getEquipInfo(part)) items.push_back(piece);
  // Must be taken before the bag is appended: the entries below this index are worn, and the mark
  // on each cell depends on it.
  const auto worn = std::ssize(items);
  std::ranges::copy(ZQPackageMain::Instance().getItemList(), std::back_inserter(items));
  const Pager page = pageOf(items.size(), PAGESIZE_Item);
  for (int i = page.begin(); i < page.end(); ++i) {
    const ItemData& item = items[i];
    // An item unknown to the item table gets no cell but still counts for the paging, so a page
    // may show fewer cells than its size.
    if (!ZQItemManager::Instance().getItem(item.itemid())) continue;
    const UIObject cell = _uilist_item->TryAddListItem();
    UIManager::Instance().quickSetItemByItemID(
        cell, item.itemid(),
        {.countText = std::to_string(item.itemnum()),
         .onClick = [this, guid = UInt64(item.guid())](const UIEvent&) { pickLink(linkToItem(guid)); }});
    cell->FindChild("image_equipped")->SetActive(i < worn);
  }
  _uilist_item->EndTryAddListItem();
}

void uichatexpression::refreshPet() {
  if (!showList(_uilist_pet, EChatExpression::Pet)) return;
  const auto pets = ZQPetManager::Instance().getPetDataList();
  const Pager page = pageOf(pets.size(), PAGESIZE_Pet);
  for (int i = page.begin(); i < page.end(); ++i) {
    const ZQPetData& pet = *pets[i];
    const UIObject cell = _uilist_pet->TryAddListItem();
    cell->FindChild("text_petname")->SetText(ZQLinkManager::getPetTitle(pet));
    cell->FindChild("text_level")->SetPureText(std::to_string(pet.clientPetData.level()));
    cell->FindChild("text_combat")->SetPureText(std::to_string(pet.clientPetData.petpower()));
    if (pet.petCsv) cell->FindChild("image_icon")->SetSprite(pet.petCsv->strPetHeadIcon);
    // The pet is looked up by its id on the click; if it is gone by then, nothing happens.
    onClick(cell->FindChild("button_pet"), [this, dbid = UInt64(pet.clientPetData.dbid())] {
      if (const ZQPetData* picked = ZQPetManager::Instance().getPetByDBID(dbid))
        pickLink(ZQLinkManager::createPet(*picked));
    });
  }
  _uilist_pet->EndTryAddListItem();
}

void uichatexpression::refreshTask() {
  if (!showList(_uilist_task, EChatExpression::Task)) return;
  auto tasks = ZQTask::Instance().getTaskDatas(TaskConstant::eTaskMax, TaskConstant::STATE_ACCEPTED);
  // Groups the tasks by type, and being stable it keeps their order within a type.
  std::ranges::stable_sort(tasks, {}, &ZQTaskData::getType);
  const Pager page = pageOf(tasks.size(), PAGESIZE_Task);
  for (int i = page.begin(); i < page.end(); ++i) {
    const ZQTaskData& task = *tasks[i];
    const UIObject cell = _uilist_task->TryAddListItem();
    cell->FindChild("text_task")->SetText(task.getDialog().getName());
    cell->FindChild("text_tasktype")
        ->SetText(formatText("%s-", gameText("TaskType_" + std::to_string(task.getType()))));
    showTaskIcon(cell->FindChild("image_tasktype"), ZQTask::Instance().getAcceptedTask(task.getID()));
    onClick(cell->FindChild("button_task"),
            [this, id = task.getID()] { pickLink(ZQLinkManager::createLinkTask(id)); });
  }
  _uilist_task->EndTryAddListItem();
}

void uichatexpression::refreshEmoticon() {
  if (!IsShow()) return;
  const bool current = showList(_uilist_emoticon, EChatExpression::Emoticon);
  _group_emoticon_manage->SetActive(current);
  if (!current) return;
  // An empty bag counts as one entry, so there is still a page of cells to show.
  const Pager page = pageOf(std::max(ZQChat::Instance().nExpressionBagDataCount, 1), PAGESIZE_Emoticon);
  // The cells are numbered from 1: page 2 begins at index 14 and so at number 15. A full page is
  // asked for even when fewer emoticons exist.
  fillEmoticonCells(_uilist_emoticon, page.begin() + 1, PAGESIZE_Emoticon, [this](const Emoticon& entry) {
    if (_funcEmoticonCallback && _funcEmoticonCallback(entry.id, entry.word)) SetShow(false);
  });
  _text_page->SetPureText(page.text());
}

void uichatexpression::onbutton_emoticon_manage(const UIObject&) {
  uiemoticonbag::Instance().SetShow(true);
  SetShow(false);
}

void uichatexpression::onbutton_emoticon_create(const UIObject&) {
  uiemoticoncreate::Instance().SetShow(true);
  SetShow(false);
}

}  // namespace zq
