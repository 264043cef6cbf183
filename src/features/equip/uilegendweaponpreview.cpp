/*
 * Fills the preview from the profession's row each time it is shown: model, name, power, skill and
 * attribute lines. Without a row only the model is set.
 */
#include "equip/uilegendweaponpreview.h"

#include "equip/ZQCsvLegendweaponvalue.h"
#include "equip/ZQLegendWeapon.h"
#include "ui/AttributeRows.h"

namespace zq {

void uilegendweaponpreview::onShow() {
  const ZQLegendWeapon& legend = ZQLegendWeapon::Instance();
  _uiactor_weapon->SetActorModel(legend.getLeagueWeaponModel());
  const auto* weapon = legend.getProfessionCsv();
  if (!weapon) return;
  _text_name->SetPureText(weapon->strWeaponName);
  _text_power->SetPureText(std::to_string(weapon->iFightingValue));
  _text_skillname->SetPureText(weapon->strSkillName);
  _text_skilldes->SetText(weapon->strSkillDes);
  _image_skill->SetUIImage(weapon->strSkillIcon);

  // These names are the table's own words, not attributes, and one without a value stands alone.
  const AttributeTexts texts[] = {{_text_normalattr3, _text_attr3}, {_text_normalattr4, _text_attr4},
                                  {_text_normalattr5, _text_attr5}, {_text_normalattr6, _text_attr6},
                                  {_text_normalattr7, _text_attr7}, {_text_normalattr8, _text_attr8},
                                  {_text_normalattr9, _text_attr9}, {_text_normalattr10, _text_attr10}};
  // Pairs the table's names with their values; the result decides how many rows are filled.
  const AttributeLines lines = attributeLines(weapon->listStrAttrName, weapon->listIAttrValue);
  // The shorter side sets the limit: ten lines fill the eight pairs of texts and the last two are
  // left out.
  for (std::size_t i = 0; i < std::min(lines.size(), std::size(texts)); ++i) {
    texts[i].name->SetPureText(lines[i].name);
    texts[i].value->SetPureText(std::to_string(lines[i].value));
    // The value is switched on as well as off, because the same control may have been hidden by an
    // earlier showing.
    texts[i].value->SetActive(lines[i].value != 0);
  }
}

}  // namespace zq
