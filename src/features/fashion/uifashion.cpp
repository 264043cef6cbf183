/*
 * Runs the wardrobe window: a row for each part, a paged grid in the open one, and a model that
 * wears what is chosen. A choice is one number per part: an only id for an owned piece, a negated
 * table id for a preview, 0 for none. Choices are a trial until save sends them. The handlers
 * change the choice, part or page first and then redraw; refresh draws everything anew, while the
 * smaller methods redo a grid, a cell, a badge or the model.
 */
#include "fashion/uifashion.h"

#include "actor/PlayerOutfit.h"
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQFashion.h"
#include "fashion/ZQFashionConstants.h"
#include "item/ZQPackageMain.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/protocol.enums.h"
#include "trade/ZQCsvFashionitem.h"
#include "ui/ModelPreview.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

constexpr int kPageSize = 9;
constexpr double kPartHeight = 105, kGridHeight = 550;
// The rows are added in this order and partRow finds them by part minus 1, so the parts must stand
// here in ascending order from 1. The first is the one open at the start.
constexpr int kParts[] = {FashionPart::Fashion_Cloth, FashionPart::Fashion_Hair, FashionPart::Fashion_Face,
                          FashionPart::Fashion_Emotion};
static_assert(std::size(kParts) == FashionPart::Fashion_Max);

using Colors = std::array<std::optional<std::string>, ZQFashionConstants::MaxDyeNum>;

ZQFashion& wardrobe() { return ZQFashion::Instance(); }

// Reads without adding a key, so it can serve const methods; a missing part counts as 0, nothing
// chosen.
int valueOf(const std::map<int, int>& map, int key) {
  const auto at = map.find(key);
  return at == map.end() ? 0 : at->second;
}

// The owned pieces, then the kinds of the role's own sex that it doesn't own.
std::vector<FashionPiece> listedPieces(int part) {
  std::vector<FashionPiece> pieces;
  for (const ZQFashionData* piece : wardrobe().getDataListByFuncType(part)) pieces.emplace_back(piece);
  if (const auto* previews = wardrobe().getPreviewCsvList(part))
    for (const ZQCsvFashion* row : *previews)
      if (row->iSex == ZQActorMain::Instance().getSex() && !wardrobe().existFashionData(row->iID))
        pieces.emplace_back(row);
  return pieces;
}

AvatarLook defaultLook() {
  const ZQActorMain& role = ZQActorMain::Instance();
  return PlayerOutfit().look(role.getProfession(), role.getSex());
}

// What was tried on before must not show through: a slot without a colour is undyed.
void wear(const UIObject& model, int part, const std::string& file, const std::string& tile, Colors colors) {
  // An emotion has neither tile nor colours, so it leaves before they are filled in.
  if (part == FashionPart::Fashion_Emotion) return model->ChangeEmotion(file, true);
  for (auto& color : colors)
    if (!color || color->empty()) color = ZQFashionConstants::OriginColor;
  wearOnModel(model, PlayerOutfit::avatarPart(part), file, tile, colors);
}

// Slots that the look has no colour for stay empty here, and wear makes them undyed. The copies
// don't check their length, so the look must not hold more colours than MaxDyeNum.
void wearDefault(const UIObject& model, int part, const AvatarLook& body) {
  Colors colors;
  if (part == FashionPart::Fashion_Cloth) std::ranges::copy(body.armourColors, colors.begin());
  if (part == FashionPart::Fashion_Hair) std::ranges::copy(body.hairColors, colors.begin());
  if (part == FashionPart::Fashion_Face) colors[0] = body.ornamentColor;
  const int on = PlayerOutfit::avatarPart(part);
  const auto& file = part == FashionPart::Fashion_Emotion ? body.emotion : body.parts[on];
  wear(model, part, file.value_or(""), body.tiles[on].value_or(""), colors);
}

UIObject pieceToggle(const UIObject& row) { return row->FindChildEX("group_item/toggle_chosenitem"); }

}  // namespace

void uifashion::onInit() { ZQEventManager::Instance().addListener(_listener); }

// Changes that come while the window is hidden may be skipped for the money, because onShow reads
// it again.
void uifashion::onEvent(const ZQEvent& event) {
  if (event.eEventConstants == ZQEventConstants::ItemChange && IsShow()) _refreshDyeItem();
  if (event.eEventConstants == ZQEventConstants::Money && IsShow()) refreshMoney();
}

// The choices are reset first because refresh draws from them, and the body is shown before
// refresh dresses it.
void uifashion::onShow() {
  _initSelectInfo();
  const AvatarLook body = defaultLook();
  showModel(_uiactor_fashion, body.model.value_or(""));
  wearOnModel(_uiactor_fashion, ZQAvatarPart::Face, body.parts[ZQAvatarPart::Face].value_or(""), {}, {});
  _hideDyeGroup(true);
  showSumAttr(false);
  _image_info->SetActive(false);
  refresh();
  refreshMoney();
}

