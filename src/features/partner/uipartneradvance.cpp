/*
 * Shows an owned partner with its equipment slots, and runs the button that equips or advances it.
 * A press plays the effects and starts a timer; when that ends, _doAdvance checks the state again
 * and sends the requests. iPartnerid names the partner, and getPartner looks it up afresh, so no
 * pointer is kept between calls. Changing the partner or hiding the dialog drops the timer, and
 * with it the requests not yet sent.
 */
#include "partner/uipartneradvance.h"

#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartnerattr.h"
#include "partner/uipartnerequip.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnermylist.h"
#include "partner/uipartnerskill.h"
#include "partner/uipartnerstar.h"
#include "shared/ZQGameModule.h"
#include "shared/shared.enums.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/replayEffect.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using enum ZQPartnerData::Slot;
constexpr int kSlots = ZQPartnerData::kEquipSlots;
// How long the requests wait after the press while the effects play.
constexpr double kEquipSeconds = 0.1, kAdvanceSeconds = 2;

void playEquipSound() { ZQSceneManager::Instance().playSound("audio/audio_fx_ui_partneradvance_czb.bundle"); }

void hideDetails() {
  uipartnerskill::Instance().SetShow(false);
  uipartnerattr::Instance().SetShow(false);
}

}  // namespace

void uipartneradvance::showByPartnerID(int partnerID) {
  // On a hidden dialog this only stores the id and drops what was pending; the drawing comes with
  // onShow. On an open one it redraws at once.
  setNewPartnerID(partnerID);
  SetShow(true);
  uipartnerstar::Instance().SetShow(true);
}

void uipartneradvance::setNewPartnerID(int partnerID) {
  iPartnerid = partnerID;
  _doadvanceTimer.reset();
  uipartnerstar& stars = uipartnerstar::Instance();
  stars.cancel();
  // The timer and the star panel are stopped even while the dialog is hidden; the rest is drawing.
  if (!IsShow()) return;
  hideEffect();
  refresh();
  hideDetails();
  // Shown anew, it would forget whether common souls are to be used.
  stars.showOrRedraw([&] { stars.refresh(); });
}

// Callers rely on this to use getCsv() of the result without a check of their own.
const ZQPartnerData* uipartneradvance::getPartner() const {
  const ZQPartnerData* partner = ZQPartnerManager::Instance().getPartner(iPartnerid);
  return partner && partner->getIsEnable() && partner->getCsv() ? partner : nullptr;
}

void uipartneradvance::onShow() {
  hideEffect();
  refresh();
}

void uipartneradvance::onHide() {
  _doadvanceTimer.reset();
  uipartnerstar::Instance().SetShow(false);
  hideDetails();
}

void uipartneradvance::refresh() {
  const ZQPartnerData* partner = getPartner();
  if (!IsShow() || !partner) return;
  showPartnerModel(_uiactor_partner, *partner->getCsv());
  showPartnerKind(*this, *partner->getCsv(), partner->getQuality());
  refreshDynamic();
}

void uipartneradvance::refreshDynamic() {
  const ZQPartnerData* partner = getPartner();
  if (!IsShow() || !partner) return;
  _text_level->SetPureText(ZQCommon::getLevelFormat(partner->getLevel()));
  showPartnerGrowth(*this, *partner);
  uipartnerattr::Instance().refresh();
  const bool open = ZQGameModule::Instance().isUnlock(ZQGameModuleID::Partner_Equip);
  _group_equip->SetActive(open);
  _button_advance->SetActive(open);
  // While the equipment module is locked, the slots stay undrawn and hidden with their group.
  if (!open) return;
  for (int slot = 1; slot <= kSlots; ++slot) drawSlot(*partner, slot);
  // Lit when a press would lead to a request: all slots worn, or at least one wearable. With five
  // worn and one wearable the text says equip, not advance.
  _image_redpoint->SetActive(canAdvanced() || partner->countSlots(Wearable) > 0);
  _text_advance->SetPureText(gameText(canAdvanced() ? "uipartneradvance_advance" : "uipartneradvance_equip"));
}

void uipartneradvance::drawSlot(const ZQPartnerData& partner, int slot) {
  const UIObject cell = GetUIObject(formatText("group_equip0%d", slot));
  const auto state = partner.getSlotState(slot);
  // Covers the states in which a slot is open but its item isn't worn. A closed slot shows the
  // default item, and not in grey.
  const bool missing = state != Closed && state != Worn;
  showItem(cell, state == Closed ? ZQConfig::Instance().nPartnerDefaultItemID : partner.getSlotItem(slot));
  cell->FindChild("image_icon")->SetImageGray(missing);
  cell->FindChild("image_qualitybg")->SetActive(!missing);
  cell->FindChild("image_greenplus")->SetActive(state == Wearable);
  cell->FindChild("image_yellowplus")->SetActive(state == LevelLow);
  cell->FindChild("text_get")->SetActive(state == Lacking);
  bindButton(cell->FindChild("button_item"), slot, [this](int place) { onButtonEquip(place); });
}

bool uipartneradvance::canAdvanced() const {
  const ZQPartnerData* partner = getPartner();
  // A closed slot doesn't count as worn, so a partner that has one can't advance.
  return partner && partner->countSlots(Worn) == kSlots;
}

UIObject uipartneradvance::slotEffect(int slot) {
  return GetUIObject(formatText("fx_ui_partneradvance_czb%d", slot));
}

void uipartneradvance::hideEffect() {
  if (!IsShow()) return;
  for (int slot = 1; slot <= kSlots; ++slot) slotEffect(slot)->SetActive(false);
  _fx_ui_partneradvance_jinjie->SetActive(false);
}

void uipartneradvance::playEquipEffect(int slot) {
  if (!IsShow()) return;
  replayEffect(slotEffect(slot));
  playEquipSound();
}

void uipartneradvance::onButtonEquip(int slot) {
  // An item id of 0 means that the slot has nothing to show.
  if (const ZQPartnerData* partner = getPartner(); partner && partner->getSlotItem(slot) != 0)
    uipartnerequip::Instance().show(partner->getPartnerID(), slot);
}

void uipartneradvance::onbutton_advance(const UIObject&) {
  const ZQPartnerData* partner = getPartner();
  // A waiting timer swallows further presses, so the same requests aren't queued twice.
  if (_doadvanceTimer || !partner) return;
  const bool advancing = canAdvanced();
  if (!advancing && partner->countSlots(Wearable) == 0) {
    // With four worn and two closed the sum is six, and nothing is left to put on. If an open slot
    // merely lacks its item or the level, the sum falls short and the other notice is given.
    const bool top = partner->countSlots(Worn) + partner->countSlots(Closed) == kSlots;
    return notify(top ? "uipartneradvance_topadvance" : "uipartneradvance_noadvance");
  }
  // Advancing plays the effect on all slots, equipping only on those about to be filled.
  for (int slot = 1; slot <= kSlots; ++slot)
    if (advancing || partner->getSlotState(slot) == Wearable) replayEffect(slotEffect(slot));
  if (advancing) replayEffect(_fx_ui_partneradvance_jinjie);
  playEquipSound();
  _doadvanceTimer.emplace().once(advancing ? kAdvanceSeconds : kEquipSeconds,
                                 [this, advancing] { _doAdvance(advancing); });
}

// What the button said when it was pressed. Answers that came since may have made it say the other.
void uipartneradvance::_doAdvance(bool advancing) {
  _doadvanceTimer.reset();
  const ZQPartnerData* partner = getPartner();
  if (!IsShow() || !partner) return;
  ZQPartnerManager& roster = ZQPartnerManager::Instance();
  if (advancing) {
    // If the slots are no longer all worn, nothing is sent; it doesn't fall back to equipping.
    if (canAdvanced()) roster.reqPartnerAdvanced(partner->getPartnerID());
    return;
  }
  // The states are read now, so a slot filled during the wait isn't sent again. The request counts
  // places from 0: slot 6 goes out as 5.
  for (int slot = 1; slot <= kSlots; ++slot)
    if (partner->getSlotState(slot) == Wearable)
      roster.reqPartnerAddEquip(partner->getPartnerID(), partner->getSlotItem(slot), slot - 1);
}

void uipartneradvance::onbutton_property(const UIObject&) {
  const ZQPartnerData* partner = getPartner();
  if (!partner) return;
  uipartnerattr::Instance().showOrRedraw();
  uipartnerskill::Instance().showByPartnerData(*partner);
}

void uipartneradvance::onbutton_right(const UIObject&) { uipartnermylist::Instance().showNextPartner(); }
void uipartneradvance::onbutton_left(const UIObject&) { uipartnermylist::Instance().showPrevPartner(); }

void uipartneradvance::onbutton_voice(const UIObject&) {
  if (const ZQPartnerData* partner = getPartner())
    ZQSceneManager::Instance().playNpcVoice(partner->getCsv()->strVoice);
}

void uipartneradvance::onbutton_close(const UIObject&) {
  UIManager::Instance().onDlgClose(*this);
  uipartnermain::Instance().show(EPartnerMain::List);
}

}  // namespace zq
