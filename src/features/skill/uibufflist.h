// All buffs of one actor, with times and stacks that tick. A buff that ends stays listed until the dialog
// closes, so that rows don't jump away under the reader's eyes.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "common/Timer.h"
#include "skill/uibufflistauto.h"

namespace zq {

struct ZQCsvStatus;

class uibufflist final : public uibufflistauto<uibufflist> {
 public:
  void show(std::int64_t actor);

  void onShow() override;
  void onHide() override { _timer.stop(); }

 private:
  struct Row {
    int status;
    UIObject time, stacks;
    std::optional<int> shownSeconds = {}, shownStacks = {};
  };
  void refresh();
  void update();
  void addRow(const ZQCsvStatus& status);
  void onbutton_close(const UIObject&) override { SetShow(false); }

  std::int64_t _actorID = 0;
  std::map<int, bool> _showBuffIDs;  // listed since the opening; true while still on the actor
  std::vector<Row> _rows;
  Timer _timer;
};

}  // namespace zq
