// The panels of the chosen piece: dyeing, its details and destroying it; and the sum of all pieces'
// attributes.
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "fashion/ZQCsvDyeskinconfig.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQCsvFashionColor.h"
#include "fashion/ZQFashion.h"
#include "fashion/ZQFashionConstants.h"
#include "fashion/uifashion.h"
#include "item/ZQCsvItem.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "ui/Amounts.h"
#include "ui/AttributeRows.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Plain colour IDs start at 1 and stay below kUndyed; offeredColors relies on this to tell the
// three sorts of choice apart.
constexpr int kRandom = ZQFashionConstants::RandomColorID, kUndyed = ZQFashionConstants::OriginColorID;

ZQFashion& wardrobe() { return ZQFashion::Instance(); }

// What one dyeing takes: count pieces of item, and money for the whole dyeing rather than per
// piece.
struct DyeCost {
  int item, count;
  UInt64 money;

  bool lacksMoney() const { return ZQPackageMain::Instance().getMoney() < money; }
};

// kRandom takes both its item and its counts from the fashion row. Every other colour, kUndyed
// included, needs a row in the colour table for its item, while the count still comes from the
// fashion row by slot. The money follows the count: at a price of 200 and a count of 3 it is 600.
// An unknown colour is logged and has no cost.
std::optional<DyeCost> dyeCost(const ZQCsvFashion& row, int slot, int color) {
  const auto cost = [&](int item, const std::vector<int>& counts) {
    // The floor at 0 matters for the cast below: a negative count would turn into a huge unsigned
    // factor.
    const int count = std::max(entryOf(counts, slot), 0);
    return DyeCost{item, count, UInt64(row.n64DyeMoney.value() * static_cast<std::uint64_t>(count))};
  };
  if (color == kRandom) return cost(row.iRandomItemID, row.listIRandomItemNum);
  if (const auto* dye = ZQCsvFashionColorManager::Instance().getDataByID(color))
    return cost(dye->iDyeItem, row.listINormalItemNum);
  printLog("ERR", "there is no fashion colour %d", color);
  return std::nullopt;
}

// Tells the player what stands in the way.
bool canDye(int onlyID, int slot, int color) {
  // The piece is looked up afresh by its only ID, because this also runs after the player has
  // answered a question. A piece that can't be found or a slot beyond its last ends here without a
  // notice.
  const FashionPiece piece(wardrobe().getDataByOnlyID(onlyID));
  if (!piece || slot > piece.slotCount()) return false;
  const auto refuse = [](const char* text) {
    notify(text);
    return false;
  };
  // Only a definite colour can equal the one the slot has, so kRandom skips this comparison.
  if (color != kRandom && color == piece.colorID(slot)) return refuse("uifashion_dyesamecolor");
  const auto cost = dyeCost(*piece.row, slot, color);
  if (!cost) return false;
  // Items are checked before money, so a player short of both is told of the items alone.
  if (ZQPackageMain::Instance().getItemNumber(cost->item) < cost->count) return refuse("uifashion_lackitem");
  return !cost->lacksMoney() || refuse("uifashion_lackmoney");
}

// The colour choices of a slot, as its list shows them.
std::vector<int> offeredColors(const FashionPiece& piece, int slot) {
  // The piece must have dyes, which _refreshColorList ensures by asking for a slot first. A count
  // of 3 gives kRandom, kUndyed, 1, 2, 3; a count of 0 leaves kRandom alone.
  std::vector<int> colors{kRandom};
  // The cap keeps the plain colours from reaching kUndyed, which would then be in the list twice.
  const int count = std::min(entryOf(piece.dyes()->listIDyeCount, slot), kUndyed - 1);
  if (count > 0) colors.push_back(kUndyed);
  for (int color = 1; color <= count; ++color) colors.push_back(color);
  return colors;
}

