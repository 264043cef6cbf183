// The advance lines of the player's profession: trying for a line's next star, and undoing the line.
#pragma once

#include <map>

#include "skill/uiplayerskilladvanceauto.h"

namespace zq {

struct SkillSheet;
struct ZQCsvProSkillAdvance;

class uiplayerskilladvance final : public uiplayerskilladvanceauto<uiplayerskilladvance> {
 public:
  void refresh();
  void refreshSelectInfo();
  // On a button or not.
  static bool hasSkill(int skillID);

  void onShow() override;
  void onHide() override { _dicAdvanceCsv.clear(); }

 private:
  void gatherLines();
  void refreshSlot(const UIObject& slot, int line);
  void refreshStars(const SkillSheet& sheet);
  const ZQCsvProSkillAdvance* rowOf(int line) const;
  void ontoggle_chosen(const UIObject& toggle) override;
  void onbutton_advance(const UIObject&) override;
  void onbutton_reset(const UIObject&) override;
  static void onConfirmAdvance(int skillID);
  static void onConfirmReset(int skillID);

  std::map<int, const ZQCsvProSkillAdvance*> _dicAdvanceCsv;  // by line
  int _selectAdvanceID = 0;
  bool _bFirstRefresh = true;  // of this selection: no star is new
};

}  // namespace zq
