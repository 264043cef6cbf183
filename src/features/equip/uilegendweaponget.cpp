/*
 * Fills the screen with the weapon's model, icon, description and power when it opens, and on
 * hiding opens uilegendweapon again. Without a row for the profession only the model is set.
 */
#include "equip/uilegendweaponget.h"

#include "equip/ZQCsvLegendweaponvalue.h"
#include "equip/ZQLegendWeapon.h"
#include "equip/uilegendweapon.h"

namespace zq {

void uilegendweaponget::onShow() {
  const ZQLegendWeapon& legend = ZQLegendWeapon::Instance();
  _uiactor_weapon->SetActorModel(legend.getLeagueWeaponModel());
  const auto* weapon = legend.getProfessionCsv();
  if (!weapon) return;
  _image_skill->SetUIImage(weapon->strWeaponNameIcon);
  _text_des->SetText(weapon->strWeaponDes);
  _text_power->SetPureText(std::to_string(weapon->iFightingValue));
}

void uilegendweaponget::onHide() { uilegendweapon::Instance().show(); }

}  // namespace zq
