// The martial arts of the player's profession, and what their next level costs.
#pragma once

#include <set>

#include "common/Timer.h"
#include "skill/uiplayerskilllevelupauto.h"

namespace zq {

struct ZQCsvMartialArtLevel;

class uiplayerskilllevelup final : public uiplayerskilllevelupauto<uiplayerskilllevelup> {
 public:
  void refresh();
  void refreshSelectInfo();
  // Flashes the icons of those that have risen.
  void playLevelupEffect(const std::set<int>& martialArts);
  // The player's skill of that variant, as far as it is advanced; 0 for none.
  static int getSkillIDByMAID_ButtonIndex(int martialArt, int buttonIndex);

  void onShow() override;
  void onHide() override { _playEffectTimer.stop(); }

 private:
  void refreshSkills(const ZQCsvMartialArtLevel& row);
  // Entries count from 1.
  void _refreshGroupSkillInfo(const UIObject& group, int entry, const ZQCsvMartialArtLevel& row);
  void _refreshCostInfo(const ZQCsvMartialArtLevel* next);
  void refreshRedpoints();
  void updateEffect();
  // Null, and the player told why, when the selected martial art can't rise.
  const ZQCsvMartialArtLevel* levelToReach() const;
  void ontoggle_chosen(int art);
  void onbutton_opentips(const UIObject& button) override;
  void onbutton_levelup(const UIObject&) override;
  void onbutton_onekeylevelup(const UIObject&) override;

  int _selectMAID = 0;
  bool _bFirstRefresh = true;  // of this selection: nothing has risen, so no effect plays
  int _shownLevel = 0;
  bool _bOldLock = true;  // of the second skill
  Timer _playEffectTimer;
};

}  // namespace zq
