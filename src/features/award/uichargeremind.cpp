/*
 * Shows one reminder row and leads its button to the matching purchase.
 */
#include "award/uichargeremind.h"

#include "actor/ZQActorMain.h"
#include "award/ZQAward.h"
#include "award/ZQCsvChargeremind.h"
#include "award/uichargefirsttime.h"
#include "core/ZQGameClient.h"

namespace zq {

void uichargeremind::show(std::optional<int> reminder) {
  if (!reminder || ZQGameClient::Instance().getPaidHidden()) return;
  // Set before the window is shown or redrawn, because refresh and the button both look the row up
  // by it.
  _id = *reminder;
  showOrRedraw([this] { refresh(); });
}

void uichargeremind::onShow() {
  refresh();
  ZQActorMain::Instance().endWalk();
}

void uichargeremind::refresh() {
  const auto* row = ZQCsvChargeremindManager::Instance().getDataByID(_id);
  if (!row) return;
  _text_message->SetText(row->strInfo);
  _image_text->SetUIImage(row->strImage);
}

void uichargeremind::onbutton_ok(const UIObject&) {
  const auto* row = ZQCsvChargeremindManager::Instance().getDataByID(_id);
  if (!row) return;
  // A recharge id of 0 stands for the first-charge gift, which has its own window.
  if (row->iRechargeID == 0)
    uichargefirsttime::Instance().SetShow(true);
  else
    ZQAward::Instance().openUI(row->iRechargeID);
  SetShow(false);
}

}  // namespace zq
