#include "equip/uilegendweaponstart.h"

#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQTween.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "task/uinewsystem.h"

namespace {
constexpr const char* kAppear = "fx_ui_uilegendweaponstart";
constexpr const char* kVanish = "fx_ui_uilegendweaponstart_xiaoshi";
constexpr double kTick = 0.02;

double now() { return ZQGameClient::Instance().getTime(); }
}  // namespace

void uilegendweaponstart::playFuncOpen(const ZQCsvNovicehelp& step) {
  _csv = &step;
  SetShow(true);
}

void uilegendweaponstart::onInit() {
  _moveposx = _group_legendweaponfx->GetPosX();
  _moveposy = _group_legendweaponfx->GetPosY();
}

void uilegendweaponstart::onShow() {
  for (const char* animation : {kAppear, kVanish}) GetSelfDlg()->StopAnimation(animation);
  _group_legendweaponfx->SetPos(_moveposx, _moveposy);
  _startMoved = false;
  _buttonObj = ZQNoviceManager::Instance().uiobjHelp;
  if (!_csv || !_buttonObj) return SetShow(false);

  SetPanelLayer(_csv->iLayer + 1);
  _buttonObj->SetVisible(_csv->bFlyButtonShow);
  _targetPosX = _buttonObj->GetUICameraPosX();
  _targetPosY = _buttonObj->GetUICameraPosY();
  _text_leagendweapon->SetText(_csv->strText);
  GetSelfDlg()->PlayAnimation(kAppear, 0);
  const ZQConfig& config = ZQConfig::Instance();
  _clickTime = now() + config.fNewsystemClickTime;
  _updateTimer.once(config.fNewsystemStartMoveTime, [this] { startMove(); });
}

void uilegendweaponstart::onHide() {
  _updateTimer.stop();
  _buttonObj->SetVisible(true);
}

void uilegendweaponstart::onbutton_go(const UIObject&) {
  if (now() >= _clickTime && !_startMoved) startMove();
}

void uilegendweaponstart::startMove() {
  _startMoved = true;
  _endTime = now() + uinewsystem::INTERVAL_MOVETOEND;
  GetSelfDlg()->PlayAnimation(kVanish, 0);
  _updateTimer.repeat(kTick, [this] { onUpdate(); });
}

void uilegendweaponstart::onUpdate() {
  const double left = _endTime - now();
  if (left <= 0) {
    _buttonObj->SetVisible(true);
    return _updateTimer.once(uinewsystem::INTERVAL_ENDTOCLOSE, [this] { onDelayClose(); });
  }
  const double way = ZQTween::easeIn(1 - left / uinewsystem::INTERVAL_MOVETOEND);
  _group_legendweaponfx->SetPos(std::lerp(_moveposx, _targetPosX, way),
                                std::lerp(_moveposy, _targetPosY, way));
}

void uilegendweaponstart::onDelayClose() {
  SetShow(false);
  ZQNoviceManager::Instance().closeHelp(true);
}
