/*
 * Lists the places where an item can be got and takes the player to the one clicked. show turns
 * the item id into a source id and opens the screen; refresh builds a row for each source, with
 * its name and lock from remarkOn. Each button is bound to its place in _listItemSource, which
 * onbutton_source uses to find the source again, so rows and list must keep the same order.
 * doSourceFunction makes the jump, and its result decides whether the screen closes.
 */
#include "item/uiitemsource.h"

#include "activity/ZQCsvDayactivity.h"
#include "activity/uiactivitylist.h"
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/uiectypebattlemain.h"
#include "item/ZQCsvItemsource.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/item.enums.h"
#include "trade/uimallmain.h"
#include "trade/uishop.h"
#include "trade/uitrade.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The third parameter of a shop: it lists nothing but the goods named.
constexpr int kOnlyTheseGoods = 1;

struct Remark {
  std::string text;
  bool locked = false;
};

// A locked dungeon keeps its name beside the lock, while a locked activity shows the level it
// needs. An activity already open, a source without parameters and a type without a case get an
// empty remark.
Remark remarkOn(const ZQCsvItemsource& source) {
  if (source.listIParam.empty()) return {};
  const int id = source.listIParam[0];
  switch (source.iType) {
    case ItemSourceType::SingleEctype:
    case ItemSourceType::MultiEctype: {
      const auto* dungeon = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(id);
      return {dungeon ? dungeon->strEctypeName : "", ZQActorEctype::Instance().isLocked(id)};
    }
    case ItemSourceType::Activity: {
      const auto* activity = ZQCsvDayactivityManager::Instance().getDataByActivityID(id);
      // With a limit of 40 a player of level 39 sees the lock, one of level 40 does not.
      if (activity && ZQActorMain::Instance().getLevel() < activity->iActivityLv)
        return {gameText("uiitemsource_activitylock", activity->iActivityLv), true};
    }
  }
  return {};
}

void openShop(const std::vector<int>& params) {
  // entryOf counts from 1, the brackets below from 0. {7} and {7, 501} both open shop 7 without
  // naming goods, as these count only with a third entry. {7, 501, 1} lists goods 501 alone; {7,
  // 501, 0} passes 501 as the third argument instead.
  const int type = entryOf(params, 1), goods = entryOf(params, 2);
  if (goods <= 0 || params.size() < 3)
    uishop::Instance().show(type);
  else if (params[2] == kOnlyTheseGoods)
    uishop::Instance().show(type, std::vector{goods});
  else
    uishop::Instance().show(type, std::nullopt, goods);
}

void walkToNpc(const std::vector<int>& params) {
  ZQActorMain& player = ZQActorMain::Instance();
  // The path is tried first, whatever the number of parameters. The shop is noted only if a path
  // was found and there are exactly three: {12, 3, 501} walks to NPC 12 and notes type 3 and shop
  // 501.
  if (player.findPathCsv(entryOf(params, 1), EDstCharType::NPC) && params.size() == 3) {
    player.setDestShopType(params[1]);
    player.setDestShopID(params[2]);
  }
  // Done even when no path was found.
  UIManager::Instance().hideAllSystemUI();
}

}  // namespace

void uiitemsource::show(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  if (!item) return;
  _nItemID = itemId;
  _nItemSourceID = item->itemCsv->iAccess;
  showOrRedraw();
}

void uiitemsource::onShow() {
  refresh();
  UIManager::Instance().onPopupReposition(*this);
}

void uiitemsource::refresh() {
  const ZQItem* item = ZQItemManager::Instance().getItem(_nItemID);
  if (!IsShow() || !item) return;
  const ZQCsvItem& csv = *item->itemCsv;
  UIManager::Instance().quickSetItemByItemID(_group_item, _nItemID, {.countText = ""});
  _text_itemname->SetPureText(ZQCommon::getQualityColoredText(csv.iQuality, csv.strName));
  _text_equip_type->SetPureText(ZQItemManager::Instance().getItemTypeText(_nItemID));
  _text_tips->SetText(csv.strTips);
  _text_pro_type->SetPureText(gameText("uiiteminfo_level", csv.iLimitLevel));

  _listItemSource = ZQCsvItemsourceManager::Instance().getDataListByID(_nItemSourceID);
  int position = 0;
  for (const ZQCsvItemsource* source : _listItemSource) {
    const UIObject row = _uilist_source->TryAddListItem();
    const Remark remark = remarkOn(*source);
    row->FindChild("text_type")->SetPureText(source->strButtonName);
    row->FindChild("text_sourcename")->SetPureText(remark.text);
    row->FindChild("image_lock")->SetActive(remark.locked);
    // Raised before it is passed, so the first row gets 1, as entryOf expects.
    bindButton(row->FindChild("button_source"), ++position, [this](int chosen) { onbutton_source(chosen); });
  }
  _uilist_source->EndTryAddListItem();
  _group_nosource->SetActive(_listItemSource.empty());
}

void uiitemsource::onbutton_source(int position) {
  const ZQCsvItemsource* source = entryOf(_listItemSource, position);
  // After a refusal the screen stays open for another choice.
  if (source && doSourceFunction(*source, _nItemID)) SetShow(false);
}

bool uiitemsource::doSourceFunction(const ZQCsvItemsource& source, int itemId) {
  const int id = entryOf(source.listIParam, 1);
  switch (source.iType) {
    case ItemSourceType::Mall:
      uimallmain::Instance().showByID(id);
      break;
    case ItemSourceType::Shop:
      openShop(source.listIParam);
      break;
    case ItemSourceType::SingleEctype:
    case ItemSourceType::MultiEctype:
      // Asked again at the click, not taken from the row drawn earlier.
      if (ZQActorEctype::Instance().isLocked(id)) {
        notify("uiitemsource_ectypelock");
        return false;
      }
      uiectypebattlemain::Instance().show(id);
      break;
    case ItemSourceType::OpenUI:
      ZQOpenUIAction::Instance().openUI(id);
      break;
    case ItemSourceType::FindNpc:
      walkToNpc(source.listIParam);
      break;
    case ItemSourceType::TradeUI:
      uitrade::Instance().showByItemID(itemId);
      break;
    case ItemSourceType::Activity:
      uiactivitylist::Instance().show(std::nullopt, id);
      break;
  }
  return true;
}

}  // namespace zq
