/*
 * Draws the role's title beside the next one with its needs, and lets the player browse the weapon
 * effects within reach. A refresh first works out the range of levels to browse and then draws
 * both titles, the needs and the weapon panel, which read the role's present IDs. Browsing redraws
 * just the weapon panel, and a change of items just the needed item, so neither disturbs the rest.
 * Raising a title is requested from here after local checks; raising an effect is left to a dialog
 * that gets the shown level.
 */
#include "fashion/uihonorarytitle.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "fashion/TitleLevel.h"
#include "fashion/ZQCsvHonorarytitle.h"
#include "fashion/ZQHonararyTitle.h"
#include "fashion/uiweaponeffectlevelup.h"
#include "item/ZQCsvItem.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQCondition.h"
#include "shared/ZQRPManager.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The answer may come between the taps of a finger that meant one raise.
constexpr double kRequestGuard = 0.5;

// The sum is made in 64 bits so that the largest int can't overflow. Past the last level the
// result tests false, which callers must check before they read its row.
TitleLevel nextLevel() { return TitleLevel(player().getHonorID() + std::int64_t{1}); }

bool isBadgeLit(int system) {
  return ZQRPManager::Instance().checkCondition(system, player().getHonorID(), true);
}

std::string valueText(const std::string& attribute, std::int64_t value) {
  return ZQCommon::getAttrValueText(std::string_view(attribute), static_cast<double>(value));
}

}  // namespace

void uihonorarytitle::onShow() {
  // Needed before the refresh, where resetBrowsing falls back on it for a role without an effect.
  _iConfigMinWeaponHonorID = ZQHonararyTitle::Instance().getMinWeaponHonorID();
  _fReqLevelupTitleTime.reset();
  _iShowWeaponType = View::Model;
  refresh();
}

// The main screen's badges follow what was raised meanwhile.
void uihonorarytitle::onHide() { ZQRPManager::Instance().updateRP(true); }

// Only the owned amount can have changed, so a full refresh, which would also reset the browsing,
// is avoided. At the last title there is no item to redraw.
void uihonorarytitle::onEvent(const ZQEvent& event) {
  if (event.eEventConstants != ZQEventConstants::ItemChange || !IsShow()) return;
  if (const TitleLevel next = nextLevel()) refreshNeededItem(next);
}

void uihonorarytitle::refresh() {
  if (!IsShow()) return;
  // Has to come before refreshWeapon, which draws from the three IDs set here.
  resetBrowsing();
  const int title = player().getHonorID();
  const TitleLevel current(title), next = nextLevel();
  // Title 0 is no error: the role has none yet, and the next one is still shown.
  if (!current && title > 0) return printError("there is no honorary title %d", title);
  refreshLevels(current, next);
  refreshNeeds(next);
  _image_redpoint_levelup->SetActive(isBadgeLit(RPSystem::HonoraryTitle));
  refreshWeapon();
}

// The effect that the role has and the next, which can't be ahead of the title.
void uihonorarytitle::resetBrowsing() {
  // With effect 3 and title 5 the range is 3 to 4; with both at 5 it is 5 alone. A role with title
  // 4 and no effect sees only the configured lowest level, provided that title 4 has a weapon
  // effect. Otherwise all three IDs become 0.
  const int title = player().getHonorID(), effect = player().getHonorWeaponEffectID();
  int lowest = 0;
  if (TitleLevel(effect > 0 ? effect : title).weaponEffect() > 0)
    lowest = effect > 0 ? effect : _iConfigMinWeaponHonorID.value_or(0);
  _iMinWeaponHonorID = _iShowWeaponHonorID = lowest;
  _iMaxWeaponHonorID = lowest > 0 && effect > 0 && effect < title ? effect + 1 : lowest;
}

// Either level may be empty, current at title 0 and next after the last title, so TitleLevel's
// showPicture and attributes are called on empty levels too.
void uihonorarytitle::refreshLevels(const TitleLevel& current, const TitleLevel& next) {
  current.showPicture(_image_oldhonorarytitle);
  showAttributeTexts({{_text_attr1name, _text_attr1},
                      {_text_attr2name, _text_attr2},
                      {_text_attr3name, _text_attr3},
                      {_text_attr4name, _text_attr4},
                      {_text_attr5name, _text_attr5},
                      {_text_attr6name, _text_attr6}},
                     current.attributes(), {.withUnit = true});
  next.showPicture(_image_newhonorarytitle);
  showAttributeTexts({{_text_newattr1name, _text_newattr1},
                      {_text_newattr2name, _text_newattr2},
                      {_text_newattr3name, _text_newattr3},
                      {_text_newattr4name, _text_newattr4},
                      {_text_newattr5name, _text_newattr5},
                      {_text_newattr6name, _text_newattr6}},
                     next.attributes(), {.withUnit = true});
}

// At the last title the button and the needs are hidden, and the return keeps the missing row from
// being read.
void uihonorarytitle::refreshNeeds(const TitleLevel& next) {
  _button_titlelevelup->SetActive(bool(next));
  _group_levelupneed->SetActive(bool(next));
  if (!next) return;
  const ZQConfig& config = ZQConfig::Instance();
  const int power = player().getFightPower();
  _text_havefightpower->SetText(UIManager::getColorString(
      std::to_string(power), power > next->iNeedFightPower ? config.strColorBlack : config.strColorRed));
  _text_needfightpower->SetPureText(std::to_string(next->iNeedFightPower));
  refreshNeededItem(next);
}

