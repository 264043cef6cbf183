// The dungeons of one chapter: which is next, what it asks and gives, and the way in.
#pragma once

#include <vector>

#include "ectype/uiectypebattleenterauto.h"

namespace zq {

struct ZQCsvEctypeBaseInfo;
struct ZQCsvEctypechapterui;

class uiectypebattleenter final : public uiectypebattleenterauto<uiectypebattleenter> {
 public:
  void show(int chapter, int mode);
  // The dungeon names the chapter only: the player's progress chooses the row.
  void showEctypeID(int enter);
  void refresh();
  void refreshDetail();
  // Whether the chosen dungeon was started without another question.
  bool tryStart() { return tryStart(_csvEctypeChosen); }
  void onShow() override { refresh(); }

 private:
  bool open(int chapter, int mode);
  void onbutton_start(const UIObject&) override;
  static bool tryStart(const ZQCsvEctypeBaseInfo* dungeon);

  std::vector<const ZQCsvEctypechapterui*> _listEctype;
  int _nNowIndex = 1;
  const ZQCsvEctypeBaseInfo* _csvEctypeChosen = nullptr;
};

}  // namespace zq
