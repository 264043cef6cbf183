// The hub of events and awards: the rows of one kind, and beside them the page of the one selected. A page
// is a dialog of its own, which the hub shows and hides but never fills.
#pragma once

#include <optional>
#include <vector>

#include "award/uineweventmainauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"

namespace zq {

struct ZQCsvNeweventuimain;

class uineweventmain final : public uineweventmainauto<uineweventmain> {
 public:
  enum EShowType { Event = 1, Award };

  uineweventmain();
  // On a row, if that may show.
  void show(std::optional<int> row = std::nullopt);
  void showByType(int type);
  void refresh();
  // All that is asked for in a frame is served by one pass in a later one.
  void refreshRedpoint();
  // A page's lock may have changed.
  void onMsgLock();
  // Whether any page of the kind has something to collect; the hub needn't show.
  bool getRedPoint(int type) const;

  void onShow() override;
  void onHide() override;

  std::optional<int> nSelectID;

 private:
  using Row = ZQCsvNeweventuimain;
  using Rows = std::vector<const Row*>;

  void onInit() override;
  void setType(int type);
  Rows listedRows() const;
  // Counting from 0.
  std::optional<int> positionOf(std::optional<int> id) const;
  void refreshList();
  void refreshDetail();
  void _refreshRedpoint();
  // The cat's red point depends on it.
  void onLockGold(const ZQEvent&);
  void onLoopSetData(const UIObject& item, int index);
  void onToggleItem(int id);

  std::optional<int> _nShowType, _nAutoJumpID;
  Rows _listShow;
  bool _bRefresh = false, _bRedpointPending = false;
  Timer _timerRedpoint;
  EventListener _onPurse{this, &uineweventmain::onLockGold};
};

}  // namespace zq
