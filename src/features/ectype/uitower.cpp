/*
 * The tower's main window: the floor ahead, the team, the next milestone reward, the choice of a
 * buff, and the sweep through floors already reached. ZQTower holds the progress, and the window
 * draws from it and sends requests through it. Entering passes through checks that may lead by way
 * of the partner window or a question about leaving the team. A sweep is a chain in which each
 * answer adds a row and, after a pause, sets off the next request, until the highest floor is
 * reached or the overlay is closed.
 */
#include "ectype/uitower.h"

#include <algorithm>

#include "arena/uirank.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "ectype/TowerCells.h"
#include "ectype/ZQCsvTower.h"
#include "ectype/ZQCsvTowerbuff.h"
#include "ectype/ZQTower.h"
#include "ectype/uitowerpartner.h"
#include "item/ZQItemManager.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/pet.enums.h"
#include "pet/uipetchose.h"
#include "protocol/tower_protocol.h"
#include "task/ZQNoviceManager.h"
#include "team/ZQTeam.h"
#include "trade/uishop.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

constexpr int kSlots = 3, kMostRewards = 3;
constexpr int kMilestone = 5;  // every so many floors
constexpr int kRankMain = 3, kRankSub = 2;

ZQTower& tower() { return ZQTower::Instance(); }
ZQPartnerManager& roster() { return ZQPartnerManager::Instance(); }
// A sweep covers only floors up to the highest one reached: at floor 4 with a highest of 9, floors
// 5 to 9 can be swept.
bool canSweep() { return tower().nCurFloor < tower().nHighestFloor; }
// Takes null as not alive, so that ids without a partner can be passed straight through.
bool isAlive(const ZQPartnerData* partner) { return partner && partner->getTowerHP() > 0; }

bool isTeamAlive() {
  return std::ranges::any_of(roster().getTowerList(),
                             [](int id) { return isAlive(roster().getPartner(id)); });
}

}  // namespace

void uitower::onShow() {
  tower().reqTowerBuff();
  // Both overlays start closed, whatever state the window was left in.
  _group_buffadd->SetActive(false);
  _group_sweep->SetActive(false);
  const bool newDay = tower().checkResetNoti();
  // A player who has not yet finished a floor has nothing to restart, so the reset notice stays
  // hidden for him.
  _group_restart->SetActive(newDay && tower().nHighestFloor != 0);
  if (newDay) {
    _text_mine->SetText(gameText("uitower_reset_today", tower().nCurFloor + 1));
    tower().reqTowerOpenUI();
  }
  refresh();
}

void uitower::refresh() {
  refreshEnter();
  refreshLevel();
}

void uitower::refreshLevel() {
  if (IsShow()) _text_highfloor->SetText(gameText("uitower_highfloor", tower().nHighestFloor));
}

void uitower::refreshEnter() {
  if (!IsShow()) return;
  refreshFloors();
  refreshTeam();
  refreshReward();
}

void uitower::refreshFloors() {
  // nCurFloor is the last floor done, so the row wanted is that of the next one. It is null above
  // the top.
  const ZQCsvTower* row = ZQCsvTowerManager::Instance().getDataByTowerLevel(tower().nCurFloor + 1);
  // Above the top, the last floor stays.
  const int floor = tower().nCurFloor + (row ? 1 : 0);
  _group_normal->SetActive(floor > 2);
  _group_level_1->SetActive(floor <= 2);
  // Three labels show neighbouring floors. With nothing done, floor is 1 and they read 1 as
  // current, then 2 and 3. With 6 done they read 6 as finished, 7 as current and 8 as to come.
  if (floor <= 1) {
    _text_levelbefore->SetText(gameText("uitower_level_ing", floor));
    _text_level->SetText(gameText("uitower_level_format", floor + 1));
    _text_levelnext->SetText(gameText("uitower_level_format", floor + 2));
  } else {
    _text_levelbefore->SetText(gameText("uitower_level_finish", floor - 1));
    _text_level->SetText(gameText("uitower_level_ing", floor));
    _text_levelnext->SetText(row ? gameText("uitower_level_format", floor + 1) : "???");
  }
  _text_title_enter->SetText(gameText("uitower_title", floor));
  _text_power->SetPureText(row ? std::to_string(row->iBattleNum) : "");
}

