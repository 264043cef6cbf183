// The window of a league's member: its data, its members with the applicants laid over them, its activities
// and its welfare. Hidden, it ignores every refresh.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "league/ZQLeague.h"
#include "league/uileaguemainauto.h"
#include "protocol/league_protocol_fwd.h"
#include "ui/Countdown.h"

namespace zq {

struct ZQCsvLeagueactivity;

class uileaguemain final : public uileaguemainauto<uileaguemain> {
 public:
  enum ShowType { Info = 1, Member, Activity, Welfare, ApplyList };

  void show(int page);
  // 0 before the first page.
  int getShowType() const { return _showtype; }
  bool showsApplicants() const { return _group_apply->IsActive(); }
  // Their list has come, and opens their panel, unless the player has closed it or turned the page since
  // asking.
  void onApplyList() {
    if (_bAwaitsApplicants || showsApplicants()) refreshApplyList();
  }
  void refresh();
  void refreshRP();
  void refreshInfo();
  void refreshMember(bool keepSelection = false);
  void refreshShowMemberByMsg(std::int64_t player);
  void refreshMemberDetail(const LeagueMemberDetailNtfG2C& detail);
  void refreshApplyList();
  void refreshActivity();
  void refreshWelfare();

  void onShow() override;
  void onHide() override;

 private:
  using Sort = ZQLeague::eSortType;
  struct Detail {
    std::int64_t playerid;
    int headframe, headexpression;
  };

  // ---- the frame and the league's data
  void onInit() override;
  void showPageGroup(const UIObject& group);
  // Whether the player has just turned to its page.
  bool turnsTo(const UIObject& tab);
  void ontoggle_leagueinfo(const UIObject& tab) override;
  void ontoggle_memberinfo(const UIObject& tab) override;
  void ontoggle_activity(const UIObject& tab) override;
  void ontoggle_award(const UIObject& tab) override;
  void onbutton_leaguenameedit(const UIObject&) override;
  void onbutton_notice(const UIObject&) override;
  void onbutton_leaderecommend(const UIObject&) override;
  void onbutton_voicemanage(const UIObject&) override;
  void onbutton_merge(const UIObject&) override;
  void onbutton_edit(const UIObject&) override;
  void onbutton_quit(const UIObject&) override;
  void onbutton_leaguecity(const UIObject&) override;
  void onbutton_leaguemap(const UIObject&) override;
  void onbutton_words(const UIObject&) override {}

  // ---- members
  void _refreshMemberListBySortButton(Sort key);
  void _refreshMemberList(bool keepSelection);
  // The list and the selected member, or the first in the place of one who has left.
  void redrawMembers();
  void onLoopSetData(const UIObject& row, int index);
  void ontoggle_chosen(std::int64_t player);
  void _refreshMember();
  // Null too when the selected one has left.
  const league::Member* selectedMember() const;
  void onbutton_order_position(const UIObject&) override { _refreshMemberListBySortButton(Sort::Position); }
  void onbutton_order_level(const UIObject&) override { _refreshMemberListBySortButton(Sort::Level); }
  void onbutton_order_pro(const UIObject&) override { _refreshMemberListBySortButton(Sort::Profession); }
  void onbutton_order_con(const UIObject&) override { _refreshMemberListBySortButton(Sort::Contribution); }
  void onbutton_order_online(const UIObject&) override { _refreshMemberListBySortButton(Sort::Online); }
  void onbutton_order_sign(const UIObject&) override { _refreshMemberListBySortButton(Sort::Credits); }
  void onbutton_order_ship(const UIObject&) override { _refreshMemberListBySortButton(Sort::PrayTask); }
  void onbutton_order_transmit(const UIObject&) override { _refreshMemberListBySortButton(Sort::Transmit); }
  void onbutton_look(const UIObject&) override;
  void onbutton_voiseban(const UIObject&) override;
  void onbutton_fire(const UIObject&) override;
  void onbutton_positionchange(const UIObject&) override;
  void onbutton_addfriend(const UIObject&) override;
  void onbutton_team(const UIObject&) override;
  void onbutton_leadertrans(const UIObject&) override;
  void onbutton_chat(const UIObject&) override;

  // ---- applicants, activities and welfare
  void onbutton_applylist(const UIObject&) override;
  void onbutton_refresh(const UIObject&) override;
  void onbutton_clear(const UIObject&) override;
  void onbutton_closeapply(const UIObject&) override;
  void onbutton_enterset(const UIObject&) override;
  void ontoggle_select(const UIObject& toggle) override;
  void _refreshActivityOrWelfareList(int type);
  void fillActivity(const UIObject& item, const ZQCsvLeagueactivity& row, int myPosition);
  void _updateTextTime(double left);

  int _showtype = 0;
  bool _bSettingTab = false, _bAwaitsApplicants = false;
  Sort _sortType = Sort::Position;
  bool _bAscending = true;
  std::optional<std::int64_t> _iCurSelectId;
  std::optional<Detail> _msgDetail;
  Countdown _timerText{*this};
  std::vector<UIObject> _listTextTime;
};

}  // namespace zq
