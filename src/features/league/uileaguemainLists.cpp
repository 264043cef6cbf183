/*
 * Fills the applicants' panel and the page that activities and welfare share. Applicants come from
 * listApplyMembers, either when their list arrives or when the member page is drawn with ApplyList
 * set. The other page walks the activity table, keeps the rows of one type and hands each to
 * fillActivity(), which also collects the texts that the sign-in countdown writes. Each fill adds
 * its items and then ends the pass with EndTryAddListItem(), for an empty list too.
 */
#include <algorithm>
#include <cmath>

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "league/ZQCsvLeagueactivity.h"
#include "league/uileaguedonate.h"
#include "league/uileagueenterset.h"
#include "league/uileaguemain.h"
#include "login/ZQUserConfig.h"
#include "shared/ZQRPManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

// Matched against iType in the activity table, where it decides the page a row appears on.
constexpr int kActivityType = 1, kWelfareType = 2;
// What reqActivityOpt() is told to do: kManage comes from a row's first button, kCommon from its
// second.
constexpr int kManage = 1, kCommon = 2;

// Ties an activity to the system that lights its red point; one that is not listed here shows
// none.
constexpr std::pair<int, int> kBadges[] = {{ZQLeague::SignActivityID, RPSystem::LeagueSign},
                                           {ZQLeague::RedPacketActivityID, RPSystem::LeagueRedPacket},
                                           {ZQLeague::ShopActivityID, RPSystem::LeagueShop},
                                           {ZQLeague::SalaryActivityID, RPSystem::LeagueSalary},
                                           {ZQLeague::DonateActivityID, RPSystem::LeagueDonate},
                                           {ZQLeague::AchievementID, RPSystem::LeagueAchievement}};

bool hasBadge(int activity) {
  for (const auto& [id, system] : kBadges)
    if (id == activity) return ZQRPManager::Instance().checkRP(system, true);
  return false;
}

// The request goes out for each activity. Shop, salary and achievement also put out their red
// point at the click, and donating opens its own window as well.
void perform(int activity) {
  ZQLeague& league = ZQLeague::Instance();
  league.reqActivityOpt(activity, kCommon);
  if (activity == ZQLeague::ShopActivityID) league.setMsgShopRP(false);
  if (activity == ZQLeague::SalaryActivityID) league.setMsgSalaryRP(false);
  if (activity == ZQLeague::AchievementID) league.setMsgAchievementRP(false);
  if (activity == ZQLeague::DonateActivityID) uileaguedonate::Instance().SetShow(true);
}

}  // namespace

void uileaguemain::refreshApplyList() {
  if (!IsShow()) return;
  _group_bg->SetActive(false);
  _group_apply->SetActive(true);
  for (const league::Applicant& applicant : ZQLeague::Instance().listApplyMembers) {
    const UIObject item = _uilist_apply->TryAddListItem();
    // An applicant is shown with the player's own faction, since none is read from the entry.
    item->FindChild("image_faction")
        ->SetUIImage(ZQCommon::getFactionIcon(ZQActorMain::Instance().getFactionID()));
    item->FindChild("text_name")->SetPureText(defuse(applicant.name));
    item->FindChild("image_sex")->SetUIImage(ZQCommon::getSexIcon(applicant.sex));
    item->FindChild("text_level")->SetPureText(gameText("uileaguemain_memberlevel", applicant.level));
    item->FindChild("text_pro")->SetPureText(ZQCommon::getActorProfessionText(applicant.profession));
    item->FindChild("text_recommondname")->SetPureText(defuse(applicant.offername));
    // Captures the id and not the applicant, because the list may have been replaced by the time
    // of the click.
    onClick(item->FindChild("button_agree"),
            [player = applicant.playerid] { ZQLeague::Instance().reqAgreeApply(player); });
  }
  _uilist_apply->EndTryAddListItem();
  // If this sets off ontoggle_select(), the toggle already equals the setting there and nothing is
  // written back.
  _toggle_select->SetToggleOn(ZQUserConfig::Instance().getLeagueApplyTip());
}

void uileaguemain::onbutton_applylist(const UIObject&) {
  // Raised before the request, so that onApplyList() opens the panel when the list comes. If
  // reqApplyList() returns false, the list already held is shown at once.
  _bAwaitsApplicants = true;
  if (!ZQLeague::Instance().reqApplyList()) refreshApplyList();
  // Put out first, so that refreshRP() reads the new state.
  ZQLeague::Instance().setMsgApplyRP(false);
  refreshRP();
}

