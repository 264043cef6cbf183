/*
 * Draws the awards for signing in, levels, recharging and the growth fund, and sends the requests
 * that claim them. The drawing functions keep no state: they read the award singletons anew and
 * bind to each button the number that its handler needs. The cell and level handlers look their
 * data up again by that number when clicked, so they act on the state at that time. Award
 * positions count from 1.
 */
#include "award/AwardLists.h"

#include "actor/ZQActorMain.h"
#include "award/AwardViews.h"
#include "award/ZQAward.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardlevel.h"
#include "award/ZQCsvAwardrecharge.h"
#include "award/ZQCsvChargeLevelupReward.h"
#include "award/award.enums.h"
#include "csvtable/Columns.h"
#include "mainscreen/uimainsystembutton.h"
#include "shared/ZQGameModule.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kLevelCells = 4;

// Position 1 is element 0. An unknown kind or a position outside the list gives null. The pointer
// leads into ZQAward's own list, so use it at once and do not store it.
const ZQAwardData* awardAt(int kind, int position) {
  const auto* awards = ZQAward::Instance().getListByAwardType(kind);
  return awards && position >= 1 && position <= std::ssize(*awards) ? &(*awards)[position - 1] : nullptr;
}

void onButtonLogin() {
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Award);
  ZQAward::Instance().reqLoginAward(ZQAwardConstants::Login);
}

void onButtonOnline() { ZQAward::Instance().reqOnlineAward(); }

// The button carries only its position, so the award is looked up at the click. One that cannot be
// claimed yet shows its first item instead; any kind other than Online is claimed as a login
// award.
void onAwardCell(int kind, const UIObject& button) {
  const ZQAwardData* award = awardAt(kind, numberOf(button));
  if (!award) return;
  if (!award->isCanGetAward())
    return UIManager::Instance().showInfo(entryOf(award->getItemIDList(), 1), button);
  kind == ZQAwardConstants::Online ? onButtonOnline() : onButtonLogin();
}

// The button is bound to the row's ID, but the request wants the level, hence the lookup.
void onLevelReceived(int id) {
  if (const auto* row = ZQCsvAwardlevelManager::Instance().getDataByID(id))
    ZQAward::Instance().reqFetchLevelAward(row->iLevel);
}

void onButtonReceived(int id) { ZQAwardRecharge::Instance().reqFetchPeriodChargeAward(id); }

}  // namespace

void showAwardCell(const UIObject& cell, int kind, int position) {
  const ZQAwardData* award = awardAt(kind, position);
  // Without an award the cell keeps whatever it showed before.
  if (!award) return;
  // The position stored as user data is what onAwardCell reads back from the control, and the kind
  // travels in the capture.
  UIManager::Instance().quickSetItemByItemID(
      cell, entryOf(award->getItemIDList(), 1),
      {.countText = std::to_string(entryOf(award->getItemNumList(), 1)),
       .onClick = [kind](const UIEvent& event) { onAwardCell(kind, event.control); },
       .userData = position});
}

void showSignInAwards(const UIObject& list, const UIObject& takenText) {
  // While the login module is locked, the list and the text are left as they are.
  if (!ZQGameModule::Instance().isUnlock(ZQGameModuleID::AwardLogin)) return;
  const ZQAward& awards = ZQAward::Instance();
  int position = 0;
  for (const ZQAwardData& award : *awards.getListByAwardType(ZQAwardConstants::Login)) {
    const UIObject item = list->TryAddListItem();
    // Incremented before use, so the first award gets position 1, as awardAt expects.
    showAwardCell(item->FindChild("group_item"), ZQAwardConstants::Login, ++position);
    item->FindChild("image_received")->SetActive(award.isGotAward());
    item->FindChild("image_canreceive")->SetActive(award.isCanGetAward());
  }
  list->EndTryAddListItem();
  takenText->SetPureText(std::to_string(awards.getLoginAwardDays(ZQAwardConstants::Login)));
}

void showLevelAwards(const UIObject& list) {
  for (const ZQCsvAwardlevel* row : ZQCsvAwardlevelManager::Instance().getDatas()) {
    const UIObject item = list->TryAddListItem();
    for (const char* label : {"text_needlevel", "text_needlevelb"})
      item->FindChild(label)->SetPureText(std::to_string(row->iLevel));
    showRewardCells(item, row->listIRewardItemID, row->listIRewardItemNum, 1, kLevelCells);
    const bool got = ZQAward::Instance().getLevelAwardGot(row->iLevel);
    item->FindChild("image_levelupawardrecieved")->SetActive(got);
    const UIObject button = item->FindChild("button_received");
    // A claimed award hides its button, while one whose level is not reached keeps it visible but
    // disabled.
    button->SetActive(!got);
    button->SetEnabled(ZQActorMain::Instance().getLevel() >= row->iLevel);
    bindButton(button, row->iID, onLevelReceived);
  }
  list->EndTryAddListItem();
}

void showPeriodAward(const UIObject& item, const ZQCsvAwardrecharge& row) {
  const ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
  // Claimed and claimable are separate: an award that is neither keeps a disabled button and the
  // amount still needed.
  const bool got = recharge.isGotAward(row.iRechargeID), due = recharge.isCanFetchAward(row.iRechargeID);
  item->FindChild("text_needmoney")->SetPureText(std::to_string(row.iRechargeNum));
  item->FindChild("image_levelupawardrecieved")->SetActive(got);
  item->FindChild("group_needmoney")->SetActive(!got);
  item->FindChild("image_redpoint")->SetActive(due);
  const UIObject button = item->FindChild("button_received");
  button->SetActive(!got);
  button->SetEnabled(due);
  bindButton(button, row.iRechargeID, onButtonReceived);
  // Works on a copy, since the table row must not change. An item whose count is zero or less gets
  // ID 0 rather than being removed, so that the rest stay level with their counts: items 11, 12,
  // 13 with counts 5, 0, 2 become 11, 0, 13.
  std::vector<int> ids = row.listIRechargeItemID;
  for (int i = 0; i < std::ssize(ids); ++i)
    if (entryOf(row.listIRechargeItemNum, i + 1) <= 0) ids[i] = 0;
  showRewardCells(item, ids, row.listIRechargeItemNum);
}

// Returns whether the step can be claimed now: not fetched yet, its fund bought and the level
// reached. With step level 30, a buyer at level 29 gets false and at 30 true, until it is fetched.
bool showFundStep(const UIObject& item, const ZQCsvChargeLevelupReward& step) {
  const ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
  const bool fetched = recharge.dicGrowthFundAward.contains(step.iLevel);
  const bool due = !fetched && recharge.getBoughtFund(step.iRechargeID) &&
                   ZQActorMain::Instance().getLevel() >= step.iLevel;
  item->FindChild("text_num")->SetPureText(std::to_string(step.iGoldNum));
  item->FindChild("text_needlevel")->SetPureText(std::to_string(step.iLevel));
  const UIObject open = item->FindChild("group_levelupawardrecieved");
  open->SetActive(!fetched);
  // The button lies inside the group, so hiding the group of a fetched step hides the button too.
  const UIObject button = open->FindChild("button_received");
  button->SetInteractable(due);
  // The request needs two numbers but a button carries one, so the level is bound and the fund is
  // captured by value, which does not depend on the step's lifetime.
  bindButton(button, step.iLevel, [fund = step.iRechargeID](int level) {
    ZQAwardRecharge::Instance().reqFetchFundAward(fund, level);
  });
  return due;
}

}  // namespace zq
