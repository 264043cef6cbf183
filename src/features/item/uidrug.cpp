/*
 * Edits two potion slots, each an item and a percentage, and draws two running cooldowns. The
 * server's setting comes in through showSetting and is kept in _restoreSetting; pick and onSlide
 * change that copy and raise _bChangeSetting. While the window is shown, update runs on a timer
 * and passes a raised change to sendSetting, and onHide does so once more. Before a setting has
 * arrived, picks and slides are refused.
 */
#include "item/uidrug.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "item/ZQCsvItem.h"
#include "item/ZQCsvRestore.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/item_protocol.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kStep = 0.1;
// Dragging a slider makes many changes: the server hears of them this often at most.
constexpr double kSyncPeriod = 2;

int owned(int item) { return ZQPackageMain::Instance().getItemNumber(item); }
const ZQCsvItem* itemRow(int item) { return ZQCsvItemManager::Instance().getDataByItemID(item); }

// Falls evenly from 1 to 0: a length of 10 that began 4 seconds ago gives 0.6. A length of 0 means
// no cooldown and must not reach the division.
double shareLeft(double length, double start) {
  return length > 0 ? std::max(0.0, 1 - (playTime() - start) / length) : 0;
}

}  // namespace

// An unsent change outlives the reset together with its flag, so the next showSetting sends it
// instead of taking the server's values.
void uidrug::reset() {
  _fHPCD1 = _fHPCD2 = 0;
  if (!_bChangeSetting) _restoreSetting.reset();
}

void uidrug::showSetting(const AutoRestoreItemSetting& setting) {
  if (!setting) return;
  // What the player has set while the connection was away is newer.
  if (_bChangeSetting) return sendSetting();
  // Pulled into 0 to 100, so that showSlots hands the slider a share from 0 to 1.
  const auto percent = [](int value) { return std::clamp(value, 0, 100); };
  _restoreSetting = {Slot{setting.hprestoreid1(), percent(setting.hprestorepercent1())},
                     Slot{setting.hprestoreid2(), percent(setting.hprestorepercent2())}};
}

// Only length and start are kept, so the cooldown runs on while the window is hidden and update
// works out the rest from the clock.
void uidrug::setHPCD1(int seconds) {
  _fHPCD1 = seconds;
  _fStartCDTime1 = playTime();
}

void uidrug::setHPCD2(int seconds) {
  _fHPCD2 = seconds;
  _fStartCDTime2 = playTime();
}

