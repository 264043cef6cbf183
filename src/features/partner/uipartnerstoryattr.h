// One story's sub-stories, with what each asks for and gives. It takes the place of the list of stories.
#pragma once

#include <vector>

#include "partner/uipartnerstoryattrauto.h"

namespace zq {

struct ZQCsvPartnerStory;

class uipartnerstoryattr final : public uipartnerstoryattrauto<uipartnerstoryattr> {
 public:
  void show(int storyId);
  // Unless `sorted` anew, the rows keep their places.
  void refresh(bool sorted = false);
  void refreshRequirement();

  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override;
  void onToggleChosen(const UIObject& toggle);
  void onButtonUnlock(int part);
  void sort();
  void fillRow(const UIObject& item, const ZQCsvPartnerStory& row, int position);

  int _nPartnerStoryID = 0, _nChosenIndex = 1;
  std::vector<const ZQCsvPartnerStory*> _csvList;
  const ZQCsvPartnerStory* _csvSub = nullptr;
};

}  // namespace zq
