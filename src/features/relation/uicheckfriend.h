// What can be done with another player, as a popup at his name or head.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "core/ZQEventManager.h"
#include "relation/uicheckfriendauto.h"
#include "ui/PlayerCard.h"

namespace zq {

class uicheckfriend final : public uicheckfriendauto<uicheckfriend> {
 public:
  // `openedFrom` is of ECheckFriendType.
  void show(int openedFrom, const PlayerCard& player);
  void refreshTeamInfo(int memberCount, std::int64_t player);
  void refresh();
  // `answer` is that of a message box.
  static void callbackExptransmit(int answer, std::int64_t player);

  void onShow() override;
  void onDestroy() override { _onEvent.remove(); }

 private:
  // Labels and conditions are worked out at each refresh.
  struct Button {
    int eType;  // ECheckFriendButton
    std::function<std::string()> funcGetText;
    std::function<bool()> funcIsShow;
    std::function<void()> funcClick;
  };
  void onInit() override;
  void onbutton_kiss(const UIObject&) override;
  void onbutton_hug(const UIObject&) override;

  void buildButtons();
  void add(int type, std::function<std::string()> text, std::function<bool()> isShown,
           std::function<void()> click);
  // Its action closes the popup.
  std::function<void()> closing(std::function<void()> click);
  void addTeamButtons();
  void addRelationButtons();
  void addLeagueButtons();
  void addTeacherButtons();
  void fillButtons();
  void onButtonClick(int position);

  bool isOwnRole() const;
  void inviteOrApply();
  void showMore();
  void transmitExp();
  void sendGift();
  // False, and the player is told, when the two can't.
  bool mayTouch(const char* strangerText);

  int _nType = 0;
  PlayerCard _player;
  int _nTeamNum = 0;  // of his team
  std::vector<Button> _listButtonData, _listMoreButtonData, _listButtonShowing;
  EventListener _onEvent{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq
