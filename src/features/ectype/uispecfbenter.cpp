/*
 * Lists the loops of the material dungeon, each as past, current or future, from the loop table
 * and the challengers that ZQSpecFbEnter holds. refresh builds the whole list and keeps each row
 * in dicChallengeItem, so that a fetched reward can later be hidden without a rebuild. The money
 * can be refreshed alone too. Entering is a request to change to the dungeon's map.
 */
#include "ectype/uispecfbenter.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameString.h"
#include "ectype/ZQCsvSpecialectype.h"
#include "ectype/ZQSpecFbEnter.h"
#include "partner/ZQPartnerData.h"
#include "pet/ZQCsvPet.h"
#include "protocol/partner_define.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/uirewardpreview.h"

namespace zq {
namespace {

constexpr int kLoopsInSight = 4;

void showHead(const UIObject& group, const ArenaTeamData& challenger) {
  const ArenaPlayerInfo player = challenger.playerdata().playerinfo();
  group->FindChild("image_head")->SetUIImage(ZQCommon::getPlayerHeadIcon(player.profession(), player.sex()));
}

}  // namespace

void uispecfbenter::onShow() {
  ZQSpecFbEnter::Instance().bSpeFbEnter = false;
  refresh();
}

void uispecfbenter::refresh() {
  const ZQSpecFbEnter& series = ZQSpecFbEnter::Instance();
  const int current = series.iCurLoop;
  // The rows are about to be given out anew, so the old entries must not be found any more.
  dicChallengeItem.clear();
  refreshGainMoney();
  int loop = 0;
  for (const ZQCsvSpecialectype* row : ZQSpecFbEnter::getCsvDataList()) {
    ++loop;
    // The list ends where the server's challengers do.
    if (loop <= current && loop > std::ssize(series.listChallengeInfo)) break;
    const UIObject item = dicChallengeItem[loop] = _uilist_round->TryAddListItem();
    // Each item holds all three groups, and this shows or hides one and binds its preview button.
    // A hidden group comes back as an empty object, so the ifs below fill only the one that is
    // shown.
    const auto group = [&](const char* name, const char* preview, bool shown) {
      const UIObject child = item->FindChild(name);
      child->SetActive(shown);
      const UIObject button = child->FindChild(preview);
      bindButton(button, row->iRewardPreview, [button](int reward) { onbutton_showreward(reward, button); });
      return shown ? child : UIObject();
    };
    if (const UIObject past = group("group_past", "button_rewardpast", loop < current))
      fillPast(past, series.listChallengeInfo[loop - 1], loop);
    if (const UIObject now = group("group_now", "button_rewardnow", loop == current))
      fillCurrent(now, series.listChallengeInfo[loop - 1]);
    group("group_future", "button_rewardfuture", loop > current);
    item->FindChild("text_round")->SetText(gameText("uispecfbenter_loop_text", loop));
  }
  _uilist_round->EndTryAddListItem();
  _uilist_round->SetListReposition(true);
  // The list may have ended before the current loop, so the position is held to the rows that
  // exist. Up to the fourth row nothing is scrolled; at loop 6 the item with index 5 is centred.
  const int centred = std::min(current, _uilist_round->GetListItemCount());
  if (centred > kLoopsInSight) _uilist_round->SetListItemInMaskCenter(centred - 1);
}

void uispecfbenter::fillPast(const UIObject& group, const ArenaTeamData& challenger, int loop) {
  const UIObject reward = group->FindChild("group_reward");
  // The reward can be taken only while it is unfetched; refreshChallengeGetState hides the same
  // group afterwards.
  reward->SetActive(challenger.isfetched() == 0);
  bindButton(group->FindChild("button_getreward"), loop, onbutton_getreward);
  showHead(group, challenger);
}

void uispecfbenter::fillCurrent(const UIObject& group, const ArenaTeamData& challenger) {
  const UIObject team = group->FindChild("group_team"), partners = team->FindChild("uilist_partner");
  for (const ArenaPartnerData& partner : challenger.partnerlist()) {
    // The challenger's partners come in the arena's format, so id and star are copied into a
    // client record from which the usual partner cell can be filled.
    ClientPartnerData record;
    record.set_partnerid(partner.partnerid());
    record.set_star(partner.starnum());
    const ZQPartnerData data(record);
    // The data lives only for this turn of the loop, so the cell must not hold on to the pointer.
    UIManager::Instance().quickSetPartnerData(partners->TryAddListItem(), &data, data.getCsv());
  }
  partners->EndTryAddListItem();
  partners->SetListReposition(true);
  // No pet in the message and a pet without a table row both give null, and the pet group is then
  // hidden.
  const auto* pet = challenger.has_petdata()
                        ? ZQCsvPetManager::Instance().getDataByPetID(challenger.petdata().petid())
                        : nullptr;
  const UIObject petGroup = team->FindChild("group_pet");
  petGroup->SetActive(pet);
  if (pet) petGroup->FindChild("image_icon")->SetSprite(pet->strPetHeadIcon);

  const ArenaPlayerInfo player = challenger.playerdata().playerinfo();
  group->FindChild("text_level")->SetPureText(std::to_string(player.level()));
  group->FindChild("text_name")->SetPureText(defuse(player.name()));
  showHead(group, challenger);
  onClick(group->FindChild("button_enter"), onbutton_enter);
}

void uispecfbenter::refreshGainMoney() {
  // May be called while the window is hidden, as onShow brings the amount up to date through
  // refresh.
  if (IsShow()) _text_money->SetPureText(std::to_string(ZQSpecFbEnter::Instance().iTotalMoney));
}

void uispecfbenter::refreshChallengeGetState(int loop) {
  // A loop without a row is passed over, and the rest of the list is left untouched.
  if (const auto at = dicChallengeItem.find(loop); at != dicChallengeItem.end())
    at->second->FindChild("group_past")->FindChild("group_reward")->SetActive(false);
}

void uispecfbenter::enter() { ZQActorMain::Instance().reqChangeMap(ZQConstants::SpecialFbMapID); }

void uispecfbenter::onbutton_showreward(int reward, const UIObject& button) {
  uirewardpreview::Instance().show(reward, button);
}

void uispecfbenter::onbutton_getreward(int loop) { ZQSpecFbEnter::Instance().reqGetLoopReward(loop); }

}  // namespace zq
