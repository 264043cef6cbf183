/*
 * Shows the details of one partner from a server record. show turns the record into a
 * ZQPartnerData and keeps it only if both of its table rows exist; onShow then hides the skill
 * description and has refresh draw everything from that kept partner. refreshSkills fills
 * _listSkill in step with the buttons on screen, so that onButtonSkill can get from a button's
 * position back to its ability.
 */
#include "partner/uipartnerwatching.h"

#include "core/ZQCommon.h"
#include "ui/listen.h"

namespace zq {

void uipartnerwatching::show(const ClientPartnerData& record) {
  const ZQPartnerData partner(record);
  if (!partner.getCsv() || !partner.getStarCsv()) return;
  _showPartnerData = partner;
  showAnswer();
}

void uipartnerwatching::onShow() {
  _group_skilldescription->SetActive(false);
  refresh();
}

void uipartnerwatching::refresh() {
  const ZQPartnerData& partner = _showPartnerData;
  if (!IsShow() || !partner.getCsv()) return;
  _text_level->SetPureText(ZQCommon::getLevelFormat(partner.getLevel()));
  showPartnerModel(_uiactor_partner, *partner.getCsv());
  showPartnerKind(*this, *partner.getCsv(), partner.getQuality());
  showPartnerGrowth(*this, partner);
  showPartnerStars(_uilist_star, partner);
  showMainAttributes(*this, partner);
  refreshSkills();
}

void uipartnerwatching::refreshSkills() {
  _listSkill.clear();
  for (const auto kind : {PartnerAbility::Skill, PartnerAbility::Passive})
    for (const PartnerAbility& skill : PartnerAbility::listOf(kind, *_showPartnerData.getCsv())) {
      // The star row tells how many abilities of a kind are open. With 2 open, position 3 ends the
      // loop, so the abilities must come in rising position.
      if (skill.position > PartnerAbility::countOf(kind, *_showPartnerData.getStarCsv())) break;
      _listSkill.push_back(skill);
      const UIObject item = _uilist_skill->TryAddListItem();
      skill.showIcon(item->FindChild("image_skill"));
      // The size after push_back is the position from 1, and it runs on over both kinds: after two
      // skills the first passive gets 3.
      bindButton(item->FindChild("button_skill"), static_cast<int>(_listSkill.size()),
                 [this](int position) { onButtonSkill(position); });
    }
  _uilist_skill->EndTryAddListItem();
}

void uipartnerwatching::onButtonSkill(int position) {
  if (position < 1 || position > std::ssize(_listSkill)) return;
  const PartnerAbility& skill = _listSkill[position - 1];
  _group_skilldescription->SetActive(true);
  skill.showIcon(_image_icon);
  _text_skillname->SetPureText(skill.name);
  _text_description->SetText(skill.description);
}

}  // namespace zq
