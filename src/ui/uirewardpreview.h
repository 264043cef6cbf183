// A popup beside the control that was tapped: what a reward will hold.
#pragma once

#include "ui/uirewardpreviewauto.h"

namespace zq {

struct ZQCsvRewardpreview;

class uirewardpreview final : public uirewardpreviewauto<uirewardpreview> {
 public:
  // Nothing happens for an id without a row.
  void show(int id, const UIObject& anchor);
  void onShow() override { refresh(); }

 private:
  void refresh();

  const ZQCsvRewardpreview* _csv = nullptr;
};

}  // namespace zq