UIObject slotGroup(const UIObject& groups, int slot) {
  return groups->FindChild("group_color_" + std::to_string(slot));
}

AttributeLines attributesOf(const ZQCsvFashion& row) {
  return attributeLines(row.listStrPropName, row.listIPropValue);
}

}  // namespace

// Hiding the panel closes the details with it; showing it again leaves them closed until their
// button is pressed.
void uifashion::_hideDyeGroup(bool hide) {
  _button_show->SetActive(hide);
  _button_hide->SetActive(!hide);
  _group_dye->SetActive(!hide);
  _group_actor->PlayAnimation(hide ? "actor_in" : "actor_out", 0);
  if (hide) _group_item_detail->SetActive(false);
}

// Redraws everything that depends on the chosen piece. A preview swaps the save and revert buttons
// for its own revert button.
void uifashion::refreshDyeInfo() {
  if (!IsShow()) return;
  const bool previewing = _isPreviewing();
  _image_previewbg->SetActive(previewing);
  _button_previewrevert->SetActive(previewing);
  _button_save->SetActive(!previewing);
  _button_revert->SetActive(!previewing);

  const FashionPiece piece = chosenPiece();
  const bool dyeable = piece.slotCount() > 0;
  // A preview may try colours on, but only an owned piece can be dyed.
  _button_dyecolor->SetActive(dyeable && piece.owned);
  _group_cannot->SetActive(true);
  _group_cannot->FindChild("text_cant")->SetActive(!dyeable);
  _refreshFashionItem(_group_chosenfashionitem, piece);
  // Pieces differ in their number of slots: slot 3 falls back to 1 on a piece with two. This has
  // to come before the slots and the colours are drawn, as both read the index.
  if (_nSelectDyeIndex > piece.slotCount()) _nSelectDyeIndex = 1;
  refreshSlots(piece);
  _uilist_color->SetActive(dyeable);
  _scrollbar_colorlist->SetActive(dyeable);
  _refreshColorList();
}

// Goes through all the slots the screen has room for, not just those of the piece, so that covers
// and toggles left from the piece before are put right.
void uifashion::refreshSlots(const FashionPiece& piece) {
  for (int slot = 1; slot <= ZQFashionConstants::MaxDyeNum; ++slot) {
    const bool exists = slot <= piece.slotCount();
    _group_cannot->FindChild("image_cant" + std::to_string(slot))->SetActive(!exists);
    _group_cannot->FindChild("image_colors_cant" + std::to_string(slot))->SetActive(!exists);
    const UIObject group = slotGroup(_group_colors, slot), toggle = group->FindChild("toggle_chosendyeindex");
    toggle->SetEnabled(exists);
    setChoice(toggle, exists && slot == _nSelectDyeIndex, slot,
              [this](const UIObject& changed) { ontoggle_chosendyeindex(changed); });
    if (!exists) continue;
    group->FindChild("text_dyeindex")->SetPureText(formatText("%s%d", gameText("uifashion_partname"), slot));
    showColor(group->FindChild("image_color"), group->FindChild("image_colorno"), piece.color(slot));
  }
}

