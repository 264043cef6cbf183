/*
 * Lists a partner's abilities with a note on each that is still locked. The two entry points
 * differ in the star row they keep: showByPartnerData takes the partner's own, showByPartnerID
 * none. refresh then draws from the stored rows, and unlockNote compares each ability's position
 * with the count for that star.
 */
#include "partner/uipartnerskill.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQPartnerData.h"

namespace zq {
namespace {

int unlockingQuality(const PartnerAbility& ability) {
  // Takes the first row whose count equals the position exactly: if counts run 1, 2, 3, position 3
  // gets the quality of the row with 3. If no row matches, the quality is 1.
  for (const ZQCsvPartnerStar* star : ZQCsvPartnerStarManager::Instance().getDatas())
    if (PartnerAbility::countOf(ability.kind, *star) == ability.position) return star->iQuality;
  return 1;
}

std::string unlockNote(const PartnerAbility& ability, const ZQCsvPartnerStar* star) {
  // With a count of 2, positions 1 and 2 get no note and position 3 does.
  if (!star || ability.position <= PartnerAbility::countOf(ability.kind, *star)) return {};
  const int quality = unlockingQuality(ability);
  return ZQCommon::getHtmlTextByColor(
      ZQCommon::getQulityColor(quality),
      gameText("uipartnerskill_unlock", ZQCommon::getQulityColorText(quality)));
}

}  // namespace

void uipartnerskill::showByPartnerData(const ZQPartnerData& partner) {
  _showCsv = partner.getCsv();
  _showStarCsv = partner.getStarCsv();
  showOrRedraw();
}

void uipartnerskill::showByPartnerID(int partnerID) {
  _showCsv = ZQCsvPartnerManager::Instance().getDataByPartnerID(partnerID);
  _showStarCsv = nullptr;
  showOrRedraw();
}

void uipartnerskill::refresh() {
  if (!IsShow()) return;
  const auto add = [this](const UIObject& list, PartnerAbility::Kind kind, const char* nameChild) {
    // Without a partner row nothing is added, but both lists are still ended below.
    if (!_showCsv) return;
    for (const PartnerAbility& ability : PartnerAbility::listOf(kind, *_showCsv)) {
      const UIObject item = list->TryAddListItem();
      ability.showIcon(item->FindChild("image_icon"));
      item->FindChild(nameChild)->SetPureText(ability.name + unlockNote(ability, _showStarCsv));
      item->FindChild("text_description")->SetText(ability.description);
    }
  };
  add(_uilist_skill, PartnerAbility::Skill, "text_skillname");
  add(_uilist_skill, PartnerAbility::Passive, "text_skillname");
  // Skills and passives share this list, so it is ended only once both are in.
  _uilist_skill->EndTryAddListItem();
  add(_uilist_speciality, PartnerAbility::Speciality, "text_specialityname");
  _uilist_speciality->EndTryAddListItem();
  _group_list->SetListReposition(false);
}

}  // namespace zq