void uitower::refreshTeam() {
  const ZQPetManager& pets = ZQPetManager::Instance();
  const ZQPetData* pet = pets.getPetByDBID(pets.getBattlePetDBID());
  _image_pet->SetActive(pet && pet->petCsv);
  if (pet && pet->petCsv) _image_pet->SetSprite(pet->petCsv->strPetHeadIcon);

  _listPartner = roster().getTowerList();
  // The team has a fixed number of cells; one without a partner shows the add mark, and each opens
  // the partner window.
  for (int slot = 1; slot <= kSlots; ++slot) {
    const ZQPartnerData* partner = roster().getPartner(entryOf(_listPartner, slot));
    const UIObject cell = _uilist_partner->TryAddListItem();
    fillTowerPartner(cell, partner, false);
    cell->FindChild("image_add")->SetActive(!partner);
    onClick(cell->FindChild("button_changepartner"), [] { uitowerpartner::Instance().show(); });
  }
  _uilist_partner->EndTryAddListItem();
}

void uitower::refreshReward() {
  // The next multiple of five above the highest floor, by whole division: 7 gives 10, and 10 gives
  // 15, since its own reward is already behind.
  const int floor = (tower().nHighestFloor / kMilestone + 1) * kMilestone;
  _text_reward->SetText(gameText("uitower_levelreward_format", floor));
  const ZQCsvTower* row = ZQCsvTowerManager::Instance().getDataByTowerLevel(floor);
  // Past the last floor in the table row is null and the list stays empty. Empty places and
  // unknown items are skipped.
  for (int n = 1; row && n <= kMostRewards; ++n)
    if (const int item = entryOf(row->listIRewardItemID, n);
        item != 0 && ZQItemManager::Instance().getItem(item))
      fillItemCell(_uilist_reward->TryAddListItem(), item, entryOf(row->listIRewardItemNum, n));
  _uilist_reward->EndTryAddListItem();
}

void uitower::onbutton_buff(const UIObject&) {
  _group_buffadd->SetActive(true);
  refreshBuffadd();
}

void uitower::refreshBuffadd() {
  // The two labels are set even while the window is hidden, so being loaded is enough here. The
  // list is built only with its overlay open.
  if (!IsLoaded()) return;
  const ZQCsvTowerbuffManager& buffs = ZQCsvTowerbuffManager::Instance();
  const ZQCsvTowerbuff* chosen = buffs.getDataByIndex(tower().getTowerBuffID());
  for (const UIObject& label : {_text_buff, _text_chosen})
    label->SetText(chosen ? chosen->strName : gameText("uitower_nobuff"));
  if (!_group_buffadd->IsActive()) return;

  // Remembered, so that a click on the buff already chosen sends no request.
  _nSelectBuffID = tower().getTowerBuffID();
  for (const int id : tower().getTowerBuffList()) {
    const ZQCsvTowerbuff* buff = buffs.getDataByIndex(id);
    if (!buff) continue;
    const UIObject item = _uilist_buff->TryAddListItem();
    item->FindChild("text_name")->SetText(buff->strName);
    item->FindChild("image_bufficon")->SetSprite(buff->strBufficon);
    item->FindChild("text_info")->SetText(buff->strDetailText);
    item->FindChild("image_yes")->SetActive(id == _nSelectBuffID);
    onClick(item->FindChild("button_yes"), [this, id] { onButtonSelectbuff(id); });
  }
  _uilist_buff->EndTryAddListItem();
}

void uitower::onButtonSelectbuff(int buff) const {
  // Nothing is marked here; the mark moves when refreshBuffadd draws the list from ZQTower's new
  // choice.
  if (buff != _nSelectBuffID) tower().reqTowerBuffSelect(buff);
}

void uitower::onbutton_enter(const UIObject&) {
  // Looks at all usable partners, not just the team: if none of them lives, the partner window
  // couldn't help either.
  if (std::ranges::none_of(roster().getEnablePartnerList(), isAlive)) return notify("uitower_team_dead");
  if (tower().getTowerBuffID() == 0)
    return ZQNoviceManager::Instance().showHelp(ZQConfig::Instance().nTowerBuffHelpID);
  // A team with a free place may be filled first.
  if (std::ssize(roster().getTowerList()) < kSlots && isTeamAlive())
    uitowerpartner::Instance().show(onEnterCallback);
  else
    onEnterCallback();
}

