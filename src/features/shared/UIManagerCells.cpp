// Item and partner cells, and small helps for lists.
#include "actor/ZQActorMain.h"
#include "chat/ZQCsvChatexhibition.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "equip/ZQCsvEquipfake.h"
#include "item/ZQCsvItem.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemsource.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"
#include "ui/Stars.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvItemcontainer.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {
namespace {

// The item that a virtual one stands for in the player's profession.
int realItem(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  // Unknown and ordinary items keep their id, and so does a virtual one without a container row.
  if (!item || !item->isVirtual()) return itemId;
  const auto* row = ZQCsvItemcontainerManager::Instance().getDataByItemID(itemId);
  if (!row) return itemId;
  // For profession 2, a virtual item becomes the row's iPro2Item. With a profession outside 1 to
  // 4, the virtual id itself comes back.
  switch (ZQActorMain::Instance().getProfession()) {
    case 1:
      return row->iPro1Item;
    case 2:
      return row->iPro2Item;
    case 3:
      return row->iPro3Item;
    case 4:
      return row->iPro4Item;
  }
  return itemId;
}

void setSprite(const UIObject& image, bool show, const std::string& sprite, bool gray = false) {
  image->SetActive(show);
  if (!show) return;
  image->SetSprite(sprite);
  image->SetImageGray(gray);
}

void setImage(const UIObject& image, bool show, const std::string& name) {
  image->SetActive(show);
  if (show) image->SetUIImage(name);
}

void setText(const UIObject& control, bool show, const std::string& text) {
  control->SetActive(show);
  if (show) control->SetText(text);
}

// All gives frames everywhere, Bag needs inBag, Other needs its opposite, and an unlisted type
// gives none.
bool hasFrames(const ZQCsvItem& item, bool inBag) {
  switch (item.iImageSequenceType) {
    case EItemImageSequenceType::All:
      return true;
    case EItemImageSequenceType::Bag:
      return inBag;
    case EItemImageSequenceType::Other:
      return !inBag;
  }
  return false;
}

void setStars(const UIObject& cell, int stars, int quality) {
  fillStarList(cell->FindChild("uilist_star"), stars, stars,
               stars > 0 ? ZQCommon::getPartnerStarIcon(quality) : "");
}

// A missing id and id 0 both mean no exhibition. value_or folds them together, so *id is read only
// when it holds a number other than 0.
const ZQCsvChatexhibition* exhibition(std::optional<int> id) {
  return id.value_or(0) ? ZQCsvChatexhibitionManager::Instance().getDataById(*id) : nullptr;
}

}  // namespace