void uifashion::onHide() { playIdle(_uiactor_fashion); }

void uifashion::onFashionEquip() {
  if (IsShow()) playAction(_uiactor_fashion, "dress");
}

// Chooses the worn piece of each part and turns to its page. With nine to a page, a worn piece at
// index 10 opens the second page; with nothing worn, or a worn piece that isn't listed, it is the
// first.
void uifashion::_initSelectInfo() {
  _nSelectFashionType = kParts[0];
  _nSelectDyeIndex = 1;
  for (const int part : kParts) {
    const int worn = wardrobe().getEquipFashion(part);
    choose(part, worn);
    const auto pieces = listedPieces(part);
    const auto at = std::ranges::find(pieces, worn, &FashionPiece::number);
    pager(part).setCount(static_cast<int>(pieces.size()));
    pager(part).turnToEntry(at == pieces.end() ? 0 : static_cast<int>(at - pieces.begin()));
  }
}

// A piece that has left the grid, destroyed or bought at last, gives way to the worn one.
void uifashion::dropStaleChoices() {
  for (const int part : kParts) {
    const FashionPiece piece = chosenPiece(part);
    // A part with nothing chosen passes this test too and takes up the worn piece, or stays at 0
    // when there is none.
    if (!piece || (piece.isPreview() && wardrobe().existFashionData(piece.row->iID))) {
      const int worn = wardrobe().getEquipFashion(part);
      choose(part, worn);
      // It may look like the spare copy that has just gone: the next touch must not destroy it.
      if (wardrobe().canDestroy(worn)) _group_item_detail->SetActive(false);
    }
  }
}

// Splits the number so that at most one of the two maps is set for a part: 12 stores only id 12
// and preview 0, while -305 stores only id 0 and preview 305. The colours tried on belonged to the
// former piece and are dropped.
void uifashion::choose(int part, int number) {
  _dicSelectFashionOnlyID[part] = std::max(number, 0);
  _dicSelectPreviewCsvID[part] = std::max(-number, 0);
  _dicSelectDyeColorCsvID.erase(part);
}

// A preview goes before an owned piece. When the lookup finds nothing, the piece is empty and
// tests as false.
FashionPiece uifashion::chosenPiece(int part) const {
  if (const int preview = valueOf(_dicSelectPreviewCsvID, part))
    return FashionPiece(ZQCsvFashionManager::Instance().getDataByID(preview));
  return FashionPiece(wardrobe().getDataByOnlyID(valueOf(_dicSelectFashionOnlyID, part)));
}

bool uifashion::_isPreviewing() const {
  return std::ranges::any_of(_dicSelectPreviewCsvID, [](const auto& entry) { return entry.second != 0; });
}

// An id that isn't owned, 0 included, is no difference, so a part under a preview doesn't count as
// changed.
bool uifashion::differsFromWorn(const WornSet& set) {
  return std::ranges::any_of(set, [](const auto& entry) {
    const auto [part, id] = entry;
    return wardrobe().getDataByOnlyID(id) && id != wardrobe().getEquipFashion(part);
  });
}

// The set is a copy because its gaps are filled in. With hair 12 chosen and a cloth on preview
// over the worn cloth 7, the request names cloth 7 and hair 12; a part that wears nothing goes as
// 0.
void uifashion::save(WornSet set) {
  if (!differsFromWorn(set)) return;
  // Only what is named stays on, so a part under a preview names what it wears.
  for (const int part : kParts)
    if (!wardrobe().getDataByOnlyID(set[part])) set[part] = wardrobe().getEquipFashion(part);
  wardrobe().reqFashionEquip(set[FashionPart::Fashion_Cloth], set[FashionPart::Fashion_Hair],
                             set[FashionPart::Fashion_Face], set[FashionPart::Fashion_Emotion]);
}

// Made on first use and kept, so a part returns to its own page when it is opened again.
Pager& uifashion::pager(int part) { return _dicSelectFashionPage.try_emplace(part, kPageSize).first->second; }

UIObject uifashion::partRow(int part) const { return _uilist_fashionlist->GetListItemByIndex(part - 1); }

UIObject uifashion::grid() const {
  return partRow(_nSelectFashionType)
      ->FindChildEX("toggle_chosentype/group_fashions/scrollview_fashions/viewport/uilist_fashionitem");
}

