/*
 * Draws the house's benefits from the figures that ZQManor keeps, and sends the request for the
 * next level. The first page shows the total comfort with its bonuses and those of the next tier,
 * the second the parts of the comfort beside the limits of the level. Only the page number is kept
 * here, so each refresh shows the current figures.
 */
#include "manor/uihouselevelup.h"

#include "core/ZQGameString.h"
#include "manor/ZQCsvComfort.h"
#include "manor/ZQCsvHouselevelup.h"
#include "manor/ZQManor.h"

namespace zq {
namespace {
ZQManor& manor() { return ZQManor::Instance(); }
}  // namespace

void uihouselevelup::onShow() {
  _page = 1;
  refresh();
}

// The exchange stores the new page before refresh reads it and returns the old one, so asking for
// the page already shown draws nothing.
void uihouselevelup::turnTo(int page) {
  if (std::exchange(_page, page) != page) refresh();
}

void uihouselevelup::refresh() {
  const auto* house = ZQCsvHouselevelupManager::Instance().getDataByLevel(manor().iMyHouseLevel);
  // Without a table row for the level there is nothing to show, and the window closes.
  if (!house) return SetShow(false);
  _text_areainfo->SetPureText(gameText("uihouselevelup_area", house->iWidth, house->iLength));
  _group_houseinfo->SetActive(_page == 1);
  _group_detailinfo->SetActive(_page == 2);
  if (_page == 1)
    drawBonuses();
  else
    drawComfort(*house);
  _text_page->SetPureText(gameText("uihouselevelup_page", _page));
}

void uihouselevelup::drawBonuses() {
  // Widening the first term makes the whole sum 64-bit, so three large values cannot overflow.
  const auto total =
      std::int64_t{manor().iDecorationComfort} + manor().iCourtyardComfort + manor().iHouseComfort;
  _text_comforttotal->SetPureText(std::to_string(total));
  // Integer division drops the fraction: 1250 shows as 12.
  _text_drinkexpadd->SetPureText(std::to_string(manor().iDrinkAdd / 100));
  _text_baseattrpercent->SetPureText(std::to_string(ZQManor::getAttrAdd(total)));

  // At the highest tier there is no next one, and its three texts are hidden. They are switched on
  // again here as soon as a next tier exists.
  const ZQCsvComfort* next = ZQManor::getNextComfort(total);
  for (const UIObject& text :
       {_text_comforttotalnextlevel, _text_drinkexpaddnextlevel, _text_baseattrpercentnextlevel})
    text->SetActive(next != nullptr);
  if (!next) return;
  _text_comforttotalnextlevel->SetPureText(gameText("uihouselevelup_nextcomfortlimit", next->iComfortValue));
  _text_drinkexpaddnextlevel->SetPureText(
      gameText("uihouselevelup_nextComfortdrinkadd", next->iDrinkExpAdd / 100));
  _text_baseattrpercentnextlevel->SetPureText(
      gameText("uihouselevel_nextcomfortattadd", next->iBaseAttrPercent));
}

void uihouselevelup::drawComfort(const ZQCsvHouselevelup& house) {
  _text_manorcomfort->SetPureText(std::to_string(manor().iDecorationComfort));
  _text_manorcomfortlimit->SetPureText(gameText("uihouselevelup_curcomfortlimit", house.iComfortLimit));
  // A courtyard id of 0 means that the player has none, which is told apart from a courtyard with
  // a comfort of 0.
  _text_courtyardcomfort->SetPureText(manor().iMyCourtyardID == 0
                                          ? gameText("uihouselevelup_havenocourtyard")
                                          : std::to_string(manor().iCourtyardComfort));
  _text_effectivemanor->SetPureText(std::to_string(house.iEffectiveManor));
}

// The target is the stored level plus one, so at level 3 this asks for 4. The stored level itself
// changes only when the server's answer arrives.
void uihouselevelup::onbutton_levelup(const UIObject&) {
  // A second tap would buy the level after the one that is being built.
  if (manor().isHouseLoading()) return;
  // A level without a row may be anything that a server sent.
  if (ZQCsvHouselevelupManager::Instance().getDataByLevel(manor().iMyHouseLevel))
    manor().reqLevelUp(manor().iMyHouseLevel + 1);
}

}  // namespace zq
