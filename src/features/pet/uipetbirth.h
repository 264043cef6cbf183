// Breeding: two parents, both the player's or one of them a teammate's. Each is chosen, locked (in a team
// only) and committed, and the server breeds once both are.
#pragma once

#include <optional>
#include <string>

#include "common/ZQInt64.h"
#include "pet/ZQPetData.h"
#include "pet/uipetbirthauto.h"

namespace zq {

class uipetbirth final : public uipetbirthauto<uipetbirth> {
 public:
  enum BirthMode { None, Team, Single };

  void show(std::optional<int> mode);
  void reset();
  void refresh();

  // States are of EPetBreedStatus. Without a pet the slot keeps the one it has.
  void refreshMyPetState(int state, const std::optional<UInt64>& dbid = std::nullopt);
  void refreshTeammatePet(int state, const std::optional<UInt64>& dbid = std::nullopt);
  void refreshTeammatePet(int state, const ZQPetData& pet, const std::string& name);
  // The player agreed to the pet that the teammate has just taken back.
  void refreshByTargetUnlock();
  // Of EPetBreedResult.
  static void notifyRefusal(int result);

  void onShow() override { refresh(); }
  void onHide() override;

 private:
  struct Slot {
    Slot();
    std::optional<UInt64> dbid;
    int state;
  };

  void onbutton_close(const UIObject&) override;
  void onbutton_pethead(const UInt64& dbid);
  void onbutton_lock_team_primary();
  void onbutton_birth_team_primary();
  void onbutton_birth_single_primary() { toggleCommitted(_primaryPetInfo); }
  void onbutton_birth_single_secondary() { toggleCommitted(_secondaryPetInfo); }

  bool inTeam() const { return _eBirthMode == Team; }
  void chooseAlone(const UInt64& dbid);
  void toggleCommitted(Slot& slot);
  const ZQPetData* parentIn(const Slot& slot) const;
  std::string starRange() const;

  void drawList();
  // Both parents and the list's marks: each parent's panel tells what the two would give.
  void drawChoice();
  void drawParent(const UIObject& group, const Slot& slot);
  void drawTeamButtons(const UIObject& buttons);
  void bind(const UIObject& button, void (uipetbirth::*handler)(), const char* label);

  std::optional<int> _eBirthMode;  // absent until the first showing
  Slot _primaryPetInfo, _secondaryPetInfo;
  std::optional<ZQPetData> _teammatePetData;
  std::string _strTeammateName;
};

}  // namespace zq
