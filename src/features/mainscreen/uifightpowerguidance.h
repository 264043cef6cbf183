// How the player's fight power stands beside what the level recommends, and how far each system that adds to
// it has come. It shows the moment of its opening.
#pragma once

#include <vector>

#include "mainscreen/uifightpowerguidanceauto.h"

namespace zq {

struct ZQCsvFightpowerguidance;

class uifightpowerguidance final : public uifightpowerguidanceauto<uifightpowerguidance> {
 public:
  void refresh();
  // What a system's thresholds are compared with; 0 for a type that names none.
  static double getCurPowerByType(int type);

  void onShow() override;

 private:
  struct Entry {
    const ZQCsvFightpowerguidance* csv;
    double curPower;
    int power = 0;  // the highest threshold
    int index = 0;  // the grade, from 0 to 3
    double precent = 0;
  };

  static Entry measure(const ZQCsvFightpowerguidance& row);
  static bool sort(const Entry& a, const Entry& b);
  void gatherEntries(int level);
  void fillList();
  // Null when the position names no entry.
  const ZQCsvFightpowerguidance* selected() const;
  void onButtonClick(int position);
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { _group_tips->SetActive(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  std::vector<Entry> _listShow;
  int _nSelectIndex = 0;  // from 1
};

}  // namespace zq