// Runs at once or later from the partner window, where the team may have changed, so the team and
// the buff are checked here again.
void uitower::onEnterCallback() {
  if (ZQTeam::Instance().inTeam())
    return uimessagebox::Instance().show(gameText("uiectypebattleenter_inteam"), onTeamCallback);
  if (roster().getTowerList().empty()) return notify("uitower_no_partner");
  if (!isTeamAlive()) return notify("uitower_team_dead");
  if (tower().getTowerBuffID() == 0) return notify("uitower_no_buff");
  tower().reqChallengeNextFloor();
}

void uitower::onTeamCallback(int result) {
  if (result != UIConstants::Answer_OK) return;
  // The tower is entered without a team, so the request to quit goes out before the challenge.
  ZQTeam::Instance().reqQuitTeam();
  tower().reqChallengeNextFloor();
}

void uitower::onbutton_sweep(const UIObject&) {
  if (!canSweep()) return notify("uitower_sweep_levellow");
  // A request still waiting from an earlier sweep would otherwise run beside the new one.
  _timerDelaySweep.stop();
  _group_sweep->SetActive(true);
  _uilist_sweep->IdleAllListItem();
  _text_stop->SetActive(true);
  _text_close->SetActive(false);
  _text_min_floor->SetPureText(std::to_string(tower().nCurFloor + 1));
  _text_max_floor->SetPureText(std::to_string(tower().nHighestFloor));
  refreshSweep();
  tower().reqSweepTower();
}

void uitower::refreshSweep() {
  _text_now_num->SetPureText(std::to_string(tower().nCurFloor));
  _text_max_num->SetPureText(std::to_string(tower().nHighestFloor));
  // The maximum avoids a division by zero before any floor is reached, and 1.0 keeps the fraction:
  // 3 of 12 gives 0.25.
  _sweep_slider->SetSliderValue(1.0 * tower().nCurFloor / std::max(tower().nHighestFloor, 1));
}

void uitower::onMsgSweepTower(const SweepTowerAckG2C& msg) {
  if (!IsShow()) return;
  // An answer can arrive after the overlay was closed; then only the main view is brought up to
  // date and no further request follows.
  if (!_group_sweep->IsActive()) return refresh();
  // The progress isn't changed here, so ZQTower must hold the new floor before this is called;
  // canSweep below relies on it too.
  refreshSweep();
  const UIObject row = _uilist_sweep->AddListItem();
  row->FindChild("text_num")->SetPureText(std::to_string(msg.floor()));
  fillDropCells(row->FindChild("uilist_sweep_reward"), msg.dropitem());
  _uilist_sweep->SetListReposition(true);
  _uilist_sweep->SetListItemInMaskCenter(_uilist_sweep->GetListItemCount() - 1);
  if (canSweep())
    return _timerDelaySweep.once(ZQConfig::Instance().fTowerSweepInterval, [this] { delayReqSweepTower(); });
  _text_stop->SetActive(false);
  _text_close->SetActive(true);
}

void uitower::delayReqSweepTower() {
  // The window or the overlay may have been closed during the pause, so the conditions are checked
  // once more before sending.
  if (IsShow() && _group_sweep->IsActive() && canSweep()) tower().reqSweepTower();
}

void uitower::onbutton_stop(const UIObject&) {
  // Hiding the overlay is what ends the sweep, because both the answer and the delayed request
  // look at it.
  _group_sweep->SetActive(false);
  refresh();
}

void uitower::onbutton_shop(const UIObject&) { uishop::Instance().show(EShopType::EShopType_Tower); }
void uitower::onbutton_changepet(const UIObject&) { uipetchose::Instance().show(EPetTeamType::Self); }

void uitower::onbutton_ranklist(const UIObject&) {
  UIManager::Instance().onDlgClose(*this);
  // Set before the ranking opens, so that going back from there brings this window up again.
  ZQOpenUIAction::Instance().setUIBackFunc([this] { show(); });
  uirank::Instance().show(kRankMain, kRankSub);
}

}  // namespace zq
