// The hub of the main screen: the buttons that open the features, in a drawer at the bottom and on the two
// pages of a strip at the top, with their red points and frames, and the buttons that come and go with time.
// Features tell it what has changed. While it is hidden they may tell it anything: it draws all when it
// shows.
#pragma once

#include <string>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "mainscreen/MainSystemButton.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembuttonauto.h"

namespace zq {

struct ZQCsvMainsystembutton;

// Types are of EMainSystemButton.
class uimainsystembutton final : public uimainsystembuttonauto<uimainsystembutton> {
 public:
  using Row = ZQCsvMainsystembutton;

  // ---- the lists
  void refresh();
  // The lists that have a row of the type.
  void refreshButton(int type);
  // The drawer, and the page in view.
  void refreshSystemButton();
  void refreshSystemButtonSub();
  void refreshActivityNew();
  // The hub has no such group to hide while a house is furnished.
  void refreshLeftButton(bool) {}
  // Holds until the dialog is loaded again.
  void defineButton(MainSystemButton button);

  // The item of a button that the player can see now, with its row.
  std::pair<UIObject, const Row*> getButtonUIObj(int type);
  bool isShowMainBottom();
  void showMainBottom();
  void closeMainBottom();
  void showMainTop1();
  void showMainTop2();

  // ---- red points. All that is asked for in a frame is served by one pass in a later one.
  void addRefreshRedpoint(int type);
  void refreshRedpoint();
  // The drawer's own, from the types whose badges are lit.
  void refreshMainRedPoint(const std::vector<int>& types);
  bool isMainRedpoint();

  // ---- what lies over buttons of the strip, and the buttons outside the lists
  void refreshLegendWeaponButton();
  void refreshChargeFirstButton();
  void refreshSpecialrecharge();
  void refreshFactionAuction(bool force = false);
  void refreshAuctionRP();
  void refreshWhiteBoss();
  void refreshMultiExp();
  void refreshOtherButton();

  void onShow() override;
  void onHide() override { _dicShowKuang.clear(); }
  void onTouchBeside() override;
  void onDestroy() override;

 private:
  using Rows = std::vector<const Row*>;
  // Times are seconds of the day.
  struct AuctionWindow {
    int level;
    std::vector<int> weekday;
    int starttime, endtime;
  };

  void onInit() override;
  void onUpdate();
  void onEvent_MainLevelUp();
  const MainSystemButton* definition(int type) const;
  bool isVisible(int type) const;
  bool hasTip(int type) const;
  bool hasNews(int type) const;
  // Gives the rows that it drew.
  Rows fillList(const UIObject& list, const Rows& rows, const std::string& button, const std::string& icon);
  void refreshKuang();
  void tryToShowUnlockKuang();
  void onButton(int type);
  void onbutton_system(const UIObject&) override;
  void onbutton_systembuttonshow(const UIObject&);
  void ontoggle_control(const UIObject&) override;
  void onbutton_fightpowerguidance(const UIObject&) override;
  void _refreshRedpoint();

  // Empty for a type that the page in view doesn't show.
  UIObject stripItem(int type) const;
  // Whether the overlay shows.
  bool placeOverlay(const UIObject& overlay, int type, bool wanted = true);
  bool placeSpecialrecharge();
  void initAuctionButtonTime();
  bool _isShowFactionAuction() const;
  void _refreshLeftOpenTime();
  void onbutton_factionauction(const UIObject&) override;
  void onbutton_whiteboss(const UIObject&) override;
  void onbutton_multiexp(const UIObject&) override;

  std::unordered_map<int, MainSystemButton> _srcButtonData;
  Rows _listButtonData, _listButtonSubData, _listButtonThirdData;  // the drawer, the first page, the second
  Rows _listButtonShowing, _listButtonSubShowing;                  // as the items of the two lists stand
  std::unordered_set<int> _dicShowKuang;                           // just unlocked, and not pressed since
  std::unordered_map<int, bool> _dicNeedRefreshTipSub;  // entries stay, so that a cycle allocates nothing
  bool _bRedpointPending = false;
  std::optional<std::vector<AuctionWindow>> _auctionWorkTime;
  Timer _refreshRedpointTimer, _updateTimer, _updateLeftOpenTimer;
  EventListener _onMainLevelUp{[this](const ZQEvent&) { onEvent_MainLevelUp(); }};
};

}  // namespace zq
