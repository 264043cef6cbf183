// The ranking lists under their labels. A list fetches its pages as the player scrolls.
#pragma once

#include <array>
#include <optional>

#include "arena/uirankauto.h"
#include "core/Throttle.h"

namespace zq {

class RankData;
struct ZQCsvRanking;

class uirank final : public uirankauto<uirank> {
 public:
  static constexpr int PAGE_SIZE = 9;  // from a page's first place to its last

  // Shown in any other way, it keeps the last choice.
  void show(int mainLabel, int subLabel);
  void refresh();
  // So many entries have joined that list.
  void refreshDetailByData(int added, int kind);
  void refreshMyData();

  void onShow() override;
  void onHide() override;

 private:
  using Columns = std::array<UIObject, 4>;

  void onInit() override;
  void onbutton_close(const UIObject& control) override;

  std::optional<int> _kind() const;
  void _showLabels();
  void _addLabel(const ZQCsvRanking& row, bool isMain);
  void _choose(const ZQCsvRanking& row);
  void _showList();
  void _fillRow(const UIObject& row, int index);
  void setData(const Columns& columns, const UIObject& title, const RankData& entry) const;
  void _watch(const RankData& entry) const;
  void _onScroll();

  int _nMainType = 1, _nSubType = 1;
  const ZQCsvRanking* _csv = nullptr;
  int _rows = 0;
  Throttle _lastSendTime;      // of a page
  bool isrefreshtype = false;  // the labels' toggles are being set
};

}  // namespace zq
