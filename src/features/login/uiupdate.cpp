/*
 * Moves the start-up bar on a repeating timer, from start() until close() stops it. Nothing
 * reports progress to it: each tick works the value out afresh.
 */
#include "login/uiupdate.h"

#include "common/Format.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvTableManager.h"

namespace zq {
namespace {
constexpr double kUpdateTime = 0.2;
// The bar follows the time first, then the tables.
constexpr double kTimePhase = 3;
constexpr double kTimeShare = 0.9;
constexpr double kTableShare = 0.08;
}  // namespace

void uiupdate::start() {
  createControl();
  _slider_progress->SetActive(true);
  _text_percent->SetActive(true);
  _startTime = playTime();
  _timer.repeat(kUpdateTime, [this] { update(); });
}

void uiupdate::close() {
  SetShow(false);
  _timer.stop();
}

void uiupdate::update() {
  const double passed = playTime() - _startTime;
  const ZQCsvTableManager& tables = ZQCsvTableManager::Instance();
  // With a phase of 3 seconds, 1.5 seconds give 0.45, or 45%. After that, 50 of 100 tables give
  // 0.9 + 0.04, or 94%, and all of them 98%.
  const double value = passed < kTimePhase
                           ? passed / kTimePhase * kTimeShare
                           : kTimeShare + kTableShare * tables.iLoadedCsvCount / tables.iTotalCsvCount;
  _slider_progress->SetSliderValue(value);
  // A hair more, or 0.98 would show as 97.
  _text_percent->SetPureText(formatText("%d%%", static_cast<int>(value * 100 + 1e-9)));
}

}  // namespace zq
