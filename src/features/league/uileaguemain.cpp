/*
 * Runs the frame of the window: the open page, the tabs, the red points and the league's own data.
 * Control takes two ways that meet in _showtype. From code, show() stores the page, sends its
 * requests and has refresh() put the page on the tabs and draw the tab that is on. From the
 * player, a tab's handler passes turnsTo(), stores its page and draws it. _bSettingTab keeps the
 * first way from setting off the second.
 */
#include "league/uileaguemain.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "league/uicitymain.h"
#include "league/uileaguedeclarationedit.h"
#include "league/uileaguenameedit.h"
#include "league/uileaguevoice.h"
#include "network/protocol.enums.h"
#include "shared/ZQRPManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The right is checked at the click, whatever the buttons showed when the page was drawn.
void openWithRight(uibase& dialog, int right) {
  if (!ZQLeague::Instance().haveRight(right)) return notify("uileaguemain_noright_common");
  dialog.SetShow(true);
}

}  // namespace

// Bound once: later the member list is only given a count, and its rows get their content through
// onLoopSetData.
void uileaguemain::onInit() {
  onFillRow(_uilist_members, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

// No wait flag is needed for ApplyList: refresh() turns on the member tab, redrawMembers() calls
// refreshMember(), and that lays the applicants over the members because _showtype says so.
void uileaguemain::show(int page) {
  _showtype = page;
  _bAwaitsApplicants = false;
  if (page == ApplyList) {
    ZQLeague::Instance().reqApplyList();
    ZQLeague::Instance().setMsgApplyRP(false);
  }
  if (page == Welfare) ZQLeague::Instance().reqLeagueActivityData();
  // Unlike onShow(), this redraw leaves the sort order and the selected member as they are.
  showOrRedraw([this] {
    _group_apply->SetActive(false);
    refresh();
  });
}

// With the selection reset, redrawMembers() finds nobody selected and falls back to the first
// member in order of position.
void uileaguemain::onShow() {
  _sortType = Sort::Position;
  _bAscending = true;
  _iCurSelectId.reset();
  _group_apply->SetActive(false);
  refresh();
}

void uileaguemain::onHide() {
  _bAwaitsApplicants = false;
  ZQRPManager::Instance().updateRP(true);
}

void uileaguemain::refresh() {
  if (!IsShow()) return;
  // Setting a toggle may call its handler, and turnsTo() refuses while this flag is up. Without it
  // a page could be drawn twice, and Welfare would ask for its data again.
  _bSettingTab = true;
  if (_showtype == Info) _toggle_leagueinfo->SetToggleOn(true);
  // ApplyList has no tab of its own; it is the member page with a panel on top.
  if (_showtype == Member || _showtype == ApplyList) _toggle_memberinfo->SetToggleOn(true);
  if (_showtype == Activity) _toggle_activity->SetToggleOn(true);
  if (_showtype == Welfare) _toggle_award->SetToggleOn(true);
  _bSettingTab = false;

  // Goes by the toggles, not by _showtype, so that before the first page, at 0, the tab that
  // happens to be on is drawn.
  if (_toggle_leagueinfo->GetToggleOn())
    refreshInfo();
  else if (_toggle_memberinfo->GetToggleOn())
    redrawMembers();
  else if (_toggle_activity->GetToggleOn())
    refreshActivity();
  else if (_toggle_award->GetToggleOn())
    refreshWelfare();
  refreshRP();
}

// One lit system is enough for the welfare tab: with only LeagueShop lit, its point shows. The six
// systems are those of kBadges, which marks the single activities, so the two lists must change
// together.
void uileaguemain::refreshRP() {
  if (!IsShow()) return;
  const auto isLit = [](int system) { return ZQRPManager::Instance().checkRP(system, true); };
  const bool applicants = isLit(RPSystem::LeagueApply);
  _image_redpoint1->SetActive(applicants);
  _image_redpoint2->SetActive(applicants);
  _image_redpoint_welfare->SetActive(isLit(RPSystem::LeagueSign) || isLit(RPSystem::LeagueRedPacket) ||
                                     isLit(RPSystem::LeagueShop) || isLit(RPSystem::LeagueSalary) ||
                                     isLit(RPSystem::LeagueDonate) || isLit(RPSystem::LeagueAchievement));
  _image_redpoint_activity->SetActive(false);
}

// Shows one of the three groups and hides the others; activities and welfare share
// _group_activity.
void uileaguemain::showPageGroup(const UIObject& group) {
  for (const UIObject& page : {_group_leagueinfo, _group_memberinfo, _group_activity})
    page->SetActive(page == group);
  // The applicants' panel lies outside these groups and has to be closed by hand off the member
  // page. The background is its opposite, so it is set after the panel.
  if (group != _group_memberinfo) _group_apply->SetActive(false);
  _group_bg->SetActive(!showsApplicants());
}

// A handler is also called for the tab that goes off, which must draw nothing. A real turn ends
// the wait for applicants, so that a late list does not open over the new page.
bool uileaguemain::turnsTo(const UIObject& tab) {
  if (_bSettingTab || !tab->GetToggleOn()) return false;
  _bAwaitsApplicants = false;
  return true;
}

void uileaguemain::ontoggle_leagueinfo(const UIObject& tab) {
  if (!turnsTo(tab)) return;
  _showtype = Info;
  refreshInfo();
}

void uileaguemain::ontoggle_memberinfo(const UIObject& tab) {
  if (!turnsTo(tab)) return;
  // ApplyList shares this tab and is kept, so that refreshMember() lays the applicants on top
  // again.
  if (_showtype != ApplyList) _showtype = Member;
  refreshMember();
}

void uileaguemain::ontoggle_activity(const UIObject& tab) {
  if (!turnsTo(tab)) return;
  _showtype = Activity;
  refreshActivity();
}

void uileaguemain::ontoggle_award(const UIObject& tab) {
  if (!turnsTo(tab)) return;
  _showtype = Welfare;
  // The same request as in show(), so the data is asked for whichever way the page is reached.
  ZQLeague::Instance().reqLeagueActivityData();
  refreshWelfare();
}

// Without LeagueInfo nothing is touched, not even the group on show. The faction comes from the
// player's own actor, not from the league's data.
void uileaguemain::refreshInfo() {
  const ZQLeague& league = ZQLeague::Instance();
  if (!IsShow() || !league.LeagueInfo) return;
  const league::Info& info = *league.LeagueInfo;
  showPageGroup(_group_leagueinfo);
  _text_name->SetPureText(defuse(info.leaguename));
  _text_matername->SetPureText(defuse(info.leadername));
  _text_leaguelevel->SetPureText(gameText("uileaguemain_level", info.level));
  _text_leagueid->SetPureText(gameText("uileaguemain_leagueid", info.leagueid));
  _text_property->SetPureText(std::to_string(info.assets));
  _text_leaguecredits->SetPureText(std::to_string(info.credits));
  const int faction = ZQActorMain::Instance().getFactionID();
  _image_faction->SetUIImage(ZQCommon::getFactionIcon(faction));
  _text_factionname->SetPureText(ZQCommon::getFactionText(faction));
  _text_hourspendpro->SetPureText(gameText("uileaguemain_cost", league.getMaintainCostPerHour()));
  _text_membernum->SetPureText(gameText("uileaguemain_membercount", info.memnum, info.memtotal));
  _text_premembernum->SetPureText(gameText("uileaguemain_membercount", info.studentnum, info.studenttotal));
  _text_declaration->SetPureText(defuse(info.declaration, LineBreaks::Keep));
  _button_edit->SetActive(league.haveRight(ELeagueRight::Member_Right_Announcement));
  _button_merge->SetActive(league.haveRight(ELeagueRight::Member_Right_Merge));
  _button_voicemanage->SetActive(league.haveRight(ELeagueRight::Member_Right_ManageVoise));
}

void uileaguemain::onbutton_leaguenameedit(const UIObject&) {
  openWithRight(uileaguenameedit::Instance(), ELeagueRight::Member_Right_NameEdit);
}

void uileaguemain::onbutton_voicemanage(const UIObject&) {
  openWithRight(uileaguevoice::Instance(), ELeagueRight::Member_Right_ManageVoise);
}

void uileaguemain::onbutton_notice(const UIObject&) { ZQLeague::Instance().reqLeagueNoticeList(); }

void uileaguemain::onbutton_leaderecommend(const UIObject&) { ZQLeague::Instance().reqRecommendInfo(); }

void uileaguemain::onbutton_merge(const UIObject&) { ZQLeague::Instance().reqMergeStatus(); }

void uileaguemain::onbutton_edit(const UIObject&) { uileaguedeclarationedit::Instance().SetShow(true); }

void uileaguemain::onbutton_quit(const UIObject&) {
  // The answer may come much later. The league asked about is captured: if the question was put in
  // league 7 and the player is in league 9 by the answer, nothing is sent.
  ask(gameText("uileaguemain_quitwarning"), [asked = ZQLeague::Instance().iLeagueID] {
    if (ZQLeague::Instance().iLeagueID == asked) ZQLeague::Instance().reqQuit();
  });
}

void uileaguemain::onbutton_leaguecity(const UIObject&) {
  uicitymain::Instance().SetShow(true);
  SetShow(false);
}

void uileaguemain::onbutton_leaguemap(const UIObject&) { ZQLeague::Instance().reqEnterMap(); }

}  // namespace zq