// Settles which colour is being tried in the chosen slot, then builds a row for each colour on
// offer and prices the choice.
void uifashion::_refreshColorList() {
  if (const FashionPiece piece = chosenPiece(); piece.slotCount() > 0) {
    const std::vector<int> colors = offeredColors(piece, _nSelectDyeIndex);
    const std::optional<int> present = piece.colorID(_nSelectDyeIndex);
    if (!present) printLog("ERR", "piece %d has no colour in slot %d", piece.number(), _nSelectDyeIndex);
    // A reference into the stored choices, so a fallback picked below is remembered and is what
    // _refreshDyeItem prices.
    int& choice = colorChoice();
    // A choice that is still on offer is kept. Otherwise the slot's present colour is taken, and
    // kRandom if that isn't offered either. An empty present equals none of the colours, so it is
    // never dereferenced.
    if (!std::ranges::count(colors, choice))
      choice = std::ranges::count(colors, present) ? *present : kRandom;

    for (const int color : colors) {
      const bool plain = color != kRandom && color != kUndyed;
      const UIObject row = _uilist_color->TryAddListItem(), swatch = row->FindChild("group_normal");
      row->FindChild("group_random")->SetActive(color == kRandom);
      row->FindChild("group_no")->SetActive(color == kUndyed);
      row->FindChild("image_equip")->SetActive(plain && color == present);
      swatch->SetActive(plain);
      if (const auto tint =
              plain ? ZQFashion::getDyeColor(piece.dyes(), _nSelectDyeIndex, color) : std::nullopt)
        swatch->FindChild("image_normal")->SetColor(_fillColorAlpha(*tint));
      setChoice(row->FindChild("toggle_chosencolor"), color == choice, color,
                [this](const UIObject& changed) { ontoggle_chosencolor(changed); });
    }
    _uilist_color->EndTryAddListItem();
  }
  // Also needed for a piece without slots, or the cost of the piece before would stay on the
  // screen.
  _refreshDyeItem();
}

// Without a cost, as for a preview or a piece that can't be dyed, the item and the money show
// dashes. If only the item's row is missing, the name is blank and the source button hidden, but
// the amounts still show.
void uifashion::_refreshDyeItem() {
  const FashionPiece piece = chosenPiece();
  const auto cost = piece.owned && piece.slotCount() > 0
                        ? dyeCost(*piece.row, _nSelectDyeIndex, colorChoice())
                        : std::nullopt;
  const auto* item = cost ? ZQCsvItemManager::Instance().getDataByItemID(cost->item) : nullptr;
  _text_needitemname->SetPureText(item ? item->strName : "");
  ItemCell cell;
  if (cost)
    cell.needCount = std::int64_t{cost->count};
  else
    cell.needCount = "--/--";
  UIManager::Instance().quickSetItemByItemID(_group_needitem, cost ? cost->item : 0, cell);
  _button_source->SetActive(item != nullptr);
  _text_money->SetText(cost ? colorIfShort(cost->money.toString(), cost->lacksMoney(), ShortColor::RedOrWhite)
                            : "--");
}

// Toggles going off and the slot already chosen are ignored. The index is stored before the
// redraw, so an event that the redraw raises for the same slot stops at this check.
void uifashion::ontoggle_chosendyeindex(const UIObject& toggle) {
  const int slot = numberOf(toggle);
  const FashionPiece piece = chosenPiece();
  if (!toggle->GetToggleOn() || slot == _nSelectDyeIndex || slot < 1 || slot > piece.slotCount()) return;
  _nSelectDyeIndex = slot;
  refreshSlots(piece);
  _refreshColorList();
  _refreshUIActor();
}

void uifashion::ontoggle_chosencolor(const UIObject& toggle) {
  const int color = numberOf(toggle);
  // The test for a toggle going off comes first, so such an event never reaches the exchange and
  // can't overwrite the choice.
  if (!toggle->GetToggleOn() || std::exchange(colorChoice(), color) == color) return;
  // The rows stay as they are and only the other toggles are cleared; the events of those going
  // off end at the check above.
  for (int i = 0, count = _uilist_color->GetListItemCount(); i < count; ++i)
    if (const UIObject other = _uilist_color->GetListItemByIndex(i)->FindChild("toggle_chosencolor");
        other->GetUserDataNumber() != color)
      other->SetToggleOn(false);
  _refreshDyeItem();
  _refreshUIActor();
}

// The piece, slot and colour are copied into the question, so the answer applies to what was asked
// even if the choice changes meanwhile.
void uifashion::onbutton_dyecolor(const UIObject&) {
  const int onlyID = chosenPiece().number(), slot = _nSelectDyeIndex, color = colorChoice();
  if (canDye(onlyID, slot, color))
    ask(gameText("uifashion_confirmdye"), [=] { onDyeColor(onlyID, slot, color); });
}

