/*
 * Shows the item that a partner's slot asks for, with one button whose action depends on the item:
 * equip, find, compose or close. A second panel lists an item's sources or walks through its
 * recipes. The walk is _itemTree, whose last entry is what gets composed: a tap on a material with
 * a recipe extends it, a tap on an earlier entry cuts it back. Composing checks materials and
 * money, plays an effect and sends its request after a delay, which hiding the dialog cancels.
 */
#include "partner/uipartnerequip.h"

#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "item/ZQCsvItem.h"
#include "item/ZQCsvItemcompose.h"
#include "item/ZQCsvItemsource.h"
#include "item/item.enums.h"
#include "item/uiitemsource.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartnerEquip.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartneradvance.h"
#include "shared/ZQCondition.h"
#include "ui/Amounts.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// There is one effect for each number of materials from 1 to kEffects. hideEffects names them one
// by one, so it has to change along with this.
constexpr int kAttributeLines = 5, kEffects = 3;
constexpr double kComposeSeconds = 1;

const ZQCsvItem* itemRow(int itemID) { return ZQCsvItemManager::Instance().getDataByItemID(itemID); }
int held(int itemID) { return ZQPartnerItemManager::Instance().getItemNum(itemID); }
std::string effectName(int materials) { return formatText("fx_ui_partnerequip_%d", materials); }

// Null for an unknown item as well as for one whose iRecipe is 0 or less, which can't be made.
const ZQCsvItemcompose* recipeOf(int itemID) {
  const ZQCsvItem* item = itemRow(itemID);
  return item && item->iRecipe > 0 ? ZQCsvItemcomposeManager::Instance().getDataByID(item->iRecipe) : nullptr;
}

struct Material {
  int itemID;
  std::int64_t have, need;  // it has what the entries before it leave
  bool isShort() const { return have < need; }
};

// Shares the stock out in the order of the entries, so an item that a recipe lists twice isn't
// counted twice. With 5 held and entries of 3 and 4, the first has 5 of 3, while the second has 5
// - 3 = 2 of 4 and is short.
std::vector<Material> materialsOf(const ZQCsvItemcompose& recipe) {
  std::vector<Material> materials;
  std::unordered_map<int, std::int64_t> taken;
  int position = 0;
  for (const int itemID : recipe.listINeedItems) {
    // The position moves on before blank entries are skipped, because the counts line up with the
    // item list, blanks included.
    const int need = entryOf(recipe.listINeedItemCounts, ++position);
    if (itemID == 0) continue;
    materials.push_back({itemID, held(itemID) - taken[itemID], need});
    taken[itemID] += need;
  }
  return materials;
}

bool canPay(const ZQCsvItemcompose& recipe) {
  return ZQCondition::Instance().checkMoney(recipe.n64NeedMoney);
}

// The dungeon's id is the first parameter of a dungeon source. Other kinds of source, and a
// dungeon source without parameters, give nullopt.
std::optional<int> dungeonOf(const ZQCsvItemsource& source) {
  const bool dungeon =
      source.iType == ItemSourceType::SingleEctype || source.iType == ItemSourceType::MultiEctype;
  return dungeon && !source.listIParam.empty() ? std::optional(source.listIParam.front()) : std::nullopt;
}

}  // namespace

// Looked up by id on each call, so that no pointer to a partner is kept between them. May be null.
const ZQPartnerData* uipartnerequip::partner() const {
  return ZQPartnerManager::Instance().getPartner(_nPartnerID);
}

// An unknown partner, or a slot whose item has no table row, leaves the dialog as it was. The
// members are set before showOrRedraw, since drawing reads them.
void uipartnerequip::show(int partnerID, int slot) {
  const ZQPartnerData* owner = ZQPartnerManager::Instance().getPartner(partnerID);
  if (!owner || !itemRow(owner->getSlotItem(slot))) return;
  _nPartnerID = partnerID;
  _nEquipIndex = slot;
  _nItemID = owner->getSlotItem(slot);
  _itemTree = {_nItemID};
  showOrRedraw();
}

void uipartnerequip::onShow() {
  _group_compose->SetActive(false);
  refresh();
}

// Stopping the timer drops a compose request that still waits for its delay.
void uipartnerequip::onHide() {
  _delayTimer.stop();
  hideEffects();
}

void uipartnerequip::hideEffects() {
  for (const UIObject& effect : {_fx_ui_partnerequip_1, _fx_ui_partnerequip_2, _fx_ui_partnerequip_3})
    effect->SetActive(false);
}

void uipartnerequip::close() { UIManager::Instance().onDlgClose(*this); }

void uipartnerequip::refresh() {
  refreshEquip();
  refreshTopList();
  refreshCompose();
}

