// The player's talents: bonuses to attributes that are bought level by level.
#pragma once

#include "skill/uiplayerskilltalentauto.h"

namespace zq {

struct ZQCsvTalent;

class uiplayerskilltalent final : public uiplayerskilltalentauto<uiplayerskilltalent> {
 public:
  void refresh();
  void refreshSelectInfo();

  void onShow() override;

 private:
  // There is no next row at the highest level.
  void refreshBonus(const ZQCsvTalent& row, const ZQCsvTalent* next);
  void refreshCost(const ZQCsvTalent& row, const ZQCsvTalent* next);
  void ontoggle_chosen(int talent);
  void onbutton_levelup(const UIObject&) override;

  int _selectTalentID = 0;
};

}  // namespace zq