// Needs no wait flag: onApplyList() redraws the panel as long as it is open.
void uileaguemain::onbutton_refresh(const UIObject&) { ZQLeague::Instance().reqApplyList(); }

void uileaguemain::onbutton_clear(const UIObject&) { ZQLeague::Instance().reqCleanApplyList(); }

void uileaguemain::onbutton_closeapply(const UIObject&) {
  _group_bg->SetActive(true);
  _group_apply->SetActive(false);
  _bAwaitsApplicants = false;
  // Must come before refreshMember(), which would open the panel again while _showtype is
  // ApplyList.
  if (_showtype == ApplyList) _showtype = Member;
  // Those admitted meanwhile are members by now.
  if (_showtype == Member) refreshMember(true);
}

void uileaguemain::onbutton_enterset(const UIObject&) { uileagueenterset::Instance().SetShow(true); }

void uileaguemain::ontoggle_select(const UIObject& toggle) {
  ZQUserConfig& config = ZQUserConfig::Instance();
  if (toggle->GetToggleOn() != config.getLeagueApplyTip()) config.setLeagueApplyTip(toggle->GetToggleOn());
}

void uileaguemain::refreshActivity() { _refreshActivityOrWelfareList(kActivityType); }

void uileaguemain::refreshWelfare() { _refreshActivityOrWelfareList(kWelfareType); }

// Both pages use the same group and the same list; the type picks the title and the rows.
void uileaguemain::_refreshActivityOrWelfareList(int type) {
  if (!IsShow()) return;
  showPageGroup(_group_activity);
  _text_titleactivity->SetActive(type == kActivityType);
  _text_titleaward->SetActive(type == kWelfareType);
  // The player's position decides which rows can be managed, so no row is filled without it.
  const league::Member* me = ZQLeague::Instance()._getMyInfo();
  if (!me) return;
  // The texts belong to list items that may be filled for another activity below. The countdown
  // must let go of them before that.
  _timerText.stop();
  _listTextTime.clear();
  auto& table = ZQCsvLeagueactivityManager::Instance();
  // The table counts from 1, so its last index is the count itself; an index without a row is
  // passed over.
  for (int i = 1; i <= table.getDatasCount(); ++i)
    if (const auto* row = table.getDataByCsvIndex(i); row && row->iType == type)
      fillActivity(_uilist_activity->TryAddListItem(), *row, me->position);
  _uilist_activity->EndTryAddListItem();
  // There is a text to count down only if the sign-in row was drawn and signin was not 0.
  if (!_listTextTime.empty())
    _timerText.start(ZQLeague::Instance().getSignWait(), [this](double left) { _updateTextTime(left); });
}

void uileaguemain::fillActivity(const UIObject& item, const ZQCsvLeagueactivity& row, int myPosition) {
  const int id = row.iID;
  item->FindChild("image_icon")->SetSprite(row.strIcon);
  item->FindChild("text_activityname")->SetPureText(row.strName);
  item->FindChild("text_activitydetail")->SetText(row.strTipDetail);
  const UIObject info = item->FindChild("text_activityinfo");
  info->SetActive(id == ZQLeague::SignActivityID);
  if (id == ZQLeague::SignActivityID) {
    // At 0 the text is fixed here. Otherwise it is left to _updateTextTime(), which writes it once
    // the countdown runs.
    if (ZQLeague::Instance().signin == 0)
      info->SetPureText(gameText("uileaguemain_notimes"));
    else
      _listTextTime.push_back(info);
  }
  item->FindChild("image_redpointactivity")->SetActive(hasBadge(id));

  const UIObject manage = item->FindChild("button_operate1"), common = item->FindChild("button_operate2");
  // The table lists the positions that may manage the activity; for others the button is hidden.
  manage->SetActive(std::ranges::count(row.listIManageNeed, myPosition) > 0);
  manage->FindChild("text")->SetPureText(row.strManageName);
  onClick(manage, [id] { ZQLeague::Instance().reqActivityOpt(id, kManage); });
  common->FindChild("text")->SetPureText(row.strCommonName);
  onClick(common, [id] { perform(id); });
}

// Rounds up, so that 0.2 seconds still read as 1 and the sign-in text appears only when nothing is
// left.
void uileaguemain::_updateTextTime(double left) {
  for (const UIObject& text : _listTextTime)
    text->SetPureText(left > 0 ? ZQCommon::getTimeMiniStr(std::ceil(left)) : gameText("uileaguemain_signin"));
}

}  // namespace zq