void uidrug::onInit() {
  for (const Kind kind : {Small, Large})
    slider(kind)->RegListener(UIConstants::EVENT_SliderValueChanged,
                              [this, kind](const UIEvent&) { onSlide(kind); });
  // Stays registered while the window is hidden, which is why refreshItem and fillList test IsShow
  // first.
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uidrug::onShow() {
  _updateTimer.repeat(kStep, [this] { update(); });
  _slider_cd1->SetSliderValue(0);
  _slider_cd2->SetSliderValue(0);
  // Lets a change made right after opening go out at the next tick, once playTime itself is past
  // the sync period.
  _fLastSyncTime = 0;
  showSlots();
  openList(None);
}

// The timer that would send a late change stops here. If the connection is away, the flag stays up
// for the next showSetting or showing.
void uidrug::onHide() {
  if (_bChangeSetting) sendSetting();
  _updateTimer.stop();
}

void uidrug::showPercent(Kind kind) {
  (kind == Small ? _text_tips1 : _text_tips2)
      ->SetText(gameText("uidrug_settip", std::to_string(slot(kind).percent) + "%"));
}

void uidrug::showSlots() {
  for (const Kind kind : {Small, Large}) {
    const auto [item, percent] = slot(kind);
    slider(kind)->SetSliderValue(percent * 0.01);
    showPercent(kind);
    cell(kind)->FindChild("image_plus")->SetActive(!itemRow(item));
    UIManager::Instance().quickSetItemByItemID(cell(kind), item,
                                               {.countText = std::to_string(owned(item)),
                                                .onClick = [this, kind](const UIEvent&) { openList(kind); }});
  }
}

// Touches the counts alone; a full showSlots would also set the sliders, and so disturb a drag
// when the bag changes.
void uidrug::refreshItem() {
  if (!IsShow()) return;
  for (const Kind kind : {Small, Large})
    cell(kind)->FindChild("text_num")->SetText(std::to_string(owned(slot(kind).item)));
}

void uidrug::openList(Kind kind) {
  _drugType = kind;
  _group_druglist->SetActive(kind != None);
  fillList();
}

void uidrug::fillList() {
  if (!IsShow() || _drugType == None) return;
  // The value of Kind doubles as the table's type: Small asks for 1, Large for 2.
  for (const ZQCsvRestore* potion : ZQCsvRestoreManager::Instance().getDataListByType(_drugType)) {
    const ZQCsvItem* item = itemRow(potion->iID);
    if (!item || item->iLimitLevel > ZQActorMain::Instance().getLevel()) continue;
    const UIObject row = _uilist_drug->TryAddListItem();
    const UIObject drug = row->FindChild("group_drug");
    bindButton(row->FindChild("button_set"), potion->iID, [this](int chosen) { pick(chosen); });
    fillItemCell(drug, potion->iID, owned(potion->iID));
    drug->FindChild("button_source")->SetActive(owned(potion->iID) == 0);
    row->FindChild("text_description")->SetText(item->strTips);
  }
  _uilist_drug->EndTryAddListItem();
}

void uidrug::pick(int item) {
  // Picking the potion already in the slot changes nothing, sends nothing and leaves the list
  // open.
  if (!_restoreSetting || _drugType == None || item == slot(_drugType).item) return;
  (*_restoreSetting)[_drugType - Small].item = item;
  _bChangeSetting = true;
  showSlots();
  openList(None);
}

void uidrug::onSlide(Kind kind) {
  // Whole percents: a slider at 0.237 becomes 24.
  const int percent =
      static_cast<int>(roundHalfUp(std::clamp(slider(kind)->GetSliderValue(), 0.0, 1.0) * 100));
  // Also ends the echo when code sets the slider: 35 percent is set as 0.35, which comes back as
  // 35.
  if (percent == slot(kind).percent) return;
  // Without a setting, slot gives 0 percent, so putting the slider back to 0 stops at the test
  // above.
  if (!_restoreSetting) return slider(kind)->SetSliderValue(0);
  (*_restoreSetting)[kind - Small].percent = percent;
  _bChangeSetting = true;
  showPercent(kind);
}

void uidrug::update() {
  _slider_cd1->SetSliderValue(shareLeft(_fHPCD1, _fStartCDTime1));
  _slider_cd2->SetSliderValue(shareLeft(_fHPCD2, _fStartCDTime2));
  if (_bChangeSetting && playTime() - _fLastSyncTime > kSyncPeriod) sendSetting();
}

// Called only with the flag up, which implies a stored setting: edits need one, and reset keeps it
// while the flag is up. Otherwise slot would give empty slots here and those would be sent.
void uidrug::sendSetting() {
  // The flag stays up, so update tries again at a later tick.
  if (!ZQDrovNetwork::Instance().isHeard()) return;
  _bChangeSetting = false;
  _fLastSyncTime = playTime();
  ChangeAutoRestoreItemSettingReqC2G req;
  AutoRestoreItemSetting setting = req.mutable_setting();
  setting.set_hprestoreid1(slot(Small).item);
  setting.set_hprestorepercent1(slot(Small).percent);
  setting.set_hprestoreid2(slot(Large).item);
  setting.set_hprestorepercent2(slot(Large).percent);
  send(req);
  ZQActorMain::Instance().setDrugItemID(slot(Small).item);
}

}  // namespace zq
