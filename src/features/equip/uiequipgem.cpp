/*
 * Draws the gem slots of the chosen part and the bag's gems that fit it, and turns taps into
 * requests to ZQEquipMain or opens a further dialog. _refreshPart fills the slots, then the bag,
 * and finally records the part and its gems. The next redraw compares against that record to find
 * the slot where the effect should play. The bag list has a record of its own, which lets
 * unchanged cells be skipped.
 */
#include "equip/uiequipgem.h"

#include "common/Text.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquipgemcount.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipgemcompose.h"
#include "equip/uiequipmain.h"
#include "equip/uiequipmaster.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemsource.h"
#include "shared/ZQRPManager.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/replayEffect.h"

namespace zq {
namespace {

// With the cell that tells where gems come from, they fill the design's grid.
constexpr std::size_t kLeastBagCells = 13;

}  // namespace

void uiequipgem::onShow() {
  _refreshPart();
  uiequipmain::Instance().childUIShowCallback();
}

void uiequipgem::_refreshPart() {
  const PartInfo* info = ZQEquipMain::Instance().getPartInfo(_iCurSelectPart);
  if (!info) return;
  if (const auto icon = ZQEquipData::Instance().getGemMasterIcon()) _button_mastergem->SetUIImage(*icon);

  const int bestLevel = ZQEquipMain::getEmbedablePartMaxGemLevel(_iCurSelectPart);
  // Slots count from 1 and run to the slot limit, not to the size of info->gems, which can be
  // shorter.
  for (int slot = 1, slots = ZQEquipMain::getMaxGemSlotCount(); slot <= slots; ++slot)
    _fillSlot(_uilist_gem->TryAddListItem(), slot, entryOf(info->gems, slot), bestLevel);
  _uilist_gem->EndTryAddListItem();
  _refreshBag();

  const auto* next = ZQEquipMain::getNextGemSlotData();
  _text_limit->SetPureText(next ? gameText("uiequipgem_nextgemcountlevel", next->iNeedLevel)
                                : gameText("uiequipgem_fullgemslot"));
  _image_redpoint->SetActive(ZQRPManager::Instance().checkCondition(RPSystem::EquipGem, _iCurSelectPart));
  // Recorded after the slots are filled. Any earlier, _fillSlot would compare the gems with
  // themselves and the effect would never start.
  _iOldSelectPart = _iCurSelectPart;
  _OldPartGems = info->gems;
}

void uiequipgem::_fillSlot(const UIObject& cell, int slot, int gemId, int bestLevel) {
  const ZQItem* item = ZQItemManager::Instance().getItem(gemId);
  const ZQCsvGem* gem = item ? item->gemCsv : nullptr;
  cell->FindChild("group_on")->SetActive(gem);
  cell->FindChild("group_puton")->SetActive(!gem);
  // Marks a gem that could be bettered: with a best level of 5, a gem of level 3 gets the mark and
  // one of level 5 does not.
  cell->FindChild("image_better")->SetActive(gem && gem->iLevel < bestLevel);
  const UIObject levelUp = cell->FindChild("button_levelup");
  levelUp->SetActive(gem && ZQEquipMain::getGemProduct(gemId));
  cell->FindChild("image_redpointlevelup")->SetActive(ZQEquipMain::canLevelUpGem(gemId));

  // One inlay brings a part notice, a bag change and an answer, each with a redraw: the effect outlasts them.
  const UIObject effect = cell->FindChild("fx_ui_quipgem");
  // A change of part also changes the ids but is no inlay, so it must not play the effect. On the
  // same part, a slot that goes from empty to a gem replays it; the next redraw finds the same id
  // and lets it run on.
  const bool stayed = gem && _iCurSelectPart == _iOldSelectPart;
  if (stayed && gemId != entryOf(_OldPartGems, slot))
    replayEffect(effect);
  else if (!stayed || !effect->IsPlayingAnimator())
    effect->SetActive(false);

  // An empty slot needs no click handlers, as its level-up button was hidden above. For a filled
  // one, the slot number goes along as user data, from which onbutton_item learns what to remove.
  if (!gem) return;
  UIManager::Instance().quickSetItemByItemID(
      cell, gemId,
      {.countText = gameText("UIEquipGem_GemAttr",
                             ZQCommon::getCharAttrText(std::string_view(gem->strAttrType)), gem->iAttrValue),
       .onClick = [this](const UIEvent& event) { onbutton_item(event.control); },
       .userData = slot});
  bindButton(levelUp, slot, [this](int place) { onbutton_levelup(place); });
}

void uiequipgem::_refreshBag() {
  ZQPackageMain& bag = ZQPackageMain::Instance();
  std::vector<BagGem> gems;
  for (const ItemData& stack : bag.getGemsByPart(_iCurSelectPart)) {
    const int itemId = stack.itemid();
    // The count is that of the item, not of the stack: if one gem lies in stacks of 30 and 12,
    // both cells read 42.
    gems.push_back({itemId, stack.guid(), bag.getItemNumber(itemId)});
  }
  // Highest item id first. A stable sort keeps stacks of the same id in the bag's order, so equal
  // contents compare equal to what was last drawn.
  std::ranges::stable_sort(gems, std::greater(), &BagGem::itemId);
  // Fillers make up the number: 5 gems give 13 cells, while 20 gems stay 20.
  if (gems.size() < kLeastBagCells) gems.resize(kLeastBagCells);
  // Most redraws come from money and from items that aren't gems.
  if (gems == _shownBagGems) return;

  for (std::size_t i = 0; i < gems.size(); ++i) {
    const UIObject cell = _uilist_gembag->TryAddMultiItem("template_gemhave");
    // An unchanged cell is still requested from the list, but not filled again. If just the third
    // gem's count has changed, that is the one cell redrawn. The old record is read here, so it is
    // replaced after the loop.
    if (i >= _shownBagGems.size() || gems[i] != _shownBagGems[i]) _fillBagCell(cell, gems[i]);
  }
  onClick(_uilist_gembag->TryAddMultiItem("template_gemsource")->FindChild("button_source"),
          [this] { onbutton_access(); });
  _uilist_gembag->EndTryAddListItem();
  _shownBagGems = std::move(gems);
}

void uiequipgem::_fillBagCell(const UIObject& cell, const BagGem& gem) {
  // A filler has item id 0, no count and a disabled button. For a real gem the button carries the
  // guid as raw bits, from which onbutton_itembag rebuilds it.
  UIManager::Instance().quickSetItemByItemID(
      cell, gem.itemId,
      {.countText = gem.itemId != 0 ? std::to_string(gem.count) : "",
       .onClick = [this](const UIEvent& event) { onbutton_itembag(event.control); }});
  const UIObject button = cell->FindChild("button_item");
  button->SetEnabled(gem.itemId != 0);
  button->SetUserDataUInt64(gem.guid.bits());
}

void uiequipgem::onbutton_itembag(const UIObject& button) {
  const PartInfo* info = ZQEquipMain::Instance().getPartInfo(_iCurSelectPart);
  const UInt64 guid(button->GetUserDataUInt64());
  if (!info || !ZQPackageMain::Instance().getItemByOnlyId(guid)) return;
  const std::vector<int>& gems = info->gems;
  // Room is either a list shorter than the slot limit or a 0 inside it. With four slots, {11, 0,
  // 12, 13} has room and {11, 14, 12, 13} has none.
  const bool room =
      gems.empty() || std::ssize(gems) < ZQEquipMain::getMaxGemSlotCount() || std::ranges::count(gems, 0) > 0;
  if (!room) return notify("EquipGem_Full");
  ZQEquipMain::Instance().reqInsertGem(_iCurSelectPart, guid);
}

void uiequipgem::onbutton_item(const UIObject& button) {
  ZQEquipMain::Instance().reqRemoveGem(_iCurSelectPart, numberOf(button));
}

void uiequipgem::onbutton_levelup(int slot) {
  const PartInfo* info = ZQEquipMain::Instance().getPartInfo(_iCurSelectPart);
  // The slot may have been emptied since it was drawn; the id is then 0 and no dialog opens.
  if (const int gemId = info ? entryOf(info->gems, slot) : 0)
    uiequipgemcompose::Instance().show(gemId, _iCurSelectPart, slot);
}

void uiequipgem::onbutton_auto(const UIObject&) {
  // The zero guid names no gem, unlike the request that a tap on a bag cell sends.
  ZQEquipMain::Instance().reqInsertGem(_iCurSelectPart, UInt64::zero);
}

void uiequipgem::onbutton_mastergem(const UIObject&) {
  uiequipmaster::Instance().show(uiequipmaster::ShowType::Gem);
}

void uiequipgem::onbutton_access() {
  // The key ends in the part number, so part 3 reads "uiequipgem_itemsource3". A text that is not
  // a number opens nothing.
  if (const auto itemId = toInteger(gameText("uiequipgem_itemsource" + std::to_string(_iCurSelectPart))))
    uiitemsource::Instance().show(*itemId);
}

}  // namespace zq
