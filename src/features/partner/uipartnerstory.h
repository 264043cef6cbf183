// The hub's page of stories, a chapter for each.
#pragma once

#include <vector>

#include "partner/uipartnerstoryauto.h"

namespace zq {

class uipartnerstory final : public uipartnerstoryauto<uipartnerstory> {
 public:
  void refresh();
  void onShow() override;

 private:
  void onInit() override;
  void onLoopSetData(const UIObject& item, int index);
  static void onButtonStory(int story);

  std::vector<int> _listStory;
};

}  // namespace zq
