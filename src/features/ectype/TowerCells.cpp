/*
 * Draws a partner's cell with the HP left in the tower as a bar and a percentage.
 */
#include "ectype/TowerCells.h"

#include "common/Format.h"
#include "partner/ZQPartnerData.h"
#include "ui/UIManager.h"

namespace zq {

void fillTowerPartner(const UIObject& cell, const ZQPartnerData* partner, bool clamped) {
  UIManager::Instance().quickSetPartner(cell, partner ? partner->getPartnerID() : 0);
  // Set before the early return, so that a reused cell hides what an earlier partner left.
  const UIObject bar = cell->FindChild("slider_partner"), percent = cell->FindChild("text_p");
  bar->SetActive(partner);
  percent->SetActive(partner);
  cell->FindChild("group_dead")->SetActive(partner && partner->getTowerHP() <= 0);
  if (!partner) return;
  double share = partner->getMaxHP() > 0 ? 1.0 * partner->getTowerHP() / partner->getMaxHP() : 0;
  // With 150 HP of 100 the text reads 100.0% when clamped, and 150.0% otherwise.
  if (clamped) share = std::min(share, 1.0);
  bar->SetSliderValue(share);
  percent->SetPureText(formatText("%.1f%%", share * 100));
}

}  // namespace zq
