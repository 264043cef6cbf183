// The end of a fight in the material dungeon: both sides' damage, counted up.
#pragma once

#include <cstdint>
#include <vector>

#include "common/Timer.h"
#include "ectype/uispecfbendingauto.h"

namespace zq {

struct DamageEntry;

class uispecfbending final : public uispecfbendingauto<uispecfbending> {
 public:
  void show() { showOrRedraw(); }
  bool IsNeeded() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  struct Row {
    UIObject bar, label;
    std::int64_t damage;
  };
  void onbutton_ok(const UIObject&) override;
  void fill(const UIObject& list, const std::vector<DamageEntry>& entries);
  void _setDpsInfo(const UIObject& item, const DamageEntry& entry);
  void setBars();
  void _updateSliderText();

  std::vector<Row> _rows;  // of both lists
  std::int64_t _iTextNum = 0, _highest = 0;
  Timer _delayTimer, _updateTimer;
};

}  // namespace zq
