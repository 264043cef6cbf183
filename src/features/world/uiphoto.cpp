/*
 * Drives the dialog of photo mode. onInit fills the lists of postures and frames, whose toggles
 * lead to choosePosture and chooseFrame. onShow sets the controls under _bInit, which keeps their
 * handlers from taking this for the player's choice. Taking a picture hides the HUD and clears the
 * selection until endShot brings both back. onHide ends a shot still under way and gives back the
 * hidden players and the zoom from before.
 */
#include "world/uiphoto.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "host/Camera.h"
#include "host/Platform.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQCsvSelfieframe.h"
#include "world/ZQCsvSelfieposture.h"

namespace zq {
namespace {

constexpr int kNoFrame = 1;  // the first row
constexpr int kHiddenForShot[] = {UIConstants::CANVAS_HUD, UIConstants::CANVAS_Topend};

// The toggle of a new item.
UIObject addChoice(const UIObject& list, const std::string& icon) {
  const UIObject item = list->TryAddListItem();
  const bool empty = isNullorEmpty(icon);
  item->FindChild("image_null")->SetActive(empty);
  const UIObject image = item->FindChild("image_icon");
  image->SetActive(!empty);
  if (!empty) image->SetSprite(icon);
  return item->FindChild("toggle_chosen");
}

// Gives an empty object when the list has no items.
UIObject firstChoice(const UIObject& list) {
  const UIObject item = list->GetListItemByIndex(0);
  return item ? item->FindChild("toggle_chosen") : UIObject();
}

}  // namespace

void uiphoto::enterPhotoMode() { UIManager::Instance().enterTemporaryState(UIConstants::UISTATE_PHOTO); }

void uiphoto::leavePhotoMode() {
  // In another state this does nothing, so a repeated call can't leave a state that photo mode
  // didn't enter.
  if (UIManager::Instance().getUIState() == UIConstants::UISTATE_PHOTO)
    UIManager::Instance().leaveTemporaryState(UIConstants::UISTATE_PHOTO);
}

void uiphoto::onInit() {
  const int sex = ZQActorMain::Instance().getSex();
  for (const auto* row : ZQCsvSelfiepostureManager::Instance().getDataListBySex(sex))
    bindToggle(addChoice(_uilist_posture, row->strIcon), row->iSkillID, [this](int skill) {
      if (!_bInit) choosePosture(skill);
    });
  _uilist_posture->EndTryAddListItem();
  // Positions count from 1, so the first row gets kNoFrame and chooseFrame can look up the others
  // by the same number.
  int position = 0;
  for (const auto* row : ZQCsvSelfieframeManager::Instance().getDatas())
    bindToggle(addChoice(_uilist_frame, row->strIcon), ++position, [this](int chosen) {
      if (!_bInit) chooseFrame(chosen);
    });
  _uilist_frame->EndTryAddListItem();

  _group_share_android->SetActive(ZQGameClient::Instance().getRuntime() == ZQConstants::OS_Android);
  _group_share_ios->SetActive(false);
  _slider_zoom->RegListener(UIConstants::EVENT_SliderValueChanged, [this](const UIEvent&) { zoom(); });
}

void uiphoto::onShow() {
  // Without this, setting the slider below would run zoom, which would store _oldZoom and move the
  // camera though the player had touched nothing.
  _bInit = true;
  _toggle_chooseframe->SetToggleOn(true);
  _toggle_chooseposture->SetToggleOn(false);
  _oldHiddenPlayer = ZQActorManager::Instance().getHiddenPlayer();
  _toggle_mode->SetToggleOn(_oldHiddenPlayer);
  _image_frame->SetActive(false);
  if (const UIObject first = firstChoice(_uilist_posture)) {
    first->SetToggleOn(true);
    // Called directly, since the toggle's own handler is silent during _bInit.
    choosePosture(numberOf(first));
  }
  if (const UIObject first = firstChoice(_uilist_frame)) {
    first->SetToggleOn(true);
    chooseFrame(numberOf(first));
  }
  const double range = CS_GetCamZoomMax() - CS_GetCamZoomMin();
  // The slider runs against the zoom: with limits of 2 and 10, a zoom of 4 gives 1 - 2/8 = 0.75,
  // and zoom() turns 0.75 back into 4. Equal limits would mean a division by zero, so the slider
  // is then left alone.
  if (range > 0) _slider_zoom->SetSliderValue(1 - (CS_GetCamZoom() - CS_GetCamZoomMin()) / range);
  showTaking();
  _bInit = false;
}

void uiphoto::onHide() {
  // Comes first so that the canvases return even when the dialog closes before the timer has
  // fired.
  endShot();
  ZQActorManager::Instance().setHiddenPlayer(_oldHiddenPlayer);
  ZQPlayerSkill::Instance().reqStopEmotionSkill();
  // Empty when the player never moved the slider or keepZoom was called; the camera then stays as
  // it is.
  if (!_oldZoom) return;
  CS_SetCamZoom(*std::exchange(_oldZoom, std::nullopt));
  CS_RefreshCamera();
}

void uiphoto::onJoystick() {
  if (!IsShow()) return;
  _bInit = true;
  // Only the toggle moves back to the first posture; _bInit keeps this from asking for a skill.
  firstChoice(_uilist_posture)->SetToggleOn(true);
  _bInit = false;
}

void uiphoto::showTaking() {
  _group_takephoto->SetActive(true);
  _group_frame->SetActive(true);
  _group_share->SetActive(false);
  _group_logo->SetActive(false);
}

void uiphoto::choosePosture(int skill) {
  const ZQActorMain& player = ZQActorMain::Instance();
  if (player.isInteracting()) return notify("interact_inaction");
  // A row with skill 0 stands for no posture and stops the current one.
  if (skill == 0)
    ZQPlayerSkill::Instance().reqStopEmotionSkill();
  else
    ZQPlayerSkill::Instance().doSkill(skill, player.getID(), player.getPos());
}

void uiphoto::chooseFrame(int position) {
  // The first row and a position without a row both give null, which hides the frame.
  const auto* row =
      position == kNoFrame ? nullptr : ZQCsvSelfieframeManager::Instance().getDataByCsvIndex(position);
  _image_frame->SetActive(row);
  if (row) _image_frame->SetUIImage(row->strImage);
}

void uiphoto::ontoggle_mode(const UIObject& toggle) {
  if (!_bInit) ZQActorManager::Instance().setHiddenPlayer(toggle->GetToggleOn());
}

void uiphoto::zoom() {
  if (_bInit) return;
  // Stored at the first change only; a later one would overwrite the player's zoom with a value
  // from the slider.
  if (!_oldZoom) _oldZoom = CS_GetCamZoom();
  const double least = CS_GetCamZoomMin();
  CS_SetCamZoom((1 - _slider_zoom->GetSliderValue()) * (CS_GetCamZoomMax() - least) + least);
  CS_RefreshCamera();
}

// The picture shows the scene with the frame and the logo, but no HUD and no mark on the selected actor.
void uiphoto::onbutton_takephoto(const UIObject&) {
  _group_takephoto->SetActive(false);
  _group_frame->SetActive(true);
  _group_share->SetActive(false);
  _group_logo->SetActive(true);
  ZQActorMain& player = ZQActorMain::Instance();
  // Also tells endShot that a shot is under way and that the canvases need switching on again.
  _lastSelectActorID = player.getSelectActorID();
  player.clearSelectActorID();
  for (const int canvas : kHiddenForShot) CS_SetCanvasEnable(canvas, false);
  _image_showphoto->ScreenShot(true);
  // The timer puts the clean-up after this method, so the frame and logo are still on when the
  // screenshot is asked for.
  _shotTimer.once(0, [this] {
    _group_frame->SetActive(false);
    _group_logo->SetActive(false);
    _group_share->SetActive(true);
    endShot();
  });
}

// Also when the dialog goes before the picture is done.
void uiphoto::endShot() {
  _shotTimer.stop();
  // Emptied on reading, so that of the calls from the timer and onHide only the first restores
  // anything.
  const auto selected = std::exchange(_lastSelectActorID, std::nullopt);
  if (!selected) return;
  for (const int canvas : kHiddenForShot) CS_SetCanvasEnable(canvas, true);
  // The actor may have gone in the meantime; then nothing is selected again.
  if (findActor(*selected)) ZQActorMain::Instance().setSelectActorID(*selected);
}

void uiphoto::onbutton_save(const UIObject&) {
  const std::optional<std::string> path = _image_showphoto->ScreenSaveToAlbum();
  if (!path) return notify("uiphoto_savepathfailed");
  const bool ios = ZQGameClient::Instance().getRuntime() == ZQConstants::OS_iOS;
  uimessagebox::Instance().show(ios ? gameText("uiphoto_savealbum") : gameText("uiphoto_savepath", *path));
}

void uiphoto::onbutton_share_android(const UIObject&) {
  const std::string picture = ZQGameClient::Instance().getWritePath("tempscreenshot.png");
  // Written first, because the share call gets only the file's path.
  _image_showphoto->ScreenSaveToFile(picture);
  CS_ShareMsg(gameText("uiphoto_shareapptitle"), gameText("uiphoto_sharetitle"),
              gameText("uiphoto_sharecontent"), picture);
}

void uiphoto::refuseShare() { notify("uiphoto_shareiosnotwork"); }

}  // namespace zq
