// Common soul stones exchanged for items.
#pragma once

#include "partner/uipartnercomposeauto.h"

namespace zq {

struct ZQCsvPartnercompose;

class uipartnercompose final : public uipartnercomposeauto<uipartnercompose> {
 public:
  void refresh();
  void refreshPrice();
  void onShow() override;

 private:
  void onInit() override;
  void onbutton_buy(const UIObject&) override;
  void onbutton_add(const UIObject&) override;
  // Stops at 1, although a typed count may be 0; from 0 it goes back up to 1.
  void onbutton_sub(const UIObject&) override { onSetCountCallback(std::max(1, nChosenCount - 1)); }
  void onbutton_num(const UIObject&) override;
  void onSetCountCallback(int count);
  void onLoopSetData(const UIObject& item, int index);
  void onToggleChanged(const UIObject& toggle);
  void setChosenItem(const ZQCsvPartnercompose* row);
  std::int64_t price() const;
  int held() const;

  // Counts from 1, as rowAt expects it.
  int _nChosenIndex = 1;
  // Belongs to the table's manager. Null when the position has no row, and then buying and
  // changing the count do nothing.
  const ZQCsvPartnercompose* _csvChosen = nullptr;
  int nChosenCount = 1;
};

}  // namespace zq
