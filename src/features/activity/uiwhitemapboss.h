// The white boss's panel: when it is fought, how the factions stand, and the way in.
#pragma once

#include "activity/uiwhitemapbossauto.h"
#include "common/Timer.h"
#include "core/Throttle.h"

namespace zq {

class uiwhitemapboss final : public uiwhitemapbossauto<uiwhitemapboss> {
 public:
  void refresh();
  void refreshRankList();
  void refreshTeam();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  enum RankType { Guild = 1, Person = 2 };

  void onbutton_join(const UIObject&) override;
  void onbutton_teamplatform_mainui(const UIObject&) override;
  void onbutton_leaguechat(const UIObject&) override;
  void onbutton_openauction(const UIObject&) override;
  void ontoggle_changelist_faction2(const UIObject& toggle) override { onRankTab(toggle, Guild); }
  void ontoggle_changelist_faction3(const UIObject& toggle) override { onRankTab(toggle, Guild); }
  void ontoggle_changelist_person2(const UIObject& toggle) override { onRankTab(toggle, Person); }
  void ontoggle_changelist_person3(const UIObject& toggle) override { onRankTab(toggle, Person); }
  void onRankTab(const UIObject& toggle, RankType type);
  void update();
  void _showWorldMap();
  void _autoChangeBg();
  void _refreshFaction2RankList();
  void _refreshFaction3RankList();
  void showOwnEntry(const UIObject& rank, const UIObject& name, const UIObject& score);

  RankType _nMyRankType = Guild;
  bool _bActivityOpen = false;
  // Minutes of the day: the next start of today, and the end of the battle that runs.
  int _iNextOpenTime = 0, _iTargetTime = 0;
  int _bActiveBgIndex = 0;
  Throttle _fReqAuctionStateTime, _fReqRankListTime;
  Timer _updateTimer;
};

}  // namespace zq
