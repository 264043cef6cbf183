// The awards for owning manor items, a page at a time.
#pragma once

#include "manor/uimanorawardauto.h"

namespace zq {

struct ZQCsvManoraward;

class uimanoraward final : public uimanorawardauto<uimanoraward> {
 public:
  // In the order of the list. The number names the label of the row's button.
  enum class GetState { CanGet = 1, CannotGet, Got };

  void onShow() override { refresh(); }
  void refresh();

 private:
  void onInit() override;
  void ontoggle() { refresh(); }
  static void onbutton_recieved(int award);
  std::array<UIObject, 5> toggles() const { return {_toggle_1, _toggle_2, _toggle_3, _toggle_4, _toggle_5}; }
  int selectedPage() const;
  void addRow(const ZQCsvManoraward& award, GetState state);
};

}  // namespace zq
