/*
 * Raises the star of the partner open in the advance dialog, for souls. refresh draws the whole
 * dialog and ends in refreshStone, which redraws just the progress towards the cost. A click on
 * the star button checks cost and souls, plays an effect and starts _addstarTimer; when that
 * fires, _doAddstar sends the request if the partner still has the star it had at the click.
 * Whether common souls count depends on _toggle_auto throughout.
 */
#include "partner/uipartnerstar.h"

#include "actor/ZQActorHandler.h"
#include "item/uiitemsource.h"
#include "network/protocol.enums.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvItemsoulstone.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartneradvance.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

// How long the request waits after the click, so that the effect can be seen first.
constexpr double kEffectSeconds = 1.5;
// The qualities that have effects.
constexpr int kFirstEffect = 2, kLastEffect = 7;

ZQPartnerManager& roster() { return ZQPartnerManager::Instance(); }
const ZQPartnerData* shownPartner() { return uipartneradvance::Instance().getPartner(); }
// Common souls are kept by iIntelligence, so partners of the same grade draw on the same store.
int commonSouls(const ZQPartnerData& partner) {
  return roster().getCommonSoul(partner.getCsv()->iIntelligence);
}

// Nothing at the top star.
std::optional<int> costOf(const ZQPartnerData& partner) {
  // The price stands in the row of the present star, but without a row for the next there is
  // nothing to buy.
  if (!partner.getStarCsv() || !partner.getStarNextCsv()) return std::nullopt;
  return partner.getStarCsv()->iAddStarCost;
}

std::string rowEffect(int quality) { return formatText("fx_ui_partnerstar_5_1_%d", quality); }
std::string starEffect(int quality) { return formatText("fx_ui_partnerstar_%d", quality); }

void restart(const UIObject& effect) {
  effect->SetActive(true);
  // Stopped first, so that an effect still running starts again from its beginning.
  effect->StopAnimator();
  effect->PlayAnimator("");
}

}  // namespace

void uipartnerstar::onShow() {
  // Common souls count only once the player asks for it in this showing. Set before refresh, which
  // reads the toggle for the progress.
  _toggle_auto->SetToggleOn(false);
  refresh();
}

void uipartnerstar::refresh() {
  const ZQPartnerData* partner = shownPartner();
  if (!IsShow() || !partner) return;
  const ZQCsvPartner& row = *partner->getCsv();
  const std::int64_t own = partner->getSoulNum(), common = commonSouls(*partner);
  const auto* stone = ZQCsvItemsoulstoneManager::Instance().getDataByStoneLevel(row.iIntelligence);
  fillItemCell(_group_material, row.iSoulStone, own);
  fillItemCell(_group_materialcommon, stone ? stone->iID : 0, common);
  // The flag is requested only when common souls make the difference. At a cost of 50, 30 own and
  // 20 common qualify; 50 own or only 19 common don't.
  if (const ZQCsvPartnerStar* star = partner->getStarCsv();
      roster().bFirstNoviceHelp && star && own < star->iAddStarCost && own + common >= star->iAddStarCost)
    ZQActorHandler::Instance().reqSetFirstTimeFlag(ERoleSettings::eRoleSettings_PartnerStarFirstNovice);

  showPartnerStars(_uilist_star, *partner);
  // Ends what playEffect left on, both on the single stars and on the whole rows.
  for (int i = 0; i < _uilist_star->GetListItemCount(); ++i) hideEffect(_uilist_star->GetListItemByIndex(i));
  for (int quality = kFirstEffect; quality <= kLastEffect; ++quality)
    GetUIObject(rowEffect(quality))->SetActive(false);
  showMainAttributes(*this, *partner);
  refreshStone();
}

void uipartnerstar::hideEffect(const UIObject& item) {
  for (int quality = kFirstEffect; quality <= kLastEffect; ++quality)
    item->FindChild(starEffect(quality))->SetActive(false);
}

std::int64_t uipartnerstar::availableSouls(const ZQPartnerData& partner) const {
  // Widened before the addition, so the sum is made in 64 bits.
  return std::int64_t{partner.getSoulNum()} + (_toggle_auto->GetToggleOn() ? commonSouls(partner) : 0);
}

void uipartnerstar::refreshStone() {
  const ZQPartnerData* partner = shownPartner();
  if (!IsShow() || !partner) return;
  const auto cost = costOf(*partner);
  const std::int64_t souls = availableSouls(*partner);
  // At the top star the cost is empty: the bar gets a total of 0, the text names the maximum and
  // the dot stays off.
  showShare(_slider_soulstone, static_cast<double>(souls), cost.value_or(0));
  _text_progress->SetPureText(cost ? formatText("%d/%d", souls, *cost)
                                   : gameText("uipartnerstar_maxstarlevel"));
  _image_redpoint->SetActive(cost && souls >= *cost);
}

void uipartnerstar::onbutton_star(const UIObject&) {
  const ZQPartnerData* partner = shownPartner();
  // The timer exists from an accepted click until _doAddstar, so further clicks in that time are
  // ignored.
  if (_addstarTimer || !partner) return;
  const auto cost = costOf(*partner);
  if (!cost) return notify("ePartnerAddStar_MaxLevel");
  if (availableSouls(*partner) < *cost) return notify("ePartnerAddStar_Material");
  playEffect(*partner);
  // ID and star are copied rather than the pointer, as the partner's data may have changed by the
  // time this runs.
  _addstarTimer.emplace().once(kEffectSeconds, [this, id = partner->getPartnerID(),
                                                star = partner->getStar()] { _doAddstar(id, star); });
}

// A new quality begins a new row of stars; else the one about to light up flashes.
void uipartnerstar::playEffect(const ZQPartnerData& partner) {
  const int quality = partner.getQuality(), next = partner.getStar() + 1;
  // A quality outside 2 to 7 plays nothing, yet the star-up goes ahead after the same wait.
  if (quality < kFirstEffect || quality > kLastEffect) return;
  // The next star belongs to another quality, so the whole row of the present quality is played
  // instead of a single star.
  if (roster().getQuality(next, partner.getCsv()->iPartnerProfession) != quality)
    return restart(GetUIObject(rowEffect(quality)));
  for (int i = 0; i < _uilist_star->GetListItemCount(); ++i) {
    const UIObject effect = _uilist_star->GetListItemByIndex(i)->FindChild(starEffect(quality));
    // getShowStar gives the star's place in its row, counted from 1, while list items count from
    // 0: place 3 is item 2. The effects of the other items are switched off.
    if (i + 1 == ZQPartnerManager::getShowStar(next))
      restart(effect);
    else
      effect->SetActive(false);
  }
}

void uipartnerstar::_doAddstar(int partnerID, int star) {
  // Cleared before the check, so the button works again even when nothing is sent.
  _addstarTimer.reset();
  // The answer to an earlier star-up may have come since: the next star is dearer than the one agreed to.
  if (const ZQPartnerData* partner = roster().getPartner(partnerID); partner && partner->getStar() == star)
    roster().reqPartnerAddStar(partnerID, _toggle_auto->GetToggleOn());
}

void uipartnerstar::onbutton_source(const UIObject& button) {
  const ZQPartnerData* partner = shownPartner();
  if (!partner) return;
  UIManager::Instance().addPopup(uiitemsource::Instance(), button);
  // Asks for the partner's own soul stone, not the common one.
  uiitemsource::Instance().show(partner->getCsv()->iSoulStone);
}

}  // namespace zq