void uipartnerequip::refreshEquip() {
  const ZQCsvItem* item = itemRow(_nItemID);
  if (!IsShow() || !item || !partner()) return;
  _text_itemname->SetPureText(item->strName);
  _image_qualitybg->SetUIImage(ZQCommon::getQualityIcon(item->iQuality));
  _image_icon->SetSprite(item->strIcon);

  const auto* row = ZQCsvPartnerEquipManager::Instance().getDataByItemID(_nItemID);
  // A default row stands in for an item that has none, so the lines below need no null check.
  const ZQCsvPartnerEquip equip = row ? *row : ZQCsvPartnerEquip();
  for (int line = 1; line <= kAttributeLines; ++line) {
    const UIObject text = GetUIObject(formatText("text_baseattr%d", line));
    const int value = entryOf(equip.listIValue, line);
    const std::string name = entryOf(equip.listStrAttribute, line);
    text->SetActive(value > 0);
    if (value > 0)
      text->SetPureText(
          gameText("uipartnerequip_attrformat", ZQCommon::getCharAttrText(std::string_view(name)), value));
  }
  _text_pro_type->SetPureText(
      redIf(partner()->getLevel() < equip.iLevelNeed, gameText("uipartnerequip_level", equip.iLevelNeed)));
  _text_have->SetPureText(gameText("uipartnerequip_num", held(_nItemID)));

  // Closing is the fallback, set first. It stays when the slot already wears the item, or when the
  // item isn't held and has neither source nor recipe. Otherwise a held item is equipped, and for
  // a missing one a source goes before a recipe.
  setAction("uipartnerequip_ok", &uipartnerequip::close);
  if (entryOf(partner()->getEquip(), _nEquipIndex) == _nItemID) return;
  if (held(_nItemID) > 0)
    setAction("uipartnerequip_equip", &uipartnerequip::onbuttonequip);
  else if (item->iAccess > 0)
    setAction("uipartnerequip_getway", &uipartnerequip::onbuttonway);
  else if (item->iRecipe > 0)
    setAction("uipartnerequip_compose", &uipartnerequip::onbuttoncompose);
}

// Text and handler change together, so the button can't offer one thing and do another.
void uipartnerequip::setAction(const char* text, void (uipartnerequip::*action)()) {
  _text_use->SetPureText(gameText(text));
  onClick(_button_use, [this, action] { (this->*action)(); });
}

void uipartnerequip::onbuttonequip() {
  // An advance that was under way when this opened has given the slot another item.
  if (!partner() || partner()->getSlotItem(_nEquipIndex) != _nItemID) return;
  // A level that is too low is told to the player; other states that don't allow wearing end
  // without a message.
  const auto state = partner()->getSlotState(_nEquipIndex);
  if (state == ZQPartnerData::Slot::LevelLow) return notify("uipartneradvance_levelneed");
  if (state != ZQPartnerData::Slot::Wearable) return;
  // The request counts slots from 0, the dialog from 1: slot 1 is sent as 0.
  ZQPartnerManager::Instance().reqPartnerAddEquip(_nPartnerID, _nItemID, _nEquipIndex - 1);
  SetShow(false);
  uipartneradvance::Instance().playEquipEffect(_nEquipIndex);
}

void uipartnerequip::onbuttonway() {
  _group_compose->SetActive(true);
  showSource(_nItemID);
}

void uipartnerequip::onbuttoncompose() {
  _group_compose->SetActive(true);
  _group_source->SetActive(false);
  // Starts again from the slot's own item, whatever an earlier walk left in the tree.
  _itemTree = {_nItemID};
  showTree();
}

void uipartnerequip::showTree() {
  refreshTopList();
  refreshCompose();
}

void uipartnerequip::refreshTopList() {
  if (!IsShow()) return;
  int position = 0;
  for (const int itemID : _itemTree) {
    const UIObject entry = _uilist_equip->TryAddListItem();
    // The last entry is the one being composed, so it is marked and has no button. In a tree of 3,
    // a tap can go back to position 1 or 2.
    const bool last = ++position == std::ssize(_itemTree);
    showItem(entry->FindChild("group_mat"), itemID);
    entry->FindChild("image_point")->SetActive(position > 1);
    entry->FindChild("image_chosen")->SetActive(last);
    const UIObject button = entry->FindChild("button_chosen");
    button->SetActive(!last);
    bindButton(button, position, [this](int chosen) { onbuttonchosen(chosen); });
  }
  _uilist_equip->EndTryAddListItem();
}

void uipartnerequip::onbuttonchosen(int position) {
  // Keeps the entries up to the one tapped: position 2 of A, B, C leaves A, B. The lower bound of
  // 1 matters because refreshCompose and onbutton_compose call back() on the tree without a check,
  // which an empty one wouldn't allow.
  _itemTree.resize(std::clamp<std::ptrdiff_t>(position, 1, std::ssize(_itemTree)));
  showTree();
}

