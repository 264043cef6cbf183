/*
 * Runs the loading screen from opening to close. Both opening and redrawing go through refresh,
 * which empties the bar and sets the earliest closing time. A timer then calls onUpdate about
 * thirty times a second; it moves the bar and asks isFinished whether to close. Closing hides the
 * dialog first and posts UILoadingFinish after that.
 */
#include "world/uiloading.h"

#include "actor/ZQActorMain.h"
#include "common/Format.h"
#include "core/Random.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "host/Scene.h"
#include "world/ZQCsvLoadinghelp.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kLeastSeconds = 2;
// A new character's first map, which begins with a cut scene.
constexpr int kFirstMap = 271;
}  // namespace

void uiloading::show() {
  showOrRedraw([this] { refresh(); });
}

void uiloading::hide() {
  SetShow(false);
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::UILoadingFinish);
}

void uiloading::onShow() {
  refresh();
  _updateTimer.repeat(0.033, [this] { onUpdate(); });
  onUpdate();
}

void uiloading::refresh() {
  _lastProgress = 0;
  _iStartTime = playTime();
  _closeTime = _iStartTime + kLeastSeconds;
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().csvWorldMap;
  _image_bg->SetSprite(map ? map->strLoadingBG : "bg_loading_01");
  if (map) showTip();
}

void uiloading::showTip() {
  const ZQActorMain& player = ZQActorMain::Instance();
  std::vector<const ZQCsvLoadinghelp*> tips;
  for (const auto* tip : ZQCsvLoadinghelpManager::Instance().getDatas())
    if (tip->iHelpLevel <= player.getLevel() && tip->iFightPower <= player.getFightPower())
      tips.push_back(tip);
  // With no fitting tip the text stays as it was.
  if (tips.empty()) return;
  _text_tips->SetText(tips[randomInt(0, static_cast<int>(tips.size()) - 1)]->strHelpInfo);
}

void uiloading::onUpdate() {
  showProgress();
  if (!isFinished()) return;
  _image_bg->SetUIImage("bg_black1");
  hide();
}

void uiloading::showProgress() {
  // Time fills most of the bar, the scene the last tenth.
  const double passed = playTime() - _iStartTime;
  // After 0.25 seconds byTime is 0.45 and settled 0.625; with the scene half loaded the sum is
  // 0.50125, shown as 50%.
  const double byTime = 0.9 * std::min(passed / 0.5, 1.0);
  const double settled = std::min((1 + passed) / 2, 1.0);
  const double progress = byTime + 0.09 * ZQSceneManager::Instance().getLoadingProgress() + 0.01 * settled;
  // The bar never runs backwards within one loading, even if the scene's progress drops; refresh
  // puts it back to zero.
  _lastProgress = std::max(_lastProgress, progress);
  _text_percent->SetPureText(formatText("%d%%", static_cast<int>(_lastProgress * 100)));
  _slider_progress->SetSliderValue(_lastProgress);
}

bool uiloading::isFinished() const {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (!scene.bLoadFinished || CS_IsAssetLoading() || playTime() < _closeTime) return false;
  const ZQCutSceneManager& cutScene = ZQCutSceneManager::Instance();
  // Here the screen stays until the first cut scene has started, so that the map doesn't show
  // before it.
  if (ZQActorMain::Instance().getNewCharFlag() && scene.getMapID() == kFirstMap)
    return cutScene.bFirstCutSceneStarted;
  return !cutScene.isPreparing();
}

}  // namespace zq
