// The ways into a league: applying to one, founding one, seconding one that is being founded.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "league/LeagueRecords.h"
#include "league/uileaguecreateauto.h"

namespace zq {

class uileaguecreate final : public uileaguecreateauto<uileaguecreate> {
 public:
  enum ShowType { Apply = 1, Create, Reply };

  void show(int page);
  // Shows a page once its list has come, or at once if that is less than a second old.
  void ask(int page);
  // Unless the player has turned to another page meanwhile, or closed the window.
  void onList(int page);
  // Likewise. The page that founds a league goes at once, not only when the list comes.
  void onCreated() {
    if (_showType != Create) return;
    ask(Reply);
    refresh();
  }
  void refresh();
  void refreshJoin() { fillList(); }
  void refreshReply() { fillList(); }
  void refreshCreate();
  void callbackLockGold(int answer);

  void onShow() override;
  void onHide() override { _showType.reset(); }

 private:
  void onInit() override;
  // That of the tab that is on.
  const std::vector<league::Listing>& currentList() const;
  const league::Listing* selectedLeague() const;
  void fillList();
  void onLoopSetData(const UIObject& row, int index);
  void ontoggle_list(int league);
  // Whether the player has just turned to this page.
  bool turnTo(int page, const UIObject& tab);
  void ontoggle_join(const UIObject& tab) override;
  void ontoggle_reply(const UIObject& tab) override;
  void ontoggle_create(const UIObject& tab) override;
  void onbutton_join(const UIObject&) override;
  void onbutton_autojoin(const UIObject&) override;
  void onbutton_replay(const UIObject&) override;
  void onbutton_autoreplay(const UIObject&) override;
  void onbutton_create(const UIObject&) override;
  void oninputname(const UIObject& input) override;
  void oninputannounce(const UIObject& input) override;

  std::optional<int> _showType, _selectLeagueID;
  std::string _callbackname, _callbackdeclaration;
};

}  // namespace zq