// Checked a second time, since items, money or the piece may have changed while the question was
// open.
void uifashion::onDyeColor(int onlyID, int slot, int color) {
  if (canDye(onlyID, slot, color)) wardrobe().reqFashionColor(onlyID, slot, color);
}

void uifashion::onbutton_details(const UIObject&) {
  // Switched before the refresh, which does nothing while the details are hidden.
  _group_item_detail->SetActive(!_group_item_detail->IsActive());
  _refreshDetails();
}

void uifashion::_refreshDetails() {
  if (!_group_item_detail->IsActive()) return;
  const FashionPiece piece = chosenPiece();
  if (!piece) return _group_item_detail->SetActive(false);
  const ZQCsvFashion& row = *piece.row;
  _group_item_detail->FindChild("text_name")
      ->SetText(ZQCommon::getQualityColoredText(row.iQuality, row.strName));
  _group_item_detail->FindChild("text_tip")->SetText(row.strItemTip);
  _text_scorevalue->SetPureText(std::to_string(row.iScore));
  _button_destroy->SetActive(wardrobe().canDestroy(piece.number()));
  const ZQConfig& config = ZQConfig::Instance();
  // Blue marks attributes that count for the role; those of a preview or of an owned piece without
  // bAddAttr are gray.
  const bool counts = piece.owned && piece.owned->bAddAttr;
  fillAttributeList(_uilist_attr, attributesOf(row), "text_attr", "text_attrvalue",
                    {.color = counts ? config.strColorBlue : config.strColorGray});
}

void uifashion::onbutton_destroy(const UIObject&) {
  const FashionPiece piece = chosenPiece();
  // A preview has nothing to destroy.
  if (!piece.owned) return;
  const auto* item = ZQCsvItemManager::Instance().getDataByItemID(piece.row->iDestroyGetItem);
  const std::string name =
      item ? UIManager::getColorString(item->strName, ZQCommon::getQulityColor(item->iQuality)) : "";
  ask(gameText("uifashion_confirmdestroy", formatText("[%s] x %d", name, piece.row->iDestroyItemNum)),
      [onlyID = piece.number()] { onConfirmDestroy(onlyID); });
}

void uifashion::onConfirmDestroy(int onlyID) {
  if (wardrobe().canDestroy(onlyID)) wardrobe().reqFashionDecompose(onlyID);
}

// The sums are worked out only on opening. Attributes are merged by name in the order they first
// turn up: two pieces with 10 and 15 of the same one give a single line of 25. Pieces without
// bAddAttr are left out.
void uifashion::showSumAttr(bool show) {
  _group_sumattr->SetActive(show);
  _image_btnplus->SetActive(!show);
  _image_btnreduce->SetActive(show);
  if (!show) return;
  AttributeLines sums;
  for (int part = 1; part <= FashionPart::Fashion_Max; ++part)
    for (const ZQFashionData* piece : wardrobe().getDataListByFuncType(part)) {
      if (!piece->bAddAttr) continue;
      for (const AttributeLine& line : attributesOf(*piece->FashionCsv))
        if (const auto sum = std::ranges::find(sums, line.name, &AttributeLine::name); sum != sums.end())
          sum->value += line.value;
        else
          sums.push_back(line);
    }
  fillAttributeList(_uilist_sumattr, sums, "text_name", "text_value");
}

void uifashion::onbutton_help(const UIObject&) {
  const bool show = !_image_info->IsActive();
  _image_info->SetActive(show);
  if (show) _text_info->SetText(gameText("uifashion_sumattrdesc", ZQFashion::getAttrPieceCount()));
}

void uifashion::onbutton_fashionsource(const UIObject& button) {
  UIManager::Instance().onSourceItemID(button);
}

}  // namespace zq