// Stale choices go first, since all that follows reads them.
void uifashion::refresh() {
  if (!IsShow()) return;
  dropStaleChoices();
  for (const int part : kParts) {
    const bool chosen = part == _nSelectFashionType;
    const UIObject row = _uilist_fashionlist->TryAddListItem();
    row->SetUserDataNumber(part);
    // The open part is 105 + 550 = 655 high to make room for its grid; the others stay at 105.
    row->SetHeight(kPartHeight + (chosen ? kGridHeight : 0));
    const UIObject toggle = row->FindChild("toggle_chosentype");
    setChoice(toggle, chosen, part, [this](const UIObject& changed) { ontoggle_chosentype(changed); });
    toggle->FindChild("text_fashiontype")->SetPureText(gameText("FashionPart" + std::to_string(part)));
    toggle->FindChild("group_fashions")->SetActive(chosen);
  }
  // partRow finds rows by their index, so the list must be complete before the badges and the grid
  // are drawn.
  _uilist_fashionlist->EndTryAddListItem();
  for (const int part : kParts) _refreshRedPoint(part);
  refreshGrid();
  refreshDyeInfo();
  _refreshDetails();
  _refreshUIActor();
  refreshSumScore();
}

void uifashion::refreshGrid() {
  const auto pieces = listedPieces(_nSelectFashionType);
  Pager& pages = pager(_nSelectFashionType);
  // Set before begin and end are read: the pieces may have become fewer, and the loop uses both as
  // indexes into them.
  pages.setCount(static_cast<int>(pieces.size()));
  const int chosen = chosenPiece().number();
  const UIObject list = grid();
  for (int i = pages.begin(); i < pages.end(); ++i) {
    const FashionPiece& piece = pieces[i];
    const UIObject row = list->TryAddListItem(), cell = row->FindChild("group_item"),
                   toggle = pieceToggle(row);
    // The number ties the row to its piece; ontoggle_chosenitem and refreshSelectFashionItem find
    // rows by it.
    row->SetUserDataNumber(piece.number());
    setChoice(toggle, piece.number() == chosen, piece.number(),
              [this](const UIObject& changed) { ontoggle_chosenitem(changed); });
    // Comes before the badge is drawn, so the chosen piece shows none.
    if (piece.number() == chosen) markSeen(chosen);
    toggle->FindChild("image_redpoint")->SetActive(piece.owned && piece.owned->bNew);
    cell->FindChild("image_preview")->SetActive(piece.isPreview());
    cell->FindChild("image_previewiconbg")->SetActive(piece.isPreview());
    _refreshFashionItem(cell, piece);
  }
  list->EndTryAddListItem();

  const UIObject line =
      partRow(_nSelectFashionType)
          ->FindChildEX("toggle_chosentype/group_fashions/scrollview_fashions/group_button");
  line->FindChild("text_pages")->SetPureText(pages.text());
  onClick(line->FindChild("button_pageup"), [this] { onbutton_pageup(); });
  onClick(line->FindChild("button_pagedown"), [this] { onbutton_pagedown(); });
}

// Also takes an empty piece, which hides the icon and the frame. A preview has no colours of its
// own, so its slots show neither a swatch nor the undyed mark.
void uifashion::_refreshFashionItem(const UIObject& cell, const FashionPiece& piece) {
  const UIObject icon = cell->FindChild("image_icon"), frame = cell->FindChild("image_qualitybg");
  icon->SetActive(bool(piece));
  frame->SetActive(bool(piece));
  if (piece) {
    icon->SetUIImage(piece.row->strIcon);
    frame->SetUIImage(ZQCommon::getQualityIcon(piece.row->iQuality));
  }
  cell->FindChild("image_equip")->SetActive(piece.owned && piece.owned->bEquip);
  for (int slot = 1; slot <= ZQFashionConstants::MaxDyeNum; ++slot)
    showColor(cell->FindChild("image_color" + std::to_string(slot)),
              cell->FindChild("image_colorno" + std::to_string(slot)),
              piece.owned ? piece.color(slot) : std::nullopt);

  // The button shows on a preview that some item grants, and carries that item's id for its
  // handler.
  const auto* granting =
      piece.isPreview() ? ZQCsvFashionitemManager::Instance().getDataByFashionid(piece.row->iID) : nullptr;
  const UIObject source = cell->FindChild("button_fashionsource");
  source->SetActive(granting != nullptr);
  source->SetUserDataNumber(granting ? granting->iItemid : 0);
  onClick(source, [this, source] { onbutton_fashionsource(source); });
}

// Keeps the prefix and the three colour bytes and makes the colour opaque: 0x11223344 becomes
// 0x112233ff.
std::string uifashion::_fillColorAlpha(const std::string& color) { return color.substr(0, 8) + "ff"; }

// There are three cases: no colour hides both images, the original colour shows the undyed mark,
// and any other shows the swatch.
void uifashion::showColor(const UIObject& swatch, const UIObject& undyed,
                          const std::optional<std::string>& color) {
  const bool dyed = color && color != ZQFashionConstants::OriginColor;
  swatch->SetActive(dyed);
  undyed->SetActive(color && !dyed);
  if (dyed) swatch->SetColor(_fillColorAlpha(*color));
}

