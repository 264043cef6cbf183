/*
 * Shows the role with its fight power and worn equipment, and turns the screen into a picture to
 * share. A press on the button hides the controls and asks for the picture; a timer then runs
 * share(), which saves it, hands it to the host and brings the controls back.
 */
#include "login/uishare.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "equip/ZQEquipMain.h"
#include "host/Platform.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/activity_protocol.h"

namespace zq {

void uishare::show() { showOrRedraw(); }

void uishare::refresh() {
  ZQActorMain& role = ZQActorMain::Instance();
  _image_showphoto->SetActive(false);
  role.flushAvatarUIActor(_uiactor_player);
  _text_fightpower->SetPureText(std::to_string(role.getFightPower()));
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part) {
    const ItemData worn = ZQEquipMain::Instance().getEquipInfo(part);
    const ZQItem* item = worn ? ZQItemManager::Instance().getItem(worn.itemid()) : nullptr;
    // An empty slot, or an item without a table row, adds no cell, so the list closes up: 4 pieces
    // worn give 4 cells, whatever their slots.
    if (!item || !item->itemCsv) continue;
    const UIObject cell = _uilist_equiplist->TryAddListItem();
    cell->FindChild("image_icon")->SetSprite(item->itemCsv->strIcon);
    const UIObject frame = cell->FindChild("image_qualitybg");
    frame->SetActive(true);
    frame->SetUIImage(ZQCommon::getQualityIcon(item->itemCsv->iQuality));
  }
  _uilist_equiplist->EndTryAddListItem();
  _uilist_equiplist->SetListReposition(true);
}

// A picture that was still to be taken has left its controls hidden.
void uishare::onHide() {
  _delayTimer.stop();
  _group_hide->SetActive(true);
}

// The host takes the picture with the next frame.
void uishare::onbutton_share(const UIObject&) {
  _group_hide->SetActive(false);
  _image_showphoto->ScreenShot(true);
  // Calling share() directly would save before the picture is there, so even a delay of 0 matters.
  // onHide() can still stop it.
  _delayTimer.once(0, [this] { share(); });
}

void uishare::share() {
  const std::string picture = ZQGameClient::Instance().getWritePath("tempscreenshot.png");
  _image_showphoto->SetActive(true);
  // The file must be written before CS_ShareMsg() is given its path.
  _image_showphoto->ScreenSaveToFile(picture);
  CS_ShareMsg(gameText("uiphoto_shareapptitle"), gameText("uiphoto_sharetitle"),
              gameText("uiphoto_sharecontent"), picture);
  _image_showphoto->SetActive(false);
  _group_hide->SetActive(true);
  send(ShareEveryWeekReqC2G());
}

}  // namespace zq
