// The profiler's records, the longest first; a record's button goes down to what was measured inside it.
#pragma once

#include "client/uidrovprofilerauto.h"

namespace zq {

class ZQSampleBase;

class uidrovprofiler final : public uidrovprofilerauto<uidrovprofiler> {
 public:
  void onShow() override;
  void refresh();

 private:
  void onbutton_back(const UIObject&) override;
  void onbutton_clear(const UIObject&) override;
  void onbutton_save(const UIObject&) override;
  // The item's drill-down button.
  UIObject addItem(const ZQSampleBase& sample, bool withTime);

  int _iShowSampleID = 0;  // of the record whose parts are listed, 0 for the records themselves
};

}  // namespace zq
