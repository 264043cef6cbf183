// Picks the pet that fights for the player, in the arena or everywhere else. None is a choice too.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "pet/uipetchoseauto.h"

namespace zq {

class uipetchose final : public uipetchoseauto<uipetchose> {
 public:
  // Of EPetTeamType.
  void show(int teamType);
  // Back to the team's present pet.
  void refresh();
  void refreshList();
  void refreshTeam();

  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_head(const UIObject&) override { choose(std::nullopt); }
  void onbutton_ok(const UIObject&) override;
  void onlistitem_button_head(const UInt64& dbid);

  std::optional<UInt64> teamPet() const;
  void choose(const std::optional<UInt64>& dbid);
  void send(const UInt64& choice) const;

  int _teamType = 0;
  std::optional<UInt64> _tempPetDBID;
};

}  // namespace zq
