// The team's window: its members, what the player can do as leader or member, matching, and the panels for
// applications, invitations and a recruiting line. Every refresh does nothing while it is hidden.
#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "core/ZQEventManager.h"
#include "protocol/fashion_define.h"
#include "team/uiteamauto.h"

namespace zq {

struct TeamMember;

class uiteam final : public uiteamauto<uiteam> {
 public:
  void refresh();
  void refreshTeam();
  void refreshTeamFollow();
  void refreshAutoTeam();
  void refreshApply();
  void refreshAddfriends();

  void onShow() override;
  // The listener's callback holds a pointer to this window, so it has to be removed before the
  // window goes.
  void onDestroy() override { _onTeamInfo.remove(); }

 private:
  enum class ETeamAdd { Friends = 1, Nearby };

  // Each blow that a member takes refreshes the slots, so they know what they show.
  struct Slot {
    // Equality is defaulted in Standing and Look, so a field added to either takes part in the
    // comparison by itself and a change in it counts as something new to draw.
    struct Standing {
      int level, title;
      bool operator==(const Standing&) const = default;
    };
    struct Look {
      std::int64_t playerid;
      bool inSight;
      int weaponEffect;
      PlayerAvatar avatar;
      bool operator==(const Look&) const = default;
    };
    UIObject group, model;
    UIObject placeholder = {}, searching = {};  // the first slot has none
    // An empty optional equals no value, so a slot that has shown nothing yet differs from any
    // member's data.
    std::optional<Standing> standing = {};
    std::optional<Look> look = {};
  };

  void onInit() override;
  void refreshPlaceholders();
  static void fillSlot(Slot& slot, const TeamMember& member);
  static void dressSlot(Slot& slot, const TeamMember& member);
  void refreshExpadd();
  void refreshExpaddList();
  void onButtonExpaddDown(const UIObject&);
  // Hides the list of bonuses; onbutton_details reuses it, so both close the list in the same way.
  void onButtonExpaddUp(const UIObject&) { _uilist_expadd->SetActive(false); }
  void onbutton_details(const UIObject& button) override { onButtonExpaddUp(button); }

  void onbutton_leave(const UIObject&) override;
  void onbutton_leader_leave(const UIObject& button) override { onbutton_leave(button); }
  void onbutton_leader_break(const UIObject&) override;
  void onbutton_follow(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void onbutton_startauto(const UIObject&) override;
  // Starting and stopping run through one handler, so it must cope with both cases.
  void onbutton_stopauto(const UIObject& button) override { onbutton_startauto(button); }
  void onbutton_target(const UIObject&) override;
  void ontoggle_autoaccept(const UIObject& toggle) override;
  void ontoggle_notificationopen(const UIObject& toggle) override;

  // ---- the panels
  void refreshApplyList();
  void accept(std::int64_t applicant);
  void onbutton_applylist(const UIObject&) override;
  void onbutton_clearlist(const UIObject&) override;
  // Only hides the panel: the applications stay with ZQTeam and are drawn again on the next
  // opening.
  void onbutton_close_apply(const UIObject&) override { _group_apply->SetActive(false); }

  // Takes the toggle as well as the list, because a toggle that goes off calls its handler too and
  // must not choose anything.
  void chooseList(const UIObject& toggle, ETeamAdd list);
  void onbutton_addfriends(const UIObject&) override;
  void ontoggle_friends(const UIObject& toggle) override { chooseList(toggle, ETeamAdd::Friends); }
  void ontoggle_nearby(const UIObject& toggle) override { chooseList(toggle, ETeamAdd::Nearby); }
  void onbutton_close_addfriends(const UIObject&) override { _group_addfriends->SetActive(false); }

  void openChat(int channel);
  void refreshChat();
  void onbutton_open_chat(const UIObject&) override {
    _group_sendchat->SetActive(!_group_sendchat->IsActive());
  }
  void onbutton_team(const UIObject&) override;
  void onbutton_league(const UIObject&) override;
  void onbutton_send_chat(const UIObject&) override;
  void onbutton_close_chat(const UIObject&) override { _group_chat->SetActive(false); }

  // Code that walks all four must allow for the first one's empty placeholder and searching
  // objects.
  std::array<Slot, 4> _slots;
  // Outlives the panel's closing, so the invitations open again on the list that was chosen last.
  ETeamAdd eTeamAdd = ETeamAdd::Friends;
  // Set by openChat and read by onbutton_send_chat; 0 until a channel has been chosen.
  int _chatchannel = 0;
  bool _refreshAutoAccept = false;
  EventListener _onTeamInfo{[this](const ZQEvent&) { refreshTeam(); }};
};

}  // namespace zq