void uipartnerequip::refreshCompose() {
  if (!IsShow()) return;
  const ZQCsvItem* outcome = itemRow(_itemTree.back());
  _text_namechosen->SetPureText(outcome ? outcome->strName : "");
  showItem(_group_outcome, _itemTree.back());
  // Blank first, so that an item without a recipe doesn't keep the cost of the one before.
  _text_cost->SetPureText("");
  if (const ZQCsvItemcompose* recipe = recipeOf(_itemTree.back())) {
    for (const Material& material : materialsOf(*recipe)) {
      // Earlier entries may have asked for more than there is: 2 held against entries of 3 and 1
      // leaves -1 for the second, shown as 0/1.
      const std::string count = formatText("%d/%d", std::max<std::int64_t>(material.have, 0), material.need);
      UIManager::Instance().quickSetItemByItemID(
          _uilist_mat->TryAddListItem(), material.itemID,
          {.countText = redIf(material.isShort(), count),
           .onClick = [this](const UIEvent& event) { onbuttonitem(numberOf(event.control)); },
           .userData = material.itemID});
    }
    const ZQConfig& config = ZQConfig::Instance();
    _text_cost->SetPureText(UIManager::getColorString(
        recipe->n64NeedMoney.toString(), canPay(*recipe) ? config.strColorGreen : config.strColorRed));
  }
  _uilist_mat->EndTryAddListItem();
}

// A material that can itself be made becomes the tree's new last entry. For others the sources are
// shown and the tree stays, so onbutton_back returns to the same recipe.
void uipartnerequip::onbuttonitem(int itemID) {
  if (const ZQCsvItem* item = itemRow(itemID); !item || item->iRecipe <= 0) return showSource(itemID);
  _itemTree.push_back(itemID);
  _group_source->SetActive(false);
  showTree();
}

void uipartnerequip::onbutton_compose(const UIObject&) {
  const ZQCsvItemcompose* recipe = recipeOf(_itemTree.back());
  if (!recipe) return;
  const std::vector<Material> materials = materialsOf(*recipe);
  // Materials are checked before money, so a player who lacks both is told of the materials.
  if (std::ranges::any_of(materials, &Material::isShort)) return notify("uiitemcompose_lackmat");
  if (!canPay(*recipe)) return notify("uiitemcompose_lackmoney");
  hideEffects();
  // A recipe with more than kEffects materials, or none, is still composed, but without an effect.
  // Blank entries don't count, as materialsOf has left them out.
  if (const auto count = static_cast<int>(materials.size()); count >= 1 && count <= kEffects) {
    const UIObject effect = GetUIObject(effectName(count));
    effect->SetActive(true);
    effect->ReplayParticle();
    effect->PlayAnimator(effectName(count));
  }
  // The recipe is fixed now, because the player may tap through the tree before delayReq runs, and
  // the request must be for what was just checked.
  _delaySendData = recipe->iID;
  _delayTimer.once(kComposeSeconds, [this] { delayReq(); });
}

void uipartnerequip::delayReq() { ZQPartnerItemManager::Instance().reqComposePartnerItem(_delaySendData, 1); }

void uipartnerequip::showSource(int itemID) {
  _nSourceItemID = itemID;
  const ZQCsvItem* item = itemRow(itemID);
  if (!item || item->iAccess == 0) return;
  _text_source->SetPureText(gameText("uiitemsource_sourcename", item->strName));
  _group_source->SetActive(true);
  _nItemSourceID = item->iAccess;
  // Kept because the rows' buttons carry just a position, which onButtonClick looks up in this
  // list. Rows and list must therefore keep the same order.
  _listItemSource = ZQCsvItemsourceManager::Instance().getDataListByID(_nItemSourceID);
  int position = 0;
  for (const ZQCsvItemsource* source : _listItemSource) {
    const UIObject row = _uilist_source->TryAddListItem();
    const auto id = dungeonOf(*source);
    const auto* dungeon = id ? ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(*id) : nullptr;
    row->FindChild("text_type")->SetPureText(source->strButtonName);
    row->FindChild("text_sourcename")->SetPureText(dungeon ? dungeon->strEctypeName : "");
    // A source that is no dungeon has no id, and so neither a name nor a lock.
    row->FindChild("image_lock")->SetActive(id && ZQActorEctype::Instance().isLocked(*id));
    bindButton(row->FindChild("button_source"), ++position, [this](int chosen) { onButtonClick(chosen); });
  }
  _uilist_source->EndTryAddListItem();
}

void uipartnerequip::onButtonClick(int position) {
  const ZQCsvItemsource* source = entryOf(_listItemSource, position);
  // The dialog stays open when the source's function returns false.
  if (source && uiitemsource::Instance().doSourceFunction(*source, _nSourceItemID)) SetShow(false);
}

void uipartnerequip::onbutton_back(const UIObject&) {
  _group_source->SetActive(false);
  // The sources of the slot's own item were opened without a recipe behind them, so the whole
  // panel goes. For a material just the source group goes, and the recipe is there again.
  if (_nSourceItemID == _nItemID) _group_compose->SetActive(false);
}

}  // namespace zq
