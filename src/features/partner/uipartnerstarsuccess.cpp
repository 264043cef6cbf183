/*
 * Compares a partner before and after a star-up and shows either an ability gained or, when none
 * is found, the two sets of attributes. show() stores both states first, since refresh() draws
 * from these members alone.
 */
#include "partner/uipartnerstarsuccess.h"

#include "core/ZQGameString.h"
#include "partner/PartnerViews.h"

namespace zq {

void uipartnerstarsuccess::show(const ZQPartnerData& now, const ZQPartnerData& before) {
  _curData = now;
  _oldData = before;
  showOrRedraw();
}

void uipartnerstarsuccess::refresh() {
  if (!IsShow()) return;
  showBeforeAndAfter(*this, _oldData, _curData);
  const bool unlocked = showUnlocked();
  _group_skill->SetActive(unlocked);
  _scrollview_pro->SetActive(!unlocked);
}

bool uipartnerstarsuccess::showUnlocked() {
  const ZQCsvPartnerStar *now = _curData.getStarCsv(), *before = _oldData.getStarCsv();
  if (!now || !before || !_curData.getCsv()) return false;
  for (const auto kind : {PartnerAbility::Skill, PartnerAbility::Speciality, PartnerAbility::Passive}) {
    const int count = PartnerAbility::countOf(kind, *now);
    // A count that has gone from 1 to 2 makes the ability at position 2 the new one; an unchanged
    // count means nothing new of this kind. The first match ends the search, so a skill is shown
    // ahead of a speciality.
    if (count == PartnerAbility::countOf(kind, *before)) continue;
    for (const PartnerAbility& ability : PartnerAbility::listOf(kind, *_curData.getCsv())) {
      if (ability.position != count) continue;
      ability.showIcon(_image_icon);
      _text_skillname->SetPureText(
          gameText(kind == PartnerAbility::Speciality ? "uipartnerstar_newspec" : "uipartnerstar_newskill",
                   ability.name));
      _text_description->SetText(ability.description);
      return true;
    }
  }
  return false;
}

}  // namespace zq
