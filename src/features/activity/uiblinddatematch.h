// Finding a partner for a blind date: anybody, or a friend.
#pragma once

#include "activity/uiblinddatematchauto.h"

namespace zq {

class uiblinddatematch final : public uiblinddatematchauto<uiblinddatematch> {
 public:
  // Refused during a date, and where the map allows none.
  void show();
  void onShow() override { _showFriends(false); }

 private:
  void onbutton_random(const UIObject&) override { invite(std::nullopt); }
  void onbutton_peculiar(const UIObject&) override { _showFriends(!_bShowFriends); }
  void onbutton_closefriend(const UIObject&) override { _showFriends(false); }
  void onbutton_invite(std::int64_t player) { invite(player); }
  void onJoinCallback();
  void _showFriends(bool open);
  void invite(std::optional<std::int64_t> player);

  bool _bShowFriends = false;
};

}  // namespace zq