// A cell may have shown another item before, so its children are set or hidden anew, also for an
// unknown item. The real item replaces a virtual one first; the lookups, the count in the bag and
// the source button then all use that id.
void UIManager::quickSetItemByItemID(const UIObject& cell, int itemId, const ItemCell& show) {
  if (!cell) return;
  itemId = realItem(itemId);
  const ZQItem* kind = ZQItemManager::Instance().getItem(itemId);
  const ZQCsvItem none{};
  const ZQCsvItem& item = kind ? *kind->itemCsv : none;

  setSprite(cell->FindChild("image_icon"), kind, item.strIcon, show.gray);
  const UIObject background = cell->FindChild("image_qualitybg");
  setImage(background, kind, kind ? ZQCommon::getQualityIcon(item.iQuality) : "");
  // setImage leaves the gray state alone, unlike setSprite, so it has to be set here in both
  // directions.
  background->SetImageGray(show.gray);
  cell->FindChild("image_rare")->SetActive(kind && show.rare);
  const auto* fake = ZQCsvEquipfakeManager::Instance().getDataByEquipID(itemId);
  cell->FindChild("group_effect_yongheng")->SetActive(fake && fake->listISkill.size() >= 2);
  setSprite(cell->FindChild("image_smallicon"), kind && !item.strSpecialIcon.empty(), item.strSpecialIcon);
  const UIObject frames = cell->FindChild("image_sequence");
  const bool framed = kind && hasFrames(item, show.inBag);
  frames->SetActive(framed);
  if (framed) frames->SetUIFrame(ZQCommon::getQulityUIFrame(item.iQuality));
  setText(cell->FindChild("text_name"), kind, item.strName);
  cell->FindChild("text_partner")->SetActive(kind && kind->isPartnerEquip());
  setText(cell->FindChild("text_level"), item.iItemLevel != 0, "Lv" + std::to_string(item.iItemLevel));

  const UIObject number = cell->FindChild("text_num");
  bool lacking = false;
  // needCount chooses the form of the number. A count is compared with what is owned: 3 owned of 5
  // needed gives "3/5" in the lacking colour, or just "3" with ownOnly. A string is shown as it
  // is. With neither, countText appears if it was given.
  if (const auto* needed = std::get_if<std::int64_t>(&show.needCount)) {
    const std::int64_t own = show.ownCount ? *show.ownCount : ZQPackageMain::Instance().getItemNumber(itemId);
    lacking = own < *needed;
    std::string text = show.ownOnly ? std::to_string(own) : formatText("%d/%d", own, *needed);
    if (lacking) text = getColorString(text, ZQCommon::LackMaterialColor);
    // With ownOnly a holding of 0 or 1 shows no number, though lacking still counts for the source
    // picture below.
    setText(number, !show.ownOnly || own < 0 || own > 1, text);
  } else if (const auto* text = std::get_if<std::string>(&show.needCount)) {
    setText(number, true, *text);
  } else {
    setText(number, show.countText.has_value(), show.countText.value_or(""));
  }

  // The default listener takes the item from the control's number. userData puts another number
  // there, so a caller that sets it needs its own onClick, unless that number is an item id too.
  const UIListener onClick =
      show.onClick ? show.onClick : [this](const UIEvent& event) { onControlItemID(event.control); };
  const UIObject button = cell->FindChild("button_item");
  button->SetEnabled(true);
  button->RegListener(UIConstants::EVENT_ButtonClick, onClick);
  const UIObject source = cell->FindChild("button_source");
  source->SetActive(true);
  // This stays the real item id even when userData is set, because onSourceItemID shows the
  // sources for the number it finds here.
  source->SetUserDataNumber(itemId);
  source->RegListener(UIConstants::EVENT_ButtonClick,
                      [this](const UIEvent& event) { onSourceItemID(event.control); });
  // The button stays active; its picture appears when no need was stated or the need isn't
  // covered. For 5 owned of 5, or for a string, it is hidden.
  source->FindChild("image_source")
      ->SetActive(std::holds_alternative<std::monostate>(show.needCount) || lacking);
  const UIObject toggle = cell->FindChild("toggle_chosen");
  toggle->RegListener(UIConstants::EVENT_ToggleValueChanged, onClick);
  for (const UIObject& control : {button, toggle}) control->SetUserDataNumber(show.userData.value_or(itemId));
}

void UIManager::quickSetPartner(const UIObject& cell, int partnerId) {
  quickSetPartnerData(cell, ZQPartnerManager::Instance().getPartner(partnerId),
                      ZQCsvPartnerManager::Instance().getDataByPartnerID(partnerId));
}

// Row and partner are independent. The row gives the pictures and the name; the partner gives
// stars, level and the quality reached. Without a partner the quality follows from the row's
// iStar, and stars and level are absent. Without a row the pictures are hidden.
void UIManager::quickSetPartnerData(const UIObject& cell, const ZQPartnerData* partner,
                                    const ZQCsvPartner* row) {
  if (!cell) return;
  const ZQCsvPartner none{};
  const ZQCsvPartner& csv = row ? *row : none;
  int quality = 0;
  if (row)
    quality = partner ? partner->getQuality()
                      : ZQPartnerManager::Instance().getQuality(csv.iStar, csv.iPartnerProfession);
  const auto image = [&](const char* child, auto icon, int value) {
    setImage(cell->FindChild(child), row, row ? icon(value) : "");
  };
  setImage(cell->FindChild("image_head"), row, csv.strHead);
  image("image_quality", ZQCommon::getPartnerHeadBgIcon, quality);
  setStars(cell, partner ? partner->getShowStar() : 0, quality);
  image("image_talent", ZQCommon::getPartnerTalent, csv.iIntelligence);
  if (row) cell->FindChild("text_name")->SetText(csv.strPartnerName);
  image("image_partnertype", ZQCommon::getPartnerTypeIcon, csv.iPartnerType);
  setText(cell->FindChild("text_level"), partner, partner ? std::to_string(partner->getLevel()) : "");
  cell->FindChild("image_level")->SetActive(partner);
  image("image_element", ZQCommon::getPartnerElementIcon, csv.iPartnerElement);
}

