/*
 * Fills a panel with the attributes of the partner that uipartneradvance has at the moment. The
 * panel keeps no partner itself, so refresh asks that dialog again and does nothing while hidden
 * or when there is none. Showing the panel hides the star panel, and its close button brings back
 * both the advance dialog and the star panel.
 */
#include "partner/uipartnerattr.h"

#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "partner/PartnerViews.h"
#include "partner/ZQPartnerData.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerskill.h"
#include "partner/uipartnerstar.h"

namespace zq {

void uipartnerattr::onShow() {
  uipartnerstar::Instance().SetShow(false);
  refresh();
}

// Done on hiding rather than in the close handler, so the skill panel also goes when other code
// hides this one.
void uipartnerattr::onHide() { uipartnerskill::Instance().SetShow(false); }

void uipartnerattr::refresh() {
  const ZQPartnerData* partner = uipartneradvance::Instance().getPartner();
  if (!IsShow() || !partner) return;
  showPartnerGrowth(*this, *partner);
  showPartnerKind(*this, *partner->getCsv(), partner->getQuality());
  _text_level->SetPureText(ZQCommon::getLevelFormat(partner->getLevel()));

  using A = ECharAttr;
  const int kinds[] = {A::CharAttr_MaxHP,
                       attackAttribute(*partner->getCsv()),
                       A::CharAttr_PhysicalDefence,
                       A::CharAttr_MagicDefence,
                       A::CharAttr_Hit,
                       A::CharAttr_Dodge,
                       A::CharAttr_Crit,
                       A::CharAttr_CritResistance,
                       A::CharAttr_DizzyResistance,
                       A::CharAttr_KnockdownResistance,
                       A::CharAttr_SilenceResistance,
                       A::CharAttr_FrozenResistance};
  _uilist_attr->IdleAllListItem();
  for (const int kind : kinds) {
    const auto value = partner->getAttr(kind);
    // A kind without a value gets no row, so the list can be shorter than kinds.
    if (!value) continue;
    const UIObject row = _uilist_attr->AddListItem();
    row->FindChild("text_attrname")->SetPureText(ZQCommon::getCharAttrText(kind) + ":");
    row->FindChild("text_attr")->SetPureText(ZQCommon::getAttrValueText(kind, *value));
    row->FindChild("image_attr")->SetUIImage(ZQCommon::getAttrIcon(kind));
  }
  _uilist_attr->SetListReposition(true);

  // The dividers of two columns, with room for every kind.
  _uilist_line->IdleAllListItem();
  // Twelve kinds in two columns make (12 + 1) / 2 = 6 rows, and the <= adds the closing edge: 7
  // dividers.
  for (std::size_t line = 0; line <= (std::size(kinds) + 1) / 2; ++line) _uilist_line->AddListItem();
  _uilist_line->SetListReposition(true);
}

void uipartnerattr::onbutton_close(const UIObject&) {
  uipartneradvance::Instance().SetShow(true);
  uipartnerstar::Instance().SetShow(true);
  SetShow(false);
}

}  // namespace zq