// The caller must pass a level that exists, as its row is read at once. An unknown item hides both
// the name and the cell.
void uihonorarytitle::refreshNeededItem(const TitleLevel& next) {
  const ZQItem* item = ZQItemManager::Instance().getItem(next->iNeedItemId);
  _text_needitemname->SetActive(item != nullptr);
  _group_item->SetActive(item != nullptr);
  if (!item) return;
  _text_needitemname->SetPureText(item->itemCsv->strName);
  UIManager::Instance().quickSetItemByItemID(_group_item, next->iNeedItemId,
                                             {.needCount = std::int64_t{next->iNeedItemNum}});
}

void uihonorarytitle::refreshWeapon() {
  // With a single level, or none, the lowest and highest IDs are equal and both arrows disappear.
  _button_last->SetActive(_iShowWeaponHonorID > _iMinWeaponHonorID);
  _button_next->SetActive(_iShowWeaponHonorID < _iMaxWeaponHonorID);
  // The title must carry a weapon effect and the shown level must lie above the role's. With
  // effect 3 and a range of 3 to 4, the button shows at 4 but not at 3.
  const bool raisable = TitleLevel(player().getHonorID()).weaponEffect() > 0 &&
                        player().getHonorWeaponEffectID() < _iShowWeaponHonorID;
  _button_effectlevelup->SetActive(raisable);
  _button_effectlevelup->SetEnabled(true);
  _image_redpoint_exclusiveweapon->SetActive(raisable && isBadgeLit(RPSystem::HonoraryEffect));

  const TitleLevel shown(_iShowWeaponHonorID);
  const bool hasEffect = shown.weaponEffect() > 0;
  _group_weaponeffect->SetActive(hasEffect);
  _group_empty->SetActive(!hasEffect);
  if (hasEffect) player().flushAvatarUIActor(_uiactor_weapon, _iShowWeaponHonorID);
  refreshWeaponView();
  refreshWeaponLines(shown);
}

// Can run alone when the player switches between model and attributes, as the level shown stays
// the same. The button's text names the view it leads to, not the present one.
void uihonorarytitle::refreshWeaponView() {
  const bool model = _iShowWeaponType == View::Model;
  _group_actor->SetActive(model);
  _group_attr->SetActive(!model);
  _text_buttonattr->SetPureText(gameText(model ? "uihonorarytitle_lookup" : "uihonorarytitle_back"));
  const TitleLevel shown(_iShowWeaponHonorID);
  // The heading reads the level's row, so without a level it is left as it was.
  if (!shown) return;
  const std::string heading =
      formatText("%s-%s", gameText(model ? "uihonorarytitle_effecttitle" : "uihonorarytitle_attrtitle"),
                 shown->strWeaponEffectName);
  (model ? _text_effecttitle : _text_attrtitle)
      ->SetText(UIManager::getColorString(heading, shown->strWeaponEffectNameColor));
}

// A level that is still to come shows what it adds to the role's.
void uihonorarytitle::refreshWeaponLines(const TitleLevel& shown) {
  const AttributeTexts texts[] = {{_text_weaponattrname1, _text_weaponattr1},
                                  {_text_weaponattrname2, _text_weaponattr2},
                                  {_text_weaponattrname3, _text_weaponattr3},
                                  {_text_weaponattrname4, _text_weaponattr4},
                                  {_text_weaponattrname5, _text_weaponattr5}};
  // Lines are paired by position with those of the role's level. With 100 reached and 150 at the
  // shown level, the text becomes 100(+50). If the role's level has no lines, the loop doesn't run
  // and the full values stay.
  const AttributeLines lines = shown.weaponAttributes();
  showAttributeTexts(texts, lines, {.withUnit = true});
  const int effect = player().getHonorWeaponEffectID();
  if (effect >= _iShowWeaponHonorID) return;
  const AttributeLines reached = TitleLevel(effect).weaponAttributes();
  for (std::size_t i = 0; i < std::min({std::size(texts), lines.size(), reached.size()}); ++i)
    if (!lines[i].name.empty() && !reached[i].name.empty())
      texts[i].value->SetText(formatText("%s(+%s)", valueText(lines[i].name, reached[i].value),
                                         valueText(lines[i].name, lines[i].value - reached[i].value)));
}

void uihonorarytitle::browse(int levels) {
  // The clamp needs lowest not above highest, which resetBrowsing guarantees by making the highest
  // either equal or one more.
  _iShowWeaponHonorID = std::clamp(_iShowWeaponHonorID + levels, _iMinWeaponHonorID, _iMaxWeaponHonorID);
  refreshWeapon();
}

void uihonorarytitle::onbutton_attr(const UIObject&) {
  _iShowWeaponType = _iShowWeaponType == View::Model ? View::Attributes : View::Model;
  refreshWeaponView();
}

// The time is noted only when a request goes out, so a refusal for lack of items or power doesn't
// hold up the next try. Showing the screen anew clears it as well.
void uihonorarytitle::onbutton_titlelevelup(const UIObject&) {
  const double now = playTime();
  if (_fReqLevelupTitleTime && now - *_fReqLevelupTitleTime < kRequestGuard) return;
  if (const TitleLevel next = nextLevel()) {
    const int owned = ZQPackageMain::Instance().getItemNumber(next->iNeedItemId);
    if (!ZQCondition::Instance().checkValue(owned, next->iNeedItemNum))
      return notify("uihonorarytitle_lackitem");
    if (player().getFightPower() < next->iNeedFightPower) return notify("uihonorarytitle_fpnotenought");
  }
  _fReqLevelupTitleTime = now;
  ZQHonararyTitle::Instance().reqLevelupTitle();
}

void uihonorarytitle::onbutton_effectlevelup(const UIObject&) {
  uiweaponeffectlevelup::Instance().show(_iShowWeaponHonorID);
}

}  // namespace zq