// Shows a partner at a given star, whatever the player's own partner has reached.
void UIManager::quickSetPartnerByStar(const UIObject& cell, int partnerId, int star) {
  if (!cell) return;
  const auto* row = ZQCsvPartnerManager::Instance().getDataByPartnerID(partnerId);
  setImage(cell->FindChild("image_head"), row, row ? row->strHead : "");
  const UIObject background = cell->FindChild("image_quality");
  const int quality =
      row && background ? ZQPartnerManager::Instance().getQuality(star, row->iPartnerProfession) : 0;
  setImage(background, row, row ? ZQCommon::getPartnerHeadBgIcon(quality) : "");
  setStars(cell, ZQPartnerManager::Instance().getShowStar(star), quality);
  setImage(cell->FindChild("image_element"), row,
           row ? ZQCommon::getPartnerElementIcon(row->iPartnerElement) : "");
}

void UIManager::onControlItemID(const UIObject& control) { showInfo(numberOf(control), control); }

void UIManager::onSourceItemID(const UIObject& control) {
  auto& source = uiitemsource::Instance();
  addPopup(source, control);
  source.show(numberOf(control));
}

// The key is a position counted from 1, or with byUserData the number on the toggle. Position 3 is
// the item at index 2. The first match is switched on and ends the search; without a match the
// list stays as it was.
void UIManager::setListSelect(const UIObject& list, int key, bool byUserData) {
  for (int i = 0, count = list->GetListItemCount(); i < count; ++i) {
    const UIObject toggle = list->GetListItemByIndex(i)->FindChild("toggle_chosen");
    if (toggle && key == (byUserData ? toggle->GetUserDataNumber() : i + 1)) return toggle->SetToggleOn(true);
  }
}

// Positions count from 1, so toggles on at indexes 0 and 2 give {1, 3}. Each item must have a
// toggle_chosen, which isn't tested here.
std::vector<int> UIManager::getCurListSelectItemIndexes(const UIObject& list) {
  std::vector<int> positions;
  for (int i = 0, count = list->GetListItemCount(); i < count; ++i)
    if (list->GetListItemByIndex(i)->FindChild("toggle_chosen")->GetToggleOn()) positions.push_back(i + 1);
  return positions;
}

std::optional<int> UIManager::getCurListSelectItemIndex(const UIObject& list) {
  const auto positions = getCurListSelectItemIndexes(list);
  return positions.empty() ? std::nullopt : std::optional(positions.front());
}

// Turns the position back into an index. With nothing chosen the result is an empty object, which
// callers have to test for.
UIObject UIManager::getCurListSelectItem(const UIObject& list) {
  const auto position = getCurListSelectItemIndex(list);
  return position ? list->GetListItemByIndex(*position - 1) : UIObject();
}

// Items that stay keep their old content, so callers must fill them again. Going from 5 to 3
// removes index 4 and then 3; working from the end keeps the other indexes in place. A negative
// count empties the list.
void UIManager::quickSetListCount(const UIObject& list, int count) {
  if (!list) return;
  int now = list->GetListItemCount();
  for (; now < count; ++now) list->AddListItem();
  while (now > std::max(count, 0)) list->RemoveListItemByIndex(--now);
}

std::string UIManager::getColorString(std::string_view text, std::string_view color) {
  return isNullorEmpty(color) ? std::string(text) : formatText("<color=#%s>%s</color>", color, text);
}

std::pair<std::string, std::string> UIManager::getImageHeadFrame(std::optional<int> exhibitionId) {
  if (const auto* row = exhibition(exhibitionId)) return {row->strImage, row->strUpperimage};
  return {gameText("uichat_default_imageheadframe"), {}};
}

std::string UIManager::getImageHeadExpression(int profession, int sex, int exhibitionId) {
  const auto* row = exhibition(exhibitionId);
  if (row) return row->strImage;
  // A record may lack the profession, and so does the player's own actor between two roles.
  return profession != 0 ? ZQCommon::getPlayerChatHeadIcon(profession, sex) : "";
}

// A child is searched for once per dialog, parent and path, and later answers come from the cache.
// Entries whose control is gone are dropped before the lookup, so a dead control is never
// returned.
UIObject UIManager::findChildForMainUI(uibase& dialog, const UIObject& parent, std::string_view path) {
  auto& cached = _dicCachedUIObj[&dialog];
  // Items of lists leave without their dialog.
  std::erase_if(cached, [](const CachedChild& child) { return !child.control; });
  for (const CachedChild& child : cached)
    if (child.parent == parent && child.path == path) return child.control;
  const UIObject control = parent->FindChildEX(std::string(path));
  // A miss isn't stored, so a control that is created later can still be found under the same
  // path.
  if (control) cached.push_back({parent, std::string(path), control});
  return control;
}

}  // namespace zq