void uifashion::refreshSelectFashionItem(int onlyID) {
  if (!IsShow()) return;
  const UIObject list = grid();
  // The piece is fetched again by its id, because the answer to a dye has put a new object in its
  // place. If it lies on another page, no cell matches.
  for (int i = 0, count = list->GetListItemCount(); i < count; ++i)
    if (const UIObject row = list->GetListItemByIndex(i); row->GetUserDataNumber() == onlyID)
      _refreshFashionItem(row->FindChild("group_item"), FashionPiece(wardrobe().getDataByOnlyID(onlyID)));
  // The panel and the model show the chosen piece on whichever page it lies.
  refreshDyeInfo();
  _refreshUIActor();
}

void uifashion::_refreshRedPoint(int part) {
  partRow(part)->FindChildEX("toggle_chosentype/image_redpoint")->SetActive(wardrobe().getRedPoint(part));
}

// The badge of the part is drawn again just when a mark was really cleared. The numbers come from
// the open grid, hence the open part.
void uifashion::markSeen(int number) {
  if (wardrobe().reqHitNewFahion(number)) _refreshRedPoint(_nSelectFashionType);
}

void uifashion::_refreshUIActor() {
  const AvatarLook body = defaultLook();
  for (const int part : kParts) {
    const FashionPiece piece = chosenPiece(part);
    if (!piece) {
      wearDefault(_uiactor_fashion, part, body);
      continue;
    }
    Colors colors;
    for (int slot = 1; slot <= piece.slotCount(); ++slot) {
      const int tried = _dicSelectDyeColorCsvID[part][slot];
      // A colour being tried goes before the saved one. No trial is 0 and a random colour is -1,
      // so both show the piece as it is dyed now. Slots past slotCount stay empty and end up
      // undyed.
      colors[slot - 1] = tried > 0 ? ZQFashion::getDyeColor(piece.dyes(), slot, tried) : piece.color(slot);
    }
    wear(_uiactor_fashion, part, piece.row->strModel, piece.row->strTextureTile, colors);
  }
}

void uifashion::refreshSumScore() {
  if (IsShow()) _text_value->SetPureText(gameText("uifashion_score", wardrobe().getFashionSumScore()));
}

void uifashion::refreshMoney() {
  _text_getmoney->SetPureText(ZQPackageMain::Instance().getMoney().toString());
}

void uifashion::ontoggle_chosentype(const UIObject& toggle) {
  const int part = numberOf(toggle);
  // The toggle that goes off needs no work; the one that goes on opens its part.
  if (!toggle->GetToggleOn() || part == _nSelectFashionType) return;
  _nSelectFashionType = part;
  _nSelectDyeIndex = 1;
  refresh();
}

void uifashion::ontoggle_chosenitem(const UIObject& toggle) {
  if (!toggle->GetToggleOn()) return;
  const int number = numberOf(toggle);
  const UIObject list = grid();
  // The other cells are switched off by hand; a toggle that goes off is ignored by the first check
  // of this method.
  for (int i = 0, count = list->GetListItemCount(); i < count; ++i)
    if (const UIObject row = list->GetListItemByIndex(i); row->GetUserDataNumber() != number)
      pieceToggle(row)->SetToggleOn(false);
  markSeen(number);
  toggle->FindChild("image_redpoint")->SetActive(false);
  // Touching the chosen piece again stops here, or choose would throw away the colours being tried
  // on it.
  if (number == chosenPiece().number()) return;
  choose(_nSelectFashionType, number);
  refreshDyeInfo();
  _refreshDetails();
  _refreshUIActor();
}

// The choice stays when its cell leaves the page; the model goes on wearing it.
void uifashion::turnPage(int pages) {
  if (pager(_nSelectFashionType).turn(pages)) refreshGrid();
}

// Gives up all trials and goes back to the worn pieces, the first part and the first dye slot.
void uifashion::onbutton_revert(const UIObject&) {
  _initSelectInfo();
  refresh();
}

void uifashion::onbutton_close(const UIObject&) {
  if (isChanged())
    uimessagebox::Instance().show(
        gameText("uifashion_saveonclosed"),
        [this, set = _dicSelectFashionOnlyID](int result) { _onSaveWhenClosed(result, set); });
  else
    UIManager::Instance().onDlgClose(*this);
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Fashion);
}

// The window closes on any answer and doesn't wait for the server; when the reply comes, refresh
// does nothing while it is hidden.
void uifashion::_onSaveWhenClosed(int result, const WornSet& set) {
  if (result == UIConstants::Answer_OK) save(set);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq
