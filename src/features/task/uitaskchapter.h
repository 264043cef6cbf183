// The title of a chapter, for a few seconds.
#pragma once

#include "common/Timer.h"
#include "task/uitaskchapterauto.h"

namespace zq {

struct ZQCsvTaskChapter;

class uitaskchapter final : public uitaskchapterauto<uitaskchapter> {
 public:
  // Nothing without a row.
  void show(const ZQCsvTaskChapter* chapter);
  bool IsCover() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  const ZQCsvTaskChapter* _chapterCsv = nullptr;
  Timer _updateTimer;
};

}  // namespace zq
